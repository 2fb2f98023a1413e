/*
 * Translates a game into the plain record that is stored, and back. `toSaved` writes the current
 * board in full and each other board as the cells that differ from its neighbour in the history.
 * `fromSaved` checks the untrusted value first, then rebuilds these boards outwards from the
 * current one. Colours are stored as text from `palette`, whose positions are the numbers on the
 * board, so its order must stay as it is.
 */
import { fields, isList, isRecord, isWhole } from 'vorla-web/kit/checks'
import { colours, heightOf, type Board } from './board'
import { boardOf, levels, travel, type Game, type Level } from './game'

/** The background, then the colours of the blocks. */
export const palette = ['#5959B3', '#E6000A', '#00EA11', '#FFFA00', '#5E008C', '#FF8F00'] as const

/** Colours by the names of their cells, such as "0_0" at the bottom left. */
type Cells = Record<string, string>

/**
 * Levels are stored by their position: easy 0, medium 1, hard 2. Another order in `levels` would
 * change what stored numbers mean.
 */
const names = Object.keys(levels) as Level[]

/** The form in which the journal keeps a game. */
export function toSaved(game: Game) {
  const { level, start, history, cursor, won } = game
  // Each board is written on the grid of the start, which it can't outgrow. Empty cells get the
  // background, so that a change can also say that a cell becomes empty.
  const cells = (board: Board): Cells =>
    Object.fromEntries(
      start.flatMap((_, column) =>
        Array.from({ length: heightOf(start) }, (_, row) => [
          `${column}_${row}`,
          palette[board[column]?.[row] ?? 0]!,
        ]),
      ),
    )
  /** What has to be put back to come from one board to the other. */
  const change = (from: Board, to: Board): Cells => {
    // Going back from [[2, 2]] to [[1, 1, 1], [2, 2]] lists five cells: three of colour 1 in
    // column 0 and two of colour 2 in column 1. "1_2" is empty in both and left out.
    const present = cells(from)
    return Object.fromEntries(Object.entries(cells(to)).filter(([name, colour]) => present[name] !== colour))
  }
  const board = boardOf(game)
  // The board before the last move, or the current one when there was none.
  const before = cells(history.undo.at(-2) ?? board)
  // True within the rectangle around the blocks, and so for gaps above lower columns too.
  const isShown = (name: string) => {
    const [column, row] = name.split('_').map(Number)
    return column! < board.length && row! < heightOf(board)
  }
  // In both stacks the last entry is the one next to the current board, from which `fromSaved`
  // starts.
  return {
    blocks_data:
      won === null
        ? Object.fromEntries(
            Object.entries(cells(board)).map(([name, colour]) => [
              name,
              [colour, before[name], isShown(name)],
            ]),
          )
        : {},
    level: names.indexOf(level),
    pieces: Object.fromEntries(start.entries()),
    undo_stack: history.undo.slice(0, -1).map((board, index) => change(history.undo[index + 1]!, board)),
    redo_stack: history.redo.map((next, index) => change(history.redo[index + 1] ?? board, next)),
    circle_parent: won === null ? cursor.join('_') : '',
    game_status: won === null ? 'playing' : 'won',
    smiley_color: palette[won ?? 0]!,
  }
}

/** Null for what is no game. */
export function fromSaved(saved: unknown): Game | null {
  const { blocks_data, level, pieces, undo_stack, redo_stack, circle_parent, game_status, smiley_color } =
    fields(saved)
  // Whole-number keys are listed in ascending order, so the columns come back in their places.
  const start = Object.values(fields(pieces))
  if (!isWhole(level, 0, names.length - 1) || !isList(start, 30, isColumn) || start.length === 0) return null
  const fresh = { level: names[level]!, start, cursor: [0, 0], won: null } as const
  // A won game needs no cells. An unknown colour gives -1 and the background 0; both become 1, so
  // that `won` is a block's colour.
  if (game_status === 'won') {
    const won = palette.findIndex((colour) => colour === smiley_color)
    return { ...fresh, history: { undo: [[]], redo: [] }, won: Math.max(1, won) }
  }

  // Just the colour of each cell is read back. What is no list becomes false, which `isCells` then
  // refuses.
  const stored = Object.entries(fields(blocks_data)).map(([name, cell]) => [name, isList(cell, 3) && cell[0]])
  const now: unknown = Object.fromEntries(stored)
  if (!isCells(now) || !isList(undo_stack, 200, isCells) || !isList(redo_stack, 200, isCells)) return null
  const boards = (changes: Cells[]) => {
    // Each call starts from the current board and applies the changes from the last to the first,
    // each on top of the one before. The second reversal restores the stored order.
    let cells = now
    return changes
      .toReversed()
      .map((change) => boardFrom((cells = { ...cells, ...change })))
      .reverse()
  }
  const board = boardFrom(now)
  if (board.length === 0) return null
  // The current board has to be last, since `boardOf` reads it there.
  const history = { undo: [...boards(undo_stack), board], redo: boards(redo_stack) }
  const [column, row] = String(circle_parent).split('_').map(Number)
  const cursor = isWhole(column, 0, 30) && isWhole(row, 0, 30) ? ([column, row] as const) : fresh.cursor
  // `travel` brings a cursor that lies off the board back onto it.
  return travel({ ...fresh, history, cursor }, history)
}

const isColumn = (value: unknown): value is number[] =>
  isList(value, 30, (colour) => isWhole(colour, 1, colours)) && value.length > 0

/**
 * The pattern matters to `boardFrom`, which uses both numbers as array positions; two digits keep
 * them below 100.
 */
const isCells = (value: unknown): value is Cells =>
  isRecord(value) &&
  Object.entries(value).every(
    ([name, colour]) => /^\d\d?_\d\d?$/.test(name) && palette.some((each) => each === colour),
  )

/**
 * The background has the number 0, so `filter(Boolean)` drops it: a column read as 1, 0, 2 becomes
 * 1, 2. Columns left empty go as well.
 */
function boardFrom(cells: Cells): Board {
  const columns: number[][] = []
  for (const [name, colour] of Object.entries(cells)) {
    const [column, row] = name.split('_').map(Number)
    ;(columns[column!] ??= [])[row!] = palette.findIndex((each) => each === colour)
  }
  // An older entry may hold a move that was only half done.
  return columns.map((blocks) => blocks.filter(Boolean)).filter(({ length }) => length > 0)
}
