/*
 * Checks the move rules by counting, from given positions, the sequences of legal moves of each
 * length, and checks that a position survives being read and written.
 */
import { expect, test } from 'vitest'
import { after, fromFen, legalMoves, toFen, type Position } from './position'

function sequences(position: Position, length: number): number {
  const moves = legalMoves(position)
  // The last moves are counted without being played. A length below 1 would miss this stop.
  if (length === 1) return moves.length
  return moves.reduce((sum, move) => sum + sequences(after(position, move), length - 1), 0)
}

// Numbers that chess programmers agree on: castling, taking in passing and promotion all count in them.
test.each([
  ['rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 0 1', [20, 400, 8902, 197281]],
  ['r3k2r/p1ppqpb1/bn2pnp1/3PN3/1p2P3/2N2Q1p/PPPBBPPP/R3K2R w KQkq - 0 1', [48, 2039, 97862]],
  ['8/2p5/3p4/KP5r/1R3p1k/8/4P1P1/8 w - - 0 1', [14, 191, 2812, 43238]],
])('%s has the right number of games', (fen, counts) => {
  expect(counts.map((_, at) => sequences(fromFen(fen), at + 1))).toEqual(counts)
})

test('a position can be written and read', () => {
  // The h1 corner is empty, so K is missing from the rights.
  const fen = 'r3k2r/8/8/3pP3/8/8/8/R3K3 w Qkq d6'
  expect(toFen(fromFen(fen))).toBe(fen)
})
