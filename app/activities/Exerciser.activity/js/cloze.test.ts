/*
 * Checks how text is split at its numbered blanks.
 */
import { expect, it } from 'vitest'
import { blanksOf, freeBlank, piecesOf } from './cloze'

// Hyphens around nothing, 0 or three digits are cut out as pieces too, but stay text.
it.each([
  ['It -1- cold.', ['It ', 1, ' cold.']],
  ['(-2-), -12-.', ['(', 2, '), ', 12, '.']],
  ['a well-known -- word -123- and -0-', ['a well-known ', '--', ' word ', '-123-', ' and ', '-0-']],
])('finds the blanks in "%s"', (line, pieces) => {
  expect(piecesOf(line)).toEqual(pieces)
})

it('gives a new blank the lowest free number', () => {
  expect([freeBlank(''), freeBlank('a -1- b -3-'), freeBlank('-1-\n-2-')]).toEqual([1, 2, 3])
  expect(blanksOf('-1- and -1-')).toEqual([1, 1])
})
