import { randomBytes } from 'node:crypto'
import { existsSync } from 'node:fs'
import { rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout } from 'node:timers/promises'

/*
 * When the browser can't write for a while, it gives up its local store and begins a new one: the child and her
 * whole journal would be gone. So the program runs only where there is room, and holds some for what she makes last.
 */

/** False on a full disk: then what was held of it is free. */
export async function hasRoom(store: string, size = 100_000): Promise<boolean> {
  const [held, trial] = [join(store, 'room'), join(store, 'trial')]
  try {
    if (!existsSync(held)) await writeFile(held, randomBytes(10_000_000))
    await writeFile(trial, randomBytes(size))
    return true
  } catch {
    await remove(held)
    return false
  } finally {
    await remove(trial)
  }
}

/** Settles when the disk stays full: something may fill it for a moment only. */
export async function untilFull(store: string): Promise<void> {
  // The browser gives up after nine writes, five seconds or more apart.
  for (let looks = 0; looks < 2; looks = (await hasRoom(store)) ? 0 : looks + 1) await setTimeout(10_000)
}

const remove = (path: string) => rm(path, { force: true }).catch(() => {})
