import type { JournalText, Metadata } from 'vorla-web/datastore'

/** Writes an entry into a file of this device and gives the file's name; null when the child thought better of it. */
export const writeFile = async (
  directory: string | null | undefined,
  metadata: Metadata,
  content: JournalText | null,
): Promise<string | null> =>
  (await import('./file/export')).writeFile(directory ?? undefined, metadata, content)

/** Lets the child choose files, and makes a journal entry of each. */
export const askAndReadFiles = async (): Promise<void> => (await import('./file/import')).askAndReadFiles()

/** Shows an entry that is a document. */
export const openAsDocument = async (
  metadata: Metadata,
  text: JournalText | null,
  objectId: string,
  shown?: Window | null,
): Promise<void> =>
  (await import('./file/view')).openAsDocument(metadata.mimetype, String(text ?? ''), objectId, shown)
