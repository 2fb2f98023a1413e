import type { Abacus } from './abacus'
import type { Frame, Places } from './frame'

/** The drawing's own units, whatever its size on the screen. */
export const bead = { width: 33, height: 25 }
export const bar = 40
export const divider = 25
export const pitch = 44
const step = 26.25

export interface Layout {
  width: number
  height: number
  decks: { top: number; length: number }[]
}

export function layoutOf({ values, decks }: Frame): Layout {
  let top = bar
  const rows = decks.map(({ room }) => {
    const row = { top, length: (room + 2) * step }
    top += row.length + divider
    return row
  })
  return { width: 2 * bar + values.length * pitch, height: top - divider + bar, decks: rows }
}

export const rodX = (rod: number): number => bar + (rod + 0.5) * pitch

/** The marker's place, as the abacus keeps it. It starts beside the last rod. */
export const markerOf = ({ marker, frame }: Abacus): number =>
  marker ?? (rodX(frame.values.length - 1) - rodX(0) - bead.width / 2) / layoutOf(frame).width

/** Where each place of a rod begins, and how high a bead is there. The free places share what beads leave. */
export function beadPlaces(places: Places, length: number, filled = false) {
  const beads = places.filter((bead) => bead !== null).length
  const own = filled ? (length - 2 * bead.height) / beads : step
  const free = (length - own * beads) / (places.length - beads)
  let next = 0
  const tops = places.map((bead) => {
    const top = next
    next += bead === null ? free : own
    return top
  })
  return { tops, height: own - (step - bead.height) }
}
