/*
 * Checks the rules of the number game from a single calculation up to a whole series kept in the
 * journal. Steps are written as lines such as "2 + 3 = 5", which helpers turn into steps or play
 * on a board, and hints are turned back into such lines to be compared or played. Saved games go
 * through JSON before they are read, as they would in the journal.
 */
import { expect, test } from 'vitest'
import { clockOf } from 'vorla-web/race/gameclock'
import { redo, undo } from 'vorla-web/kit/undo'
import {
  boardOf,
  combine,
  endQuestion,
  isSolved,
  newBoard,
  newGame,
  nextQuestion,
  withBoard,
  withHint,
  type Board,
  type Game,
} from './game'
import { wayToTarget } from './hint'
import { findQuestion, questionMaker, readQuestions, throwDice, type Level } from './questions'
import { fromSaved, toSaved, type Play } from './savedgame'
import { score } from './score'
import { calculate, markUseless, solutionSteps, type Operator, type Step } from './steps'

const written = (steps: readonly Step[]) =>
  steps.map(({ num1, operator, num2, res }) => `${num1.val} ${operator} ${num2.val} = ${res}`)

/** "2 + 3 = 5": a number that was a result before is one of these. */
function steps(...lines: string[]): Step[] {
  // Results are remembered by value alone, so a thrown number that equals an earlier result also
  // counts as one.
  const results = new Set<number>()
  return lines.map((line) => {
    const [a, operator, b, , res] = line.split(' ')
    const operand = (val: number) => ({ type: results.has(val) ? 1 : 0, val }) as const
    const step = { num1: operand(+a!), operator: operator as Operator, num2: operand(+b!), res: +res! }
    results.add(+res!)
    return { ...step, useless: false }
  })
}

/** Makes the steps, each with the latest numbers of that value. */
function play(board: Board, ...lines: string[]): Board {
  // Only the operands and the operator are used; `combine` works out the result itself. The second
  // number must lie at another index than the first, so "5 + 5" needs two fives on the board.
  return steps(...lines).reduce((board, { num1, operator, num2 }) => {
    const values = board.numbers.map(({ val }) => val)
    const index1 = values.lastIndexOf(num1.val)
    const index2 = values.findLastIndex((val, index) => val === num2.val && index !== index1)
    return combine(board, { index1, index2 }, operator)!
  }, board)
}

// Null means that the step can't be made: results have to be whole and not below zero, and nothing
// is divided by zero. Zero itself is a proper result.
test.each([
  [7, '-', 9, null],
  [7, '/', 2, null],
  [5, '/', 0, null],
  [0, '/', 0, null],
  [4, '-', 4, 0],
  [0, '/', 5, 0],
] as const)('%s %s %s is %s', (a, operator, b, result) => {
  expect(calculate(a, operator, b)).toBe(result)
})

// Solutions are written with the operator after its two operands. The first one reads (1 + 2) / (4
// - 3) * 5 = 15.
test.each([
  [[1, 2, 3, 4, 5], 0, 15, '1 2 + 4 3 - / 5 *'],
  [[1, 2, 3, 4, 5], 1, 1, '1 2 + 3 / 5 * 4 -'],
  [[1, 12, 17, 3, 5], 0, 52, '1 12 + 17 5 - * 3 /'],
] as const)('from %s a child on level %s is to reach %s', (numbers, level, target, solution) => {
  expect(findQuestion(numbers, level)).toMatchObject({ targetNum: target, bestSoln: solution.split(' ') })
})

test('questions come from five dice, have a solution, and are never the same', () => {
  const thrown = [0.6, 0.7, 0.01, 0.99, 0.8] // 3, 5, 1, 12, 17
  // The expected order is that of texts, not of sizes: "12" and "17" come before "3".
  expect(throwDice(() => thrown.shift()!)).toEqual([1, 12, 17, 3, 5])

  const make = questionMaker()
  const questions = ([0, 1] as Level[]).flatMap((level) => make(level, 200))
  expect(readQuestions(JSON.parse(JSON.stringify(questions)))).toEqual(questions)
  for (const { inputNumbers, targetNum, bestSoln } of questions) {
    // A solution uses each of the five numbers and each of the four operators exactly once,
    // whatever their order.
    expect(bestSoln.toSorted()).toEqual([...inputNumbers.map(String), '+', '-', '*', '/'].toSorted())
    expect(solutionSteps(bestSoln)!.at(-1)!.res).toBe(targetNum)
  }
  // One maker made the questions of both levels, 200 each, so none may come twice across the
  // levels either.
  expect(new Set(questions.map((question) => JSON.stringify(question))).size).toBe(400)
})

/**
 * The best solution is left empty, since the hint is worked out from the numbers on the board and
 * the steps already made.
 */
const hint = (numbers: number[], target: number, made: string[] = [], compulsory: Operator[] = []) => {
  const board = play(newBoard({ inputNumbers: numbers, targetNum: target, bestSoln: [] }), ...made)
  return written(wayToTarget(board.numbers, target, board.steps, compulsory))
}

