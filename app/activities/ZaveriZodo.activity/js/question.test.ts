import { expect, it } from 'vitest'
import { levels, newQuestions, operations, readQuestions, type Level, type Operation } from './question'

const all = (Object.keys(levels) as Level[]).flatMap((level) =>
  Object.keys(operations).map((operation) => [level, Number(operation) as Operation] as const),
)

const solve = (question: string) => {
  const [a, sign, b] = question.split(/([+x-])/) as [string, '+' | '-' | 'x', string]
  return { '+': Number(a) + Number(b), '-': Number(a) - Number(b), x: Number(a) * Number(b) }[sign]
}

it.each(all)('asks %s questions of kind %s that have one right answer among four', (level, operation) => {
  const questions = newQuestions(level, operation, Math.random)
  expect(readQuestions(questions)).toBe(questions)
  for (const { question, answer } of questions) {
    expect(solve(question)).toBe(answer)
    expect(answer).toBeGreaterThanOrEqual(0)
    expect(Math.max(...question.match(/\d+/g)!.map(Number))).toBeLessThanOrEqual(levels[level])
  }
})

it('mixes the three operations, with more times than plus', () => {
  const signs = Array.from({ length: 10 }, () => newQuestions('hard', 4, Math.random))
    .flat()
    .map(({ question }) => /[+x-]/.exec(question)![0])
  const part = (sign: string) => signs.filter((other) => other === sign).length / signs.length
  expect(part('+')).toBeCloseTo(1 / 6, 1)
  expect(part('x')).toBeCloseTo(1 / 2, 1)
})

it('takes no questions without a right answer', () => {
  const question = { question: '1+2', answer: 3, choices: [3, 4, 5, 6] }
  expect(readQuestions([question])).toEqual([question])
  for (const wrong of [{ answer: 7 }, { choices: [3, 3, 4, 5] }, { choices: [3] }, { question: 12 }])
    expect(readQuestions([{ ...question, ...wrong }])).toBeNull()
  expect(readQuestions([])).toBeNull()
})
