import type { TimeOfDay } from './timeofday'

/** The places of the world palette, in its order, with the keys of their names. */
export const timezoneKeys: Record<string, string> = {
  local: 'TimezoneLocal',
  'Etc/UTC': 'TimezoneUTC',
  'Asia/Kolkata': 'TimezoneAsiaKolkata',
  'Asia/Dubai': 'TimezoneAsiaDubai',
  'Asia/Singapore': 'TimezoneAsiaSingapore',
  'Asia/Bangkok': 'TimezoneAsiaBangkok',
  'Asia/Shanghai': 'TimezoneAsiaShanghai',
  'Asia/Hong_Kong': 'TimezoneAsiaHongKong',
  'Asia/Seoul': 'TimezoneAsiaSeoul',
  'Asia/Tokyo': 'TimezoneAsiaTokyo',
  'Europe/London': 'TimezoneEuropeLondon',
  'Europe/Paris': 'TimezoneEuropeParis',
  'Europe/Rome': 'TimezoneEuropeRome',
  'Europe/Berlin': 'TimezoneEuropeBerlin',
  'Europe/Madrid': 'TimezoneEuropeMadrid',
  'Europe/Moscow': 'TimezoneEuropeMoscow',
  'Africa/Cairo': 'TimezoneAfricaCairo',
  'Africa/Nairobi': 'TimezoneAfricaNairobi',
  'Africa/Johannesburg': 'TimezoneAfricaJohannesburg',
  'America/New_York': 'TimezoneAmericaNewYork',
  'America/Chicago': 'TimezoneAmericaChicago',
  'America/Denver': 'TimezoneAmericaDenver',
  'America/Los_Angeles': 'TimezoneAmericaLosAngeles',
  'America/Toronto': 'TimezoneAmericaToronto',
  'America/Mexico_City': 'TimezoneAmericaMexicoCity',
  'America/Sao_Paulo': 'TimezoneAmericaSaoPaulo',
  'America/Argentina/Buenos_Aires': 'TimezoneAmericaBuenosAires',
  'Australia/Sydney': 'TimezoneAustraliaSydney',
  'Australia/Melbourne': 'TimezoneAustraliaMelbourne',
  'Pacific/Auckland': 'TimezonePacificAuckland',
}

/** The name that the browser knows a zone by; none for the zone of this computer. */
export const timeZoneOf = (id: string): string | undefined => (id === 'local' ? undefined : id)

export function isTimezone(id: unknown): id is string {
  try {
    return typeof id === 'string' && Boolean(new Intl.DateTimeFormat('en', { timeZone: timeZoneOf(id) }))
  } catch {
    return false
  }
}

export function timeIn(id: string, now: Date): TimeOfDay {
  const { hour, minute, second } = wallClock(id, now)
  return { hours: hour!, minutes: minute!, seconds: second! }
}

/** East of Greenwich is positive. */
export function getUtcOffsetMinutes(id: string, now: Date): number {
  const { year, month, day, hour, minute, second } = wallClock(id, now)
  const there = Date.UTC(year!, month! - 1, day, hour, minute, second)
  return Math.round((there - now.getTime()) / 60_000)
}

/** "UTC+5:30", "UTC-3", "UTC+0". */
export function formatUtcOffset(minutes: number): string {
  const size = Math.abs(minutes)
  const rest = size % 60 ? `:${String(size % 60).padStart(2, '0')}` : ''
  return `UTC${minutes < 0 ? '-' : '+'}${Math.floor(size / 60)}${rest}`
}

export interface SameTime {
  offset: number
  ids: string[]
}

/** The places of the world from west to east, those with the same time together. */
export function placesByOffset(now: Date): SameTime[] {
  const groups = new Map<number, string[]>()
  for (const id of Object.keys(timezoneKeys)) {
    if (id === 'local') continue
    const offset = getUtcOffsetMinutes(id, now)
    groups.set(offset, [...(groups.get(offset) ?? []), id])
  }
  return [...groups].map(([offset, ids]) => ({ offset, ids })).sort((a, b) => a.offset - b.offset)
}

const formats = new Map<string, Intl.DateTimeFormat>()

/** What calendar and clock show there, as numbers. */
function wallClock(id: string, now: Date): Partial<Record<string, number>> {
  let format = formats.get(id)
  if (!format) {
    format = new Intl.DateTimeFormat('en-US', {
      timeZone: timeZoneOf(id),
      hourCycle: 'h23',
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
    })
    formats.set(id, format)
  }
  return Object.fromEntries(format.formatToParts(now).map(({ type, value }) => [type, Number(value)]))
}
