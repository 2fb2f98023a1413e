// @vitest-environment happy-dom
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest'
import { indexedDB as texts } from 'vorla-web/datastore'
import { startServer, type ClassroomServer } from '../../../../server/server'
import { constant } from '../../platform'
import * as journal from '../journal'
import * as server from '../server'
import * as user from '../user'
import { getUser } from '../user/record'
import { compare } from './comparison'
import { write } from './local'
import { machine, pageAt, type Machine } from './machine'
import type { Progress } from './synchronization'

const folder = mkdtempSync(join(tmpdir(), 'classroom-'))
let classroom: ClassroomServer
let names = 0

beforeAll(async () => {
  classroom = await startServer({ dataFolder: join(folder, 'data'), pages: folder })
  pageAt(classroom.url)
  constant.noServerMode = true
})

afterAll(async () => {
  await classroom.close()
  rmSync(folder, { recursive: true })
})

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}))

const color = { stroke: '#005FE4', fill: '#FF2B34' }
const sums = {
  title: 'Sums',
  activity: 'org.example.Sums',
  text: '1+1=',
  dueDate: Date.now() + 1e6,
}

/** Two computers on which the same child is logged in. */
async function twoMachines() {
  const name = `Lena ${++names}`
  const machines = [machine(), machine()] as const
  machines[0].use()
  await user.signup(classroom.url, name, 'abcd', color)
  for (const each of machines) {
    each.use()
    await user.login(classroom.url, name, 'abcd')
  }
  return machines
}

async function contents() {
  await journal.load()
  const list = await Promise.all(
    journal.get().map(async (entry) => {
      const { metadata, text } = await journal.loadEntry(entry)
      return [entry.objectId, { time: metadata.timestamp, text }] as const
    }),
  )
  return new Map(list.sort(([one], [other]) => (one < other ? -1 : 1)))
}

/** The server does what it is asked, but the page is left before it learns that. */
function loseAnswers() {
  const online = globalThis.fetch
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const answer = await online(...request)
    if (request[1]?.method === 'PUT') throw new TypeError('Page left')
    return answer
  })
}

/** The network breaks after so many more transfers. */
function cutAfter(transfers: number) {
  const online = globalThis.fetch
  vi.stubGlobal('fetch', (...request: Parameters<typeof fetch>) =>
    String(request[0]).includes('oid=') && --transfers < 0
      ? Promise.reject(new TypeError('Network down'))
      : online(...request),
  )
}

it('makes two machines equal, whatever was changed and wherever the connection broke', async () => {
  const [first, second] = await twoMachines()
  const ids = Array.from({ length: 150 }, () => journal.generateUUID())
  for (const each of [first, second]) {
    each.use()
    for (const [place, id] of ids.entries()) await write(id, { timestamp: 1000 + place }, `old ${id}`, true)
  }
  const edits = [
    { on: first, from: 0, to: 40, time: 5000 },
    { on: second, from: 20, to: 70, time: 6000 },
  ]
  for (const { on, from, to, time } of edits) {
    on.use()
    for (const id of ids.slice(from, to)) await write(id, { timestamp: time }, `edited at ${time}`, true)
    for (let made = 0; made < 10; made++)
      await write(journal.generateUUID(), { timestamp: time }, 'new', true)
  }

  for (const [each, transfers] of [
    [first, 30],
    [second, 50],
    [first, 70],
  ] as const) {
    each.use()
    cutAfter(transfers)
    await journal.synchronize()
    vi.unstubAllGlobals()
  }
  for (const each of [first, second, first]) {
    each.use()
    await journal.synchronize()
  }

  const here = await contents()
  second.use()
  expect(await contents()).toEqual(here)
  expect(here.size).toBe(170)
  const timeOf = (place: number) => (place < 20 ? 5000 : place < 70 ? 6000 : 1000 + place)
  expect(ids.map((id) => here.get(id)?.time)).toEqual(ids.map((_, place) => timeOf(place)))
  expect(here.get(ids[30]!)!.text).toBe('edited at 6000')
})

it('leaves a work here that is too large to be sent, and sends the others', async () => {
  const [first] = await twoMachines()
  first.use()
  await write('films', {}, 'x'.repeat(130_000_001))
  await write('poem', { timestamp: 1000 }, 'Roses', true)
  const read = vi.spyOn(texts, 'getValue')
  await journal.synchronize()
  expect(read.mock.calls.map(([objectId]) => objectId)).toEqual(['poem'])
  const { entries } = await server.getJournal(getUser()!.privateJournal!, { limit: 9 }, classroom.url)
  expect(entries.map(({ objectId }) => objectId)).toEqual(['poem'])
})

