import { expect, it } from 'vitest'
import type { Metadata } from '../../modules/journal'
import { everything, forServer, forStatistics, isFiltered, search, type JournalQuery } from './query'

const at = (day: number, time: string) =>
  new Date(`2026-03-${String(day).padStart(2, '0')}T${time}`).getTime()
const now = at(20, '00:30')

const journal = [
  { title: 'My House', activity: 'paint', timestamp: at(20, '00:10'), keep: 1, textsize: 5 },
  { title: 'Song', activity: 'music', timestamp: at(19, '23:59'), keep: 0, dueDate: 5, assignmentId: 'a' },
  { title: 'Tree house', activity: 'paint', timestamp: at(13, '08:00'), textsize: 900, dueDate: 9 },
  { activity: 'music', timestamp: at(1, '12:00'), textsize: 70 },
].map((metadata, index) => ({ objectId: 'hsto'[index]!, metadata: metadata as Metadata }))

const found = (query: Partial<JournalQuery>) =>
  search(journal, { ...everything, ...query }, now)
    .map(({ objectId }) => objectId)
    .join('')

it.each<[string, Partial<JournalQuery>]>([
  ['hsto', {}],
  ['ht', { text: 'HOUSE' }],
  ['h', { favorite: true }],
  ['s', { assignment: true }],
  ['ht', { activity: 'paint' }],
  ['h', { changed: 'Today' }],
  ['hs', { changed: 'SinceYesterday' }],
  ['hst', { changed: 'PastWeek' }],
  ['hsto', { changed: 'PastMonth' }],
  ['tohs', { sort: 'textsize' }],
  ['tsho', { sort: 'dueDate' }],
  ['', { text: 'song', activity: 'paint' }],
])('finds "%s" for %o', (expected, query) => expect(found(query)).toBe(expected))

it('asks a server the same, and leaves out what is not asked', () => {
  const query: JournalQuery = {
    ...everything,
    text: ' a ',
    favorite: true,
    activity: 'paint',
    changed: 'Today',
  }
  const midnight = at(20, '00:00')
  expect(forServer(query, now)).toEqual({
    title: ' a ',
    favorite: true,
    typeactivity: 'paint',
    stime: midnight,
    sort: 'timestamp',
  })
  expect(forStatistics(query, now)).toBe(`q= a &favorite=true&type=paint&time=${midnight}&sort=timestamp`)
})

it('counts another order as a filter', () => {
  expect([isFiltered(everything), isFiltered({ ...everything, sort: 'creation_time' })]).toEqual([
    false,
    true,
  ])
})
