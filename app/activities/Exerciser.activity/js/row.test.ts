import { expect, it } from 'vitest'
import { defaultExercises } from './defaults'
import { empty, inEvaluation, withEvaluated, withEvaluation, type Exerciser } from './exerciser'
import { nextInRow, playRow } from './row'

const exercises = defaultExercises((english) => english).slice(0, 4)
const begun: Exerciser = { ...empty, exercises }
/** In an evaluation in which these are done. */
const graded = (...done: number[]) =>
  done.reduce(
    (before, id) => withEvaluation(before, id, { checkans: [], userAnswers: [] }),
    withEvaluated({ ...begun, mode: 'async' }, exercises),
  )

it.each<[string, Exerciser, next: number | undefined, reached: number]>([
  ['begins with the first exercise', begun, 1, -1],
  ['begins anew after an older row', { ...begun, reached: 2 }, 1, -1],
  ['goes on after the one that was finished', { ...begun, inRow: true, reached: 0 }, 2, 0],
  ['begins again after the last', { ...begun, inRow: true, reached: 3 }, 1, -1],
  ['has nothing to play in an empty list', empty, undefined, -1],
  ['begins with what an evaluation waits for', graded(1, 2), 3, 2],
  ['goes on with what an evaluation waits for', { ...graded(1, 3), inRow: true, reached: 0 }, 2, 0],
  [
    'begins with the first when a row was left before the evaluation',
    inEvaluation({ ...begun, inRow: true, reached: 2 }),
    1,
    0,
  ],
  ['has nothing to play when all is evaluated', graded(1, 2, 3, 4), undefined, -1],
])('%s', (_, before, next, reached) => {
  const step = playRow(before)
  expect([step.next?.id, step.exerciser.reached]).toEqual([next, reached])
  expect(step.exerciser.inRow).toBe(before !== empty)
})

it.each<[string, Exerciser, played: number, next: number | undefined]>([
  ['the next one follows', begun, 2, 3],
  ['the last one ends it', begun, 4, undefined],
  ['what is evaluated already is left out', graded(2, 3), 2, 4],
  ['it ends when all others are evaluated', graded(2, 3, 4), 2, undefined],
])('in a row, %s', (_, before, played, next) => {
  const step = nextInRow({ ...before, inRow: true, reached: played - 1 }, played)
  expect(step.next?.id).toBe(next)
  expect(step.exerciser.inRow).toBe(next !== undefined)
})
