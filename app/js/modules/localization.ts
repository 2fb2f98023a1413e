import i18next from 'i18next'
import I18NextVue from 'i18next-vue'
import type { App } from 'vue'
import { loadJson } from 'vorla-web/kit/files'
import { elapsed } from 'vorla-web/l10n'
import { tableOf } from 'vorla-web/languages'
import { getUser } from './user/record'

/** The user's language, else the browser's. It is chosen once; a change reloads the page. */
export const language = tableOf(getUser()?.language || navigator.language)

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

/** Like "2 hours, 5 minutes ago", counting `maxlevel` units from the largest that isn't 0. */
export function timestampToElapsedString(
  timestamp: number,
  maxlevel: number,
  issmall = false,
  ago_string = 'Ago',
): string {
  const get = (key: string, values?: Record<string, unknown>) => {
    const stem = key.replace('Ago', ago_string)
    if (!issmall || key === 'TimeAndMore') return t(stem, values)
    // Shortened words don't change with the number.
    const form = values?.count === undefined ? '' : values.count === 1 ? '_one' : '_other'
    return t(`${stem}${form}_short`, values)
  }
  return elapsed(Date.now() - timestamp, get, maxlevel || Infinity)
}

export function getFormattedSize(bytes?: number | null): string {
  if (!bytes) return '-'
  if (bytes > 1024 ** 2) return `${Math.round(bytes / 1024 ** 2)} ${t('ShortForMegabytes')}`
  if (bytes > 1024) return `${Math.round(bytes / 1024)} ${t('ShortForKilobytes')}`
  return `${bytes} ${t('ShortForBytes')}`
}

async function loadTable(code: string): Promise<Record<string, string> | null> {
  try {
    return await loadJson(`./locales/${code}.json`)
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
