/** 0 is white, 1 black. */
export type Side = 0 | 1

export const otherSide = (side: Side): Side => (side === 0 ? 1 : 0)

/** A piece is its kind, plus 1 if it is black. */
export const [pawn, rook, knight, bishop, king, queen] = [2, 4, 6, 8, 10, 12] as const
const edge = 16

/**
 * A board lies inside a border, so that no piece leaves it unseen: 12 rows of 10, of which a1 is 21, h1 28
 * and h8 98. An empty square is 0.
 */
export interface Position {
  readonly board: readonly number[]
  /** Who is to move. */
  readonly side: Side
  /** Who may still castle: 1 white to the queen's side, 2 to the king's; 4 and 8 black. */
  readonly castles: number
  /** The square on which a pawn can be taken in passing, or 0. */
  readonly enPassant: number
}

export interface Move {
  readonly from: number
  readonly to: number
  /** The kind that a pawn becomes on the last row, otherwise 0. */
  readonly promotion: number
}

export const promotions = [queen, rook, bishop, knight] as const

/** All squares from a1 to h8. */
export const squares: readonly number[] = Array.from(
  { length: 64 },
  (_, at) => 21 + (at >> 3) * 10 + (at & 7),
)

export const squareName = (square: number): string =>
  'abcdefgh'[(square % 10) - 1]! + (Math.floor(square / 10) - 1)

const forward = [10, -10] as const
/** From this row a pawn may take two steps; the last row of the other side. */
const pawnRow = [3, 8] as const
const lastRow = [9, 2] as const
const straight = [1, -1, 10, -10]
const slanting = [9, 11, -9, -11]
const leaps = [8, 12, 19, 21, -8, -12, -19, -21]
const directions = { [rook]: straight, [bishop]: slanting, [queen]: [...straight, ...slanting] }

/** What moving from or to a square does to the right to castle. */
const endsCastles: Record<number, number> = { 21: 1, 25: 3, 28: 2, 91: 4, 95: 12, 98: 8 }

const rowOf = (square: number) => Math.floor(square / 10)

function isAttacked(board: readonly number[], square: number, by: Side): boolean {
  const ahead = forward[by]
  if (board[square - ahead - 1] === pawn + by || board[square - ahead + 1] === pawn + by) return true
  for (const leap of leaps) if (board[square + leap] === knight + by) return true
  return (
    seenAlong(board, square, straight, rook + by, by) || seenAlong(board, square, slanting, bishop + by, by)
  )
}

function seenAlong(board: readonly number[], square: number, ways: number[], piece: number, by: Side) {
  for (const way of ways) {
    let at = square + way
    if (board[at] === king + by) return true
    while (board[at] === 0) at += way
    if (board[at] === piece || board[at] === queen + by) return true
  }
  return false
}

/** Whether the king of a side could be taken. */
export const isInCheck = ({ board }: Position, side: Side): boolean =>
  isAttacked(board, board.indexOf(king + side), otherSide(side))

