import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import { startServer } from './server'

const folder = mkdtempSync(join(tmpdir(), 'classroom-'))
afterAll(() => rmSync(folder, { recursive: true }))

async function call(url: string, method: string, path: string, body: object | undefined, headers = {}) {
  const reply = await fetch(url + path, { method, headers, body: body && JSON.stringify(body) })
  if (!reply.ok) throw new Error(`${method} ${path}: ${reply.status}`)
  return reply.json()
}

it('still has every entry that it confirmed before it was killed', async () => {
  const program = spawn(process.execPath, ['--import', 'tsx', join(import.meta.dirname, 'main.ts')], {
    env: {
      ...process.env,
      TEMBROLIN_DATA: folder,
      TEMBROLIN_HOST: '127.0.0.1',
      TEMBROLIN_PORT: '0',
      TEMBROLIN_PRESENCE_PORT: '0',
    },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const [greeting] = await once(program.stdout, 'data')
  const url = /http:\S+/.exec(String(greeting))![0]

  const user = JSON.stringify({
    name: 'Ada',
    password: 'abcd',
    color: { stroke: '#005FE4', fill: '#FF2B34' },
  })
  await call(url, 'POST', '/auth/signup/', { user })
  const login = await call(url, 'POST', '/auth/login/', { user })
  const headers = { 'x-key': login.user._id, 'x-access-token': login.token }
  const journal = `/api/v1/journal/${login.user.private_journal}`

  const confirmed: string[] = []
  const writers = ['a', 'b', 'c', 'd'].map(async (writer) => {
    for (let count = 0; ; count++) {
      const oid = `${writer}${count}`
      const entry = { metadata: { timestamp: count }, text: oid.repeat(5000) }
      await call(url, 'PUT', `${journal}?oid=${oid}`, { journal: JSON.stringify(entry) }, headers)
      if (confirmed.push(oid) === 100) program.kill('SIGKILL')
    }
  })
  await Promise.allSettled(writers)
  expect(confirmed.length).toBeGreaterThanOrEqual(100)

  const server = await startServer({ dataFolder: folder, pages: folder })
  for (const oid of confirmed) {
    const { entries } = await call(server.url, 'GET', `${journal}?oid=${oid}`, undefined, headers)
    expect(entries[0].text).toBe(oid.repeat(5000))
  }
  await server.close()
})
