import { metadataOfCopy, type Metadata } from 'vorla-web/datastore'
import { getToken } from '../server'
import { read, write } from './local'
import { download, upload } from './transfer'

/** One id for each version, so that keeping it again makes no second copy. */
export const versionId = (objectId: string, { timestamp = 0 }: Metadata): string =>
  objectId.slice(0, -12) + timestamp.toString(16).padStart(12, '0')

/**
 * Before one state of an entry replaces another that the child has worked on: the one that gives way becomes an
 * entry of its own, here and on the server. If this fails, nothing may be replaced.
 */
export async function keepVersion(
  objectId: string,
  journalId: string,
  givesWay: 'here' | 'there',
): Promise<void> {
  const user = getToken()?.x_key
  const there = await download(objectId, journalId)
  const here = await read(objectId).catch(() => null)
  const old = givesWay === 'here' ? here : there
  if (!old?.text) return
  const checkUser = () => {
    if (getToken()?.x_key !== user) throw new Error('Another child uses this device now')
  }
  if (here && JSON.stringify(here.text) === JSON.stringify(there.text)) {
    checkUser()
    return keepTitle(objectId, old.metadata, old === here ? there.metadata : here.metadata)
  }

  const id = versionId(objectId, old.metadata)
  if (await succeeds(download(id, journalId))) return
  const isHere = await succeeds(read(id))
  checkUser()
  if (!isHere) await write(id, metadataOfCopy(old.metadata), old.text, true)
  await upload(id, journalId)
}

/** The title that she gave her work on one computer survives a new star on the other. */
async function keepTitle(objectId: string, old: Metadata, newer: Metadata): Promise<void> {
  if (old.title_set_by_user !== '1' || newer.title_set_by_user === '1') return
  const { title, title_set_by_user } = old
  await write(objectId, { ...newer, title, title_set_by_user, timestamp: newer.timestamp! + 1 }, null, true)
}

const succeeds = (reading: Promise<unknown>): Promise<boolean> =>
  reading.then(
    () => true,
    () => false,
  )
