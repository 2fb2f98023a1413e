// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { constant } from '../platform'
import * as history from './history'
import * as stats from './stats'
import { setUser } from './user/record'

const pending = () => JSON.parse(localStorage.getItem('vorla_stats') ?? 'null')
const settled = () => new Promise((resolve) => setTimeout(resolve, 20))

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  constant.noServerMode = true
  localStorage.clear()
  setUser({
    token: { x_key: 'lena', access_token: 'secret' },
    options: { stats: true },
    server: { url: 'http://school', options: { statistics: true } },
  })
})

it('sends events in fives and keeps the last twenty while the server is away', async () => {
  const fetch = vi.fn(async () => Response.json({}))
  vi.stubGlobal('fetch', fetch)
  for (const label of ['a', 'b', 'c', 'd']) stats.trace('home_view', 'click', label, null)
  expect(pending()).toHaveLength(4)
  expect(fetch).not.toHaveBeenCalled()
  expect(pending()[0]).toMatchObject({
    user_id: 'lena',
    client_type: 'App',
    event_label: 'a',
    event_value: null,
  })
  stats.trace('home_view', 'click')
  stats.trace('home_view', 'while it is sent')
  await settled()
  expect(pending()).toEqual([])

  vi.stubGlobal('fetch', () => Promise.reject(new TypeError()))
  for (let i = 1; i <= 23; i++) stats.trace('home_view', 'click', `${i}`)
  await settled()
  expect(pending().map((event: { event_label: string }) => event.event_label)).toEqual(
    Array.from({ length: 20 }, (_, i) => `${i + 4}`),
  )
})

it.each([
  ['the child', { options: { stats: false } }],
  ['the server', { server: { url: 'http://school' } }],
  ['a child without a server', { server: { url: '' } }],
])('records nothing against the wish of %s', (_, change) => {
  setUser(change)
  stats.trace('home_view', 'click')
  expect(pending()).toBeNull()
})

it('remembers the last three children', () => {
  const child = (name: string, url = '') => ({ name, color: 1, server: { url } })
  const names = () => history.get().map(({ name }) => name)
  history.clean()
  for (const name of ['Ada', 'Ben', 'Cem', 'Dai']) history.addUser(child(name))
  expect(names()).toEqual(['Ben', 'Cem', 'Dai'])
  history.addUser(child('CEM'))
  expect(names()).toEqual(['Ben', 'Dai', 'CEM'])
  history.addUser(child('Ben'))
  expect(names()).toEqual(['CEM', 'Dai', 'Ben'])
  history.addUser(child('Ben', 'http://school'))
  expect(names()).toEqual(['Dai', 'Ben', 'Ben'])
  expect(history.removeUser(child('ben', 'http://school'))).toBe(true)
  expect(history.removeUser(child('Eva'))).toBe(false)
  expect(names()).toEqual(['Dai', 'Ben'])
  localStorage.setItem('vorla_history', JSON.stringify([child('Eva')])) // in another tab
  history.addUser(child('Ada'))
  expect(names()).toEqual(['Eva', 'Ada'])
})