it('sends and fetches films one at a time, and the largest last', async () => {
  const machines = await twoMachines()
  machines[0].use()
  await write('hills', {}, 'x'.repeat(10_000_002))
  await write('lake', {}, 'x'.repeat(10_000_001))
  const online = globalThis.fetch
  const moved: (string | undefined)[] = []
  let [now, most] = [0, 0]
  vi.stubGlobal('fetch', (...request: Parameters<typeof fetch>) => {
    const film = /oid=(\w+)/.exec(String(request[0]))
    if (!film) return online(...request)
    moved.push(film[1])
    most = Math.max(most, ++now)
    return online(...request).finally(() => now--)
  })
  for (const each of machines) {
    each.use()
    await journal.synchronize()
  }
  vi.unstubAllGlobals()
  expect([most, moved]).toEqual([1, ['lake', 'hills', 'lake', 'hills']])
  expect((await contents()).size).toBe(2)
})

describe('A child who works at school and at home', () => {
  let school: Machine, home: Machine
  let id: string
  beforeAll(async () => ([school, home] = await twoMachines()))

  /** What she does there, a moment after the last thing. */
  async function at<Result>(place: Machine, act: () => Promise<Result>) {
    await new Promise((resolve) => setTimeout(resolve, 2))
    place.use()
    return act()
  }
  const edit = (text: string) => () => write(id, {}, text)
  const editAndStop = (text: string) => () => write(id, {}, text).then(journal.synchronize)
  const star = () => write(id, { keep: 1 })

  /** The entry and what was kept beside it. */
  async function versions() {
    await journal.synchronize()
    const family = journal.get().filter(({ objectId }) => objectId.startsWith(id.slice(0, -12)))
    return Promise.all(family.map((entry) => journal.loadEntry(entry)))
  }
  const textsHere = async () => (await versions()).map(({ text }) => text).sort()

  async function expectOnBoth(expected: string[]) {
    for (const place of [school, home, school]) await at(place, journal.synchronize)
    expect([await at(school, textsHere), await at(home, textsHere)]).toEqual([expected, expected])
  }

  beforeEach(async () => {
    id = journal.generateUUID()
    await at(school, editAndStop('morning'))
    await at(home, journal.synchronize)
  })

  const both = ['at home', 'at school']
  it.each<[string, string[], () => Promise<unknown>]>([
    [
      'finds both texts',
      both,
      async () => {
        await at(home, editAndStop('at home'))
        await at(school, edit('at school'))
      },
    ],
    [
      'finds the older one too that was never sent',
      both,
      async () => {
        await at(school, edit('at school'))
        await at(home, editAndStop('at home'))
      },
    ],
    [
      'finds what she left at school when she logged off',
      both,
      async () => {
        const { name } = getUser()!
        await at(school, edit('at school'))
        await user.leave()
        await at(home, editAndStop('at home'))
        await at(school, () => user.login(classroom.url, name, 'abcd'))
      },
    ],
    [
      'finds what she wrote while she had left the server',
      both,
      async () => {
        const { name } = await at(school, async () => getUser()!)
        await user.logout()
        await at(home, editAndStop('at home'))
        await at(school, edit('at school'))
        await user.login(classroom.url, name, 'abcd')
      },
    ],
    [
      'finds what she left at school when she opens the entry of home there',
      both,
      async () => {
        await at(school, edit('at school'))
        await at(home, editAndStop('at home'))
        const list = await at(school, () => journal.getRemoteEntries(user.getPrivateJournal()!))
        const entry = list.entries!.find(({ objectId }) => objectId === id)!
        expect((await journal.bringHere(entry, user.getPrivateJournal()!)).text).toBe('at home')
      },
    ],
    [
      'finds both texts of a new entry whose first upload was never answered',
      both,
      async () => {
        id = journal.generateUUID()
        await at(school, edit('new'))
        loseAnswers()
        await journal.synchronize()
        vi.unstubAllGlobals()
        await at(home, journal.synchronize)
        await at(school, edit('at school'))
        await at(home, editAndStop('at home'))
      },
    ],
    [
      'finds both texts when she stops at the same moment on both',
      both,
      async () => {
        await at(school, edit('at school'))
        const online = globalThis.fetch
        vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
          if (request[1]?.method === 'PUT') {
            vi.unstubAllGlobals()
            await at(home, editAndStop('at home'))
            school.use()
          }
          return online(...request)
        })
        await journal.synchronize()
        const family = journal.get().filter(({ objectId }) => objectId.startsWith(id.slice(0, -12)))
        expect(family).toHaveLength(2)
      },
    ],
    [
      'finds both texts when their clocks say the same',
      both,
      async () => {
        const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000)
        await at(school, edit('at school'))
        await at(home, edit('at home'))
        clock.mockRestore()
      },
    ],
    [
      'finds both texts when she opened the entry at home while it was still coming',
      both,
      async () => {
        id = journal.generateUUID()
        await at(school, editAndStop('new'))
        home.use()
        await new Promise<void>((leave) => {
          vi.spyOn(texts, 'setValue').mockImplementationOnce(() => leave())
          void journal.synchronize()
        })
        await at(school, editAndStop('at school'))
        await at(home, edit('at home'))
      },
    ],
    [
      'finds one text after a star on both sides',
      ['morning'],
      async () => {
        await at(home, () => star().then(journal.synchronize))
        await at(school, star)
      },
    ],
    [
      'finds one text when she went on before the server had answered',
      ['the end'],
      async () => {
        await at(school, edit('almost'))
        loseAnswers()
        await journal.synchronize()
        vi.unstubAllGlobals()
        await at(school, edit('the end'))
      },
    ],
  ])('%s', async (_, expected, act) => {
    await act()
    await expectOnBoth(expected)
  })

  it.each(['here', 'there'])(
    'finds her new title under a star from elsewhere, set later %s',
    async (later) => {
      const name = () => write(id, { title: 'My cat', title_set_by_user: '1' })
      if (later === 'there') await at(school, name)
      await at(home, () => (later === 'there' ? star() : name()).then(journal.synchronize))
      if (later === 'here') await at(school, star)
      await expectOnBoth(['morning'])
      const [{ metadata }] = (await versions()) as [journal.Content]
      expect(metadata).toMatchObject({ title: 'My cat', keep: 1 })
    },
  )

  it.each([0, 1, 2, 3])('finds both texts, once, when the connection broke after %i transfers', async (n) => {
    for (const isNewer of [false, true]) {
      id = journal.generateUUID()
      await at(school, editAndStop('morning'))
      await at(home, editAndStop('morning'))
      await at(school, edit('at school'))
      await at(home, editAndStop('at home'))
      if (isNewer) await at(school, star)
      for (const place of [school, school]) {
        await at(place, async () => cutAfter(n))
        await journal.synchronize()
        vi.unstubAllGlobals()
      }
      await expectOnBoth(both)
    }
  })

  it('hands in what she answered elsewhere, and keeps what gives way as a free entry', async () => {
    classroom.handOut(sums)
    for (const place of [home, school]) await at(place, journal.synchronize)
    const sheet = journal.get().find(({ metadata }) => metadata.assignmentId)!
    id = sheet.objectId
    await at(school, edit('at school'))
    await at(home, editAndStop('at home'))
    await at(school, () =>
      journal.postAssignment({ ...sheet, metadata: { ...sheet.metadata, isSubmitted: true } }),
    )
    await expectOnBoth(both)
    const assigned = (await versions()).map(({ text, metadata }) => [text, 'assignmentId' in metadata])
    expect(Object.fromEntries(assigned)).toEqual({ 'at home': true, 'at school': false })
  })

  it('finds what she has handed in as it was, and beside it what she wrote elsewhere later', async () => {
    classroom.handOut({ ...sums, text: '2+2=' })
    for (const place of [home, school]) await at(place, journal.synchronize)
    const sheet = journal.get().find(({ metadata }) => metadata.assignmentId && !metadata.isSubmitted)!
    id = sheet.objectId
    const handIn = () =>
      journal.postAssignment({ ...sheet, metadata: { ...sheet.metadata, isSubmitted: true } })
    await at(school, edit('at school'))
    expect(await at(school, handIn)).toBe(true)
    await at(home, edit('at home'))
    expect(await at(home, handIn)).toBe(false)
    await expectOnBoth(both)
    const handedIn = (await versions()).filter(({ metadata }) => metadata.isSubmitted)
    expect(handedIn.map(({ text }) => text)).toEqual(['at school'])
  })

  it('leaves nothing in the journal of a child who has sat down meanwhile', async () => {
    await at(home, editAndStop('at home'))
    await at(school, edit('at school'))
    const online = globalThis.fetch
    vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
      const answer = await online(...request)
      if (!String(request[0]).includes('oid=')) return answer
      vi.unstubAllGlobals()
      await user.leave()
      await user.signup(classroom.url, 'Ben', 'abcd', color)
      await user.login(classroom.url, 'Ben', 'abcd')
      return answer
    })
    await journal.synchronize()
    expect(journal.get()).toEqual([])
  })
})

