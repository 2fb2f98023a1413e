// @vitest-environment happy-dom
import 'fake-indexeddb/auto'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { find } from '../datastore'
import { DatastoreObject } from './entry'
import { allWritten } from './pending'
import { indexedDB } from './database'
import type { JournalText } from './types'

const opened = 'opened-entry'

const load = (entry: DatastoreObject) =>
  new Promise<JournalText | null | 'error'>((resolve) =>
    entry.loadAsText((error, _, text) => resolve(error ? 'error' : text)),
  )
const save = (entry: DatastoreObject) => new Promise((resolve) => entry.save(resolve))
const storedText = (objectId: string) =>
  new Promise((resolve) => indexedDB.getValue(objectId, (_, text) => resolve(text)))

/** An entry from long ago, and a page that was started with it. */
async function startWith(stored: { text?: string; textsize?: number } | null) {
  localStorage.clear()
  await new Promise((resolve) => indexedDB.removeValue(opened, resolve))
  if (stored) {
    const metadata = { title: 'Castle', activity: 'org.test', timestamp: 1, textsize: stored.textsize ?? 0 }
    localStorage.setItem(`vorla_datastore_${opened}`, JSON.stringify({ metadata, text: { link: opened } }))
    if (stored.text !== undefined) {
      await new Promise((resolve) => indexedDB.setValue(opened, stored.text!, resolve))
    }
  }
  history.replaceState(null, '', `?o=${opened}&a=org.test&n=House`)
  return new DatastoreObject()
}

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

describe('a stop of a page that was started with an entry', () => {
  const texts = {
    none: {},
    empty: { text: '' },
    good: { text: 'old', textsize: 3 },
    unreadable: { textsize: 3 },
    'no record': null,
  }
  const moments = {
    'before it was loaded': async () => {},
    'after it was loaded': load,
    'after it was accepted': async (entry: DatastoreObject) => {
      await load(entry)
      entry.accept()
    },
    'after it was refused': async (entry: DatastoreObject) => {
      await load(entry)
      entry.refuse('broken')
    },
  }
  const replaced = ['new', true, 1]
  const untouched = (text?: string) => [text, false, 1]
  const gone = [undefined, false, 1] // one new entry, under an id of its own
  const besides = (text?: string) => [text, false, 2]

  // What the old entry holds then, whether it was stamped, and how many entries there are.
  it.each<[keyof typeof texts, ...unknown[][]]>([
    ['none', untouched(), replaced, replaced, replaced],
    ['empty', untouched(''), replaced, replaced, replaced],
    ['good', untouched('old'), untouched('old'), replaced, besides('old')],
    ['unreadable', untouched(), besides(), besides(), besides()],
    ['no record', gone, gone, gone, gone],
  ])('%s', async (text, ...expected) => {
    for (const [index, prepare] of Object.values(moments).entries()) {
      const entry = await startWith(texts[text])
      await prepare(entry)
      entry.setDataAsText('new')
      entry.save()
      entry.save()
      await allWritten()
      const old = find().find(({ objectId }) => objectId === opened)
      const outcome = [await storedText(opened), (old?.metadata.timestamp ?? 1) > 1, find().length]
      expect(outcome, Object.keys(moments)[index]).toEqual(expected[index])
      const heir = find().find(({ objectId }) => objectId !== opened)
      if (heir) {
        expect(heir.metadata).toMatchObject({ title: old ? 'Castle' : 'House', activity: 'org.test' })
        expect(await storedText(heir.objectId)).toBe('new')
      }
    }
  })

  it('writes a held text once it is clear that there is none to lose', async () => {
    const entry = await startWith({})
    entry.setDataAsText('new')
    await save(entry)
    expect(await storedText(opened)).toBeUndefined()
    await load(entry)
    await allWritten()
    expect(await storedText(opened)).toBe('new')
  })

  it('keeps a new title while the text is still guarded, and nothing else', async () => {
    const entry = await startWith({ text: 'old', textsize: 3 })
    await new Promise<void>((resolve) => entry.getMetadata(() => resolve()))
    entry.setMetadata({ title: 'Tower', score: '1/2' })
    entry.setDataAsText('new')
    await save(entry)
    const [{ metadata }] = find() as [ReturnType<typeof find>[0]]
    expect(metadata).toMatchObject({ title: 'Tower', textsize: 3 })
    expect(metadata.score).toBeUndefined()
    entry.accept()
    await save(entry)
    expect(await storedText(opened)).toBe('old')
  })

  it('leaves everything as it is when only looked at', async () => {
    const entry = await startWith({ text: 'old', textsize: 3 })
    const before = JSON.stringify(find())
    await save(entry)
    await load(entry)
    entry.accept()
    await save(entry)
    entry.setMetadata({ title: 'Castle' })
    await save(entry)
    expect(JSON.stringify(find())).toBe(before)
  })

  /** When the entry says that it was changed, after each of two saves at that moment. */
  async function savedTwiceAt(now: number) {
    const entry = await startWith({})
    const clock = vi.spyOn(Date, 'now').mockReturnValue(now)
    await load(entry)
    const times: number[] = []
    for (const text of ['new', 'newer']) {
      entry.setDataAsText(text)
      await save(entry)
      times.push(find()[0]!.metadata.timestamp!)
    }
    clock.mockRestore()
    return times
  }

  it('is later than before, also while the clock stands before the last change', async () => {
    const [first, second] = await savedTwiceAt(-5000)
    expect(first).toBeGreaterThan(1)
    expect(second).toBeGreaterThan(first!)
  })

  it('is no later than it was, or the home view would take it for her newest work', async () => {
    expect(await savedTwiceAt(5000)).toEqual([5000, 5001])
  })

  it('tells when a page loads the text but never accepts it', async () => {
    const entry = await startWith({ text: 'old', textsize: 3 })
    await load(entry)
    expect(entry.forgotten).toBe(false)
    entry.setDataAsText('new')
    expect(entry.forgotten).toBe(true)
    entry.restoring = true
    expect(entry.forgotten).toBe(false)
  })
})

