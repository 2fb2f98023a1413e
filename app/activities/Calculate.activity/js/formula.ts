import { plainNumbers } from 'vorla-web/kit/digits'
import { parse } from './parse'

/** Why there is no result: the key of a text, and the word that it names. */
export class FormulaError extends Error {
  constructor(
    readonly key: string,
    readonly values: { word?: string } = {},
    cause?: unknown,
  ) {
    super(key, { cause })
  }
}

export const infinity = '∞'

/** Whether it defines a function to draw: "f(x)=x^2". */
export const isGraph = (formula: string): boolean => formula.includes('f(x)')

/** What a key writes behind a text: 2 and then π is twice π, not 23.14159. */
export const following = (before: string, part: string): string =>
  /\d$/.test(plainNumbers(before)) && /^\d\./.test(part) ? `*${part}` : part

/** The value of a formula. Throws a `FormulaError`. */
export function evaluate(formula: string, isRadian: boolean): number {
  const value = valueOf(formula, isRadian ? {} : inDegrees)
  if (typeof value !== 'number') throw new FormulaError('ErrorFormula')
  if (Number.isNaN(value)) throw new FormulaError('ErrorNoNumber')
  return value
}

/** What a formula such as "f(x)=x^2" defines; its angles are always radians. Throws a `FormulaError`. */
export function functionOf(formula: string): (x: number) => number {
  const defined = valueOf(formula, {})
  if (typeof defined !== 'function') throw new FormulaError('ErrorFormula')
  const at = (x: number) => {
    const y: unknown = defined(x)
    return typeof y === 'number' ? y : NaN
  }
  explained(() => at(0)) // a word that nobody knows shows only now
  return at
}

const valueOf = (formula: string, known: object): unknown =>
  explained(() => parse(formula.replaceAll(infinity, 'Infinity')).evaluate({ ...known }))

const perDegree = Math.PI / 180

// The exact zeros count: without them, tan(90) would be a number.
const sine = (angle: number) => (angle % 180 === 0 ? 0 : Math.sin(angle * perDegree))
const cosine = (angle: number) => (Math.abs(angle % 180) === 90 ? 0 : Math.cos(angle * perDegree))

const inDegrees: Record<string, (value: number) => number> = {
  sin: sine,
  cos: cosine,
  tan: (angle) => sine(angle) / cosine(angle),
  sinh: (angle) => Math.sinh(angle * perDegree),
  cosh: (angle) => Math.cosh(angle * perDegree),
  tanh: (angle) => Math.tanh(angle * perDegree),
  asin: (value) => Math.asin(value) / perDegree,
  acos: (value) => Math.acos(value) / perDegree,
  atan: (value) => Math.atan(value) / perDegree,
  asinh: (value) => Math.asinh(value) / perDegree,
  acosh: (value) => Math.acosh(value) / perDegree,
  atanh: (value) => Math.atanh(value) / perDegree,
}

const reasons: [key: string, message: RegExp][] = [
  ['ErrorUnfinished', /^Unexpected end/],
  ['ErrorBracket', /^Parenthesis \) expected|^Unexpected operator \)/],
  ['ErrorComma', /^Unexpected operator ,/],
  ['ErrorWord', /^Undefined (?:symbol|function) (.+)/],
]

/** Says in the child's words what the evaluator says in its own. */
function explained<T>(work: () => T): T {
  try {
    return work()
  } catch (cause) {
    const message = cause instanceof Error ? cause.message : ''
    for (const [key, pattern] of reasons) {
      const found = pattern.exec(message)
      if (found) throw new FormulaError(key, { word: found[1] }, cause)
    }
    throw new FormulaError('ErrorFormula', {}, cause)
  }
}
