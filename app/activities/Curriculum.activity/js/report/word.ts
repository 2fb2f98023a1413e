import { escapeXml, wordHtml } from 'vorla-web/kit/documents'
import type { PaperPicture } from 'vorla-web/kit/paper'
import type { Report, ReportSkill } from './contents'

const grey = '#838383'

export function wordOf(report: Report): string {
  const { title, name, headings, levels, rewards, categories, person } = report
  return wordHtml(
    title,
    [
      lines(13),
      heading(title, 'text-align:center'),
      `<p style="text-align:center">${image(person, 150)}</p>`,
      heading(name, 'text-align:center'),
      lines(26),
      heading(headings.statistics),
      table(levels.toReversed().map(({ text, percent, color }) => [text, `${percent}%`, color])),
      lines(4),
      heading(headings.rewards),
      table(rewards.map(({ title, date }) => [title, date, grey])),
      lines(8),
      ...categories.map(
        ({ title, color, skills }) =>
          lines(4) +
          heading(title, `color:${color};border-bottom:10px solid ${color}`) +
          skills.map((skill) => skillBlock(skill, report)).join(''),
      ),
    ].join(''),
  )
}

function skillBlock({ title, picture, level, date, proofs }: ReportSkill, { levels }: Report): string {
  const { text, color } = levels[level]!
  const pictures = proofs.map(
    ({ picture, date }) =>
      `<div style="display:inline-block;text-align:center;margin:10px">${image(picture, 150)}<br>${escapeXml(date)}</div> `,
  )
  return [
    `<p style="margin:10px 0">${image(picture, 300)}</p>`,
    `<h3 style="font-size:1.5em">${escapeXml(title)}</h3>`,
    `<p><span style="font-weight:600;color:${color}">${escapeXml(text)}</span>`,
    `${date && `<span style="color:${grey}"> - ${escapeXml(date)}</span>`}</p>`,
    '<hr color="#d3d3d3">',
    `<div style="border:1px solid #d3d3d3">${pictures.join('') || '<br>'}</div>`,
    lines(4),
  ].join('')
}

const lines = (count: number) => '<br>'.repeat(count)
const heading = (text: string, style = '') => `<h1 style="${style}">${escapeXml(text)}</h1>`

/** The height too: some word processors take it for that of the file. */
const image = (picture: PaperPicture | null, width: number) =>
  picture
    ? `<img src="${picture.url}" width="${width}" height="${Math.round((width * picture.height) / picture.width)}">`
    : ''

const table = (rows: [label: string, value: string, color: string][]) =>
  `<table>${rows
    .map(
      ([label, value, color]) =>
        `<tr><td align="right" nowrap>${escapeXml(label)}:</td><td style="color:${color}">${escapeXml(value)}</td></tr>`,
    )
    .join('')}</table>`
