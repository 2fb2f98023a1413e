import type Delta from 'quill-delta'
import type { AttributeMap } from 'quill-delta'

/** A text or a picture, with the formats that it has throughout. */
export interface Run {
  text?: string
  picture?: Picture
  look: AttributeMap
}

export interface Picture {
  url: string
  /** As the page shows it, in pixels. */
  width: number
  height: number
}

export interface Paragraph {
  runs: Run[]
  look: AttributeMap
}

export interface List {
  ordered: boolean
  items: { paragraph: Paragraph; lists: List[] }[]
}

export type Block = Paragraph | List

export type Size = Pick<Picture, 'width' | 'height'>

/**
 * A document as other programs see it: paragraphs, and lists within lists. `sizes` are those of its
 * pictures, in order.
 */
export function blocksOf(document: Delta, sizes: Size[] = []): Block[] {
  const blocks: Block[] = []
  let picture = 0
  /** The lists that the last paragraph stands in, outermost first. */
  let open: List[] = []

  document.eachLine((line, look) => {
    const runs = line.ops.map(({ insert, attributes = {} }): Run => {
      if (typeof insert === 'string') return { text: insert, look: attributes }
      const size = sizes[picture++] ?? { width: 300, height: 300 }
      return { picture: { url: String(insert?.['image']), ...onSheet(size) }, look: attributes }
    })
    const paragraph = { runs, look }
    if (!look['list']) {
      open = []
      return void blocks.push(paragraph)
    }
    const ordered = look['list'] === 'ordered'
    const depth = Math.min(Number(look['indent'] ?? 0), open.length)
    open.length = Math.min(open.length, depth + 1)
    if (open[depth]?.ordered !== ordered) {
      open.length = depth
      const list: List = { ordered, items: [] }
      const outside = open[depth - 1]?.items.at(-1)?.lists ?? blocks
      outside.push(list)
      open.push(list)
    }
    open[depth]!.items.push({ paragraph, lists: [] })
  })
  return blocks
}

/** A sheet has room for a picture of this height and the first lines below it. */
export const highestPicture = 800

function onSheet({ width, height }: Size): Size {
  const scale = Math.min(1, highestPicture / height)
  return { width: width * scale, height: height * scale }
}

/** The letters of a paragraph. */
export const lettersOf = ({ runs }: Paragraph): string => runs.map(({ text = '' }) => text).join('')

/** An indented list entry stands in a list of its own; other paragraphs only move. */
export const indentOf = ({ list, indent }: AttributeMap): number => (list ? 0 : Number(indent ?? 0))
