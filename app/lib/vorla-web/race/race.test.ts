import { expect, test, vi } from 'vitest'
import type { Peer } from '../peer'
import { clockOf, clockText, gameClock, readClock } from './gameclock'
import { finished, joined, left, nobody, ranking, readPlayers, restarted } from './players'

test.each([
  [0, '00:00'],
  [59.9, '00:59'],
  [59.9996, '01:00'],
  ['125', '02:05'],
  [3599, '59:59'],
  [3725, '02:05'],
])('%s seconds are shown as %s', (time, shown) => {
  expect(clockText(time)).toBe(shown)
})

test('a clock counts up, or down to its end, also where time is told rarely', () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'performance'] })
  vi.stubGlobal('window', globalThis)
  const openTour = vi.fn(() => false)
  vi.stubGlobal('document', { body: { classList: { contains: openTour } } })
  const timeUp = vi.fn()
  const clock = gameClock(timeUp)
  clock.start()
  vi.advanceTimersByTime(3000)
  openTour.mockReturnValue(true)
  vi.advanceTimersByTime(3000)
  openTour.mockReturnValue(false)
  expect(clock.state.value.time, 'rests during a tour').toBe(3)

  clock.choose(1) // while it runs
  vi.advanceTimersByTime(20_000)
  expect(clock.state.value).toEqual({ active: true, time: 100, initial: 120, type: 1 })
  clock.stop()
  vi.advanceTimersByTime(5000)
  clock.resume(readClock({ ...clock.state.value, active: true }))
  const asleep = performance.now() + 99_000
  vi.spyOn(performance, 'now').mockReturnValue(asleep)
  vi.advanceTimersByTime(1000)
  expect(clock.state.value.time).toBe(1)
  vi.spyOn(performance, 'now').mockReturnValue(asleep + 60_000)
  vi.advanceTimersByTime(3000)
  expect(clock.state.value).toEqual({ active: false, time: 0, initial: 120, type: 1 })
  expect(timeUp).toHaveBeenCalledOnce()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('what can’t be a clock is a new one', () => {
  expect(readClock({ active: true, time: 40, initial: 120, type: 1 }).time).toBe(40)
  for (const saved of [null, 'late', { type: 4, time: 1 }, { type: -1 }])
    expect(readClock(saved)).toEqual(clockOf(0))
  expect(readClock({ type: 2, time: 301 }).time).toBe(300)
})

const child = (name: string): Peer => ({
  networkId: name,
  name,
  colorvalue: { stroke: '#005FE4', fill: '#FF2B34' },
})
const [ada, bo, cy, di] = ['Ada', 'Bo', 'Cy', 'Di'].map(child) as [Peer, Peer, Peer, Peer]
const scores = ({ playersAll }: { playersAll: readonly { user: Peer; score: number | null }[] }) =>
  playersAll.map(({ user, score }) => `${user.name} ${score}`)

test('players come, finish, leave and begin again', () => {
  const four = [ada, bo, cy, di].reduce(joined, nobody)
  const ended = left(finished(finished(four, 'Ada', 12), 'Cy', 30), 'Bo')
  expect(scores(ended)).toEqual(['Ada 12', 'Bo 0', 'Cy 30', 'Di null'])
  expect(ended.playersPlaying).toEqual([di])
  expect(scores({ playersAll: ranking(finished(ended, 'Di', 12).playersAll) })).toEqual([
    'Cy 30',
    'Ada 12',
    'Di 12',
    'Bo 0',
  ])
  expect(scores(left(ended, 'Ada'))).toEqual(scores(ended)) // who has finished keeps her points

  const again = restarted(ended, ada)
  expect(scores(again)).toEqual(['Ada null', 'Cy null', 'Di null'])
  expect(again.playersPlaying).toEqual([ada])
})

test('lists of players are checked', () => {
  const players = finished([ada, bo].reduce(joined, nobody), 'Ada', 7)
  expect(readPlayers(JSON.parse(JSON.stringify(players)))).toEqual(players)
  expect(readPlayers({ ...players, playersAll: 'all' })).toBe(null)
  expect(readPlayers({ ...players, playersAll: Array(1000).fill(players.playersAll[0]) })).toBe(null)
  const odd = { ...players, playersAll: [null, { user: ada, score: 'high' }] }
  expect(readPlayers(odd)!.playersAll).toEqual([{ user: ada, score: null }])
})
