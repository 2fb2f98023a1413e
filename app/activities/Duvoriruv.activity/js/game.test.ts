/*
 * Checks the rules of the falling-blocks game through its pure functions: turning, moving,
 * scoring, speed, the end of a game and the choice of pieces. Games are built by overriding fields
 * of a new one, boards are written as rows of text, and a fixed chance decides which piece comes.
 * Since a step without effect returns the very same object, several checks compare identity
 * instead of contents.
 */
import { describe, expect, it } from 'vitest'
import { emptyBoard, heap, type Board } from './board'
import { move, newGame, tick, type Game, type Move } from './game'
import { cellsOf, shapeOf, types, type PieceType } from './pieces'
import { bestPlacing, chooseType } from './placing'

const nothing = new Set<Move>()
/**
 * Lies just above the start of the type's share of 0 to 1, clear of rounding: for the square 1/7 +
 * 0.01, which times 7 is about 1.07.
 */
const always = (type: PieceType) => () => types.indexOf(type) / types.length + 0.01

/** Rows from the floor up, "#" for a block. */
const filled = (columns: number, rows: number, ...lowest: string[]): Board =>
  emptyBoard(columns, rows).map((row, y) =>
    row.map((_, x) => (lowest[rows - 1 - y]?.[x] === '#' ? { type: 'line', part: 0, turn: 0 } : null)),
  )
/**
 * Counts the blocks in each column, so a hole beneath a block doesn't add to the height.
 */
const heights = ({ board }: Game) => board[0]!.map((_, column) => board.filter((row) => row[column]).length)

/** Lets the piece fall until it has landed. */
function land(game: Game): Game {
  let next = game
  // Only landing replaces the board; a mere step keeps the same one. A game that is already over
  // would loop here forever, as its ticks change nothing.
  while (next.board === game.board) next = tick(next, new Set<Move>(['drop']), always('line'))
  return next
}

it('turns a piece as a whole, each cell in its place', () => {
  // Moves the cells to the top left corner but keeps their order, so the anchor doesn't matter and
  // a swapped cell still fails.
  const normal = (cells: readonly (readonly [number, number])[]) => {
    const left = Math.min(...cells.map(([x]) => x))
    const top = Math.min(...cells.map(([, y]) => y))
    return cells.map(([x, y]) => `${x - left} ${y - top}`)
  }
  for (const type of types)
    for (let turn = 0; turn < 4; turn++) {
      // Rows grow downwards, so a quarter turn to the left takes [1, 0] to [0, -1], from right to
      // up.
      const turned = shapeOf(type, turn).map(([x, y]) => [y, -x] as const)
      expect(normal(shapeOf(type, (turn + 1) % 4)), `${type} ${turn}`).toEqual(normal(turned))
    }
})

