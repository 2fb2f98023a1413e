/*
 * Types each row of keys into an empty display, one after another, and checks the characters shown
 * and their number.
 */
import { expect, it } from 'vitest'
import { emptyDisplay, numberOn, typed } from './display'

it.each([
  ['1234', '234', 234],
  ['007', '007', 7],
  ['', '   ', null],
  ['5-', '  -', null],
  ['-12', '-12', -12],
  ['-123', '123', 123],
])('after "%s" it shows "%s"', (keys, shown, number) => {
  const display = [...keys].reduce(typed, emptyDisplay)
  expect(display).toBe(shown)
  expect(numberOn(display)).toBe(number)
})
