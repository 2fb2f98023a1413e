import html2canvas from 'html2canvas-pro'
import { jsPDF } from 'jspdf'
import { pageTops } from './pages'

const sheetWidth = 794
const paperWidth = 210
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
      Object.assign(sheet.style, { width: `${sheetWidth}px`, minHeight: '0', paddingBottom: '0' })
    },
  })
  const height = (paperWidth * picture.height) / picture.width
  const pdf = new jsPDF({ compress: true })
  pageTops(height).forEach((top, page) => {
    if (page > 0) pdf.addPage()
    pdf.addImage(picture, 'PNG', 0, top, paperWidth, height, 'text', 'FAST')
  })
  return pdf.output('datauristring')
}
