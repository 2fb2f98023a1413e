import { fields, isList, isWhole } from 'vorla-web/kit/checks'
import type { Peer } from 'vorla-web/peer'
import type { Answer, Exercise } from './exercises'
import { bare, highestId, type Exerciser } from './exerciser'
import { readAnswers, readExercises } from './reading'

/** What a child has reached in a shared exercise: her last attempt counts. */
export interface Result {
  user: Peer
  id: number
  /** In percent. */
  score: number
  /** In minutes. */
  time: number
  userAnswers: Answer[]
}

/** What teacher and children tell each other. */
export type News =
  | { action: 'init' | 'update'; data: { shared_exercises: Exercise[] } }
  | { action: 'init_evaluation'; data: { mode: 'real' } }
  | { action: 'update_evaluation'; data: { evaluation_exercises: Exercise[] } }
  | { action: 'result'; result: Result }

/** Null for what nobody can have sent. */
export function readNews(content: unknown, user: Peer): News | null {
  const { action, data, result } = fields(content)
  const { shared_exercises, mode, evaluation_exercises } = fields(data)
  switch (action) {
    case 'init':
    case 'update':
      if (!isList(shared_exercises, Infinity)) return null
      return { action, data: { shared_exercises: readExercises(shared_exercises) } }
    case 'init_evaluation':
      return mode === 'real' ? { action, data: { mode } } : null
    case 'update_evaluation':
      return { action, data: { evaluation_exercises: readExercises(evaluation_exercises) } }
    case 'result': {
      const { id, score, time, userAnswers } = fields(result)
      if (!isWhole(id, 1, Infinity) || !isWhole(score, 0, 100) || !isWhole(time, 0, Infinity)) return null
      return { action, result: { user, id, score, time, userAnswers: readAnswers(userAnswers) } }
    }
    default:
      return null
  }
}

/** What the others get of the teacher's exercises: not her scores, and nothing that the children did. */
export const lessonOf = (exercises: readonly Exercise[]): Exercise[] =>
  exercises.filter(({ shared }) => shared).map(bare)

/**
 * The teacher's exercises take the place of those that a child had from her. The child's own scores stay, also
 * until one that is corrected comes back, and so do exercises that she has made herself.
 */
export function follow(own: Exerciser, lesson: readonly Exercise[]): Exerciser {
  const known = [...own.exercises, ...own.withdrawn]
  const taught = lesson.map((exercise) => {
    const before = known.find((one) => isCopy(one, exercise))
    return { ...exercise, shared: true, scores: before?.scores ?? [], times: before?.times ?? [] }
  })
  let last = Math.max(own.counter - 1, highestId(own.exercises), highestId(taught))
  const made = own.exercises
    .filter((one) => !one.shared && !taught.some((exercise) => isCopy(one, exercise)))
    .map((one) => (taught.some(({ id }) => id === one.id) ? { ...one, id: ++last } : one))
  const withdrawn = known.filter((one) => one.shared && !taught.some((exercise) => isCopy(one, exercise)))
  return { ...own, exercises: [...taught, ...made], counter: Math.max(own.counter, last + 1), withdrawn }
}

/** In the journal nothing is marked as shared, so there the title tells. */
const isCopy = (one: Exercise, taught: Exercise) =>
  one.id === taught.id && one.type === taught.type && (one.shared || one.title === taught.title)

/**
 * An exercise that the child has begun to play, as it stands in her list now. The teacher's next one may have taken
 * the number of one that she has made herself; and one from her journal may turn out to be the teacher's.
 */
export function nowOf(begun: Exercise, { exercises }: Exerciser): Exercise {
  const isMoved = (one: Exercise) => !one.shared && one.type === begun.type && one.title === begun.title
  const moved = begun.shared ? undefined : exercises.find(isMoved)
  return exercises.find((one) => isCopy(begun, one)) ?? moved ?? begun
}
