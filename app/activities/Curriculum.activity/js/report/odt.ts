import { escapeXml, flatOdt, odtImage } from 'vorla-web/kit/documents'
import { odtParagraph as paragraph, odtText } from 'vorla-web/kit/odtstyles'
import type { PaperPicture } from 'vorla-web/kit/paper'
import { inPercent } from 'vorla-web/l10n'
import type { Report, ReportLevel, ReportSkill } from './contents'
import { categoryStyle, commonStyles, levelStyles, ownStyles } from './odtstyles'

/** Widths in centimetres; the page has room for 17. */
const skillPicture = 5.4
const proofPicture = 3.4
const trophy = 3.6
const fullBar = 9
/** More of them go on in another row: a row stays whole, and a page is only so high. */
const proofsInRow = 9

export function odtOf(report: Report): string {
  const { title, name, headings, levels, rewards, categories, person } = report
  return flatOdt({
    styles: commonStyles,
    automatic: [
      ownStyles,
      ...levels.map((level, index) => levelStyles(level, index)),
      ...categories.map(({ color }, index) => categoryStyle(color, index)),
    ].join(''),
    body: [
      odtText('Cover', title),
      paragraph('Centred', picture(person, 3.4)),
      odtText('Name', name),
      paragraph('NewPage', escapeXml(headings.statistics)),
      statistics(levels),
      paragraph('Heading', escapeXml(headings.rewards)),
      paragraph(
        'Plain',
        rewards.map(({ title, date, picture }) => framed(picture, trophy, title, date)).join(''),
      ),
      ...categories.flatMap(({ title, skills }, index) => [
        odtText(`Category${index}`, title),
        ...skills.map((skill) => skillTable(skill, levels)),
      ]),
    ].join(''),
  })
}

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
      cell(paragraph('Plain', inPercent(percent / 100))),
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
  const reached = levels[level]!.text
  const pictures = proofs.map(({ picture, date }) => framed(picture, proofPicture, '', date))
  const first = [
    cell(paragraph('Plain', picture(shown, skillPicture))),
    cell(
      odtText('Skill', title),
      paragraph('Plain', span(`Level${level}`, reached) + (date && span('Grey', ` - ${date}`)), reached),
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
    paragraph('Centred', picture(shown, width)) + (title && odtText('Centred', title)) + odtText('Date', date)
  return (
    `<draw:frame draw:style-name="Framed" text:anchor-type="as-char" svg:width="${width + 0.3}cm">` +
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
