export type Pixels = Pick<ImageData, 'data' | 'width' | 'height'>
export type Rgb = readonly [red: number, green: number, blue: number]

/** How much red, green and blue may differ within one area. */
const tolerance = 5
/** A press on what already has the colour, or nearly, changes nothing. */
const startGuard = 10

interface Area {
  /** Pieces of rows, from their first to their last pixel. */
  runs: [first: number, last: number][]
  /** A 1 for each pixel of the area. */
  holds: Uint8Array
  /** Its half transparent pixels: the edges of lines that have no ground. */
  soft: number[]
  /** Pixels at its border, and the step from there to the line that bounds it. */
  border: [pixel: number, step: number][]
}

/**
 * Fills the area around a pixel up to the lines that surround it. Tells which rows have changed; null when the
 * pixel has the colour already.
 */
export function fill(
  pixels: Pixels,
  x: number,
  y: number,
  colour: Rgb,
): { top: number; height: number } | null {
  const { data, width } = pixels
  const start = y * width + x
  const old = data.slice(start * 4, start * 4 + 4)
  const isEmpty = old[3] === 0 // which looks white, though its colour reads as black
  if (!isEmpty && colour.every((value, c) => Math.abs(old[c]! - value) <= startGuard)) return null

  const area = areaAround(pixels, start)
  const soft = area.soft.map((pixel) => [pixel, softEdge(data, pixel, colour, isEmpty)] as const)
  const mixed = isEmpty ? [] : mixedEdges(pixels, area, old, colour)
  const words = asWords(data)
  const paint = asWords(new Uint8ClampedArray([...colour, 255]))[0]!
  for (const [first, last] of area.runs) words.fill(paint, first, last + 1)
  for (const [pixel, value] of [...soft, ...mixed]) data.set(value, pixel * 4)

  const rows = area.runs.map(([first]) => Math.floor(first / width))
  const top = rows.reduce((a, b) => Math.min(a, b)) - edge
  return { top, height: rows.reduce((a, b) => Math.max(a, b)) + edge + 1 - top }
}

/** Pixels as single numbers are compared at once; the colours of a pixel stand at four times its place. */
const asWords = (data: Uint8ClampedArray) => new Uint32Array(data.buffer, data.byteOffset, data.length / 4)

/** Goes from one row of matching pixels to the rows above and below it. */
function areaAround({ data, width }: Pixels, start: number): Area {
  const words = asWords(data)
  const old = words[start]!
  const [r, g, b, a] = data.slice(start * 4, start * 4 + 4) as unknown as [number, number, number, number]
  const holds = new Uint8Array(words.length)
  const isPlain = a === 0 || a === 255
  const area: Area = { runs: [], holds, soft: isPlain ? [] : [start], border: [] }
  const open: [first: number, last: number, step: number][] = []

  const near = (one: number, other: number, limit: number) => Math.abs(one - other) <= limit
  function matches(pixel: number) {
    if (words[pixel] === old && isPlain) return true
    const i = pixel * 4
    const alpha = data[i + 3]!
    // An empty pixel reads as black: a press on a black line must not fill the ground around it.
    if (alpha === 0) return false
    const isLike =
      near(alpha, a, 255 - tolerance) &&
      near(data[i]!, r, tolerance) &&
      near(data[i + 1]!, g, tolerance) &&
      near(data[i + 2]!, b, tolerance)
    if (isLike && alpha < 255) area.soft.push(pixel)
    return isLike
  }

  /** Takes a run that matches, with all that belongs to it on both sides. */
  function take(first: number, last: number): [first: number, last: number] {
    const row = first - (first % width)
    while (first > row && matches(first - 1)) first--
    while (last < row + width - 1 && matches(last + 1)) last++
    holds.fill(1, first, last + 1)
    area.runs.push([first, last])
    if (first > row) area.border.push([first, -1])
    if (last < row + width - 1) area.border.push([last, 1])
    return [first, last]
  }

  /** Looks for runs beside a part of one, in the row above or below. */
  function lookBeside(first: number, last: number, step: number) {
    if (first + step < 0 || first + step >= words.length) return
    let begin = -1
    for (let pixel = first + step; pixel <= last + step; pixel++) {
      if (holds[pixel] === 0 && matches(pixel)) {
        if (begin < 0) begin = pixel
        continue
      }
      if (begin >= 0) open.push([begin, pixel - 1, step])
      begin = -1
      if (holds[pixel] === 0) area.border.push([pixel - step, step])
    }
    if (begin >= 0) open.push([begin, last + step, step])
  }

  const [first, last] = take(start, start)
  lookBeside(first, last, width)
  lookBeside(first, last, -width)
  while (open.length > 0) {
    const [first, last, step] = open.pop()!
    if (holds[first]) continue
    const [left, right] = take(first, last)
    lookBeside(left, right, step)
    // Between first and last lies the run that it was found from.
    lookBeside(left, first - 1, -step)
    lookBeside(last + 1, right, -step)
  }
  return area
}

/**
 * A half transparent edge lies over the new colour of an empty area; when its line was pressed, it takes the
 * line's new colour.
 */
function softEdge(data: Uint8ClampedArray, pixel: number, colour: Rgb, isOverArea: boolean): number[] {
  if (!isOverArea) return [...colour, data[pixel * 4 + 3]!]
  const cover = data[pixel * 4 + 3]! / 255
  return [...colour.map((value, c) => data[pixel * 4 + c]! * cover + value * (1 - cover)), 255]
}

/** An edge is at most two pixels wide; behind it the line has its full colour. */
const edge = 2

/**
 * Lines have soft edges, mixed from the line's colour and the old one of the area. Without new mixtures a pale
 * fringe would stay around every line, or a soft edge would turn into steps.
 */
function mixedEdges({ data, width }: Pixels, { border, holds }: Area, old: Uint8ClampedArray, colour: Rgb) {
  const mixtures = new Map<number, number[]>()
  /** How far the line that a pixel was compared with is from the old colour. */
  const lengths = new Map<number, number>()

  for (const [pixel, step] of border) {
    for (let far = 1; far <= edge; far++) mix(pixel + far * step, pixel + (far + edge) * step)
  }
  return mixtures

  /** Exchanges the old colour's share in a pixel that lies between the area and `line`. */
  function mix(pixel: number, line: number) {
    const isBesideEnd = Math.abs((line % width) - (pixel % width)) > edge
    if (line < 0 || line >= holds.length || isBesideEnd || holds[pixel]) return
    let along = 0
    let length = 0
    for (let c = 0; c < 3; c++) {
      const whole = data[line * 4 + c]! - old[c]!
      along += (data[pixel * 4 + c]! - old[c]!) * whole
      length += whole * whole
    }
    // Along a flat edge the neighbour is an edge too; the line itself differs most.
    if (length <= (lengths.get(pixel) ?? 0)) return
    const share = 1 - along / length
    if (share <= 0 || share >= 1) return
    const now = [...data.subarray(pixel * 4, pixel * 4 + 3)]
    const mixture = (c: number) => old[c]! * share + data[line * 4 + c]! * (1 - share)
    if (now.some((value, c) => Math.abs(value - mixture(c)) >= 12)) return
    lengths.set(pixel, length)
    mixtures.set(
      pixel,
      now.map((value, c) => value + share * (colour[c]! - old[c]!)),
    )
  }
}
