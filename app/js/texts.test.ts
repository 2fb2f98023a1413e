import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { describe, expect, it } from 'vitest'
import { languages } from 'vorla-web/languages'
import { faultsOf } from '../../test/tables'

// A table stands alone: what it lacks would be shown as a key.

const root = join(import.meta.dirname, '../..')
const read = (path: string) => readFileSync(join(root, path), 'utf8')
const table = (language: string): Record<string, string> => JSON.parse(read(`app/locales/${language}.json`))

const english = table('en')
const others = languages.map(([code]) => code).filter((code) => code !== 'en')

const code = ['app/js', 'shell']
  .flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
  )
  .filter((path) => /\.(ts|vue)$/.test(path) && !path.endsWith('.test.ts'))
  .concat('app/lib/vorla-web/l10n.ts') // says how long ago something was
  .concat('app/lib/vorla-web/languages.ts')
  .map(read)
  .join('\n')

it('has a table and a name for every language on offer', () => {
  expect(languages.filter(([, , name]) => !(name in english))).toEqual([])
  expect(readdirSync(join(root, 'app/locales')).sort()).toEqual(
    ['en', ...others].map((language) => `${language}.json`).sort(),
  )
})

it.each(others)('says everything in %s, with all its places', (language) => {
  const texts = existsSync(join(root, `app/locales/${language}.json`)) ? table(language) : {}
  expect(faultsOf(texts, english, language)).toEqual([])
})

it('presents every activity in every language', () => {
  const folders = readdirSync(join(root, 'app/activities'))
    .map((name) => `app/activities/${name}`)
    .filter((folder) => existsSync(join(root, folder, 'activity.json')))
  const silent = folders.flatMap((folder) => {
    const about = `${folder}/activity/about.json`
    const sentences = existsSync(join(root, about)) ? JSON.parse(read(about)) : {}
    return ['en', ...others]
      .filter((language) => !sentences[language])
      .map((language) => `${about}: ${language}`)
  })
  expect(silent).toEqual([])
})

describe('the English table', () => {
  /** The forms in which a key of the code may stand in the table. */
  const forms = (key: string) =>
    key.startsWith('Tuto') ? [key, `${key}Title`] : [key, `${key}_one`, `Seconds${key}`]

  it('has every text that the code asks for', () => {
    const asked = [...code.matchAll(/\b(?:t|text)\(([^(){]*)|\b(?:key|title|msg|btnText|failure): ('\w+')/g)]
      .flatMap(([, values = '', value = '']) => [...`${values}${value}`.matchAll(/'([A-Z]\w*)'/g)])
      .map(([, key]) => key!)
      .filter((key) => !/^TutoActivity.+activity$/.test(key)) // collected from the activities' folders
    expect(asked.length).toBeGreaterThan(100)
    expect(asked.filter((key) => !forms(key).some((form) => form in english))).toEqual([])
  })

  it('has no text that nobody asks for', () => {
    const named = new Set([...code.matchAll(/['"`]([A-Z]\w*)['"`]/g)].map(([, key]) => key!))
    const stems = (key: string) => [
      key,
      key.replace(/(_one|_other)?(_short)?$/, ''),
      key.replace(/^Seconds(.+?)(_short)?$/, '$1'),
      key.replace(/^(Tuto\w+)(Title|Content)$/, '$1'),
    ]
    expect(Object.keys(english).filter((key) => !stems(key).some((stem) => named.has(stem)))).toEqual([])
  })
})
