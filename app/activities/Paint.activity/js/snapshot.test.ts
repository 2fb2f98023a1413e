import { expect, it } from 'vitest'
import { samePicture, snapshotOf } from './snapshot'

const picture = (width: number, height: number) =>
  ({ width, height, data: new Uint8ClampedArray(width * height * 4).fill(255) }) as unknown as ImageData

it('shares what has not changed, and notices a single pixel', () => {
  const pixels = picture(10, 100)
  const first = snapshotOf(pixels)
  expect(samePicture(snapshotOf(pixels, first), first)).toBe(true)

  pixels.data[10 * 40 * 4] = 0 // in row 40
  const second = snapshotOf(pixels, first)
  expect(samePicture(second, first)).toBe(false)
  expect(second.bands.map((band, index) => band === first.bands[index])).toEqual([true, false, true, true])
  expect(first.bands[1]!.every((pixel) => pixel === 0xffffffff)).toBe(true)
})
