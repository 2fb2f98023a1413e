import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { cutTornLogs } from './torn'

/** As Chromium has written them. */
const [first, second] = [
  '9a1bdc35170001010000000000000001000000010756455253494f4e0131',
  'acc7460e0c0001020000000000000000000000',
] as [string, string]

test.each([
  ['whole', first + second, first + second],
  ['torn at the end', first + second.slice(0, 30), first],
  ['torn in the head of a record', first + second.slice(0, 8), first],
  ['torn, and written on', first.slice(0, 40) + second, ''],
])('a log that is %s can be written on', (_, log, whole) => {
  const store = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  const folder = join(store, 'browser/Default/Local Storage/leveldb')
  mkdirSync(folder, { recursive: true })
  writeFileSync(join(folder, '000003.log'), log, 'hex')
  cutTornLogs(store)
  expect(readFileSync(join(folder, '000003.log'), 'hex')).toBe(whole)
})
