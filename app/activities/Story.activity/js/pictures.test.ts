import { expect, test } from 'vitest'
import { drawPictures, pictureAddress } from './pictures'

test.each([
  ['lower_a', 'images/letters/a0.png'],
  ['upper_B', 'images/letters/b1.png'],
  ['lowercase', 'images/database/lowercase.png'],
])('the picture of %s lies at %s', (code, address) => {
  expect(pictureAddress(code)).toBe(`../Dozodavorid.activity/${address}`)
})

const loadAll = async (code: string) => {
  if (code === 'gone') throw new Error('404')
  return { code, url: '' }
}

test('no picture comes twice, and another one takes the place of one that can’t be had', async () => {
  const drawn = await drawPictures(3, loadAll, ['gone', 'ant', 'bee', 'cow'], () => 0)
  expect(drawn.map(({ code }) => code)).toEqual(['ant', 'bee', 'cow'])
})

test('the search ends when there are too few', async () => {
  await expect(drawPictures(3, loadAll, ['gone', 'ant', 'bee'])).rejects.toThrow()
})
