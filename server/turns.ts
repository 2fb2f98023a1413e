import type { ServerResponse } from 'node:http'

export interface Room {
  /** For all uploads that are let in together; the largest entry fits in. */
  bytes: number
  /** When none of those who are in has finished for so long, nobody waits any longer. */
  patience: number
}

const usual: Room = { bytes: 256 * 1024 * 1024, patience: 120_000 }
/** A text or drawing never waits behind films. */
const small = 1024 * 1024

/**
 * A class that stops filming at the same moment sends more than fits into memory: whoever finds no room waits, and
 * what she sends isn't read meanwhile.
 */
export function takeTurns({ bytes: room, patience } = usual) {
  let taken = 0
  const waiting = new Set<() => void>()

  return (bytes: number, response: ServerResponse): Promise<void> =>
    new Promise((resolve) => {
      if (bytes <= small) return resolve()
      let held = 0
      const leaveQueue = () => {
        clearTimeout(timer)
        waiting.delete(tryToEnter)
      }
      const enter = () => {
        leaveQueue()
        taken += held = bytes
        resolve()
      }
      const tryToEnter = () => {
        timer.refresh()
        if (taken === 0 || taken + bytes <= room) enter()
      }
      const timer = setTimeout(enter, patience)
      waiting.add(tryToEnter)
      response.once('close', () => {
        leaveQueue()
        taken -= held
        for (const next of waiting) next()
      })
      tryToEnter()
    })
}
