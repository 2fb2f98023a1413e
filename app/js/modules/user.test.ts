// @vitest-environment happy-dom
import { cpSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { startServer, type ClassroomServer } from '../../../server/server'
import { constant } from '../platform'
import type { Activity } from './activities'
import * as history from './history'
import * as journal from './journal'
import { write } from './journal/local'
import { machine, pageAt } from './journal/machine'
import { getToken, getUser as getServerUser, putUser } from './server'
import { onSessionExpired } from './server/request'
import { reinitialize } from './settings'
import * as user from './user'
import { getUser, setUser } from './user/record'

const folder = mkdtempSync(join(tmpdir(), 'classroom-'))
const color = { stroke: '#005FE4', fill: '#FF2B34' }
let server: ClassroomServer
let names = 0

beforeAll(async () => {
  writeFileSync(join(folder, 'activities.json'), '[]')
  server = await startServer({ dataFolder: join(folder, 'data'), pages: folder })
  pageAt(server.url)
})

afterAll(async () => {
  await server.close()
  rmSync(folder, { recursive: true })
})

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  constant.noServerMode = true
  machine().use()
  history.clean()
})

/** A new child of this device, who has an account on the server. */
async function child(name = `Lena ${++names}`) {
  await user.signup(server.url, name, 'abcd', color)
  await user.login(server.url, name, 'abcd')
  history.addUser({ name, color: 1, server: { url: server.url } })
  return name
}

const titles = async () => {
  await journal.load()
  return journal.get().map(({ metadata }) => metadata.title)
}

const situation = async () => ({
  user: getUser()?.name ?? null,
  session: !!getToken(),
  journal: await titles(),
  recent: history.get().length,
})

it('knows the child after each way in', async () => {
  await user.signup('', 'Lena', 'abcd', color)
  await journal.saveDatastoreObject(null, { title: 'Drawing' }, 'made at home')
  expect(await situation()).toEqual({ user: 'Lena', session: false, journal: ['Drawing'], recent: 0 })
  expect(JSON.stringify(getUser())).not.toContain('"abcd"')
  expect(getUser()).toMatchObject({ colorvalue: color, options: { sync: false }, server: { url: '' } })
  expect(await user.get()).toEqual(getUser())

  // The same child joins a server and keeps her journal.
  await child('Lena')
  const joined = { user: 'Lena', session: true, journal: ['Drawing'], recent: 1 }
  expect(await situation()).toEqual(joined)
  expect(JSON.stringify(getUser())).not.toContain('"abcd"')
  await journal.synchronize()

  // The program starts again, and knows her activities before it has read their list.
  const activities = [{ id: 'org.example.Paint', name: 'Paint' } as Activity]
  setUser({ activities })
  await user.get()
  expect(await situation()).toEqual(joined)
  expect(getUser()).toMatchObject({ activities })

  // Another machine.
  machine().use()
  await user.login(server.url, 'Lena', 'abcd')
  await journal.synchronize()
  expect(await situation()).toEqual({ ...joined, recent: 0 })
  expect((await journal.loadEntry(journal.get()[0]!)).text).toBe('made at home')
})

const gone = { user: null, session: false, journal: [] }

it.each([
  ['logs off', () => user.leave(), { ...gone, recent: 1 }, ['unsent']],
  [
    'has an expired session',
    async () => {
      const left = new Promise<void>((resolve) =>
        onSessionExpired(() => void user.leaveExpired().then(resolve)),
      )
      server.endSessions()
      await expect(user.get()).rejects.toBe(3)
      await left
    },
    { ...gone, recent: 1 },
    ['sent', 'unsent'],
  ],
  [
    'keeps her journal off the server, and logs off',
    () => user.update({ options: { sync: false } }).then(() => user.leave()),
    { ...gone, recent: 1 },
    ['sent', 'unsent'],
  ],
  ['starts with a log-off', () => reinitialize(false), { ...gone, recent: 1 }, ['unsent']],
  ['starts with a full reset', () => reinitialize(true), { ...gone, recent: 0 }, []],
  ['deletes her data here', () => user.leave(true), { ...gone, recent: 1 }, []],
])('keeps what was never sent when a child %s', async (_, leave, after, back) => {
  const name = await child()
  await journal.saveDatastoreObject(null, { title: 'sent' }, 'on the server')
  await journal.synchronize()
  await journal.saveDatastoreObject(null, { title: 'unsent' }, 'only here')
  const { timestamp } = journal.get()[0]!.metadata

  await leave()
  expect(await situation()).toEqual(after)

  const other = await child()
  expect(await situation()).toMatchObject({ user: other, journal: [] })

  // She logs in without the other child having left.
  await user.login(server.url, name, 'abcd')
  expect((await titles()).sort()).toEqual(back)
  const unsent = journal.get().find(({ metadata }) => metadata.title === 'unsent')
  if (unsent) expect((await journal.loadEntry(unsent)).text).toBe('only here')
  await journal.synchronize()
  expect((await titles()).sort()).toEqual([...new Set(['sent', ...back])])
  expect(journal.get().find(({ metadata }) => metadata.title === 'sent')!.metadata.timestamp).toBe(timestamp)
})

