/*
 * Checks that games survive being stored and read again, that impossible histories give null, and
 * that a friend's game is taken only as ours plus one move.
 */
import { expect, test } from 'vitest'
import { newGame } from './game'
import { goesOn, fromSaved, readState, toSaved, toState } from './saved'
import { freshTable } from './table'
import { after } from './testgames'

test('a game comes back as it was', () => {
  // White's pawn takes its way to a8 and becomes a queen, so the history must keep the promotion
  // too.
  const promoted = after('a2a4 b7b5 a4b5 a7a6 b5a6 c8b7 a6b7 e7e6 b7a8')
  const entry = { table: { ...freshTable(1, 2), game: promoted }, level: 3, seconds: 77 }
  expect(fromSaved(JSON.parse(JSON.stringify(toSaved(entry))))).toEqual(entry)
})

test('a game that was lost on time stays lost', () => {
  // `late` isn't stored itself: `game_lost` is, and reading works the loser out from it and the
  // child's colour.
  const entry = { table: { ...freshTable(0, 1), late: 0 as const }, level: 1, seconds: 0 }
  expect(fromSaved(toSaved(entry))).toEqual(entry)
})

test('a stored check is a check again', () => {
  const table = { ...freshTable(0, 0), game: after('e2e4 e7e5 d2d3 f8b4') }
  expect(toSaved({ table, level: 1, seconds: 0 })).toMatchObject({ game_check: true, stopClock: true })
})

test('only games that can have been played are taken', () => {
  const read = (...history: unknown[]) => readState({ history })?.moves.length ?? null
  // 35 is e2, 55 is e4 and 12 the queen.
  expect(read([35, 55, 12])).toBe(1) // a pawn that doesn't arrive becomes nothing
  expect([read([35, 65, 0]), read([35]), read('e4'), readState(null)]).toEqual([null, null, null, null])
})

test('a friend adds one move to the game that both know', () => {
  const game = after('e2e4 e7e5')
  const sent = (moves: string) => readState(toState(after(moves)))!
  expect(goesOn(sent('e2e4 e7e5 g1f3'), game)).toBe(true)
  // The length is right here, but the second move differs.
  expect(goesOn(sent('e2e4 e7e6 g1f3'), game)).toBe(false)
  expect(goesOn(newGame, game)).toBe(false)
})
