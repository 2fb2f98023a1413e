import type { JournalText } from 'vorla-web/datastore'
import * as server from '../server'
import { getPrivateJournal, getServerURL } from '../user/record'
import { changedAt, read, write, type Content } from './local'
import { noteSent, noteMaybeSent } from './unsent'

/** The entry as a journal on the server holds it. */
export async function download(objectId: string, journalId: string): Promise<Content> {
  const [entry] = (await server.getJournalEntry(journalId, objectId, getServerURL())).entries ?? []
  if (!entry) throw server.failure.noReply
  return { metadata: entry.metadata, text: (entry.text ?? null) as JournalText | null }
}

/** Puts an entry of this device into a journal on the server, unless it has changed there since `known`. */
export async function upload(objectId: string, journalId: string, known?: number): Promise<void> {
  const { metadata, text } = await read(objectId)
  const { timestamp } = metadata
  const isOwn = journalId === getPrivateJournal()
  if (isOwn) noteMaybeSent(objectId, timestamp)
  await server.putJournalEntry(journalId, objectId, { metadata, text, objectId }, getServerURL(), known)
  if (isOwn) noteSent(objectId, timestamp)
}

/** Takes over the private journal's state of an entry, unless the one here has changed since `known`. */
export async function update(objectId: string, journalId: string, known: number | undefined): Promise<void> {
  const user = server.getToken()?.x_key
  const { metadata, text } = await download(objectId, journalId)
  const isOurs = server.getToken()?.x_key === user
  if (!isOurs || (await changedAt(objectId)) !== known) return
  await takeOver(objectId, { metadata, text }, known)
}

/** Puts the private journal's state of an entry in the place of the one here, which was changed last at `known`. */
export async function takeOver(objectId: string, { metadata, text }: Content, known?: number): Promise<void> {
  const written = write(objectId, metadata, text, true)
  // Its metadata are there already, and she may open it before its text is.
  noteSent(objectId, metadata.timestamp)
  await written.catch((error) => {
    noteSent(objectId, known)
    throw error
  })
}
