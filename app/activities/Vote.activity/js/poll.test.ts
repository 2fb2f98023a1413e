import { expect, it } from 'vitest'
import { defaultPolls, freeId, putBack, readHistory, readPoll, readPolls } from './poll'
import { averageRating, colourOf, inkOf, tally } from './results'

const polls = defaultPolls((key) => key)
const [yesNo, rating, choice, text, animals] = polls as [
  (typeof polls)[0],
  (typeof polls)[0],
  (typeof polls)[0],
  (typeof polls)[0],
  (typeof polls)[0],
]

it('reads polls as they were written, and leaves out what is none', () => {
  expect(readPolls(JSON.parse(JSON.stringify(polls)))).toEqual(polls)
  expect(readPoll({ ...animals, options: ['https://example.org/spy.png'] })).toBeNull()
  const long = { ...choice, question: 'Why? '.repeat(1000), options: ['Because. '.repeat(1000)] }
  expect(readPoll(long)).toEqual(long)
  expect(readPoll({ ...yesNo, typeVariable: 'constructor' })).toBeNull()
  expect(readPoll({ ...yesNo, image: 'https://example.org/spy.png' })!.image).toBe('images/yesno.png')
  const counts = { answersCount: 1, usersCount: 2 }
  const ended = { ...rating, results: { answers: [3], counts }, endTime: 5 }
  expect(readHistory([ended, { ...ended, results: { answers: [6], counts } }, polls])).toEqual([ended])
  expect([freeId([]), freeId(polls)]).toEqual([0, 5])
})

it('brings a poll back that was thrown away, with a number of its own', () => {
  const [first, ...others] = polls
  expect(putBack(others, first!, 0)).toEqual(polls)
  const added = { ...yesNo, id: animals.id }
  const restored = putBack([...polls.slice(0, 4), added], animals, 4)
  expect(restored.map(({ id }) => id)).toEqual([0, 1, 2, 3, 5, 4])
})

it.each([
  ['every answer but true is a no', yesNo, [true, false, false], ['No 2', 'Yes 1']],
  ['no star counts nowhere', rating, [0, 5, 5, 1], ['1 1', '2 0', '3 0', '4 0', '5 2']],
  ['options are numbered', { ...animals, options: ['a', 'b'] }, [1], ['1 0', '2 1']],
  ['options have their names', { ...choice, options: ['Red', 'Blue'] }, [1, 1], ['Red 0', 'Blue 2']],
  ['commas part words', text, ['Red, blue', 'red'], ['red 2', 'blue 1']],
])('counts answers: %s', (_, poll, answers, counted) => {
  expect(tally(poll, answers, (key) => key).map(({ label, count }) => `${label} ${count}`)).toEqual(counted)
})

it('rounds the average to one decimal, and two dozen answers have colours that can be told apart', () => {
  expect([[3, 4], [4, 4], [1, 1, 2], []].map((answers) => averageRating(rating, answers))).toEqual([
    3.5,
    4,
    1.3,
    null,
  ])
  const colours = Array.from({ length: 24 }, (_, index) => colourOf(index))
  expect(colours.every((colour) => /^#[\da-f]{6}$/.test(colour))).toBe(true)
  const channels = colours.map((colour) => [1, 3, 5].map((at) => parseInt(colour.slice(at, at + 2), 16)))
  const pairs = channels.flatMap((one, index) => channels.slice(index + 1).map((other) => [one, other]))
  const difference = ([one, other]: number[][]) => Math.hypot(...one!.map((part, at) => part - other![at]!))
  expect(Math.min(...pairs.map(difference))).toBeGreaterThan(30)
})

it('writes words in their own colours, dark enough for white paper', () => {
  const contrast = (ink: string) => {
    const linear = ink.match(/\d+/g)!.map((part) => ((Number(part) / 255 + 0.055) / 1.055) ** 2.4)
    return 1.05 / (0.2126 * linear[0]! + 0.7152 * linear[1]! + 0.0722 * linear[2]! + 0.05)
  }
  const inks = Array.from({ length: 24 }, (_, index) => inkOf(index))
  expect(Math.min(...inks.map(contrast))).toBeGreaterThan(4.5)
  expect([colourOf(1), inks[1]]).toEqual(['#4a5fff', 'rgb(74,95,255)'])
})
