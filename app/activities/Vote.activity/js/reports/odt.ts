import type { Pair } from 'vorla-web/colors'
import { text } from 'vorla-web/components/text'
import { flatOdt, odtImage } from 'vorla-web/kit/documents'
import { odtParagraph as paragraph, odtText } from 'vorla-web/kit/odtstyles'
import type { Report } from '../exporting'
import { sheetsOf, type LegendEntry, type Sheet } from './sheets'
import { commonStyles, fontFaces, ownStyles, swatchStyle, userStyles } from './odtstyles'

/** A page for each poll: the question on a dark banner, the chart, and how many have answered. */
export async function odtReport({ history, colors }: Report): Promise<string> {
  return odtOf(await sheetsOf(history), colors)
}

function odtOf(sheets: readonly Sheet[], colors: Pair): string {
  const swatches = new Set(sheets.flatMap(({ legend }) => legend.map(({ colour }) => colour)))
  return flatOdt({
    fonts: fontFaces,
    styles: commonStyles,
    automatic: ownStyles + userStyles(colors) + [...swatches].map(swatchStyle).join(''),
    body: sheets.map((sheet) => page(sheet) + stats(sheet)).join(''),
  })
}

interface Frame {
  style: string
  anchor?: string
  x?: number
  y?: number
  width: number
  /** The least; it grows with its content. All lengths are in centimetres. */
  height: number
}

let frames = 0

const frame = ({ style, anchor = 'as-char', x, y, width, height }: Frame, content: string) =>
  `<draw:frame draw:style-name="${style}" draw:name="Frame${++frames}" text:anchor-type="${anchor}"` +
  (x === undefined ? '' : ` svg:x="${x}cm"`) +
  (y === undefined ? '' : ` svg:y="${y}cm"`) +
  ` svg:width="${width}cm" draw:z-index="${frames}">` +
  `<draw:text-box fo:min-height="${height}cm">${content}</draw:text-box></draw:frame>`

/** A frame can't go on over the end of a page: this many pictures have room below the chart, and on the next ones. */
const [besideChart, perPage] = [12, 30]

function page(sheet: Sheet) {
  const { question, legend } = sheet
  const content = [chart(sheet) + average(sheet) + legend.slice(0, besideChart).map(legendEntry).join('')]
  for (let start = besideChart; start < legend.length; start += perPage) {
    content.push(
      legend
        .slice(start, start + perPage)
        .map(legendEntry)
        .join(''),
    )
  }
  const containers = content.map((pictures, index) =>
    frame({ style: 'fr6', width: 20.133, height: index === 0 ? 17 : 1 }, paragraph('P6', pictures)),
  )
  const banner = frame({ style: 'fr7', width: 20.5, height: 1.653 }, odtText('P1', question))
  return paragraph('P14', banner + containers.join(''))
}

const chart = ({ chart }: Sheet) =>
  odtImage(chart, { name: 'Chart', width: '14.7cm', height: '10.5cm', anchor: 'paragraph', style: 'fr9' })

const number = (value: number, name: string) =>
  paragraph('buddyFillHuge', String(value)) + odtText('buddyStroke', name)

const average = ({ average }: Sheet) =>
  average === null
    ? ''
    : frame(
        { style: 'fr5', anchor: 'paragraph', x: 8.435, y: 11.146, width: 3.006, height: 2.457 },
        number(average, text('AvgRating')),
      )

const legendEntry = ({ number, colour, picture }: LegendEntry) =>
  frame(
    { style: 'fr1', width: 3.119, height: 3.394 },
    paragraph('P7', `${number} <text:s/>${swatch(colour)}`) +
      paragraph('P7', '') +
      paragraph(
        'P7',
        odtImage(picture.url, {
          name: `Picture ${number}`,
          width: '2.693cm',
          height: `${(2.7 * picture.height) / picture.width}cm`,
          anchor: 'as-char',
          style: 'fr8',
        }),
      ),
  )

/** Blanks that keep their width. */
const swatch = (colour: string) =>
  `<text:span text:style-name="swatch${colour.slice(1)}">${'\u00a0'.repeat(8)}</text:span>`

const stats = ({ answersCount, usersCount, date }: Sheet) => {
  const count = (value: number, name: string) =>
    frame({ style: 'fr2', width: 3.006, height: 2.457 }, number(value, name))
  return paragraph(
    'P11',
    frame(
      { style: 'fr4', anchor: 'char', y: 0.208, width: 7.137, height: 4.464 },
      frame(
        { style: 'fr3', anchor: 'frame', x: 0.282, y: 3.281, width: 6.463, height: 1.154 },
        odtText('P10', date),
      ) + paragraph('P4', count(answersCount, text('Votes')) + count(usersCount, text('Users'))),
    ),
  )
}
