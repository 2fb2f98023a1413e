import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Peer } from '../peer'
import { takeTurns } from './turns'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const peer = (networkId: string) => ({ networkId }) as Peer
type Turns = ReturnType<typeof takeTurns>

it.each([
  { case: 'the eldest child', tells: ['Ada'] },
  { case: 'the next one when her tablet sleeps', asleep: 'Ada', tells: ['Bo'] },
  { case: 'the next one when she has nothing', empty: ['Ada'], tells: ['Bo'] },
  { case: 'one of them when nobody has anything', empty: ['Ada', 'Bo', 'Cy'], tells: ['Ada'] },
  { case: 'the teacher, though she came last', owner: 'Cy', tells: ['Cy'] },
])('a newcomer hears what all have from $case', ({ asleep, empty = [], owner = 'Dee', tells }) => {
  const present = ['Ada', 'Bo', 'Cy', 'Dee']
  const told: string[] = []
  const children = present.slice(0, 3).map((name) => {
    const turns = takeTurns(() => {
      if (name === asleep) return
      told.push(name)
      children.forEach(({ keepSilent }) => keepSilent())
    })
    turns.answer(peer('Dee'), { present, owner, me: peer(name) }, !empty.includes(name))
    return turns
  })
  vi.runAllTimers()
  expect(told).toEqual(tells)
})

it('the others leave time to who tells of many photos, unless she falls asleep or goes in the middle of it', () => {
  const present = ['Ada', 'Bo', 'Cy', 'Dee']
  const told: string[] = []
  const children = present.slice(0, 3).map((name) => takeTurns(() => told.push(name)))
  const [, bo, cy] = children as [Turns, Turns, Turns]
  const answer = () =>
    children.forEach((turns, place) =>
      turns.answer(peer('Dee'), { present, owner: 'Ada', me: peer(present[place]!) }),
    )
  answer()
  vi.advanceTimersByTime(100)
  for (const turns of [bo, cy]) turns.leaveItTo(peer('Ada'))
  vi.advanceTimersByTime(20_000)
  answer() // another one has come
  vi.advanceTimersByTime(20_000)
  expect(told).toEqual(['Ada', 'Ada'])
  vi.advanceTimersByTime(20_000)
  expect(told).toEqual(['Ada', 'Ada', 'Bo'])

  cy.leaveItTo(peer('Bo'))
  cy.left(peer('Ada'))
  vi.advanceTimersByTime(10_000)
  expect(told).toHaveLength(3)
  cy.left(peer('Bo'))
  vi.advanceTimersByTime(10_000)
  expect(told.at(-1)).toBe('Cy')
})
