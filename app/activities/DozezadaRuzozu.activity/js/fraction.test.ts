import { expect, it } from 'vitest'
import { pose, readFraction, written } from './fraction'

it.each([
  ['2', '9', '2/9'],
  ['0', '4', '0/4'],
  ['3', '3', null],
  ['5', '4', null],
  ['-3', '-2', null],
  ['1.5', '2', null],
  ['', '4', null],
])('%s over %s is read as %s', (num, den, read) => {
  const fraction = readFraction(num, den)
  expect(fraction && written(fraction)).toBe(read)
})

it('never rounds percents up, nor whole ones down', () => {
  const percents = (num: number, den: number) => written({ num, den }, 'percents')
  expect([percents(2, 3), percents(5, 6), percents(29, 100)]).toEqual(['66%', '83%', '29%'])
})

it('asks for the child’s own fractions in turn with others, if the slope can show them', () => {
  const own = [
    { num: 2, den: 9 },
    { num: 1, den: 2000 },
  ]
  const asked = (random: number) => written(pose(own, 1000, () => random))
  expect([asked(0.49), asked(0.5), asked(0.99)]).toEqual(['2/5', '2/9', '2/9'])
  expect(written(pose([], 1000, () => 0.99))).toBe('6/7')
})