it('leaves entries alone that change while they are on their way', async () => {
  const [first, second] = await twoMachines()
  const id = journal.generateUUID()
  second.use()
  await write(id, { timestamp: 10 }, 'at school', true)
  await journal.synchronize()
  first.use()
  await write(id, { timestamp: 5 }, 'at home', true)
  const changed = new Promise<void>((resolve) =>
    window.addEventListener(
      'synchronization',
      () => window.addEventListener('synchronization', () => resolve(write(id, {}, 'newer')), { once: true }),
      { once: true },
    ),
  )
  await journal.synchronize()
  await changed
  expect((await contents()).get(id)!.text).toBe('newer')
  await journal.synchronize()
  second.use()
  await journal.synchronize()
  expect((await contents()).get(id)!.text).toBe('newer')
})

it('tells the page how it goes on', async () => {
  const [first] = await twoMachines()
  first.use()
  const steps: Progress[] = []
  const listen = ({ detail }: CustomEvent<Progress>) => void steps.push(detail)
  window.addEventListener('synchronization', listen)
  await journal.saveDatastoreObject(null, { title: 'one' }, 'x')
  await journal.synchronize()
  await journal.synchronize()
  await user.update({ options: { stats: true, sync: false } })
  await journal.synchronize()
  window.removeEventListener('synchronization', listen)
  expect(steps.map(({ step, local, remote }) => [step, local, remote])).toEqual([
    ['compute', undefined, undefined],
    ['start', 0, 1],
    ['end', 0, 1],
    ['compute', undefined, undefined],
    ['start', 0, 0],
    ['end', 0, 0],
  ])
})

