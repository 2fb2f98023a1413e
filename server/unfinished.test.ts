import { once } from 'node:events'
import { request } from 'node:http'
import { connect } from 'node:net'
import type { AddressInfo } from 'node:net'
import fastify from 'fastify'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { WebSocket } from 'ws'
import { addConnections } from './connections'
import { watchUploads } from './server'
import { watchUnfinished } from './unfinished'

const megabyte = 1024 * 1024
const app = fastify({ bodyLimit: 50 * megabyte })
let port: number

beforeAll(async () => {
  const watch = watchUnfinished({ crowded: 10 * megabyte, bytes: 10 * megabyte, still: 1000, pause: 2000 })
  watchUploads(app, watch)
  await addConnections(app, watch, { idleMinutes: 1 })
  app.post('/', async ({ body }) => String(body).length)
  await app.listen({ port: 0 })
  port = (app.server.address() as AddressInfo).port
})

afterAll(() => app.close())

/** Sends the beginning of something, and tells whether the server has hung up. */
async function begin(head: string | Buffer, megabytes: number) {
  const socket = connect(port, '127.0.0.1')
  const sender = { isCut: false, more: () => socket.write('x'.repeat(2000)), end: () => socket.destroy() }
  socket.on('close', () => (sender.isCut = true)).on('error', () => {})
  await once(socket, 'connect')
  if (typeof head !== 'string') {
    socket.write(
      `GET / HTTP/1.1\r\nhost: x\r\nconnection: upgrade\r\nupgrade: websocket\r\nsec-websocket-version: 13\r\n` +
        `sec-websocket-key: ${'x'.repeat(22)}==\r\n\r\n`,
    )
    await once(socket, 'data')
  }
  socket.write(head)
  socket.write(Buffer.alloc(megabytes * megabyte, 'x'))
  return sender
}

const upload = 'POST / HTTP/1.1\r\nhost: x\r\ncontent-type: text/plain\r\ncontent-length: 40000000\r\n\r\n'
/** Announces a text of 40 MB in one masked frame. */
const message = Buffer.from([0x81, 0xff, 0, 0, 0, 0, 0x02, 0x62, 0x5a, 0x00, 0, 0, 0, 0])

it.each([
  ['uploads', upload],
  ['messages', message],
])('cuts off the largest of the unfinished %s, and who stops in the middle', async (_, head) => {
  const small = await begin(head, 3)
  const goesOn = setInterval(small.more, 50)
  const [large, other] = [await begin(head, 6), await begin(head, 3)]
  await expect.poll(() => large.isCut, { timeout: 20_000 }).toBe(true)
  expect([small.isCut, other.isCut]).toEqual([false, false])

  await expect.poll(() => other.isCut, { timeout: 20_000 }).toBe(true)
  expect(small.isCut).toBe(false)
  clearInterval(goesOn)
  small.end()
})

it('leaves pages alone that have nothing to say', async () => {
  const page = new WebSocket(`ws://127.0.0.1:${port}`)
  await once(page, 'open')
  page.send('{"networkId":"a"}')
  await new Promise((resolve) => setTimeout(resolve, 2500))
  expect(page.readyState).toBe(WebSocket.OPEN)
  page.terminate()
})

it('takes every film of a class that sends more at once than fits into memory', async () => {
  const school = fastify({ bodyLimit: 50 * megabyte })
  watchUploads(
    school,
    watchUnfinished({ crowded: 50 * megabyte, bytes: 100 * megabyte, still: 1000, pause: 2000 }),
  )
  school.addContentTypeParser(
    'video/webm',
    { parseAs: 'buffer' },
    async (_: unknown, film: Buffer) => film.length,
  )
  school.post('/', async ({ body }) => String(body))
  await school.listen({ port: 0 })
  const { port } = school.server.address() as AddressInfo

  /** The first child has a slow line. */
  const send = (child: number) =>
    new Promise<string>((resolve) => {
      const headers = { 'content-type': 'video/webm', 'content-length': 20 * megabyte }
      const film = request({ port, method: 'POST', headers, agent: false }, (reply) =>
        reply.on('data', (size) => resolve(String(size))),
      )
      film.on('error', ({ message }) => resolve(message))
      const leaves = child % 5 === 1
      let parts = 0
      const timer = setInterval(
        () => {
          film.write(Buffer.alloc(2 * megabyte))
          if (++parts === 10 || (leaves && parts === 7)) clearInterval(timer)
          if (leaves && parts === 7) film.destroy(new Error('left'))
        },
        child === 0 ? 400 : 200,
      )
    })
  const answers = await Promise.all(Array.from({ length: 10 }, (_, child) => send(child)))
  expect(answers).toEqual(answers.map((_, child) => (child % 5 === 1 ? 'left' : String(20 * megabyte))))
  await school.close()
})

it('lets no film wait for others whose senders have gone, or send only a trickle', async () => {
  const watch = watchUnfinished({ crowded: 50, bytes: 100, still: 300, pause: 9000 })
  const waits = new Map<string, boolean>()
  const send = (name: string, bytes: number, left: number) => {
    const letWait = (one: boolean) => waits.set(name, one)
    const socket = { bytesRead: bytes, destroy: vi.fn() }
    const trickle = setInterval(() => name === 'trickle' && (socket.bytesRead += 1500), 50)
    const end = watch({ socket, unfinished: () => bytes, upload: { left: () => left, letWait } })
    return () => (clearInterval(trickle), end())
  }
  const ends = [send('gone', 45, 20), send('trickle', 45, 20), send('film', 1, 40)]
  await expect.poll(() => waits.get('film')).toBe(true)
  await expect.poll(() => waits.get('film'), { timeout: 4000 }).toBe(false)
  ends.forEach((end) => end())
})
