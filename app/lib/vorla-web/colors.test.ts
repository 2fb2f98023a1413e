import { readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { stylesheet } from '../../../tools/colors/stylesheet'
import { colors, findIndex, get, next } from './colors'

const brightness = (color: string) =>
  [0.2126, 0.7152, 0.0722].reduce((sum, weight, channel) => {
    const value = parseInt(color.slice(1 + 2 * channel, 3 + 2 * channel), 16) / 255
    return sum + weight * (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4)
  }, 0)

it('finds each of the 180 pairs at its own place', () => {
  expect(colors).toHaveLength(180)
  expect(colors.map(findIndex)).toEqual([...colors.keys()])
  expect(findIndex({ stroke: '#005FE4', fill: '#FF2B34' })).toBeGreaterThanOrEqual(0)
  expect(findIndex({ stroke: '#005fe4', fill: '#ff2b34' })).toBe(-1)
  expect(findIndex()).toBe(-1)
})

it('changes both colours at every click and comes back to the first', () => {
  for (const index of colors.keys()) {
    expect(get(next(index)).stroke).not.toBe(get(index).stroke)
    expect(get(next(index)).fill).not.toBe(get(index).fill)
  }
  expect(next(179)).toBe(0)
})

it('has outlines that stand out on white', () => {
  const contrast = colors.map(({ stroke }) => 1.05 / (brightness(stroke) + 0.05))
  expect(Math.min(...contrast)).toBeGreaterThan(4.5)
})

it('has a style sheet made from the same pairs', () => {
  const file = new URL('./graphics/css/yeffcolor.css', import.meta.url)
  expect(readFileSync(file, 'utf8'), 'run: npx tsx tools/colors/make.ts').toBe(stylesheet())
})