it('hands in the work as it is now, or nothing', async () => {
  const [first] = await twoMachines()
  classroom.handOut(sums)
  first.use()
  await journal.synchronize()
  const entry = journal.get()[0]!
  await journal.saveDatastoreObject(entry.objectId, entry.metadata, '1+1=2')
  const handedIn = { ...entry, metadata: { ...entry.metadata, isSubmitted: true } }

  cutAfter(0)
  await expect(journal.postAssignment(handedIn)).rejects.toBe(404)
  vi.unstubAllGlobals()
  const onServer = () => journal.loadEntry(entry, user.getPrivateJournal())
  expect(await onServer()).toMatchObject({ metadata: { isSubmitted: false }, text: '1+1=' })

  await journal.postAssignment(handedIn)
  expect(await onServer()).toMatchObject({ metadata: { isSubmitted: true }, text: '1+1=2' })
  await journal.load()
  expect(journal.get()[0]!.metadata.isSubmitted).toBe(true)

  // She goes on with it on other days: what she handed in stays, and so does what she writes now.
  await journal.synchronize()
  await journal.saveDatastoreObject(entry.objectId, {}, '1+1=2, 2+2=4')
  for (let times = 0; times < 2; times++) await journal.synchronize()
  await journal.saveDatastoreObject(entry.objectId, {}, '1+1=2, 3+3=6')
  await user.logOff()
  await user.login(classroom.url, `Lena ${names}`, 'abcd')
  for (let times = 0; times < 2; times++) await journal.synchronize()
  const found = await Promise.all(journal.get().map((one) => journal.loadEntry(one)))
  const texts = found.map(({ metadata, text }) => `${text}${metadata.isSubmitted ? ', handed in' : ''}`)
  expect(texts.sort()).toEqual(['1+1=2, 2+2=4', '1+1=2, 3+3=6', '1+1=2, handed in'])
})

