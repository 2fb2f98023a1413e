import { appAddress } from './env'
import { owner } from './journal/copies'

/**
 * A browser may show a child's pages in several tabs. When another child has logged in in one, hers go: he would read
 * her work there, and find it in his journal.
 */
export function leaveWithChild(leaving?: () => void): void {
  let child = owner()
  window.addEventListener('storage', () => {
    const now = owner()
    // Her session may only have ended: what she writes stays until she is back.
    if (!now || now === child) return
    if (child) {
      leaving?.()
      location.replace(appAddress('index.html'))
    }
    child = now
  })
}
