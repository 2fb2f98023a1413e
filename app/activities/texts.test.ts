import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { describe, expect, it } from 'vitest'
import { languages } from 'vorla-web/languages'
import { faultsOf } from '../../test/tables'

// A table stands alone: what it lacks would be shown as a key.

type Table = Record<string, string>

const filesOf = (folder: string) =>
  existsSync(folder) ? readdirSync(folder, { recursive: true, encoding: 'utf8' }) : []
const activities = filesOf(import.meta.dirname)
  .filter((name) => /^[^\\/]+[\\/]locales$/.test(name))
  .map((name) => join(import.meta.dirname, name, '..'))

/** What a language says in the very words of the English text; anything else that is equal was forgotten. */
const alike = new Set(
  readFileSync(join(import.meta.dirname, 'alike.txt'), 'utf8')
    .trim()
    .split('\n')
    .flatMap((line) => {
      const [, language, words] = /^(\w+): (.*)$/.exec(line)!
      return words!.split(' | ').map((word) => `${language}.json: ${word}`)
    }),
)

/** Their words and voices were made for these alone. */
const fewer: Record<string, string[]> = {
  Exerciser: ['en', 'es', 'fr'],
  RovuRurer: ['en', 'fr', 'pt_BR'],
}

describe.each(activities)('%s', (folder) => {
  const read = (name: string) => readFileSync(join(folder, name), 'utf8')
  const tables = Object.fromEntries(
    readdirSync(join(folder, 'locales')).map((name) => [name, JSON.parse(read(`locales/${name}`)) as Table]),
  )
  const english = tables['en.json']!

  it('speaks every language', () => {
    const spoken = fewer[basename(folder, '.activity')] ?? languages.map(([code]) => code)
    expect(Object.keys(tables).sort()).toEqual(spoken.map((code) => `${code}.json`).sort())
  })

  it('says everything in each of its languages', () => {
    const wrong = Object.entries(tables).flatMap(([name, table]) =>
      faultsOf(table, english, name.replace('.json', '')).map((key) => `${name}: ${key}`),
    )
    expect(wrong).toEqual([])
  })

  it('leaves no text in English', () => {
    const { 'en.json': _, ...others } = tables
    const left = Object.entries(others).flatMap(([name, table]) =>
      Object.entries(table)
        .filter(([key, text]) => text === english[key] && !alike.has(`${name}: ${text}`))
        .map(([key]) => `${name}: ${key}`),
    )
    expect(left).toEqual([])
  })

  it('has every text that its page and its tour ask for', () => {
    const code = ['index.html', ...filesOf(join(folder, 'js')).map((name) => `js/${name}`)]
      .filter((name) => /\.(html|vue|ts)$/.test(name) && !name.endsWith('.test.ts'))
      .map(read)
      .join('\n')
    const asked = [...code.matchAll(/'(Tuto\w+)'|\b(?:text|l10n\.get)\('([\w.]+)'|data-i18n="([\w.]+)"/g)]
    const missing = asked
      .map(([, tour, text, page]) => tour ?? text ?? page!)
      .filter((key) => ![key, `${key}.title`, `${key}_other`].some((one) => one in english))
      .filter((key) => {
        const titled = `${key}Title` in english || new RegExp(`title: '\\w+', key: '${key}'`).test(code)
        return !(titled && (`${key}Content` in english || `${key}Intro` in english))
      })
    expect(missing).toEqual([])
  })
})
