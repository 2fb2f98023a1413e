import { oneOf } from 'vorla-web/kit/chance'
import type { Game } from './game'
import {
  after,
  bishop,
  candidates,
  isInCheck,
  king,
  knight,
  legalMoves,
  otherSide,
  pawn,
  queen,
  rook,
  squares,
  toFen,
  type Move,
  type Position,
  type Side,
} from './position'

/** In hundredths of a pawn. */
const values: Record<number, number> = {
  [pawn]: 100,
  [knight]: 320,
  [bishop]: 330,
  [rook]: 500,
  [queen]: 900,
}
const mate = 1_000_000
/** A mate that comes sooner is better by far more than what counts as equal. */
const sooner = 1000
/** Moves that are worse by no more than this are as good: one of them is chosen by chance. */
const aboutEqual = 12

/** The computer's move: it looks as many half-moves ahead as its level says. */
export function bestMove({ position, seen }: Game, level: number, chance: () => number): Move {
  const look = lookerFrom(position)
  // A short look tells where the long one should begin: then most moves are soon seen to be worse.
  const moves = legalMoves(position)
    .map((move) => ({ move, promise: look(move, Math.max(1, level - 2), -Infinity) }))
    .sort((a, b) => b.promise - a.promise)
  let best = -Infinity
  const judged = moves.map(({ move }) => {
    const repeats = !!seen[toFen(after(position, move))] // going round in circles ends in a draw
    const value = repeats ? 0 : look(move, level, best - aboutEqual - 1)
    best = Math.max(best, value)
    return { move, value }
  })
  const good = judged.filter(({ value }) => value >= best - aboutEqual)
  return oneOf(good, chance).move
}

/** Tells how good a move is, so many half-moves on; exactly only if it is better than the least. */
function lookerFrom(start: Position) {
  const worth = worthIn(start)
  const hunter = hunterIn(start)
  /** What refuted one move often refutes the next one too. */
  const answers: Move[] = []

  // The board isn't counted anew each time: what it is worth to the mover goes along as `standing`.
  const standingOf = (side: Side) =>
    squares.reduce((sum, square) => {
      const piece = start.board[square]!
      return sum + ((piece & 1) === side ? 1 : -1) * worth[piece]![square]!
    }, 0)

  function gain({ board, side, enPassant }: Position, { from, to, promotion }: Move): number {
    const piece = board[from]!
    const passing = to === enPassant && piece === pawn + side
    const prey = passing ? pawn + otherSide(side) : board[to]!
    const lands = promotion === 0 ? piece : promotion + side
    const won = worth[lands]![to]! - worth[piece]![from]! + worth[prey]![to]!
    if (hunter === null || piece !== king + side) return won
    const other = board.indexOf(king + otherSide(side))
    const nearer = 15 * (distance(from, other) - distance(to, other))
    return won + (side === hunter ? nearer : -nearer)
  }

  function look(
    position: Position,
    move: Move,
    standing: number,
    depth: number,
    least: number,
    most: number,
  ) {
    const value = standing + gain(position, move)
    return depth === 1 ? value : -bestAnswer(after(position, move), -value, depth - 1, -most, -least)
  }

  function bestAnswer(
    position: Position,
    standing: number,
    depth: number,
    least: number,
    most: number,
  ): number {
    const { side } = position
    let best = -Infinity
    for (const move of inOrder(position, candidates(position), answers[depth])) {
      // The last move of all needn't even be tried unless it is better than the others.
      if (depth === 1 && standing + gain(position, move) <= best) continue
      if (isInCheck(after(position, move), side)) continue
      best = Math.max(best, look(position, move, standing, depth, Math.max(best, least), most))
      if (best < most) continue
      answers[depth] = move
      return best
    }
    if (best > -Infinity) return best
    return isInCheck(position, side) ? -mate - depth * sooner : 0
  }

  const standing = standingOf(start.side)
  return (move: Move, depth: number, least: number) => look(start, move, standing, depth, least, Infinity)
}

/** The dearest prey first, taken by the least valuable piece: so most of the rest needs no look. */
function inOrder({ board }: Position, moves: Move[], answer?: Move): Move[] {
  const taking: Move[] = []
  const others: Move[] = []
  for (const move of moves) {
    if (board[move.to] !== 0 || move.promotion !== 0) taking.push(move)
    else if (move.from === answer?.from && move.to === answer.to) others.unshift(move)
    else others.push(move)
  }
  if (taking.length === 0) return others
  const promise = ({ from, to }: Move) => 16 * board[to]! - board[from]!
  if (taking.length > 1) taking.sort((a, b) => promise(b) - promise(a))
  for (const move of others) taking.push(move)
  return taking
}

/** From 0 in a corner to 6 in the middle. */
const centrality = (square: number) =>
  7 - (Math.abs(2 * (square % 10) - 9) + Math.abs(2 * Math.floor(square / 10) - 11)) / 2

const distance = (a: number, b: number) =>
  Math.abs((a % 10) - (b % 10)) + Math.abs(Math.floor(a / 10) - Math.floor(b / 10))

const isLone = ({ board }: Position, side: Side) =>
  squares.every(
    (square) => board[square]! < pawn || (board[square]! & 1) !== side || board[square] === king + side,
  )

/** Who plays against a lone king: it is mated at the edge, and only with the help of the other one. */
const hunterIn = (position: Position): Side | null =>
  isLone(position, 1) ? 0 : isLone(position, 0) ? 1 : null

/** What each piece is worth on each square, as the game stands. */
function worthIn(position: Position): number[][] {
  const late = squares.filter((square) => position.board[square]! >= rook).length < 9 // with the kings
  // A king hides until few are left to fear.
  const kings = ([0, 1] as const).map((side) => (isLone(position, side) ? 40 : late ? 5 : -9))

  function placeOf(kind: number, side: Side, square: number): number {
    const steps = side === 0 ? Math.floor(square / 10) - 3 : 8 - Math.floor(square / 10)
    if (kind === pawn) return 2 * steps * steps + 3 * centrality(square)
    if (kind === rook) return steps === 5 ? 15 : 0
    const inMiddle = { [knight]: 7, [bishop]: 4, [queen]: 1, [king]: kings[side]! }[kind] ?? 0
    return inMiddle * centrality(square)
  }

  return Array.from({ length: queen + 2 }, (_, piece) =>
    position.board.map((_, square) => {
      const [kind, side] = [piece & ~1, (piece & 1) as Side]
      return kind === 0 ? 0 : (values[kind] ?? 0) + Math.round(placeOf(kind, side, square))
    }),
  )
}
