import { fields, isList, isNumber, isText, isWhole } from 'vorla-web/kit/checks'
import {
  kinds,
  longestText,
  textItem,
  type Answer,
  type Attempt,
  type Exercise,
  type Kind,
  type Media,
  type MediaType,
  type Submitted,
} from './exercises'

const most = { text: longestText, name: 1000, items: 1000, exercises: 1000, attempts: 1_000_000 }

/** Exercises from the journal or from another child; what is none is left out. */
export const readExercises = (value: unknown): Exercise[] =>
  isList(value, most.exercises) ? value.flatMap((exercise) => readExercise(exercise) ?? []) : []

/** Null when it is none. */
export function readExercise(value: unknown): Exercise | null {
  const read = fields(value)
  const { id, title, thumbnail, userLanguage, shared, run_all, evaluation } = read
  const kind = kinds.find((kind) => kind === read['type'])
  if (!kind || !isWhole(id, 1, Number.MAX_SAFE_INTEGER) || !isText(title, most.name)) return null
  const content = contents[kind](read)
  if (!content) return null
  return {
    title,
    id,
    type: kind,
    ...content,
    scores: readNumbers(read['scores']),
    times: readNumbers(read['times']),
    thumbnail: isMediaAddress('image', thumbnail) ? thumbnail : '',
    userLanguage: isText(userLanguage, 20) ? userLanguage : 'en',
    shared: shared === true,
    ...(typeof run_all === 'boolean' && { run_all }),
    ...(evaluation !== undefined && { evaluation: readEvaluation(evaluation) }),
  } as Exercise
}

/** What a child answered, as it comes with her result. */
export const readAnswers = (value: unknown): Answer[] =>
  listOf(value, (row) => {
    const { question, correctAns, userAns } = fields(row)
    const nothing = textItem('')
    return {
      question: readMedia(question) ?? nothing,
      correctAns: readMedia(correctAns) ?? nothing,
      userAns: readMedia(userAns) ?? nothing,
    }
  }) ?? []

type Content<K extends Kind> = Omit<Extract<Exercise, { type: K }>, keyof Exercise> | null

/** What belongs to each kind alone. */
const contents: { [K in Kind]: (read: Record<string, unknown>) => Content<K> } = {
  MCQ({ questions }) {
    const read = listOf(questions, (one, index) => {
      const question = readMedia(fields(one)['question'])
      const options = listOf(fields(one)['options'], readMedia, 2)
      return question && options && { id: index + 1, question, options, correctAns: { ...options[0]! } }
    })
    return read && { questions: read }
  },
  CLOZE({ question, clozeText, answers, writeIn }) {
    const instruction = readMedia(question)
    const texts = listOf(answers, readText, 1)
    return instruction && texts && isText(clozeText, most.text)
      ? {
          question: instruction,
          clozeText,
          answers: texts,
          writeIn: writeIn === 'WRITEIN' ? 'WRITEIN' : 'OPTIONS',
        }
      : null
  },
  REORDER({ question, list }) {
    const instruction = readMedia(question)
    const items = listOf(list, readMedia, 2)
    return instruction && items && { question: instruction, list: items }
  },
  GROUP_ASSIGNMENT({ groups, questions }) {
    const all = listOf(groups, readMedia, 2)
    const read = listOf(questions, (one, index) => {
      const { correctGroup } = fields(one)
      const question = readMedia(fields(one)['question'])
      const answer = readMedia(fields(one)['answer'])
      return question && answer && isText(correctGroup, 10)
        ? { id: index + 1, question, correctGroup, answer }
        : null
    })
    return all && all.length <= 4 && read ? { groups: all, questions: read } : null
  },
  FREE_TEXT_INPUT: ({ questions }) => readWritten(questions),
  MATCHING_PAIR({ pairs }) {
    const read = listOf(pairs, (one, index) => {
      const question = readMedia(fields(one)['question'])
      const answer = readMedia(fields(one)['answer'])
      return question && answer && { id: index + 1, question, answer }
    })
    return read && { pairs: read }
  },
  WORD_PUZZLE({ questions, diagonals }) {
    const read = readWritten(questions)
    return read && { ...read, diagonals: diagonals === true }
  },
}

function readWritten(value: unknown) {
  const questions = listOf(value, (one, index) => {
    const question = readMedia(fields(one)['question'])
    const answer = readText(fields(one)['answer'])
    return question && answer !== null ? { id: index + 1, question, answer } : null
  })
  return questions && { questions }
}

function readEvaluation(value: unknown): Attempt | Submitted | null {
  const { userScore, userTime, noOfQuestions, scores, times, checkans, userAnswers } = fields(value)
  const answers = readAnswers(userAnswers)
  if (isList(checkans, most.items))
    return { checkans: checkans.map((right) => right === true), userAnswers: answers }
  const exercise = readExercise(fields(value)['exercise'])
  const areNumbers = [userScore, userTime, noOfQuestions].every((number) => isWhole(number, 0, most.attempts))
  if (!exercise || !areNumbers) return null
  return {
    scores: readNumbers(scores),
    userScore: userScore as number,
    times: readNumbers(times),
    userTime: userTime as number,
    noOfQuestions: noOfQuestions as number,
    exercise,
    userAnswers: answers,
    type: exercise.type,
  }
}

const mediaTypes: readonly unknown[] = ['', 'text', 'image', 'audio', 'text-to-speech', 'video']
const isMediaType = (value: unknown): value is MediaType => mediaTypes.includes(value)

function readMedia(value: unknown): Media | null {
  const { type, data } = fields(value)
  if (!isMediaType(type)) return null
  const isFile = type === 'image' || type === 'audio' || type === 'video'
  if (isFile) return isMediaAddress(type, data) ? { type, data } : null
  return isText(data, most.text) ? { type, data } : null
}

/**
 * Only media that lie in their address, and our own files: any other address could tell a stranger who looks
 * at it.
 */
const isMediaAddress = (type: 'image' | 'audio' | 'video', value: unknown): value is string =>
  typeof value === 'string' &&
  (value.startsWith(`data:${type}/`)
    ? !/[\s"'()<>\\]/.test(value)
    : /^((\.?\/)?static\/media\/)?\w[\w.-]*$/.test(value))

/** Null when it is none, is too short, or one of its items can't be read. */
function listOf<Item>(
  value: unknown,
  read: (item: unknown, index: number) => Item | null,
  least = 0,
): Item[] | null {
  if (!isList(value, most.items) || value.length < least) return null
  const items = value.map(read)
  return items.every((item) => item !== null) ? items : null
}

const readText = (value: unknown): string | null => (isText(value, most.text) ? value : null)

const readNumbers = (value: unknown): number[] =>
  isList(value, most.attempts) ? value.filter((number) => isNumber(number, 0, most.attempts)) : []
