import { dialog } from 'vorla-web/dialog'
import { say } from 'vorla-web/texts'
import { mediumElement } from 'vorla-web/kit/media'
import { addressOf, type Media } from '../exercises'

/** Shows a picture or film as large as the window allows. */
export function enlarge({ type, data }: Media): void {
  if (type !== 'image' && type !== 'video') return
  const content = document.createElement('div')
  content.className = 'enlarged'
  const close = document.createElement('button')
  Object.assign(close, { id: 'close-button', className: 'modal-close-button', type: 'button' })
  close.ariaLabel = say('close')
  content.append(mediumElement(type, addressOf(data)), close)
  const box = dialog({
    content,
    width: '80vw',
    height: '85vh',
    background: '#e5e5e5',
    closeButton: false,
    closeOutside: true,
  })
  close.addEventListener('click', () => box.close())
}
