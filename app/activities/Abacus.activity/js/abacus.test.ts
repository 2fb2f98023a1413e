import { expect, test } from 'vitest'
import { beadLabel, newAbacus, press, push, rodNumbers, total, type Abacus, type Way } from './abacus'
import { kinds, usualCustom } from './frame'
import { fromSaved, toSaved } from './savedabacus'

const abacusOf = (title: string) =>
  newAbacus(
    kinds.findIndex((kind) => kind.title === title),
    usualCustom,
  )

type Push = [deck: number, rod: number, place: number, way: Way]

/** Rods are counted from 1, places from 0. */
const after = (abacus: Abacus, ...pushes: Push[]) =>
  pushes.reduce((abacus, [deck, rod, place, way]) => push(abacus, { deck, rod: rod - 1, place }, way), abacus)

test.each<[kind: string, pushes: Push[], text: string]>([
  ['Soroban', [[1, 8, 2, 'up']], '1'],
  [
    'Soroban',
    [
      [1, 8, 2, 'up'],
      [0, 9, 0, 'down'],
    ],
    '1 + 1/2 = 1 1/2',
  ],
  [
    'Soroban',
    [
      [1, 7, 2, 'up'],
      [1, 8, 3, 'up'],
    ],
    '10 + 2 = 12',
  ],
  ['Decimal', [[0, 15, 11, 'up']], '10'],
  [
    'Binary',
    [
      [0, 14, 2, 'up'],
      [0, 15, 2, 'up'],
    ],
    '2 + 1 = 3',
  ],
  [
    'Hexadecimal',
    [
      [0, 14, 0, 'down'],
      [1, 15, 8, 'up'],
    ],
    '128 + 7 = 135',
  ],
  ['Schety', [[0, 11, 10, 'up']], '3/4'],
  [
    'Schety',
    [
      [0, 10, 2, 'up'],
      [0, 11, 10, 'up'],
    ],
    '1 + 3/4 = 1 3/4',
  ],
  [
    'Caacupé',
    [
      [0, 7, 1, 'up'],
      [0, 8, 3, 'down'],
    ],
    '1/2 + -1/3 = 1/6',
  ],
  [
    'Caacupé',
    [
      [0, 7, 1, 'up'],
      [0, 9, 3, 'down'],
    ],
    '',
  ],
  ['Rods', [[0, 3, 3, 'down']], '-1/3'],
  ['Suanpan', [], ''],
])('%s after %j shows "%s"', (kind, pushes, text) => {
  expect(total(after(abacusOf(kind), ...pushes))).toBe(text)
})

test('a pushed bead carries those in its way, and goes back alone', () => {
  const soroban = abacusOf('Soroban')
  const up = after(soroban, [1, 8, 5, 'up'])
  expect(rodNumbers(up)[7]).toBe(4)
  expect(rodNumbers(after(up, [1, 8, 3, 'down']))[7]).toBe(3)
  expect(after(soroban, [0, 8, 0, 'up']), 'no room').toBe(soroban)
})

test('a pressed bead goes where there is room', () => {
  const heaven = { deck: 0, rod: 14, place: 0 }
  const five = press(abacusOf('Soroban'), heaven)
  expect(rodNumbers(five)[14]).toBe(5)
  expect(rodNumbers(press(five, { ...heaven, place: 2 }))[14]).toBe(0)
  const half = press(abacusOf('Caacupé'), { deck: 0, rod: 6, place: 1 })
  expect([total(half), total(press(half, { deck: 0, rod: 6, place: 0 }))]).toEqual(['1/2', ''])
})

test('beads show what they count if there is room for it', () => {
  const label = (abacus: Abacus, deck: number, rod: number, place: number) =>
    beadLabel(abacus.frame.values[rod - 1]!, abacus.frame.decks[deck]!, abacus.decks[deck]![rod - 1]!, place)
  const caacupe = after(abacusOf('Caacupé'), [0, 7, 1, 'up'], [0, 8, 3, 'down'], [0, 1, 1, 'up'])
  expect([label(caacupe, 0, 7, 0), label(caacupe, 0, 7, 2), label(caacupe, 0, 8, 4)]).toEqual([
    '1/2',
    '',
    '-1/3',
  ])
  expect(label(caacupe, 0, 1, 0), '100000 is too long').toBe('')
  expect(label(after(abacusOf('Suanpan'), [0, 13, 1, 'down']), 0, 13, 3)).toBe('500')
})

test('the last moves leave a trail', () => {
  const moved = after(abacusOf('Decimal'), ...[1, 2, 3, 4].map((rod): Push => [0, rod, 2, 'up']))
  expect(moved.decks[0]!.slice(0, 5).map((places) => places.find((age) => age !== null))).toEqual([
    3, 2, 1, 0, 4,
  ])
})

test('every kind comes back from the journal', () => {
  expect(toSaved(abacusOf('Soroban'), 0.5)).toMatchObject({
    mode: 1,
    customarr: [15, 1, 4, 5, 10],
    abacusinuse: [Array(15).fill([4, null, null]), Array(15).fill([null, null, 4, 4, 4, 4])],
    trix: 0.5,
  })
  expect(abacusOf('Caacupé').decks[0]![6]).toEqual([null, 4, 4, null])
  for (const [mode, { title }] of kinds.entries()) {
    const fresh = newAbacus(mode, [20, 2, 3, 4, 9])
    const place = fresh.decks[0]![2]!.findIndex((bead) => bead !== null)
    const used = press(fresh, { deck: 0, rod: 2, place })
    const back = fromSaved(JSON.parse(JSON.stringify(toSaved(used, 0.25))))
    expect([total(back), back.decks, back.marker], title).toEqual([total(used), used.decks, 0.25])
    expect(total(back), title).not.toBe('')
  }
})

test.each([
  null,
  { mode: 11, customarr: usualCustom },
  { mode: 10, customarr: [1e9, 1, 4, 5, 10] },
  { mode: 1, customarr: usualCustom, abacusinuse: [[], []] },
  { mode: 5, customarr: usualCustom, abacusinuse: Array(15).fill([4, 4, 4]) },
])('%j is no abacus', (saved) => {
  expect(() => fromSaved(saved)).toThrow()
})
