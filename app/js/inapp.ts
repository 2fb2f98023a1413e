import { read } from './modules/localJournal'
import { documentAddress, shownEntryKey } from './modules/fileView'

// On phones a document has a page of its own; the host notes which entry it is to show.
const objectId = localStorage.getItem(shownEntryKey)
localStorage.removeItem(shownEntryKey)
if (objectId) {
  const { text } = await read(objectId)
  document.querySelector('iframe')!.src = documentAddress(String(text))
}
