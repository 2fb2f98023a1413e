import { beforeEach, describe, expect, test } from 'vitest'
import { absValues, exampleRows, newChart, signValues } from './chart'
import { execute, executeSent, type SharedPage } from './commands'
import { csvToJson, jsonToCsv } from './csv'
import { drawingOf } from './drawing'
import { gradient } from './gradient'
import { cleanValue, readColumn } from './numbers'
import { savedForm, takeSaved } from './saved'
import { chartFromTable, hasValues, tableFromChart } from './table'

let page: SharedPage

beforeEach(() => {
  page = {
    ...newChart({ stroke: '#005FE4', fill: '#FF2B34' }, 'Fruits'),
    selectedFontIdx: 0,
    configActive: false,
    textPalActive: false,
  }
  page.pref.labels = { x: 'Fruit', y: 'Votes' }
  page.tabularData = [
    { x: 'Apple', y: '5' },
    { x: 'Pear', y: '3' },
    { x: 'Plum', y: '-1' },
  ]
})

function openCsv(text: string) {
  const { headers, data } = csvToJson(text)
  Object.assign(page, { isCsvFile: true, tabularData: [], jsonData: { header: headers, data } })
  chartFromTable(page)
}
const rows = () => page.tabularData.map(({ x, y }) => `${x}:${y}`).join(' ')
const reopened = () => {
  const next = newChart({ stroke: '#000000', fill: '#000000' }, '')
  expect(takeSaved(next, JSON.parse(JSON.stringify(savedForm(page))))).toBe(true)
  return next
}

test('values are numbers, as far as they can be read', () => {
  const values = ['', '3', '-2.5', '-', '.', '.5', '7abc'].map((y) => ({ x: '', y }))
  expect(signValues(values)).toEqual([0, 3, -2.5, null, null, 0.5, 7])
  expect(absValues(values)).toEqual([0, 3, 2.5, null, null, 0.5, 7])
  expect(['1.2.3', '-1-2', 'a', '1,5 kg', '-.5'].map((typed) => cleanValue(typed))).toEqual([
    '1.2',
    '-12',
    '',
    '15',
    '-.5',
  ])
})

test('a number may be typed in the digits of another writing', () => {
  expect(['１２', 'ー３．５', '٣٫٥'].map((typed) => cleanValue(typed))).toEqual(['12', '-3.5', '3.5'])
})

test('a comma is the point where it is written so', () => {
  const typed = ['3,5', '1.234,5', '3.5,', '-,5']
  expect(typed.map((value) => cleanValue(value, true))).toEqual(['3.5', '1234.5', '3.5', '-.5'])
})

test.each([
  [
    ['1,234', '12', '2,800,000'],
    ['1234', '12', '2800000'],
  ],
  [
    ['3,5', '1,234', '1.234', '2.5'],
    ['3.5', '1.234', '1234', '2.5'],
  ],
  [
    ['0,125', '-1'],
    ['0.125', '-1'],
  ],
  [
    ['1.234,5', ''],
    ['1234.5', ''],
  ],
  [
    ['3.645.000', '126.405', '-900'],
    ['3645000', '126405', '-900'],
  ],
  [
    ['1,234.5', '1.234'],
    ['1234.5', '1.234'],
  ],
])('all numbers of a column are written in one way: %j', (cells, numbers) => {
  expect(readColumn(cells)).toEqual(numbers)
})

test('the examples are three different ones', () => {
  const examples = exampleRows((example) => `Sport ${example}`)
  expect(new Set(examples.map(({ x }) => x)).size).toBe(3)
  for (const { x, y } of examples) expect(Number(y)).toBe(Number(String(x).slice(6)) + 6)
})

test('slices get lighter', () => {
  expect(gradient('#000000', 3)).toEqual(['rgb(0,0,0)', 'rgb(57,77,69)', 'rgb(114,153,138)'])
  expect(gradient('rgb(1, 2, 3)', 1)).toEqual(['rgb(1,2,3)'])
  expect(gradient('#fff', 0)).toEqual([])
})

test('rows that two children add at the same moment keep their letters and get one order', () => {
  const hers = structuredClone(page)
  const add = (key: string) => ['addTableData', { obj: { x: 4, y: '1', key }, idx: 3 }] as const
  const type = (key: string, value: string) =>
    ['updateTableData', { selectedField: { i: 3, axis: 'x', key }, value }] as const
  const his = [add('b'), type('b', 'Kiwi')]
  const her = [add('a'), type('a', 'Lime')]
  for (const [action, data] of [...his, ...her]) execute(page, action, data)
  for (const [action, data] of [...her, ...his]) execute(hers, action, data)
  expect(rows()).toBe('Apple:5 Pear:3 Plum:-1 Lime:1 Kiwi:1')
  expect(hers.tabularData).toEqual(page.tabularData)

  execute(page, 'removeTableData', { idx: 3, key: 'b' })
  execute(page, ...type('b', 'gone'))
  expect(rows()).toBe('Apple:5 Pear:3 Plum:-1 Lime:1')
})

