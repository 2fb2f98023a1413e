import type { Exercise, ExerciseOf, Kind, Media } from '../exercises'

/** What an exercise of this kind holds beside what all have. */
export type Content<K extends Kind> = Omit<ExerciseOf<K>, keyof Exercise>

/** The props of a kind's own part of the form. */
export interface Form<K extends Kind> {
  /** To be changed; none for a new one. */
  exercise?: ExerciseOf<K>
  /** It has a title. Without one the next question waits. */
  titled: boolean
}

/** What it tells with "change", also at the start. */
export interface Made<K extends Kind = Kind> {
  /** Nothing is missing on the page: the exercise may be finished. */
  complete: boolean
  /** What is kept when the child leaves now; null when there is too little for an exercise. */
  content: Content<K> | null
}

/** What an author hasn't begun yet. */
export const untyped: Media = { type: '', data: '' }

/** A blank counts as text: it may be the answer. */
export const isFilled = ({ type, data }: Media): boolean => type !== '' && data !== ''
