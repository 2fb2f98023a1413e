import { csvTable, type Axis, type Chart, type CsvTable } from './chart'
import { emptyCells, uniquify } from './csv'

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
  jsonData.data.forEach((cells, index) => {
    const cell = cells[name] ?? ''
    const row = (rows[index] ??= { x: '', y: '' })
    row[axis] = axis === 'y' ? withPoint(cell) : cell
  })
}

/** Brings the rows that the child has edited back into the table. Its other columns stay. */
export function tableFromChart({ tabularData, pref, isCsvFile, jsonData }: Chart): CsvTable {
  const { header: before, data } = jsonData
  const { x, y } = pref.labels
  const titles = pref.chartType === 'horizontalBar' ? [y, x] : [x, y]
  const textInPlaceOfValues = before.length > 1 && !hasValues(jsonData)
  const header = isCsvFile || textInPlaceOfValues ? [...before] : uniquify([...titles, ...before.slice(2)])

  const rows = tabularData.map(({ x, y }, index) => {
    const cells = emptyCells()
    header.forEach((name, column) => (cells[name] = data[index]?.[before[column]!] ?? ''))
    const [labels, values] = header
    if (labels !== undefined) cells[labels] = String(x)
    if (values !== undefined && !textInPlaceOfValues && withPoint(cells[values]!) !== y) cells[values] = y
    return cells
  })
  return csvTable(header, rows)
}

/** "1,234" is 1234, but "1,5" is written by those who count with a decimal comma. */
function withPoint(number: string): string {
  return /^\s*-?\d*,\d{1,2}\s*$/.test(number) ? number.replace(',', '.') : number.replaceAll(',', '')
}
