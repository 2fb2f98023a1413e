/*
 * Checks the computer's choice at several levels in small positions, and that it can finish a won
 * ending.
 */
import { expect, test } from 'vitest'
import { ending, played, type Game } from './game'
import { fromFen, squareName, toFen } from './position'
import { bestMove } from './thinking'

const standing = (fen: string): Game => {
  const position = fromFen(fen)
  return { position, moves: [], quiet: 0, seen: { [toFen(position)]: 1 } }
}

// The pawn on d6 is guarded from c7: one half-move ahead shows only the gain, two show the queen
// being taken back.
test.each([
  [1, 'takes a guarded pawn with the queen', '4k3/2p5/3p4/8/8/8/3Q4/4K3 w - - 0 1', 'd2d6'],
  [2, 'leaves it', '4k3/2p5/3p4/8/8/8/3Q4/4K3 w - - 0 1', null],
  [2, 'mates in one', '6k1/5ppp/8/8/8/8/5PPP/R5K1 w - - 0 1', 'a1a8'],
  [3, 'attacks king and queen at once', 'q3k3/8/8/3N4/8/8/8/4K3 w - - 0 1', 'd5c7'],
])('level %i %s', (level, _, fen, expected) => {
  // A fixed chance makes the choice among about equal moves repeatable.
  const { from, to } = bestMove(standing(fen), level, () => 0)
  const move = squareName(from) + squareName(to)
  if (expected) expect(move).toBe(expected)
  else expect(move).not.toBe('d2d6')
})

test('level 4 mates a lone king with a rook', () => {
  let game = standing('8/8/8/3k4/8/8/8/K6R w - - 0 1')
  // At most 100 half-moves; a draw would stop the loop too, and then fail below.
  for (let turn = 0; turn < 100 && !ending(game); turn++)
    game = played(
      game,
      bestMove(game, 4, () => 0.5),
    )!
  expect(ending(game)).toBe('mate')
})
