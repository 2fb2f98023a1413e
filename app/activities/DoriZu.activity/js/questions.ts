/** What an enemy carries, and the number that answers it. */
export interface Question {
  tag: string
  result: number
}

/** A whole number from 0 to one less than the count, each with the same chance. */
export type Chance = (count: number) => number
export type Asks = (chance: Chance) => Question

const between = (chance: Chance, low: number, high: number) => low + chance(high - low + 1)

const plus = (x: number, y: number): Question => ({ tag: `${x}+${y}`, result: x + y })

/** Nothing below zero: the larger number comes first. */
const minus = (x: number, y: number): Question => {
  const [more, less] = x < y ? [y, x] : [x, y]
  return { tag: `${more}-${less}`, result: more - less }
}

export const number: Asks = (chance) => {
  const result = between(chance, 0, 10)
  return { tag: String(result), result }
}

export const sum =
  (low: number, high: number): Asks =>
  (chance) =>
    plus(between(chance, low, high), between(chance, low, high))

export const difference =
  (low: number, high: number): Asks =>
  (chance) =>
    minus(between(chance, low, high), between(chance, low, high))

export const missing: Asks = (chance) => {
  const [x, y] = [between(chance, 0, 10), between(chance, 0, 10)]
  return { tag: `${x}+?=${x + y}`, result: y }
}

export const sumOrDifference: Asks = (chance) => {
  const [x, y] = [between(chance, 0, 20), between(chance, 0, 10)]
  return chance(2) === 0 ? plus(x, y) : minus(x, y)
}
