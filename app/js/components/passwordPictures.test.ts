import { expect, test } from 'vitest'
import { categories, emojisData, hasPicture, pictureAt, pictures } from './passwordPictures.ts'

test('sixty pictures stand for sixty letters', () => {
  expect(new Set(emojisData.map(({ value }) => value)).size).toBe(60)
  expect(pictures('aAp80kX')).toBe('🐶⛳😎🎾🍕😊📷')
  expect(['Y', 'Z', '+', 'Shift', ''].some(hasPicture)).toBe(false)
})

test('a place in the text of pictures finds its picture, whether it takes one or two places', () => {
  expect([0, 2, 3, 5].map((place) => pictureAt('a4b', place))).toEqual([0, 1, 2, 3])
})

test.each([
  [0, [0, 10, 20]],
  [10, [0, 10, 20]],
  [20, [10, 20, 30]],
  [40, [30, 40, 50]],
  [50, [30, 40, 50]],
])('with the group at %i chosen, the buttons show %j', (chosen, shown) => {
  expect(categories(chosen)).toEqual(shown)
})