describe('a chart and its table', () => {
  test('a CSV file is drawn from its first two columns', () => {
    openCsv('Town,People,Note\nRome,"2,800,000",old\nOslo,"0,7",cold')
    expect(rows()).toBe('Rome:2800000 Oslo:0.7')
    expect(page.pref.labels).toEqual({ x: 'Town', y: 'People' })
  })

  test('edits of a CSV chart come back, and the other columns stay beside their row', () => {
    openCsv('Town,People,Note\nRome,"2,800",old\nOslo,7,cold\nLima,8,dry')
    execute(page, 'updateTableData', { selectedField: { i: 1, axis: 'y' }, value: '9' })
    execute(page, 'removeTableData', { idx: 0 })
    execute(page, 'swapData', { a: 0, b: 1 })
    execute(page, 'addTableData', { obj: { x: 3, y: '4' } })
    const { tabularData, jsonData } = reopened()
    expect(tabularData).toEqual(page.tabularData)
    expect(jsonToCsv(jsonData.data, jsonData.header)).toBe(
      'Town,People,Note\nLima,8,dry\nOslo,9,cold\n3,4,\n',
    )
  })

  test('a list of names keeps the numbers that she adds', () => {
    openCsv('Name\nAda\nBo')
    page.pref.labels.y = 'Points'
    execute(page, 'updateTableData', { selectedField: { i: 1, axis: 'y' }, value: '9' })
    const { header, data } = reopened().jsonData
    expect(jsonToCsv(data, header)).toBe('Name,Points\nAda,\nBo,9\n')
  })

  test('numbers with a decimal comma stay what they are, whichever rows are changed', () => {
    openCsv('Fruit;Kilos\nApple;3,5\nPear;1,234\nPlum;2')
    execute(page, 'updateTableData', { selectedField: { i: 2, axis: 'y' }, value: '1.125' })
    expect(tableFromChart(page).data.map((row) => row['Kilos'])).toEqual(['3,5', '1,234', '1,125'])
    execute(page, 'removeTableData', { idx: 0 })
    page.jsonData = tableFromChart(page)
    chartFromTable(page)
    expect(rows()).toBe('Pear:1.234 Plum:1.125')
  })

  test('names in the place of the values lose nothing', () => {
    execute(page, 'updateChartType', { chartType: 'csvMode' })
    execute(page, 'swapColumn', { a: 0, b: 1 })
    expect(hasValues(page.jsonData)).toBe(false)
    expect(rows()).toBe('5:5 3:3 -1:-1')
    execute(page, 'updateChartType', { chartType: 'bar' })
    execute(page, 'updateChartType', { chartType: 'csvMode' })
    execute(page, 'swapColumn', { a: 1, b: 0 })
    expect(rows()).toBe('Apple:5 Pear:3 Plum:-1')
    expect(page.pref.labels).toEqual({ x: 'Fruit', y: 'Votes' })
  })

  test('names come first, also while the bars lie down', () => {
    page.pref.chartType = 'horizontalBar'
    page.pref.labels = { x: 'Votes', y: 'Fruit' }
    expect(tableFromChart(page).header).toEqual(['Fruit', 'Votes'])
  })

  test('two axes of the same name, and a column of any name', () => {
    page.pref.labels = { x: 'A', y: 'A' }
    const { header, data } = tableFromChart(page)
    expect(jsonToCsv(data, header)).toBe('A,A__1\nApple,5\nPear,3\nPlum,-1\n')
    openCsv('__proto__,b\nx,2')
    expect(reopened().tabularData).toEqual([{ x: 'x', y: '2' }])
    expect(reopened().jsonData.data[0]!['__proto__']).toBe('x')
  })
})

describe('commands', () => {
  test('a whole chart arrives', () => {
    expect(reopened()).toMatchObject({
      tabularData: page.tabularData,
      pref: page.pref,
      activityTitle: 'Fruits',
    })
  })

  test('letters stay readable', () => {
    page.pref.font.title.fontsize = 54
    execute(page, 'updateFontSize', { selectedFontIdx: 0, value: 2 })
    expect(page.pref.font.title.fontsize).toBe(55)
    page.pref.font.tick.fontsize = 11
    execute(page, 'updateFontSize', { selectedFontIdx: 2, value: -2 })
    expect(page.pref.font.tick.fontsize).toBe(10)
  })

  test('of too much from others a part comes in', () => {
    const long = 'x'.repeat(10_000_000)
    executeSent(page, 'updateTitle', { title: long })
    expect(page.activityTitle).toHaveLength(1000)
    const row = { x: long, y: '1' }
    executeSent(page, 'init', { ...savedForm(page), tabularData: Array(6000).fill(row) })
    expect(page.tabularData).toHaveLength(5000)
    expect(page.tabularData[0]!.x).toHaveLength(1000)
    expect(executeSent(page, 'addTableData', { obj: row, idx: 5000 })).toBe(false)
  })

  test.each([
    ['shout', {}],
    ['constructor', {}],
    ['init', { tabularData: 'all' }],
    ['updateTitle', { title: { toString: 'x' } }],
    ['updateTableData', { selectedField: { i: 3, axis: 'x' }, value: 'x' }],
    ['updateTableData', { selectedField: { i: 0, axis: 'constructor' }, value: 'x' }],
    ['removeTableData', { idx: -1 }],
    ['swapData', { a: 0, b: 3 }],
    ['updateChartColor', { color: 'url(http://example.org)', type: 'fill' }],
    ['updateChartType', { chartType: 'donut' }],
    ['updateFontFamily', { selectedFontIdx: 0, family: 'Wingdings' }],
    ['updateFontSize', { selectedFontIdx: 0, value: 1000 }],
    ['updateFontSize', { selectedFontIdx: 7, value: 2 }],
    ['addTableData', null],
  ])('nonsense from others changes nothing: %s %j', (action, data) => {
    const before = JSON.stringify(page)
    expect(execute(page, action, data)).toBe(false)
    expect(JSON.stringify(page)).toBe(before)
  })
})

test('lying bars keep the titles of their axes while the table is in front of them', () => {
  page.pref.chartType = 'csvMode'
  expect(drawingOf(page, 'horizontalBar').options!.scales).toMatchObject({
    x: { title: { text: 'Votes' } },
    y: { title: { text: 'Fruit' } },
  })
})
