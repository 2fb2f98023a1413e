import { dialog } from 'vorla-web/dialog'
import { ago } from 'vorla-web/kit/ago'
import { mediumElement } from 'vorla-web/kit/media'
import type { L10n } from 'vorla-web/l10n'
import type { Proof } from './curriculum'

/** A proof to look at or to hear; with `remove` it can be taken away. */
export function openProof(proof: Proof, get: L10n['get'], remove?: () => void): void {
  const content = document.createElement('figure')
  content.className = 'proof'
  const medium = mediumElement(proof.type!, proof.data)
  if (medium instanceof HTMLVideoElement) medium.preload = 'none' // films may be long
  const caption = document.createElement('figcaption')
  const title = document.createElement('b')
  title.textContent = proof.title
  caption.append(title, document.createElement('br'), ago(proof.timestamp))
  content.append(medium, caption)
  const box = dialog({ content, closeOutside: true })
  if (!remove) return
  const button = Object.assign(document.createElement('button'), {
    id: 'delete-button',
    type: 'button',
    className: 'icon-button delete-button',
    title: get('Delete'),
  })
  button.addEventListener('click', () => {
    box.close()
    remove()
  })
  content.append(button)
}
