import type { Socket } from 'node:net'

/** A connection, and what has come of a message or upload that isn't complete yet: it lies in memory. */
export interface Sender {
  socket: Pick<Socket, 'bytesRead' | 'destroy'>
  /** In bytes; null when nothing is on its way. */
  unfinished(): number | null
  /** An upload can wait, since what isn't read takes no memory. `left` is still to come. */
  upload?: { left(): number; letWait(waits: boolean): void }
}

export interface Limits {
  /** From so much on, uploads wait for each other; a long film still fits in beside it. */
  crowded: number
  /** For everything unfinished together; the largest entry fits in. */
  bytes: number
  /** For an upload that has only trickled for so long, no other one waits. */
  still: number
  /** Whoever sends next to nothing for so long in the middle of a message has gone, or means harm. */
  pause: number
}

/** How much had come, and when. */
interface Mark {
  bytesRead: number
  since: number
}

const usual: Limits = { crowded: 150 * 1024 * 1024, bytes: 300 * 1024 * 1024, still: 5000, pause: 60_000 }
const nextToNothing = 1000
/** In bytes, while an upload counts as still. Whoever sends less, with a large one behind her, would hold up all films. */
const trickle = 50_000

/** Gives a function that watches a sender until its answer is called. */
export function watchUnfinished(limits = usual) {
  const senders = new Map<Sender, { moved: Mark; flowed: Mark }>()
  let waiting = new Set<Sender>()

  function check() {
    const now = Date.now()
    const held: { sender: Sender; bytes: number; isStill: boolean }[] = []
    for (const [sender, { moved, flowed }] of senders) {
      const bytes = sender.unfinished()
      const { bytesRead } = sender.socket
      const isAtRest = bytes === null || waiting.has(sender)
      const here = { bytesRead, since: now }
      if (isAtRest || bytesRead - moved.bytesRead > nextToNothing) Object.assign(moved, here)
      if (isAtRest || bytesRead - flowed.bytesRead > trickle) Object.assign(flowed, here)
      if (now - moved.since > limits.pause) sender.socket.destroy()
      else if (bytes !== null) held.push({ sender, bytes, isStill: now - flowed.since > limits.still })
    }
    let sum = held.reduce((sum, { bytes }) => sum + bytes, 0)
    waiting = new Set(sum > limits.crowded ? lastOf(held, limits.bytes - sum) : [])
    for (const sender of senders.keys()) sender.upload?.letWait(waiting.has(sender))
    for (const { sender, bytes } of held.sort((one, other) => other.bytes - one.bytes)) {
      if (sum <= limits.bytes) return
      sum -= bytes
      sender.socket.destroy()
    }
  }
  setInterval(check, 100).unref()

  return (sender: Sender): (() => void) => {
    const here = { bytesRead: sender.socket.bytesRead, since: Date.now() }
    senders.set(sender, { moved: { ...here }, flowed: { ...here } })
    return () => senders.delete(sender)
  }
}

/**
 * A class that stops filming at the same moment sends more than fits in: those with the least left go first.
 * Nobody waits for one that sends nothing: whether it has gone shows only while it is read.
 */
function lastOf(held: { sender: Sender; isStill: boolean }[], free: number): Sender[] {
  const uploads = held.flatMap(({ sender, isStill }) =>
    sender.upload && !isStill ? { sender, left: sender.upload.left() } : [],
  )
  return uploads
    .sort((one, other) => one.left - other.left)
    .filter(({ left }, place) => (free -= left) < 0 && place > 0)
    .map(({ sender }) => sender)
}

export type Watch = ReturnType<typeof watchUnfinished>
