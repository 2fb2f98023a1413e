/*
 * Tests the rules of the hunt without a page: how a round is laid out, how the fox walks and meets
 * things, and how a hunt survives the journal and a change of window. Most tests build a state
 * with `round` or `onGrass`, send it through `steer`, `go` or `resized`, and compare the new
 * state, since these functions return a hunt instead of changing the one they get. Seeded dice
 * keep the layouts repeatable.
 */
import { describe, expect, test } from 'vitest'
import type { Chance } from 'vorla-web/kit/chance'
import { collide, sizeOf, type Size } from './field'
import { ending, go, newRound, newSpeed, resized, steer, type Hunt } from './hunt'
import { layLakes, scatter } from './round'
import { fromSaved, toSaved } from './savedhunt'
import { swipe } from './swipe'

const screen = { width: 1280, height: 800 }
const field = { width: 1280, height: 745 }

/** The same numbers each time. */
function dice(seed: number): Chance {
  // The seed is the state and moves on with each call. It must not start at 0, which would give 0
  // for ever.
  return () => (seed = (seed * 16_807) % 2_147_483_647) / 2_147_483_647
}

const round = (word: string, size: Size = field, seed = 5) =>
  newRound(word, { field: size, speed: newSpeed(size), lives: 3 }, screen, dice(seed))

/** A fox in the middle of a dry field. */
const onGrass = (more: Partial<Hunt>): Hunt => ({ ...round('AB'), lakes: [], x: 600, y: 400, ...more })

describe('a round', () => {
  test.each([
    { width: 1280, height: 745 },
    { width: 390, height: 784 },
    { width: 844, height: 335 },
  ])('has lakes that leave room, and letters that can be reached, on %o', (size) => {
    for (let seed = 1; seed <= 50; seed++) {
      const lake = sizeOf('lake', size)
      const letter = sizeOf('letter', size)
      const lakes = layLakes(size, dice(seed)).map((place) => ({ ...place, ...lake }))
      const letters = scatter('ABCDEFGHIJ', lakes, size, screen, dice(seed)).map((place) => ({
        ...place,
        ...letter,
      }))
      expect(lakes).toHaveLength(6)
      expect(letters.map(({ letter }) => letter).join('')).toBe('ABCDEFGHIJ')
      // Each letter is compared with the lakes and with the letters after it, so a pair is tested
      // once and no letter meets itself.
      const meetings = letters.flatMap((one, number) =>
        [...lakes, ...letters.slice(number + 1)].filter((other) => collide(one, other)),
      )
      expect(meetings).toEqual([])
    }
  })

  test('finds a place for every letter of a very long word, and keeps a picture whole', () => {
    // So many letters use up the random tries, and the layout falls back on its list of free
    // places. The picture takes two UTF-16 units, so splitting by units would give 600 broken
    // halves.
    const word = '🦊'.repeat(300)
    expect(round(word).letters.map(({ letter }) => letter)).toEqual([...word])
  })

  test('leaves the marks of a letter on it', () => {
    // The last letter carries a combining accent; splitting by code points would tear it off.
    expect(round('ỌJỌ́').letters.map(({ letter }) => letter)).toEqual(['Ọ', 'J', 'Ọ́'])
  })
})

