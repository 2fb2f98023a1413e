import type { Pair } from 'vorla-web/colors'

export const fontFaces =
  '<style:font-face style:name="Arial" svg:font-family="Arial" style:font-family-generic="swiss" style:font-pitch="variable"/>' +
  '<style:font-face style:name="Liberation Serif" svg:font-family="\'Liberation Serif\'" style:font-family-generic="roman" style:font-pitch="variable"/>'

const style = (name: string, family: string, parent: string, properties = '') =>
  `<style:style style:name="${name}" style:family="${family}"${parent && ` style:parent-style-name="${parent}"`}>${properties}</style:style>`

const letters = (size: number, colour: string, bold = false) => {
  const weight = bold ? 'bold' : 'normal'
  return (
    `<style:text-properties fo:color="${colour}" style:font-name="Arial" fo:font-size="${size}pt" fo:font-weight="${weight}"` +
    ` style:font-size-asian="${size}pt" style:font-weight-asian="${weight}"` +
    ` style:font-size-complex="${size}pt" style:font-weight-complex="${weight}"/>`
  )
}

const centred = '<style:paragraph-properties fo:text-align="center" fo:line-height="115%"/>'

export const commonStyles = [
  '<style:default-style style:family="graphic"/>',
  '<style:default-style style:family="paragraph"><style:paragraph-properties fo:orphans="2" fo:widows="2"',
  ' style:tab-stop-distance="1.27cm"/><style:text-properties style:font-name="Liberation Serif" fo:font-size="12pt"',
  ' style:font-size-asian="10.5pt" style:font-size-complex="12pt"/></style:default-style>',
  style('Standard', 'paragraph', ''),
  style('Frame_20_contents', 'paragraph', 'Standard'),
  style('Frame', 'graphic', ''),
  style('Graphics', 'graphic', ''),
].join('')

/** Where a frame stands and how much room it leaves; a frame has no border of its own. */
function box(name: string, place: string, more: string, parent = 'Frame') {
  const [vertical, verticalOf, horizontal, horizontalOf] = place.split(' ')
  return style(
    name,
    'graphic',
    parent,
    `<style:graphic-properties style:vertical-pos="${vertical}" style:vertical-rel="${verticalOf}"` +
      ` style:horizontal-pos="${horizontal}" style:horizontal-rel="${horizontalOf}" ${more}/>`,
  )
}

const plain = 'fo:border="none" style:wrap="parallel"'
const inFront = 'fo:border="none" style:wrap="run-through" style:run-through="foreground"'

export const ownStyles = [
  style('P1', 'paragraph', 'Frame_20_contents', letters(16, '#ffffff', true)),
  style('P4', 'paragraph', 'Frame_20_contents'),
  style('P6', 'paragraph', 'Frame_20_contents'),
  style(
    'P7',
    'paragraph',
    'Frame_20_contents',
    '<style:paragraph-properties fo:text-align="center"/>' + letters(8, '#808080'),
  ),
  style('P10', 'paragraph', 'Standard', centred + letters(16, '#333333')),
  style('P11', 'paragraph', 'Standard', letters(16, '#000000')),
  style(
    'P14',
    'paragraph',
    'Standard',
    '<style:paragraph-properties fo:break-before="page"/>' + letters(16, '#ffffff', true),
  ),
  box(
    'fr1',
    'middle baseline from-left paragraph',
    `${plain} fo:padding="0.049cm" fo:margin-left="0cm" fo:margin-right="0cm"`,
  ),
  box('fr2', 'middle baseline left paragraph', `${plain} fo:padding="0.15cm"`),
  box('fr3', 'from-top frame from-left frame', `${plain} fo:padding="0.15cm"`),
  box('fr4', 'from-top paragraph center paragraph', `${plain} fo:padding="0.15cm"`),
  box('fr5', 'from-top paragraph from-left paragraph', `${inFront} fo:padding="0.15cm"`),
  box('fr6', 'middle baseline from-left paragraph', `${plain} fo:padding="0.15cm"`),
  box(
    'fr7',
    'middle baseline from-left paragraph',
    'fo:margin-left="0cm" fo:margin-right="0cm" fo:padding="0.499cm" fo:border="0.06pt solid #000000"' +
      ' fo:background-color="#333333" draw:fill="solid" draw:fill-color="#333333"',
  ),
  box('fr8', 'top baseline center paragraph', 'fo:border="none"', 'Graphics'),
  box('fr9', 'from-top paragraph center paragraph', 'fo:border="none" style:wrap="parallel"', 'Graphics'),
  '<style:page-layout style:name="pm1"><style:page-layout-properties fo:page-width="21.59cm" fo:page-height="27.94cm"',
  ' style:print-orientation="portrait" fo:margin="0.499cm"/></style:page-layout>',
].join('')

export const userStyles = ({ stroke, fill }: Pair): string =>
  style('buddyStroke', 'paragraph', 'Frame_20_contents', centred + letters(12, stroke)) +
  style('buddyFillHuge', 'paragraph', 'Frame_20_contents', centred + letters(36, fill, true))

/** The colour that an option has in the chart. */
export const swatchStyle = (colour: string): string =>
  style(`swatch${colour.slice(1)}`, 'text', '', `<style:text-properties fo:background-color="${colour}"/>`)
