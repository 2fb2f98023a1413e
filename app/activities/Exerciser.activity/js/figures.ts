import type { Attempt, Submitted } from './exercises'

/** Multiplied first: 7 of 25 are 28 %, and not 29. */
export const percent = (score: number, items: number): number =>
  items === 0 ? 0 : Math.ceil((100 * score) / items)

export const minutes = (seconds: number): number => Math.ceil(seconds / 60)

/** Of a list that was checked, but whose attempt isn't finished, nothing counts yet. */
export const figuresOf = (result: Attempt | Submitted): { score: number; time: number } =>
  'userScore' in result
    ? { score: percent(result.userScore, result.noOfQuestions), time: minutes(result.userTime) }
    : { score: 0, time: 0 }
