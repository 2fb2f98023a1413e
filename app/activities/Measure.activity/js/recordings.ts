import { fields, isList, isText } from 'vorla-web/kit/checks'
import { dateLanguages, type L10n } from 'vorla-web/l10n'
import { intervals, type Scope } from './scope'

/** What was measured from one start to its stop. Journals hold it as it is. */
export interface Recording {
  mode: 'Time' | 'Frequency'
  /** Seconds from one value to the next. */
  interval: number
  /** When it began, as "2024-3-5 9:4:7". */
  date: string
  /** With two decimals. */
  data: string[]
}

export const newRecording = ({ view, interval }: Scope, now: Date): Recording => ({
  mode: view === 'time' ? 'Time' : 'Frequency',
  interval,
  date:
    [now.getFullYear(), now.getMonth() + 1, now.getDate()].join('-') +
    ` ${[now.getHours(), now.getMinutes(), now.getSeconds()].join(':')}`,
  data: [],
})

export const intervalText = (interval: number | string, text: L10n['get']): string =>
  interval === 300
    ? text('IntervalMinute', { interval: 5 })
    : text('IntervalSecond', {
        interval:
          typeof interval === 'number'
            ? interval.toLocaleString(dateLanguages(), { numberingSystem: 'latn' })
            : interval,
      })

/** How loud it is: the mean distance from silence. */
export const loudness = (samples: ArrayLike<number>): number =>
  Array.from(samples).reduce((sum, sample) => sum + Math.abs(sample), 0) / samples.length

/** The names above the columns. */
export type Headings = Record<'session' | 'mode' | 'date' | 'interval' | 'value', string>

export function csvOf(recordings: readonly Recording[], names: Headings): string {
  const rows = recordings.flatMap(({ mode, date, interval, data }, index) =>
    (data.length ? data : ['-']).map((value, at) => [index + 1, mode, date, interval, at, value]),
  )
  const heading = [names.session, names.mode, names.date, names.interval, 'S.No', names.value]
  return [heading, ...rows].map((row) => `${row.join(';')}\n`).join('')
}

const longest = 10_000_000

export function isRecording(value: unknown): value is Recording {
  const { mode, interval, date, data } = fields(value)
  return (
    (mode === 'Time' || mode === 'Frequency') &&
    (intervals as readonly unknown[]).includes(interval) &&
    isText(date, 40) &&
    isList(data, longest, (item): item is string => isText(item, 40))
  )
}
