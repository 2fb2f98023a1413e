import { blanksOf } from './cloze'

/** What an exercise is: the same form in the journal, on the page and on the way to other children. */

export const kinds = [
  'MCQ',
  'CLOZE',
  'REORDER',
  'GROUP_ASSIGNMENT',
  'FREE_TEXT_INPUT',
  'MATCHING_PAIR',
  'WORD_PUZZLE',
] as const
export type Kind = (typeof kinds)[number]

/** Without a type, its author hasn't chosen one yet. */
export type MediaType = '' | 'text' | 'image' | 'audio' | 'text-to-speech' | 'video'

export interface Media {
  type: MediaType
  /** A text, an address that holds the medium itself, or one of our own files: see `addressOf`. */
  data: string
}

export interface Choice {
  id: number
  question: Media
  /** The first one is right. */
  options: Media[]
  correctAns: Media
}
export interface Sorted {
  id: number
  question: Media
  /** "Group-1" is the first group. */
  correctGroup: string
  /** That group, as it was when the exercise was saved. */
  answer: Media
}
export interface Written {
  id: number
  question: Media
  answer: string
}
export interface Pair {
  id: number
  question: Media
  answer: Media
}

/** What has more letters can't be opened again. */
export const longestText = 100_000

interface Common {
  id: number
  title: string
  /** One for each finished attempt: how many items were right, and how many seconds it took. */
  scores: number[]
  times: number[]
  /** Empty for the picture of its kind. */
  thumbnail: string
  /** The language in which its texts are read aloud. */
  userLanguage: string
  shared?: boolean
  run_all?: boolean
  /** Only in the list of an evaluation. */
  evaluation?: Attempt | Submitted | null
}

export interface ChoiceExercise extends Common {
  type: 'MCQ'
  questions: Choice[]
}
export interface ClozeExercise extends Common {
  type: 'CLOZE'
  question: Media
  /** A blank is its number between hyphens: "The -1- barks." */
  clozeText: string
  answers: string[]
  writeIn: 'WRITEIN' | 'OPTIONS'
}
export interface OrderExercise extends Common {
  type: 'REORDER'
  question: Media
  list: Media[]
}
export interface GroupExercise extends Common {
  type: 'GROUP_ASSIGNMENT'
  groups: Media[]
  questions: Sorted[]
}
export interface WritingExercise extends Common {
  type: 'FREE_TEXT_INPUT'
  questions: Written[]
}
export interface PairExercise extends Common {
  type: 'MATCHING_PAIR'
  pairs: Pair[]
}
export interface WordSearchExercise extends Common {
  type: 'WORD_PUZZLE'
  questions: Written[]
  diagonals: boolean
}

export type Exercise =
  | ChoiceExercise
  | ClozeExercise
  | OrderExercise
  | GroupExercise
  | WritingExercise
  | PairExercise
  | WordSearchExercise

export type ExerciseOf<K extends Kind> = Extract<Exercise, { type: K }>

export interface Answer {
  question: Media
  correctAns: Media
  userAns: Media
}

/** A finished attempt. */
export interface Attempt {
  scores: number[]
  userScore: number
  times: number[]
  userTime: number
  noOfQuestions: number
  exercise: Exercise
  userAnswers: Answer[]
  type: Kind
}

/** A list in order that was checked, but whose attempt the child hasn't finished. */
export interface Submitted {
  checkans: boolean[]
  userAnswers: Answer[]
}

export function itemCount(exercise: Exercise): number {
  switch (exercise.type) {
    case 'CLOZE':
      // Further answers are only there to choose from.
      return new Set(blanksOf(exercise.clozeText)).size
    case 'REORDER':
      return exercise.list.length
    case 'MATCHING_PAIR':
      return exercise.pairs.length
    default:
      return exercise.questions.length
  }
}

/** Its author may have taken questions out since. */
export const bestScore = (exercise: Exercise): number =>
  Math.min(itemCount(exercise), Math.max(0, ...exercise.scores))

export const textItem = (data: string): Media => ({ type: 'text', data })

export const isSame = (one: Media, other: Media): boolean =>
  one.type === other.type && one.data === other.data

/** Where a picture, sound or film is found: our own files are stored as "plane.png". */
export const addressOf = (data: string): string =>
  data === '' || data.startsWith('data:') || data.includes('/static/') ? data : `./static/media/${data}`
