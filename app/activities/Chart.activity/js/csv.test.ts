import { describe, expect, test } from 'vitest'
import { csvToJson, jsonToCsv, uniquify } from './csv'

const read = (text: string) => {
  const { headers, data } = csvToJson(text)
  return [headers, ...data.map((row) => headers.map((name) => row[name]))]
}

describe('a table comes in from a text', () => {
  test.each([
    ['an empty text', '', [['__1']]],
    ['a header alone', 'fruit,votes\n', [['fruit', 'votes']]],
    [
      'every line end',
      'a,b\r\n1,2\r3,4\n5,6',
      [
        ['a', 'b'],
        ['1', '2'],
        ['3', '4'],
        ['5', '6'],
      ],
    ],
    [
      'semicolons',
      'a;b\n1,5;2',
      [
        ['a', 'b'],
        ['1,5', '2'],
      ],
    ],
    [
      'commas in quotes don’t choose',
      'a;b\n"1,2,3,4";5',
      [
        ['a', 'b'],
        ['1,2,3,4', '5'],
      ],
    ],
    [
      'quotes',
      'name,comment\nx,"a, ""b"", c"',
      [
        ['name', 'comment'],
        ['x', 'a, "b", c'],
      ],
    ],
    [
      'a cell over two lines',
      'a,b\n"one\ntwo",3\n4,5',
      [
        ['a', 'b'],
        ['one two', '3'],
        ['4', '5'],
      ],
    ],
    [
      'an end in quotes',
      'a,b\n1,"two"\n3,4',
      [
        ['a', 'b'],
        ['1', 'two'],
        ['3', '4'],
      ],
    ],
    [
      'short, long and trailing lines',
      'a,b\n1\n1,2,3\n1,',
      [
        ['a', 'b'],
        ['1', undefined],
        ['1', '2'],
        ['1', ''],
      ],
    ],
    [
      'inches',
      'a,b\n1,5"\n2,6',
      [
        ['a', 'b'],
        ['1', '5'],
        ['2', '6'],
      ],
    ],
    [
      'a column of any name',
      '__proto__,b\n1,2',
      [
        ['__proto__', 'b'],
        ['1', '2'],
      ],
    ],
  ])('%s', (_, text, table) => expect(read(text)).toEqual(table))
})

test('no two columns share a name', () => {
  expect(uniquify(['a', '', 'a', 'b'])).toEqual(['a', '__1', 'a__1', 'b'])
  expect(uniquify(['a', 'a', 'a__1', '', ''])).toEqual(['a', 'a__1', 'a__1__1', '__1', '__2'])
})

test('what is written can be read again', () => {
  const rows = [
    { fruit: 'apple, green', votes: 5 },
    { fruit: 'the "best"\none', votes: '1,5' },
  ]
  const text = jsonToCsv(rows)!
  expect(text).toBe('fruit,votes\n"apple, green",5\n"the ""best""\none","1,5"\n')
  expect(read(text).slice(1)).toEqual([
    ['apple, green', '5'],
    ['the "best" one', '1,5'],
  ])
  expect(jsonToCsv([])).toBeUndefined()
})
