import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { WebSocket } from 'ws'
import { startServer, type ClassroomServer } from './server'

const folder = mkdtempSync(join(tmpdir(), 'classroom-'))
let server: ClassroomServer

beforeAll(async () => {
  server = await startServer({ dataFolder: folder, pages: folder })
})

afterAll(async () => {
  await server.close()
  rmSync(folder, { recursive: true })
})

async function connect(name: string) {
  const socket = new WebSocket(`ws://127.0.0.1:${server.presencePort}`, { maxPayload: 0 })
  await once(socket, 'open')
  socket.send(JSON.stringify({ name, networkId: name, colorvalue: { stroke: '#005FE4', fill: '#FF2B34' } }))
  return {
    socket,
    ask: (frame: object, type: number) =>
      new Promise<unknown>((resolve) => {
        socket.on('message', function hear(message) {
          const answer = JSON.parse(String(message))
          if (answer.type !== type) return
          socket.off('message', hear)
          resolve(answer.data)
        })
        socket.send(JSON.stringify(frame))
      }),
  }
}

it('carries messages of 50 MB and survives frames that nobody can read', async () => {
  const ada = await connect('Ada')
  const group = await ada.ask({ type: 2, activityId: 'org.example.Paint' }, 2)
  const deep = '['.repeat(200_000) + ']'.repeat(200_000)
  for (const frame of ['', '{', `{"type":8,"group":"${group}","data":${deep}}`]) ada.socket.send(frame)
  const data = 'x'.repeat(50 * 1024 * 1024)
  expect((await ada.ask({ type: 8, group, data }, 8)) === data).toBe(true)

  const bo = await connect('Bo')
  expect(await bo.ask({ type: 3 }, 3)).toMatchObject([{ id: group, users: ['Ada'] }])
  ada.socket.terminate()
  await expect.poll(() => bo.ask({ type: 3 }, 3)).toEqual([])
  bo.socket.close()
})
