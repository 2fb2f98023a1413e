import type { Point, Stroke } from './library'

// All of them work on the last stroke: on the last point of its way or, before it has one, on its start.

type Strokes = readonly Stroke[]

/** New ones lie beside each other, `gap` apart, and always on the picture. */
const newPlace = (count: number, gap: number): Point => {
  const place = Math.round(gap * (1 + (count % 40)))
  return { x: place, y: place }
}

export const addStroke = (strokes: Strokes, gap: number): Strokes => [
  ...strokes,
  { ...newPlace(strokes.length, gap), path: [] },
]

export const removeStroke = (strokes: Strokes): Strokes => strokes.slice(0, -1)

export const addPoint = (strokes: Strokes, gap: number): Strokes =>
  changeLast(strokes, (stroke) => ({
    ...stroke,
    path: [...stroke.path, newPlace(stroke.path.length, gap)],
  }))

export const removePoint = (strokes: Strokes): Strokes =>
  changeLast(strokes, (stroke) => ({ ...stroke, path: stroke.path.slice(0, -1) }))

/** The point that is being set. */
export function lastPoint(strokes: Strokes): Point | undefined {
  const stroke = strokes.at(-1)
  return stroke?.path.at(-1) ?? stroke
}

export const movePoint = (strokes: Strokes, { x, y }: Point): Strokes =>
  changeLast(strokes, (stroke) =>
    stroke.path.length > 0 ? { ...stroke, path: stroke.path.with(-1, { x, y }) } : { ...stroke, x, y },
  )

const changeLast = (strokes: Strokes, change: (stroke: Stroke) => Stroke): Strokes =>
  strokes.length > 0 ? strokes.with(-1, change(strokes.at(-1)!)) : strokes
