import { expect, it } from 'vitest'
import { firstDesign, readDesign, templates } from './design'
import { colourOf, newLights, nextStep } from './lights'

const pictures = ['apple', 'bee', 'cat']
const lights = (pattern: string[], colors: number[], count = 4) =>
  newLights({ pattern, colors }, pictures, count, () => 0.9)

it('repeats the pictures, and leaves out those that this computer lacks', () => {
  const names = (...pattern: string[]) => lights(pattern, []).map(({ picture }) => picture)
  expect(names()).toEqual(['apple', 'bee', 'cat', 'apple'])
  expect(names('cat', 'dog', 'bee')).toEqual(['cat', 'bee', 'cat', 'bee'])
  expect(names('dog')).toEqual(names())
  expect(names('random', 'apple')).toEqual(['cat', 'apple', 'cat', 'apple'])
})

it.each([
  { colors: [], place: 179, seen: [179, 0, 1] },
  { colors: [83, 82, 256], place: 1, seen: [82, 256, 83] },
  { colors: [300, 512], place: 0, seen: [120, 512, 120] },
  { colors: [-1], place: 0, seen: [162, 162, 162] },
])('goes through the colours $colors', ({ colors, place, seen }) => {
  let light = lights([], colors, 180)[place]!
  const colours = seen.map(() => {
    const colour = colourOf(light, colors, () => 0.9)
    light = nextStep(light, colors)
    return colour
  })
  expect(colours).toEqual(seen)
})

it('takes only sound designs from others', () => {
  for (const { design } of templates) expect(readDesign({ ...design, user: {} })).toEqual(design)
  const { messageStyle } = firstDesign
  const broken = [
    { size: 2 },
    { blinkTime: 10 },
    { pattern: 'random' },
    { pattern: [1] },
    { colors: [0.5] },
    { message: 'a'.repeat(5000) },
    { messageStyle: { ...messageStyle, color: 'url(x)' } },
    { messageStyle: { ...messageStyle, size: NaN } },
  ]
  for (const part of broken) expect(readDesign({ ...firstDesign, ...part }), JSON.stringify(part)).toBeNull()
})
