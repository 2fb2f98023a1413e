import { once } from 'node:events'
import { connect } from 'node:net'
import type { AddressInfo } from 'node:net'
import fastify from 'fastify'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { WebSocket } from 'ws'
import { addConnections } from './connections'
import { watchUploads } from './server'
import { watchUnfinished } from './unfinished'

const megabyte = 1024 * 1024
const app = fastify({ bodyLimit: 50 * megabyte })
let port: number

beforeAll(async () => {
  const watch = watchUnfinished({ bytes: 10 * megabyte, pause: 2000 })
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
