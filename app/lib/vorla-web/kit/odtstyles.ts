/** One of the styles for `flatOdt`; `properties` is markup. */
export const odtStyle = (name: string, family: string, properties = '', parent = ''): string =>
  `<style:style style:name="${name}" style:family="${family}"` +
  `${parent && ` style:parent-style-name="${parent}"`}>${properties}</style:style>`

export const odtParagraphStyle = (name: string, parent: string, properties = '', letters = ''): string =>
  odtStyle(
    name,
    'paragraph',
    `${properties && `<style:paragraph-properties ${properties}/>`}${letters}`,
    parent,
  )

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

/** `content` is markup. */
export const odtParagraph = (style: string, content: string): string =>
  `<text:p text:style-name="${style}">${content}</text:p>`
