import { fields, isColour, isRecord } from 'vorla-web/kit/checks'
import {
  csvTable,
  drawnTypes,
  fontFamilies,
  fontSizes,
  lettered,
  type Chart,
  type ChartType,
  type CsvTable,
  type Font,
  type Row,
} from './chart'
import { emptyCells } from './csv'
import { tableFromChart } from './table'

/** A chart as the journal and the other children get it. */
export interface SavedChart {
  tabularData: Row[]
  pref: Chart['pref']
  title: string
  isCsvFile?: boolean
  csvJsonData: CsvTable
}

export const savedForm = (chart: Chart): Required<SavedChart> => ({
  tabularData: chart.tabularData,
  pref: chart.pref,
  isCsvFile: chart.isCsvFile,
  csvJsonData: tableFromChart(chart),
  title: chart.activityTitle,
})

const longestText = 1000
export const longestList = 5000

/** What others send, cut to a size that a page can draw. */
export function shortened(value: unknown): unknown {
  if (typeof value === 'string') return value.slice(0, longestText)
  if (Array.isArray(value)) return value.slice(0, longestList).map(shortened)
  if (!isRecord(value)) return value
  const parts = Object.entries(value).slice(0, longestList)
  return Object.fromEntries(parts.map(([name, part]) => [name.slice(0, longestText), shortened(part)]))
}

/** Puts a stored or received chart in the place of this one; false, and nothing changed, when it is none. */
export function takeSaved(chart: Chart, saved: unknown): boolean {
  if (!isRecord(saved) || !Array.isArray(saved.tabularData) || !isRecord(saved.pref)) return false
  const { tabularData, pref, isCsvFile, csvJsonData, title } = saved
  chart.tabularData = tabularData.filter(isRecord).map(rowFrom)
  chart.isCsvFile = isCsvFile === true
  chart.jsonData = tableFrom(csvJsonData)
  if (typeof title === 'string') chart.activityTitle = title

  const { chartType, chartColor, labels, font } = pref
  const next = copyOf(chart.pref)
  if (isChartType(chartType)) next.chartType = chartType
  for (const part of ['stroke', 'fill'] as const) {
    const colour = fields(chartColor)[part]
    if (isColour(colour)) next.chartColor[part] = colour
  }
  for (const axis of ['x', 'y'] as const) next.labels[axis] = textFrom(fields(labels)[axis])
  for (const name of lettered) next.font[name] = fontFrom(fields(font)[name], next.font[name])
  chart.pref = next
  return true
}

export const isChartType = (value: unknown): value is ChartType =>
  value === 'csvMode' || drawnTypes.includes(value as never)

export const isFamily = (value: unknown): value is Font['fontfamily'] => fontFamilies.includes(value as never)

export const rowFrom = ({ x, y, key }: Record<string, unknown>): Row => ({
  x: typeof x === 'number' ? x : textFrom(x),
  y: textFrom(y),
  ...(typeof key === 'string' && { key }),
})

const textFrom = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

export const copyOf = <T>(value: T): T => JSON.parse(JSON.stringify(value)) as T

function fontFrom(font: unknown, otherwise: Font): Font {
  const { fontsize, fontfamily, color } = fields(font)
  return {
    fontsize: Number.isFinite(fontsize) ? fontSizeWithin(fontsize as number) : otherwise.fontsize,
    fontfamily: isFamily(fontfamily) ? fontfamily : otherwise.fontfamily,
    color: isColour(color) ? color : otherwise.color,
  }
}

export const fontSizeWithin = (size: number): number =>
  Math.min(fontSizes.largest, Math.max(fontSizes.smallest, Math.round(size)))

function tableFrom(table: unknown): CsvTable {
  if (!isRecord(table) || !Array.isArray(table.header) || !Array.isArray(table.data)) {
    return csvTable([], [])
  }
  const header = [...new Set(table.header.map(textFrom))]
  const data = table.data.filter(isRecord).map((row) => {
    const cells = emptyCells()
    for (const name of header) if (Object.hasOwn(row, name)) cells[name] = textFrom(row[name])
    return cells
  })
  return csvTable(header, data)
}
