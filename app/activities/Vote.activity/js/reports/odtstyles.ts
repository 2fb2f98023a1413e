import type { Pair } from 'vorla-web/colors'
import {
  odtGraphicStyle,
  odtLetters,
  odtParagraphStyle as paragraph,
  odtStyle as style,
} from 'vorla-web/kit/odtstyles'

export const fontFaces =
  '<style:font-face style:name="Arial" svg:font-family="Arial" style:font-family-generic="swiss" style:font-pitch="variable"/>' +
  '<style:font-face style:name="Liberation Serif" svg:font-family="\'Liberation Serif\'" style:font-family-generic="roman" style:font-pitch="variable"/>'

const letters = (size: number, colour: string, bold = false) => odtLetters(size, colour, bold, 'Arial')

const centred = 'fo:text-align="center" fo:line-height="115%"'

export const commonStyles = [
  '<style:default-style style:family="graphic"/>',
  '<style:default-style style:family="paragraph"><style:paragraph-properties fo:orphans="2" fo:widows="2"',
  ' style:tab-stop-distance="1.27cm"/><style:text-properties style:font-name="Liberation Serif" fo:font-size="12pt"',
  ' style:font-size-asian="10.5pt" style:font-size-complex="12pt"/></style:default-style>',
  style('Standard', 'paragraph'),
  style('Frame_20_contents', 'paragraph', '', 'Standard'),
  style('Frame', 'graphic'),
  style('Graphics', 'graphic'),
].join('')

/** Where a frame stands and how much room it leaves; a frame has no border of its own. */
function box(name: string, place: string, more: string, parent = 'Frame') {
  const [vertical, verticalOf, horizontal, horizontalOf] = place.split(' ')
  return odtGraphicStyle(
    name,
    `style:vertical-pos="${vertical}" style:vertical-rel="${verticalOf}"` +
      ` style:horizontal-pos="${horizontal}" style:horizontal-rel="${horizontalOf}" ${more}`,
    parent,
  )
}

const plain = 'fo:border="none" style:wrap="parallel"'
const inFront = 'fo:border="none" style:wrap="run-through" style:run-through="foreground"'

export const ownStyles = [
  paragraph('P1', 'Frame_20_contents', '', letters(16, '#ffffff', true)),
  paragraph('P4', 'Frame_20_contents'),
  paragraph('P6', 'Frame_20_contents'),
  paragraph('P7', 'Frame_20_contents', 'fo:text-align="center"', letters(8, '#808080')),
  paragraph('P10', 'Standard', centred, letters(16, '#333333')),
  paragraph('P11', 'Standard', '', letters(16, '#000000')),
  paragraph('P14', 'Standard', 'fo:break-before="page"', letters(16, '#ffffff', true)),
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
  paragraph('buddyStroke', 'Frame_20_contents', centred, letters(12, stroke)) +
  paragraph('buddyFillHuge', 'Frame_20_contents', centred, letters(36, fill, true))

/** The colour that an option has in the chart. */
export const swatchStyle = (colour: string): string =>
  style(`swatch${colour.slice(1)}`, 'text', `<style:text-properties fo:background-color="${colour}"/>`)
