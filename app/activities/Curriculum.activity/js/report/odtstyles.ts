import {
  odtGraphicStyle as graphic,
  odtLetters as letters,
  odtParagraphStyle as paragraph,
  odtStyle as style,
} from 'vorla-web/kit/odtstyles'
import type { ReportLevel } from './contents'

const black = '#202124'
const centred = 'fo:text-align="center"'

/** What other styles build on. Word processors know frames by the names of their styles. */
export const commonStyles = [
  '<style:default-style style:family="paragraph"><style:text-properties fo:font-family="Arial" fo:font-size="12pt"/>',
  '</style:default-style>',
  style('Standard', 'paragraph'),
  paragraph('Heading', 'Standard', 'fo:margin-top="1cm" fo:margin-bottom="0.4cm"', letters(16, black, true)),
  graphic('Frame', 'fo:border="none" fo:padding="0cm" fo:margin="0cm"'),
  graphic('Graphics', 'fo:border="none" fo:padding="0cm"'),
].join('')

const columns = (name: string, ...widths: number[]) => {
  const whole = widths.reduce((sum, width) => sum + width)
  return [
    style(name, 'table', `<style:table-properties style:width="${whole}cm" table:align="left"/>`),
    ...widths.map((width, index) =>
      style(
        `${name}.${index}`,
        'table-column',
        `<style:table-column-properties style:column-width="${width}cm"/>`,
      ),
    ),
  ].join('')
}

const newPage = 'fo:break-before="page" fo:margin-top="0cm" fo:margin-bottom="0.6cm"'

export const ownStyles = [
  paragraph('Plain', 'Standard'),
  paragraph('Centred', 'Standard', centred),
  paragraph('Right', 'Standard', 'fo:text-align="end" fo:margin-right="0.3cm"'),
  paragraph('Date', 'Standard', `${centred} fo:margin-bottom="0.2cm"`, letters(10, '#808080')),
  paragraph(
    'Cover',
    'Standard',
    `${centred} fo:margin-top="7cm" fo:margin-bottom="0.6cm"`,
    letters(20, black, true),
  ),
  paragraph('Name', 'Standard', `${centred} fo:margin-top="0.6cm"`, letters(20, black, true)),
  paragraph('NewPage', 'Heading', newPage),
  paragraph(
    'Skill',
    'Standard',
    'fo:border-bottom="0.02cm solid #838383" fo:margin-bottom="0.1cm"',
    letters(13, black, true),
  ),
  style('Grey', 'text', letters(10, '#838383')),
  columns('Statistics', 4.5, 9.5, 3),
  columns('Skills', 5.8, 11.2),
  style('Row', 'table-row', '<style:table-row-properties fo:keep-together="always"/>'),
  graphic('Picture', 'style:vertical-pos="top" style:vertical-rel="baseline"', 'Graphics'),
  graphic('Framed', 'style:vertical-pos="top" style:vertical-rel="line"', 'Frame'),
].join('')

export const categoryStyle = (color: string, index: number): string =>
  paragraph(
    `Category${index}`,
    'Heading',
    `${newPage} fo:border-bottom="0.3cm solid ${color}" fo:padding-bottom="0.15cm"`,
  )

export const levelStyles = ({ color, ink }: ReportLevel, index: number): string =>
  style(`Level${index}`, 'text', letters(10, ink, true)) +
  graphic(
    `Bar${index}`,
    `draw:fill="solid" draw:fill-color="${color}" draw:stroke="solid" svg:stroke-color="${ink}"` +
      ' style:vertical-pos="middle" style:vertical-rel="line"',
  )
