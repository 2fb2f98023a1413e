import { shuffled } from 'vorla-web/kit/chance'
import { fields, isList, isText, isWhole } from 'vorla-web/kit/checks'

export interface Question {
  /** Such as "3+4". */
  readonly question: string
  readonly answer: number
  /** The answer and three other numbers. */
  readonly choices: readonly number[]
}

/** The largest number in a question. */
export const levels = { easy: 5, medium: 7, hard: 10 } as const
export type Level = keyof typeof levels

const adding = 1
const subtracting = 2
const multiplying = 3
const mixed = 4
/** As the palette writes them. */
export const operations = {
  [adding]: '+',
  [subtracting]: '-',
  [multiplying]: 'x',
  [mixed]: '+ / x / -',
} as const
export type Operation = keyof typeof operations

/** With the signs that children write. */
export const written = ({ question }: Question): string => question.replace('-', '−').replace('x', '×')

/** Nobody answers more in a minute. */
const howMany = 200

export function newQuestions(level: Level, operation: Operation, random: () => number): Question[] {
  const most = levels[level]
  const upTo = (last: number) => 1 + Math.round((last - 1) * random())
  const furthest = operation === adding || operation === subtracting ? 2 * most : most * most

  function make(): Question {
    const { question, answer } = ask(operation === mixed ? upTo(mixed) : operation, upTo(most), upTo(most))
    const choices = [answer]
    while (choices.length < 4) {
      const other = upTo(furthest + 1)
      if (!choices.includes(other)) choices.push(other)
    }
    return { question, answer, choices: shuffled(choices, random) }
  }
  return Array.from({ length: howMany }, make)
}

function ask(operation: number, a: number, b: number): { question: string; answer: number } {
  if (operation === adding) return { question: `${a}+${b}`, answer: a + b }
  if (operation !== subtracting) return { question: `${a}x${b}`, answer: a * b }
  const [larger, smaller] = a > b ? [a, b] : [b, a]
  return { question: `${larger}-${smaller}`, answer: larger - smaller }
}

/** From the journal or another child; null when they can't be asked. */
export const readQuestions = (value: unknown): Question[] | null =>
  isList(value, howMany, isQuestion) && value.length > 0 ? value : null

function isQuestion(value: unknown): value is Question {
  const { question, answer, choices } = fields(value)
  const isSmall = (number: unknown): number is number => isWhole(number, 0, 1000)
  return (
    isText(question, 10) &&
    isSmall(answer) &&
    isList(choices, 4, isSmall) &&
    new Set(choices).size === 4 &&
    choices.includes(answer)
  )
}