describe('the fox', () => {
  test('walks the same way in few pictures as in many', () => {
    let smooth = steer(onGrass({}), 'LEFT')
    for (let picture = 0; picture < 6; picture++) smooth = go(smooth, 16).hunt
    expect(smooth.x).toBeCloseTo(go(steer(onGrass({}), 'LEFT'), 96).hunt.x)
    // That is 96 ms at (2 + 1280 / 300) / 25 pixels each, about 24 pixels to the left.
    expect(smooth.x).toBeCloseTo(600 - (96 / 25) * (2 + 1280 / 300))
  })

  // On this field the fox is 74.5 high and 0.95 × 74.5 wide, which gives the right and lower
  // edges. The frame is the first of the way's steps: DOWN begins with 7 but comes to rest on 0.
  test.each([
    ['UP', { x: 600, y: 0.15 * 745 }, 9],
    ['RIGHT', { x: 1280 - 0.95 * 74.5, y: 400 }, 1],
    ['DOWN', { x: 600, y: 745 - 74.5 }, 0],
    ['LEFT', { x: 0, y: 400 }, 4],
  ] as const)('stands still at the edge: %s', (way, place, frameNo) => {
    let hunt = steer(onGrass({}), way)
    for (let picture = 0; hunt.way && picture < 100; picture++) hunt = go(hunt, 100).hunt
    expect(hunt).toMatchObject({ ...place, way: null, frameNo })
  })

  test('goes on its way after a picture that took no time', () => {
    const begun = steer(onGrass({}), 'LEFT')
    // An unchanged place normally means the edge, so `walk` stops the fox only when time has
    // passed.
    expect(go(begun, 0).hunt).toMatchObject({ way: 'LEFT', x: begun.x })
  })

  test('loses a life in a lake and starts again; the fourth lake ends the hunt', () => {
    let hunt = onGrass({ lakes: [{ x: 610, y: 410, j: 0 }] })
    for (const lives of [2, 1, 0, -1]) {
      expect(ending(hunt)).toBeNull()
      // A lake is noticed before the step is taken, and only with a way set. So the fox is put
      // back on the lake and steered again in each turn.
      const { hunt: next, met } = go(steer({ ...hunt, x: 600, y: 400 }, 'RIGHT'), 16)
      expect(met).toBe('lake')
      expect(next).toMatchObject({ lives, way: null, frameNo: 0, x: 0.88 * 1280, y: 0.15 * 745 })
      hunt = next
    }
    expect(ending(hunt)).toBe('lost')
    expect(ending({ ...hunt, letters: [] })).toBe('won')
  })

  test('takes the next letter only, or another one that looks the same', () => {
    const [here, there] = [
      { x: 620, y: 420 },
      { x: 100, y: 300 },
    ]
    const letters = (...signs: [string, { x: number; y: number }][]) =>
      signs.map(([letter, place]) => ({ letter, ...place }))
    const after = (list: Hunt['letters']) => go(onGrass({ letters: list }), 16).hunt.letters

    expect(after(letters(['A', here], ['B', there]))).toEqual(letters(['B', there]))
    expect(after(letters(['A', there], ['B', here]))).toHaveLength(2)
    // The last F is the one touched, yet the first F leaves the order: the remaining F takes over
    // the place of the first and still comes after E.
    expect(after(letters(['F', there], ['E', there], ['F', here]))).toEqual(
      letters(['E', there], ['F', there]),
    )
    // Only the corner of a letter counts.
    expect(after(letters(['A', { x: 560, y: 420 }]))).toHaveLength(1)
  })

  test.each([
    [100, 5, 'RIGHT'],
    [-100, 17, 'LEFT'],
    [17, -100, 'UP'],
    [5, 100, 'DOWN'],
    [50, 50, null],
    [0, 0, 'RIGHT'],
  ])('goes by a swipe of %i, %i: %s', (x, y, way) => {
    expect(swipe({ x: 200, y: 200 }, { x: 200 + x, y: 200 + y })).toBe(way)
  })
})

test('a hunt comes back from the journal, in a window of another size', () => {
  const words = { customDict: ['Fox'], useCustomDict: true, customDictLang: 'en' }
  const hunt = { ...steer(round('FOX'), 'LEFT'), x: 640, y: 600, lives: 1 }
  const saved = JSON.parse(JSON.stringify(toSaved(hunt, words, false, field)))
  expect(saved).toMatchObject({
    playScreen: true,
    playerX: 640,
    targetWord: 'FOX',
    prevCanvasHeight: 745,
    ...words,
  })

  const back = fromSaved(saved)
  expect(back.ownWords).toEqual(['Fox'])
  // Halving both sides keeps the proportions, so places simply halve. The speed doesn't: it
  // becomes about 0.205 instead of 0.251 pixels for each millisecond.
  const half = resized(back.hunt!, { width: 640, height: 372.5 }, screen)
  expect(half).toMatchObject({ word: 'FOX', lives: 1, x: 320, y: 300, way: null })
  expect(half.letters.map(({ x }) => x * 2)).toEqual(hunt.letters.map(({ x }) => x))
  expect(half.speed).toBeCloseTo((2 + 0.5 * (2 + 1280 / 300)) / 25)

  expect(fromSaved({ ...saved, playScreen: false, customDict: [] })).toEqual({ hunt: null, ownWords: null })
  // Lives end at 3 and lake pictures at 3, so 99 and 7 are refused.
  for (const broken of [null, { ...saved, lives: 99 }, { ...saved, obstacles: [{ x: 1, y: 2, j: 7 }] }])
    expect(() => fromSaved(broken)).toThrow()
})

test('nobody gets wet because the window changes its shape', () => {
  // The fox is 70.775 wide, so a lake 71 further right is just missed. In the tall window the fox
  // is 50 wide but the gap shrinks to about 28; they would overlap, and `resized` sends the fox to
  // its start.
  const beside = onGrass({ lakes: [{ x: 600 + 71, y: 400, j: 0 }] })
  expect(go(steer(beside, 'UP'), 1).met).toBeUndefined()
  const tall = resized(beside, { width: 500, height: 1200 }, screen)
  expect(go(steer(tall, 'LEFT'), 16).met).toBeUndefined()
})

test('the whole fox stays in a field that becomes narrow', () => {
  const right = go(steer(onGrass({ x: 1200 }), 'RIGHT'), 9000).hunt
  const narrow = resized(right, { width: 300, height: 745 }, screen)
  // Scaling alone would put the fox at about 283, but 30 wide in a field of 300 it has to stop at
  // 270. Had `resized` not done that, this step would move it.
  expect(go(steer(narrow, 'RIGHT'), 16).hunt.x).toBe(narrow.x)
})
