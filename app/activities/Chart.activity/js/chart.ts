import type { Cells } from './csv'

export const drawnTypes = ['line', 'horizontalBar', 'bar', 'pie'] as const
export const fontFamilies = ['Arial', 'Comic Sans MS', 'Verdana'] as const
export const lettered = ['title', 'labels', 'tick'] as const
export const fontSizes = { smallest: 10, largest: 55 }

export type DrawnType = (typeof drawnTypes)[number]
/** In "csvMode" the child sees the table instead. */
export type ChartType = DrawnType | 'csvMode'
export type Axis = 'x' | 'y'
export type ChartTitle = 'title' | Axis
export type ChartColor = { stroke: string; fill: string }
export type Lettered = (typeof lettered)[number]

export interface Row {
  x: string | number
  y: string
  /** A row that was added: the same on the pages of all who share the chart, wherever it stands there. */
  key?: string
}

export interface Font {
  fontsize: number
  fontfamily: (typeof fontFamilies)[number]
  color: string
}

export interface Preferences {
  chartType: ChartType
  chartColor: ChartColor
  /** Titles of the horizontal and the vertical axis. */
  labels: Record<Axis, string>
  font: { propertyOrder: Lettered[] } & Record<Lettered, Font>
}

/**
 * The first column holds the labels, the second the values; the others are only kept. A table is replaced,
 * never changed: frozen, it is spared the page's watch over every cell.
 */
export interface CsvTable {
  readonly header: string[]
  readonly data: Cells[]
}

export const csvTable = (header: string[], data: Cells[]): CsvTable => Object.freeze({ header, data })

export interface Chart {
  tabularData: Row[]
  pref: Preferences
  activityTitle: string
  isCsvFile: boolean
  jsonData: CsvTable
}

export const newChart = (chartColor: ChartColor, activityTitle: string): Chart => ({
  tabularData: [],
  pref: {
    chartType: 'bar',
    chartColor: { ...chartColor },
    labels: { x: '', y: '' },
    font: {
      propertyOrder: [...lettered],
      title: { fontsize: 26, fontfamily: 'Arial', color: '#005fe4' },
      labels: { fontsize: 22, fontfamily: 'Arial', color: '#555555' },
      tick: { fontsize: 14, fontfamily: 'Arial', color: '#282828' },
    },
  },
  activityTitle,
  isCsvFile: false,
  jsonData: csvTable([], []),
})

/** Three of six examples, in any order. */
export function exampleRows(nameOf: (example: number) => string, chance = Math.random): Row[] {
  const examples = [1, 2, 3, 4, 5, 6]
  return Array.from({ length: 3 }, () => {
    const [example] = examples.splice(Math.floor(chance() * examples.length), 1)
    return { x: nameOf(example!), y: String(example! + 6) }
  })
}

/** Null where a row holds no number; nothing typed counts as 0. */
export const signValues = (rows: Row[]): (number | null)[] =>
  rows.map(({ y }) => {
    if (y === '') return 0
    const number = /^\s*-?(\d+\.?\d*|\.\d+)/.exec(y)
    return number && Number(number[0])
  })

export const absValues = (rows: Row[]): (number | null)[] =>
  signValues(rows).map((value) => value && Math.abs(value))
