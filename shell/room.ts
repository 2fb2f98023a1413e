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

/** In bytes; the browser takes some megabytes as soon as it starts. */
const least = 16_000_000

/** The share that one account has in a disk shows only in a trial, of this size. */
export async function hasRoom(store: string, size = 0): Promise<boolean> {
  const trial = join(store, 'trial')
  try {
    if (size) await writeFile(trial, randomBytes(size))
    const { blocks, bavail, bsize } = await statfs(store)
    // Some network disks don't tell theirs.
    return !blocks || bavail * bsize >= least
  } catch (error) {
    const { code, errno } = error as NodeJS.ErrnoException
    return code !== 'ENOSPC' && errno !== -constants.errno.EDQUOT
  } finally {
    if (size) await rm(trial, { force: true }).catch(() => {})
  }
}

export async function untilFull(store: string): Promise<void> {
  // A download takes some megabytes a second.
  for (let second = 1; await hasRoom(store, second % 10 ? 0 : 100_000); second++) await setTimeout(1000)
}
