import { text } from 'vorla-web/components/text'
import { keepOpen } from 'vorla-web/datastore'
import { dataUrlOf } from 'vorla-web/kit/files'
import { exportToJournal } from 'vorla-web/kit/journal'
import { notice, showProgress } from 'vorla-web/notice'
import type { Video } from './library'

const mimetype = 'video/mp4'

/** A server that has sent nothing for so long, in milliseconds, sends nothing more. */
const longestSilence = 10_000

/** Brings a film into the journal, where it can be seen without its library. Who stops meanwhile goes when it is there. */
export function exportFilm({ title }: Video, address: string): void {
  if (address) void keepOpen(bring(title, address), { slow: true })
  else notice(text('FilmMissing'))
}

async function bring(title: string, address: string) {
  const progress = showProgress(text('Exporting'))
  try {
    const film = await dataUrlOf(await load(address, progress.show))
    await exportToJournal({ text: film, mimetype, title: `${title}.mp4`, done: text('Exported', { title }) })
  } catch (error) {
    notice(text('FilmMissing'))
    throw error
  } finally {
    progress.close()
  }
}

async function load(address: string, show: (part: number) => void): Promise<Blob> {
  const silence = new AbortController()
  const giveUp = () => silence.abort()
  let timer = setTimeout(giveUp, longestSilence)
  const { ok, status, headers, body } = await fetch(address, { signal: silence.signal })
  if (!ok) throw new Error(`${status} ${address}`)
  const length = Number(headers.get('content-length'))
  let loaded = 0
  const pieces = new TransformStream({
    transform(piece: Uint8Array<ArrayBuffer>, film) {
      clearTimeout(timer)
      timer = setTimeout(giveUp, longestSilence)
      loaded += piece.length
      show(length && loaded / length)
      film.enqueue(piece)
    },
  })
  return new Response(body!.pipeThrough(pieces), { headers: { 'content-type': mimetype } }).blob()
}
