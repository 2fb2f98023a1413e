import websocket from '@fastify/websocket'
import type { FastifyInstance } from 'fastify'
import { openNeighbourhood, peerFrom, type Visitor } from './presence'
import type { Watch } from './unfinished'

export interface ConnectionRules {
  /** A page that asks nothing for so long, and shares nothing, is disconnected with the code for it. */
  idleMinutes: number
}

const idle = 4999

// A message of 50 MB passes, also when each of its letters takes three bytes.
const frameLimit = 160 * 1024 * 1024
/** A page answers each question whether it lives with its content and a head of so many bytes. */
const headOfAnswer = 6
const rounds = { every: 15_000, silent: 4 }

/** Lets pages in by web socket and keeps only connections that live. */
export async function addConnections(
  app: FastifyInstance,
  watch: Watch,
  { idleMinutes }: ConnectionRules,
): Promise<void> {
  const neighbourhood = openNeighbourhood()
  await app.register(websocket, { options: { maxPayload: frameLimit } })

  app.get('/', { websocket: true }, (socket, { raw }) => {
    let visitor: Visitor | null = null
    let lastFrame = Date.now()
    let bytesRead = 0
    let silentRounds = 0
    let complete = raw.socket.bytesRead
    const forget = watch({
      socket: raw.socket,
      unfinished: () => (raw.socket.bytesRead > complete ? raw.socket.bytesRead - complete : null),
    })

    const send = (frame: Buffer) => {
      // Whoever can't keep up must not fill the server's memory.
      if (socket.bufferedAmount > 2 * frameLimit) return socket.terminate()
      socket.send(frame, { binary: false })
    }

    socket.on('message', (message) => {
      lastFrame = Date.now()
      complete = raw.socket.bytesRead
      try {
        const frame: unknown = JSON.parse(message.toString())
        if (visitor) return neighbourhood.receive(visitor, frame)
        const peer = peerFrom(frame)
        if (peer) neighbourhood.arrive((visitor = { peer, send }))
      } catch {
        // A frame that nobody can read harms only the page that sent it.
      }
    })

    socket.on('pong', (content) => (complete += headOfAnswer + content.length))

    const round = setInterval(() => {
      // Any byte is a sign of life, also in the middle of a long message.
      silentRounds = raw.socket.bytesRead === bytesRead ? silentRounds + 1 : 0
      bytesRead = raw.socket.bytesRead
      if (silentRounds >= rounds.silent) return socket.terminate()
      const isIdle = Date.now() - lastFrame > idleMinutes * 60_000
      if (isIdle && !(visitor && neighbourhood.isSharing(visitor))) return socket.close(idle)
      socket.ping()
    }, rounds.every)

    socket.on('error', () => socket.terminate())
    socket.on('close', () => {
      clearInterval(round)
      forget()
      if (visitor) neighbourhood.depart(visitor)
    })
  })
}
