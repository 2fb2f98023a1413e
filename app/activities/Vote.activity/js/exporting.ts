import type { Pair } from 'vorla-web/colors'
import { text } from 'vorla-web/components/text'
import { MenuPalette } from 'vorla-web/graphics/menupalette'
import { base64 } from 'vorla-web/kit/base64'
import { exportToJournal } from 'vorla-web/kit/journal'
import { notice } from 'vorla-web/notice'
import type { EndedPoll } from './poll'

export interface Report {
  history: readonly EndedPoll[]
  userName: string
  colors: Pair
}

interface Format {
  mimetype: string
  extension: string
  make(report: Report): string | Promise<string>
}

const formats: Record<string, Format> = {
  csv: {
    mimetype: 'text/plain',
    extension: 'txt',
    make: async ({ history }) => (await import('./reports/csv')).csvReport(history, text),
  },
  pdf: {
    mimetype: 'application/pdf',
    extension: 'pdf',
    make: async (report) => (await import('./reports/pdf')).pdfReport(report),
  },
  doc: {
    mimetype: 'application/msword',
    extension: 'doc',
    make: async (report) =>
      dataUrl('application/vnd.ms-word', await (await import('./reports/doc')).docReport(report)),
  },
  odt: {
    mimetype: 'application/vnd.oasis.opendocument.text',
    extension: 'odt',
    make: async (report) =>
      dataUrl(
        'application/vnd.oasis.opendocument.text',
        await (await import('./reports/odt')).odtReport(report),
      ),
  },
}

const dataUrl = (mimetype: string, document: string) =>
  `data:${mimetype};charset=utf-8;base64,${base64(document)}`

/** Puts all results into the journal as a document, the oldest first. */
export function exportPalette(button: HTMLElement, current: () => Report): void {
  const names = Object.keys(formats)
  const palette = new MenuPalette(
    button,
    text('Export'),
    names.map((name) => ({
      id: `${name}-export`,
      label: text(`Export${name[0]!.toUpperCase()}${name.slice(1)}`),
      icon: `icons/save-as-${name}.svg`,
    })),
  )
  let busy = false
  names.forEach((name, index) =>
    palette.buttons[index]!.addEventListener('click', async () => {
      if (busy) return
      busy = true
      try {
        await store(formats[name]!, current())
      } catch (error) {
        console.error('The report can’t be made:', error)
        notice(text('ExportFailed'))
      } finally {
        busy = false
      }
    }),
  )
}

async function store({ mimetype, extension, make }: Format, report: Report) {
  const { userName } = report
  const history = report.history.toSorted((one, other) => one.endTime - other.endTime)
  await exportToJournal({
    text: await make({ ...report, history }),
    mimetype,
    title: `${text('ExportFileName', { userName })}.${extension}`,
    activity: '',
    done: text('ExportTo', { format: extension.toUpperCase() }),
  })
}
