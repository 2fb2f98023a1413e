import { expect, test } from 'vitest'
import { fromSaved, toSaved } from './savedtimer'
import { at, clockText, lengthen, newTimer, playOrPause, replay, timeLeft, type Timer } from './timer'

const colours = { stroke: '#005FE4', fill: '#FF2B34' }
const minute = 60_000
const twoAndOne = lengthen(newTimer(), 'work', 1)
const running = playOrPause(twoAndOne, 1000)

const shown = (timer: Timer, now: number) => {
  const present = at(timer, now)
  return `${present.period} ${clockText(timeLeft(present, now))}`
}

test.each([
  [0, 'work 02:00'],
  [1, 'work 01:59'],
  [2 * minute, 'work 00:00'],
  [2 * minute + 999, 'work 00:00'],
  [2 * minute + 1000, 'break 01:00'],
  [3 * minute + 2000, 'work 02:00'],
  // Three hours in a hidden window: 59 rounds of 182 seconds, and 62 seconds of the next.
  [180 * minute, 'work 00:58'],
])('%i ms after its start it shows “%s”', (passed, text) => expect(shown(running, 1000 + passed)).toBe(text))

test('it goes on from where it was paused', () => {
  const paused = playOrPause(running, 31_000)
  expect(shown(paused, 999_999)).toBe('work 01:30')
  expect(shown(playOrPause(paused, 50_000), 60_000)).toBe('work 01:20')
})

test('between two periods, pause leaves the next one whole, and replay begins with the work', () => {
  const ended = 1000 + 2 * minute + 500
  expect(shown(playOrPause(running, ended), ended + 5000)).toBe('break 01:00')
  expect(shown(replay(running), ended + 5000)).toBe('work 02:00')
})

test('minutes can be changed while it is paused, down to one', () => {
  const paused = playOrPause(running, 1000 + 90_000)
  expect(shown(lengthen(paused, 'work', 1), 0)).toBe('work 01:30')
  expect(shown(lengthen(paused, 'work', -1), 0)).toBe('work 00:30')
  expect(shown(lengthen(paused, 'break', 1), 0)).toBe('work 00:30')
  expect(lengthen(newTimer(), 'break', -1)).toEqual(newTimer())
  expect(lengthen(running, 'work', 1)).toBe(running)
})

test('it comes back from the journal, paused', () => {
  const comeBack = (now: number) =>
    shown(fromSaved(JSON.parse(JSON.stringify(toSaved(running, now, colours)))), 0)
  expect(comeBack(31_000)).toBe('work 01:30')
  expect(comeBack(1000 + 2 * minute + 500)).toBe('break 01:00')
  expect(comeBack(1000 + 2 * minute + 11_000)).toBe('break 00:50')
  expect(toSaved(newTimer(), 0, colours).state).toMatchObject({ progress: 1, timerLeftAt: false })
  expect(() => fromSaved({ state: { status: 'work', workTimerLimit: 0, breakTimerLimit: 1 } })).toThrow()
})

test.each([
  [59_999, '00:59'],
  [5_400_000, '01:30:00'],
  [86_400_000, '24:00:00'],
])('%i milliseconds are %s', (time, text) => expect(clockText(time)).toBe(text))
