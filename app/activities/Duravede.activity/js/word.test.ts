import { expect, it } from 'vitest'
import { defaultTemplates, removeItem } from './library'
import { writeWord } from './word'

const forms = (text: string, library = defaultTemplates) =>
  writeWord(library, text).letters.map(({ image }) => image.slice('icons/lower-'.length, -'.svg'.length))

it.each([
  ['bob', ['b-lo', 'o-lo', 'b']],
  ['eve', ['e', 'v-lo', 'e-hi']],
  ['a é?', ['a']],
])('joins up "%s"', (text, expected) => {
  expect(forms(text)).toEqual(expected)
})

it('writes with letters that were taken out of the list', () => {
  expect(forms('aa', removeItem(defaultTemplates, 0, 0))).toEqual(['a', 'a'])
})

it('sets the dots of "jij" at the end, each over its letter', () => {
  const { strokes, letters } = writeWord(defaultTemplates, 'jij')
  const isDot = strokes.map(({ path }) => path.length === 0)
  expect(isDot).toEqual([false, false, false, true, true, true])
  expect(strokes.slice(3).map(({ x }, index) => x - letters[index]!.left)).toEqual([104, 103, 104])
})

it('begins a letter where the one before it has ended', () => {
  const [first, second] = writeWord(defaultTemplates, 'ii').strokes
  const end = first!.path.at(-1)!
  expect(Math.hypot(second!.x - end.x, second!.y - end.y)).toBeLessThan(2)
})
