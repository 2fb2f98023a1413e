import { connect, createServer, type AddressInfo, type Socket } from 'node:net'
import { setTimeout as pause } from 'node:timers/promises'

export interface SlowLine {
  /** Where the slow end is: pages go there in place of the server's own port. */
  port: number
  /** Nothing arrives, either way, for so many milliseconds or until that is done; then all of it, in its order. */
  hang(until: number | Promise<unknown>): void
  /** The same until what it gives is called. */
  hold(): () => void
  close(): void
}

/**
 * A line to a server of this machine, as in a full classroom: whatever goes over it, there or back, takes so
 * many milliseconds more. Children share it, or each has one of her own.
 */
export async function slowLine(server: number, { delay }: { delay: number }): Promise<SlowLine> {
  const ends = new Set<Socket>()
  let free: Promise<unknown> = Promise.resolve()

  function carry(from: Socket, to: Socket) {
    let before = Promise.resolve()
    const follow = (arrive: () => void) => {
      const due = pause(delay)
      before = before
        .then(() => due)
        .then(() => free)
        .then(arrive)
    }
    ends.add(from)
    from.on('data', (bytes) => follow(() => to.write(bytes)))
    from.on('error', () => {}) // its close follows, and ends the other side
    from.on('close', () => {
      ends.delete(from)
      follow(() => to.end())
    })
  }

  const entrance = createServer({ noDelay: true }, (page) => {
    const exit = connect({ port: server, host: '127.0.0.1', noDelay: true })
    carry(page, exit)
    carry(exit, page)
  })
  await new Promise<void>((ready) => entrance.listen(0, '127.0.0.1', ready))

  return {
    port: (entrance.address() as AddressInfo).port,
    hang: (until) => (free = typeof until === 'number' ? pause(until) : until),
    hold() {
      let release = () => {}
      free = new Promise<void>((done) => (release = done))
      return release
    },
    close() {
      entrance.close()
      for (const end of ends) end.destroy()
    },
  }
}
