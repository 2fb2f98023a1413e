export interface Lettering {
  colour: string
  size: number
  bold?: boolean
  /** So far to the right of its point; without it the word stands in the middle of it. */
  beside?: number
}

interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** Writes words on a picture, each only where none stands already. */
export function labelWriter(
  context: CanvasRenderingContext2D,
  { width, height }: { width: number; height: number },
  scale: number,
) {
  const taken: Box[] = []
  const font = getComputedStyle(document.body).fontFamily
  context.textBaseline = 'middle'

  return (word: string, [x, y]: [number, number], { colour, size, bold, beside }: Lettering): void => {
    const high = Math.max(12, size * scale)
    context.font = `${bold ? 'bold ' : ''}${high}px ${font}`
    const wide = context.measureText(word).width
    const start = beside === undefined ? x - wide / 2 : x + beside * scale
    const left = Math.max(4, Math.min(width - wide - 4, start))
    const middle = Math.max(high / 2 + 4, Math.min(height - high / 2 - 4, y))
    const box = { left: left - 3, right: left + wide + 3, top: middle - high / 2, bottom: middle + high / 2 }
    if (taken.some((other) => overlap(box, other))) return
    taken.push(box)
    context.fillStyle = colour
    context.fillText(word, left, middle)
  }
}

const overlap = (one: Box, other: Box) =>
  one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom
