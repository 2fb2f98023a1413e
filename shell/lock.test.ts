import { spawn } from 'node:child_process'
import { mkdirSync, mkdtempSync, readdirSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { holdStore, lockOf, otherHolder, untilUnused } from './lock'

test.runIf(process.platform === 'linux').each([
  ['the same computer takes its lock away under a new name', { ids: ['dock', 'a'], name: 'new' }, null, 0],
  ['another computer stays out', { ids: ['b'], name: 'new' }, 'old', 1],
  ['a lock of the present name is left to the browser', { ids: ['b'], name: 'old' }, null, 1],
])('when the power is back, %s', (_, here, holder, locks) => {
  const store = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  const browser = dirname(lockOf(store))
  mkdirSync(browser)
  holdStore(store, { ids: ['a', 'adapter'], name: 'old' })
  symlinkSync('old-4194305', lockOf(store))
  expect(otherHolder(store, here)).toBe(holder)
  holdStore(store, here)
  expect(readdirSync(browser)).toHaveLength(locks)
})

test('a backup or a search in the store is no browser that works on it', async () => {
  const store = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  const search = spawn('tail', ['-f', '/dev/null', join(store, 'browser')], { stdio: 'ignore' })
  expect(await untilUnused(store)).toBe(true)
  search.kill()
})
