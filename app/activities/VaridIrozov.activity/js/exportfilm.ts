import { text } from 'vorla-web/components/text'
import { loadDataUrl } from 'vorla-web/kit/files'
import { exportToJournal } from 'vorla-web/kit/journal'
import { notice, showProgress } from 'vorla-web/notice'
import type { Video } from './library'

/** Brings a film into the journal, where it can be seen without its library. */
export async function exportFilm({ title }: Video, address: string): Promise<void> {
  if (!address) return notice(text('FilmMissing'))
  const mimetype = 'video/mp4'
  const progress = showProgress(text('Exporting'))
  try {
    const film = await loadDataUrl(address, mimetype)
    await exportToJournal({ text: film, mimetype, title: `${title}.mp4`, done: text('Exported', { title }) })
  } catch (error) {
    console.warn(`'${title}' can’t be saved:`, error)
    notice(text('FilmMissing'))
  } finally {
    progress.close()
  }
}
