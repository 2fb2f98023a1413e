export type Pixels = Pick<ImageData, 'data' | 'width' | 'height'>
export type Rgb = readonly [red: number, green: number, blue: number]

/** How much red, green and blue may differ within one area. */
const tolerance = 5
/** A press on what already has the colour, or nearly, changes nothing. */
const startGuard = 10

/** Fills the area around a pixel up to the lines that surround it; false when it has the colour already. */
export function fill(pixels: Pixels, x: number, y: number, colour: Rgb): boolean {
  const { data, width } = pixels
  const start = (y * width + x) * 4
  const isEmpty = data[start + 3] === 0 // which looks white, though its colour reads as black
  const isAlike = (value: number, channel: number) => Math.abs(data[start + channel]! - value) <= startGuard
  if (!isEmpty && colour.every(isAlike)) return false
  const before = data.slice()
  paintArea(pixels, x, y, colour)
  paintUnderLines(pixels, before, start, colour)
  return true
}

/** Pixels as single numbers are compared at once; the colours of a pixel stand at four times its place. */
const asWords = (data: Uint8ClampedArray) => new Uint32Array(data.buffer, data.byteOffset, data.length / 4)
const wordOf = (colour: Rgb) => asWords(new Uint8ClampedArray([...colour, 255]))[0]!

/** The area itself: rows of matching pixels, from one to the rows above and below it. */
function paintArea({ data, width, height }: Pixels, x: number, y: number, colour: Rgb) {
  const words = asWords(data)
  const first = y * width + x
  const old = words[first]!
  const paint = wordOf(colour)
  const [r, g, b, a] = data.slice(first * 4, first * 4 + 4) as unknown as [number, number, number, number]
  const near = (one: number, other: number, limit: number) => Math.abs(one - other) <= limit
  const matches = (pixel: number) => {
    if (words[pixel] === old) return true
    if (words[pixel] === paint) return false
    const i = pixel * 4
    return (
      data[i + 3] === 0 ||
      (near(data[i + 3]!, a, 255 - tolerance) &&
        near(data[i]!, r, tolerance) &&
        near(data[i + 1]!, g, tolerance) &&
        near(data[i + 2]!, b, tolerance))
    )
  }

  const open = [first]
  while (open.length > 0) {
    const pixel = open.pop()!
    if (!matches(pixel)) continue
    const row = pixel - (pixel % width)
    let left = pixel
    while (left > row && matches(left - 1)) left--
    let right = pixel
    while (right < row + width - 1 && matches(right + 1)) right++
    words.fill(paint, left, right + 1)
    for (const shift of [-width, width]) {
      if (row + shift < 0 || row + shift >= width * height) continue
      // One pixel stands for all that touch each other in this row.
      let isOpen = false
      for (let i = left + shift; i <= right + shift; i++) {
        const next = matches(i)
        if (next && !isOpen) open.push(i)
        isOpen = next
      }
    }
  }
}

/**
 * Lines have soft edges, mixed from the line's colour and the old one of the area. Without this a pale
 * fringe would stay around every line, or a soft edge would turn into steps.
 */
function paintUnderLines(
  { data, width, height }: Pixels,
  before: Uint8ClampedArray,
  start: number,
  colour: Rgb,
) {
  const old = before.slice(start, start + 4)
  const now = asWords(data)
  const then = asWords(before)
  const paint = wordOf(colour)
  /** Edge pixels, and how far the line that they were compared with is from the old colour. */
  const edges = new Map<number, number>()

  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const pixel = y * width + x
      if (now[pixel] !== paint || then[pixel] === paint) continue
      if (old[3] === 0) {
        if (then[pixel] !== 0) shineThrough(pixel * 4)
      } else {
        if (x > 3) followEdge(pixel, -1)
        if (x < width - 4) followEdge(pixel, 1)
        if (y > 3) followEdge(pixel, -width)
        if (y < height - 4) followEdge(pixel, width)
      }
    }
  }

  /** The half transparent edge of a drawing lies over the new colour. */
  function shineThrough(i: number) {
    const cover = before[i + 3]! / 255
    for (let c = 0; c < 3; c++) data[i + c] = before[i + c]! * cover + colour[c]! * (1 - cover)
  }

  /** An edge is at most two pixels wide; behind it the line has its full colour. */
  function followEdge(pixel: number, step: number) {
    if (now[pixel + step] === paint && now[pixel + 2 * step] === paint) return
    mix(pixel + step, pixel + 3 * step)
    mix(pixel + 2 * step, pixel + 4 * step)
  }

  /** Exchanges the old colour's share in an edge pixel that lies between the area and `line`. */
  function mix(edge: number, line: number) {
    if (now[edge] !== then[edge] && !edges.has(edge)) return
    const mixed = before.subarray(edge * 4, edge * 4 + 3)
    const full = before.subarray(line * 4, line * 4 + 3)
    let along = 0
    let length = 0
    for (let c = 0; c < 3; c++) {
      const whole = full[c]! - old[c]!
      along += (mixed[c]! - old[c]!) * whole
      length += whole * whole
    }
    // Along a flat edge the neighbour is an edge too; the line itself differs most.
    if (length <= (edges.get(edge) ?? 0)) return
    const share = 1 - along / length
    if (share <= 0 || share >= 1) return
    const isMixed = mixed.every((part, c) => Math.abs(part - old[c]! * share - full[c]! * (1 - share)) < 12)
    if (!isMixed) return
    edges.set(edge, length)
    for (let c = 0; c < 3; c++) data[edge * 4 + c] = mixed[c]! + share * (colour[c]! - old[c]!)
  }
}
