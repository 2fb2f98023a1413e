import { plainFont, type Font } from './lettering'

export const kinds = ['GLOBE', 'CLOUD', 'EXCLAMATION', 'RECTANGLE'] as const
export type Kind = (typeof kinds)[number]

export interface Point {
  x: number
  y: number
}

/** By the side that a tail leaves from, under its stored name: the way that leads out there. */
export const outward = {
  abajo: { x: 0, y: 1 },
  izq: { x: -1, y: 0 },
  arriba: { x: 0, y: -1 },
  der: { x: 1, y: 0 },
}
export type Side = keyof typeof outward

export interface Balloon {
  /** Its own as long as the page is open. */
  readonly id: number
  kind: Kind
  whispered: boolean
  /** Its middle. */
  x: number
  y: number
  /** From the middle to the edge. */
  width: number
  height: number
  /** A caption has none, but keeps the side. */
  side: Side | null
  /** From the edge to the tip: outward, and sideways. */
  tail: Point
  /** The title of the comic stays. */
  title: boolean
  text: string
  colour: string
  font: Font
  /** Stored, but not seen. */
  unseen: { radius: number; textWidth: number; textHeight: number }
}

let made = 0
export const newId = (): number => ++made

/** Half of the smallest balloon. */
const smallest = 20

/** What the menu offers; a whisper is speech with a dashed line. */
export type Choice = Kind | 'WHISPER'

export function newBalloon(choice: Choice, others: readonly Point[]): Balloon {
  // On top of another one of the same size it would not be seen.
  let place = 100
  while (others.some(({ x, y }) => Math.hypot(x - place, y - place) < 10)) place += 30
  return {
    id: newId(),
    kind: choice === 'WHISPER' ? 'GLOBE' : choice,
    whispered: choice === 'WHISPER',
    x: place,
    y: place,
    width: 100,
    height: 50,
    side: 'abajo',
    tail: choice === 'RECTANGLE' ? { x: 0, y: 0 } : { x: 50, y: 25 },
    title: false,
    text: '',
    colour: '#000000',
    font: plainFont,
    unseen: { radius: 100, textWidth: 80, textHeight: 20 },
  }
}

export const titleBalloon = (text: string, surface: { width: number; height: number }): Balloon => ({
  id: newId(),
  kind: 'RECTANGLE',
  whispered: false,
  x: surface.width / 2,
  y: surface.height / 2,
  width: Math.min(200, surface.width * 0.4), // a phone isn't that wide
  height: 50,
  side: null,
  tail: { x: 0, y: 0 },
  title: true,
  text,
  colour: '#000000',
  font: { ...plainFont, size: 30 },
  unseen: { radius: 15, textWidth: 76, textHeight: 8 },
})

/** Where the tail ends; with a smaller `part`, a place on the way from the edge to there. */
export function tipOf({ x, y, width, height, side, tail }: Balloon, part = 1): Point {
  const out = outward[side ?? 'abajo']
  return {
    x: out.x ? x + out.x * (width + tail.x * part) : x + tail.x * part,
    y: out.y ? y + out.y * (height + tail.y * part) : y + tail.y * part,
  }
}

export function withTipAt(balloon: Balloon, tip: Point): Balloon {
  const { x, y, width, height, side } = balloon
  const out = outward[side ?? 'abajo']
  const tail = {
    x: out.x ? out.x * (tip.x - x) - width : tip.x - x,
    y: out.y ? out.y * (tip.y - y) - height : tip.y - y,
  }
  return { ...balloon, tail }
}

/** It grows and shrinks around its middle. */
export const withCornerAt = (balloon: Balloon, corner: Point): Balloon => ({
  ...balloon,
  width: Math.max(balloon.x - corner.x, smallest),
  height: Math.max(balloon.y - corner.y, smallest),
})

/** The tail leaves from the next side, as far out and as far to the side as before. */
export function turned(balloon: Balloon): Balloon {
  const sides = Object.keys(outward) as Side[]
  const { side, tail } = balloon
  const next = sides[(sides.indexOf(side ?? 'abajo') + 1) % sides.length]!
  return { ...balloon, side: next, tail: { x: tail.y, y: tail.x } }
}

export function scaledBalloon(balloon: Balloon, factor: number): Balloon {
  const { x, y, width, height, tail, font, unseen } = balloon
  return {
    ...balloon,
    x: x * factor,
    y: y * factor,
    width: width * factor,
    height: height * factor,
    tail: { x: tail.x * factor, y: tail.y * factor },
    font: { ...font, size: font.size * factor },
    unseen: {
      radius: unseen.radius * factor,
      textWidth: unseen.textWidth * factor,
      textHeight: unseen.textHeight * factor,
    },
  }
}
