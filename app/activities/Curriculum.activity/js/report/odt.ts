import { escapeXml, flatOdt, odtImage } from 'vorla-web/kit/documents'
import type { PaperPicture } from 'vorla-web/kit/paper'
import type { Report, ReportLevel, ReportSkill } from './contents'

/** Widths in centimetres; the page has room for 17. */
const skillPicture = 5.4
const proofPicture = 3.5
const trophy = 3.8
const fullBar = 9
/** More of them go on in another row: a row stays whole, and a page is only so high. */
const proofsInRow = 9

export function odtOf(report: Report): string {
  const { title, name, headings, levels, rewards, categories, person } = report
  return flatOdt({
    styles: commonStyles,
    automatic: [
      ownStyles,
      ...levels.map(({ color, outline }, index) => levelStyles(index, color, outline)),
      ...categories.map(({ color }, index) => paragraphStyle(`Category${index}`, 'NewPage', bar(color))),
    ].join(''),
    body: [
      paragraph('Cover', escapeXml(title)),
      paragraph('Centred', picture(person, 3.4)),
      paragraph('Name', escapeXml(name)),
      paragraph('NewPage', escapeXml(headings.statistics)),
      statistics(levels),
      paragraph('Heading', escapeXml(headings.rewards)),
      paragraph(
        'Plain',
        rewards.map(({ title, date, picture }) => framed(picture, trophy, title, date)).join(''),
      ),
      ...categories.flatMap(({ title, skills }, index) => [
        paragraph(`Category${index}`, escapeXml(title)),
        ...skills.map((skill) => skillTable(skill, levels)),
      ]),
    ].join(''),
  })
}

const paragraph = (style: string, content: string) => `<text:p text:style-name="${style}">${content}</text:p>`
const span = (style: string, text: string) =>
  `<text:span text:style-name="${style}">${escapeXml(text)}</text:span>`
const cell = (...content: string[]) =>
  `<table:table-cell office:value-type="string">${content.join('')}</table:table-cell>`

const table = (name: string, columns: number, rows: string[]) =>
  `<table:table table:style-name="${name}">` +
  Array.from(
    { length: columns },
    (_, index) => `<table:table-column table:style-name="${name}.${index}"/>`,
  ).join('') +
  rows.map((cells) => `<table:table-row table:style-name="Row">${cells}</table:table-row>`).join('') +
  '</table:table>'

function statistics(levels: ReportLevel[]): string {
  const rows = levels.map(({ text, percent }, index) =>
    [
      cell(paragraph('Right', escapeXml(text))),
      cell(paragraph('Plain', levelBar(index, (percent / 100) * fullBar))),
      cell(paragraph('Plain', `${percent}%`)),
    ].join(''),
  )
  return table('Statistics', 3, rows.toReversed())
}

/** Nothing for nobody: a bar without a width is drawn as a line. */
const levelBar = (level: number, width: number) =>
  width
    ? `<draw:custom-shape draw:style-name="Bar${level}" text:anchor-type="as-char" svg:width="${width}cm" svg:height="0.45cm">` +
      '<draw:enhanced-geometry svg:viewBox="0 0 21600 21600" draw:type="rectangle"' +
      ' draw:enhanced-path="M 0 0 L 21600 0 21600 21600 0 21600 0 0 Z N"/></draw:custom-shape>'
    : ''

function skillTable(
  { title, picture: shown, level, date, proofs }: ReportSkill,
  levels: ReportLevel[],
): string {
  const pictures = proofs.map(({ picture, date }) => framed(picture, proofPicture, '', date))
  const first = [
    cell(paragraph('Plain', picture(shown, skillPicture))),
    cell(
      paragraph('Skill', escapeXml(title)),
      paragraph('Plain', span(`Level${level}`, levels[level]!.text) + (date && span('Grey', ` - ${date}`))),
      paragraph('Plain', pictures.splice(0, proofsInRow).join('')),
    ),
  ]
  const rows = [first.join('')]
  while (pictures.length) {
    rows.push(
      cell(paragraph('Plain', '')) + cell(paragraph('Plain', pictures.splice(0, proofsInRow).join(''))),
    )
  }
  return table('Skills', 2, rows) + paragraph('Plain', '')
}

/** A picture with its words below it, in a line of others. */
function framed(shown: PaperPicture | null, width: number, title: string, date: string): string {
  const content =
    paragraph('Centred', picture(shown, width)) +
    (title && paragraph('Centred', escapeXml(title))) +
    paragraph('Date', escapeXml(date))
  return (
    `<draw:frame draw:style-name="Frame" text:anchor-type="as-char" svg:width="${width + 0.1}cm">` +
    `<draw:text-box fo:min-height="1cm">${content}</draw:text-box></draw:frame>`
  )
}