test('a hint leads to the target', () => {
  const best = ['1 * 12 = 12', '12 + 17 = 29', '6 / 3 = 2', '29 - 2 = 27']
  expect(hint([1, 12, 17, 3, 6], 27)).toEqual(best)
  expect(hint([3, 4, 5], 9)).toEqual(['4 + 5 = 9'])
  expect(hint([3, 4, 5], 100)).toEqual([])
  // One way is 10 / 5 = 2, 32 - 2 = 30, 30 / 5 = 6. A search that gave up numbers above the target
  // would miss it.
  expect(hint([10, 5, 5, 32], 6)).not.toEqual([]) // over a number larger than the target
})

test('who follows the hints has solved the question, whatever she did before', () => {
  // Two additions are made blindly first; the second takes the result of the first, which lies at
  // the end of the four numbers left. Questions that can't be solved any more after that are
  // passed over.
  const followed = questionMaker()(0, 40).filter((question) => {
    const once = combine(newBoard(question), { index1: 0, index2: 2 }, '+')!
    const twice = combine(once, { index1: 1, index2: 3 }, '+')!
    const way = wayToTarget(twice.numbers, question.targetNum, twice.steps, ['+'])
    if (way.length === 0) return false
    const board = play(twice, ...written(way))
    // The first two steps are the blind ones and may be useless, but none of the hinted steps may
    // be.
    expect(board.steps.slice(2).filter(({ useless }) => useless)).toEqual([])
    expect(isSolved(board, ['+'])).toBe(true)
    return true
  })
  // The checks run inside the filter, so without this line the test would also pass if no question
  // had a way left.
  expect(followed.length).toBeGreaterThan(0)
})

test('steps that don’t lead to the target are useless', () => {
  const useless = (target: number, ...lines: string[]) =>
    markUseless(steps(...lines), target).map(({ useless }) => useless)
  expect(useless(17, '2 + 3 = 5', '7 + 10 = 17')).toEqual([true, false])
  // Both first steps result in 5, and the later one counts as the one that was used.
  expect(useless(10, '2 + 3 = 5', '4 + 1 = 5', '5 * 2 = 10')).toEqual([true, false, false])
  // When the target isn't reached, nothing is marked yet, because any step may still lead there.
  expect(useless(99, '2 + 3 = 5', '7 + 10 = 17')).toEqual([false, false])
})

test.each([
  [['2 + 3 = 5'], 0, [19]],
  [['1 * 12 = 12', '12 + 17 = 29', '6 / 3 = 2', '29 - 2 = 27'], 10, [47, 35, 23, 11, 0, 0]],
  [['1 + 1 = 2', '8 / 2 = 4', '9 - 4 = 5'], 60, [14]],
  [['2 * 3 = 6', '6 * 2 = 12', '12 + 1 = 13'], 7, [26]],
])('%s in %s seconds brings %s points, by hints', (lines, seconds, points) => {
  // Only "1 + 1 = 2" is marked as useless here; "6 / 3 = 2" begins with another number. The place
  // in the list of points is the number of hints: each takes a quarter of 47, rounded down, to 35,
  // 23 and 11, and from the fourth on nothing is left.
  const made = steps(...lines).map((step) => ({ ...step, useless: step.res === 2 && step.num1.val === 1 }))
  expect(points.map((_, hints) => score(made, seconds, hints))).toEqual(points)
})

/**
 * The solution reads (12 + 3) * 1 / (6 - 5) = 15. It has to fit the target, or the question is
 * refused when a saved game is read.
 */
const question = { inputNumbers: [3, 5, 1, 12, 6], targetNum: 15, bestSoln: '12 3 + 1 * 6 5 - /'.split(' ') }

/** The same steps as a child makes them in a game. */
const step = (game: Game, index1: number, operator: Operator, index2: number) =>
  withBoard(game, combine(boardOf(game), { index1, index2 }, operator)!)
const values = (game: Game) => boardOf(game).numbers.map(({ val }) => val)
/**
 * Taking back changes the boards alone; hints, rounds and the rest of the game stay as they are.
 */
const back = (game: Game): Game => ({ ...game, boards: undo(game.boards) })
const forth = (game: Game): Game => ({ ...game, boards: redo(game.boards) })

test('a result takes the place of two numbers, and steps can be taken back and made again', () => {
  // 12 - 3 = 9: both numbers leave the list and the result goes to its end, so the indexes of the
  // next step count in the new list.
  const one = step(newGame([question]), 3, '-', 0)
  expect(values(one)).toEqual([5, 1, 6, 9])
  const two = step(one, 3, '+', 2)
  expect(values(two)).toEqual([5, 1, 15])
  expect(values(back(two))).toEqual([5, 1, 6, 9])
  // The third time there is nothing left to take back, and the board stays at its beginning.
  expect(values(back(back(back(two))))).toEqual(question.inputNumbers)
  expect(forth(forth(back(back(two))))).toEqual(two)
  // A new step after taking one back drops the step that could have been made again, so going
  // forth changes nothing.
  expect(values(forth(step(back(two), 0, '+', 1)))).toEqual([6, 9, 6])
  // A number can't be combined with itself, and 1 - 5 would fall below zero.
  expect(combine(boardOf(one), { index1: 1, index2: 1 }, '+')).toBe(null)
  expect(combine(boardOf(one), { index1: 1, index2: 0 }, '-')).toBe(null)
})

