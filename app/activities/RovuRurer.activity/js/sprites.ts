import { loadPicture } from 'vorla-web/kit/files'

/** 0 looks right, 90 up, 180 left, 270 down. */
export type Heading = 0 | 90 | 180 | 270

export interface Sprite {
  /** Its middle. */
  x: number
  y: number
  /** As it stands upright, looking up. */
  readonly width: number
  readonly height: number
  heading: Heading
  /** Its pictures, by their names, and which of them is shown. */
  readonly images: readonly string[]
  index: number
  /** What it is doing, frame by frame; null while it rests. */
  way: { frames: readonly number[]; dx: number; dy: number } | null
}

const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, frame) => `${name}${frame + 1}`)

export const kinds = {
  frog: { width: 100, height: 152, images: numbered('frog', 9) },
  rock: { width: 112, height: 101, images: ['rock'] },
  fly: { width: 50, height: 80, images: numbered('fly', 2) },
  snake: { width: 100, height: 250, images: numbered('snake', 8) },
}

export const sprite = (kind: keyof typeof kinds, x: number, y: number, heading: Heading = 0): Sprite => ({
  ...kinds[kind],
  x,
  y,
  heading,
  index: 0,
  way: null,
})

/** The upright box around it: its left and top edge, and its size. */
export function boxOf({ x, y, width, height, heading }: Sprite) {
  const [dx, dy] = heading % 180 === 90 ? [width, height] : [height, width]
  return { x: x - dx / 2, y: y - dy / 2, dx, dy }
}

/** Boxes that only touch meet too. */
export function meet(one: Sprite, other: Sprite): boolean {
  const [a, b] = [boxOf(one), boxOf(other)]
  return a.x <= b.x + b.dx && b.x <= a.x + a.dx && a.y <= b.y + b.dy && b.y <= a.y + a.dy
}

/** Who is busy goes on with that. */
export function animate(sprite: Sprite, frames: readonly number[], dx = 0, dy = 0): void {
  sprite.way ??= { frames, dx, dy }
}

/** Shows the next frame, a step further. False when it rests. */
export function advance(sprite: Sprite): boolean {
  if (!sprite.way) return false
  const { frames, dx, dy } = sprite.way
  const [index, ...rest] = frames
  sprite.x += dx
  sprite.y += dy
  sprite.index = index!
  sprite.way = rest.length > 0 ? { frames: rest, dx, dy } : null
  return true
}

/** Null for one that can't be had: its animal can't be seen, but the game goes on. */
export type Pictures = Record<string, HTMLImageElement | null>

export async function loadPictures(names: readonly string[]): Promise<Pictures> {
  const load = async (name: string) => [name, await loadPicture(`images/${name}.png`)] as const
  return Object.fromEntries(await Promise.all(names.map(load)))
}

/** `part`: how much of its next step it has done already. */
export function draw(
  context: CanvasRenderingContext2D,
  { x, y, width, height, heading, images, index, way }: Sprite,
  pictures: Pictures,
  part = 0,
): void {
  context.save()
  context.translate(x + part * (way?.dx ?? 0), y + part * (way?.dy ?? 0))
  context.rotate(((90 - heading) * Math.PI) / 180)
  const picture = pictures[images[index]!]
  if (picture) context.drawImage(picture, -width / 2, -height / 2, width, height)
  context.restore()
}
