import { fields, isList, isNumber, isPicture, isText, isWhole } from 'vorla-web/kit/checks'

export type Kind = 'YesNo' | 'Rating' | 'MCQ' | 'Text' | 'ImageMCQ'

/** Yes or no; stars; the place of the chosen option; or what a child has written. */
export type Answer = boolean | number | string

export interface Counts {
  readonly answersCount: number
  readonly usersCount: number
}

export interface Results {
  readonly answers: readonly Answer[]
  readonly counts: Counts
}

/** As the journal keeps it and the others get it. */
export interface Poll {
  readonly id: number
  /** What its kind is called in the teacher's language. */
  readonly type: string
  readonly typeVariable: Kind
  readonly image: string
  readonly question: string
  /** Texts, or pictures of an "ImageMCQ". */
  readonly options?: readonly string[]
  readonly results: Results | null
}

export interface EndedPoll extends Poll {
  readonly results: Results
  readonly endTime: number
}

/** The kinds in the order in which a teacher chooses from them, with the picture of each. */
export const kindPictures: Readonly<Record<Kind, string>> = {
  YesNo: 'images/yesno.png',
  Rating: 'images/rating.png',
  MCQ: 'images/mcq.png',
  Text: 'images/text.png',
  ImageMCQ: 'images/image-mcq.png',
}
export const kinds = Object.keys(kindPictures) as Kind[]

export const mostStars = 5
export const noCounts: Counts = { answersCount: 0, usersCount: 0 }

const animals = ['dog', 'cat', 'dolphin', 'panda', 'bear', 'rabbit'].map((name) => `images/${name}.png`)

/** What a new teacher finds, in her language. */
export const defaultPolls = (get: (key: string) => string): Poll[] =>
  kinds.map((kind, id) => ({
    id,
    type: get(kind),
    typeVariable: kind,
    image: kindPictures[kind],
    question: get(`DefaultPoll${kind}`),
    ...(kind === 'MCQ' && {
      options: Array.from({ length: 7 }, (_, index) => get(`DefaultPollMCQOption${index}`)),
    }),
    ...(kind === 'ImageMCQ' && { options: animals }),
    results: null,
  }))

export const hasOptions = (kind: Kind): boolean => kind === 'MCQ' || kind === 'ImageMCQ'
export const isOwnPicture = (image: string): boolean => image.startsWith('data:image')

export const freeId = (polls: readonly Poll[]): number => Math.max(-1, ...polls.map(({ id }) => id)) + 1

/** In place of the one with its number, or at the end. */
export const withPoll = (polls: readonly Poll[], poll: Poll): Poll[] =>
  polls.some(({ id }) => id === poll.id)
    ? polls.map((one) => (one.id === poll.id ? poll : one))
    : [...polls, poll]

/** A poll that was thrown away, at its old place. A new one may have taken its number meanwhile. */
export function putBack(polls: readonly Poll[], poll: Poll, place: number): Poll[] {
  const isTaken = polls.some(({ id }) => id === poll.id)
  return polls.toSpliced(place, 0, isTaken ? { ...poll, id: freeId(polls) } : poll)
}

/** A search finds what it says anywhere in the question. */
export const matches = ({ question }: Poll, searched: string): boolean =>
  question.toLocaleLowerCase().includes(searched.toLocaleLowerCase())

/** So much a teacher can write. Older entries have longer questions. */
export const longestText = 2000
const mostOptions = 500
const mostPolls = 5000
const mostAnswers = 5000

/** Whether a child can give this answer to such a poll. */
export function isAnswer(answer: unknown, { typeVariable, options = [] }: Poll): answer is Answer {
  if (typeVariable === 'YesNo') return typeof answer === 'boolean'
  if (typeVariable === 'Text') return isText(answer, longestText)
  return isWhole(answer, 0, typeVariable === 'Rating' ? mostStars : options.length - 1)
}

const isImage = (value: unknown): value is string =>
  isPicture(value) || (typeof value === 'string' && /^images\/[\w-]+\.png$/.test(value))

/** From the journal or from another page; null when it is no poll. */
export function readPoll(value: unknown): Poll | null {
  const { id, type, typeVariable, image, question, options, results } = fields(value)
  const kind = kinds.find((kind) => kind === typeVariable)
  if (!kind || !isWhole(id, 0, Number.MAX_SAFE_INTEGER) || !isText(question, Infinity)) return null
  const isOption = kind === 'ImageMCQ' ? isImage : (one: unknown) => isText(one, Infinity)
  if (hasOptions(kind) && !isList(options, mostOptions, isOption)) {
    return null
  }
  const poll: Poll = {
    id,
    type: isText(type, longestText) ? type : kind,
    typeVariable: kind,
    image: isImage(image) ? image : kindPictures[kind],
    question,
    ...(hasOptions(kind) && { options: options as string[] }),
    results: null,
  }
  return { ...poll, results: readResults(results, poll) }
}

export function readResults(value: unknown, poll: Poll): Results | null {
  const { answers, counts } = fields(value)
  const isOne = (answer: unknown): answer is Answer => isAnswer(answer, poll)
  const known = readCounts(counts)
  return known && isList(answers, mostAnswers, isOne) ? { answers, counts: known } : null
}

export function readCounts(value: unknown): Counts | null {
  const { answersCount, usersCount } = fields(value)
  return isWhole(answersCount, 0, mostAnswers) && isWhole(usersCount, 0, mostAnswers)
    ? { answersCount, usersCount }
    : null
}

/** A list without what can't be read; null when it is no list. */
export const readPolls = (value: unknown): Poll[] | null =>
  isList(value, mostPolls) ? value.flatMap((poll) => readPoll(poll) ?? []) : null

export const readHistory = (value: unknown): EndedPoll[] =>
  isList(value, mostPolls)
    ? value.flatMap((ended) => {
        const poll = readPoll(ended)
        const { endTime } = fields(ended)
        return poll?.results && isNumber(endTime, 0, 8.64e15)
          ? { ...poll, results: poll.results, endTime }
          : []
      })
    : []
