import { expect, it } from 'vitest'
import { addPoint, addStroke, movePoint, removePoint, removeStroke } from './edits'

it('sets a stroke point by point, always at its end', () => {
  let strokes = movePoint(addStroke([], 5), { x: 40, y: 30 })
  strokes = movePoint(addPoint(strokes, 5), { x: 50, y: 60 })
  strokes = addPoint(strokes, 5)
  expect(strokes).toEqual([
    {
      x: 40,
      y: 30,
      path: [
        { x: 50, y: 60 },
        { x: 10, y: 10 },
      ],
    },
  ])
  strokes = removePoint(removePoint(strokes))
  expect(strokes).toEqual([{ x: 40, y: 30, path: [] }])
  expect(addStroke(strokes, 5)[1]).toEqual({ x: 10, y: 10, path: [] })
  expect(removeStroke(strokes)).toEqual([])
})

it('has nothing to move or to lengthen without a stroke', () => {
  expect([addPoint([], 5), removePoint([]), movePoint([], { x: 1, y: 1 })]).toEqual([[], [], []])
})
