import type { Surface } from 'vorla-web/kit/surface'
import { middle, type Battle } from './battle'
import { columns, groundAt, rows, type Place } from './board'
import { placeSigns } from './signs'
import type { Unit } from './units'

/** A toy that was hit bursts into confetti. */
export interface Burst extends Place {
  /** Milliseconds. */
  age: number
}

export const burstLength = 500

/** What moves between two turns. */
export interface Moment {
  /** How much of the turn has passed, from 0 to 1. */
  part: number
  bursts: readonly Burst[]
  /** 1 when the child has just aimed or shot, then falling to 0. */
  aimed: number
}

const colours = ['#ff5a4d', '#ffc21a', '#ffffff', '#2f8fff', '#d65cff']

/** How far each heading is turned from looking up. */
const turns = [-Math.PI / 2, 0, Math.PI / 2, Math.PI]

const pictures = new Map<string, HTMLImageElement>()

function pictureOf(name: string): HTMLImageElement {
  const loaded = pictures.get(name)
  if (loaded) return loaded
  const picture = new Image()
  picture.src = `images/${name}.png`
  pictures.set(name, picture)
  return picture
}

/** Where a toy is to be seen when that part of the turn has passed. */
export const seenAt = ({ x, y, from }: Unit, part: number): Place => ({
  x: from.x + (x - from.x) * part,
  y: from.y + (y - from.y) * part,
})

/** Puts the battle on the surface, which has the board's proportions. */
export function drawBattle(
  { context, width }: Surface,
  battle: Battle,
  { part, bursts, aimed }: Moment,
): void {
  const tile = width / columns
  const put = (name: string, { x, y }: Place, turn = 0, size = tile) => {
    context.save()
    context.translate((x + 0.5) * tile, (y + 0.5) * tile)
    context.rotate(turn)
    context.drawImage(pictureOf(name), -size / 2, -size / 2, size, size)
    context.restore()
  }

  // Here a tap shoots.
  context.fillStyle = 'rgb(255 255 255 / 22%)'
  context.beginPath()
  context.roundRect(
    (columns / 2 - middle) * tile,
    (rows / 2 - middle) * tile,
    2 * middle * tile,
    2 * middle * tile,
    tile / 3,
  )
  context.fill()

  for (let y = 0; y < rows; y++)
    for (let x = 0; x < columns; x++) {
      const ground = groundAt(battle.mission.map, { x, y })!
      if (ground !== 'grass') put(ground, { x, y })
    }
  const units = battle.units.filter(({ power }) => power > 0)
  for (const unit of units)
    put(`${unit.kind}_${unit.side}`, seenAt(unit, part), unit.kind === 'hq' ? 0 : turns[unit.heading])
  put('target', battle.target, 0, tile * (1 + 0.5 * aimed))
  for (const burst of bursts) drawBurst(context, burst, tile)
  drawQuestions(context, units, part, tile)
}

function drawQuestions(
  context: CanvasRenderingContext2D,
  units: readonly Unit[],
  part: number,
  tile: number,
) {
  const size = Math.max(15, tile * 0.42)
  context.font = `bold ${size}px Arial, sans-serif`
  context.textAlign = 'center'
  context.textBaseline = 'middle'
  const [height, board] = [size * 1.25, { width: columns * tile, height: rows * tile }]
  const asking = units.flatMap((unit) => {
    if (!unit.question) return []
    const { tag } = unit.question
    return [{ unit, tag, width: context.measureText(tag).width + size * 0.6 }]
  })
  const placesAt = (moment: 0 | 1) => {
    const wishes = asking.map(({ unit, width }) => {
      const { x, y } = seenAt(unit, moment)
      return { x: (x + 0.5) * tile, y: (y + 0.98) * tile, width, height }
    })
    return placeSigns(wishes, board)
  }
  // Signs go along with their toys, from where they can be read to where they can be read.
  const [before, after] = [placesAt(0), placesAt(1)]
  asking.forEach(({ tag, width }, index) => {
    const [from, to] = [before[index]!, after[index]!]
    const x = from.x + (to.x - from.x) * part
    const y = from.y + (to.y - from.y) * part
    context.beginPath()
    context.roundRect(x - width / 2 + 1, y - height / 2 + 1, width - 2, height - 2, height / 3)
    context.fillStyle = '#ffe14d'
    context.fill()
    context.strokeStyle = '#1c1f2b'
    context.lineWidth = 2
    context.stroke()
    context.fillStyle = '#1c1f2b'
    context.fillText(tag, x, y + size * 0.06)
  })
}

function drawBurst(context: CanvasRenderingContext2D, { x, y, age }: Burst, tile: number) {
  const gone = age / burstLength
  const away = tile * (0.2 + 1.1 * Math.sqrt(gone))
  const piece = tile * 0.2
  context.save()
  context.globalAlpha = Math.min(1, 3 * (1 - gone))
  context.translate((x + 0.5) * tile, (y + 0.5) * tile)
  for (let index = 0; index < 36; index++) {
    context.save()
    context.rotate(index * 2.4) // the golden angle spreads them evenly
    context.translate(away * Math.sqrt((index + 0.5) / 36), 0)
    context.rotate(index + gone * 5)
    context.fillStyle = colours[index % colours.length]!
    context.fillRect(-piece / 2, -piece / 3, piece, piece / 1.5)
    context.restore()
  }
  context.restore()
}
