import { expect, test } from 'vitest'
import {
  anglesMatch,
  changeFace,
  isSmiley,
  newClock,
  toggle,
  toggleSetTime,
  toggleSetTimeGame,
  writtenHour,
  writtenTime,
  type Clock,
} from './clock'
import { fromSaved, toSaved } from './savedclock'
import { handAngles, pointHand, timeShownBy, type HandName, type TimeOfDay } from './timeofday'
import { formatUtcOffset, getUtcOffsetMinutes, isTimezone, placesByOffset, timeIn } from './worldtime'

function time(text: string): TimeOfDay {
  const [hours = 0, minutes = 0, seconds = 0] = text.split(':').map(Number)
  return { hours, minutes, seconds }
}

test.each<[from: string, hand: HandName, marks: number[], to: string]>([
  ['10:50', 'minutes', [55, 0, 5], '11:05'],
  ['10:50', 'minutes', [55, 2, 48, 50], '10:50'],
  ['10:58', 'minutes', [0, 2], '11:02'],
  ['11:58', 'minutes', [59, 0, 2], '12:02'],
  ['23:58', 'minutes', [2], '0:02'],
  ['0:02', 'minutes', [58], '23:58'],
  ['10:50', 'hours', [11, 0, 1], '13:50'],
  ['13:50', 'hours', [11], '11:50'],
  ['10:50', 'hours', [8, 5, 2], '2:50'],
  ['11:59:58', 'seconds', [1], '12:00:01'],
  ['12:00:01', 'seconds', [58], '11:59:58'],
])('at %s the hand of the %s is dragged to %j: %s', (from, hand, marks, to) => {
  const round = hand === 'hours' ? 12 : 60
  const dragged = marks.reduce(
    (now, mark) => pointHand(now, hand, ((mark + 0.4) / round) * 2 * Math.PI),
    time(from),
  )
  expect(dragged).toEqual(time(to))
})

test('every time can be read from its hands', () => {
  for (let minute = 0; minute < 720; minute++) {
    const shown = { hours: Math.floor(minute / 60), minutes: minute % 60, seconds: (minute * 7) % 60 }
    expect(timeShownBy(handAngles(shown))).toEqual(shown)
  }
})

test('the hours are written with 12 or 24', () => {
  const of24 = toggle(newClock, 'show_am_pm')
  for (const [hour, with12, with24] of [
    [0, 12, 0],
    [12, 12, 12],
    [13, 1, 13],
  ] as const) {
    const now = { hours: hour, minutes: 5, seconds: 7 }
    expect([writtenHour(newClock, now), writtenHour(of24, now)]).toEqual([with12, with24])
  }
  expect(toggle(changeFace(of24, 'nice'), 'show_am_pm').show_am_pm).toBe(false)
})

test('the game is won when the hands show the target', () => {
  const random = () => 0.6
  const started = toggleSetTimeGame(toggle(newClock, 'show_am_pm'), random)
  expect(started).toMatchObject({ writeTime: true, target: { hours: 14, minutes: 36, seconds: 36 } })
  expect(isSmiley(started)).toBe(false)
  expect(isSmiley({ ...started, hands: time('2:36:36') })).toBe(true)
  expect(isSmiley({ ...started, hands: time('2:36:37') })).toBe(false)

  const withoutSeconds = toggle({ ...started, hands: time('2:36:10') }, 'writeSeconds')
  expect(isSmiley(withoutSeconds)).toBe(true)
  expect(toggle(started, 'writeTime')).toBe(started)
  expect(toggleSetTimeGame(started)).toMatchObject({ mode: 'present', writeTime: false })
})

test('a hand may be less than three degrees away', () => {
  const target = handAngles(time('3:20'))
  const off = (degrees: number) => ({ ...target, minutes: target.minutes + (degrees * Math.PI) / 180 })
  expect(anglesMatch(off(2.9), target, ['hours', 'minutes'])).toBe(true)
  expect(anglesMatch(off(3.01), target, ['hours', 'minutes'])).toBe(false)
})

test('setting begins with the time that the clock shows', () => {
  const afternoon = toggleSetTime(toggle(newClock, 'show_am_pm'), time('15:10'))
  expect(writtenTime(afternoon, time('9:00'))).toEqual(time('15:10'))
  expect(writtenTime(toggleSetTime(afternoon, time('9:00')), time('9:00'))).toEqual(time('9:00'))
})

test('a clock comes back from the journal', () => {
  const settings: Clock = { ...newClock, show_am_pm: true, writeDate: true, selectedTimezoneId: 'Asia/Tokyo' }
  const now = time('15:10:20')
  for (const clock of [
    settings,
    toggleSetTime(settings, now),
    { ...toggleSetTimeGame(settings, () => 0.3), hands: time('4:05') },
  ]) {
    expect(fromSaved(JSON.parse(JSON.stringify(toSaved(clock, now))))).toEqual(clock)
  }
  expect(fromSaved({ show_am_pm: true })).toMatchObject({ face: 'nice', show_am_pm: false })
  expect(fromSaved({ face: 'simple', selectedTimezoneId: 'Moon/Crater' }).selectedTimezoneId).toBe('local')
  for (const other of ['12:30', 7, null, [1]]) expect(() => fromSaved(other)).toThrow('Not a clock')
})

test('it is later in the east', () => {
  const now = new Date('2026-03-29T01:30:15.700Z') // the night in which Europe loses an hour
  expect(timeIn('Asia/Tokyo', now)).toEqual(time('10:30:15'))
  expect(timeIn('Europe/Paris', now)).toEqual(time('3:30:15'))
  expect(getUtcOffsetMinutes('Asia/Kolkata', now)).toBe(330)
  expect(getUtcOffsetMinutes('local', now)).toBe(-now.getTimezoneOffset())
  expect([330, -180, 0, -570].map(formatUtcOffset)).toEqual(['UTC+5:30', 'UTC-3', 'UTC+0', 'UTC-9:30'])
  const places = placesByOffset(now)
  expect(places.find(({ offset }) => offset === 540)!.ids).toEqual(['Asia/Seoul', 'Asia/Tokyo'])
  expect(places.map(({ offset }) => offset)).toEqual(places.map(({ offset }) => offset).sort((a, b) => a - b))
  expect(places.flatMap(({ ids }) => ids)).toHaveLength(29)
  expect([isTimezone('local'), isTimezone('Asia/Kathmandu'), isTimezone('')]).toEqual([true, true, false])
})
