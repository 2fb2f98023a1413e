import type { AttributeMap } from 'quill-delta'
import { isPicture } from '../kit/checks'
import { escapeXml, wordHtml, wordLook } from '../kit/documents'
import { indentOf, lettersOf, type Block, type List, type Paragraph, type Run } from './blocks'
import { fonts, headingPoints, points, usualPoints } from './lettering'

/** A document for word processors that read pages: it carries its looks with it. */
export const wordDocument = (title: string, blocks: Block[]): string =>
  wordHtml(
    title,
    `<style>${letterSizes}</style><div style="font-family:Arial,sans-serif">${blocks.map(write).join('')}</div>`,
  )

/** What an element says itself counts for Latin letters only, in some word processors. */
const letterSizes = [
  `p,li{font-size:${usualPoints}pt}`,
  ...headingPoints.map((points, index) => `h${index + 1}{font-size:${points}pt}`),
].join('')

const write = (block: Block): string =>
  'items' in block
    ? list(block)
    : element(`${block.look['header'] ? `h${block.look['header']}` : 'p'}`, block)

const list = ({ ordered, items }: List): string => {
  const tag = ordered ? 'ol' : 'ul'
  const entries = items.map(({ paragraph, lists }) => element('li', paragraph, lists.map(list).join('')))
  return `<${tag} style="margin:0">${entries.join('')}</${tag}>`
}

function element(tag: string, paragraph: Paragraph, inside = ''): string {
  const { runs, look } = paragraph
  const indent = indentOf(look)
  const style = [
    'margin:0pt', // Without a unit, it isn't heard everywhere.
    look['align'] && `text-align:${String(look['align'])}`,
    indent && `margin-left:${indent * 54}pt`,
  ]
  return `<${tag}${wordLook(lettersOf(paragraph), style.filter(Boolean).join(';'))}>${runs.map(run).join('') || '<br>'}${inside}</${tag}>`
}

const tags = { bold: 'b', italic: 'i', underline: 'u', strike: 's' }
const scripts: Record<string, string> = { super: 'sup', sub: 'sub' }

function run({ text, picture, look }: Run): string {
  if (picture) {
    const { url, width, height } = picture
    return isPicture(url) ? `<img src="${escapeXml(url)}" width="${width}" height="${height}">` : ''
  }
  let written = escapeXml(text!).replace(/ {2,}/g, (spaces) => '&nbsp;'.repeat(spaces.length - 1) + ' ')
  for (const [format, tag] of Object.entries(tags)) if (look[format]) written = `<${tag}>${written}</${tag}>`
  const script = scripts[String(look['script'])]
  if (script) written = `<${script}>${written}</${script}>`
  const style = textStyle(look)
  if (style) written = `<span style="${escapeXml(style)}">${written}</span>`
  return look['link'] ? `<a href="${escapeXml(String(look['link']))}">${written}</a>` : written
}

function textStyle({ color, background, size, font }: AttributeMap): string {
  const height = points(size)
  const named = fonts.find(({ value }) => value === font)
  return [
    color && `color:${String(color)}`,
    background && `background:${String(background)}`,
    height && `font-size:${height}pt`,
    named && `font-family:'${named.family}',${named.generic}`,
  ]
    .filter(Boolean)
    .join(';')
}
