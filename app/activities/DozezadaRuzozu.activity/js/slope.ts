import type { Fraction } from './fraction'

/** Where the game takes place. All lengths are in page units, from the top left. */
export interface Room {
  readonly width: number
  readonly height: number
}

export const radius = 40
const rise = 100
const near = 30

export const surfaceAt = (x: number, { width, height }: Room): number => height - (rise / width) * x

/** How far from the left a fraction has its mark. All parts are equally wide. */
export const markOf = ({ num, den }: Fraction, { width }: Room): number => num * Math.floor(width / den)

/** The mark has to be the nearest one. To marks behind a wall, a ball comes no nearer than to the wall. */
export function isOnMark(x: number, fraction: Fraction, room: Room): boolean {
  const mark = markOf(fraction, room)
  if (mark < radius && x <= radius) return true
  if (mark > room.width - radius && x >= room.width - radius) return true
  const between = markOf({ num: 1, den: fraction.den }, room)
  return Math.abs(x - mark) < near && Math.round(x / between) === fraction.num
}

/** The part of the surface around a mark that shows whether the ball has met it. */
export const around = (mark: number): [from: number, to: number] => [mark - near, mark + near]
