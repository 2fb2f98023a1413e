import { expect, test } from 'vitest'
import { colors } from 'vorla-web/colors'
import { neighborColors } from './neighborColors.ts'

const table = ['red blue', 'red green', 'black blue', 'red white'].map((pair) => {
  const [stroke, fill] = pair.split(' ') as [string, string]
  return { stroke, fill }
})

test('one colour stays, the other moves on, round the table', () => {
  expect(neighborColors(table, 0)).toEqual({ previousStroke: 3, nextStroke: 1, previousFill: 2, nextFill: 2 })
  expect(neighborColors(table, 2)).toMatchObject({ previousStroke: 2, nextStroke: 2 })
  expect(Object.values(neighborColors(table, -1))).toEqual([-1, -1, -1, -1])
})

test('steps in one direction come back to where they began', () => {
  const sharing = colors.filter(({ stroke }) => stroke === colors[7]!.stroke).length
  let place = 7
  for (let step = 0; step < sharing; step++) place = neighborColors(colors, place).nextStroke
  expect(place).toBe(7)
})
