import type { Metadata } from 'vorla-web/datastore'

export interface Dated {
  objectId: string
  metadata: Metadata
}

/** By a clock that was wrong, two computers may have changed an entry at the same time. */
export const isSameState = (one: Metadata, other: Metadata): boolean =>
  one.timestamp === other.timestamp && one.text_id === other.text_id

/** What makes two journals equal without losing anything: the newer state of each entry wins. */
export function compare(local: readonly Dated[], remote: readonly Dated[]) {
  const unseen = new Map(remote.map((entry) => [entry.objectId, entry]))
  const downloads: Dated[] = []
  const uploads: Dated[] = []
  for (const entry of local) {
    const theirs = unseen.get(entry.objectId)
    unseen.delete(entry.objectId)
    const time = entry.metadata.timestamp
    if (theirs && isSameState(entry.metadata, theirs.metadata)) continue
    if (!theirs) uploads.push(entry)
    // What was handed in is never replaced on the server.
    else if (time! > theirs.metadata.timestamp! && !theirs.metadata.isSubmitted) uploads.push(entry)
    else downloads.push(theirs)
  }
  return { downloads: [...downloads, ...unseen.values()], uploads }
}
