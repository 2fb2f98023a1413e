/*
 * Turns the blocks of a text into one flat OpenDocument text. odtDocument walks the blocks: lists
 * call themselves for the lists inside them, paragraphs write their runs, and both paragraphs and
 * runs add a style to a shared list when they need one of their own. The body refers to styles by
 * name only, so it is written first, and flatOdt then gets it together with the styles collected
 * on the way. The fixed styles are strings built once, when the module loads.
 */
import type { AttributeMap } from 'quill-delta'
import { isPicture } from '../kit/checks'
import { escapeXml, flatOdt, odtImage } from '../kit/documents'
import { directionOf } from '../kit/lines'
import { inAllScripts, odtStyle } from '../kit/odtstyles'
import { indentOf, lettersOf, type Block, type List, type Paragraph, type Run } from './blocks'
import { fonts, headingPoints, points, usualPoints } from './lettering'

const centimetresPerPixel = 0.0264

/** A document for word processors. */
export function odtDocument(blocks: Block[]): string {
  // Grows while the body is written; the counters only rise, so no two of these styles share a
  // name.
  const styles: string[] = []
  let paragraphStyles = 0
  let textStyles = 0

  const write = (block: Block): string => ('items' in block ? list(block) : paragraph(block))

  // A list inside an item is written within it, after its paragraph, so the depth of nesting picks
  // the level of L1 or L2.
  const list = ({ ordered, items }: List): string =>
    `\n<text:list text:style-name="${ordered ? 'L1' : 'L2'}">` +
    items
      .map(
        (item) =>
          `\n<text:list-item>${paragraph(item.paragraph)}${item.lists.map(list).join('')}</text:list-item>`,
      )
      .join('') +
    '</text:list>'

  function paragraph(written: Paragraph): string {
    // Each paragraph skips a number, so the first marked run of a document gets T1, not T0.
    textStyles++
    const { runs, look } = written
    const level = look['header']
    const [tag, outline] = level ? ['text:h', ` text:outline-level="${level}"`] : ['text:p', '']
    // Made once and used again after a picture, so the parts of a split paragraph share one style.
    const open = `\n<${tag}${paragraphStyle(written)}${outline}>`
    const last = `\n<${tag} text:style-name="WithNext">`
    // A picture closes the paragraph and opens another; behind a last run that is an empty one,
    // kept with the next block.
    const content = runs.map((each, index) =>
      run(each, runs.length === 1, `</${tag}>`, index === runs.length - 1 ? last : open),
    )
    return `${open}${content.join('')}</${tag}>`
  }

  // Gives "" for plain paragraphs and the shared style for plain headings; alignment, indent or
  // writing from the right needs a style of its own.
  function paragraphStyle(written: Paragraph): string {
    const { look } = written
    const parent = look['header'] ? `Heading_20_${look['header']}` : 'Text_20_body'
    const indent = indentOf(look)
    const fromRight = directionOf(lettersOf(written)) === 'rtl'
    if (!look['align'] && !indent && !fromRight) {
      return look['header'] ? ` text:style-name="${parent}"` : ''
    }
    const name = `P${paragraphStyles++}`
    // In text from the right, "end" would mean the left edge.
    const toRight = fromRight ? 'right' : 'end'
    const align = look['align'] === 'right' ? toRight : (look['align'] ?? (fromRight ? 'right' : 'start'))
    const properties =
      '<style:paragraph-properties fo:margin-top="0cm" fo:margin-bottom="0.397cm"' +
      ` loext:contextual-spacing="false" fo:text-align="${align}" style:justify-single-word="false"` +
      ' fo:orphans="2" fo:widows="2" fo:padding="0cm" fo:border="none"' +
      `${indent ? ` fo:margin-left="${indent * 1.9}cm"` : ''}${fromRight ? ' style:writing-mode="rl-tb"' : ''}/>`
    styles.push(odtStyle(name, 'paragraph', properties, parent))
    return ` text:style-name="${name}"`
  }

  // Only a picture uses the last two: the tag that ends the paragraph before it and the one that
  // begins another behind it.
  function run({ text, picture, look }: Run, alone: boolean, close: string, after: string): string {
    if (picture) {
      // A picture without data would make the whole document unreadable.
      if (!isPicture(picture.url)) return ''
      const [width, height] = [picture.width, picture.height].map(
        (pixels) => `${pixels * centimetresPerPixel}cm`,
      ) as [string, string]
      // A letter among others: one that floats may come to lie on the text that it stays with.
      const image = odtImage(picture.url, { name: 'Picture', width, height, style: 'fr1', anchor: 'as-char' })
      return `${close}\n<text:p text:style-name="Picture">${image}</text:p>${after}`
    }
    // Escaping comes first, or it would spoil the tags put in after it. Readers fold several
    // spaces into one, so three become a tag that counts 3.
    const written = escapeXml(text!)
      .replace(/ {2,}/g, (spaces) => `<text:s text:c="${spaces.length}"/>`)
      .replaceAll('\t', '<text:tab/>')
    const properties = textProperties(look)
    if (!properties && alone) return written
    let style = ''
    if (properties) {
      const name = `T${textStyles++}`
      styles.push(odtStyle(name, 'text', `<style:text-properties${properties}/>`))
      style = ` text:style-name="${name}"`
    }
    const span = `<text:span${style}>${written}</text:span>`
    return look['link']
      ? `<text:a xlink:type="simple" xlink:href="${escapeXml(String(look['link']))}">${span}</text:a>`
      : span
  }

  // Must run before the styles are joined, since writing the body fills them.
  const body = blocks.map(write).join('')
  return flatOdt({ fonts: fontFaces, styles: commonStyles, automatic: ownStyles + styles.join(''), body })
}

