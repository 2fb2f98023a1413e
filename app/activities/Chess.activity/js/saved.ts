import { fields, isList, isWhole } from 'vorla-web/kit/checks'
import { ending, isSame, newGame, played, recordsOf, startFen, type Game } from './game'
import { letterOf, otherSide, queen, squareName, toFen, type Side } from './position'
import { clockTimes, resultOf, type Table } from './table'

/** A game as journals and friends have it. Only `history` is read: everything else follows from it. */
export function toState({ position, moves, quiet, seen }: Game) {
  const { board, side, castles, enPassant } = position
  return {
    board,
    to_play: side,
    moveno: moves.length,
    history: moves.map(({ from, to, promotion }) => [from, to, promotion]),
    castles,
    enpassant: enPassant,
    draw_timeout: quiet,
    beginning: startFen,
    position_counts: seen,
    current_repetitions: seen[toFen(position)]!,
    prepared: false,
  }
}

/** Far more than the longest game. */
const mostMoves = 12_000

/** Null for what no game can have come to. */
export function readState(state: unknown): Game | null {
  const { history } = fields(state)
  if (!isList(history, mostMoves)) return null
  return history.reduce<Game | null>((game, entry) => {
    const [from, to, becomes] = isList(entry, 3) ? entry : []
    if (!game || !isWhole(from, 21, 98) || !isWhole(to, 21, 98)) return null
    const promotion = isWhole(becomes, 2, 13) ? becomes & ~1 : queen // its colour doesn't matter
    return played(game, { from, to, promotion })
  }, newGame)
}

/** Whether a game is another one with one move more. */
export const goesOn = (next: Game, game: Game): boolean =>
  next.moves.length === game.moves.length + 1 && game.moves.every((move, at) => isSame(move, next.moves[at]!))

export interface Entry {
  table: Table
  level: number
  /** On the child's clock. */
  seconds: number
}

export type SavedGame = ReturnType<typeof toSaved>

export function toSaved({ table, level, seconds }: Entry) {
  const { game, color, clock } = table
  const { side } = game.position
  const result = resultOf(table)
  const moves = recordsOf(game).map(({ piece, from, to, check }, at) => ({
    piece: letterOf(piece),
    from: squareName(from),
    to: squareName(to),
    check: check && at % 2 !== color, // only the child's own king counts
  }))
  return {
    playercolor: color,
    state: toState(game),
    moves,
    clock,
    stopClock: clock === 0 || result !== null || side !== color,
    clockTime: seconds,
    game_won: result === 'won',
    game_lost: result === 'lost',
    game_draw: result === 'draw',
    game_check: result === null && (moves.at(-1)?.check ?? false),
    level,
  }
}

/** Null when there is no game in it. */
export function fromSaved(saved: unknown): Entry | null {
  const { playercolor, state, clock, clockTime, game_won, game_lost, level } = fields(saved)
  const game = readState(state)
  if (!game) return null
  const color: Side = playercolor ? 1 : 0
  const chosen = isWhole(clock, 0, 3) ? clock : 0
  // A game that the board hasn't ended was ended by a clock.
  const loser = game_lost === true ? color : game_won === true ? otherSide(color) : null
  const late = ending(game) === null ? loser : null
  return {
    table: { game, color, clock: chosen, late },
    level: isWhole(level, 1, 5) ? level : 1,
    seconds: isWhole(clockTime, 0, clockTimes[chosen]!) ? clockTime : clockTimes[chosen]!,
  }
}
