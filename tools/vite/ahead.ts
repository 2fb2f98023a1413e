/**
 * Runs in the head of every activity: the page's texts and what the child made there are asked for while the
 * code is on its way. It is sent as text, so it uses nothing from outside.
 */
export function askAhead(languages: string[]): void {
  const chosen = /"language":"([a-z]+)/.exec(localStorage['vorla_settings'] ?? '')?.[1] ?? ''
  const language = languages.includes(chosen) ? chosen : 'en'
  const address = `./locales/${language}.json`
  if (languages.length > 0) {
    const text = fetch(address).then(
      (answer) => (answer.ok ? answer.text() : null),
      () => null,
    )
    window.ahead = { [address]: text } // `kit/files` of the library takes it from here
  }

  // `journal/database` of the library takes it from here.
  const objectId = new URLSearchParams(location.search).get('o')
  if (!objectId) return
  const record = new Promise((resolve) => {
    const opening = indexedDB.open('vorla_filestore')
    opening.onupgradeneeded = () => opening.transaction!.abort() // only the library makes it
    opening.onerror = () => resolve(null)
    opening.onsuccess = () => {
      const db = opening.result
      const asked = db.transaction('vorla_filestore').objectStore('vorla_filestore').get(objectId)
      asked.onsuccess = () => resolve(asked.result)
      asked.onerror = () => resolve(null)
      db.close() // once it has answered
    }
  })
  Object.assign(window, { textAhead: { objectId, record } })
}
