import { spawn } from 'node:child_process'
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { mendLogs } from './torn'

/** As Chromium has written them; the second goes over the end of a block. */
const first = '9a1bdc35170001010000000000000001000000010756455253494f4e0131'
const second =
  '4e1d2757db7f02020000000000000003000000011b5f687474703a2f2f612e6c6f63616c686f73743a39323831000161c1b80201' +
  `${'78'.repeat(32_686)}ea83fd55ec1c04${'78'.repeat(7314)}` +
  '01224d4554414143434553533a687474703a2f2f612e6c6f63616c686f73743a393238310908f6aafbebf1d2f017' +
  '011c4d4554413a687474703a2f2f612e6c6f63616c686f73743a393238310d08f6aafbebf1d2f01710c3b802'

function logged(file: string, content: string) {
  const store = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  const folder = join(store, 'browser/Default/Local Storage/leveldb')
  mkdirSync(folder, { recursive: true })
  const path = join(folder, file)
  writeFileSync(path, content, 'hex')
  return { store, folder, path }
}

test.each([
  ['whole', first + second, first + second],
  ['torn at the end', first + second.slice(0, -2), first],
  ['torn in the head of a record', first + second.slice(0, 8), first],
  ['torn, and written on', first + first.slice(0, 40) + second, first + second],
  ['torn within a long record, and written on', second.slice(0, 70_000) + first, first],
  ['filled up with zeros', first + '00'.repeat(50_000), first],
])('of a log that is %s, the browser finds all that can be read', async (_, content, whole) => {
  for (const file of ['000003.log', 'MANIFEST-000001']) {
    const { store, folder, path } = logged(file, content)
    await mendLogs(store)
    expect(readFileSync(path, 'hex') === whole).toBe(true)
    expect(readdirSync(folder)).toEqual([file])
  }
})

test.runIf(process.platform === 'linux')('a browser that still writes is waited for', async () => {
  const { store, path } = logged('000003.log', first + second.slice(0, 20))
  const write = `setTimeout(() => fs.appendFileSync(process.argv[1], '${second.slice(20)}', 'hex'), 300)`
  spawn(process.execPath, ['-e', write, path, `--user-data-dir=${join(store, 'browser')}`])
  await mendLogs(store)
  expect(readFileSync(path, 'hex') === first + second).toBe(true)
})