it.each([
  ['her session is from today', true, false],
  ['an empty one stands there first', true, true],
  ['she logs off from an open page', false, false],
])('loses nothing with yesterday’s backup on her server when %s', async (when, isNewSession, isLate) => {
  const [today, backup] = ['today', 'backup'].map((name) => join(folder, `${name} ${when}`)) as [
    string,
    string,
  ]
  const start = (dataFolder: string, port = 0) => startServer({ dataFolder, pages: folder, port })
  let school = await start(today)
  const { url } = school
  const port = Number(new URL(url).port)
  const work = async (title: string, text: string, objectId?: string) => {
    await journal.saveDatastoreObject(objectId, { title }, text)
    await journal.synchronize()
  }
  await user.signup(url, 'Lena', 'abcd', color)
  await user.login(url, 'Lena', 'abcd')
  await work('Story', 'yesterday')
  await school.close()
  cpSync(today, backup, { recursive: true })

  school = await start(today, port)
  if (isNewSession) await user.login(url, 'Lena', 'abcd')
  await work('Story', 'today', journal.get()[0]!.objectId)
  await work('Drawing', 'today')
  await school.close()

  school = await start(isLate ? `${backup} later` : backup, port)
  if (isNewSession) {
    const left = new Promise<void>((resolve) =>
      onSessionExpired(() => void user.leaveExpired().then(resolve)),
    )
    await expect(journal.synchronize()).rejects.toBe(3)
    await left
  } else await user.logOff()
  expect(await titles()).toEqual([])
  if (isLate) {
    await school.close()
    school = await start(backup, port)
  }
  await user.login(url, 'Lena', 'abcd')
  await journal.synchronize()
  const { entries } = await journal.getRemoteEntries(user.getPrivateJournal()!)
  const texts = entries!.map((entry) => journal.loadEntry(entry, user.getPrivateJournal()))
  expect((await Promise.all(texts)).map(({ text }) => text)).toEqual(['today', 'today'])
  await school.close()
})

it('gives nobody else what a second tab was still fetching when its child logged off', async () => {
  const name = await child()
  await journal.saveDatastoreObject(null, { title: 'Poem' }, 'Roses')
  await journal.synchronize()
  const [{ objectId }] = journal.get() as [journal.Entry]
  const { metadata, text } = await journal.loadEntry({ objectId }, user.getPrivateJournal())
  await user.leave()
  await write(objectId, metadata, text, true) // that tab hears of it a moment later
  await child()
  expect(await titles()).toEqual([])
  await user.login(server.url, name, 'abcd')
  expect(await titles()).toEqual(['Poem'])
  expect((await journal.loadEntry({ objectId })).text).toBe('Roses')
})

it('keeps what a second tab saves while her work is put away', async () => {
  const name = await child()
  await journal.saveDatastoreObject(null, { title: 'unsent' }, 'only here')
  const left = user.leave()
  await journal.saveDatastoreObject(null, { title: 'saved meanwhile' }, 'only here')
  await left
  await user.login(server.url, name, 'abcd')
  expect(await titles()).toEqual(expect.arrayContaining(['unsent', 'saved meanwhile']))
})

