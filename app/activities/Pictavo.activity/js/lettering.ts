/** How a text is written. */
export interface Font {
  family: string
  bold: boolean
  italic: boolean
  /** In pixels. A comic that grows and shrinks with its window keeps the fractions. */
  size: number
}

export const plainFont: Font = { family: 'Sans', bold: false, italic: false, size: 14 }

const step = (size: number) => Math.round(size / 4)

export function larger(font: Font): Font {
  const size = Math.round(font.size)
  return size < 60 ? { ...font, size: size + step(size) } : font
}

export function smaller(font: Font): Font {
  const size = Math.round(font.size)
  return size > 10 ? { ...font, size: size - step(size) } : font
}

/** Reads "Sans 30" or "Sans bold italic 18". */
export function readFont(description: string): Font {
  const [family = '', ...rest] = description.split(' ')
  const style = rest.slice(0, Math.min(rest.length - 1, 2)).join(' ')
  const size = Number(rest[Math.min(rest.length - 1, 2)])
  return {
    family: family || plainFont.family,
    bold: /bold/i.test(style),
    italic: /italic/i.test(style),
    size: size > 0 && size < 10_000 ? size : plainFont.size,
  }
}

export const describeFont = ({ family, bold, italic, size }: Font): string =>
  [family, bold && 'bold', italic && 'italic', Math.max(1, Math.round(size))].filter(Boolean).join(' ')

/** Browsers have no font of this name. */
export const drawnFamily = ({ family }: Font): string => (family === 'Sans' ? 'Arial' : family)

export const drawnStyle = ({ bold, italic }: Font): string =>
  [italic && 'italic', bold && 'bold'].filter(Boolean).join(' ') || 'normal'

/** Stored colours go from 0 to 65535: [65535, 0, 0] is "#ff0000". */
export const readColour = (channels: number[]): string =>
  `#${channels
    .map((channel) =>
      Math.round(channel / 257)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`

export const storedColour = (colour: string): number[] =>
  [1, 3, 5].map((start) => parseInt(colour.slice(start, start + 2), 16) * 257)
