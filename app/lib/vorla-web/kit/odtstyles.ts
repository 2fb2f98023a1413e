import { escapeXml } from './documents'
import { directionOf } from './lines'

/** One of the styles for `flatOdt`; `properties` is markup. */
export const odtStyle = (name: string, family: string, properties = '', parent = ''): string =>
  `<style:style style:name="${name}" style:family="${family}"` +
  `${parent && ` style:parent-style-name="${parent}"`}>${properties}</style:style>`

/** A style for paragraphs, and its twin for those that begin on the right. */
export function odtParagraphStyle(name: string, parent: string, properties = '', letters = ''): string {
  const side = properties.includes('fo:text-align') ? '' : ' fo:text-align="right"'
  const style = (name: string, properties: string) =>
    odtStyle(name, 'paragraph', `<style:paragraph-properties ${properties}/>${letters}`, parent)
  return style(name, properties) + style(`${name}.rtl`, `${properties}${side} style:writing-mode="rl-tb"`)
}

export const odtGraphicStyle = (name: string, properties: string, parent = ''): string =>
  odtStyle(name, 'graphic', `<style:graphic-properties ${properties}/>`, parent)

/** What letters look like; the size is in points. */
export const odtLetters = (size: number, colour: string, bold = false, font = ''): string =>
  `<style:text-properties fo:color="${colour}"${font && ` style:font-name="${font}"`}${inAllScripts('font-size', `${size}pt`)}` +
  `${inAllScripts('font-weight', bold ? 'bold' : 'normal')}/>`

/** Word processors have a property of its own for Latin, for Asian and for other letters. */
export const inAllScripts = (property: string, value: string): string =>
  ['fo:*', 'style:*-asian', 'style:*-complex']
    .map((name) => ` ${name.replace('*', property)}="${value}"`)
    .join('')

/** `content` is markup. It begins on the side where `text` does. */
export const odtParagraph = (style: string, content: string, text = ''): string =>
  `<text:p text:style-name="${style}${directionOf(text) === 'rtl' ? '.rtl' : ''}">${content}</text:p>`

export const odtText = (style: string, text: string): string => odtParagraph(style, escapeXml(text), text)
