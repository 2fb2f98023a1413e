import { jsPDF } from 'jspdf'
import { drawOnPaper, heightAt, writeOnPaper, type Lettering, type PaperPicture } from 'vorla-web/kit/paper'
import { inPercent } from 'vorla-web/l10n'
import type { Report, ReportSkill } from './contents'

/** All lengths are in millimetres. */
const left = 10
const middle = 105
const right = 200
/** Where titles and proofs begin, beside the picture of their skill. */
const column = 70
const lowest = 280
const grey = '#838383'

/** A cover, a sheet of numbers and trophies, and each category on sheets of its own; as a data address. */
export function pdfOf(report: Report): string {
  const pdf = new jsPDF({ compress: true }).setProperties({ title: report.entryTitle })
  const sheet: Sheet = {
    pdf,
    write: (text, x, y, lettering) => writeOnPaper(pdf, text, x, y, lettering),
    draw: (picture, x, y, width, height) => drawOnPaper(pdf, picture, x, y, width, height),
  }
  cover(sheet, report)
  statistics(sheet, report)
  trophies(sheet, report, 50 + report.levels.length * 10)
  for (const category of report.categories) categorySheets(sheet, category, report)
  return pdf.output('datauristring')
}

interface Sheet {
  pdf: jsPDF
  /** Gives the height of the text. */
  write(text: string, x: number, y: number, lettering?: Lettering): number
  draw(picture: PaperPicture | null, x: number, y: number, width: number, height?: number): void
}

function cover({ write, draw }: Sheet, { title, name, person }: Report) {
  const lettering = { size: 20, bold: true, align: 'center', width: 180 } as const
  write(title, middle, 100, lettering)
  draw(person, 90, 110, 30)
  write(name, middle, 150, lettering)
}

function statistics({ pdf, write }: Sheet, { headings, levels }: Report) {
  pdf.addPage()
  write(headings.statistics, left, 15, { size: 16, bold: true })
  levels.toReversed().forEach(({ text, percent, color, ink }, index) => {
    const y = 30 + index * 10
    write(text, 45, y, { align: 'right', size: 10 })
    pdf.setDrawColor(ink).setFillColor(color)
    pdf.rect(50, y - 4, 120, 6)
    if (percent) pdf.rect(50, y - 4, 1.2 * percent, 6, 'FD')
    write(inPercent(percent / 100), 175, y, { colour: ink })
  })
}

function trophies({ write, draw }: Sheet, { headings, rewards }: Report, top: number) {
  const inRow = 5
  write(headings.rewards, left, top, { size: 16, bold: true })
  rewards.forEach(({ title, date, picture }, index) => {
    const x = left + (index % inRow) * 38
    const y = top + 10 + Math.floor(index / inRow) * 65
    draw(picture, x, y, 30)
    const height = write(title, x + 15, y + 37, { align: 'center', width: 34 })
    write(date, x + 15, y + 38 + height, { align: 'center', size: 10, colour: grey })
  })
}

function categorySheets(
  sheet: Sheet,
  { title, color, skills }: Report['categories'][number],
  report: Report,
) {
  const { pdf, write } = sheet
  pdf.addPage()
  const height = write(title, left, 15, { size: 16, bold: true, width: 180 })
  pdf.setFillColor(color)
  pdf.rect(0, 12 + height, 220, 3, 'F')
  let y = 12 + height + 15
  for (const skill of skills) y = skillRow(sheet, skill, report, y)
}

/** Gives where the next one begins. */
function skillRow(sheet: Sheet, skill: ReportSkill, { levels }: Report, y: number): number {
  const { pdf, write, draw } = sheet
  const pictureHeight = heightAt(50, skill.picture)
  if (y + Math.max(pictureHeight, 25) > lowest) y = newSheet(pdf)
  draw(skill.picture, left, y, 50)

  const { text, ink } = levels[skill.level]!
  const titleHeight = write(skill.title, column, y + 4, { width: 90 })
  write(text, right, y + 4, { size: 10, bold: true, align: 'right', colour: ink })
  write(skill.date, right, y + titleHeight + 7, { size: 10, align: 'right', colour: grey })
  pdf.setDrawColor(grey)
  pdf.line(column, y + titleHeight + 2, right, y + titleHeight + 2)

  const below = proofRows(sheet, skill.proofs, y + titleHeight + 10)
  // On a new sheet, the picture is left behind.
  return below.sheets ? below.y + 10 : Math.max(y + pictureHeight, below.y) + 10
}

/** Rows side by side; one that doesn't fit on the sheet begins the next one. */
function proofRows({ pdf, write, draw }: Sheet, proofs: ReportSkill['proofs'], y: number) {
  const dateHeight = 8
  let sheets = 0
  for (const row of rowsOf(proofs)) {
    const height = Math.max(...row.map((proof) => proof.height)) + dateHeight
    if (y + height > lowest) {
      y = newSheet(pdf)
      sheets++
    }
    for (const { x, width, height, picture, date } of row) {
      draw(picture, x, y, width, height)
      write(date, x + width / 2, y + height + 5, { size: 10, align: 'center', colour: grey })
    }
    y += height
  }
  return { y, sheets }
}

const newSheet = (pdf: jsPDF): number => {
  pdf.addPage()
  return 10
}

/** Pictures are larger than the signs of sounds and films. */
function rowsOf(proofs: ReportSkill['proofs']) {
  const rows: (ReportSkill['proofs'][number] & { x: number; width: number; height: number })[][] = []
  let x = Infinity
  for (const proof of proofs) {
    const width = proof.type === 'image' ? 30 : 20
    if (x + width > right) {
      rows.push([])
      x = column
    }
    const height = proof.type === 'image' ? heightAt(width, proof.picture) : width
    rows.at(-1)!.push({ ...proof, x, width, height })
    x += width + 10
  }
  return rows
}
