import { expect, it } from 'vitest'
import {
  fields,
  isColour,
  isList,
  isNumber,
  isPicture,
  isRecord,
  isText,
  isWhole,
  storedItems,
} from './checks'

const isCell = (value: unknown) => isWhole(value, 0, 7)

it.each<[string, (value: unknown) => boolean, { passes: unknown[]; fails: unknown[] }]>([
  ['a record', isRecord, { passes: [{}], fails: [null, undefined, [], 'text'] }],
  ['a number', (value) => isNumber(value, -1, 1), { passes: [-1, 0.5, 1], fails: [NaN, 1.1, '1', Infinity] }],
  ['a whole number', isCell, { passes: [0, 7], fails: [0.5, 8, -1, '1', null] }],
  ['a text', (value) => isText(value, 3), { passes: ['', 'abc'], fails: ['abcd', ['a'], null] }],
  [
    'a list',
    (value) => isList(value, 2),
    { passes: [[], [1, 'a']], fails: [[1, 2, 3], 'ab', { length: 1 }] },
  ],
  ['a list of cells', (value) => isList(value, 2, isCell), { passes: [[0, 7]], fails: [[0, 8]] }],
  [
    'a colour',
    isColour,
    { passes: ['#08f', '#0088FF', 'rgb(0, 136,255)'], fails: ['#08f;', 'url(x)', 'red', 8, '#08f\n'] },
  ],
  [
    'a picture',
    isPicture,
    {
      passes: ['data:image/svg+xml;base64,PHN2Zz4='],
      fails: ['https://example.org/a.png', 'data:text/html;base64,PHN2Zz4=', 'data:image/png;base64,a") x('],
    },
  ],
])('%s', (_, check, { passes, fails }) => {
  expect(passes.filter((value) => !check(value))).toEqual([])
  expect(fails.filter(check)).toEqual([])
})

it('reads the fields of whatever comes', () => {
  const { stars } = fields({ stars: 3 })
  expect([stars, fields(null).stars, fields('text').length]).toEqual([3, undefined, undefined])
})

it('takes what an entry holds of a list, and refuses a list of something else', () => {
  const letter = (item: unknown) => (isText(item, 1) ? item : null)
  expect(storedItems(['a', 7, 'b'], letter)).toEqual(['a', 'b'])
  expect(storedItems([], letter)).toEqual([])
  expect(() => storedItems([7], letter)).toThrow()
  expect(() => storedItems('a', letter)).toThrow()
})

it('passes a large photo', () => {
  expect(isPicture(`data:image/jpeg;base64,${'A'.repeat(50_000_000)}`)).toBe(true)
})
