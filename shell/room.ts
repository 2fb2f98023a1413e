import { randomBytes } from 'node:crypto'
import { rm, statfs, writeFile } from 'node:fs/promises'
import { constants } from 'node:os'
import { join } from 'node:path'
import { setTimeout } from 'node:timers/promises'

/*
 * When the browser can't write for a while, it gives up its local store and begins a new one: the child and her
 * whole journal would be gone. What it writes after a failure can't be read later either. So the program runs only
 * where there is room, and ends while some is left for what she makes last.
 */

/** In bytes. */
const least = 16_000_000
/** What the browser takes for itself as soon as it starts. */
const forBrowser = 8_000_000

export const hasRoomToStart = (store: string) => hasRoom(store, least + forBrowser, true)

export async function untilFull(store: string): Promise<void> {
  // A download takes some megabytes a second.
  for (let second = 0; await hasRoom(store, least, second % 10 === 0); second++) await setTimeout(1000)
}

/** The share that one account has in a disk shows only in a trial. */
async function hasRoom(store: string, wanted: number, isTried: boolean): Promise<boolean> {
  const trial = join(store, 'trial')
  try {
    if (isTried) await writeFile(trial, randomBytes(100_000))
    const { blocks, bavail, bsize } = await statfs(store)
    // Some network disks don't tell theirs.
    return !blocks || bavail * bsize >= wanted
  } catch (error) {
    const { code, errno } = error as NodeJS.ErrnoException
    return code !== 'ENOSPC' && errno !== -constants.errno.EDQUOT
  } finally {
    if (isTried) await rm(trial, { force: true }).catch(() => {})
  }
}
