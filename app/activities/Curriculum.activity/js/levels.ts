import type { Pair } from 'vorla-web/colors'

/** How finely a teacher judges: notation 1 has two levels, notation 4 has five. */
export type Notation = 1 | 2 | 3 | 4

export interface Level {
  /** The letter on its medal. */
  grade: string
  /** Its name, as a key of the texts. */
  name: string
  colors: Pair
}

const level = (grade: string, name: string, fill: string, stroke: string): Level => ({
  grade,
  name,
  colors: { fill, stroke },
})
const red = ['#FF542C', '#700000'] as const
const yellow = ['#FFC72C', '#705D00'] as const
const lime = ['#98FF5D', '#10A600'] as const
const green = ['#02F000', '#0B7000'] as const
const white = ['#FFFFFF', '#838383'] as const

/** The lowest level first: the index of the top one is the number of the notation. */
export const levels: Record<Notation, readonly Level[]> = {
  1: [level('', 'LevelNotAcquired', ...white), level('', 'LevelAcquired', ...green)],
  2: [
    level('C', 'LevelNotAcquired', ...red),
    level('B', 'LevelPartiallyAcquired', ...yellow),
    level('A', 'LevelAcquired', ...green),
  ],
  3: [
    level('C', 'LevelNotAcquired', ...red),
    level('B', 'LevelPartiallyAcquired', ...yellow),
    level('A', 'LevelAcquired', ...lime),
    level('A+', 'LevelExceeded', ...green),
  ],
  4: [
    level('X', 'LevelNotEvaluated', ...white),
    level('C', 'LevelNotAcquired', ...red),
    level('B', 'LevelPartiallyAcquired', ...yellow),
    level('A', 'LevelAcquired', ...lime),
    level('A+', 'LevelExceeded', ...green),
  ],
}

export const isNotation = (value: unknown): value is Notation =>
  typeof value === 'number' && Object.hasOwn(levels, value)

/** Whether a child can do it. */
export const isAcquired = (notation: Notation, index: number): boolean =>
  ['LevelAcquired', 'LevelExceeded'].includes(levels[notation][index]?.name ?? '')

/** What a level becomes in another notation: who could do it still can, everybody else begins anew. */
export function carriedOver(index: number, from: Notation, to: Notation): number {
  if (!isAcquired(from, index)) return 0
  const find = (name: string) => levels[to].findIndex((level) => level.name === name)
  const same = find(levels[from][index]!.name)
  return same < 0 ? find('LevelAcquired') : same
}

/** A medal is white, or in the colours of its level; with two levels only, in those of the user. */
export const medalColors = (notation: Notation, index: number, user: Pair): Pair =>
  notation === 1 && index > 0 ? user : levels[notation][index]!.colors
