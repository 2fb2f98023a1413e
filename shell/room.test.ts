import { existsSync, mkdtempSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { hasRoom } from './room'

test.runIf(process.platform === 'linux')('a full disk is noticed, and gets what was held of it', async () => {
  const store = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  const look = async () => [await hasRoom(store), existsSync(join(store, 'room'))]
  expect(await look()).toEqual([true, true])
  // The next trial meets a device that is always full.
  symlinkSync('/dev/full', join(store, 'trial'))
  expect(await look()).toEqual([false, false])
  expect(await look()).toEqual([true, true])
})
