import { calculate, type Operator } from './steps'

/** Numbers and operators in the order of a solution: both numbers first, then what is done with them. */
export type Way = readonly (number | Operator)[]

/** Go on from here, try another way, or be content with this one. */
export type Verdict = 'on' | 'back' | 'found'

const order: readonly Operator[] = ['+', '-', '/', '*']

/**
 * Tries the ways to combine numbers, and asks about each that ends with an operator. The order in which
 * it does so decides which question a child gets, and which hint.
 */
export function search(numbers: readonly number[], judge: (way: Way, result: number) => Verdict): void {
  const way: (number | Operator)[] = []
  const results: number[] = []

  /** Whether it has found one. */
  function go(left: readonly number[]): boolean {
    return goOnWithOperator(left) || goOnWithNumber(left)
  }

  function goOnWithOperator(left: readonly number[]): boolean {
    if (results.length < 2) return false
    const b = results.pop()!
    const a = results.pop()!
    for (const operator of order) {
      const result = calculate(a, operator, b)
      if (result === null) continue
      way.push(operator)
      results.push(result)
      const verdict = judge(way, result)
      if (verdict === 'found' || (verdict === 'on' && go(left))) return true
      results.pop()
      way.pop()
    }
    results.push(a, b)
    return false
  }

  function goOnWithNumber(left: readonly number[]): boolean {
    return left.some((number, place) => {
      if (left.indexOf(number) < place) return false // the same number again leads to the same ways
      way.push(number)
      results.push(number)
      if (go(left.filter((_, other) => other !== place))) return true
      results.pop()
      way.pop()
      return false
    })
  }

  go(numbers)
}

/** Where large numbers can't become small ones any more. */
export const tooLarge = (way: Way, result: number, bound: number): boolean =>
  result > bound && way.includes('-') && way.includes('/')
