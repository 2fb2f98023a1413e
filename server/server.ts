import type { AddressInfo } from 'node:net'
import { join, sep } from 'node:path'
import cors from '@fastify/cors'
import files from '@fastify/static'
import fastify, { type FastifyInstance } from 'fastify'
import { openAccounts } from './accounts'
import { handOut, type Assignment } from './assignments'
import { addConnections } from './connections'
import { closeStore, openStore } from './database'
import { slowGuessing } from './guessing'
import { openJournals } from './journals'
import { addRest } from './rest'
import { watchUnfinished, type Watch } from './unfinished'

export interface ServerOptions {
  /** Where the accounts and journals lie; made if it isn't there. */
  dataFolder: string
  /** The built pages, for children who come with a browser. */
  pages: string
  /** Only this machine, unless said otherwise. */
  host?: string
  /** 0 is any free port. */
  port?: number
  presencePort?: number
  name?: string
  description?: string
  minPasswordSize?: number
  statistics?: boolean
  consentNeed?: boolean
  policyUrl?: string
  /** Both as PEM text: then everything is encrypted. */
  certificate?: { cert: string; key: string }
  /** How long a page may stay connected that asks nothing and shares nothing. */
  idleMinutes?: number
}

export interface ClassroomServer {
  url: string
  presencePort: number
  /** Nobody had an account when it started. */
  wasEmpty: boolean
  /** Gives every child who has an account an entry to work on and hand in; returns the assignment's id. */
  handOut(assignment: Assignment): string
  /** Logs everybody off. */
  endSessions(): void
  /** Answers what was asked, then stops. */
  close(): Promise<void>
}

export async function startServer(options: ServerOptions): Promise<ClassroomServer> {
  const { dataFolder, pages, host = '127.0.0.1', port = 0, presencePort = 0, certificate } = options
  const store = openStore(dataFolder)
  const accounts = openAccounts(store, {
    minPasswordSize: options.minPasswordSize ?? 4,
    guess: slowGuessing(),
  })
  const journals = openJournals(store)
  const wasEmpty = accounts.isEmpty()
  const web = open(certificate)
  const presence = open(certificate)
  const watch = watchUnfinished()
  watchUploads(web, watch)

  async function close() {
    // Whoever still waits for an answer after a moment has hung up or is guessing passwords.
    const patience = setTimeout(() => {
      web.server.closeAllConnections()
      presence.websocketServer?.clients.forEach((socket) => socket.terminate())
    }, 5000)
    await Promise.all([web.close(), presence.close()])
    clearTimeout(patience)
    closeStore(store)
  }

  try {
    await addConnections(presence, watch, { idleMinutes: options.idleMinutes ?? 120 })
    await presence.listen({ host, port: presencePort })

    await web.register(cors, {
      origin: '*',
      methods: ['GET', 'POST', 'PUT', 'DELETE'],
      allowedHeaders: ['content-type', 'x-key', 'x-access-token'],
      maxAge: 86_400,
    })
    await web.register(files, {
      root: pages,
      preCompressed: true,
      // Files under assets carry their content's hash in their name; everything else is asked for again.
      setHeaders(reply, path) {
        if (path.startsWith(join(pages, 'assets') + sep))
          reply.header('cache-control', 'public, max-age=31536000, immutable')
      },
    })
    addRest(web, {
      store,
      accounts,
      journals,
      pages,
      information: () => ({
        name: options.name ?? 'Tembrolin',
        description: options.description ?? '',
        options: {
          statistics: options.statistics ?? false,
          'min-password-size': options.minPasswordSize ?? 4,
          'consent-need': options.consentNeed ?? false,
          'policy-url': options.policyUrl ?? '',
        },
        presence: portOf(presence),
      }),
    })
    await web.listen({ host, port })
  } catch (error) {
    await close()
    throw error
  }

  const shownHost = ['0.0.0.0', '::'].includes(host) ? 'localhost' : host.includes(':') ? `[${host}]` : host
  return {
    url: `${certificate ? 'https' : 'http'}://${shownHost}:${portOf(web)}`,
    presencePort: portOf(presence),
    wasEmpty,
    handOut: (assignment) => handOut(accounts, journals, assignment),
    endSessions: accounts.endSessions,
    close,
  }
}

const open = (certificate: ServerOptions['certificate']): FastifyInstance =>
  fastify({
    forceCloseConnections: 'idle',
    ...(certificate && { https: certificate }),
  })

export const watchUploads = ({ server }: FastifyInstance, watch: Watch) =>
  server.on('request', (request, response) => {
    const { socket, headers } = request
    const before = socket.bytesRead
    const read = () => socket.bytesRead - before
    const forget = watch({
      socket,
      unfinished: () => (request.complete ? null : read()),
      upload: {
        left: () => Math.max(0, Number(headers['content-length'] ?? 0) - read()),
        letWait(waits) {
          if (waits) request.pause()
          else if (request.isPaused()) request.resume()
        },
      },
    })
    response.once('close', forget)
  })

const portOf = ({ server }: FastifyInstance) => (server.address() as AddressInfo).port
