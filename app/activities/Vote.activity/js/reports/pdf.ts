import { jsPDF } from 'jspdf'
import { text } from 'vorla-web/components/text'
import { drawOnPaper, roomOnPaper, writeOnPaper } from 'vorla-web/kit/paper'
import type { Report } from '../exporting'
import { sheetsOf, type LegendEntry, type Sheet } from './sheets'

const dark = '#1e1e1e'
const grey = '#838383'
/** In millimetres, on A4. */
const margin = 10
const lowest = 280
const legendWidth = 20

/** A page for each poll, with more where its pictures need them. */
export async function pdfReport({ history, userName, colors }: Report): Promise<string> {
  const pdf = new jsPDF({ compress: true }).setProperties({ title: text('ExportFileName', { userName }) })
  const sheets = await sheetsOf(history, 'image/jpeg') // PNG takes the writer seconds
  sheets.forEach((sheet, index) => {
    if (index > 0) pdf.addPage()
    writeSheet(pdf, sheet, colors)
  })
  return pdf.output('datauristring')
}

function writeSheet(pdf: jsPDF, sheet: Sheet, { stroke, fill }: Report['colors']) {
  const banner = { size: 16, bold: true, colour: '#ffffff', width: 180 }
  const { height } = roomOnPaper(pdf, sheet.question, banner)
  pdf.setFillColor(dark).rect(0, 0, 220, margin + height, 'F')
  writeOnPaper(pdf, sheet.question, margin, margin, banner)

  let y = margin + height + 15
  pdf.addImage(sheet.chart, 'JPEG', 22, y, 168, 120, undefined, 'FAST')
  y += 130

  const number = (value: number, name: string, x: number, top: number) => {
    writeOnPaper(pdf, name, x, top + 10, { colour: stroke, align: 'center' })
    writeOnPaper(pdf, String(value), x, top, { size: 36, bold: true, colour: fill, align: 'center' })
  }
  if (sheet.average !== null) number(sheet.average, text('AvgRating'), 110, y + 5)
  y = writeLegend(pdf, sheet.legend, y)

  if (y + 40 > lowest) {
    pdf.addPage()
    y = 30
  } else y = 250
  number(sheet.answersCount, text('Votes'), 95, y)
  number(sheet.usersCount, text('Users'), 95 + roomOnPaper(pdf, text('Votes')).width + 15, y)
  writeOnPaper(pdf, sheet.date, 108, y + 25, { size: 16, colour: dark, align: 'center' })
}

/** Rows of six pictures; gives the place below the last one. */
function writeLegend(pdf: jsPDF, legend: readonly LegendEntry[], top: number): number {
  const heightOf = ({ picture }: LegendEntry) => (legendWidth * picture.height) / picture.width
  let y = top
  for (let start = 0; start < legend.length; start += 6) {
    const row = legend.slice(start, start + 6)
    const tallest = Math.max(...row.map(heightOf))
    if (y + tallest + 2 > lowest) {
      pdf.addPage()
      y = margin
    }
    row.forEach((entry, place) => {
      const x = margin + place * 30
      const { picture, number, colour } = entry
      drawOnPaper(pdf, picture, x, y + 2, legendWidth)
      writeOnPaper(pdf, String(number), x + 5, y, { size: 10, colour: grey, align: 'center' })
      pdf.setFillColor(colour).rect(x + 8.5, y - 2.5, 8, 2.5, 'F')
    })
    y += tallest + 10
  }
  return y
}
