import type { Pair } from 'vorla-web/colors'
import { documentAddress } from 'vorla-web/kit/documents'
import type { Export } from 'vorla-web/kit/journal'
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
    make: (report) => documentAddress('application/vnd.ms-word', wordOf(report)),
  },
  odt: {
    mimetype: 'application/vnd.oasis.opendocument.text',
    make: (report) => documentAddress('application/vnd.oasis.opendocument.text', odtOf(report)),
  },
}

/** A report of what a child can do, for the journal. */
export async function documentOf(
  format: Format,
  curriculum: Curriculum,
  owner: { name: string; colorvalue: Pair },
  get: Get,
): Promise<Export> {
  const { mimetype, activity = '', make } = kinds[format]
  const report = await reportOf(curriculum, owner, get)
  return {
    text: await make(report, get),
    mimetype,
    title: `${report.entryTitle}.${format}`,
    activity,
    done: get('ExportTo', { format: format.toUpperCase() }),
  }
}
