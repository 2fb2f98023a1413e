import { mkdtempSync, readdirSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { hasRoomToStart } from './room'

test.runIf(process.platform === 'linux')('a disk that takes nothing more is noticed', async () => {
  const store = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  expect(await hasRoomToStart(store)).toBe(true)
  // The next trial meets a device that is always full.
  symlinkSync('/dev/full', join(store, 'trial'))
  expect(await hasRoomToStart(store)).toBe(false)
  expect(readdirSync(store)).toEqual([])
})
