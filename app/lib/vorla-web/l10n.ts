import { environment, type Environment } from './env'
import { loadJson } from './kit/files'
import { tableOf } from './languages'

/** A text for each key. */
export type Table = Record<string, string>

export interface L10nOptions {
  /** Where the tables lie, as seen from the page. */
  folder?: string
  /** Tells the page that a language is there: the window event "localized" if left out. */
  announce?(): void
}

export interface L10n {
  /** Settles when the work has begun; texts are there with the window event "localized". */
  init(language: string): Promise<void>
  switchTo(language: string): void
  /** The text of a key, in English if need be; the key itself when there is none. */
  get(key: string, values?: Record<string, unknown>, namespace?: string): string
  find(key: string, values?: Record<string, unknown>): string | undefined
  getLanguage(): string
  /** All texts of the current language. */
  table(): Table
  loadLanguageResource(language: string): Promise<Table | null>
  /** Adds `<path>/<language>.json` under a name of its own. */
  loadExternalResource(namespace: string, path: string): Promise<Table | null>
  /** Puts the texts into all elements that name a key in `data-i18n`. */
  updateDocument(): void
  language: { direction: 'ltr' | 'rtl'; [member: string]: unknown }
}

const fallback = 'en'
const own = 'translation'
const writtenFromTheRight = ['ar', 'dv', 'fa', 'he', 'ku', 'ps', 'sd', 'ug', 'ur', 'yi']

let latest: L10n | null = null

/** The texts that the page has made for itself; the tour speaks with them. */
export const pageTexts = (): L10n | null => latest

/** The texts of one page. */
export function createL10n({ folder = './locales/', announce = localized }: L10nOptions = {}): L10n {
  const tables = new Map<string, Table>() // "namespace/language"
  let current = fallback
  let wanted = fallback
  let namespace = own

  const textOf = (key: string, from = namespace, count?: unknown): string | undefined => {
    for (const language of [current, fallback]) {
      const table = tables.get(`${from}/${language}`)
      const form = table && formOf(table, key, count, language)
      if (table && form !== undefined) return table[form]
    }
    return undefined
  }

  function makeCurrent(language: string) {
    current = language
    document.documentElement.lang = language.replace('_', '-')
    announce()
  }

  const l10n: L10n = {
    language: { direction: 'ltr' },

    async init(language) {
      l10n.language.direction = writtenFromTheRight.includes(tableOf(language)) ? 'rtl' : 'ltr'
      l10n.switchTo(language)
    },

    switchTo(asked) {
      const language = (wanted = tableOf(asked))
      if (tables.has(`${own}/${language}`)) return makeCurrent(language)
      console.log(`Loading ${language} language`)
      void l10n.loadLanguageResource(language).then((table) => {
        if (table) tables.set(`${own}/${language}`, table)
        if (wanted !== language) return // another one was asked for meanwhile
        if (table || language === fallback) return makeCurrent(language)
        return l10n.init(fallback)
      })
    },

    get(key, values, from = own) {
      namespace = from
      return fill(textOf(key, from, values?.count) ?? key, values)
    },

    find(key, values) {
      const text = textOf(key, own, values?.count)
      return text === undefined ? undefined : fill(text, values)
    },

    getLanguage: () => current,

    table: () => tables.get(`${own}/${current}`) ?? {},

    loadLanguageResource: (language) =>
      loadTable(`${folder.replace(/\/?$/, '/')}${language}.json`, `${language} language:`),

    async loadExternalResource(name, path) {
      const language = current
      const address = `${path.replace(/\/$/, '')}/${language}.json`
      const table = await loadTable(address, address)
      if (table) tables.set(`${name}/${language}`, table)
      return table
    },

    updateDocument() {
      for (const element of document.querySelectorAll<HTMLElement>('[data-i18n]')) {
        const key = element.dataset.i18n!
        const text = textOf(key)
        const title = textOf(`${key}.title`)
        if (text !== undefined) element.innerHTML = text
        if (title !== undefined) element.title = title
      }
    },
  }
  latest = l10n
  return l10n
}

const localized = () => window.dispatchEvent(new Event('localized'))

/** The user's language, else that of the browser. */
export const languageOf = ({ user }: Environment): string => user?.language || navigator.language

/** For dates: the user's language as her computer writes it, which knows whether the day or the month comes first. */
export function dateLanguages(): string[] {
  const language = languageOf(environment()).replace('_', '-')
  return [...navigator.languages.filter((one) => tableOf(one) === tableOf(language)), language]
}

/** With what Arabic adds, "31/12/2026" stands the wrong way round in a line of another direction. */
const withoutMarks = (text: string) => text.replace(/[\u061C\u200E\u200F]/g, '')

/** A day in numbers, as the user's computer writes it, and the time if it matters. */
export function dateInNumbers(time: number, withTime = false): string {
  const date = new Date(time)
  const languages = dateLanguages()
  return withoutMarks(withTime ? date.toLocaleString(languages) : date.toLocaleDateString(languages))
}

/** A part of the whole as the user writes it: "37.50%", "37,50 %". */
export const inPercent = (share: number, leastDigits = 0): string =>
  withoutMarks(
    share.toLocaleString(dateLanguages(), {
      style: 'percent',
      minimumFractionDigits: leastDigits,
      maximumFractionDigits: 2,
      numberingSystem: 'latn', // as children write them in every field
    }),
  )

/** Of the same thing in several languages, the one for the user; English if hers is missing. */
export const inUserLanguage = <T>(versions: { en: T; [language: string]: T }): T =>
  versions[tableOf(languageOf(environment()))] ?? versions.en

/**
 * The key under which a table has a text. One that says how many there are may have a form for each kind of
 * number that its language tells apart: "Days_one", "Days_few", "Days_other".
 */
export function formOf(table: Table, key: string, count: unknown, language: string): string | undefined {
  const has = (one: string) => Object.hasOwn(table, one)
  if (typeof count !== 'number') return has(key) ? key : undefined
  const form = new Intl.PluralRules(language.replace('_', '-')).select(count)
  return [`${key}_${form}`, `${key}_other`, key].find(has)
}

/** `{{name}}` gives way to the value of that name, as it stands. */
export const fill = (text: string, values: Record<string, unknown> = {}): string =>
  text.replace(/\{\{\s*([\w.]+)\s*\}\}/g, (place, name) =>
    values[name] === undefined || values[name] === null ? place : String(values[name]),
  )

export const elapsedUnits: [key: string, seconds: number][] = [
  ['Years', 356 * 86_400],
  ['Months', 30 * 86_400],
  ['Weeks', 7 * 86_400],
  ['Days', 86_400],
  ['Hours', 3_600],
  ['Minutes', 60],
]

/** How long ago something was, in its largest unit; with more levels also the units right below it. */
export function elapsed(ms: number, get: L10n['get'], levels = 2): string {
  const largest = elapsedUnits.findIndex(([, seconds]) => ms / 1000 >= seconds)
  if (largest < 0) return get('SecondsAgo')
  let rest = ms / 1000
  const parts = elapsedUnits.slice(largest, largest + levels).flatMap(([key, seconds]) => {
    const count = Math.floor(rest / seconds)
    rest -= count * seconds
    return count > 0 ? get(key, { count }) : []
  })
  return get('Ago', { time: ` ${parts.reduce((time, more) => get('TimeAndMore', { time, more }))}` })
}

async function loadTable(address: string, name: string): Promise<Table | null> {
  try {
    return await loadJson(address)
  } catch (error) {
    console.log(`Failed to load ${name} ${error}`)
    return null
  }
}
