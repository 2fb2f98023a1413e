import { request } from 'node:http'
import type { AddressInfo } from 'node:net'
import fastify from 'fastify'
import { expect, it } from 'vitest'
import { watchUploads } from './server'
import { takeTurns } from './turns'
import { watchUnfinished } from './unfinished'

const megabyte = 1024 * 1024

it('takes every film of a class that sends more at once than fits into memory', async () => {
  const app = fastify({ bodyLimit: 50 * megabyte })
  const watch = watchUnfinished({ bytes: 10 * megabyte, pause: 2000 })
  watchUploads(app, watch, takeTurns({ bytes: 5 * megabyte, patience: 60_000 }))
  app.addContentTypeParser(
    'video/webm',
    { parseAs: 'buffer' },
    async (_: unknown, film: Buffer) => film.length,
  )
  app.post('/', async ({ body }) => String(body))
  await app.listen({ port: 0 })
  const { port } = app.server.address() as AddressInfo

  /** The first child has a slow line. */
  const send = (child: number) =>
    new Promise<string>((resolve) => {
      const headers = { 'content-type': 'video/webm', 'content-length': 4 * megabyte }
      const film = request({ port, method: 'POST', headers, agent: false }, (reply) =>
        reply.on('data', (size) => resolve(String(size))),
      )
      film.on('error', ({ message }) => resolve(message))
      const leaves = child % 5 === 1
      let parts = 0
      const timer = setInterval(
        () => {
          film.write(Buffer.alloc(megabyte / 2))
          if (++parts === 8 || (leaves && parts === 4)) clearInterval(timer)
          if (leaves && parts === 4) film.destroy(new Error('left'))
        },
        child === 0 ? 400 : 50,
      )
    })
  const answers = await Promise.all(Array.from({ length: 10 }, (_, child) => send(child)))
  expect(answers).toEqual(answers.map((_, child) => (child % 5 === 1 ? 'left' : String(4 * megabyte))))
  await app.close()
})