function picture(shown: PaperPicture | null, width: number): string {
  if (!shown) return ''
  const height = (width * shown.height) / shown.width
  return odtImage(shown.url, {
    name: 'Picture',
    width: `${width}cm`,
    height: `${height}cm`,
    anchor: 'as-char',
    style: 'Picture',
  })
}

const style = (name: string, family: string, content: string, parent = '') =>
  `<style:style style:name="${name}" style:family="${family}"${parent && ` style:parent-style-name="${parent}"`}>${content}</style:style>`

const paragraphStyle = (name: string, parent: string, properties = '', letters = '') =>
  style(
    name,
    'paragraph',
    `<style:paragraph-properties ${properties}/>${letters && `<style:text-properties ${letters}/>`}`,
    parent,
  )

/** In other scripts too. */
const letters = (size: number, bold = false, color = '#202124') =>
  ['fo:font-size', 'style:font-size-asian', 'style:font-size-complex']
    .map((name) => `${name}="${size}pt"`)
    .join(' ') +
  ['fo:font-weight', 'style:font-weight-asian', 'style:font-weight-complex']
    .map((name) => ` ${name}="${bold ? 'bold' : 'normal'}"`)
    .join('') +
  ` fo:color="${color}"`

const bar = (color: string) => `fo:border-bottom="0.3cm solid ${color}" fo:padding-bottom="0.15cm"`

const levelStyles = (index: number, color: string, outline: string) =>
  style(`Level${index}`, 'text', `<style:text-properties ${letters(10, true, color)}/>`) +
  style(
    `Bar${index}`,
    'graphic',
    `<style:graphic-properties draw:fill="solid" draw:fill-color="${color}" draw:stroke="solid" svg:stroke-color="${outline}" style:vertical-pos="middle" style:vertical-rel="line"/>`,
  )

const commonStyles =
  '<style:default-style style:family="paragraph"><style:text-properties fo:font-family="Arial" fo:font-size="12pt"/></style:default-style>' +
  style('Standard', 'paragraph', '')

const columns = (name: string, ...widths: number[]) =>
  style(
    name,
    'table',
    `<style:table-properties style:width="${widths.reduce((sum, one) => sum + one)}cm" table:align="left"/>`,
  ) +
  widths
    .map((width, index) =>
      style(
        `${name}.${index}`,
        'table-column',
        `<style:table-column-properties style:column-width="${width}cm"/>`,
      ),
    )
    .join('')

const ownStyles = [
  paragraphStyle('Plain', 'Standard'),
  paragraphStyle('Centred', 'Standard', 'fo:text-align="center"'),
  paragraphStyle('Right', 'Standard', 'fo:text-align="end" fo:margin-right="0.3cm"'),
  paragraphStyle('Date', 'Centred', 'fo:text-align="center"', letters(10, false, '#808080')),
  paragraphStyle(
    'Cover',
    'Centred',
    'fo:text-align="center" fo:margin-top="7cm" fo:margin-bottom="0.6cm"',
    letters(20, true),
  ),
  paragraphStyle('Name', 'Centred', 'fo:text-align="center" fo:margin-top="0.6cm"', letters(20, true)),
  paragraphStyle('Heading', 'Standard', 'fo:margin-top="1cm" fo:margin-bottom="0.4cm"', letters(16, true)),
  paragraphStyle('NewPage', 'Standard', 'fo:break-before="page" fo:margin-bottom="0.6cm"', letters(16, true)),
  paragraphStyle(
    'Skill',
    'Standard',
    'fo:border-bottom="0.02cm solid #838383" fo:margin-bottom="0.1cm"',
    letters(13, true),
  ),
  style('Grey', 'text', `<style:text-properties ${letters(10, false, '#838383')}/>`),
  columns('Statistics', 4.5, 9.5, 3),
  columns('Skills', 5.8, 11.2),
  style('Row', 'table-row', '<style:table-row-properties fo:keep-together="always"/>'),
  style(
    'Picture',
    'graphic',
    '<style:graphic-properties style:vertical-pos="top" style:vertical-rel="baseline" fo:border="none" fo:padding="0cm"/>',
  ),
  style(
    'Frame',
    'graphic',
    '<style:graphic-properties style:vertical-pos="top" style:vertical-rel="line" fo:border="none" fo:padding="0cm" fo:margin="0cm"/>',
  ),
].join('')