it('keeps her unsent work when a slow server tells her who she is just as she logs off', async () => {
  const name = await child()
  await journal.saveDatastoreObject(null, { title: 'unsent' }, 'only here')
  const online = fetch
  let answer = () => {}
  const late = new Promise<void>((resolve) => (answer = resolve))
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const text = await (await online(...request)).text()
    await late
    return { ok: true, text: async () => text }
  })
  const asked = user.get()
  await new Promise((resolve) => setTimeout(resolve, 100)) // the server has answered, but her line is slow
  const store = localStorage
  const setItem = (key: string, value: string) => {
    store.setItem(key, value)
    if (key.startsWith('vorla_aside_')) answer()
  }
  const get = (_: Storage, key: string) => (key === 'setItem' ? setItem : Reflect.get(store, key, store))
  Object.defineProperty(globalThis, 'localStorage', { value: new Proxy(store, { get }), configurable: true })
  await user.leave()
  await asked
  vi.unstubAllGlobals()
  await user.login(server.url, name, 'abcd')
  expect(await titles()).toEqual(['unsent'])
})

it('lets a child stay who logs in again before the log-off of a closed page was ended', async () => {
  const name = await child()
  setUser({ isLeaving: true })
  await user.login(server.url, name, 'abcd')
  expect(getUser()!.isLeaving).toBeUndefined()
})

it('leaves the others’ unsent work alone when a child without an account deletes her data', async () => {
  const name = await child()
  await journal.saveDatastoreObject(null, { title: 'unsent' }, 'only here')
  await user.leave()
  await user.signup('', 'Guest', 'abcd', color)
  await user.leave(true)
  await user.login(server.url, name, 'abcd')
  expect(await titles()).toEqual(['unsent'])
})

it.each([
  ['the program', true, (name: string) => ({ user: name, session: false, journal: ['work'], recent: 0 })],
  ['a browser', false, () => ({ ...gone, recent: 0 })],
])('deletes an account in %s', async (_, isProgram, after) => {
  const name = await child()
  await journal.saveDatastoreObject(null, { title: 'work' }, '')
  constant.noServerMode = isProgram
  await user.deleteAccount()
  expect(await situation()).toEqual(after(name))
  constant.noServerMode = true
  expect(await user.checkIfExists(server.url, name)).toBe(false)
})

it('lets nobody into empty screens where a browser keeps nothing, and makes no account there', async () => {
  const name = await child()
  await user.leave()
  const full = { getItem: () => null, removeItem() {}, setItem: () => expect.fail('The store is full') }
  Object.defineProperty(globalThis, 'localStorage', { value: full, configurable: true })
  await expect(user.login(server.url, name, 'abcd')).rejects.toThrow('Nothing can be stored')
  Object.defineProperty(globalThis, 'localStorage', { value: null, configurable: true })
  await expect(user.signup(server.url, 'Nobody', 'abcd', color)).rejects.toThrow('Nothing can be stored')
  expect(await user.checkIfExists(server.url, 'Nobody')).toBe(false)
})

it('changes nothing when a way in fails', async () => {
  const name = await child()
  const before = getUser()
  expect(await user.checkIfExists(server.url, name)).toBe(true)
  await expect(user.checkIfExists(server.url, 'Mia\t')).rejects.toThrow('Invalid username')
  await expect(user.login(server.url, name, 'wrong')).rejects.toBe(1)
  await expect(user.login('http://127.0.0.1:1', name, 'abcd')).rejects.toBe(404)
  await expect(user.signup(server.url, 'A<b>', 'abcd', color)).rejects.toThrow('Invalid username')
  await expect(user.update({ name: '"' })).rejects.toThrow('Invalid username')
  expect(getUser()).toEqual(before)
})

it('goes on with what the device knows when the server is away, in the program only', async () => {
  await child()
  const known = { ...getUser()!, server: { url: 'http://127.0.0.1:1' } }
  localStorage.setItem('vorla_settings', JSON.stringify(known))
  expect(await user.get()).toEqual(known)
  constant.noServerMode = false
  await expect(user.get()).rejects.toBe(404)
})

