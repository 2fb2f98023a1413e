// @vitest-environment happy-dom
import 'fake-indexeddb/auto'
import { beforeEach, expect, it, vi } from 'vitest'
import {
  bringBack,
  create,
  createUUID,
  DatastoreObject,
  dropAllCopies,
  find,
  indexedDB,
  remove,
  waitPendingSave,
  type JournalText,
  type Metadata,
} from './datastore'

const user = { name: 'Mia', colorvalue: { stroke: '#CB0063', fill: '#62D82B' }, language: 'en' }

const save = (entry: DatastoreObject, keepStamps?: boolean) =>
  new Promise((resolve) => entry.save((error) => resolve(error), keepStamps))
const load = (objectId: string) =>
  new Promise<[unknown, Metadata | null, JournalText | null]>((resolve) =>
    new DatastoreObject(objectId).loadAsText((...results) => resolve(results)),
  )
const add = (metadata: Metadata, text?: JournalText) =>
  new Promise<string>((resolve, reject) =>
    create(metadata, (error, objectId) => (error ? reject(error) : resolve(objectId!)), text),
  )
const entry = (objectId: string) => find().find((candidate) => candidate.objectId === objectId)

beforeEach(async () => {
  vi.restoreAllMocks()
  await dropAllCopies()
  localStorage.clear()
  localStorage.setItem('vorla_settings', JSON.stringify(user))
  history.replaceState(null, '', '?')
})

it('makes entries with and without a text', async () => {
  const withText = await add({ title: 'A' }, 'abc')
  expect(entry(withText)).toMatchObject({
    metadata: { title: 'A', textsize: 3, buddy_name: 'Mia', buddy_color: user.colorvalue },
    text: { link: withText },
  })
  const without = await add({ title: 'B' })
  expect(entry(without)?.text).toBeNull()
  expect(await load(without)).toEqual([
    null,
    { title: 'B', buddy_name: 'Mia', buddy_color: user.colorvalue },
    null,
  ])
})

it.each<[string, JournalText]>([
  ['an object', { list: [1, { deep: 'ü' }], none: null }],
  ['half a character', 'a\ud800b\udc00'],
  ['20 MB', 'x\u4e00'.repeat(10_000_000)],
])('gives back %s as it was', async (_, text) => {
  const object = new DatastoreObject()
  object.setDataAsText(text)
  await save(object)
  const [error, metadata, loaded] = await load(object.objectId!)
  expect(error).toBeNull()
  expect(loaded === text || JSON.stringify(loaded) === JSON.stringify(text)).toBe(true)
  expect(metadata?.textsize).toBe(typeof text === 'string' ? text.length : JSON.stringify(text).length)
})

it('keeps an object as it was when it was saved', async () => {
  const state = { step: 1 }
  const object = new DatastoreObject()
  object.setDataAsText(state)
  const saved = save(object)
  state.step = 2
  await saved
  expect((await load(object.objectId!))[2]).toEqual({ step: 1 })
})

it('keeps the last of two saves, and shows changes at once', async () => {
  const object = new DatastoreObject()
  object.setDataAsText('first')
  object.save()
  object.setDataAsText('second')
  object.setMetadata({ title: 'Later' })
  object.save()
  expect(entry(object.objectId!)?.metadata.title).toBe('Later')
  expect((await load(object.objectId!))[2]).toBe('second')
  remove(object.objectId!)
  expect(find()).toEqual([])
})

it('keeps the text when only the title is saved, and every stamp when asked to', async () => {
  const id = await add({ title: 'A', timestamp: 5, creation_time: 4, keep: 1 }, 'abc')
  const object = new DatastoreObject(id)
  object.setMetadata({ title: 'B' })
  await save(object)
  expect(entry(id)?.metadata).toMatchObject({ title: 'B', keep: 1, creation_time: 4, textsize: 3 })
  expect(entry(id)?.metadata.timestamp).toBeGreaterThan(5)

  const copy = new DatastoreObject(id)
  copy.setMetadata({ title: 'C', timestamp: 6, buddy_name: 'Tom' })
  copy.setDataAsText('longer')
  await save(copy, true)
  expect(entry(id)?.metadata).toEqual({ title: 'C', timestamp: 6, buddy_name: 'Tom' })
  expect((await load(id))[2]).toBe('longer')
})

it('lets the stored metadata of the page’s own entry win at its first save', async () => {
  const id = await add({ title: 'Stored' })
  history.replaceState(null, '', `?o=${id}`)
  const object = new DatastoreObject()
  object.setMetadata({ title: 'Default', description: 'new' })
  await save(object)
  expect(entry(id)?.metadata).toMatchObject({ title: 'Stored', description: 'new' })
})

it('answers for entries that are missing or broken', async () => {
  expect((await load('nowhere'))[0]).toBe(-1)
  localStorage.setItem('vorla_datastore_broken', '{"metadata":')
  localStorage.setItem('vorla_datastore_odd', '7')
  localStorage.setItem('other', '{"metadata":{}}')
  await add({ activity: 'org.a' })
  await add({ activity: 'org.b' })
  expect(find()).toHaveLength(2)
  expect(find('org.a')).toHaveLength(1)
  const lost = await add({ title: 'A' }, 'abc')
  await new Promise((resolve) => indexedDB.removeValue(lost, resolve))
  expect((await load(lost))[0]).toBe(-1)
})

