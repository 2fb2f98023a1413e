// @vitest-environment happy-dom
import 'fake-indexeddb/auto'
import { expect, it, vi } from 'vitest'
import { endWithPage } from './reading'

it('ends a reading with its page, also when the answer has come just then', async () => {
  const opening = indexedDB.open('texts')
  opening.onupgradeneeded = () => opening.result.createObjectStore('texts')
  await vi.waitFor(() => expect(opening.readyState).toBe('done'))

  const asked = opening.result.transaction('texts').objectStore('texts').get('castle')
  const again = vi.fn()
  endWithPage(asked, again)
  asked.onsuccess = () => window.dispatchEvent(new Event('pagehide'))
  await vi.waitFor(() => expect(again).toHaveBeenCalledOnce())
})
