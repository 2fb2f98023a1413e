import { getDatastoreObject } from 'vorla-web/activity/activity'
import { fields } from 'vorla-web/kit/checks'
import { cleanPeer } from 'vorla-web/peer'
import { readNews, type Result } from './lesson'

/**
 * Who has lost her class closes the page and opens it again. What the children had reached waits for her in this
 * window: it doesn't belong into the journal, whose entries are handed on.
 */
const key = () => `exerciser_results_${getDatastoreObject().objectId}`

export function keepResults(results: readonly Result[]): void {
  try {
    sessionStorage.setItem(key(), JSON.stringify(results))
  } catch (error) {
    console.log('The results have too many photos to wait:', error)
  }
}

/** They come back once. */
export function keptResults(): Result[] {
  const kept: unknown = JSON.parse(sessionStorage.getItem(key()) ?? '[]')
  sessionStorage.removeItem(key())
  return (kept as unknown[]).flatMap((result) => {
    const user = cleanPeer(fields(result)['user'])
    const news = user && readNews({ action: 'result', result }, user)
    return news?.action === 'result' ? news.result : []
  })
}
