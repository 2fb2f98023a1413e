/*
 * Plays a line of moves written as pairs of squares, so that tests can name a game briefly.
 */
import { newGame, played, type Game } from './game'
import { queen, squareName, squares } from './position'

const squareOf = (name: string) => squares.find((square) => squareName(square) === name)!

/** Such as "e2e4 e7e5". */
export const after = (moves: string, game: Game = newGame): Game =>
  moves.split(' ').reduce((game, move) => {
    const [from, to] = [squareOf(move.slice(0, 2)), squareOf(move.slice(2))]
    // Asks for a queen each time; it matters only when a pawn arrives.
    return played(game, { from, to, promotion: queen })!
  }, game)
