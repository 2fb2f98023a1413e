import { expect, it } from 'vitest'
import { brokenLines } from './lines'

it.each([
  ['I can tie my shoes', ['I can tie', 'my shoes']],
  ['Donaudampfschiff ahoy', ['Donaudampfschiff', 'ahoy']],
  ['a "b" (c, d) e', ['a "b" (c,', 'd) e']],
  ['one, two\n\nthree', ['one, two', '', 'three']],
  ['学校学校学校学校学校学校', ['学校学校学校学校学校', '学校']],
])('breaks lines between words: %s', (text, lines) => {
  expect(brokenLines(text, 10, (line) => line.length)).toEqual(lines)
})
