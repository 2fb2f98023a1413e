import { text } from 'vorla-web/components/text'
import type { TourStep } from 'vorla-web/tour'

/** What has to be open while a step speaks of it. */
export type TourPart = 'table' | 'fonts' | 'exports'
type Side = TourStep['position']

const steps: [element: string, side: Side, title: string, intro: string, part?: TourPart][] = [
  ['', 'auto', 'ChartActivity', 'TutoExplainContent'],
  ['#activity-button', 'bottom', 'ChartActivity', 'TutoChartTitle'],
  ['#add-button', 'bottom', 'AddValue', 'TutoAddData'],
  ['#remove-button', 'bottom', 'RemoveValue', 'TutoRemoveButton'],
  ['', 'auto', 'ChartActivity', 'TutoChartType'],
  ['#line-chart-button', 'bottom', 'LineChart', 'Lines'],
  ['#horizontalBar-chart-button', 'bottom', 'HorizontalBarChart', 'HorizontalBars'],
  ['#bar-chart-button', 'bottom', 'VerticalBarChart', 'VerticalBars'],
  ['#pie-chart-button', 'bottom', 'PieChart', 'PieChartText'],
  ['#csv-button', 'bottom', 'ViewCsv', 'TutoViewCsv'],
  ['#header0', 'right', 'ViewCsv', 'TutoCsvColumn1', 'table'],
  ['#header1', 'right', 'ViewCsv', 'TutoCsvColumn2', 'table'],
  ['#csv-view .up-button', 'top', 'ViewCsv', 'TutoCsvLeftArr', 'table'],
  ['#csv-view .down-button', 'top', 'ViewCsv', 'TutoCsvRightArr', 'table'],
  ['#config-button', 'bottom', 'Configs', 'TutoConfig'],
  ['#text-palette-button', 'bottom', 'TextPalette', 'TextPaletteText'],
  ['#title-font-button', 'bottom', 'TitleFont', 'TitleFontText', 'fonts'],
  ['#labels-font-button', 'bottom', 'LabelsFont', 'LabelsFontText', 'fonts'],
  ['#tick-font-button', 'bottom', 'TickFont', 'TickFontText', 'fonts'],
  ['#font-button', 'bottom', 'SelectFont', 'SelectFontText', 'fonts'],
  ['#text-color', 'bottom', 'FontColor', 'FontColorText', 'fonts'],
  ['#export-img-button', 'bottom', 'SaveImage', 'TutoSaveImage', 'exports'],
  ['#export-csv-button', 'bottom', 'exportAsCSV', 'TutoExportCsv', 'exports'],
]

export function tour(show: (part?: TourPart) => void): TourStep[] {
  const intros: Record<string, string> = {
    TutoCsvColumn2: `${text('TutoCsvColumn2')} ${text('TutoCsvNumOnly')}`,
  }
  return steps.map(([element, position, title, intro, part]) => ({
    ...(element && { element }),
    position,
    title: text(title),
    intro: intros[intro] ?? text(intro),
    ...(element.startsWith('#header') && { boxHeight: window.innerHeight - 95 }),
    onShow: () => show(part),
  }))
}
