/*
 * Checks the arithmetic of places with fixed numbers: the surface in a window, sheets with all
 * boxes, slots for sorting, pictures in a box and handles around a balloon. Nothing is drawn, and
 * no image is loaded.
 */
import { describe, expect, it } from 'vitest'
import { cornersAround } from './handles'
import { scaleOf, sheetOf } from './sheet'
import { placeOf, slotAt, slotsFor } from './slots'
import { movedPicture, resizedPicture, surfaceIn } from './comic'
import { Picture } from './picture'

it('gives the boxes as much of the window as there is', () => {
  // Here the height decides: 768 - 80 = 688, and 4 * 688 / 3 is cut to 917. In the narrow window
  // below it is the width: (390 - 16) * 3 / 4 = 280.5 becomes 280.
  expect(surfaceIn({ width: 1024, height: 768 })).toEqual({ width: 917, height: 688 })
  expect(surfaceIn({ width: 390, height: 844 })).toEqual({ width: 373, height: 280 })
})

describe('a sheet with all boxes', () => {
  const surface = { width: 917, height: 688 }

  it('has room for each', () => {
    const sheet = sheetOf('TwoColumns', 5, surface)
    // Two columns and three rows with 20 pixels around each box: 2 * 917 + 3 * 20 and 3 * 688 + 4
    // * 20. The fifth box begins at 20 + 2 * 708 = 1436.
    expect(sheet).toMatchObject({ width: 1894, height: 2144 })
    expect(sheet.places[4]).toEqual({ x: 20, y: 1436 })
    expect(sheetOf('OneRow', 1, surface)).toMatchObject({ width: 957, height: 728 })
    expect(sheetOf('OneColumn', 3, surface)).toMatchObject({ width: 957, height: 2144 })
  })

  it('becomes smaller before it becomes empty', () => {
    expect(scaleOf(sheetOf('TwoColumns', 5, surface))).toBe(1)
    for (const boxes of [30, 300]) {
      const { width, height } = sheetOf('OneRow', boxes, surface)
      const scale = scaleOf({ width, height })
      expect(width * scale).toBeLessThanOrEqual(16_384)
      expect(width * scale * height * scale).toBeLessThanOrEqual(2 ** 24 + 1)
    }
  })
})

describe('boxes that are sorted', () => {
  it.each([
    [6, { width: 1130, height: 720 }, 6, 1],
    [10, { width: 1130, height: 720 }, 4, 3],
    [6, { width: 358, height: 764 }, 2, 3],
    [50, { width: 358, height: 764 }, 5, 10],
  ])('%i of them have room in %j', (boxes, room, columns, rows) => {
    expect(slotsFor(boxes, room)).toMatchObject({ columns, rows })
  })

  it('come to lie in the slot below them, but never on the title', () => {
    const slots = slotsFor(10, { width: 1130, height: 720 })
    // Starts at 1 because the title has the first place and can't be a target.
    for (let index = 1; index < 10; index++) expect(slotAt(placeOf(index, slots), slots, 10)).toBe(index)
    expect(slotAt({ x: -500, y: -500 }, slots, 10)).toBe(1)
    expect(slotAt({ x: 5000, y: 5000 }, slots, 10)).toBe(9)
  })
})

describe('a picture in its box', () => {
  const surface = { width: 800, height: 600 }
  const natural = { width: 400, height: 200 }
  const placed = { picture: Picture.fromJournal('Cat', null), x: 0, y: 0, width: 400, height: 300 }

  it('stays inside', () => {
    // The picture is drawn 400 by 200, and the box has 794 by 594 inside its line, so x ends at
    // 394.
    expect(movedPicture(placed, natural, surface, { x: 790, y: -5 })).toMatchObject({ x: 394, y: 0 })
    const full = { ...placed, width: 800, height: 600 }
    // Drawn 800 wide, it exceeds the 794 inside. The limit would be -6, and 0 wins.
    expect(movedPicture(full, natural, surface, { x: 50, y: 50 })).toMatchObject({ x: 0, y: 50 })
  })

  it('keeps its shape, and room for its buttons', () => {
    expect(resizedPicture(placed, natural, { x: 300, y: 290 })).toMatchObject({ width: 300, height: 150 })
    // The corner lies left of the picture, so the wanted width is 1. That gives 1 by 0.5, which
    // grows 120 times.
    expect(resizedPicture(placed, natural, { x: -40, y: 3 })).toMatchObject({ width: 120, height: 60 })
  })
})

it('keeps the handles of a balloon apart, and in reach', () => {
  const surface = { width: 800, height: 600 }
  // The handles need 96 pixels from left to right and 48 from top to bottom, more than the balloon
  // has, so they move out evenly from its middle.
  const small = cornersAround({ x: 400, y: 300, width: 20, height: 20 }, surface)
  expect(small).toMatchObject({ topLeft: { x: 352, y: 276 }, bottomRight: { x: 448, y: 324 } })
  // At the edge both ends shift together: 24 and 24 + 96 = 120 across, 576 - 48 = 528 and 576
  // down.
  const aside = cornersAround({ x: 0, y: 600, width: 100, height: 50 }, surface)
  expect(aside).toMatchObject({ topLeft: { x: 24, y: 528 }, bottomRight: { x: 120, y: 576 } })
})
