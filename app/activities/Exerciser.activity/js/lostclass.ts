import { fields } from 'vorla-web/kit/checks'
import { cleanPeer } from 'vorla-web/peer'
import { readNews, type Result } from './lesson'

/**
 * Who has lost or left her class comes back with another page. What the children had reached waits for her in this
 * window: it doesn't belong into the journal, whose entries are handed on.
 */
const key = 'exerciser_results'

/** `place` is where they wait for her: the id of what she has shared, or of her entry. */
export function keepResults(place: string, results: readonly Result[]): void {
  try {
    sessionStorage.setItem(key, JSON.stringify({ place, results }))
  } catch (error) {
    console.log('The results have too many photos to wait:', error)
  }
}

/** They come back once, and never to another class. */
export function keptResults(place: string): Result[] {
  const kept = fields(JSON.parse(sessionStorage.getItem(key) ?? 'null'))
  if (kept['place'] !== place) return []
  sessionStorage.removeItem(key)
  return (kept['results'] as unknown[]).flatMap((result) => {
    const user = cleanPeer(fields(result)['user'])
    const news = user && readNews({ action: 'result', result }, user)
    return news?.action === 'result' ? news.result : []
  })
}
