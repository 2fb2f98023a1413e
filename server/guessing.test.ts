import { expect, it } from 'vitest'
import { slowGuessing, waitAfter } from './guessing'

it('makes wrong passwords ever slower, for one child only, until the right one comes', async () => {
  const waits: number[] = []
  const guess = slowGuessing(async (ms) => void waits.push(ms))
  const tries = async (key: string, answers: string) => {
    for (const answer of answers) await guess(key, async () => answer === 'r')
    return waits.splice(0)
  }
  expect(await tries('ada', 'wwwwwwr')).toEqual([0, 0, 0, 500, 1000, 2000, 4000])
  expect(await tries('ada', 'w')).toEqual([0])
  expect(await tries('bo', 'w')).toEqual([0])
  expect(waitAfter(50)).toBe(30_000)
})

it('tries one password at a time, and refuses a heap of them', async () => {
  let open = () => {}
  const guess = slowGuessing(() => new Promise((resolve) => (open = resolve)))
  let tried = 0
  const isRight = async () => (tried++, false)
  const waiting = Array.from({ length: 5 }, () => guess('ada', isRight))
  await expect(guess('ada', isRight)).rejects.toThrow('tooManyTries')
  for (const turn of waiting) {
    await Promise.resolve()
    open()
    await turn
  }
  expect(tried).toBe(5)
})
