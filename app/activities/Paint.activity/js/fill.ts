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

/** The area itself: rows of matching pixels, from one to the rows above and below it. */
function paintArea({ data, width, height }: Pixels, x: number, y: number, [red, green, blue]: Rgb) {
  const first = (y * width + x) * 4
  const [r, g, b, a] = data.subarray(first, first + 4) as unknown as [number, number, number, number]
  const differs = (one: number, other: number, limit: number) => one - other > limit || other - one > limit
  const matches = (pixel: number) => {
    const i = pixel * 4
    return (
      data[i + 3] === 0 ||
      !(
        differs(data[i + 3]!, a, 255 - tolerance) ||
        differs(data[i]!, r, tolerance) ||
        differs(data[i + 1]!, g, tolerance) ||
        differs(data[i + 2]!, b, tolerance)
      )
    )
  }

  const open = [y * width + x]
  while (open.length > 0) {
    const pixel = open.pop()!
    if (!matches(pixel)) continue
    const row = pixel - (pixel % width)
    let left = pixel
    while (left > row && matches(left - 1)) left--
    let right = pixel
    while (right < row + width - 1 && matches(right + 1)) right++
    for (let i = left; i <= right; i++) {
      data[i * 4] = red
      data[i * 4 + 1] = green
      data[i * 4 + 2] = blue
      data[i * 4 + 3] = 255
    }
    for (const next of [row - width, row + width]) {
      if (next < 0 || next >= width * height) continue
      const shift = next - row
      for (let i = left + shift; i <= right + shift; i++) {
        // One pixel stands for all that touch each other in this row.
        if (matches(i) && (i === left + shift || !matches(i - 1))) open.push(i)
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
  const filled = (i: number) =>
    data[i + 3] === 255 && data[i] === colour[0] && data[i + 1] === colour[1] && data[i + 2] === colour[2]
  const changed = (i: number) =>
    before[i] !== data[i] ||
    before[i + 1] !== data[i + 1] ||
    before[i + 2] !== data[i + 2] ||
    before[i + 3] !== 255

  /** Edge pixels, and how far the line that they were compared with is from the old colour. */
  const edges = new Map<number, number>()

  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const i = (y * width + x) * 4
      if (!filled(i) || !changed(i)) continue
      if (old[3] === 0) {
        const cover = before[i + 3]! / 255
        for (let c = 0; cover > 0 && c < 3; c++)
          data[i + c] = before[i + c]! * cover + colour[c]! * (1 - cover)
      } else {
        if (x > 3) followEdge(i, -4)
        if (x < width - 4) followEdge(i, 4)
        if (y > 3) followEdge(i, -4 * width)
        if (y < height - 4) followEdge(i, 4 * width)
      }
    }
  }

  /** An edge is at most two pixels wide; behind it the line has its full colour. */
  function followEdge(i: number, step: number) {
    if (filled(i + step) && filled(i + 2 * step)) return
    mix(i + step, i + 3 * step)
    mix(i + 2 * step, i + 4 * step)
  }

  /** Exchanges the old colour's share in an edge pixel that lies between the area and `line`. */
  function mix(edge: number, line: number) {
    if (changed(edge) && !edges.has(edge)) return
    let along = 0
    let length = 0
    for (let c = 0; c < 3; c++) {
      const whole = before[line + c]! - old[c]!
      along += (before[edge + c]! - old[c]!) * whole
      length += whole * whole
    }
    // Along a flat edge the neighbour is an edge too; the line itself differs most.
    if (length <= (edges.get(edge) ?? 0)) return
    const share = 1 - along / length
    if (!(share > 0 && share < 1)) return
    const isMixed = [0, 1, 2].every((c) => {
      const expected = old[c]! * share + before[line + c]! * (1 - share)
      return Math.abs(before[edge + c]! - expected) < 12
    })
    if (!isMixed) return
    edges.set(edge, length)
    for (let c = 0; c < 3; c++) data[edge + c] = before[edge + c]! + share * (colour[c]! - old[c]!)
  }
}
