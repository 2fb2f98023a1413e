import { createHash, randomUUID } from 'node:crypto'
import { readdirSync, readFileSync, readlinkSync, rmSync, writeFileSync } from 'node:fs'
import { hostname } from 'node:os'
import { join } from 'node:path'
import { setTimeout } from 'node:timers/promises'

/*
 * The browser's lock on the store names a computer. It stays when the power goes, and then the browser opens
 * the store under this name only, since computers may share a folder. But a computer can get another name: the
 * store keeps which one had which, so that the lock goes where the computer is the same.
 */

export interface Computer {
  name: string
  /** One for each network card: those of adapters and docking stations come and go. */
  ids: string[]
}

/** The lock; only on Linux does the browser mind whose name it bears. */
export const lockOf = (store: string) => join(store, 'browser/SingletonLock')

const noteOf = (store: string) => join(store, 'computer')

/** The name of another computer that has the store open, or had it when its power went. */
export function otherHolder(store: string, here = thisComputer()): string | null {
  const lock = lockOfOtherName(store, here)
  return lock && !lock.isOurs ? lock.name : null
}

/** Makes the store this computer's own. Only for the one program whose turn it is. */
export function holdStore(store: string, here = thisComputer()): void {
  if (process.platform !== 'linux') return
  if (lockOfOtherName(store, here)?.isOurs) rmSync(lockOf(store), { force: true })
  const note = notesFor(here.ids, here.name).join('\n')
  // A full disk keeps nobody out.
  if (read(noteOf(store)) !== note) orElse(undefined, () => writeFileSync(noteOf(store), note))
}

/** At a log-out the browser is ended so quickly that it leaves its lock, which would keep out another computer. */
export function leaveStore(store: string, browser: number | undefined): void {
  if (readLink(lockOf(store)).endsWith(`-${browser}`)) rmSync(lockOf(store), { force: true })
}

/** A browser whose program was ended by force works on for some seconds. False when it stays. */
export async function untilUnused(store: string): Promise<boolean> {
  for (let looks = 0; looks < 100; looks++) {
    if (!list('/proc').some((id) => worksOn(store, id))) return true
    await setTimeout(100)
  }
  return false
}

/** Only the browser has it in a switch; a backup or a search may name it too. */
const worksOn = (store: string, id: string) =>
  read(`/proc/${id}/cmdline`).includes(`=${join(store, 'browser')}`)

function lockOfOtherName(store: string, here: Computer): { name: string; isOurs: boolean } | null {
  if (process.platform !== 'linux') return null
  const [, name, holder = ''] = /^(.+)-(\d+)$/.exec(readLink(lockOf(store))) ?? []
  if (!name || name === here.name) return null
  // The computer was renamed while the browser runs.
  if (worksOn(store, holder)) return null
  const known = read(noteOf(store)).split('\n')
  return { name, isOurs: notesFor(here.ids, name).some((note) => known.includes(note)) }
}

const notesFor = (ids: string[], name: string) => ids.map((id) => `${id} ${name}`)

function thisComputer(): Computer {
  const system = read('/etc/machine-id').trim()
  // A computer without an id is another one each time.
  if (system.length !== 32) return { name: hostname(), ids: [randomUUID()] }
  // Computers that were set up from one image may share the system's id, but not the built-in network cards.
  const wired = list('/sys/class/net').filter((card) => /^e(th|n[^x])[^u]*$/.test(card))
  const cards = [
    ...wired.map((card) => read(`/sys/class/net/${card}/address`)),
    ...list('/sys/class/ieee80211').map((card) => read(`/sys/class/ieee80211/${card}/macaddress`)),
  ]
  const idOf = (card: string) => createHash('sha256').update(`${system},${card}`).digest('hex')
  return { name: hostname(), ids: (cards.length ? cards : ['']).map(idOf) }
}

const read = (path: string) => orElse('', () => readFileSync(path, 'utf8'))
const readLink = (path: string) => orElse('', () => readlinkSync(path))
export const list = (path: string) => orElse([], () => readdirSync(path))

export function orElse<T>(otherwise: T, look: () => T): T {
  try {
    return look()
  } catch {
    return otherwise
  }
}
