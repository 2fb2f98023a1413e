import {
  after,
  bishop,
  fromFen,
  isInCheck,
  knight,
  legalMoves,
  pawn,
  squares,
  toFen,
  type Move,
  type Position,
} from './position'

/** One game of chess, as far as it has been played. */
export interface Game {
  readonly position: Position
  readonly moves: readonly Move[]
  /** Half-moves since a piece was taken or a pawn moved. */
  readonly quiet: number
  /** How often each position has occurred. */
  readonly seen: Readonly<Record<string, number>>
}

export const startFen = 'rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 0 1'

const start = fromFen(startFen)
export const newGame: Game = { position: start, moves: [], quiet: 0, seen: { [toFen(start)]: 1 } }

export const isSame = (a: Move, b: Move): boolean =>
  a.from === b.from && a.to === b.to && a.promotion === b.promotion

/** The game after one more move; null if that isn't allowed. What a piece becomes counts only for a pawn that arrives. */
export function played(game: Game, move: Move): Game | null {
  const { position, moves, quiet, seen } = game
  const allowed = legalMoves(position).find(
    ({ from, to, promotion }) =>
      from === move.from && to === move.to && (promotion === 0 || promotion === move.promotion),
  )
  if (!allowed) return null
  const { board, side } = position
  const next = after(position, allowed)
  const fen = toFen(next)
  return {
    position: next,
    moves: [...moves, allowed],
    quiet: board[move.to] !== 0 || board[move.from] === pawn + side ? 0 : quiet + 1,
    seen: { ...seen, [fen]: (seen[fen] ?? 0) + 1 },
  }
}

/** Null when there is a move among them that isn't allowed. */
export const replayed = (moves: readonly Move[]): Game | null =>
  moves.reduce<Game | null>((game, move) => game && played(game, move), newGame)

export interface MoveRecord {
  /** As it stands on its new square. */
  readonly piece: number
  readonly from: number
  readonly to: number
  /** Whether the move has attacked the other king. */
  readonly check: boolean
}

export function recordsOf({ moves }: Game): MoveRecord[] {
  let position = start
  return moves.map((move) => {
    position = after(position, move)
    const { from, to } = move
    return { piece: position.board[to]!, from, to, check: isInCheck(position, position.side) }
  })
}

/** How the board ends a game: who is to move is mated, or nobody can win any more. */
export function ending({ position, quiet, seen }: Game): 'mate' | 'draw' | null {
  const stuck = legalMoves(position).length === 0
  if (isInCheck(position, position.side)) return stuck ? 'mate' : null // a check is never a draw
  return stuck || quiet > 100 || seen[toFen(position)]! >= 3 || isTooLittle(position) ? 'draw' : null
}

/** Whether nobody has enough to mate: beside the kings one knight, or bishops on squares of one colour. */
function isTooLittle({ board }: Position): boolean {
  const others = squares.filter((square) => board[square]! >= pawn && (board[square]! & ~1) !== 10)
  const kinds = others.map((square) => board[square]! & ~1)
  if (others.length < 2) return kinds.every((kind) => kind === knight || kind === bishop)
  const colours = new Set(others.map((square) => (square + Math.floor(square / 10)) % 2))
  return kinds.every((kind) => kind === bishop) && colours.size === 1
}
