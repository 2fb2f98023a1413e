import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { servePages, type PageServer } from './pages'

const folder = mkdtempSync(join(tmpdir(), 'tembrolin-pages-'))
let server: PageServer

beforeAll(async () => {
  mkdirSync(join(folder, 'pages'))
  writeFileSync(join(folder, 'secret.txt'), 'secret')
  writeFileSync(join(folder, 'pages/index.html'), 'Hello')
  server = await servePages(join(folder, 'pages'))
})

afterAll(() => {
  server.close()
  rmSync(folder, { recursive: true })
})

test.each([
  ['/', {}, 200, 'Hello'],
  ['/index.html?rst=0', {}, 200, 'Hello'],
  ['/index.html', { range: 'bytes=1-2' }, 206, 'el'],
  ['/index.html', { range: 'bytes=-2' }, 206, 'lo'],
  ['/missing.png', {}, 404, ''],
  ['/..%2fsecret.txt', {}, 404, ''],
  ['/%', {}, 404, ''],
  [`/${'long'.repeat(200)}`, {}, 404, ''],
])('%s %j', async (path, headers, status, text) => {
  const answer = await fetch(`http://127.0.0.1:${server.port}${path}`, { headers })
  expect([answer.status, await answer.text()]).toEqual([status, text])
})
