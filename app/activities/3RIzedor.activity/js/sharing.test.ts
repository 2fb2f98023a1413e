import { expect, it, vi } from 'vitest'
import type { Game } from './game'
import { shareBoard } from './sharing'

const page = vi.hoisted(() => ({ onUser: () => {} }))
vi.mock('vorla-web/datastore', () => ({ createUUID: () => '' }))
vi.mock('vorla-web/kit/session', () => ({
  shareSession: ({ onUser }: typeof page) => {
    page.onUser = onUser
    return { host: true, welcome() {} }
  },
}))

it('a host whose tablet wakes up hears what the others have thrown before she tells where the dice lie', () => {
  vi.useFakeTimers()
  const tellPositions = vi.fn()
  shareBoard({ dice: [], board: null, tellPositions } as unknown as Game, null!)
  page.onUser()
  vi.advanceTimersByTime(1000)
  vi.setSystemTime(Date.now() + 60_000)
  vi.advanceTimersByTime(4000)
  expect(tellPositions).not.toHaveBeenCalled()
  vi.advanceTimersByTime(5000)
  expect(tellPositions).toHaveBeenCalledOnce()
  vi.useRealTimers()
})
