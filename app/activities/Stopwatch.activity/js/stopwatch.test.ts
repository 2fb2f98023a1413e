/*
 * Tests the stopwatch, its saved list and the table of marks. Times are handed in as numbers, so
 * nothing waits for a real clock.
 */
import { expect, test } from 'vitest'
import { marksTable } from './markstable'
import { fromSaved, toSaved } from './savedlist'
import { mark, newStopwatch, reading, startOrStop, type Stopwatch } from './stopwatch'

// 1,599 milliseconds are 15 full tenths, shown as 1 second and 5 tenths: the last pair counts
// tenths, not hundredths. Minutes don't turn into hours and may take three digits.
test.each([
  [0, '00:00:00'],
  [1_599, '00:01:05'],
  [59_999, '00:59:09'],
  [60_000, '01:00:00'],
  [100 * 60_000, '100:00:00'],
])('%i milliseconds after its start it shows %s', (passed, shown) => {
  expect(reading(startOrStop(newStopwatch(), 5_000), 5_000 + passed)).toBe(shown)
})

test('it goes on from where it was stopped', () => {
  // This counts 1,500 milliseconds. The pause until 90,000 adds nothing, and one more second makes
  // 2,500.
  const stopped = startOrStop(startOrStop(newStopwatch(), 1_000), 2_500)
  expect(reading(stopped, 90_000)).toBe('00:01:05')
  expect(reading(startOrStop(stopped, 90_000), 91_000)).toBe('00:02:05')
})

test('a double press starts it, and a falling ball can be measured', () => {
  const started = startOrStop(newStopwatch(), 1_000)
  // 200 milliseconds after the start is within the 300 of a double press, so the very same object
  // comes back. At 450 the press counts and stops it at 4 tenths.
  expect(startOrStop(started, 1_200)).toBe(started)
  expect(reading(startOrStop(started, 1_450), 90_000)).toBe('00:00:04')
})

test('it keeps the last ten marks, and none at zero', () => {
  // After 50 milliseconds the reading is still 00:00:00, which isn't kept.
  let watch = mark(startOrStop(newStopwatch(), 0), 50)
  expect(watch.marks).toEqual([])
  // Eleven marks are made, so the one at second 1 gives way and seconds 2 to 11 stay.
  for (let second = 1; second <= 11; second++) watch = mark(watch, second * 1000)
  expect(watch.marks).toHaveLength(10)
  expect([watch.marks[0], watch.marks[9]]).toEqual(['00:02:00', '00:11:00'])
})

test('a list comes back from the journal, standing still', () => {
  const running = mark(startOrStop(newStopwatch(), 0), 700)
  // 62,300 milliseconds are 623 tenths: 1 minute, 2 seconds and 3 tenths.
  const saved = toSaved([running, newStopwatch()], 62_300)
  expect(saved).toEqual({
    0: { counter: '01:02:03', marks: ['00:00:07'] },
    1: { counter: '00:00:00', marks: [] },
  })
  const back = fromSaved(JSON.parse(JSON.stringify(saved)))
  // However late it is read, a restored watch shows what was saved, as it has no start time.
  expect(back.map((watch) => reading(watch, 999_999))).toEqual(['01:02:03', '00:00:00'])
  expect(toSaved(back, 0)).toEqual(saved)
  expect(fromSaved({})).toEqual([])
  expect(() => fromSaved({ 0: { counter: 'soon', marks: [] } })).toThrow()
})

test('the table numbers each reading once', () => {
  const marked = (...marks: string[]): Stopwatch => ({ ...newStopwatch(), marks })
  // The watch without marks gives no line but still counts as a position, so the last line ends in
  // 3. Its reading was seen before and keeps number 1.
  expect(marksTable([marked('00:00:05', '01:02:03'), newStopwatch(), marked('00:00:05')])).toBe(
    'Marks No.,Time (s),Marks,Counter\n1,0.5,00:00:05,1\n2,62.3,01:02:03,1\n1,0.5,00:00:05,3\n',
  )
  expect(marksTable([newStopwatch()])).toBe('Marks No.,Time (s),Marks,Counter\n')
})
