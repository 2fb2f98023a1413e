import type { Attempt, Exercise, Kind, Submitted } from './exercises'

/** What is on view, and what it shows. */
export type Screen =
  | { name: 'list' }
  | { name: 'chooser' }
  /** Without an exercise a new one is made. */
  | { name: 'editor'; kind: Kind; exercise?: Exercise }
  /** From the editor, to try it out: nothing is recorded. */
  | { name: 'player'; exercise: Exercise; test?: boolean }
  /** Just finished, or looked up in the list of an evaluation. */
  | { name: 'results'; result: Attempt | Submitted; lookedUp?: boolean }
  /** What the others have reached in a shared exercise. */
  | { name: 'others'; exercise: number }
