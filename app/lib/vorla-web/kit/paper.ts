import type { jsPDF } from 'jspdf'
import { dataUrlOf, loadPicture } from './files'
import { brokenLines, directionOf, textPicture } from './lines'

export interface PaperPicture {
  /** A data address. */
  url: string
  /** In pixels. */
  width: number
  height: number
}

/** Any picture as documents hold it: JPEG and PNG as they are, all others as PNG. Null when it can't be read. */
export async function paperPicture(address: string): Promise<PaperPicture | null> {
  try {
    const isData = address.startsWith('data:')
    const url = isData ? address : await dataUrlOf(await (await fetch(address)).blob())
    const picture = await loadPicture(url)
    if (!picture) return null
    const { naturalWidth: width, naturalHeight: height } = picture
    if (/^data:image\/(jpeg|png)[;,]/.test(url)) return { url, width, height }
    const canvas = Object.assign(document.createElement('canvas'), { width, height })
    canvas.getContext('2d')!.drawImage(picture, 0, 0)
    return { url: canvas.toDataURL('image/png'), width, height }
  } catch (error) {
    console.warn('A picture is left out of the document:', error)
    return null
  }
}

/** How high a picture is at a width. */
export const heightAt = (width: number, picture: PaperPicture | null): number =>
  picture ? (width * picture.height) / picture.width : 0

/** Puts a picture on the sheet of a PDF, its top left corner at `x` and `y`. */
export function drawOnPaper(
  pdf: jsPDF,
  picture: PaperPicture | null,
  x: number,
  y: number,
  width: number,
  height: number = heightAt(width, picture),
): void {
  if (!picture) return
  // The writer doesn't recognise each file by itself.
  const format = picture.url.startsWith('data:image/jpeg') ? 'JPEG' : 'PNG'
  pdf.addImage(picture.url, format, x, y, width, height, undefined, 'FAST')
}

export interface Lettering {
  /** In points. */
  size?: number
  bold?: boolean
  colour?: string
  /** What `x` is of the text. Lines written from the right begin below each other all the same. */
  align?: 'left' | 'center' | 'right'
  /** Longer lines are broken there. In millimetres, as all lengths on paper. */
  width?: number
}

/** What the fonts of a PDF know: the letters of Western Europe. */
const inFonts = /^[\n -~\u00A0-\u00FF€‚ƒ„…†‡ˆ‰Š‹ŒŽ‘’“”•–—˜™š›œžŸ]*$/
const millimetresPerPoint = 25.4 / 72
const millimetresPerPixel = 25.4 / 96
const lineHeight = 1.15

/** Its lines, and what they take in millimetres. `font` is given for texts that have to be drawn as pictures. */
function layOut(pdf: jsPDF, text: string, { size = 12, bold = false, width = Infinity }: Lettering) {
  const step = size * millimetresPerPoint * lineHeight
  const weight = bold ? 'bold' : 'normal'
  let measure = (line: string) => pdf.getTextWidth(line)
  let font: string | null = null
  if (inFonts.test(text)) pdf.setFont('helvetica', weight).setFontSize(size)
  else {
    font = `${weight} ${(size * millimetresPerPoint) / millimetresPerPixel}px Arial, sans-serif`
    const context = document.createElement('canvas').getContext('2d')!
    context.font = font
    measure = (line) => context.measureText(line).width * millimetresPerPixel
  }
  const lines = brokenLines(text, width, measure)
  return { lines, step, font, width: Math.max(...lines.map(measure)), height: lines.length * step }
}

/** How much room a text will take there. */
export function roomOnPaper(pdf: jsPDF, text: string, o: Lettering = {}): { width: number; height: number } {
  const { width, height } = layOut(pdf, text, o)
  return { width, height }
}

/**
 * Writes a text in any script on the sheet of a PDF, the line of its first letters at `y`. Gives the height
 * of what stands there.
 */
export function writeOnPaper(pdf: jsPDF, text: string, x: number, y: number, o: Lettering = {}): number {
  const { colour = '#000000', align = 'left' } = o
  const { lines, step, font, width, height } = layOut(pdf, text, o)
  const direction = directionOf(text)
  lines.forEach((line, index) => {
    const base = y + index * step
    if (!font) return pdf.setTextColor(colour).text(line, x, base, { align })
    const picture = textPicture(line, font, colour, direction)
    const wide = picture.width * millimetresPerPixel
    const indent = direction === 'rtl' ? width - wide : 0
    const left = { left: x + indent, center: x - wide / 2, right: x - wide }[align]
    return drawOnPaper(pdf, picture, left, base - picture.baseline * millimetresPerPixel, wide)
  })
  return height
}
