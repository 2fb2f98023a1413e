import { csvTable, type Axis, type Chart, type CsvTable } from './chart'
import { emptyCells, uniquify, type Cells } from './csv'
import { readColumn, writeColumn } from './numbers'

/** Whether the second column holds numbers, so that it can be drawn. */
export function hasValues({ header, data }: CsvTable): boolean {
  const name = header[1]
  return name !== undefined && data.every((row) => !/[^\d.,-]/.test(row[name] ?? ''))
}

/** Draws the first two columns of the table; the values stay as they were when the second holds none. */
export function chartFromTable(chart: Chart): void {
  const [labels, values] = chart.jsonData.header
  if (labels !== undefined) takeColumn(chart, 'x', labels)
  if (values !== undefined && hasValues(chart.jsonData)) takeColumn(chart, 'y', values)
}

function takeColumn({ tabularData: rows, pref, jsonData }: Chart, axis: Axis, name: string) {
  pref.labels[axis] = name.startsWith('__') ? '' : name
  const cells = columnOf(jsonData.data, name)
  const column = axis === 'y' ? readColumn(cells) : cells
  column.forEach((cell, index) => ((rows[index] ??= { x: '', y: '' })[axis] = cell))
}

/** Brings the rows that the child has edited back into the table. Its other columns stay. */
export function tableFromChart({ tabularData, pref, isCsvFile, jsonData }: Chart): CsvTable {
  const { header: before, data } = jsonData
  const { x, y } = pref.labels
  const titles = pref.chartType === 'horizontalBar' ? [y, x] : [x, y]
  const textInPlaceOfValues = before.length > 1 && !hasValues(jsonData)
  const header = isCsvFile || textInPlaceOfValues ? [...before] : uniquify([...titles, ...before.slice(2)])
  // A file with nothing but names gets a column for the numbers that she adds.
  if (header.length === 1 && tabularData.some(({ y }) => y !== ''))
    header.push(uniquify([header[0]!, titles[1]!])[1]!)

  const [labels, values] = header
  const rows = tabularData.map(({ x }, index) => {
    const cells = emptyCells()
    header.forEach((name, column) => (cells[name] = data[index]?.[before[column]!] ?? ''))
    if (labels !== undefined) cells[labels] = String(x)
    return cells
  })
  if (values !== undefined && !textInPlaceOfValues) {
    const numbers = tabularData.map(({ y }) => y)
    writeColumn(columnOf(rows, values), numbers).forEach((cell, index) => (rows[index]![values] = cell))
  }
  return csvTable(header, rows)
}

const columnOf = (rows: Cells[], name: string) => rows.map((cells) => cells[name] ?? '')
