import { documentAddress, shownEntryKey } from './modules/file/view'
import { read } from './modules/journal/local'

// On phones a document has a page of its own; the host notes which entry it is to show.
const objectId = localStorage.getItem(shownEntryKey)
localStorage.removeItem(shownEntryKey)
if (objectId) {
  const { text } = await read(objectId)
  document.querySelector('iframe')!.src = documentAddress(String(text))
}
