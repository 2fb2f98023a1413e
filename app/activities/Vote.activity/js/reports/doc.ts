import { text } from 'vorla-web/components/text'
import { escapeXml, wordHtml, wordLook } from 'vorla-web/kit/documents'
import type { Report } from '../exporting'
import { sheetsOf, type LegendEntry, type Sheet } from './sheets'

/** A page that word processors open: they know tables, and little of style sheets. */
export async function docReport({ history, colors }: Report): Promise<string> {
  const sheets = await sheetsOf(history)
  const body = sheets.map((sheet) => write(sheet, colors)).join('')
  return wordHtml('', `<div style="font-family:Arial,sans-serif;text-align:center">${body}</div>`)
}

const centred = 'text-align:center'

function write(sheet: Sheet, { stroke, fill }: Report['colors']): string {
  const numbers: [value: number | null, name: string][] = [
    [sheet.average, text('AvgRating')],
    [sheet.answersCount, text('Votes')],
    [sheet.usersCount, text('Users')],
  ]
  const cells = numbers
    .filter(([value]) => value !== null)
    .map(
      ([value, name]) =>
        `<td align="center" width="140" style="border:2px solid ${fill};padding:8px">` +
        `<font face="Arial" size="6" color="${fill}"><b>${value}</b></font><br>` +
        `<font face="Arial" color="${stroke}">${escapeXml(name)}</font></td>`,
    )
  return [
    `<h1${wordLook(sheet.question, centred)}>${escapeXml(sheet.question)}</h1>`,
    `<p align="center"><img src="${sheet.chart}" width="560" height="400"></p>`,
    legend(sheet.legend),
    `<table align="center" cellspacing="8"><tr>${cells.join('')}</tr></table>`,
    `<p${wordLook(sheet.date, centred)}>${escapeXml(sheet.date)}</p><hr>`,
  ].join('')
}

const perRow = 6

function legend(entries: readonly LegendEntry[]): string {
  const rows = []
  for (let start = 0; start < entries.length; start += perRow) {
    const cells = entries.slice(start, start + perRow).map(({ number, colour, picture }) => {
      const height = Math.round((80 * picture.height) / picture.width)
      return (
        `<td align="center" valign="top"><span style="background:${colour}">&nbsp;&nbsp;&nbsp;</span> ${number}<br>` +
        `<img src="${picture.url}" width="80" height="${height}"></td>`
      )
    })
    rows.push(`<tr>${cells.join('')}</tr>`)
  }
  return rows.length === 0 ? '' : `<table align="center" cellspacing="8">${rows.join('')}</table>`
}
