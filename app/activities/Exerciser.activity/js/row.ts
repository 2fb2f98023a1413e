import type { Exercise } from './exercises'
import { evaluatedCopy, withEvaluated, type Exerciser } from './exerciser'

/** Playing all exercises in a row: what comes next, and null when there is nothing to do. */
export interface Step {
  exerciser: Exerciser
  next: Exercise | null
}

/** The child begins the row, or goes on with the one that she has left. */
export function playRow(before: Exerciser): Step {
  const { exercises, inRow, reached, mode } = before
  const goesOn = { exerciser: before, next: exercises[reached + 1] ?? null }
  if (exercises.length === 0) return { ...goesOn, next: null }
  if (mode === '') {
    if (inRow && goesOn.next) return goesOn
    return { exerciser: { ...before, inRow: true, reached: -1 }, next: exercises[0]! }
  }
  if (inRow) return { ...goesOn, next: reached < 0 ? null : (exercises[undoneFrom(before, reached)] ?? null) }

  const begun = withEvaluated({ ...before, inRow: true }, exercises)
  const place = undoneFrom(begun, 0)
  return place < 0
    ? { exerciser: begun, next: null }
    : { exerciser: { ...begun, reached: place }, next: exercises[place]! }
}

/** After an exercise of the row; with the last one the row ends. */
export function nextInRow(before: Exerciser, played: number): Step {
  const { exercises, mode } = before
  const place = exercises.findIndex(({ id }) => id === played)
  const next = mode === '' ? place + 1 : undoneFrom(before, Math.max(0, place))
  return place === exercises.length - 1 || next < 0
    ? { exerciser: { ...before, inRow: false, reached: -1 }, next: null }
    : { exerciser: before, next: exercises[next]! }
}

/** Place of the first exercise that the evaluation still waits for; -1 when all are done. */
const undoneFrom = (exerciser: Exerciser, start: number): number =>
  exerciser.exercises.findIndex(
    ({ id }, place) => place >= start && !evaluatedCopy(exerciser, id)?.evaluation,
  )
