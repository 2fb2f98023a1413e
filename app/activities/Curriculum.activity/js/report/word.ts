import { escapeXml, wordHtml, wordLook } from 'vorla-web/kit/documents'
import type { PaperPicture } from 'vorla-web/kit/paper'
import { inPercent } from 'vorla-web/l10n'
import type { Report, ReportSkill } from './contents'

const grey = '#838383'
/** Tables don’t take it from what is around them. */
const arial = 'font-family:Arial,sans-serif'
const font = `style="${arial}"`
const proofsInRow = 3
const withNext = 'page-break-after:avoid'
const aboveTable = 'text-align:left'
const newPage = 'page-break-before:always'

export function wordOf(report: Report): string {
  const { title, name, headings, levels, rewards, categories, person } = report
  const body = [
    lines(13),
    heading(title, 'text-align:center'),
    `<p style="text-align:center">${image(person, 150)}</p>`,
    heading(name, 'text-align:center'),
    heading(headings.statistics, `${aboveTable};${newPage}`),
    table(levels.toReversed().map(({ text, percent, ink }) => [text, inPercent(percent / 100), ink])),
    lines(4),
    heading(headings.rewards, aboveTable),
    table(rewards.map(({ title, date }) => [title, date, grey])),
    ...categories.map(
      ({ title, color, skills }) =>
        heading(title, `${newPage};border-bottom:10px solid ${color}`) +
        skills.map((skill) => skillBlock(skill, report)).join(''),
    ),
  ].join('')
  return wordHtml(title, `<div ${font}>${body}</div>`)
}

function skillBlock({ title, picture, level, date, proofs }: ReportSkill, { levels }: Report): string {
  const { text, ink } = levels[level]!
  const cells = proofs.map(
    ({ picture, date }) =>
      `<td ${font} align="center" valign="top">${image(picture, 150)}<br>${escapeXml(date)}</td>`,
  )
  const rows: string[] = []
  while (cells.length)
    rows.push(`<tr style="page-break-inside:avoid">${cells.splice(0, proofsInRow).join('')}</tr>`)
  return [
    `<p style="margin:10px 0;${withNext}">${image(picture, 300)}</p>`,
    `<h3${wordLook(title, `font-size:1.5em;${withNext}`)}>${escapeXml(title)}</h3>`,
    `<p${wordLook(text)}><span style="font-weight:600;color:${ink}">${escapeXml(text)}</span>`,
    `${date && `<span style="color:${grey}"> - ${escapeXml(date)}</span>`}</p>`,
    '<hr color="#d3d3d3">',
    rows.length ? `<table cellpadding="8">${rows.join('')}</table>` : '',
    lines(2),
  ].join('')
}

const lines = (count: number) => '<br>'.repeat(count)
const heading = (text: string, style = '') => `<h1${wordLook(text, style)}>${escapeXml(text)}</h1>`

/** The height too: some word processors take it for that of the file. */
const image = (picture: PaperPicture | null, width: number) =>
  picture
    ? `<img src="${picture.url}" width="${width}" height="${Math.round((width * picture.height) / picture.width)}">`
    : ''

const table = (rows: [label: string, value: string, color: string][]) =>
  `<table>${rows
    .map(
      ([label, value, color]) =>
        `<tr><td${wordLook(label, arial)} align="right" nowrap>${escapeXml(label)}:</td><td style="${arial};color:${color}">${escapeXml(value)}</td></tr>`,
    )
    .join('')}</table>`
