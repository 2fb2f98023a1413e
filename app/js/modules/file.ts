import type { JournalText, Metadata } from 'vorla-web/datastore'

/** Writes an entry into a file of this device and gives the file's name. */
export const writeFile = async (
  directory: string | null | undefined,
  metadata: Metadata,
  content: JournalText | null,
): Promise<string> => (await import('./files/export')).writeFile(directory ?? undefined, metadata, content)

/** Lets the child choose files, and puts them into the journal. */
export const askAndReadFiles = async (): Promise<void> => (await import('./files/import')).askAndReadFiles()

/** Shows an entry that is a document. */
export const openAsDocument = async (metadata: Metadata, text: string, objectId: string): Promise<void> =>
  (await import('./files/view')).openAsDocument(metadata, text, objectId)
