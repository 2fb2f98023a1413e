import { close, collection, open, type Filter } from 'vorla-web/graphics/journalchooser'
import { loadPicture } from 'vorla-web/kit/files'
import { pictureOf, readEntry, withinSize } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import type { Medium, Proof, Skill } from './curriculum'
import { isRecording } from './reading'
import { kindergarten } from './templates'

type Get = L10n['get']

/** What the journal offers for each kind of proof; what was recorded here is WebM. */
const filters: Record<Medium, Filter[]> = {
  image: [{ mimetype: ['image/png', 'image/jpeg'] }, { activity: 'org.brenmoor.PaintActivity' }],
  audio: [{ mimetype: ['audio/mp3', 'audio/mpeg', 'audio/wav', 'audio/webm'] }],
  video: [{ mimetype: ['video/mp4', 'video/webm'] }],
}

/** Photos go into each report, and to everybody who looks on. */
const largest = 1000

/** Null when nothing was chosen, or when it can't be read. */
export async function chooseProof(medium: Medium, get: Get): Promise<Proof | null> {
  const features = medium === 'image' ? [builtInPictures(get)] : []
  const entry = await open({ filters: filters[medium], features })
  if (!entry) return null
  const { title = '', timestamp } = entry.metadata
  const proof = { title, timestamp: Number(timestamp) || Date.now() }
  if ('path' in entry) return { ...proof, data: String(entry.path) }
  const data = medium === 'image' ? await picture(entry) : (await readEntry(entry.objectId))?.text
  if (medium === 'image' ? data : isRecording(data, medium)) return { ...proof, data: data as string }
  console.warn('This entry holds no proof:', entry.objectId)
  notice(get('Unreadable'))
  return null
}

async function picture(entry: Parameters<typeof pictureOf>[0]): Promise<string | null> {
  const found = await pictureOf(entry)
  return found && (await loadPicture(found.url)) && withinSize(found.url, { largest })
}

/** The pictures of our own skills, beside those of the journal. */
const builtInPictures = (get: Get) =>
  collection(
    {
      id: 'curriculum-button',
      title: 'Curriculum',
      placeholder: get('HolderSearchCurriculum'),
      icon: 'activity/activity-icon.svg',
    },
    async () => {
      const template = await kindergarten(get).catch(() => null)
      return (template?.categories ?? [])
        .flatMap((category) => category.skills)
        .sort((one, other) => one.title.localeCompare(other.title, 'en', { sensitivity: 'base' }))
        .map((skill) => ({ text: skill.title, icon: skill.image, onChoose: () => close(entryOf(skill)) }))
    },
  )

function entryOf({ title, image }: Skill) {
  const now = Date.now()
  const metadata = {
    mimetype: 'image/png',
    title: `${title}.jpg`,
    activity: 'org.brenmoor.Curriculum',
    timestamp: now,
    creation_time: now,
    file_size: 0,
  }
  return { metadata, path: image }
}
