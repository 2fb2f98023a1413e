import { say } from '../texts'
import { startPage } from './start'

/** Null on a computer that draws no solids. */
export function trySolids<T>(open: () => T): T | null {
  try {
    return open()
  } catch (error) {
    console.error('There are no solids:', error)
    return null
  }
}

/** For a page that is nothing without solids: if there are none, it says so, leads home, and goes no further. */
export async function needSolids<T>(place: HTMLElement, open: () => T | null): Promise<T> {
  const opened = trySolids(open)
  if (opened) return opened
  const sentence = document.createElement('p')
  sentence.className = 'no-solids'
  sentence.textContent = say('noSolids')
  place.replaceChildren(sentence)
  for (const button of document.querySelectorAll('.toolbar > :not(#activity-button, #stop-button)'))
    button.remove()
  await startPage({})
  return new Promise(() => {})
}