test('the target counts once every operator that has to be used has led to it', () => {
  // 6 / 3 = 2 and 12 + 5 = 17. The 1 is left over, which doesn't matter for a solved question.
  const solved = boardOf(step(step(newGame([question]), 4, '/', 0), 2, '+', 0))
  expect(isSolved({ ...solved, question: { ...question, targetNum: 17 } }, [])).toBe(true)
  // 6 - 5 = 1 plays no part in 12 + 3 = 15, so its minus doesn't count as used.
  const useless = boardOf(step(step(newGame([question]), 4, '-', 1), 2, '+', 0))
  expect(useless.steps.map(({ useless }) => useless)).toEqual([true, false])
  expect([isSolved(useless, []), isSolved(useless, ['+']), isSolved(useless, ['-'])]).toEqual([
    true,
    true,
    false,
  ])
})

/** A series of two minutes: the first question is solved after 20 seconds, the second is in play. */
function series(): Play {
  const end = { compulsoryOps: [], clock: { ...clockOf(1), active: true, time: 100 } }
  // 12 + 3 = 15 is the target. The two hints come after the same step and cost no more than one.
  const solved = withHint(withHint(step(newGame([question, question, question]), 3, '+', 0)))
  const next = step(nextQuestion(endQuestion(solved, { ...end, solved: true })), 0, '+', 1)
  return {
    screen: 'game',
    clock: end.clock,
    settings: { level: 1, compulsoryOps: ['/'] },
    game: withHint(next),
  }
}

test('each question has its own time, and who is late or gives up has no points', () => {
  const { game, clock } = series()
  expect(game.rounds).toMatchObject([{ seconds: 20, score: 10 }]) // (2 × 2 + 10) × 3/4
  // The second question began with 100 seconds left and ends with none, so it took 100. Its step
  // is dropped from the round.
  const late = endQuestion(game, { solved: false, clock: { ...clock, time: 0 }, compulsoryOps: [] })
  expect(late.rounds[1]).toMatchObject({ seconds: 100, score: 0, steps: [] })
})

test('a game goes on from the journal where it was, also with its way back', () => {
  const play = series()
  const saved = toSaved(play)
  // The second question has had 3 + 5 = 8, so the 8 stands last and has type 1, that of a result.
  // The time stone is what the clock showed when this question began.
  expect(saved).toMatchObject({
    mode: 'timer',
    qNo: 1,
    scores: [10],
    timeTaken: [20],
    prevTimeStones: [100],
    inputNumbers: [1, 12, 6, 8],
    inputNumbersTypes: [0, 0, 0, 1],
    prev: [{ index1: 0, index2: 1 }],
    noOfHintsUsed: [null, 1],
  })
  const stored: unknown = JSON.parse(JSON.stringify(saved))
  expect(fromSaved(stored)).toEqual(play)
  // The steps are kept along with the numbers, so the way back reaches the five thrown numbers
  // even after reading.
  expect(values(back(fromSaved(stored).game))).toEqual(question.inputNumbers)

  const over = {
    ...play,
    screen: 'leaderboard' as const,
    game: endQuestion(play.game, { ...play, solved: false, compulsoryOps: [] }),
  }
  const again = fromSaved(JSON.parse(JSON.stringify(toSaved(over))))
  // A game that was left on the leaderboard opens again at its result.
  expect(again.screen).toBe('result')
  expect(again.game.rounds).toEqual(over.game.rounds)
})

test('what can’t be gone on with is refused, and what is odd in it left out', () => {
  const saved = toSaved(series())
  // In the last of these the solution leads to 15 but the target says 16, so no question is left
  // to play.
  for (const wrong of [
    null,
    {},
    { ...saved, questions: [] },
    { ...saved, questions: [{ ...question, targetNum: 16 }] },
  ])
    expect(() => fromSaved(wrong)).toThrow()
  // There is no number at index 9, "%" is no operator, and "two" is no list of hints. Each is left
  // out by itself, while the rest of the game is kept.
  const odd = fromSaved({
    ...saved,
    prev: [{ index1: 0, index2: 9 }],
    compulsoryOps: ['%'],
    noOfHintsUsed: 'two',
  })
  expect(values(odd.game)).toEqual(question.inputNumbers)
  expect(odd).toMatchObject({ settings: { compulsoryOps: [] }, game: { hintsAfter: [] } })
})
