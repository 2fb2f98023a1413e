import { text } from 'vorla-web/components/text'
import { exportToJournal } from 'vorla-web/kit/journal'
import type { Chart } from './chart'
import { jsonToCsv } from './csv'
import { tableFromChart } from './table'

export const chartActivity = 'org.kestwold.ChartActivity'

export const titleOr = (title: string | null | undefined, otherwise: string): string =>
  title && title !== 'undefined' ? title : otherwise

const nameOf = ({ activityTitle }: Chart) => titleOr(activityTitle, 'Chart Data').replace(/\.csv$/, '')

/** Puts a picture of the chart into the journal. */
export const exportAsImage = (chart: Chart, picture: string): Promise<boolean> =>
  exportToJournal({
    text: picture,
    mimetype: 'image/png',
    title: nameOf(chart),
    done: text('exportImage'),
  })

/** Puts the names and numbers into the journal, for Chart and for other programs. */
export function exportAsCsv(chart: Chart): Promise<boolean> {
  const { header, data } = tableFromChart(chart)
  return exportToJournal({
    text: jsonToCsv(data, header) ?? '',
    mimetype: 'text/csv',
    title: `${nameOf(chart)}.csv`,
    activity: chartActivity,
    done: text('exportedLogAsCSV'),
  })
}