/** All moves of the side to move, also those that leave its king in check. */
export function candidates({ board, side, castles, enPassant }: Position): Move[] {
  const moves: Move[] = []
  const add = (from: number, to: number, promotion = 0) => moves.push({ from, to, promotion })
  const isFoe = (piece: number) => piece !== 0 && piece !== edge && (piece & 1) !== side

  function addPawn(from: number) {
    const ahead = forward[side]
    const arrive = (to: number) => {
      if (rowOf(to) !== lastRow[side]) return add(from, to)
      for (const promotion of promotions) add(from, to, promotion)
    }
    for (const to of [from + ahead - 1, from + ahead + 1]) {
      if (isFoe(board[to]!) || (enPassant !== 0 && to === enPassant)) arrive(to)
    }
    if (board[from + ahead] !== 0) return
    arrive(from + ahead)
    if (rowOf(from) === pawnRow[side] && board[from + 2 * ahead] === 0) add(from, from + 2 * ahead)
  }

  function addSteps(from: number, steps: number[]) {
    for (const step of steps) {
      const there = board[from + step]!
      if (there === 0 || isFoe(there)) add(from, from + step)
    }
  }

  function addCastles(from: number) {
    const [queenSide, kingSide] = side === 0 ? [1, 2] : [4, 8]
    const free = (...between: number[]) => between.every((step) => board[from + step] === 0)
    const safe = (...way: number[]) => !way.some((step) => isAttacked(board, from + step, otherSide(side)))
    if (castles & kingSide && free(1, 2) && safe(0, 1)) add(from, from + 2)
    if (castles & queenSide && free(-1, -2, -3) && safe(0, -1)) add(from, from - 2)
  }

  for (const from of squares) {
    const piece = board[from]!
    if (piece === 0 || (piece & 1) !== side) continue
    const kind = piece - side
    if (kind === pawn) addPawn(from)
    else if (kind === knight) addSteps(from, leaps)
    else if (kind === king) {
      addSteps(from, directions[queen])
      addCastles(from)
    } else {
      for (const way of directions[kind as typeof rook]) {
        let to = from + way
        for (; board[to] === 0; to += way) add(from, to)
        if (isFoe(board[to]!)) add(from, to)
      }
    }
  }
  return moves
}

/** The position after a move, whether or not that was allowed. */
export function after(position: Position, { from, to, promotion }: Move): Position {
  const { side } = position
  const board = position.board.slice()
  const piece = board[from]!
  board[from] = 0
  board[to] = promotion === 0 ? piece : promotion + side
  let enPassant = 0
  if (piece === pawn + side) {
    const foe = pawn + otherSide(side)
    if (to === position.enPassant) board[to - forward[side]] = 0
    // Only if it can be used: otherwise the same position would count as two.
    if (Math.abs(to - from) === 20 && (board[to - 1] === foe || board[to + 1] === foe))
      enPassant = (from + to) / 2
  } else if (piece === king + side && Math.abs(to - from) === 2) {
    board[to > from ? to + 1 : to - 2] = 0
    board[(from + to) / 2] = rook + side
  }
  const castles = position.castles & ~((endsCastles[from] ?? 0) | (endsCastles[to] ?? 0))
  return { board, side: otherSide(side), castles, enPassant }
}

export const legalMoves = (position: Position): Move[] =>
  candidates(position).filter((move) => !isInCheck(after(position, move), position.side))

const letters = '  PpRrNnBbKkQq'

/** The letter of a piece: large for white, small for black. */
export const letterOf = (piece: number): string => letters[piece]!

/** A position in Forsyth-Edwards notation, without its two counters. */
export function toFen({ board, side, castles, enPassant }: Position): string {
  const rows = [9, 8, 7, 6, 5, 4, 3, 2].map((row) =>
    board
      .slice(row * 10 + 1, row * 10 + 9)
      .map((piece) => (piece === 0 ? '1' : letterOf(piece)))
      .join('')
      .replace(/1+/g, ({ length }) => String(length)),
  )
  const rights = [2, 1, 8, 4].map((right, at) => (castles & right ? 'KQkq'[at] : '')).join('')
  return [
    rows.join('/'),
    side === 0 ? 'w' : 'b',
    rights || '-',
    enPassant ? squareName(enPassant) : '-',
  ].join(' ')
}

export function fromFen(fen: string): Position {
  const [rows = '', side, rights = '', passing = '-'] = fen.split(' ')
  const board = Array<number>(120).fill(edge)
  rows.split('/').forEach((row, down) => {
    const pieces = row.replace(/\d/g, (count) => ' '.repeat(Number(count)))
    ;[...pieces].forEach((letter, file) => {
      board[91 - 10 * down + file] = letter === ' ' ? 0 : letters.indexOf(letter)
    })
  })
  return {
    board,
    side: side === 'b' ? 1 : 0,
    castles: [2, 1, 8, 4].reduce((sum, right, at) => sum + (rights.includes('KQkq'[at]!) ? right : 0), 0),
    enPassant: squares.find((square) => squareName(square) === passing) ?? 0,
  }
}
