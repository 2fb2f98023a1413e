/** A text in lines that are no wider than `width`, as `measure` sees them. */
export function brokenLines(text: string, width: number, measure: (line: string) => number): string[] {
  return text.split('\n').flatMap((paragraph) => {
    const lines = ['']
    for (const word of wordsOf(paragraph)) {
      const longer = lines.at(-1)! + word
      if (lines.at(-1) && measure(longer.trimEnd()) > width) lines.push(word)
      else lines[lines.length - 1] = longer
    }
    return lines.map((line) => line.trimEnd())
  })
}

const withoutBlanks = /[\u0E00-\u0EFF\u1000-\u109F\u1780-\u17FF\u3040-\u9FFF]$/

/** Each with the blanks and signs that belong to it; not every script has blanks between its words. */
function wordsOf(text: string): string[] {
  const words: string[] = []
  for (const { segment, isWordLike } of new Intl.Segmenter(undefined, { granularity: 'word' }).segment(
    text,
  )) {
    const last = words.at(-1)
    const begins = !last || (/\s$/.test(last) && segment.trim()) || (isWordLike && withoutBlanks.test(last))
    if (begins) words.push(segment)
    else words[words.length - 1] = last + segment
  }
  return words
}

const writtenFromRight = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC\u{10800}-\u{10FFF}\u{1E800}-\u{1EFFF}]/u

/** The side on which a text begins: as on pages, its first letter decides. */
export const directionOf = (text: string): 'ltr' | 'rtl' =>
  writtenFromRight.test(/\p{L}/u.exec(text)?.[0] ?? '') ? 'rtl' : 'ltr'

/**
 * A text as a picture, for documents whose fonts lack its letters. Twice as fine as its size. A line of a longer
 * text has the direction of the whole.
 */
export function textPicture(
  text: string,
  font: string,
  colour = '#000000',
  direction = directionOf(text),
): { url: string; width: number; height: number; baseline: number } {
  const lines = text.split('\n')
  const canvas = document.createElement('canvas')
  const context = canvas.getContext('2d')!
  context.font = font
  const measured = lines.map((line) => context.measureText(line))
  const { fontBoundingBoxAscent: ascent, fontBoundingBoxDescent: descent } = measured[0]!
  const lineHeight = Math.ceil(ascent + descent)
  const width = Math.max(1, ...measured.map((line) => Math.ceil(line.width)))
  const height = lineHeight * lines.length
  canvas.width = width * 2
  canvas.height = height * 2
  context.scale(2, 2)
  context.font = font
  context.fillStyle = colour
  context.direction = direction
  context.textAlign = 'left'
  lines.forEach((line, index) => context.fillText(line, 0, ascent + index * lineHeight))
  return { url: canvas.toDataURL('image/png'), width, height, baseline: ascent }
}
