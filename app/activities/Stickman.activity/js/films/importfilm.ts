/*
 * Leads from the journal to a list of poses. The chosen entry is turned into a blob, the blob into
 * a video element, and the video into frames, which `FilmView` shows until the child answers. Each
 * way of failing ends in null, with a notice unless she closed the box herself.
 */
import { toBlob } from 'vorla-web/kit/base64'
import { readEntry } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import type { Pose } from '../skeleton'
import { extractFramesFromVideo } from './extraction'
import { FilmView } from './filmview'
import { prepare } from './people'

/** Lets the child choose a film from the journal, and gives the poses in it; null when she doesn't take them. */
export async function posesFromFilm(l10n: L10n): Promise<Pose[] | null> {
  prepare()
  const { open } = await import('vorla-web/graphics/journalchooser')
  const chosen = await open({ filters: [{ mimetype: '%video/' }] })
  if (!chosen) return null
  const film = await filmIn(chosen.objectId)
  if (film) return posesIn(film, l10n)
  notice(l10n.get('VideoLoadError'))
  return null
}

async function filmIn(objectId: string): Promise<Blob | null> {
  const entry = await readEntry(objectId)
  const type = entry?.metadata.mimetype ?? ''
  // A missing entry fails here too, because its `text` is then undefined.
  if (typeof entry?.text !== 'string' || !type.startsWith('video/')) return null
  try {
    // The entry may hold a whole data address or bare base64; the latter gets the prefix that it
    // lacks.
    const address = entry.text.startsWith('data:') ? entry.text : `data:${type};base64,${entry.text}`
    return toBlob(address, type)
  } catch (error) {
    console.error('This film can’t be read:', error)
    return null
  }
}

async function posesIn(film: Blob, l10n: L10n): Promise<Pose[] | null> {
  const view = new FilmView(l10n)
  const { signal } = view
  const address = URL.createObjectURL(film)
  const fail = (key: string) => {
    // Asked before `close`, which itself aborts the signal: the other way round, no notice would
    // ever appear.
    if (!signal.aborted) notice(l10n.get(key))
    view.close()
    return null
  }
  try {
    const video = await loaded(address)
    // Bound, because the method is handed over on its own and needs its view.
    const onProgress = view.advance.bind(view)
    const frames = await extractFramesFromVideo(video, { signal, onProgress })
    if (frames.length === 0) return fail('NoFramesDetected')
    view.play(frames)
    return (await view.taken) ? frames.map(({ joints }) => joints) : null
  } catch (error) {
    console.error('The film can’t be understood:', error)
    return fail('VideoProcessingError')
  } finally {
    // Runs on every way out, after her answer or a failure; otherwise the browser would keep the
    // film in memory.
    URL.revokeObjectURL(address)
  }
}

function loaded(address: string): Promise<HTMLVideoElement> {
  const video = document.createElement('video')
  return new Promise((resolve, reject) => {
    // Both handlers are in place before `src` starts the loading.
    video.onloadeddata = () => resolve(video)
    video.onerror = () => reject(video.error)
    Object.assign(video, { muted: true, preload: 'auto', src: address })
  })
}
