import { operators, usefulOperators, type Operator, type Step } from './steps'

const worth: Record<Operator, number> = { '+': 1, '*': 1, '-': 2, '/': 3 }

/** The harder, the more; and most for using all four. */
export function operatorPoints(used: readonly Operator[]): number {
  if (operators.every((operator) => used.includes(operator))) return 13
  return used.reduce((points, operator) => points + worth[operator], 0)
}

const secondsPerPoint = 4
const pointsForSpeed = 15

/** What a solved question brings. Each hint takes a quarter of it. */
export function score(steps: readonly Step[], seconds: number, hints: number): number {
  const useful = usefulOperators(steps)
  const forSteps = operatorPoints(useful) + useful.length
  const forTime = Math.max(0, pointsForSpeed - Math.floor(seconds / secondsPerPoint))
  return Math.floor(((2 * forSteps + forTime) * Math.max(0, 4 - hints)) / 4)
}
