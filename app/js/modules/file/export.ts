import type { JournalText, Metadata } from 'vorla-web/datastore'
import { filesOf } from './device'
import { extensionOf } from './types'

/** An entry as a file: its own content, or with its metadata in a form that comes back into a journal. */
export async function writeFile(
  directory: string | undefined,
  metadata: Metadata,
  content: JournalText | null,
): Promise<string | null> {
  const { title = '', mimetype } = metadata
  const extension = mimetype ? extensionOf(mimetype) : 'json'
  const ending = `.${extension}`
  const filename = title.endsWith(ending) ? title : title + ending
  const isText = !mimetype || mimetype.startsWith('text/')
  const text = mimetype ? String(content ?? '') : JSON.stringify({ metadata, text: content })
  return filesOf().save({
    filename,
    extension,
    directory,
    mimetype: mimetype || 'application/json',
    ...(isText ? { text } : { dataUrl: text }),
  })
}
