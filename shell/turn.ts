import { rmSync } from 'node:fs'
import { connect, createServer } from 'node:net'
import { createHash } from 'node:crypto'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

/**
 * One program at a time works on a store. The first answers at a door beside the store; a second one
 * knocks, which brings the first to the front. Gives false when somebody else has the store.
 */
export async function takeTurn(store: string, knocked: () => Promise<void>): Promise<boolean> {
  const door = doorOf(store)
  for (let attempt = 0; attempt < 5; attempt++) {
    if (await open(door, knocked)) return true
    if (await knock(door)) return false
    // Nobody behind the door: a program that was ended by force left it.
    if (process.platform !== 'win32') rmSync(door, { force: true })
  }
  throw new Error(`Another program holds ${store} and doesn't answer.`)
}

function doorOf(store: string): string {
  const name = createHash('sha256').update(store).digest('hex').slice(0, 16)
  if (process.platform === 'win32') return `\\\\.\\pipe\\tembrolin-${name}`
  const beside = join(store, 'door')
  // Longer names of sockets are cut off by the system.
  return beside.length < 100 ? beside : join(tmpdir(), `tembrolin-${name}`)
}

function open(door: string, knocked: () => Promise<void>): Promise<boolean> {
  return new Promise((resolve, reject) => {
    const server = createServer((visitor) => {
      visitor.on('error', () => {})
      // A program that is closing gives no answer; who waits for it goes on as soon as it has ended.
      knocked().then(
        () => visitor.end('here'),
        () => {},
      )
    })
    server.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(false) : reject(error),
    )
    server.listen(door, () => resolve(true))
    server.unref()
  })
}

function knock(door: string): Promise<boolean> {
  return new Promise((resolve) => {
    const visitor = connect(door)
    visitor.once('data', () => resolve(true))
    visitor.once('error', () => resolve(false))
    visitor.once('close', () => resolve(false))
  })
}