describe('a game', () => {
  it('brings each piece from above and stops it at walls, floor and blocks', () => {
    let game = newGame(10, 20, always('square'))
    expect(cellsOf(game.piece).every(([, row]) => row < 0)).toBe(true)
    // The piece starts at column 4, so the last eight of these steps push against the wall.
    for (let step = 0; step < 12; step++) game = move(game, 'left')
    expect(game.piece.column).toBe(0)
    for (let step = 0; step < 30; step++) game = move(game, 'drop')
    expect(game.piece.row).toBe(19)
    expect(heights(land(game))).toEqual([2, 2, 0, 0, 0, 0, 0, 0, 0, 0])
  })

  it('refuses a turn into the wall', () => {
    let game = newGame(10, 20, always('line'))
    for (let step = 0; step < 5; step++) game = move(game, 'left')
    // Upright at column 0 the line fits, but turned right it would reach column -1.
    expect(move(game, 'turnRight')).toBe(game)
  })

  it('falls every fifth tick, and at each tick while the child holds the key', () => {
    let game = newGame(10, 20, always('arrow'))
    // With a delay of 5 the fifth tick brings row 0 and the tenth row 1, because the wait starts
    // anew after each fall.
    const rows = Array.from({ length: 10 }, () => (game = tick(game, nothing, always('arrow'))).piece.row)
    expect(rows).toEqual([-1, -1, -1, -1, 0, 0, 0, 0, 0, 1])
    expect(tick(game, new Set<Move>(['drop', 'left']), always('arrow')).piece).toMatchObject({
      row: 2,
      column: 3,
    })
  })

  it.each([
    [1, 400],
    [2, 1000],
    [3, 3000],
    [4, 12000],
  ])('gives more for %i rows at once: %i points', (rows, points) => {
    // The gap is column 4, where an upright line comes down. Its four cells fill the given rows,
    // and whatever is left of it stays: one cell after three rows.
    const board = filled(10, 20, ...Array.from({ length: rows }, () => '####.#####'))
    const game = land({ ...newGame(10, 20, always('line'), { best: 500 }), board })
    expect(game).toMatchObject({ score: points, best: Math.max(500, points), lines: rows, over: false })
    expect(heights(game)).toEqual([0, 0, 0, 0, 4 - rows, 0, 0, 0, 0, 0])
  })

  it('gets faster with every tenth row, counted over all games', () => {
    const board = filled(10, 20, '####.#####', '####.#####', '####.#####')
    const game = { ...newGame(10, 20, always('line'), { lines: 7 }), board }
    // 7 + 3 reaches the tenth row, so 5 becomes 4.5; 6 + 3 doesn't. A delay of 1 or less no longer
    // shrinks.
    expect(land(game).delay).toBe(4.5)
    expect(land({ ...game, lines: 6 }).delay).toBe(5)
    expect(land({ ...game, delay: 0.92 }).delay).toBe(0.92)
  })

  it('ends when a piece reaches the top, and still counts its rows', () => {
    // Four rows are just as high as the line, so its top cell lands in row 0 and ends the game,
    // while the lowest row is cleared for 400.
    const board = filled(10, 4, '####.#####', '####......')
    const game = land({ ...newGame(10, 4, always('line')), board })
    expect(game).toMatchObject({ over: true, score: 400 })
    expect(tick(game, nothing, Math.random)).toBe(game)
    expect(move(game, 'left')).toBe(game)
  })
})

describe('the choice of pieces', () => {
  const board = emptyBoard(10, 20)

  it('knows how well each lies on an empty board', () => {
    // A lying line scores 4 * 19 = 76. A lying zag scores 19 + 19 + 18 + 18 = 74, less 2 for the
    // hole under its raised end.
    expect(types.map((type) => bestPlacing(board, type).score)).toEqual([76, 74, 75, 75, 75, 72, 72])
    expect(bestPlacing(board, 'line').piece).toMatchObject({ turn: 1, column: 1 })
    // Both zags share the lowest score, and the first in the list wins.
    expect([chooseType(board, 'nice'), chooseType(board, 'evil')]).toEqual(['line', 'leftZag'])
  })

  it('plays by itself and clears rows', () => {
    let game = newGame(10, 20, Math.random, { selfPlay: true, mode: 'nice' })
    // In this mode and with self-play, chance is never asked, so each run goes the same way. The
    // limit makes a stalled game fail instead of hanging.
    for (let step = 0; step < 2000 && game.lines < 5; step++) game = tick(game, nothing, Math.random)
    expect(game.lines).toBeGreaterThanOrEqual(5)
  })
})

it('heaps up to nine blocks in a column before the first game', () => {
  const columns = heap(40, 12, Math.random)
  const all = heights({ ...newGame(40, 12, Math.random), board: columns })
  expect(Math.max(...all)).toBeLessThanOrEqual(9)
  // A column stays empty about once in 18 times, so forty empty ones are practically impossible.
  expect(columns.at(-1)!.some(Boolean)).toBe(true)
})
