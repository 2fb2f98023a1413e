// @vitest-environment happy-dom
import { beforeAll, expect, it, vi } from 'vitest'

const asked: string[] = []
let localization: typeof import('./localization')

// A language without a table: the page starts in English.
beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  localStorage.setItem('vorla_settings', '{"language":"xx-YY"}')
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address)
    const table = {
      Ago: '{{time}} ago',
      Ago_short: '{{time}} ago',
      Submitted: 'Done{{time}} ago',
      TimeAndMore: '{{time}}, {{more}}',
      Hours_one: '{{count}} hour',
      Hours_other: '{{count}} hours',
      Hours_other_short: '{{count}} h',
      Minutes_other: '{{count}} minutes',
      Name: '{{name}}',
    }
    return Response.json(table, { status: address.includes('/en.json') ? 200 : 404 })
  })
  localization = await import('./localization')
  await localization.init()
})

it('falls back to English once', () => {
  expect(asked).toEqual(['./locales/xx.json', './locales/en.json'])
  expect(localization.language).toBe('xx')
  expect(localization.t('Name', { name: 'A & <b>' })).toBe('A & <b>')
  expect(localization.t('A key: with. marks')).toBe('A key: with. marks')
})

const hour = 3600
const day = 24 * hour

it.each([
  [30, 2, false, undefined, 'SecondsAgo'],
  [30, 2, true, undefined, 'SecondsAgo_short'],
  [-500, 2, false, 'Submitted', 'SecondsSubmitted'],
  [hour, 2, false, undefined, ' 1 hour ago'],
  [2 * hour + 300, 2, false, undefined, ' 2 hours, 5 minutes ago'],
  [2 * hour, 2, true, undefined, ' 2 h ago'],
  [day + 1800, 2, false, undefined, ' Days ago'],
  [day + 1800, 0, false, 'Submitted', 'Done Days, 30 minutes ago'],
  [400 * day, 2, false, undefined, ' Years, Months ago'],
])('says how long %d seconds are', (seconds, levels, isSmall, stem, text) => {
  vi.useFakeTimers({ now: 1e12 })
  expect(localization.timestampToElapsedString(1e12 - seconds * 1000, levels, isSmall, stem)).toBe(text)
  vi.useRealTimers()
})

it.each([
  [undefined, '-'],
  [0, '-'],
  [1024, '1024 ShortForBytes'],
  [1536, '2 ShortForKilobytes'],
  [1_048_576, '1024 ShortForKilobytes'],
  [5_000_000, '5 ShortForMegabytes'],
])('says how much %s bytes are', (bytes, text) => {
  expect(localization.getFormattedSize(bytes)).toBe(text)
})
