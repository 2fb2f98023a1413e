import html2canvas from 'html2canvas-pro'
import { jsPDF } from 'jspdf'
import { pageTops, step } from './pages'

const sheetWidth = 794
const paperWidth = 210
const topMargin = 48
/** Browsers make no picture that is higher. */
const highest = 32_000

/** The whole text as it stands on the page, cut into sheets of A4. */
export async function pdfOf(content: HTMLElement): Promise<string> {
  await document.fonts.ready
  const picture = await html2canvas(content, {
    backgroundColor: '#fff',
    logging: false,
    scale: Math.min(2, highest / content.scrollHeight),
    windowWidth: 1280,
    onclone: (_, sheet) => {
      Object.assign(sheet.style, { width: `${sheetWidth}px`, flex: 'none', paddingBottom: '0' })
      keepLinesWhole(sheet)
    },
  })
  const height = (paperWidth * picture.height) / picture.width
  const url = picture.toDataURL('image/jpeg', 0.92) // PNG takes the writer seconds
  const pdf = new jsPDF({ compress: true })
  pageTops(height).forEach((top, page) => {
    if (page > 0) pdf.addPage()
    pdf.addImage(url, 'JPEG', 0, top, paperWidth, height, 'text', 'FAST')
  })
  return pdf.output('datauristring')
}

/** Moves a paragraph that would be cut in two to the next sheet, unless it is a long one. */
function keepLinesWhole(sheet: HTMLElement) {
  const pageHeight = (step / paperWidth) * sheetWidth
  const { top } = sheet.getBoundingClientRect()
  for (const line of sheet.querySelectorAll<HTMLElement>(':scope > :not(ol), li')) {
    const box = line.getBoundingClientRect()
    const edge = Math.ceil((box.top - top + 1) / pageHeight) * pageHeight
    const reachesOver = box.bottom - top - edge
    if (reachesOver > 0 && box.height < pageHeight / 2) {
      line.style.marginTop = `${edge - (box.top - top) + topMargin}px`
    }
  }
}
