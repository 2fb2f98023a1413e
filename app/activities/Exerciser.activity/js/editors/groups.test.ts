import { expect, it } from 'vitest'
import { textItem } from '../exercises'
import { untyped } from './form'
import { namedGroups } from './groups'

const groups = (...names: string[]) => names.map((name) => (name ? textItem(name) : untyped))
const items = (...places: number[]) =>
  places.map((place, index) => ({
    id: index + 1,
    question: textItem('?'),
    correctGroup: place ? `Group-${place}` : '',
    answer: untyped,
  }))

it.each([
  ['an empty one at the end', ['a', 'b', ''], [1, 2], ['a', 'b'], [1, 2]],
  ['one in the middle: items move with their group', ['a', '', 'c'], [3, 1], ['a', 'c'], [2, 1]],
  ['none to which an item belongs', ['a', '', 'c'], [2, 3], ['a', '', 'c'], [2, 3]],
  ['none of the last two', ['a', '', ''], [1, 0], ['a', ''], [1, 0]],
] as const)('leaves out %s', (_, named, sorted, left, now) => {
  const kept = namedGroups(groups(...named), items(...sorted))
  expect(kept.groups).toEqual(groups(...left))
  expect(kept.questions.map(({ correctGroup }) => correctGroup)).toEqual(
    items(...now).map(({ correctGroup }) => correctGroup),
  )
  expect(kept.questions[0]!.answer).toEqual(groups(...left)[now[0] - 1])
})
