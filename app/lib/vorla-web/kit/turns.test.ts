import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Peer } from '../peer'
import { takeTurns } from './turns'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const peer = (networkId: string) => ({ networkId }) as Peer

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
