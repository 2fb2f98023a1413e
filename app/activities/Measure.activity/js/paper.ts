import { jsPDF } from 'jspdf'
import { drawOnPaper, writeOnPaper, type PaperPicture } from 'vorla-web/kit/paper'
import type { L10n } from 'vorla-web/l10n'
import { intervalText, type Recording } from './recordings'

/** All lengths are in millimetres. */
const [left, middle, right] = [10, 60, 100]
const lowest = 285
const row = 7

/** A cover with the child's name and icon, and each recording on sheets of its own; as a data address. */
export function pdfOf(
  recordings: Recording[],
  name: string,
  person: PaperPicture | null,
  l10n: L10n,
): string {
  const pdf = new jsPDF({ compress: true }).setProperties({ title: l10n.get('MeasureLoggingBy', { name }) })
  const title = { size: 20, bold: true, align: 'center', width: 180 } as const
  writeOnPaper(pdf, l10n.get('TimeLoggingDetails'), 105, 100, title)
  drawOnPaper(pdf, person, 90, 110, 30, 30)
  writeOnPaper(pdf, name, 105, 150, title)
  recordings.forEach((recording, index) => {
    pdf.addPage()
    writeOnPaper(pdf, `${l10n.get('Session')}: ${index + 1}`, left, 15, { size: 18, bold: true })
    const facts = [
      ['Mode', l10n.get(recording.mode)],
      ['Interval', intervalText(recording.interval, l10n.get)],
      ['Date', recording.date],
    ] as const
    facts.forEach(([key, text], line) => {
      writeOnPaper(pdf, `${l10n.get(key)}:`, left, 29 + line * row, { size: 16 })
      writeOnPaper(pdf, text, left + 35, 29 + line * row, { size: 16 })
    })
    table(pdf, recording.data, l10n)
  })
  return pdf.output('datauristring')
}

function table(pdf: jsPDF, values: string[], l10n: L10n) {
  const across = (y: number) => pdf.line(left, y, right, y)
  const down = (from: number, to: number) => [left, middle, right].forEach((x) => pdf.line(x, from, x, to))
  const write = (number: string, value: string, y: number, size: number) => {
    writeOnPaper(pdf, number, 20, y, { size })
    writeOnPaper(pdf, value, 75, y, { size })
  }
  across(52)
  write('S.No', l10n.get('Value'), 58, 16)
  across(60)
  down(52, 60)
  let y = 65
  values.forEach((value, at) => {
    if (y > lowest) {
      pdf.addPage()
      y = 15
      across(y - row + 1)
    }
    down(y - row + (at === 0 ? 2 : 1), y + 1)
    write(String(at), value, y, 14)
    across(y + 1)
    y += row
  })
}
