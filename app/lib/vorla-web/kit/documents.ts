import { base64 } from './base64'
import { directionOf } from './lines'

const namespaces = {
  office: 'urn:oasis:names:tc:opendocument:xmlns:office:1.0',
  style: 'urn:oasis:names:tc:opendocument:xmlns:style:1.0',
  text: 'urn:oasis:names:tc:opendocument:xmlns:text:1.0',
  table: 'urn:oasis:names:tc:opendocument:xmlns:table:1.0',
  draw: 'urn:oasis:names:tc:opendocument:xmlns:drawing:1.0',
  fo: 'urn:oasis:names:tc:opendocument:xmlns:xsl-fo-compatible:1.0',
  svg: 'urn:oasis:names:tc:opendocument:xmlns:svg-compatible:1.0',
  xlink: 'http://www.w3.org/1999/xlink',
  dc: 'http://purl.org/dc/elements/1.1/',
  meta: 'urn:oasis:names:tc:opendocument:xmlns:meta:1.0',
  number: 'urn:oasis:names:tc:opendocument:xmlns:datastyle:1.0',
  form: 'urn:oasis:names:tc:opendocument:xmlns:form:1.0',
  loext: 'urn:org:documentfoundation:names:experimental:office:xmlns:loext:1.0',
}

const pageLayout =
  '<style:page-layout style:name="pm1"><style:page-layout-properties fo:page-width="21cm"' +
  ' fo:page-height="29.7cm" style:print-orientation="portrait" fo:margin-top="2cm" fo:margin-bottom="2cm"' +
  ' fo:margin-left="2cm" fo:margin-right="2cm"/></style:page-layout>'

/**
 * A text document in one piece, as word processors open it. `fonts`, `styles` and `automatic` are the
 * content of the elements of those names, `body` is the text. A page layout "pm1" takes the place of A4.
 */
export function flatOdt(o: { fonts?: string; styles: string; automatic: string; body: string }): string {
  const declared = Object.entries(namespaces).map(([prefix, address]) => ` xmlns:${prefix}="${address}"`)
  const layout = o.automatic.includes('<style:page-layout') ? '' : pageLayout
  const sequences = ['Illustration', 'Table', 'Text', 'Drawing', 'Figure'].map(
    (name) => `<text:sequence-decl text:display-outline-level="0" text:name="${name}"/>`,
  )
  return [
    '<?xml version="1.0" encoding="UTF-8"?>\n',
    `<office:document${declared.join('')} office:version="1.2"`,
    ' office:mimetype="application/vnd.oasis.opendocument.text">',
    `<office:font-face-decls>${o.fonts ?? ''}</office:font-face-decls>`,
    `<office:styles>${o.styles}</office:styles>`,
    `<office:automatic-styles>${o.automatic}${layout}</office:automatic-styles>`,
    '<office:master-styles><style:master-page style:name="Standard" style:page-layout-name="pm1"/>',
    '</office:master-styles><office:body><office:text>',
    `<text:sequence-decls>${sequences.join('')}</text:sequence-decls>`,
    `${o.body}</office:text></office:body></office:document>`,
  ].join('')
}

/** A picture for the body; `anchor` is "char", "as-char" or "paragraph", `style` one of your graphic styles. */
export function odtImage(
  dataUrl: string,
  o: { name: string; width: string; height: string; anchor?: string; style?: string },
): string {
  const [, mimetype = 'image/png', data = ''] = /^data:([^;,]*)[^,]*,(.*)$/s.exec(dataUrl) ?? []
  const { name, width, height, anchor = 'char', style } = o
  return (
    `<draw:frame${style ? ` draw:style-name="${style}"` : ''} draw:name="${escapeXml(name)}" text:anchor-type="${anchor}" svg:width="${width}"` +
    ` svg:height="${height}" draw:z-index="0"><draw:image loext:mime-type="${mimetype}">` +
    `<office:binary-data>${data}</office:binary-data></draw:image></draw:frame>`
  )
}

/** The address of a document that carries its text with it. */
export const documentAddress = (mimetype: string, text: string): string =>
  `data:${mimetype};charset=utf-8;base64,${base64(text)}`

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

/** For text and attributes; drops the characters that no XML document may hold. */
export const escapeXml = (text: string): string =>
  text
    // eslint-disable-next-line no-control-regex
    .replace(/[\u0000-\u0008\u000B\u000C\u000E-\u001F\uFFFE\uFFFF]|\p{Surrogate}/gu, '')
    .replace(/[&<>"]/g, (character) => escapes[character]!)

/** A page that word processors open as a document; `body` is markup. */
export const wordHtml = (title: string, body: string): string =>
  onlyAscii(
    "<html xmlns:o='urn:schemas-microsoft-com:office:office' xmlns:w='urn:schemas-microsoft-com:office:word'" +
      " xmlns='http://www.w3.org/TR/REC-html40'><head><meta charset='utf-8'>" +
      `${title && `<title>${escapeXml(title)}</title>`}</head><body>${body}</body></html>`,
  )

/** The attributes of an element of such a page, which begins on the side where its text does. */
export function wordLook(text: string, style = ''): string {
  const fromRight = directionOf(text) === 'rtl'
  const side = fromRight && !style.includes('text-align') ? 'text-align:right;' : ''
  return `${fromRight ? ' dir="rtl"' : ''}${side || style ? ` style="${side}${style}"` : ''}`
}

/** Word processors that find other bytes among the first ones may take the page for a text about markup. */
const onlyAscii = (markup: string): string =>
  markup.replace(/[\u{80}-\u{10FFFF}]/gu, (character) => `&#${character.codePointAt(0)};`)
