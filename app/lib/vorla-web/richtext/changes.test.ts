import Delta from 'quill-delta'
import { expect, test } from 'vitest'
import { cutToFit, readChange } from './changes'

const png = 'data:image/png;base64,AAAA'

test('keeps what documents are made of', () => {
  const ops = [
    { retain: 3, attributes: { bold: null, color: '#e60000' } },
    { insert: 'Hello', attributes: { size: '40px', font: 'comic', link: 'https://example.org' } },
    { insert: { image: png }, attributes: { width: '120px' } },
    { delete: 2 },
  ]
  expect(readChange({ ops })?.ops).toEqual(ops)
  expect(
    readChange({ ops: [{ insert: 'a', attributes: { 'background-color': 'rgb(1, 2, 3)' } }] })?.ops,
  ).toEqual([{ insert: 'a', attributes: { background: 'rgb(1, 2, 3)' } }])
})

test.each<unknown>([
  { insert: { image: 'https://example.org/spy.png' } },
  { insert: { video: 'https://example.org' } },
  { insert: { image: 'data:text/html,<script>' } },
  { retain: -1 },
  { delete: Infinity },
  { retain: { image: {} } },
  null,
  'text',
])('drops the step %j', (op) => {
  expect(readChange([op, { insert: 'a' }])?.ops).toEqual([{ insert: 'a' }])
})

test.each<object>([
  { link: 'javascript:alert(1)' },
  { color: 'red;background:url(//example.org)' },
  { size: 'calc(1px)' },
  { onclick: 'alert(1)' },
  { constructor: 'a' },
])('drops the format %j', (attributes) => {
  expect(readChange([{ insert: 'a', attributes }])?.ops).toEqual([{ insert: 'a' }])
})

test.each([null, 3, 'text', {}, { ops: 'a' }])('%j is no change', (value) => {
  expect(readChange(value)).toBeNull()
})

test('of a flood only the beginning comes in; after it, nothing more', () => {
  const poem = new Delta().insert('roses are red\n')
  expect(cutToFit(poem, new Delta())).toBe(poem)
  const flood = new Delta().insert('a\n'.repeat(50_000))
  const lines = (text: Delta) => String(text.ops[0]?.insert).split('\n').length - 1
  const first = cutToFit(flood, new Delta())
  expect(lines(first)).toBe(2250)
  expect(cutToFit(flood, first).length()).toBeLessThan(2)
})
