import { operatorPoints } from './score'
import { search, tooLarge, type Way } from './search'
import {
  isOperator,
  markUseless,
  reached,
  solutionSteps,
  usefulOperators,
  type Operand,
  type Operator,
  type Step,
} from './steps'

/**
 * The best steps from the numbers on the board to the target, after the steps that the child has made.
 * With them the question is solved: nothing in them is useless, and no operator is missing that has to be
 * used. Empty when there is no such way.
 */
export function wayToTarget(
  board: readonly Operand[],
  target: number,
  made: readonly Step[],
  compulsoryOps: readonly Operator[],
): Step[] {
  const numbers = board.map(({ val }) => val)
  const results = board.filter(({ type }) => type === reached).map(({ val }) => val)
  const used = made.map(({ operator }) => operator)
  let most = 0
  let best: Step[] = []

  function solves(steps: readonly Step[]) {
    const all = markUseless([...made, ...steps], target)
    const useful = usefulOperators(all)
    return (
      all.slice(made.length).every(({ useless }) => !useless) &&
      compulsoryOps.every((operator) => useful.includes(operator))
    )
  }

  const look = (bound: number) =>
    search(numbers, (way, result) => {
      if (tooLarge(way, result, bound)) return 'back'
      if (result !== target) return 'on'
      const points = operatorPoints([...used, ...operatorsIn(way)])
      if (points <= most) return 'on'
      const steps = solutionSteps(way.map(String), results)!
      if (!solves(steps)) return 'on'
      most = points
      best = steps
      return points === operatorPoints(['+', '-', '*', '/']) ? 'found' : 'on'
    })
  look(target)
  if (!best.length) look(Infinity) // now and then the only way leads over a larger number
  return best
}

const operatorsIn = (way: Way) => way.filter((token) => isOperator(token))
