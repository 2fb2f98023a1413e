/*
 * Checks that signs stay inside the board and never overlap.
 */
import { expect, it } from 'vitest'
import { placeSigns, type Wish } from './signs'

const board = { width: 960, height: 576 }
const sign = (x: number, y: number): Wish => ({ x, y, width: 120, height: 32 })

it('keeps signs inside the board', () => {
  // Half a sign is 60 by 16, so the middle can go no further than 960 - 60 = 900 and 576 - 16 =
  // 560.
  expect(placeSigns([sign(950, 570), sign(0, 200)], board)).toEqual([
    { x: 900, y: 560 },
    { x: 60, y: 200 },
  ])
})

it('never puts one over another, however close their toys stand', () => {
  // Twelve toys share six spots, so each spot is wished for twice.
  const crowd = Array.from({ length: 12 }, (_, toy) => sign(800 + 64 * (toy % 3), 300 + 64 * (toy % 2)))
  const places = placeSigns(crowd, board)
  places.forEach((one, index) => {
    for (const other of places.slice(index + 1))
      expect(Math.abs(one.x - other.x) >= 120 || Math.abs(one.y - other.y) >= 32).toBe(true)
  })
})
