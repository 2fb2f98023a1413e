import html2canvas from 'html2canvas-pro'
import { jsPDF } from 'jspdf'
import type Delta from 'quill-delta'
import { showProgress } from '../notice'
import { highestPicture } from './blocks'
import { renderText } from './editor'
import { pageTops, step } from './pages'

/** A text that begins on a new sheet; all lengths are in millimetres. */
export interface Section {
  text: Delta
  /** How far down it begins there. */
  top?: number
  /** What stands above it. */
  pictures?: { url: string; x: number; y: number; width: number; height: number }[]
}

const paper = { width: 210, height: 297 }
/** Pixels to a millimetre: a sheet is as wide here as on the screen. */
const pixels = 794 / paper.width
/** Above and below the text, and beside it. */
const margin = { top: 48, sides: 75 }
const paragraphs = ':scope > :not(ol), li'
/** Twice as fine as the screen. */
const sharpness = 2

/**
 * Texts on sheets of A4, as a data address. The sheets are drawn one by one: browsers make no picture that
 * is as long as a whole document, and the child can go on writing.
 */
export async function pdfDocument(title: string, sections: Section[]): Promise<string> {
  const table = document.createElement('div')
  table.inert = true
  Object.assign(table.style, { position: 'fixed', top: '0', left: '-9999px' })
  document.body.append(table)
  const progress = showProgress('PDF')
  try {
    await nextFrame()
    const sheets: (() => HTMLElement)[] = []
    for (const section of sections) sheets.push(...(await sheetsOf(section, table)))
    const pdf = new jsPDF({ compress: true }).setProperties({ title })
    for (const [index, sheet] of sheets.entries()) {
      progress.show(index / sheets.length)
      await nextFrame()
      if (index > 0) pdf.addPage()
      // PNG takes the writer seconds.
      const picture = (await drawn(sheet(), table)).toDataURL('image/jpeg', 0.92)
      pdf.addImage(picture, 'JPEG', 0, 0, paper.width, paper.height, `sheet ${index}`, 'FAST')
    }
    return pdf.output('datauristring')
  } finally {
    progress.close()
    table.remove()
  }
}

/** Lays a text out and cuts it; each sheet is made when its turn comes. */
async function sheetsOf({ text, top = 0, pictures = [] }: Section, table: HTMLElement) {
  const whole = renderText(text)
  Object.assign(whole.style, {
    width: `${paper.width * pixels}px`,
    padding: `${top ? 0 : margin.top}px ${margin.sides}px 0`,
    boxSizing: 'border-box',
    display: 'flow-root', // or the margin of a first line that moves over moves everything
  })
  // The drawing knows no other sign of where a paragraph begins.
  for (const paragraph of whole.querySelectorAll<HTMLElement>(paragraphs)) paragraph.dir = 'auto'
  // Safari's drawing leaves out what the style sheet makes small with `zoom`.
  for (const script of whole.querySelectorAll<HTMLElement>(':is(sup, sub)[style*="font-size"]')) {
    Object.assign(script.style, { zoom: 1, fontSize: `calc(0.7 * ${script.style.fontSize})` })
  }
  table.replaceChildren(frame(whole))
  await document.fonts.ready
  const photos = [...whole.querySelectorAll('img')]
  await Promise.allSettled(photos.map((photo) => photo.decode()))
  photos.forEach(fitOnSheet)
  whole.querySelectorAll('ol').forEach(numberLines)
  keepLinesWhole(whole, top * pixels)

  const start = whole.getBoundingClientRect().top
  const blocks = [...whole.children].map((block) => {
    const box = block.getBoundingClientRect()
    return { block, top: box.top - start, bottom: box.bottom - start }
  })
  return pageTops(whole.offsetHeight / pixels, top).map((begin, page) => () => {
    const shift = begin * pixels
    const here = blocks.filter(({ top, bottom }) => bottom + shift > 0 && top + shift < paper.height * pixels)
    const part = whole.cloneNode() as HTMLElement
    part.append(...here.map(({ block }) => block.cloneNode(true)))
    part.style.paddingTop = '0'
    const first = part.firstElementChild as HTMLElement | null
    if (first) first.style.marginTop = `${here[0]!.top + shift}px`
    return frame(part, ...(page === 0 ? pictures.map(placed) : []))
  })
}

function fitOnSheet(photo: HTMLImageElement) {
  const { width, height } = photo.getBoundingClientRect()
  const scale = highestPicture / height
  if (scale < 1) Object.assign(photo.style, { width: `${width * scale}px`, height: `${highestPicture}px` })
}

