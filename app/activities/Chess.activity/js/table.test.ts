/*
 * Checks how a game ends, what undo leaves and who has won. Positions come from move lists or from
 * notation, and the expected values are ends, numbers of moves or results.
 */
import { expect, test } from 'vitest'
import { ending, type Game } from './game'
import { fromFen, toFen } from './position'
import { freshTable, resultOf, takenBack, type Table } from './table'
import { after } from './testgames'

/**
 * A game that begins in the middle: its first position must already count as seen once, or
 * repetitions would be counted one short.
 */
const standing = (fen: string): Game => {
  const position = fromFen(fen)
  return { position, moves: [], quiet: 0, seen: { [toFen(position)]: 1 } }
}

// Two rounds of the knights bring the first position back for the third time, as the start counts
// too. The rook's third check on a8 repeats as often, yet ends nothing.
test.each([
  ['a mate', after('f2f3 e7e5 g2g4 d8h4'), 'mate'],
  ['nowhere to go', after('g5g6', standing('7k/8/5K2/6Q1/8/8/8/8 w - - 0 1')), 'draw'],
  ['a position for the third time', after('g1f3 g8f6 f3g1 f6g8 g1f3 g8f6 f3g1 f6g8'), 'draw'],
  ['only twice', after('g1f3 g8f6 f3g1 f6g8'), null],
  [
    'a check for the third time',
    after('a1a8 h8h7 a8a7 h7h8 a7a8 h8h7 a8a7 h7h8 a7a8', standing('7k/8/8/8/8/8/8/R3K3 w - - 0 1')),
    null,
  ],
  ['two bishops on squares of one colour', standing('k7/8/8/2b5/8/4B3/8/K7 w - - 0 1'), 'draw'],
  ['two bishops on squares of both', standing('k7/8/8/3b4/8/4B3/8/K7 w - - 0 1'), null],
  ['a lone pawn', standing('k7/8/8/8/8/4P3/8/K7 w - - 0 1'), null],
  [
    'a hundred and one moves without a pawn',
    { ...standing('k7/8/8/8/8/4P3/8/K7 w - - 0 1'), quiet: 101 },
    'draw',
  ],
])('%s', (_, game, end) => expect(ending(game)).toBe(end))

// The number is how many moves remain. With four moves played, white goes back to 2 and black to
// 3, each to her own last turn.
test.each<[string, Partial<Table>, string, number]>([
  ['during the pause of the computer', {}, 'e2e4', 0],
  ['after its answer', {}, 'e2e4 e7e5 g1f3 b8c6', 2],
  ['after a loss', {}, 'f2f3 e7e5 g2g4 d8h4', 2],
  ['after a win', { color: 1 }, 'f2f3 e7e5 g2g4 d8h4', 3],
  ['before the first move', { color: 1 }, 'e2e4', 1],
  ['after a loss on time', { late: 0 }, 'e2e4 e7e5', 2],
])('undo %s', (_, part, moves, left) => {
  const table = { ...freshTable(0, 0), ...part, game: after(moves) }
  expect(takenBack(table).game.moves).toHaveLength(left)
})

test('each player sees the result from her side', () => {
  const game = after('f2f3 e7e5 g2g4 d8h4')
  expect(resultOf({ ...freshTable(0, 0), game })).toBe('lost')
  expect(resultOf({ ...freshTable(1, 0), game })).toBe('won')
  // No move was made, so the clock alone decides: white is late and the child is black.
  expect(resultOf({ ...freshTable(1, 1), late: 0 })).toBe('won')
})
