import type { Answer, ExerciseOf, Kind } from '../exercises'

/** The props of a player. */
export interface Game<K extends Kind> {
  exercise: ExerciseOf<K>
  /** Part of an evaluation: the child doesn't learn what is right. */
  graded: boolean
}

/** What it tells with "finish". */
export interface Outcome {
  /** How many items are right. */
  score: number
  /** How many there are. */
  items: number
  answers: Answer[]
}
