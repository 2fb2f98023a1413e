/*
 * These run in the heads of the pages, to ask for what a page needs while its code is on its way. They are sent
 * as text, so they use nothing from outside.
 */

export type Ask = (address: string) => Promise<string | null>

/**
 * A text beside the page, or null. The window keeps it: every way back home needs the same ones again, and a
 * weak machine takes long to fetch them. Another build asks anew; without a build, nothing is kept.
 */
export async function askKept(address: string, build: string): Promise<string | null> {
  const place = `${build} ${new URL(address, location.href).pathname}`
  const kept = sessionStorage[place]
  if (kept) return kept
  try {
    const answer = await fetch(address)
    if (!answer.ok) return null
    const text = await answer.text()
    if (build) sessionStorage[place] = text
    return text
  } catch {
    return null
  }
}

/** The language that the child has chosen, or "" before anybody is known. */
export const chosenLanguage = (): string =>
  /"language":"([a-z]+)/.exec(localStorage['vorla_settings'] ?? '')?.[1] ?? ''

/** The browser knows the words of its own language: it would underline every word of another. */
export function checkOnlyKnownWords(chosen: string): void {
  document.documentElement.spellcheck = !chosen || chosen === navigator.language.split('-')[0]
}

/** Whoever is known sees her home view next: its texts and activities are asked for too. */
export function askForHost(ask: Ask, chosen: string): void {
  const addresses = ['./pictures.svg', ...(chosen ? [`./locales/${chosen}.json`, 'activities.json'] : [])]
  // `kit/files` of the library takes them from here.
  window.ahead = Object.fromEntries(addresses.map((address) => [address, ask(address)]))
}

/** The page's texts, and what the child made there. */
export function askForActivity(ask: Ask, chosen: string, languages: string[]): void {
  const address = `./locales/${languages.includes(chosen) ? chosen : 'en'}.json`
  if (languages.length > 0) window.ahead = { [address]: ask(address) }

  // `journal/database` of the library takes it from here.
  const objectId = new URLSearchParams(location.search).get('o')
  if (!objectId) return
  const record = new Promise((resolve) => {
    const opening = indexedDB.open('vorla_filestore')
    opening.onupgradeneeded = () => opening.transaction!.abort() // only the library makes it
    opening.onerror = () => resolve(null)
    opening.onsuccess = () => {
      const db = opening.result
      const transaction = db.transaction('vorla_filestore')
      const asked = transaction.objectStore('vorla_filestore').get(objectId)
      // As in `journal/reading`: the library asks again.
      const endWithPage = () => {
        try {
          transaction.abort()
        } catch {
          // It is ending already.
        }
      }
      addEventListener('pagehide', endWithPage)
      transaction.oncomplete = () => removeEventListener('pagehide', endWithPage)
      asked.onsuccess = () => resolve(asked.result)
      asked.onerror = () => resolve(null)
      db.close() // once it has answered
    }
  })
  Object.assign(window, { textAhead: { objectId, record } })
}
