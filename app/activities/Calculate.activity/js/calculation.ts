import { fields, isText, storedItems } from 'vorla-web/kit/checks'
import { plainNumbers } from 'vorla-web/kit/digits'
import { evaluate, FormulaError, functionOf, infinity, isGraph } from './formula'

/** One card of the history, as the journal keeps it. */
export interface Calculation {
  readonly calculation: string
  readonly graph: boolean
  readonly label?: string
  /** Of a function: its value at 0. */
  readonly result?: number | string
  /** Why there is no result. */
  readonly error?: string
}

export interface Settings {
  outputBase: number
  /** Decimal places. */
  outputDigits: number
  isRadian: boolean
}

export interface Outcome {
  readonly card: Calculation
  /** What stands in the field then, to go on from. */
  readonly next: string
}

/** Works out what the child has written. `say` puts a failure into her language. */
export function calculate(
  written: string,
  label: string,
  settings: Settings,
  say: (key: string, values: { word?: string }) => string,
): Outcome {
  const plain = plainNumbers(written).replace(/\s/g, '')
  const graph = isGraph(plain)
  // A Japanese keyboard writes "3+4=" like one word.
  const calculation = graph ? plain : plain.replace(/=$/, '')
  const card = { calculation, graph, ...(label && { label }) }
  try {
    if (graph) return { card: { ...card, result: heightAtZero(functionOf(calculation)) }, next: '' }
    const value = rounded(evaluate(calculation, settings.isRadian), settings.outputDigits)
    return { card: { ...card, result: inBase(value, settings.outputBase) }, next: String(value) }
  } catch (reason) {
    if (!(reason instanceof FormulaError)) throw reason
    return { card: { ...card, error: say(reason.key, reason.values) }, next: '' }
  }
}

/** Around this height the curve is drawn. */
export function heightAtZero(f: (x: number) => number): number {
  const y = f(0)
  return Number.isFinite(y) ? y : 0
}

/** A whole number stays a number; JSON has none for the infinite. */
function rounded(value: number, places: number): number | string {
  if (!Number.isFinite(value)) return value > 0 ? infinity : `-${infinity}`
  if (Number.isInteger(value)) return value
  const scale = 10 ** places
  return String(Math.round(value * scale) / scale)
}

/** In other bases than 10, the part before the point. */
function inBase(value: number | string, base: number): number | string {
  const number = Number(value)
  return base === 10 || Number.isNaN(number) ? value : Math.trunc(number).toString(base)
}

const mostKept = 20
const longest = 100_000

export const toSaved = (history: readonly Calculation[]): Calculation[] => history.slice(-mostKept)

/** Throws when it is no history; what is no calculation is left out. */
export const fromSaved = (saved: unknown): Calculation[] => storedItems(saved, readCard)

function readCard(stored: unknown): Calculation | null {
  const { calculation, graph, label, result, error } = fields(stored)
  if (!isText(calculation, longest)) return null
  return {
    calculation,
    graph: graph === true,
    ...(isText(label, longest) && { label }),
    ...((typeof result === 'number' || isText(result, longest)) && { result }),
    ...(isText(error, longest) && { error }),
  }
}
