const largest = 0.74
const smallest = 0.05
const lineHeight = 1.15
const margin = 0.08

/**
 * How large the letters of a text can be on a square card, in parts of its side. `widthOf` measures letters that
 * are as large as the card.
 */
export function fittingSize(text: string, widthOf: (text: string) => number): number {
  const words = text.trim().split(/\s+/)
  const room = 1 - margin
  const fits = (size: number) => linesOf(words, room / size, widthOf) * size * lineHeight <= room
  let size = largest
  while (size > smallest && !fits(size)) size *= 0.94
  return size
}

/** Without end when a word is wider than a line. */
function linesOf(words: string[], width: number, widthOf: (text: string) => number): number {
  let lines = 0
  let line = ''
  for (const word of words) {
    if (widthOf(word) > width) return Infinity
    const longer = line ? `${line} ${word}` : word
    if (lines > 0 && widthOf(longer) <= width) {
      line = longer
    } else {
      line = word
      lines++
    }
  }
  return lines
}