it.each([
  ['a new text is on the disk at once, as its metadata are', false, 'strict'],
  ['a short one that her server has doesn’t wait for the disk', true, 'default'],
])('%s', async (_, fromServer, durability) => {
  const id = await add({ title: 'A' }, 'old')
  const transaction = vi.spyOn(IDBDatabase.prototype, 'transaction')
  const object = new DatastoreObject(id)
  object.setDataAsText({ text: 'new' })
  await save(object, fromServer)
  const writing = transaction.mock.results
    .map(({ value }) => value)
    .filter(({ mode }) => mode === 'readwrite')
  expect(new Set(writing.map(({ durability }) => durability))).toEqual(new Set([durability]))
})

it('tells when there is no room, and saves once there is', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  vi.stubGlobal('localStorage', { getItem: () => null, setItem })
  const object = new DatastoreObject()
  object.setDataAsText('abc')
  expect(await save(object)).toBe(-1)
  await expect(add({ title: 'A' }, 'abc')).rejects.toBe(-1)
  vi.unstubAllGlobals()
  expect(await save(object)).toBeNull()
  expect((await load(object.objectId!))[2]).toBe('abc')
})

it('waits for all saves, also for one that begins when another has reported', async () => {
  const order: string[] = []
  const object = new DatastoreObject()
  object.setDataAsText('abc')
  waitPendingSave(() => order.push('forgotten'))
  await new Promise<void>((resolve) => {
    setTimeout(() => {
      object.save(async () => {
        await null
        object.setDataAsText('later')
        object.save(() => order.push('saved'))
      })
    }, 45)
    waitPendingSave(() => {
      order.push('quiet')
      resolve()
    })
  })
  expect(order).toEqual(['saved', 'quiet'])
})

it('gives back what a power cut took, only to the child who made it, and nothing deleted', async () => {
  const quiet = () => new Promise<void>((resolve) => waitPendingSave(resolve))
  const seat = (name: string) => localStorage.setItem('vorla_settings', JSON.stringify({ ...user, name }))
  /** The disk knows nothing of what was last in the local store. */
  const powerCut = async (name = 'Mia') => {
    await quiet()
    localStorage.clear()
    seat(name)
    await bringBack()
    return find().map(({ metadata }) => metadata.title)
  }
  const castle = await add({ title: 'Castle' }, 'abc')
  const deleted = await add({ title: 'Deleted' }, 'abc')
  remove(deleted)
  const downloaded = new DatastoreObject(createUUID())
  downloaded.setMetadata({ title: 'On the server too' })
  await save(downloaded, true)

  expect(await powerCut('Tom')).toEqual([])
  expect(await powerCut()).toEqual(['Castle'])
  expect((await load(castle))[2]).toBe('abc')

  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000)
  await bringBack() // the browser has written it long ago
  expect(await powerCut()).toEqual([])

  await add({ title: 'Tower' }, 'abc')
  await dropAllCopies()
  expect(await powerCut()).toEqual([])

  const erased = await add({ title: 'Erased meanwhile' }, 'abc')
  const tidied = bringBack()
  remove(erased)
  await tidied
  expect(find()).toEqual([])
})

it('goes on with the newest state when a power cut has set the local store back', async () => {
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now())
  const house = await add({ title: 'House', timestamp: 1 }, 'walls')
  // What the browser had written last: just then the text was on its way into the database.
  const unwritten = JSON.stringify({ text: 'walls', number: 0.5 })
  const onDisk = { ...localStorage, [`vorla_unwritten_${house}`]: unwritten }
  const object = new DatastoreObject(house)
  object.setMetadata({ title: 'House with a roof' })
  object.setDataAsText('walls and roof')
  await save(object)
  await new Promise<void>((resolve) => waitPendingSave(resolve))

  localStorage.clear()
  Object.entries(onDisk).forEach(([key, value]) => localStorage.setItem(key, value))
  await bringBack() // so soon, another tab has saved it, and this one hasn't heard of that yet
  expect(entry(house)?.metadata.title).toBe('House')

  clock.mockReturnValue(Date.now() + 60_000)
  await bringBack()
  const [, metadata, text] = await load(house)
  expect([metadata?.title, text]).toEqual(['House with a roof', 'walls and roof'])
})

it('keeps what a closed page could not write when a new star is set back, too', async () => {
  const house = await add({ title: 'House', timestamp: 1 }, 'walls')
  localStorage.setItem(`vorla_unwritten_${house}`, JSON.stringify({ text: 'walls and roof', number: 0.5 }))
  const onDisk = { ...localStorage }
  const object = new DatastoreObject(house)
  object.setMetadata({ keep: 1 })
  await save(object)
  await new Promise<void>((resolve) => waitPendingSave(resolve))

  Object.entries(onDisk).forEach(([key, value]) => localStorage.setItem(key, value))
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000)
  await bringBack()
  const [, metadata, text] = await load(house)
  expect([metadata?.keep, text]).toEqual([1, 'walls and roof'])
})

it('makes ids of the usual form', () => {
  const ids = Array.from({ length: 50 }, createUUID)
  expect(new Set(ids).size).toBe(50)
  for (const id of ids) expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
})
