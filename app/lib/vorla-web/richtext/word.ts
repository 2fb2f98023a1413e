import type { AttributeMap } from 'quill-delta'
import { isPicture } from '../kit/checks'
import { escapeXml, wordHtml } from '../kit/documents'
import { indentOf, type Block, type List, type Paragraph, type Run } from './blocks'
import { fonts, points } from './lettering'

/** A document for word processors that read pages: it carries its looks with it. */
export const wordDocument = (title: string, blocks: Block[]): string =>
  wordHtml(
    title,
    `<div style="font-family:Arial,sans-serif;font-size:18pt">${blocks.map(write).join('')}</div>`,
  )

const write = (block: Block): string =>
  'items' in block
    ? list(block)
    : element(`${block.look['header'] ? `h${block.look['header']}` : 'p'}`, block)

const list = ({ ordered, items }: List): string => {
  const tag = ordered ? 'ol' : 'ul'
  const entries = items.map(({ paragraph, lists }) => element('li', paragraph, lists.map(list).join('')))
  return `<${tag} style="margin:0">${entries.join('')}</${tag}>`
}

function element(tag: string, { runs, look }: Paragraph, inside = ''): string {
  const indent = indentOf(look)
  const style = [
    'margin:0pt', // Without a unit, it isn't heard everywhere.
    look['align'] && `text-align:${String(look['align'])}`,
    indent && `margin-left:${indent * 54}pt`,
  ]
  return `<${tag} style="${style.filter(Boolean).join(';')}">${runs.map(run).join('') || '<br>'}${inside}</${tag}>`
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