it.each([
  ['starts the program', () => user.get()],
  ['logs off and in again', (name: string) => user.leave().then(() => user.login(server.url, name, 'abcd'))],
])('brings what she set without her server there when she %s', async (_, comeBack) => {
  const name = await child()
  const { options } = getUser()!
  setUser({ onServer: undefined }) // as an earlier version has left her record
  const online = fetch
  const away = vi.fn<typeof fetch>(() => Promise.reject(new TypeError('Away')))
  vi.stubGlobal('fetch', away)
  for (const changes of [{ name: 'Else' }, { password: 'wxyz' }])
    await expect(user.update(changes)).rejects.toBe(404)
  // A server that hangs would do it later, when she no longer expects it.
  expect(away.mock.calls.map(([, request]) => request!.method)).toEqual(['GET', 'GET'])
  const noStatistics = { options: { ...options, stats: false } }
  for (const changes of [noStatistics, { language: 'fr' }, { favorites: ['a'] }]) await user.update(changes)
  // Then its disk is full.
  vi.stubGlobal('fetch', (address: string, request: RequestInit) =>
    request.method === 'PUT' ? new Response('{"code":500}', { status: 500 }) : online(address, request),
  )
  expect(await user.get()).toMatchObject({ name, language: 'fr', favorites: ['a'] })
  await user.update({ favorites: ['a', 'b'] })
  vi.unstubAllGlobals()

  await putUser(undefined, { options: { stats: true, sync: false } }, server.url)
  await comeBack(name)
  const now = { name, options: { stats: false, sync: false }, language: 'fr', favorites: ['a', 'b'] }
  expect(getUser()).toMatchObject(now)
  await user.get()
  expect(await getServerUser(undefined, server.url)).toMatchObject(now)
})

it('leaves alone what she has refused elsewhere, also when this computer hasn’t heard of it yet', async () => {
  await child()
  await putUser(undefined, { options: { stats: true, sync: false } }, server.url)
  const requests = vi.spyOn(globalThis, 'fetch')
  await user.update({ options: { stats: false, sync: true } })
  const now = { options: { stats: false, sync: false } }
  // An older server keeps only the boxes that come.
  const [, sent] = requests.mock.calls.find(([, request]) => request!.method === 'PUT')!
  expect(JSON.parse(JSON.parse(sent!.body as string).user)).toEqual(now)
  expect(await user.get()).toMatchObject(now)
})

it('keeps what she chose last when her server has taken the choice before, but its answer was lost', async () => {
  await child()
  const online = fetch
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    await online(...request)
    throw new TypeError('Away')
  })
  await user.update({ favorites: ['a'] })
  vi.unstubAllGlobals()
  await user.update({ favorites: [] })
  expect(await user.get()).toMatchObject({ favorites: [] })
})

it('goes by what she chose last, also when her line brings the older things later', async () => {
  await child()
  const online = fetch
  const delays = [90, 60, 30]
  const late = () => new Promise((resolve) => setTimeout(resolve, delays.shift() ?? 0))
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const isQuestion = request[1]!.method === 'GET'
    if (!isQuestion) await late()
    const answer = await online(...request)
    if (isQuestion) await late()
    return answer
  })
  const chosen = ['a', 'b'].map((id) => user.update({ favorites: [id] }))
  await Promise.all([user.get(), ...chosen])
  vi.unstubAllGlobals()
  expect(getUser()).toMatchObject({ favorites: ['b'] })
  expect(await getServerUser(undefined, server.url)).toMatchObject({ favorites: ['b'] })
})

it('tells her soon in a browser that her server hangs, whatever else waits for it', async () => {
  await child()
  constant.noServerMode = false
  vi.useFakeTimers()
  let end = () => {}
  const hanging = new Promise<never>((_, reject) => (end = () => reject(new TypeError('Away'))))
  vi.stubGlobal('fetch', () => hanging)
  let told: unknown
  user.get().catch(() => {})
  user.update({ favorites: ['a'] }).catch((code) => (told = code))
  await vi.advanceTimersByTimeAsync(10_000)
  end()
  vi.useRealTimers()
  vi.unstubAllGlobals()
  expect(told).toBe(404)
})

it('tells her at once that her new password holds, whatever else waits for her server', async () => {
  const name = await child()
  constant.noServerMode = false
  const online = fetch
  let end = () => {}
  const hanging = new Promise<never>((_, reject) => (end = () => reject(new TypeError('Away'))))
  vi.stubGlobal('fetch', (...request: Parameters<typeof fetch>) =>
    String(request[0]).includes('/users/') && request[1]!.method === 'GET' ? hanging : online(...request),
  )
  user.get().catch(() => {})
  expect(await user.update({ password: 'bcde' })).toMatchObject({ name })
  end()
  vi.unstubAllGlobals()
})