describe('two tabs with one entry', () => {
  /** What a child does in a tab, and each text that the journal holds then. */
  type Deed = (first: DatastoreObject, second: DatastoreObject) => Promise<unknown>
  const write = (entry: DatastoreObject, text: JournalText) => {
    entry.setDataAsText(text)
    return save(entry)
  }
  const star = (entry: DatastoreObject) => {
    entry.setMetadata({ keep: 1 })
    return save(entry)
  }
  const deeds: [string, JournalText[], Deed][] = [
    [
      'keep what was written in the other',
      ['one', 'two'],
      (first, second) => write(first, 'one').then(() => write(second, 'two')),
    ],
    [
      'have an entry each when they write by turns',
      ['one!', 'two!'],
      async (first, second) => {
        for (const end of ['', '.', '!']) {
          await write(first, 'one' + end)
          await write(second, 'two' + end)
        }
      },
    ],
    [
      'leave a text alone that only the other has changed',
      ['one'],
      (first, second) => write(first, 'one').then(() => write(second, 'old')),
    ],
    ['share a star', ['one'], (first, second) => star(second).then(() => write(first, 'one'))],
    [
      'keep what was written in the other, also after a star',
      ['one', 'two'],
      async (first, second) => {
        await write(first, 'one')
        await star(second)
        await write(second, 'two')
      },
    ],
    [
      'go on after a text that could not be stored',
      ['one'],
      async (first) => {
        vi.spyOn(indexedDB, 'setValue').mockImplementationOnce((_id, _text, failed) => failed(-1))
        await write(first, 'lost')
        await write(first, 'one')
      },
    ],
  ]
  it.each(deeds)('%s', async (_, expected, act) => {
    const tabs = [await startWith({ text: 'old', textsize: 3 }), new DatastoreObject()] as const
    for (const tab of tabs) {
      await load(tab)
      tab.accept()
    }
    await act(...tabs)
    expect((await Promise.all(find().map(({ objectId }) => storedText(objectId)))).sort()).toEqual(expected)
    expect(new Set(find().map(({ metadata }) => metadata.title))).toEqual(new Set(['Castle']))
  })
})
