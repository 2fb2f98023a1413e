/** Each colour with its tone, in semitones above the sound’s own, and the arrow that points to it. */
export const colours = {
  Red: { semitones: 9, arrow: 'ArrowUp' },
  Green: { semitones: 4, arrow: 'ArrowRight' },
  Yellow: { semitones: 1, arrow: 'ArrowLeft' },
  Blue: { semitones: 4, arrow: 'ArrowDown' },
} as const

export type Colour = keyof typeof colours
const all = Object.keys(colours) as Colour[]

export interface Game {
  /** How many colours this turn has. */
  level: number
  score: number
  correctSequence: readonly Colour[]
  userSequence: readonly Colour[]
}

export const newGame: Game = { level: 1, score: 0, correctSequence: [], userSequence: [] }

/** One more colour to remember. `chance` is from 0 to 1, without the 1. */
export function nextTurn(game: Game, chance: number): Game {
  const added = all[Math.floor(chance * all.length)]!
  return {
    ...game,
    score: game.level === 1 ? 0 : game.score,
    correctSequence: [...game.correctSequence, added],
  }
}

export function answer(
  game: Game,
  colour: Colour,
): { game: Game; outcome: 'right' | 'wrong' | 'unfinished' } {
  const { level, score, correctSequence } = game
  const userSequence = [...game.userSequence, colour]
  // The score stays to be seen until the next game.
  if (colour !== correctSequence[userSequence.length - 1])
    return { game: { ...newGame, score }, outcome: 'wrong' }
  if (userSequence.length < correctSequence.length)
    return { game: { ...game, userSequence }, outcome: 'unfinished' }
  return {
    game: { level: level + 1, score: score + (level * (level + 1)) / 2, correctSequence, userSequence: [] },
    outcome: 'right',
  }
}

/** Milliseconds from one colour to the next: faster with each level, but never too fast to be seen. */
export const stepTime = (level: number): number => Math.max(300, 1500 - 50 * level)
