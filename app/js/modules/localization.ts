import i18next from 'i18next'
import I18NextVue from 'i18next-vue'
import type { App } from 'vue'
import { getUser } from './record'

/** The user's language, else the browser's. It is chosen once; a change reloads the page. */
export const language = (getUser()?.language || navigator.language).split('-')[0]!

export async function init(): Promise<void> {
  const table = await loadTable(language)
  if (table) return start(language, table)
  console.log('Cannnot load language', language)
  const english = await loadTable('en')
  if (!english) console.log("Failed to load any language, including the fallback 'english'")
  // Even then the page starts: its pictures work without words.
  return start('en', english ?? {})
}

/** Gives every screen `$t`, and the page the direction of its writing. */
export function useI18n(root: App): void {
  root.use(I18NextVue, { i18next })
  document.documentElement.lang = i18next.language
  document.documentElement.dir = i18next.dir()
}

/**
 * The text of a key. Values go in as they are; where the text is shown as markup, also give
 * `interpolation: { escapeValue: true }`.
 */
export const t = (key: string, values?: Record<string, unknown>): string =>
  i18next.isInitialized ? i18next.t(key, values) : ''

const units = [
  ['Years', 356 * 86_400],
  ['Months', 30 * 86_400],
  ['Weeks', 604_800],
  ['Days', 86_400],
  ['Hours', 3600],
  ['Minutes', 60],
] as const

/** Like "2 hours, 5 minutes ago", counting `maxlevel` units from the largest that isn't 0. */
export function timestampToElapsedString(
  timestamp: number,
  maxlevel: number,
  issmall = false,
  ago_string = 'Ago',
): string {
  const suffix = issmall ? '_short' : ''
  let left = (Date.now() - timestamp) / 1000
  let level = 0
  let time = ''
  for (const [unit, seconds] of units) {
    const count = Math.floor(left / seconds)
    if (count > 0) {
      time += `${level > 0 ? ',' : ''} ${count} ${t(`${unit}_${count === 1 ? 'one' : 'other'}${suffix}`)}`
      left -= count * seconds
    }
    if (time && ++level === maxlevel) break
  }
  return time ? t(ago_string + suffix, { time }) : t(`Seconds${ago_string}${suffix}`)
}

export function getFormattedSize(bytes?: number | null): string {
  if (!bytes) return '-'
  if (bytes > 1024 ** 2) return `${Math.round(bytes / 1024 ** 2)} ${t('ShortForMegabytes')}`
  if (bytes > 1024) return `${Math.round(bytes / 1024)} ${t('ShortForKilobytes')}`
  return `${bytes} ${t('ShortForBytes')}`
}

async function loadTable(code: string): Promise<Record<string, string> | null> {
  try {
    const response = await fetch(`./locales/${code}.json`)
    return response.ok ? await response.json() : null
  } catch {
    return null
  }
}

const start = async (code: string, table: Record<string, string>) =>
  void (await i18next.init({
    lng: code,
    resources: { [code]: { translation: table } },
    fallbackLng: false,
    // Keys and values are plain texts; Vue escapes what it shows.
    keySeparator: false,
    nsSeparator: false,
    interpolation: { escapeValue: false },
  }))
