import { describe, expect, it } from 'vitest'
import { shippedFigures } from './dataset'
import type { Figure } from './figure'
import { readPuzzle } from './puzzles'
import {
  areas,
  atRest,
  carried,
  isSolved,
  loose,
  onTable,
  pieceAt,
  placesTaken,
  putDown,
  refitted,
  solution,
  type Piece,
} from './table'
import { middleOf, shifted, spotsOf, turned } from './tan'

function shipped(name: string): Figure {
  const figure = shippedFigures.flatMap(({ tangrams }) => tangrams).find((figure) => figure.name === name)!
  return readPuzzle(name, figure.targetTans)!.figure
}
const swan = shipped('swan')

const moved = (pieces: readonly Piece[], index: number, x: number, y: number) =>
  pieces.map((piece, place) => (place === index ? loose(shifted(piece, { x, y })) : piece))
const others = (pieces: readonly Piece[], index: number) => pieces.filter((_, place) => place !== index)

describe('a piece that is put down', () => {
  const laid = solution(atRest('wide'), swan)
  const alone = (x: number, y: number) => {
    const away = atRest('wide').map((piece, index) => (index === 2 ? laid[2]! : piece))
    return putDown(moved(away, 2, x, y), 2, swan.tans)
  }

  it.each([
    [0.3, 0.3, true],
    [1.5, -1.5, true],
    [1.6, 0, false],
    [0, -1.6, false],
  ])('%d to the right and %d down of its place clicks into it: %s', (x, y, clicks) => {
    const piece = alone(x, y)[2]!
    expect(piece.laid).toBe(clicks)
    if (clicks) expect(middleOf(piece).x).toBeCloseTo(middleOf(laid[2]!).x)
  })

  it('clicks onto another piece, and is loose beside a loose one', () => {
    for (const isLaid of [true, false]) {
      const beside = laid.map((piece, index) => ({ ...piece, laid: index !== 6 && isLaid }))
      const put = putDown(moved(beside, 6, 1, 1), 6)
      expect(middleOf(put[6]!).x).toBeCloseTo(middleOf(laid[6]!).x)
      expect(put[6]!.laid).toBe(isLaid)
    }
  })

  it('solves the figure with the last one, also after a turn', () => {
    expect(isSolved(laid, swan)).toBe(true)
    const away = laid.map((piece, index) => (index === 5 ? loose(turned(turned(piece))) : piece))
    expect(isSolved(away, swan)).toBe(false)
    expect(isSolved(putDown(away, 5, swan.tans), swan)).toBe(true)
  })

  it('can’t share its place with another one', () => {
    const twice = laid.map((piece, index) => (index === 4 ? laid[3]! : piece))
    expect(placesTaken(twice, swan.tans)).toEqual([0, 1, 2, 3, -1, 5, 6])
    expect(isSolved(twice, swan)).toBe(false)
  })
})

it('a figure is solved in whatever way its silhouette is made', () => {
  const square = shipped('square')
  // The whole square, turned over: the same silhouette from other places.
  const other = solution(atRest('wide'), square).map((piece) => ({
    ...turned(turned(piece)),
    laid: true,
  }))
  const middle = { x: 30, y: 30 }
  const around = other.map((piece, index) => {
    const { x, y } = middleOf(square.tans[index]!)
    return {
      ...shifted(piece, { x: middle.x - (y - middle.y) - x, y: middle.y + (x - middle.x) - y }),
      laid: true,
    }
  })
  expect(placesTaken(around, square.tans)).not.toEqual([0, 1, 2, 3, 4, 5, 6])
  expect(isSolved(around, square)).toBe(true)
  expect(isSolved(moved(around, 0, 1, 0), square)).toBe(false)
})

describe('the table', () => {
  it('keeps what is laid when it changes its format; the rest waits below the figure, and comes back', () => {
    const begun = solution(atRest('wide'), swan).map((piece, index) =>
      index < 3 ? piece : atRest('wide')[index]!,
    )
    const tall = refitted(begun, 'wide', 'tall')
    expect(tall.slice(0, 3)).toEqual(begun.slice(0, 3))
    expect(tall.slice(3)).toEqual(atRest('tall').slice(3))
    expect(refitted(tall, 'tall', 'wide')).toEqual(begun)
  })

  it('has a rim: nothing that is carried or turned there is cut off', () => {
    const { left, top, width, height } = areas.wide
    const corner = { x: left + width, y: top + height }
    let piece = carried(atRest('wide')[0]!, corner, areas.wide)
    for (let turns = 0; turns < 8; turns++) {
      piece = onTable(turned(piece), areas.wide)
      const spots = spotsOf(piece)
      expect(Math.max(...spots.map(({ x }) => x))).toBeLessThan(corner.x + 1e-6)
      expect(Math.max(...spots.map(({ y }) => y))).toBeLessThan(corner.y + 1e-6)
    }
  })

  it('finds the piece on top, and a small one beside the finger', () => {
    const pieces = solution(atRest('wide'), swan)
    const both = others(pieces, 1)
    const spot = middleOf(both[0]!)
    const under = [...both, both[0]!]
    expect(pieceAt(under, [0, 1, 2, 3, 4, 5, 6], spot, 0)).toBe(6)
    expect(pieceAt(under, [6, 1, 2, 3, 4, 5, 0], spot, 0)).toBe(0)
    const waiting = atRest('wide')
    const [corner] = spotsOf(waiting[3]!)
    const near = { x: corner!.x + 1, y: corner!.y }
    expect([0, 2].map((beside) => pieceAt(waiting, [0, 1, 2, 3, 4, 5, 6], near, beside))).toEqual([-1, 3])
  })
})