function frame(...content: HTMLElement[]): HTMLElement {
  const sheet = document.createElement('div')
  sheet.className = 'ql-container'
  sheet.append(...content)
  return sheet
}

function placed({ url, x, y, width, height }: NonNullable<Section['pictures']>[number]): HTMLElement {
  const picture = Object.assign(new Image(), { src: url })
  const lengths = Object.entries({ left: x, top: y, width, height })
  picture.style.position = 'absolute'
  for (const [name, length] of lengths) picture.style.setProperty(name, `${length * pixels}px`)
  return picture
}

async function drawn(sheet: HTMLElement, table: HTMLElement): Promise<HTMLCanvasElement> {
  Object.assign(sheet.style, {
    display: 'flow-root',
    width: `${paper.width * pixels}px`,
    height: `${paper.height * pixels}px`,
    background: '#fff',
  })
  table.replaceChildren(sheet)
  return html2canvas(sheet, {
    logging: false,
    scale: sharpness,
    // Everything else on the page would be copied for each sheet.
    ignoreElements: (element) => element.parentElement === document.body && element !== table,
  })
}

/** No line is cut in two: what would be goes on below the top of the next sheet. */
function keepLinesWhole(whole: HTMLElement, first: number) {
  const pageHeight = step * pixels
  const start = whole.getBoundingClientRect().top - first

  /** What begins on the next sheet now and may be longer than that; null when there is none. */
  function moveOver(paragraph: HTMLElement): HTMLElement | null {
    const { top, bottom, height } = paragraph.getBoundingClientRect()
    const edge = start + Math.ceil((top - start + 1) / pageHeight) * pageHeight
    const lowest = edge - margin.top
    if (bottom <= lowest) return null
    const longest = paragraph.querySelector('img') ? pageHeight - 2 * margin.top : pageHeight / 2
    const short = height < longest
    const moved = short ? paragraph : splitAt(paragraph, lowest)
    if (moved) moved.style.marginTop = `${edge + margin.top - moved.getBoundingClientRect().top}px`
    return short ? null : moved
  }

  for (const line of whole.querySelectorAll<HTMLElement>(paragraphs)) {
    for (let rest: HTMLElement | null = line; rest; rest = moveOver(rest));
  }
}

/** Takes the lines from a paragraph that reach below an edge; null when all of them do. */
function splitAt(paragraph: HTMLElement, edge: number): HTMLElement | null {
  const below = firstBelow(paragraph, edge)
  // Smaller letters may stand before it in the same line.
  const start = below && firstBelow(paragraph, below.getBoundingClientRect().top + 1)
  if (!start) return null
  const rest = paragraph.cloneNode() as HTMLElement
  rest.style.marginTop = '0'
  start.setEndAfter(paragraph.lastChild!)
  rest.append(start.extractContents())
  if (paragraph.textContent || paragraph.querySelector('img')) {
    paragraph.after(rest)
    return rest
  }
  paragraph.replaceChildren(...rest.childNodes)
  return null
}

/** The first letter or picture that reaches below a height. */
function firstBelow(paragraph: HTMLElement, height: number): Range | null {
  const range = document.createRange()
  const reaches = () => range.getBoundingClientRect().bottom > height
  const nodes = document.createTreeWalker(paragraph, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT)
  for (let node = nodes.nextNode(); node; node = nodes.nextNode()) {
    if (!(node instanceof Text || node instanceof HTMLImageElement)) continue
    range.selectNode(node)
    if (!reaches()) continue
    if (node instanceof HTMLImageElement) return range
    const letter = (at: number) => {
      range.setStart(node, at)
      range.setEnd(node, at + 1)
    }
    let [above, below] = [-1, node.length - 1]
    while (below - above > 1) {
      const middle = Math.floor((above + below) / 2)
      letter(middle)
      if (reaches()) below = middle
      else above = middle
    }
    letter(below)
    return range
  }
  return null
}

/** The drawing counts on from one list to the next, so each line gets its number beforehand. */
function numberLines(list: HTMLElement) {
  const numbers: number[] = []
  for (const line of list.querySelectorAll('li')) {
    const level = Number(/ql-indent-(\d)/.exec(line.className)?.[1] ?? 0)
    const number = (numbers[level] ?? 0) + (line.dataset['list'] === 'ordered' ? 1 : 0)
    numbers.splice(level, Infinity, number)
    line.style.counterIncrement = 'none'
    line.style.counterReset = `list-${level} ${number}`
  }
}

/** Lets the page show how far it is, and take what was typed meanwhile. */
const nextFrame = () => new Promise((resolve) => setTimeout(resolve, 20))
