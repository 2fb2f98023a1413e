import { createUUID } from 'vorla-web/datastore'
import { gearsOnTop, innerRadius, teethAcross, type Board } from './board'
import { isCut } from './chain'
import { isGearInside } from './laying'
import { addChain, addGear, removeChain, removeGear } from './placing'
import { angleTo, distance, distanceToPath, doubleArea, plus, times, wholeTurn, type Point } from './points'

const fewestTeeth = 9

/** What a stroke with the gear pen does: a circle is a new gear, anything else scratches gears out. */
export function drawGear(board: Board, drawn: readonly Point[]): Board {
  const stroke = spaced(drawn)
  const gear = gearFrom(stroke)
  if (gear)
    return addGear(board, { id: createUUID(), hue: Math.floor(Math.random() * 360), ...gear }) ?? board
  return gearsOnTop(board)
    .filter((old) => stroke.length > 1 && distanceToPath(old.location, stroke, false) < innerRadius(old))
    .reduce((left, old) => removeGear(left, old.id), board)
}

/** And with the chain pen: a loop around gears is a chain, anything else cuts chains. */
export function drawChain(board: Board, drawn: readonly Point[]): Board {
  const stroke = spaced(drawn)
  if (stroke.length > 2 && [...board.gears.values()].some((gear) => isGearInside(gear, stroke)))
    return addChain(board, createUUID(), stroke) ?? board
  return [...board.chains.values()]
    .filter((chain) => isCut(chain, stroke))
    .reduce((left, chain) => removeChain(left, chain.id), board)
}

/** The gear that a child means with a circle, as round as a hand can draw it. */
export function gearFrom(drawn: readonly Point[]) {
  if (drawn.length === 0) return null
  const stroke = firstRound(drawn)
  const across = (along: 'x' | 'y') => {
    const places = stroke.map((point) => point[along])
    return Math.max(...places) - Math.min(...places)
  }
  const diameter = (across('x') + across('y')) / 2
  const roundness = (Math.PI * (diameter / 2) ** 2) / Math.abs(doubleArea(stroke) / 2)
  const numberOfTeeth = teethAcross(diameter)
  if (numberOfTeeth < fewestTeeth || roundness <= 0.8 || roundness >= 1.2) return null
  return { location: times(stroke.reduce(plus), 1 / stroke.length), numberOfTeeth }
}

/** A quick circle often goes on over its start. */
function firstRound(stroke: readonly Point[]): readonly Point[] {
  const middle = times(stroke.reduce(plus), 1 / stroke.length)
  let turned = 0
  const end = stroke.findIndex((point, index) => {
    if (index === 0) return false
    const step = angleTo(middle, point) - angleTo(middle, stroke[index - 1]!)
    turned += Math.atan2(Math.sin(step), Math.cos(step))
    return Math.abs(turned) > wholeTurn
  })
  return end < 0 ? stroke : stroke.slice(0, end)
}

/** Only points that lie apart: a hand that rests makes many in one place. */
function spaced(stroke: readonly Point[]): Point[] {
  const kept = stroke.slice(0, 1)
  for (const point of stroke) if (distance(point, kept.at(-1)!) > 10) kept.push(point)
  return kept
}
