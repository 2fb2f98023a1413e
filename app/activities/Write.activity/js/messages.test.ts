import Delta from 'quill-delta'
import { expect, test } from 'vitest'
import { packed, unpacked, type Content } from './messages'

const bo = { networkId: 'bo', name: '<b>Bo</b>', colorvalue: { stroke: '#008009', fill: '#008009' } }
const delta = new Delta().retain(3).insert('a', { bold: true })

test.each<Content>([
  { action: 'selection', range: { index: 3, length: 0 } },
  { action: 'typing', change: { id: '2', after: '1', delta, goesOn: true }, range: null },
  {
    action: 'init',
    beginning: { text: new Delta().insert('abc\n'), recent: [{ id: '1', delta, goesOn: true }] },
    cursors: [{ user: bo, range: { index: 0, length: 2 } }],
  },
])('"$action" arrives as it was sent', (content) => {
  expect(unpacked(JSON.parse(JSON.stringify(packed(content))))).toEqual(content)
})

test.each([
  null,
  'text',
  { action: 'format', data: [] },
  { action: 'typing' },
  { action: 'init', data: 'text' },
  { action: 'selection', range: { index: -1, length: 0 } },
  { action: 'selection', range: null },
])('%j is dropped', (content) => {
  expect(unpacked(content)).toBeNull()
})

test('a change without a word about what its writer had seen comes after all others', () => {
  expect(unpacked({ action: 'typing', data: { ops: [{ insert: 'a' }] } })).toMatchObject({
    change: { delta: new Delta().insert('a') },
  })
})
