import { isColour, isRecord, isWhole } from 'vorla-web/kit/checks'
import {
  csvTable,
  lettered,
  type Axis,
  type Chart,
  type ChartColor,
  type ChartType,
  type Font,
  type Row,
} from './chart'
import { fontSizeWithin, isChartType, isFamily, longestList, rowFrom, shortened, takeSaved } from './saved'
import { chartFromTable, tableFromChart } from './table'

/** What all children who share a chart see alike. */
export interface SharedPage extends Chart {
  /** Whose font is changed: the title, the axis titles or the ticks. */
  selectedFontIdx: number
  configActive: boolean
  textPalActive: boolean
}

/** What each command carries. Others send them too, so each looks at its data first. */
interface Data {
  init: object
  updateTitle: { title: string }
  updateTableData: { selectedField: { i: number; axis: Axis; key?: string }; value: string }
  addTableData: { obj: Row; idx: number }
  removeTableData: { idx: number; key?: string }
  swapData: { a: number; b: number }
  swapColumn: { a: number; b: number }
  updateLabel: { value: string; axis: Axis }
  updateChartColor: { color: string; type: keyof ChartColor }
  updateChartType: { chartType: ChartType }
  updateTextColor: { selectedFontIdx: number; color: string }
  updateFontFamily: { selectedFontIdx: number; family: Font['fontfamily'] }
  updateFontSize: { selectedFontIdx: number; value: number }
  togglePalette: { configActive: boolean; textPalActive: boolean }
}
export type Action = keyof Data
/** Changes the chart, here and for all who share it. */
export type Run = <A extends Action>(action: A, data: Data[A]) => void

/** Others may have added or taken out rows before they heard of this one. */
const placeOf = (rows: Row[], index: unknown, key: unknown): unknown =>
  isText(key) ? rows.findIndex((row) => row.key === key) : index

/** False when the data doesn't fit; then nothing has changed. */
type Commands = { [A in Action]: (page: SharedPage, data: { [K in keyof Data[A]]: unknown }) => boolean }

const isText = (value: unknown): value is string => typeof value === 'string'
const isAxis = (value: unknown): value is Axis => value === 'x' || value === 'y'
const isIn = (list: unknown[], index: unknown): index is number => isWhole(index, 0, list.length - 1)

const commands: Commands = {
  init: takeSaved,

  updateTitle(page, { title }) {
    if (!isText(title)) return false
    page.activityTitle = title
    return true
  },

  updateTableData({ tabularData }, { selectedField, value }) {
    if (!isRecord(selectedField) || !isText(value)) return false
    const { i, axis, key } = selectedField
    const place = placeOf(tabularData, i, key)
    if (!isIn(tabularData, place) || !isAxis(axis)) return false
    tabularData[place]![axis] = value
    return true
  },

  addTableData({ tabularData }, { obj, idx }) {
    if (!isRecord(obj) || tabularData.length >= longestList) return false
    const row = rowFrom(obj)
    if (row.key && tabularData.some(({ key }) => key === row.key)) return false
    // Rows that two children add at the same moment get the same order on all pages.
    const place = tabularData.findIndex(
      ({ key = '' }, place) => place >= Number(idx) && key > (row.key ?? ''),
    )
    tabularData.splice(place < 0 ? tabularData.length : place, 0, row)
    return true
  },

  removeTableData(page, { idx, key }) {
    const place = placeOf(page.tabularData, idx, key)
    if (!isIn(page.tabularData, place)) return false
    const { header, data } = page.jsonData
    page.tabularData.splice(place, 1)
    page.jsonData = csvTable(
      header,
      data.filter((_, index) => index !== place),
    )
    return true
  },

  swapData(page, { a, b }) {
    if (!isIn(page.tabularData, a) || !isIn(page.tabularData, b)) return false
    const table = tableFromChart(page) // its further columns move along
    swap(table.data, a, b)
    swap(page.tabularData, a, b)
    page.jsonData = table
    return true
  },

  swapColumn(page, { a, b }) {
    if (!isIn(page.jsonData.header, a) || !isIn(page.jsonData.header, b)) return false
    const table = tableFromChart(page)
    swap(table.header, a, b)
    page.jsonData = table
    chartFromTable(page)
    return true
  },

  updateLabel({ pref }, { value, axis }) {
    if (!isText(value) || !isAxis(axis)) return false
    pref.labels[axis] = value
    return true
  },

  updateChartColor({ pref }, { color, type }) {
    if (!isColour(color) || (type !== 'stroke' && type !== 'fill')) return false
    pref.chartColor[type] = color
    return true
  },

  updateChartType(page, { chartType }) {
    if (!isChartType(chartType)) return false
    page.pref.chartType = chartType
    if (chartType === 'csvMode') page.jsonData = tableFromChart(page)
    return true
  },

  updateTextColor(page, { selectedFontIdx, color }) {
    return isColour(color) && changeFont(page, selectedFontIdx, () => ({ color }))
  },

  updateFontFamily(page, { selectedFontIdx, family }) {
    return isFamily(family) && changeFont(page, selectedFontIdx, () => ({ fontfamily: family }))
  },

  updateFontSize(page, { selectedFontIdx, value }) {
    if (value !== 2 && value !== -2) return false
    return changeFont(page, selectedFontIdx, ({ fontsize }) => ({
      fontsize: fontSizeWithin(fontsize + value),
    }))
  },

  togglePalette(page, { configActive, textPalActive }) {
    page.configActive = configActive === true
    page.textPalActive = textPalActive === true && !page.configActive
    return true
  },
}

/** Runs a command of another child. */
export const executeSent = (page: SharedPage, action: unknown, data: unknown): boolean =>
  execute(page, action, shortened(data))

/** Runs a command; false when it is none, and nothing has changed. */
export function execute(page: SharedPage, action: unknown, data: unknown): boolean {
  if (!isText(action) || !Object.hasOwn(commands, action) || !isRecord(data)) return false
  return (commands[action as Action] as Commands['init'])(page, data)
}

function changeFont(page: SharedPage, index: unknown, change: (font: Font) => Partial<Font>): boolean {
  if (!isIn([...lettered], index)) return false
  page.selectedFontIdx = index
  const font = page.pref.font[lettered[index]!]
  Object.assign(font, change(font))
  return true
}

function swap<T>(list: T[], a: number, b: number) {
  ;[list[a], list[b]] = [list[b]!, list[a]!]
}
