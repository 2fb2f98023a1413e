import { expect, it } from 'vitest'
import { brokenLines, directionOf } from './lines'

it.each([
  ['I can tie my shoes', ['I can tie', 'my shoes']],
  ['Donaudampfschiff ahoy', ['Donaudampfschiff', 'ahoy']],
  ['a "b" (c, d) e', ['a "b" (c,', 'd) e']],
  ['one, two\n\nthree', ['one, two', '', 'three']],
  ['学校学校学校学校学校学校', ['学校学校学校学校学校', '学校']],
])('breaks lines between words: %s', (text, lines) => {
  expect(brokenLines(text, 10, (line) => line.length)).toEqual(lines)
})

it.each([
  ['(1) مرحبا, Tom!', 'rtl'],
  ['٣ apples', 'ltr'],
  ['“שלום”', 'rtl'],
  ['12:30', 'ltr'],
])('begins a text on the side of its first letter: %s', (text, direction) => {
  expect(directionOf(text)).toBe(direction)
})
