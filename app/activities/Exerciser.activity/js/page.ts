import { computed, shallowRef } from 'vue'
import { environment } from 'vorla-web/env'
import type { Attempt, Exercise, Submitted } from './exercises'
import {
  asEvaluation,
  empty,
  evaluatedCopy,
  fromSaved,
  toSaved,
  withEvaluated,
  withEvaluation,
  withExercise,
  without,
  withScore,
  type Exerciser,
  type Saved,
} from './exerciser'
import { minutes, percent } from './figures'
import { nowOf } from './lesson'
import { hush, speakIn } from './media/voice'
import type { Outcome } from './players/game'
import { nextInRow, playRow, type Step } from './row'
import type { Screen } from './screens'
import { useSharing } from './sharing'

/** The exercises of this page, what is on view, and what becomes of both with each thing that a child does. */
export function usePage(defaults: () => Exercise[]) {
  const exerciser = shallowRef<Exerciser>(empty)
  const screen = shallowRef<Screen>({ name: 'list' })
  /** What can be kept of the exercise that is being built. */
  const draft = shallowRef<Exercise | null>(null)

  const begin = () => {
    const exercises = defaults()
    exerciser.value = { ...empty, exercises, counter: exercises.length + 1 }
  }
  // Who wanted to join others and can't reach them has something to play too.
  const sharing = useSharing(exerciser, () => {
    if (environment().sharedId && exerciser.value.exercises.length === 0) begin()
  })
  const { role } = sharing

  const withDraft = () => (draft.value ? withExercise(exerciser.value, draft.value) : exerciser.value)

  /** An exercise that the child leaves before it is finished stays as far as it is complete. */
  function show(next: Screen) {
    exerciser.value = withDraft()
    draft.value = null
    hush()
    screen.value = next
  }

  const play = (exercise: Exercise) => show({ name: 'player', exercise })

  function goOn({ exerciser: after, next }: Step, otherwise?: Screen) {
    exerciser.value = after
    if (next) play(next)
    else if (otherwise) show(otherwise)
  }

  /** The exercise whose results are on view. */
  function withPlayed(act: (exercise: Exercise) => void) {
    if (screen.value.name === 'results' && 'exercise' in screen.value.result)
      act(screen.value.result.exercise)
  }

  return {
    exerciser,
    screen,
    draft,
    sharing,
    show,
    begin,
    play,
    /** No evaluation binds this child: she may change exercises, and share them. */
    free: computed(
      () => exerciser.value.mode === '' || (exerciser.value.mode === 'real' && role.value === 'teacher'),
    ),

    restore: (saved: unknown) => void (exerciser.value = fromSaved(saved)),
    save: (): Saved => toSaved(withDraft(), role.value === 'teacher'),
    saveEvaluation: (): Saved => asEvaluation(exerciser.value),

    /** A press on a card ends the row of all exercises. */
    playCard(exercise: Exercise) {
      const { mode } = exerciser.value
      const graded = mode === 'async' || (mode === 'real' && exercise.shared)
      const alone = { ...exerciser.value, inRow: false }
      exerciser.value = graded ? withEvaluated(alone, [exercise]) : alone
      play(exercise)
    },
    /** False when nothing is left to play. */
    playRow(): boolean {
      const step = playRow(exerciser.value)
      goOn(step)
      return step.next !== null
    },

    /** A finished exercise; `test` tries it out at once. */
    finishEditor(exercise: Exercise, test: boolean) {
      draft.value = null
      exerciser.value = withExercise(exerciser.value, exercise)
      const { exercises } = exerciser.value
      const saved = exercises.find(({ id }) => id === exercise.id) ?? exercises.at(-1)!
      show(test ? { name: 'player', exercise: saved, test } : { name: 'list' })
    },

    finishPlayer({ score, items, answers }: Outcome, seconds: number) {
      if (screen.value.name !== 'player') return
      const { exercise: begun, test } = screen.value
      if (test) return show({ name: 'editor', kind: begun.type, exercise: begun })

      const before = exerciser.value
      const played = nowOf(begun, before)
      const { id, type } = played
      const reached = before.inRow ? before.exercises.findIndex((one) => one.id === id) : before.reached
      exerciser.value = withScore({ ...before, reached }, id, score, seconds)
      const exercise = exerciser.value.exercises.find((one) => one.id === id) ?? played
      const attempt: Attempt = {
        scores: exercise.scores,
        userScore: score,
        times: exercise.times,
        userTime: seconds,
        noOfQuestions: items,
        exercise,
        userAnswers: answers,
        type,
      }
      const { mode, inRow } = exerciser.value
      if (role.value === 'pupil' && played.shared) {
        const result = { id, score: percent(score, items), time: minutes(seconds), userAnswers: answers }
        sharing.tellResult(result)
      }
      if (mode === '') return show({ name: 'results', result: attempt })
      exerciser.value = withEvaluation(exerciser.value, id, attempt)
      if (inRow) goOn(nextInRow(exerciser.value, id), { name: 'list' })
      else show({ name: 'list' })
    },

    /** Checked, but not finished: an evaluation keeps that too. */
    submitPlayer(submitted: Submitted) {
      if (screen.value.name === 'player' && !screen.value.test)
        exerciser.value = withEvaluation(exerciser.value, screen.value.exercise.id, submitted)
    },

    /** What the child can do after she has seen the results. */
    afterResults: computed((): 'again' | 'next' | 'end' | null => {
      if (screen.value.name !== 'results' || screen.value.lookedUp) return null
      const { inRow, reached, exercises } = exerciser.value
      if (!inRow) return 'again'
      return reached === exercises.length - 1 ? 'end' : 'next'
    }),
    playAgain: () => withPlayed(play),
    playNext: () => withPlayed(({ id }) => goOn(nextInRow(exerciser.value, id), { name: 'list' })),

    remove: (id: number) => void (exerciser.value = without(exerciser.value, id)),
    reorder: (exercises: Exercise[]) => void (exerciser.value = { ...exerciser.value, exercises }),
    /** What she did in the evaluation. */
    resultOf: (id: number) => evaluatedCopy(exerciser.value, id)?.evaluation,
    /** What the others have reached. */
    resultsOf: (id: number) => sharing.results.value.filter((result) => result.id === id),
    showResult(exercise: Exercise) {
      const result = evaluatedCopy(exerciser.value, exercise.id)?.evaluation
      speakIn(exercise.userLanguage)
      if (result) show({ name: 'results', result, lookedUp: true })
    },
    showOthers({ id, userLanguage }: Exercise) {
      speakIn(userLanguage)
      show({ name: 'others', exercise: id })
    },
  }
}

export type Page = ReturnType<typeof usePage>
