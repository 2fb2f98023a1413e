import { computed, shallowRef } from 'vue'
import { firstPage, turnTo, unfinished, withCurrent, withoutCurrent, type Pages, type Rules } from './pages'

/** The questions of an editor that shows one at a time; `QuestionPages` has its buttons. */
export function usePages<Question extends { id: number }>(
  saved: readonly Question[],
  rules: Rules<Question>,
) {
  const pages = shallowRef<Pages<Question>>(firstPage(saved, rules))
  const current = computed({
    get: () => pages.value.current,
    set: (question) => (pages.value = { ...pages.value, current: question }),
  })
  const questions = computed(() => [...withCurrent(pages.value, rules)])
  const complete = computed(() => rules.isComplete(current.value))
  const missing = computed(() => unfinished(questions.value, rules) + 1)
  return {
    current,
    /** Changes a part of the question on view. */
    change: (part: Partial<Question>) => void (current.value = { ...current.value, ...part }),
    number: computed(() => pages.value.place + 1),
    complete,
    /** The number of the question that still waits for something; 0 when all are finished. */
    missing,
    finished: computed(() => complete.value && missing.value === 0),
    deletable: computed(() => pages.value.saved.length > 0),
    /** All of which something can be kept. */
    questions,
    turn: (by: 1 | -1) => void (pages.value = turnTo(pages.value, pages.value.place + by, rules)),
    remove: () => void (pages.value = withoutCurrent(pages.value, rules)),
  }
}

export type QuestionPages = Omit<ReturnType<typeof usePages>, 'current' | 'change' | 'questions' | 'finished'>
