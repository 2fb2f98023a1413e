/*
 * Tests the rules without a page: the generator, the moves and the stored form. Small boards
 * written by hand fix exact results, while random ones check what must hold for every puzzle.
 * Boards are lists of columns, each from the bottom, so the first number of a column is its lowest
 * block.
 */
import { describe, expect, it } from 'vitest'
import { redo, undo } from 'vorla-web/kit/undo'
import { groupAt, heightOf, take, type Board } from './board'
import {
  boardOf,
  chosen,
  isStuck,
  levels,
  newGame,
  play,
  point,
  replay,
  travel,
  type Game,
  type Level,
} from './game'
import { newPuzzle, push } from './generator'
import { fromSaved, toSaved } from './saved'

/**
 * `newGame` merely supplies a complete game; `replay` then starts afresh from the given board,
 * with the cursor at [0, 0] and no moves made.
 */
const gameWith = (start: Board): Game => replay({ ...newGame('easy', Math.random), start })

describe('a new board', () => {
  it.each(Object.keys(levels) as Level[])('of the level "%s" fits and can be cleared', (level) => {
    const limits = levels[level]
    // Puzzles are random, so many are tried in each level.
    for (let count = 0; count < 40; count++) {
      const { board, solution } = newPuzzle(limits, Math.random)
      expect(board.length).toBeLessThanOrEqual(limits.columns)
      expect(heightOf(board)).toBeLessThanOrEqual(limits.rows)
      let rest = board
      // Each place counts on the board that the earlier steps have left, so the order matters.
      for (const place of solution) {
        const group = groupAt(rest, place)
        expect(group.length).toBeGreaterThanOrEqual(3)
        rest = take(rest, group)
      }
      expect(rest).toEqual([])
    }
  })

  it('pushes blocks up, past the cells of the new piece', () => {
    // The piece's cell in row 1 stays, row 0 joins it, and 1 and 2 move up to rows 2 and 3.
    expect(push([1, -1, 2], 0)).toEqual([-1, -1, 1, 2])
    expect(push([1, 2], 2)).toEqual([1, 2, -1])
  })
})

describe('a move', () => {
  const board = [[1, 1, 2], [1], [3, 3, 2, 2]]

  it('takes three blocks that touch, but not two', () => {
    // The cursor starts on the three blocks of colour 1. Column 1 is emptied and closes up, so the
    // 2 above them falls to the bottom of column 0.
    const game = gameWith(board)
    expect(boardOf(play(game))).toEqual([[2], [3, 3, 2, 2]])
    const pair = point(game, [2, 0])
    expect(chosen(pair)).toEqual([])
    // The very same object comes back when nothing can be played.
    expect(play(pair)).toBe(pair)
  })

  it('can be taken back and played again, until another is played', () => {
    // The first move empties a column, so the group of 4 moves from column 3 to column 2, where
    // the second move finds it.
    const start = gameWith([...board, [4, 4, 4], [5]])
    const second = play(point(play(start), [2, 0]))
    expect(boardOf(second)).toEqual([[2], [3, 3, 2, 2], [5]])
    const first = travel(second, undo(second.history))
    const back = travel(first, undo(first.history))
    expect(boardOf(back)).toEqual(start.start)
    expect(boardOf(travel(back, redo(back.history)))).toEqual(boardOf(first))
    expect(play(point(back, [3, 0])).history.redo).toEqual([])
  })

  it('leaves the cursor on the board', () => {
    // Column 2 vanishes, so the cursor goes to column 1 and keeps row 2.
    const game = play(point(gameWith([[1], [2, 3, 4], [5, 5, 5]]), [2, 2]))
    expect(game.cursor).toEqual([1, 2])
    expect(point(game, [2, 0])).toBe(game)
    // Column 0 has one block, but the cursor may stand above it, up to the height of the highest
    // column.
    expect(point(game, [0, 2]).cursor).toEqual([0, 2])
  })

  it('ends the game with the last group, or gets stuck', () => {
    expect(play(gameWith([[4, 4, 4]]))).toMatchObject({ won: 4 })
    expect(isStuck(gameWith([[4, 4], [3]]))).toBe(true)
    // Three blocks touch here across two columns, which is enough.
    expect(isStuck(gameWith([[4, 4], [4]]))).toBe(false)
  })
})

describe('a stored game', () => {
  const { board, solution } = newPuzzle(levels.medium, Math.random)
  const game = gameWith(board)

  it('comes back with all its moves', () => {
    let played = game
    for (const place of solution.slice(0, -1)) played = play(point(played, place))
    // The list of boards begins with the start, so it is one longer than the number of moves.
    expect(played.history.undo).toHaveLength(solution.length)
    // Two steps back fill the redo list as well, so both lists are tested.
    for (let count = 0; count < 2; count++) played = travel(played, undo(played.history))
    expect(fromSaved(JSON.parse(JSON.stringify(toSaved(played))))).toEqual(played)
  })

  it('comes back won, in its colour', () => {
    const won = play(gameWith([[4, 4, 4]]))
    const saved = toSaved(won)
    // A won game keeps no blocks, just the colour of its last group: 4 is the fifth entry of the
    // palette, after the background.
    expect(saved).toMatchObject({
      blocks_data: {},
      circle_parent: '',
      smiley_color: '#5E008C',
      undo_stack: [],
    })
    expect(fromSaved(saved)).toEqual(won)
  })

  it.each([
    ['nothing', null],
    ['no blocks', { ...toSaved(game), blocks_data: {} }],
    ['an unknown colour', { ...toSaved(game), blocks_data: { '0_0': ['#123456', '#123456', true] } }],
    ['an unknown level', { ...toSaved(game), level: 3 }],
    ['a wrong move', { ...toSaved(game), undo_stack: [{ x: '#5959B3' }] }],
  ])('with %s is refused', (_, wrong) => expect(fromSaved(wrong)).toBeNull())
})
