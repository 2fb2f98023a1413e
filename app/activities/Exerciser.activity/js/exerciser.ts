import { fields, isList, isWhole } from 'vorla-web/kit/checks'
import { bestScore, itemCount, type Attempt, type Exercise, type Submitted } from './exercises'
import { readExercises } from './reading'

/** None; each child for herself; or led by the teacher who shares the exercises. */
export type Mode = '' | 'async' | 'real'

/** What a child has here: all of it is kept in the journal. */
export interface Exerciser {
  readonly exercises: readonly Exercise[]
  /** The number of the next exercise that she makes. */
  readonly counter: number
  /** She plays all exercises in a row. */
  readonly inRow: boolean
  /** Place in the list of the exercise that she has finished last in that row; -1 before the first. */
  readonly reached: number
  readonly mode: Mode
  /** Copies of the exercises of an evaluation, with what she did in them. */
  readonly evaluated: readonly Exercise[]
  /** What the teacher has taken away for now, with the child's scores. Only this isn't kept in the journal. */
  readonly withdrawn: readonly Exercise[]
}

export const empty: Exerciser = {
  exercises: [],
  counter: 1,
  inRow: false,
  reached: -1,
  mode: '',
  evaluated: [],
  withdrawn: [],
}

/** The stored form. */
export interface Saved {
  counter: number
  exercises: Exercise[]
  is_run_all_click: boolean
  exercise_index: number
  evaluation: { mode: Mode; exercises: Exercise[] | object }
}

export function toSaved(exerciser: Exerciser, leads: boolean): Saved {
  const { exercises, counter, inRow, reached, mode, evaluated } = exerciser
  return {
    counter,
    exercises: exercises.map(unshared),
    is_run_all_click: inRow,
    exercise_index: reached,
    evaluation: {
      // A child goes on alone with what her teacher has begun.
      mode: mode === 'real' && !leads ? 'async' : mode,
      exercises: mode === 'async' ? evaluated.map(unshared) : {},
    },
  }
}

/** Throws when there are no exercises in it. */
export function fromSaved(saved: unknown): Exerciser {
  const { counter, exercises, is_run_all_click, exercise_index, evaluation } = fields(saved)
  if (!isList(exercises, Infinity)) throw new Error('There are no exercises in it')
  const { mode, exercises: evaluated } = fields(evaluation)
  return {
    exercises: readExercises(exercises),
    counter: isWhole(counter, 1, Number.MAX_SAFE_INTEGER) ? counter : 1,
    inRow: is_run_all_click === true,
    reached: isWhole(exercise_index, -1, exercises.length - 1) ? exercise_index : -1,
    mode: mode === 'async' ? mode : '',
    evaluated: readExercises(evaluated),
    withdrawn: [],
  }
}

/** The teacher has lost her class: nothing is shared any more, and the evaluation that she led is over. */
export const withoutClass = (exerciser: Exerciser): Exerciser => ({
  ...exerciser,
  exercises: exerciser.exercises.map(unshared),
  mode: '',
  evaluated: [],
})

/** The teacher begins an evaluation: a row that this child has left goes on with the first exercise. */
export const inEvaluation = (exerciser: Exerciser): Exerciser => ({ ...exerciser, mode: 'real', reached: 0 })

/** The same set as graded work for others. */
export function asEvaluation(exerciser: Exerciser): Saved {
  const [exercises, evaluated] = [exerciser.exercises.map(bare), exerciser.evaluated.map(bare)]
  return toSaved({ ...exerciser, exercises, evaluated, mode: 'async', inRow: false }, true)
}

/** For others: without what somebody has reached in it. */
export const bare = ({ evaluation: _, ...exercise }: Exercise): Exercise => ({
  ...exercise,
  scores: [],
  times: [],
})

/** Right answers of the best attempts, out of all: "12/51". */
export function scoreOf(exercises: readonly Exercise[]): string {
  const sum = (count: (exercise: Exercise) => number) =>
    exercises.reduce((total, exercise) => total + count(exercise), 0)
  return `${sum(bestScore)}/${sum(itemCount)}`
}

/** A finished exercise takes the place of its older version; a new one, with the id -1, gets a number. */
export function withExercise(exerciser: Exerciser, exercise: Exercise): Exerciser {
  const { exercises, counter } = exerciser
  if (exercises.some(({ id }) => id === exercise.id)) {
    return { ...exerciser, exercises: exercises.map((one) => (one.id === exercise.id ? exercise : one)) }
  }
  // A child who has joined others holds exercises with numbers above her own counter.
  const id = Math.max(counter, 1 + highestId(exercises))
  return { ...exerciser, exercises: [...exercises, { ...exercise, id, shared: false }], counter: id + 1 }
}

export const without = (exerciser: Exerciser, id: number): Exerciser => ({
  ...exerciser,
  exercises: exerciser.exercises.filter((exercise) => exercise.id !== id),
})

/** A finished attempt: how many items were right, and how many seconds it took. */
export function withScore(exerciser: Exerciser, id: number, score: number, time: number): Exerciser {
  const scored = (one: Exercise) =>
    one.id === id ? { ...one, scores: [...one.scores, score], times: [...one.times, time] } : one
  const { exercises, withdrawn } = exerciser
  return { ...exerciser, exercises: exercises.map(scored), withdrawn: withdrawn.map(scored) }
}

/** Exercises join the evaluation; those that are in it keep what the child did. */
export function withEvaluated(exerciser: Exerciser, exercises: readonly Exercise[]): Exerciser {
  const added = exercises.filter(({ id }) => !evaluatedCopy(exerciser, id)).map(unshared)
  return added.length ? { ...exerciser, evaluated: [...exerciser.evaluated, ...added] } : exerciser
}

export const withEvaluation = (
  exerciser: Exerciser,
  id: number,
  evaluation: Attempt | Submitted,
): Exerciser => ({
  ...exerciser,
  evaluated: exerciser.evaluated.map((one) => (one.id === id ? { ...one, evaluation } : one)),
})

export const evaluatedCopy = ({ evaluated }: Exerciser, id: number): Exercise | undefined =>
  evaluated.find((exercise) => exercise.id === id)

export const highestId = (exercises: readonly Exercise[]): number =>
  Math.max(0, ...exercises.map(({ id }) => id))

const unshared = (exercise: Exercise): Exercise => ({ ...exercise, shared: false })
