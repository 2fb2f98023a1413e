import { fields, isColour, isList, isText } from 'vorla-web/kit/checks'
import { modelKeys, type ModelKey } from './models'

/** The name of a part's mesh, and its colour. */
export type Pair = [mesh: string, colour: string]
export type PaintList = readonly Pair[]
/** Each of the three bodies keeps its own paint. */
export type Paints = Readonly<Record<ModelKey, PaintList>>

/** In place of a colour: the part looks as it is by nature. */
const unpainted = '#ffffff'
const marks = [unpainted, '#000000']

export const noPaints: Paints = { body: [], skeleton: [], organs: [] }

/** Null for a part that isn't painted. */
export function colourOf(list: PaintList, mesh: string): string | null {
  const colour = list.find(([name]) => name === mesh)?.[1]
  return colour === undefined || marks.includes(colour) ? null : colour
}

export const put = (list: PaintList, [mesh, colour]: Pair): PaintList => [
  ...list.filter(([name]) => name !== mesh),
  [mesh, colour],
]

export interface Painting {
  model: ModelKey
  pair: Pair
}

export const painted = (paints: Paints, { model, pair }: Painting): Paints => ({
  ...paints,
  [model]: put(paints[model], pair),
})

/** A press paints a part, and the next press takes the paint off again. */
export const pressed = (list: PaintList, mesh: string, colour: string): Pair => [
  mesh,
  colourOf(list, mesh) === null ? colour : unpainted,
]

export const isPair = (value: unknown): value is Pair =>
  isList(value, 2) && isText(value[0], 60) && isColour(value[1])

/** What isn't a list of paint is left out. */
export const readPaintList = (value: unknown): PaintList =>
  (isList(value, 200) ? value.filter(isPair) : []).reduce<PaintList>(put, [])

export function readPaints(value: unknown): Paints {
  const stored = fields(value)
  return Object.fromEntries(modelKeys.map((key) => [key, readPaintList(stored[key])])) as unknown as Paints
}
