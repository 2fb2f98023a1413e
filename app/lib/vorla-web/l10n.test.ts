// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createL10n, elapsed } from './l10n'

const tables: Record<string, object> = {
  './locales/en.json': { Hello: 'Hello {{name}}', Only: 'Only English', Empty: '', 'a.b: c': 'dots' },
  './locales/fr.json': { Hello: 'Bonjour {{ name }}', 'Hello.title': 'Dire bonjour' },
  './locales/pl.json': {
    Stars_one: 'gwiazda',
    Stars_few: '{{count}} gwiazdy',
    Stars_many: '{{count}} gwiazd',
    Points: 'Punkty: {{count}}',
  },
  'words/fr.json': { Hello: 'Salut' },
}
let asked: string[]
let localized: number
const count = () => localized++

beforeEach(() => {
  asked = []
  localized = 0
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address)
    return new Response(JSON.stringify(tables[address]), { status: tables[address] ? 200 : 404 })
  })
  window.addEventListener('localized', count)
})
afterEach(() => window.removeEventListener('localized', count))

async function speaking(language: string) {
  const l10n = createL10n()
  const ready = new Promise((resolve) => window.addEventListener('localized', resolve, { once: true }))
  await l10n.init(language)
  await ready
  return l10n
}

it('fills texts, and falls back to English and to the key', async () => {
  const l10n = await speaking('fr-FR')
  expect(l10n.get('Hello', { name: '$& <b>' })).toBe('Bonjour $& <b>')
  expect(l10n.get('Hello', { name: 0 })).toBe('Bonjour 0')
  expect(l10n.get('Hello')).toBe('Bonjour {{ name }}')
  expect([l10n.get('Only'), l10n.find('Only')]).toEqual(['Only', undefined])
  const english = await speaking('en')
  expect([english.get('Empty'), english.get('a.b: c'), english.get('constructor')]).toEqual([
    '',
    'dots',
    'constructor',
  ])
})

it('says a number in the form that the language has for it', async () => {
  const polish = await speaking('pl')
  const said = [1, 3, 5, 22].map((count) => polish.get('Stars', { count }))
  expect(said).toEqual(['gwiazda', '3 gwiazdy', '5 gwiazd', '22 gwiazdy'])
  expect(polish.find('Points', { count: 5 })).toBe('Punkty: 5')
})

it('asks once for a missing table, then for English', async () => {
  const l10n = await speaking('pt_BR')
  expect(asked).toEqual(['./locales/pt_BR.json', './locales/en.json'])
  expect([l10n.getLanguage(), localized]).toEqual(['en', 1])
})

it('tells the page once when there are no texts at all', async () => {
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address)
    throw new Error('offline')
  })
  const l10n = await speaking('en')
  expect([l10n.get('Hello'), asked.length, localized]).toEqual(['Hello', 1, 1])
})

it('goes back to a language at once, and then knows both', async () => {
  const l10n = await speaking('en')
  l10n.switchTo('fr')
  await vi.waitFor(() => expect(l10n.getLanguage()).toBe('fr'))
  expect(l10n.get('Only')).toBe('Only English')
  const before = asked.length
  l10n.switchTo('en')
  expect([l10n.getLanguage(), localized, asked.length]).toEqual(['en', 3, before])
})

it('speaks the language that was asked for last, however slow the one before comes', async () => {
  const l10n = await speaking('en')
  let answerSlowly = (_: Response) => {}
  vi.stubGlobal('fetch', (address: string) =>
    address.includes('fr') ? new Promise((resolve) => (answerSlowly = resolve)) : Promise.reject(),
  )
  l10n.switchTo('fr')
  l10n.switchTo('en')
  answerSlowly(Response.json(tables['./locales/fr.json']))
  await new Promise((resolve) => setTimeout(resolve))
  expect(l10n.getLanguage()).toBe('en')
  l10n.switchTo('fr')
  expect(l10n.getLanguage()).toBe('fr')
})

it('writes the texts into the page, from the table that was used last', async () => {
  const l10n = await speaking('fr')
  document.body.innerHTML = '<p data-i18n="Hello">?</p><p data-i18n="Nothing" title="t">stays</p>'
  const [hello, nothing] = document.querySelectorAll('p')
  l10n.updateDocument()
  expect([hello!.textContent, hello!.title]).toEqual(['Bonjour {{ name }}', 'Dire bonjour'])
  expect([nothing!.textContent, nothing!.title]).toEqual(['stays', 't'])
  await l10n.loadExternalResource('words', 'words')
  l10n.get('Hello', {}, 'words')
  l10n.updateDocument()
  expect(hello!.textContent).toBe('Salut')
})

const minute = 60_000
const day = 24 * 60 * minute
it.each<[string, number, string, string]>([
  ['a moment', 59_000, 'SecondsAgo', 'SecondsAgo'],
  ['a day and some hours', day + 185 * minute, 'Ago 1 Days and 3 Hours', 'Ago 1 Days'],
  ['two weeks and some hours', 14 * day + 240 * minute, 'Ago 2 Weeks', 'Ago 2 Weeks'],
  ['a year and an hour', 356 * day + 60 * minute, 'Ago 1 Years', 'Ago 1 Years'],
])('says how long ago %s was', (_, ms, two, one) => {
  const get = (key: string, { count, time, more }: Record<string, unknown> = {}) =>
    more ? `${time} and ${more}` : count ? `${count} ${key}` : key + (time ?? '')
  expect([elapsed(ms, get), elapsed(ms, get, 1)]).toEqual([two, one])
})
