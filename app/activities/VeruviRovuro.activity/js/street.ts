import { shallowRef } from 'vue'
import { useQuestion } from 'vorla-web/components/question'
import { fields, isNumber, isText } from 'vorla-web/kit/checks'
import { street } from './incomes'
import { isRegion, type Photo, type Region } from './service'

/** Whom the child wants to see, under the names of the journal. */
export interface Choice {
  currentMinIncome: number
  currentMaxIncome: number
  /** The topic of the photos. */
  currentThing: string
  /** Null: the whole world. */
  currentRegion: Region | null
}

export const everybody: Choice = {
  currentMinIncome: street.poor,
  currentMaxIncome: street.rich,
  currentThing: 'families',
  currentRegion: null,
}

export function readChoice(value: unknown): Choice | null {
  const { currentMinIncome, currentMaxIncome, currentThing, currentRegion } = fields(value)
  return isNumber(currentMinIncome, 0, Infinity) &&
    isNumber(currentMaxIncome, 0, Infinity) &&
    isText(currentThing, 200) &&
    (currentRegion === null || isRegion(currentRegion))
    ? { currentMinIncome, currentMaxIncome, currentThing, currentRegion }
    : null
}

export type Street = ReturnType<typeof openStreet>

/** The homes along the street, from what the child has chosen. */
export function openStreet(find: (choice: Choice) => Promise<Photo[]>) {
  const choice = shallowRef(everybody)
  const photos = shallowRef<Photo[]>([])
  const { state, ask } = useQuestion()
  let waiting: ReturnType<typeof setTimeout> | undefined

  function show() {
    clearTimeout(waiting)
    photos.value = []
    void ask('photos', find(choice.value), (found) => (photos.value = found))
  }

  function choose(more: Partial<Choice>) {
    choice.value = { ...choice.value, ...more }
    show()
  }

  return {
    choice,
    photos,
    state,
    show,
    choose,

    /** A slider moves on and on: the service is asked when it has rested for a second. */
    chooseIncomes(currentMinIncome: number, currentMaxIncome: number) {
      choice.value = { ...choice.value, currentMinIncome, currentMaxIncome }
      clearTimeout(waiting)
      waiting = setTimeout(show, 1000)
    },
  }
}
