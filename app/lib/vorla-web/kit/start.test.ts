// @vitest-environment happy-dom
import 'fake-indexeddb/auto'
import { expect, it, vi } from 'vitest'
import { find } from '../datastore'
import { allWritten } from '../journal/pending'
import { readEntry } from './journal'
import { pack, unpack } from './packing'
import { keepSaving } from './start'

let pause = () => {}
vi.mock('./pauses', () => ({ onPause: (callback: () => void) => (pause = callback) }))

/** Ends the work beside the page. */
let finish = () => {}
vi.mock('./packaside', () => ({
  packAside: (text: string) => new Promise((resolve) => (finish = () => resolve(pack(text)))),
}))

it('packs photos beside the page while the child pauses, and never stores them over what she does next', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const photos = 'photo '.repeat(200_000)
  let work = ''
  const stored = async () => {
    const { text } = (await readEntry(find()[0]!.objectId))!
    return JSON.parse(unpack(String(text))).slice(photos.length)
  }
  /** Ends it, also when more of it follows. */
  const finishAll = async () => {
    const timer = setInterval(() => finish())
    await allWritten()
    clearInterval(timer)
  }
  const stop = () => window.dispatchEvent(new Event('activityStop'))
  /** Puts something beside her photos, and rests. */
  const rest = (added: string) => {
    work = photos + added
    pause()
  }
  keepSaving(() => work, 'compressed')

  rest('cat')
  expect(find()).toEqual([])
  await finishAll()
  expect(await stored()).toBe('cat')

  rest('dog')
  work += ' and bird'
  stop()
  await finishAll()
  expect(await stored()).toBe('dog and bird')

  rest('fish')
  work = `${photos}dog and bird` // she takes it back
  stop()
  await finishAll()
  expect(await stored()).toBe('dog and bird')

  rest('egg')
  rest('egg and hen') // a slow computer is still at the egg
  finish()
  await vi.waitFor(async () => expect(await stored()).toBe('egg'))
  await finishAll()
  expect(await stored()).toBe('egg and hen')

  rest('fox')
  work += ' and goose'
  window.dispatchEvent(new Event('pagehide'))
  expect(await stored()).toBe('fox and goose') // with nobody to wait for
  await finishAll()
  expect(await stored()).toBe('fox and goose')

  work += ' and owl'
  window.dispatchEvent(new Event('beforeunload')) // a larger text would be late at `pagehide`
  expect(await stored()).toBe('fox and goose and owl')
})
