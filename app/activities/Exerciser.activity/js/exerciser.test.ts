import { expect, it } from 'vitest'
import { defaultExercises } from './defaults'
import {
  asEvaluation,
  empty,
  fromSaved,
  scoreOf,
  toSaved,
  withEvaluated,
  withEvaluation,
  withExercise,
  without,
  withoutClass,
  withScore,
  type Exerciser,
} from './exerciser'

const exercises = defaultExercises((english) => english)
const begun: Exerciser = { ...empty, exercises, counter: 8 }
const [first, second] = exercises
const submitted = { checkans: [true], userAnswers: [] }

it('counts the best attempt of each exercise', () => {
  expect(scoreOf(exercises)).toBe('0/51')
  const played = [2, 6, 3].reduce((before, score) => withScore(before, 1, score, 20), begun)
  expect(scoreOf(played.exercises)).toBe('6/51')
  expect(played.exercises[0]).toMatchObject({ scores: [2, 6, 3], times: [20, 20, 20] })
  expect(scoreOf([])).toBe('0/0')
})

it('gives a new exercise a number that none has had, and a changed one its old place', () => {
  const made = { ...first!, id: -1, title: 'Mine' }
  const added = withExercise(begun, made)
  expect([added.exercises.at(-1)!.id, added.counter]).toEqual([8, 9])
  const again = withExercise(without(added, 8), made)
  expect([again.exercises.at(-1)!.id, again.counter]).toEqual([9, 10])
  // She has joined others: their exercises have higher numbers than her own counter.
  expect(withExercise({ ...begun, counter: 1 }, made).exercises.at(-1)!.id).toBe(8)

  const changed = withExercise(added, { ...second!, title: 'Changed' })
  expect(changed.exercises.map(({ title }) => title)).toEqual(
    added.exercises.map(({ title, id }) => (id === 2 ? 'Changed' : title)),
  )
})

it('comes back from the journal as it was, and shared with nobody', () => {
  const row = {
    ...begun,
    exercises: exercises.map((one) => ({ ...one, shared: true })),
    inRow: true,
    reached: 2,
  }
  const stored = JSON.parse(JSON.stringify(toSaved(row, false)))
  expect(fromSaved(stored)).toEqual({ ...begun, inRow: true, reached: 2 })
  expect(() => fromSaved({ counter: 3 })).toThrow()
  expect(() => fromSaved(null)).toThrow()
})

it.each([
  ['of her own', 'async', false, 'async', [1]],
  ['that she leads', 'real', true, '', []],
  ['that she takes part in', 'real', false, 'async', []],
] as const)('an evaluation %s comes back', (_, mode, leads, after, kept) => {
  const graded = withEvaluation(withEvaluated({ ...begun, mode }, [first!]), 1, submitted)
  const back = fromSaved(JSON.parse(JSON.stringify(toSaved(graded, leads))))
  expect(back.mode).toBe(after)
  expect(back.evaluated.map(({ id }) => id)).toEqual(kept)
  if (kept.length) expect(back.evaluated[0]!.evaluation).toEqual(submitted)
})

it('ends the evaluation of a teacher who has lost her class', () => {
  const led = withEvaluated({ ...begun, mode: 'real' }, exercises)
  expect(fromSaved(toSaved(withoutClass(led), false))).toEqual(begun)
})

it('is handed on as graded work, without what its author has reached', () => {
  const played = withEvaluation(withEvaluated(withScore(begun, 1, 6, 20), [first!]), 1, submitted)
  expect(fromSaved(asEvaluation({ ...played, inRow: true }))).toEqual({
    ...begun,
    mode: 'async',
    evaluated: [first],
  })
})
