import { create, type JournalText, type Metadata } from 'vorla-web/datastore'
import { toBlob } from 'vorla-web/kit/base64'
import { notice } from 'vorla-web/notice'
import { t } from '../localization'
import { filesOf, type ChosenFile } from './device'
import { textOf } from './letters'
import { isTextType, openedBy } from './types'

export const askAndReadFiles = (): Promise<void> => filesOf().read(importFile)

/** Makes a new journal entry of a file. */
export async function importFile(file: ChosenFile): Promise<void> {
  const { metadata, text } = file.type === 'application/json' ? exported(file.content) : await content(file)
  if (metadata.assignmentId) return notice(t('CannotDuplicateAssignment', { file: file.name }))
  const now = Date.now()
  await new Promise<void>((resolve, reject) =>
    create(
      { ...metadata, timestamp: now, creation_time: now, file_size: 0 },
      (error) => (error ? reject(new Error(`No room for ${file.name}`)) : resolve()),
      text ?? undefined,
    ),
  )
}

/** An entry that was written out by a journal. */
function exported(content: string): { metadata: Metadata; text?: JournalText | null } {
  try {
    const entry = JSON.parse(content)
    if (!entry?.metadata || typeof entry.metadata !== 'object') throw new Error('No metadata found')
    return entry
  } catch (error) {
    throw new Error(`Error reading file: ${error}`, { cause: error })
  }
}

async function content({ name, type, content }: ChosenFile): Promise<{ metadata: Metadata; text: string }> {
  const isEncoded = isTextType(type) && /^data:[^,]*;base64,/.test(content)
  return {
    metadata: { title: name, ...openedBy(type) },
    text: isEncoded ? await textOf(toBlob(content, type)) : content,
  }
}
