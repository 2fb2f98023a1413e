import { scaledBalloon, titleBalloon, type Balloon, type Point } from './balloon'
import type { Picture } from './picture'

/** The line around boxes and balloons. */
export const lineWidth = 3

export interface Size {
  width: number
  height: number
}

/** A picture in its box: places count from inside the line. */
export interface Placed {
  picture: Picture
  x: number
  y: number
  /** It is as large as fits in here. */
  width: number
  height: number
  /** Stored, but not seen. */
  duration?: number
}

export interface Box {
  readonly id: number
  placed: Placed | null
  /** From back to front. */
  balloons: readonly Balloon[]
}

/** The first box holds the title. All places are in pixels of the surface. */
export interface Comic {
  version: string
  surface: Size
  boxes: readonly Box[]
}

/** Boxes are as wide as four to three. */
export function surfaceIn(window: Size): Size {
  const height = Math.max(150, Math.min(window.height - 80, ((window.width - 16) * 3) / 4))
  return { width: Math.floor((4 * Math.floor(height)) / 3), height: Math.floor(height) }
}

let made = 0
export const newBox = (placed: Placed | null, balloons: Balloon[] = []): Box => ({
  id: ++made,
  placed,
  balloons,
})

export const newComic = (surface: Size, title: string): Comic =>
  withTitle({ version: '1', surface, boxes: [newBox(null)] }, title)

/** A comic that is still empty begins with its title. */
export function withTitle(comic: Comic, title: string): Comic {
  const [first, ...others] = comic.boxes
  if (!first || others.length > 0 || first.balloons.length > 0) return comic
  return { ...comic, boxes: [{ ...first, balloons: [titleBalloon(title, comic.surface)] }] }
}

/** A new box at the end. */
export const withPicture = (comic: Comic, picture: Picture): Comic => ({
  ...comic,
  boxes: [...comic.boxes, newBox({ picture, x: 0, y: 0, ...comic.surface })],
})

/** A name for the next picture. */
export function freeName({ boxes }: Comic): string {
  const taken = new Set(boxes.map(({ placed }) => placed?.picture.name))
  let number = boxes.length + 1
  while (taken.has(`bAcKgRoUnD_${number}`)) number++
  return `bAcKgRoUnD_${number}`
}

export const withBox = (comic: Comic, box: Box): Comic => ({
  ...comic,
  boxes: comic.boxes.map((other) => (other.id === box.id ? box : other)),
})

export const withoutBox = (comic: Comic, box: Box): Comic => ({
  ...comic,
  boxes: comic.boxes.filter(({ id }) => id !== box.id),
})

/** Moves a box to another place; the title stays first. */
export function withBoxAt(comic: Comic, id: number, place: number): Comic {
  const boxes = comic.boxes.filter((box) => box.id !== id)
  boxes.splice(Math.max(1, place), 0, ...comic.boxes.filter((box) => box.id === id))
  return { ...comic, boxes }
}

export const withBalloon = (box: Box, balloon: Balloon): Box => ({
  ...box,
  balloons: box.balloons.map((other) => (other.id === balloon.id ? balloon : other)),
})

/** What a child moves comes to the front, and stays there. */
export const withBalloonInFront = (box: Box, balloon: Balloon): Box => ({
  ...box,
  balloons: [...box.balloons.filter(({ id }) => id !== balloon.id), balloon],
})

/** The whole comic for another surface. */
export function scaled(comic: Comic, surface: Size): Comic {
  const factor = surface.width / comic.surface.width
  if (factor === 1) return comic
  const boxes = comic.boxes.map((box) => ({
    ...box,
    placed: box.placed && {
      ...box.placed,
      x: box.placed.x * factor,
      y: box.placed.y * factor,
      width: box.placed.width * factor,
      height: box.placed.height * factor,
    },
    balloons: box.balloons.map((balloon) => scaledBalloon(balloon, factor)),
  }))
  return { ...comic, surface, boxes }
}

const inner = ({ width, height }: Size): Size => ({
  width: width - 2 * lineWidth,
  height: height - 2 * lineWidth,
})

/** How large a picture is drawn. */
export function drawnSize({ width, height }: Size, natural: Size): Size {
  const scale = Math.min(width / natural.width, height / natural.height)
  return { width: natural.width * scale, height: natural.height * scale }
}

/** It stays in the box; one that is too large keeps to the left and the top. */
export function movedPicture(placed: Placed, natural: Size, surface: Size, { x, y }: Point): Placed {
  const drawn = drawnSize(placed, natural)
  const room = inner(surface)
  return {
    ...placed,
    x: Math.max(0, Math.min(x, room.width - drawn.width)),
    y: Math.max(0, Math.min(y, room.height - drawn.height)),
  }
}

/** Both buttons at its lower edge need their room. */
const narrowest = 120

/** Pulls its lower right corner to a place; it keeps its shape. */
export function resizedPicture(placed: Placed, natural: Size, corner: Point): Placed {
  const wanted = { width: Math.max(1, corner.x - placed.x), height: Math.max(1, corner.y - placed.y) }
  const drawn = drawnSize(wanted, natural)
  const growth = Math.max(1, narrowest / drawn.width)
  return { ...placed, width: drawn.width * growth, height: drawn.height * growth }
}
