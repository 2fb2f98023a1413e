export interface Size {
  readonly width: number
  readonly height: number
}

export interface Place {
  readonly x: number
  readonly y: number
}

export type Box = Place & Size

/** The lower edge of the bar that shows the word, as a part of the height. */
export const bar = 0.15

/** Where the fox starts, as parts of the field. */
const den = { x: 0.88, y: bar }

/** Width for each unit of height. */
const shapes = { fox: 76 / 80, lake: 130 / 64, letter: 1 }

/** Everything takes at most a tenth of the field, whatever the shape of the window. */
export function sizeOf(thing: keyof typeof shapes, { width, height }: Size): Size {
  const shape = shapes[thing]
  return shape >= width / height
    ? { width: width / 10, height: width / 10 / shape }
    : { width: (height / 10) * shape, height: height / 10 }
}

export const start = ({ width, height }: Size): Place => ({ x: den.x * width, y: den.y * height })

/** Boxes that only touch don't collide. */
export const collide = (a: Box, b: Box): boolean =>
  a.x < b.x + b.width && a.x + a.width > b.x && a.y < b.y + b.height && a.y + a.height > b.y

/** The same place in a field of another size. */
export const moved = <P extends Place>(place: P, from: Size, to: Size): P => ({
  ...place,
  x: (place.x / from.width) * to.width,
  y: (place.y / from.height) * to.height,
})