/** Attributes for the formats of a text; "" for plain text. */
function textProperties(look: AttributeMap): string {
  const { color, background, size, font, bold, italic, underline, strike, script } = look
  const height = points(size)
  const office = fonts.find(({ value }) => value === font)?.office
  // Formats that are absent or unknown leave an empty value, which the filter drops: 40px gives
  // 30pt, a size in em nothing.
  return [
    hex(color) && ` fo:color="${hex(color)}"`,
    hex(background) && ` fo:background-color="${hex(background)}"`,
    height && inAllScripts('font-size', `${height}pt`),
    office && ` style:font-name="${office}"`,
    bold && inAllScripts('font-weight', 'bold'),
    italic && inAllScripts('font-style', 'italic'),
    underline &&
      ' style:text-underline-style="solid" style:text-underline-width="auto" style:text-underline-color="font-color"',
    strike && ' style:text-line-through-style="solid" style:text-line-through-type="single"',
    script && ` style:text-position="${String(script)} 58%"`,
  ]
    .filter(Boolean)
    .join('')
}

/** Red, green and blue in six digits; null for names and for none. */
function hex(colour: unknown): string | null {
  const text = String(colour).toLowerCase()
  // The pattern has no end, so the opacity of rgba is passed over; 230, 0, 0 gives #e60000.
  const parts = /^rgba?\((\d+)[, ]+(\d+)[, ]+(\d+)/.exec(text)?.slice(1)
  if (parts) return `#${parts.map((part) => Number(part).toString(16).padStart(2, '0')).join('')}`
  // #0af is doubled to #00aaff; of eight digits the last two, the opacity, are dropped.
  const [, short, long] = /^#(?:([\da-f]{3})|([\da-f]{6})(?:[\da-f]{2})?)$/.exec(text) ?? []
  return long ? `#${long}` : short ? `#${[...short].map((digit) => digit + digit).join('')}` : null
}

/**
 * The value for monospace closes its attribute and begins a second one, whose last quote the
 * template in fontFaces supplies.
 */
const generics = {
  'sans-serif': 'swiss',
  serif: 'roman',
  monospace: 'modern" style:font-pitch="fixed',
  cursive: 'script',
}

const fontFaces = fonts
  .map(
    ({ office, family, generic }) =>
      `<style:font-face style:name="${office}" svg:font-family="'${family}', ${generic}"` +
      ` style:font-family-generic="${generics[generic]}"/>`,
  )
  .join('')

/**
 * paragraphStyle refers to the headings by these names, in which _20_ stands for a space. Heading
 * 1 takes the first of headingPoints, 36.
 */
const commonStyles = [
  '<style:default-style style:family="paragraph"><style:paragraph-properties fo:margin-top="0cm"',
  ' fo:margin-bottom="0cm" style:tab-stop-distance="1.251cm"/><style:text-properties style:font-name="Arial"',
  `${inAllScripts('font-size', `${usualPoints}pt`)}/></style:default-style>`,
  '<style:style style:name="Standard" style:family="paragraph" style:class="text"/>',
  '<style:style style:name="Text_20_body" style:display-name="Text body" style:family="paragraph"',
  ' style:parent-style-name="Standard" style:class="text"/>',
  ...headingPoints.map(
    (points, index) =>
      `<style:style style:name="Heading_20_${index + 1}" style:display-name="Heading ${index + 1}"` +
      ` style:family="paragraph" style:parent-style-name="Standard" style:default-outline-level="${index + 1}">` +
      `<style:text-properties${inAllScripts('font-size', `${points}pt`)}${inAllScripts('font-weight', 'bold')}/></style:style>`,
  ),
  '<style:style style:name="Bullet_20_Symbols" style:display-name="Bullet Symbols" style:family="text">',
  '<style:text-properties style:font-name="OpenSymbol"/></style:style>',
  '<style:style style:name="Numbering_20_Symbols" style:display-name="Numbering Symbols" style:family="text"/>',
  '<style:style style:name="Graphics" style:family="graphic"/>',
].join('')

const levels = (level: (number: number) => string, end: string) =>
  Array.from({ length: 10 }, (_, index) => {
    // The first level's text begins at 1.27 cm and its number 0.635 cm to the left of that; each
    // deeper level moves 0.635 cm on.
    const margin = `${1.27 + index * 0.635}cm`
    return (
      `${level(index + 1)}<style:list-level-properties text:list-level-position-and-space-mode="label-alignment">` +
      `<style:list-level-label-alignment text:label-followed-by="listtab" text:list-tab-stop-position="${margin}"` +
      ` fo:text-indent="-0.635cm" fo:margin-left="${margin}"/></style:list-level-properties>${end}`
    )
  }).join('')

// A picture would stand on one page, and its text on the next.
const withNext = 'fo:keep-with-next="always"'

/**
 * odtDocument writes these names into the body, so they must change together. None is P or T with
 * a number, so they can't collide with the collected ones.
 */
const ownStyles = [
  odtStyle('WithNext', 'paragraph', `<style:paragraph-properties ${withNext}/>`, 'Standard'),
  odtStyle(
    'Picture',
    'paragraph',
    `<style:paragraph-properties ${withNext} fo:text-align="center"/>`,
    'Standard',
  ),
  '<style:style style:name="fr1" style:family="graphic" style:parent-style-name="Graphics">',
  '<style:graphic-properties fo:margin="0cm" fo:padding="0cm" fo:border="none" style:wrap="none"',
  ' style:vertical-pos="top" style:vertical-rel="paragraph" style:horizontal-pos="center"',
  ' style:horizontal-rel="paragraph" fo:background-color="transparent"/></style:style>',
  '<text:list-style style:name="L1">',
  levels(
    (number) =>
      `<text:list-level-style-number text:level="${number}" text:style-name="Numbering_20_Symbols"` +
      ' style:num-suffix="." style:num-format="1">',
    '</text:list-level-style-number>',
  ),
  '</text:list-style><text:list-style style:name="L2">',
  levels(
    (number) =>
      `<text:list-level-style-bullet text:level="${number}" text:style-name="Bullet_20_Symbols" text:bullet-char="●">`,
    '<style:text-properties fo:font-family="OpenSymbol" style:font-charset="x-symbol"/></text:list-level-style-bullet>',
  ),
  '</text:list-style>',
].join('')