it('opens the newer of two states of an entry', async () => {
  const [first, second] = await twoMachines()
  first.use()
  const shared = user.getSharedJournal()!
  await journal.saveDatastoreObject(null, { title: 'Poster' }, 'the first')
  await journal.load()
  const entry = journal.get()[0]!
  await journal.copyToRemote(entry, shared)

  second.use()
  expect((await journal.bringHere(entry, shared)).text).toBe('the first')
  await journal.saveDatastoreObject(entry.objectId, {}, 'my own')
  expect((await journal.bringHere(entry, shared)).text).toBe('my own')
  await expect(journal.copyToRemote({ objectId: 'missing' }, shared)).rejects.toBeDefined()

  const { entries, total } = await journal.getRemoteEntries(shared)
  expect([entries!.length, total]).toEqual([1, 1])
  expect(await journal.deleteEntry(entry, false, shared)).toBe(true)
  expect(await journal.getRemoteEntries('nobody’s')).toEqual({})
  await expect(server.getJournalEntry(shared, entry.objectId, classroom.url)).rejects.toBe(404)
})

it('keeps a child’s own work when another one has changed what she shared', async () => {
  const [first, second] = await twoMachines()
  const shared = user.getSharedJournal()!
  const inClass = async () => (await journal.getRemoteEntries(shared)).entries![0]!
  const texts = async () => [...(await contents()).values()].map(({ text }) => text).sort()

  first.use()
  await write(undefined, { title: 'Castle' }, 'hers')
  await journal.synchronize()
  const castle = journal.get()[0]!
  await journal.copyToRemote(castle, shared)
  const { metadata } = await inClass()
  const his = { metadata: { ...metadata, timestamp: Date.now() + 1 }, text: 'his', objectId: castle.objectId }
  await server.putJournalEntry(shared, castle.objectId, his, classroom.url)
  await new Promise((resolve) => setTimeout(resolve, 5))

  const { objectId, text } = await journal.bringHere(await inClass(), shared)
  expect([text, objectId === castle.objectId]).toEqual(['his', false])
  expect((await journal.bringHere(await inClass(), shared)).objectId).toBe(objectId)
  await journal.copyToLocal(castle, shared)
  expect(await texts()).toEqual(['hers', 'his'])
  await write(objectId, {}, 'his and mine')
  await journal.copyToLocal(castle, shared)
  expect(await texts()).toEqual(['hers', 'his', 'his and mine'])

  // Nor on the server, from a machine that doesn't have her entry.
  second.use()
  await journal.copyToPrivate(castle, shared)
  await journal.bringHere(await inClass(), shared)
  await journal.synchronize()
  expect((await journal.loadEntry(castle)).text).toBe('hers')
  expect((await journal.loadEntry(castle, user.getPrivateJournal())).text).toBe('hers')
})

it('duplicates an entry as a new one', async () => {
  machine().use()
  await write('original', { title: 'Song', timestamp: 1, creation_time: 1 }, 'la la', true)
  await journal.duplicateEntry({ objectId: 'original' })
  await journal.load()
  const copy = journal.get().find(({ objectId }) => objectId !== 'original')!
  expect((await journal.loadEntry(copy)).text).toBe('la la')
  expect(copy.metadata.title).toBe('Song')
  expect(Math.min(copy.metadata.timestamp!, copy.metadata.creation_time!)).toBeGreaterThan(1)
  expect(await journal.deleteEntry(copy, true)).toBe(false)
  await journal.load()
  expect(journal.get()).toHaveLength(1)
})

it('compares by the time of the last change', () => {
  const entry = (objectId: string, timestamp: number, isSubmitted?: boolean) => ({
    objectId,
    metadata: { timestamp, isSubmitted },
  })
  const local = [
    entry('equal', 1),
    entry('newer', 2),
    entry('older', 1),
    entry('done', 9, true),
    entry('forgotten', 9, true),
    entry('own', 1),
    entry('handed in elsewhere', 9),
  ]
  const remote = [
    entry('handed in elsewhere', 1, true),
    entry('theirs', 1),
    entry('done', 1, true),
    entry('forgotten', 1),
    entry('older', 2),
    entry('newer', 1),
    entry('equal', 1),
  ]
  const ids = Object.entries(compare(local, remote)).map(([name, list]) => [
    name,
    list.map((e) => e.objectId),
  ])
  expect(Object.fromEntries(ids)).toEqual({
    downloads: ['older', 'done', 'handed in elsewhere', 'theirs'],
    uploads: ['newer', 'forgotten', 'own'],
  })
})
