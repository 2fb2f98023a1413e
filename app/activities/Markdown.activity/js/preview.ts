import MarkdownIt from 'markdown-it'
import style from '../css/preview.css?inline'
import { wholeAddress } from './commands'

export interface Preview {
  /** Shows the text, and the part of it that is written in. */
  show(text: string, cursor: number): void
}

/** A heading, a paragraph, a list … One of them is one element. */
interface Part {
  html: string
  /** Its lines in the text: the first, and the one behind the last. */
  lines: [number, number]
}

const markdown = makeMarkdown()

/** In pixels: what is written in keeps away from the edges. */
const margin = 60

export async function createPreview(frame: HTMLIFrameElement): Promise<Preview> {
  const loaded = new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }))
  frame.srcdoc = `<!doctype html><base target="_blank"><style>${style}</style><body>`
  await loaded
  const { body, documentElement: page } = frame.contentDocument!
  let shown: Part[] = []

  function goTo(line: number) {
    const index = shown.findLastIndex(({ lines }) => lines[0] <= line)
    const element = body.children[index] as HTMLElement | undefined
    if (!element) return
    const [first, end] = shown[index]!.lines
    const place = element.offsetTop + element.offsetHeight * Math.min(1, (line - first + 1) / (end - first))
    const highest = place + margin - page.clientHeight
    page.scrollTop = Math.max(highest, Math.min(page.scrollTop, place - 2 * margin))
  }

  return {
    show(text, cursor) {
      const parts = partsOf(text)
      replaceChanged(body, shown, parts)
      shown = parts
      goTo(text.slice(0, cursor).split('\n').length - 1)
    },
  }
}

export function partsOf(text: string): Part[] {
  const references = {}
  const tokens = markdown.parse(text, references)
  const parts: Part[] = []
  let first = 0
  tokens.forEach(({ level, nesting }, index) => {
    if (level > 0 || nesting > 0) return
    const html = markdown.renderer.render(tokens.slice(first, index + 1), markdown.options, references)
    parts.push({ html, lines: tokens[first]!.map! })
    first = index + 1
  })
  return parts
}

/** A long text made anew with each letter would hold up the child who types. */
function replaceChanged(body: HTMLElement, old: Part[], next: Part[]) {
  const isSame = (index: number, later: number) => old[index]?.html === next[later]?.html
  const least = Math.min(old.length, next.length)
  let above = 0
  while (above < least && isSame(above, above)) above++
  let below = 0
  while (below < least - above && isSame(old.length - 1 - below, next.length - 1 - below)) below++

  const changed = document.createElement('template')
  changed.innerHTML = next
    .slice(above, next.length - below)
    .map(({ html }) => html.trim())
    .join('')
  // Numbers, dots and the line beside a quotation stand where the text begins.
  for (const element of changed.content.querySelectorAll<HTMLElement>('li, blockquote, table'))
    element.dir = 'auto'
  for (const element of [...body.children].slice(above, old.length - below)) element.remove()
  body.insertBefore(changed.content, body.children[above] ?? null)
}

function makeMarkdown() {
  // A child who begins a new line wants one. Markup in the text is text: it may come from anybody.
  const markdown = new MarkdownIt({ html: false, breaks: true, linkify: true })
  const { normalizeLink } = markdown
  markdown.normalizeLink = (address) => normalizeLink(wholeAddress(address))
  return markdown
}
