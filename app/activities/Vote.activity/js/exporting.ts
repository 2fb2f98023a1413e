import type { Pair } from 'vorla-web/colors'
import { text } from 'vorla-web/components/text'
import { documentPalette } from 'vorla-web/graphics/documentpalette'
import { documentAddress } from 'vorla-web/kit/documents'
import type { Export } from 'vorla-web/kit/journal'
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
      documentAddress('application/vnd.ms-word', await (await import('./reports/doc')).docReport(report)),
  },
  odt: {
    mimetype: 'application/vnd.oasis.opendocument.text',
    extension: 'odt',
    make: async (report) =>
      documentAddress(
        'application/vnd.oasis.opendocument.text',
        await (await import('./reports/odt')).odtReport(report),
      ),
  },
}

/** Puts all results into the journal as a document, the oldest first. */
export function exportPalette(button: HTMLElement, current: () => Report): void {
  const items = Object.entries(formats).map(([name, format]) => ({
    id: `${name}-export`,
    label: text(`Export${name[0]!.toUpperCase()}${name.slice(1)}`),
    icon: `icons/save-as-${name}.svg`,
    read: current,
    make: (report: Report) => documentOf(format, report),
  }))
  documentPalette(button, text('Export'), items, text('ExportFailed'))
}

async function documentOf({ mimetype, extension, make }: Format, report: Report): Promise<Export> {
  const { userName } = report
  const history = report.history.toSorted((one, other) => one.endTime - other.endTime)
  return {
    text: await make({ ...report, history }),
    mimetype,
    title: `${text('ExportFileName', { userName })}.${extension}`,
    activity: '',
    done: text('ExportTo', { format: extension.toUpperCase() }),
  }
}
