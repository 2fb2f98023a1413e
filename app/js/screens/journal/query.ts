import type { Listed, ListOptions } from '../../modules/journal'

/** What a child asks of a journal: which entries, and in which order. */
export interface JournalQuery {
  /** A part of the title. */
  text: string
  favorite: boolean
  assignment: boolean
  /** Bundle id; none for all activities. */
  activity?: string
  changed: DateRange
  sort: SortKey
}

/** Each is also the key of its text. */
export const dateRanges = ['Anytime', 'Today', 'SinceYesterday', 'PastWeek', 'PastMonth'] as const
export type DateRange = (typeof dateRanges)[number]

/** Always the newest or largest first. */
export type SortKey = 'timestamp' | 'creation_time' | 'textsize' | 'dueDate'

export const everything: Readonly<JournalQuery> = {
  text: '',
  favorite: false,
  assignment: false,
  changed: 'Anytime',
  sort: 'timestamp',
}

const day = 86_400_000
const daysBeforeToday = { Today: 0, SinceYesterday: 1, PastWeek: 7, PastMonth: 30 }

/** The moment from which on changes count: a midnight, in milliseconds. */
export const changedSince = (range: DateRange, now: number): number | undefined =>
  range === 'Anytime' ? undefined : new Date(now).setHours(0, 0, 0, 0) - daysBeforeToday[range] * day

export const isFiltered = ({ text, favorite, assignment, activity, changed, sort }: JournalQuery): boolean =>
  !!(text || favorite || assignment || activity) || changed !== 'Anytime' || sort !== 'timestamp'

/** The answer of a journal that is on this device. */
export function search<Entry extends Listed>(entries: Entry[], query: JournalQuery, now: number): Entry[] {
  const since = changedSince(query.changed, now)
  const text = query.text.toLowerCase()
  return entries
    .filter(
      ({ metadata: { activity, keep, assignmentId, title, timestamp } }) =>
        (!query.activity || activity === query.activity) &&
        (!query.favorite || keep) &&
        (!query.assignment || assignmentId) &&
        (since === undefined || Number(timestamp) >= since) &&
        (!text ||
          String(title ?? '')
            .toLowerCase()
            .includes(text)),
    )
    .toSorted((one, other) => rank(other, query.sort) - rank(one, query.sort) || 0)
}

/** Entries without a due date come after those with one. */
function rank({ metadata }: Listed, key: SortKey): number {
  const value = Number(metadata[key] ?? NaN)
  if (!isNaN(value)) return value
  return key === 'textsize' ? 0 : -Infinity
}

/** The same question to a server. */
export const forServer = (query: JournalQuery, now: number): ListOptions => ({
  typeactivity: query.activity,
  title: query.text,
  stime: changedSince(query.changed, now),
  favorite: query.favorite || undefined,
  assignment: query.assignment || undefined,
  sort: query.sort,
})

/** The same question as the statistics write it. */
export function forStatistics(query: JournalQuery, now: number): string {
  const since = changedSince(query.changed, now)
  return [
    `q=${query.text}`,
    query.favorite && 'favorite=true',
    query.assignment && 'assignment=true',
    query.activity && `type=${query.activity}`,
    since !== undefined && `time=${since}`,
    `sort=${query.sort}`,
  ]
    .filter(Boolean)
    .join('&')
}
