export type Operator = '+' | '-' | '*' | '/'

/** In the order of their buttons. */
export const operators: readonly Operator[] = ['+', '-', '*', '/']

export const isOperator = (value: unknown): value is Operator => operators.includes(value as Operator)

/** Null for what isn't known in this game: less than nothing, and parts of a whole. */
export function calculate(a: number, operator: Operator, b: number): number | null {
  const result = { '+': a + b, '-': a - b, '*': a * b, '/': a / b }[operator]
  return Number.isInteger(result) && result >= 0 ? result : null
}

/** A number of the question, or the result of an earlier step. */
export const given = 0
export const reached = 1

export interface Operand {
  readonly type: typeof given | typeof reached
  readonly val: number
}

export interface Step {
  readonly num1: Operand
  readonly operator: Operator
  readonly num2: Operand
  readonly res: number
  /** The target was reached without it. */
  readonly useless: boolean
}

export function stepOf(num1: Operand, operator: Operator, num2: Operand): Step | null {
  const res = calculate(num1.val, operator, num2.val)
  return res === null ? null : { num1, operator, num2, res, useless: false }
}

/**
 * The steps of a solution as questions carry it: both numbers first, then what is done with them, as in
 * "1 2 + 5 *". `results` are numbers that come from earlier steps. Null when it is no solution.
 */
export function solutionSteps(solution: readonly string[], results: readonly number[] = []): Step[] | null {
  const operands: Operand[] = []
  const steps: Step[] = []
  for (const token of solution) {
    if (!isOperator(token)) {
      const val = Number(token)
      operands.push({ type: results.includes(val) ? reached : given, val })
      continue
    }
    const [num2, num1] = [operands.pop(), operands.pop()]
    const step = num1 && num2 && stepOf(num1, token, num2)
    if (!step) return null
    steps.push(step)
    operands.push({ type: reached, val: step.res })
  }
  return steps
}

/** Once the target is reached, the steps that didn't lead there are useless. */
export function markUseless(steps: readonly Step[], target: number): Step[] {
  const last = steps.at(-1)
  if (last?.res !== target) return steps.map((step) => ({ ...step, useless: false }))
  const useful = new Set([last])
  const needed = resultsIn(last)
  while (needed.length) {
    const result = needed.pop()
    const source = steps.findLast((step) => !useful.has(step) && step.res === result)
    if (!source) continue
    useful.add(source)
    needed.push(...resultsIn(source))
  }
  return steps.map((step) => ({ ...step, useless: !useful.has(step) }))
}

const resultsIn = ({ num1, num2 }: Step) =>
  [num1, num2].filter(({ type }) => type === reached).map(({ val }) => val)

export const usefulOperators = (steps: readonly Step[]): Operator[] =>
  steps.filter(({ useless }) => !useless).map(({ operator }) => operator)
