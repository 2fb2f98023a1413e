/*
 * Checks the geometry of the grid and the saved form of a gallery against each other's fixed
 * numbers: 6 × 5 cells of 8 triangles make 240 pieces, and a drawing has one letter for each.
 */
import { expect, it } from 'vitest'
import { current, fromSaved, newGallery, paint, redraw, toSaved, white } from './gallery'
import { neighbour, pieceAt, pieces, piecesOnWay } from './grid'

it('finds every triangle at its own middle', () => {
  const found = pieces.map((corners) =>
    pieceAt({
      x: corners.reduce((sum, { x }) => sum + x, 0) / 3,
      y: corners.reduce((sum, { y }) => sum + y, 0) / 3,
    }),
  )
  expect(found).toEqual(pieces.map((_, piece) => piece))
  expect([pieceAt({ x: -1, y: 9 }), pieceAt({ x: 720, y: 9 }), pieceAt({ x: 9, y: 600 })]).toEqual([
    -1, -1, -1,
  ])
})

it('leaves no gap in a quick stroke', () => {
  // The start beside the grid gives −1, which is dropped; the set keeps the order of first touch,
  // ending in the second cell (8 + 4 = 12).
  expect([...piecesOnWay({ x: -50, y: 50 }, { x: 130, y: 50 })]).toEqual([4, 3, 0, 5, 12])
})

it('leads to every triangle by arrow keys', () => {
  const reached = new Set([0])
  // A Set's loop also visits members added meanwhile, so this searches outwards from triangle 0.
  for (const piece of reached) {
    for (const [right, down] of [
      [1, 0],
      [-1, 0],
      [0, 1],
      [0, -1],
    ] as const)
      reached.add(neighbour(piece, right, down))
  }
  expect(reached.size).toBe(240)
})

it('keeps what was painted, and refuses what is no gallery', () => {
  const gallery = { ...redraw(newGallery, paint(white, [0, 239], 'b')), mode: 'edit' } as const
  const saved = toSaved(gallery)
  // Fifteen drawings, with 14 separators between them.
  expect(saved.gallery).toHaveLength(15 * 240 + 14)
  expect(fromSaved(saved)).toEqual(gallery)
  expect(current(gallery)).toMatch(/^bw{238}b$/)
  for (const broken of ['', white, saved.gallery.replace('b', 'x'), saved.gallery.slice(1)]) {
    expect(() => fromSaved({ ...saved, gallery: broken })).toThrow()
  }
  expect(fromSaved({ ...saved, selected: 15 }).selected).toBe(0)
})
