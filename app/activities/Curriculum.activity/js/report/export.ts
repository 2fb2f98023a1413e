import type { Pair } from 'vorla-web/colors'
import { base64 } from 'vorla-web/kit/base64'
import { exportToJournal } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import type { Curriculum } from '../curriculum'
import { reportOf, type Report } from './contents'
import { csvOf } from './csv'
import type { Format } from './formats'
import { odtOf } from './odt'
import { wordOf } from './word'

type Get = L10n['get']

interface Kind {
  mimetype: string
  /** Which activity opens it; only other programs know the documents. */
  activity?: string
  make(report: Report, get: Get): string | Promise<string>
}

const dataUrl = (mimetype: string, text: string) => `data:${mimetype};charset=utf-8;base64,${base64(text)}`

const kinds: Record<Format, Kind> = {
  csv: {
    mimetype: 'text/csv',
    activity: 'org.kestwold.ChartActivity',
    make: (report, get) =>
      csvOf(report, {
        category: get('Category'),
        title: get('Title'),
        date: get('DateOfAcquisition'),
        proofs: get('MediaUploaded'),
      }),
  },
  pdf: {
    mimetype: 'application/pdf',
    make: async (report) => (await import('./pdf')).pdfOf(report),
  },
  doc: {
    mimetype: 'application/msword',
    make: (report) => dataUrl('application/vnd.ms-word', wordOf(report)),
  },
  odt: {
    mimetype: 'application/vnd.oasis.opendocument.text',
    make: (report) => dataUrl('application/vnd.oasis.opendocument.text', odtOf(report)),
  },
}

/** Puts a report of what a child can do into the journal. */
export async function exportReport(
  format: Format,
  curriculum: Curriculum,
  owner: { name: string; colorvalue: Pair },
  get: Get,
): Promise<void> {
  const name = format.toUpperCase()
  console.log(`Exporting ${name}...`)
  const { mimetype, activity = '', make } = kinds[format]
  const text = await make(await reportOf(curriculum, owner, get), get)
  const title = get('ExportFileName', { templateTitle: curriculum.templateTitle, userName: owner.name })
  const done = get('ExportTo', { format: name })
  const stored = await exportToJournal({ text, mimetype, title: `${title}.${format}`, activity, done })
  if (stored) console.log(`Export to ${name} complete`)
}
