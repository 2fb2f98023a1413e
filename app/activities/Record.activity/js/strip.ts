import { dialog } from 'vorla-web/dialog'
import { mediumElement, mediumOf, type Medium } from 'vorla-web/kit/media'
import { forget, type MediaEntry } from './collection'
import { l10n } from './texts'

const records = document.getElementById('records')!

export const showAll = (entries: MediaEntry[]): void => entries.forEach((entry) => show(entry))

/** Adds the small box of a photo, sound or film. */
export function show(entry: MediaEntry, front = false): void {
  const medium = mediumOf(entry.metadata.mimetype)
  if (!medium) return
  const box = document.createElement('button')
  box.className = `record ${medium}`
  box.title = entry.metadata.title ?? ''
  if (medium !== 'audio') box.append(preview(medium, entry.text))
  box.addEventListener('click', () => openPopup(box, entry, medium))
  if (front) records.prepend(box)
  else records.append(box)
}

function preview(medium: Medium, url: string): HTMLElement {
  if (medium === 'image') return mediumElement(medium, url)
  return Object.assign(document.createElement('video'), { src: url, muted: true, preload: 'metadata' })
}

function openPopup(box: HTMLElement, entry: MediaEntry, medium: Medium) {
  const popup = popupOf(entry, medium)
  const shown = dialog({ content: popup, width: '80%', height: '100%', background: '#000' })
  popup.querySelector<HTMLButtonElement>('.delbtn')!.onclick = () => {
    box.remove()
    forget(entry.objectId)
    shown.close()
  }
}

function popupOf({ metadata, text }: MediaEntry, medium: Medium): HTMLElement {
  const popup = document.createElement('div')
  popup.className = 'popup'
  const title = document.createElement('h1')
  title.textContent = metadata.title ?? ''
  const button = document.createElement('button')
  button.className = 'delbtn'
  button.title = l10n.get('delete')
  popup.append(title, mediumElement(medium, text), button)
  return popup
}
