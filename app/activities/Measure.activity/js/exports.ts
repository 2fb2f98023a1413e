import { environment } from 'vorla-web/env'
import { generateYeffLogoWithColor } from 'vorla-web/graphics/icon'
import { exportToJournal } from 'vorla-web/kit/journal'
import { paperPicture } from 'vorla-web/kit/paper'
import type { L10n } from 'vorla-web/l10n'
import { csvOf, type Recording } from './recordings'

const nameOfChild = () => environment().user?.name ?? 'Unknown'

export function exportCsv(recordings: Recording[], l10n: L10n): void {
  const names = {
    session: l10n.get('Session'),
    mode: l10n.get('Mode'),
    date: l10n.get('Date'),
    interval: l10n.get('Interval'),
    value: l10n.get('Value'),
  }
  void exportToJournal({
    text: csvOf(recordings, names),
    mimetype: 'text/csv',
    title: `${l10n.get('MeasureLoggingBy', { name: nameOfChild() })}.csv`,
    activity: 'org.kestwold.ChartActivity',
    done: l10n.get('exportedLogAsCSV'),
  })
}

export async function exportPdf(recordings: Recording[], l10n: L10n): Promise<void> {
  const { pdfOf } = await import('./paper')
  const colours = environment().user?.colorvalue
  const person = colours ? await paperPicture(generateYeffLogoWithColor(colours)) : null
  await exportToJournal({
    text: pdfOf(recordings, nameOfChild(), person, l10n),
    mimetype: 'application/pdf',
    title: `${l10n.get('MeasureLoggingBy', { name: nameOfChild() })}.pdf`,
    activity: '',
    done: l10n.get('exportedLogAsPDF'),
  })
}

export function exportPicture(canvas: HTMLCanvasElement, l10n: L10n): void {
  void exportToJournal({
    text: canvas.toDataURL('image/jpeg', 1),
    mimetype: 'image/jpeg',
    title: l10n.get('WaveformImage'),
    done: l10n.get('CaptureImageDone'),
  })
}
