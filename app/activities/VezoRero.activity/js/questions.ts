import { fields, isList, isText, isWhole } from 'vorla-web/kit/checks'
import { search, tooLarge } from './search'
import { solutionSteps } from './steps'

/** Five numbers, and the one to reach with them. */
export interface Question {
  readonly inputNumbers: readonly number[]
  readonly targetNum: number
  /** With all five numbers and each operator once, as in "1 2 + 4 3 - / 5 *". */
  readonly bestSoln: readonly string[]
}

export const easy = 0
export const medium = 1
export type Level = typeof easy | typeof medium

export const isLevel = (value: unknown): value is Level => value === easy || value === medium

const targets = { [easy]: [10, 69], [medium]: [1, 99] } as const

/** Each number comes from a die of its own. */
const dice = [4, 6, 8, 12, 20]

/** Throws from which hardly anything can be made, sorted. */
const dull = ['11111 11112 11113 11114 11115', '11122 11123 11222 12222 22222'].flatMap((line) =>
  line.split(' '),
)

const patience = 5

/** Makes questions that it hasn't asked yet. */
export function questionMaker(random: () => number = Math.random) {
  const asked = new Set<string>()

  function makeOne(level: Level): Question {
    for (let failed = 1; ; failed++) {
      const question = findQuestion(throwDice(random), level, asked)
      if (question) return question
      if (failed >= patience) asked.clear()
    }
  }

  return (level: Level, count: number): Question[] => Array.from({ length: count }, () => makeOne(level))
}

/** In the order in which they are shown, which is that of a dictionary: 1, 12, 3. */
export function throwDice(random: () => number): number[] {
  const numbers = dice.map((faces) => 1 + Math.floor(random() * faces))
  const sorted = numbers.toSorted((a, b) => a - b).join('')
  return dull.includes(sorted) ? throwDice(random) : numbers.map(String).sort().map(Number)
}

/** The first number in the level's range that all five lead to; it is added to those that were asked. */
export function findQuestion(
  inputNumbers: readonly number[],
  level: Level,
  asked = new Set<string>(),
): Question | null {
  const [least, most] = targets[level]
  let question: Question | null = null
  search(inputNumbers, (way, result) => {
    if (way.indexOf(way.at(-1)!) < way.length - 1 || tooLarge(way, result, 100)) return 'back'
    const key = [...inputNumbers, result].join()
    const whole = way.length === 2 * dice.length - 1
    if (!whole || result < least || result > most || asked.has(key)) return 'on'
    asked.add(key)
    question = { inputNumbers, targetNum: result, bestSoln: way.map(String) }
    return 'found'
  })
  return question
}

/** Questions of the journal or of another child; null when one of them can't be answered. */
export function readQuestions(value: unknown): Question[] | null {
  return isList(value, 5000, isQuestion) && value.length > 0 ? value : null
}

function isQuestion(value: unknown): value is Question {
  const { inputNumbers, targetNum, bestSoln } = fields(value)
  return (
    isList(inputNumbers, dice.length, (number) => isWhole(number, 1, 20)) &&
    inputNumbers.length === dice.length &&
    isWhole(targetNum, 1, 99) &&
    isList(bestSoln, 2 * dice.length - 1, (token) => isText(token, 2)) &&
    solutionSteps(bestSoln)?.at(-1)?.res === targetNum
  )
}
