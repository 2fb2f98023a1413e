import { environment } from 'vorla-web/env'
import { closeCamera, codeSeenBy, openCamera } from 'vorla-web/kit/camera'
import { fields, isList } from 'vorla-web/kit/checks'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { exportToJournal } from 'vorla-web/kit/journal'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import { say } from 'vorla-web/texts'
import { codeOf, pictureOf } from './code'

interface Saved {
  userText: string
  /** Each text once, the oldest first. */
  uHistory: string[]
}

const part = <E extends HTMLElement>(selector: string) => document.querySelector<E>(selector)!
const l10n = createL10n()
const field = part<HTMLInputElement>('#user-text')
const earlierTexts = part<HTMLSelectElement>('#qrtextdropdown')
const picture = part<HTMLImageElement>('#qr-code img')
const photoButton = part<HTMLButtonElement>('#photo-button')
const cameraPlace = part('#outdiv')

let history: string[] = []
/** What stands in the field; the lines of a text from the camera, too, which the field joins. */
let userText = ''
/** What stood in the field before the camera was opened; null while it is closed. */
let keptText: string | null = null

function generateCode(text: string) {
  leaveCamera()
  write(text)
  if (!text) return
  const code = codeOf(text)
  if (!code) return notice(l10n.get('TooLong'))
  picture.src = pictureOf(code)
  picture.alt = text
  picture.hidden = false
  picture.animate({ scale: [0.94, 1] }, 120)
  if (!history.includes(text)) history = [...history, text]
  showHistory()
}

function showHistory() {
  earlierTexts.replaceChildren(...history.map((text) => new Option(text, text)).reverse())
  earlierTexts.selectedIndex = -1 // so that each choice is a change, also of the text on view
}

function write(text: string) {
  userText = text
  if (field.value !== text) field.value = text // letters that are still being put together stay so
  field.classList.toggle('text-url', isWebAddress(text))
  part('#erasetext-button').hidden = !text
}

const isAnyText = (value: unknown): value is string => typeof value === 'string'

const isWebAddress = (text: string) => /^https?:\/\//i.test(text)

async function readWithCamera() {
  const view = Object.assign(document.createElement('video'), { id: 'video-stream', playsInline: true })
  keptText = userText
  write('')
  cameraPlace.append(view)
  showCamera(true)
  try {
    await openCamera(view, 'environment')
  } catch (reason) {
    console.log('No camera:', reason)
    if (!view.isConnected) return
    notice(l10n.get('NoCamera'))
    return generateCode(keptText)
  }
  const text = await codeSeenBy(view)
  if (text !== null) generateCode(text)
}

function leaveCamera() {
  const view = cameraPlace.querySelector('video')
  if (!view) return
  closeCamera(view)
  view.remove()
  keptText = null
  showCamera(false)
}

function showCamera(shown: boolean) {
  photoButton.classList.toggle('active', shown)
  part('#qr-code').hidden = shown
  part('#loading-spinner').hidden = !shown
  for (const id of ['png', 'fullscreen']) part<HTMLButtonElement>(`#${id}-button`).disabled = shown
}

await startPage<Saved>({
  l10n,
  restore(saved) {
    const { userText, uHistory } = fields(saved)
    if (!isAnyText(userText) || !isList(uHistory, Infinity, isAnyText)) throw new Error('Not a code')
    history = uHistory
    showHistory()
    generateCode(userText)
  },
  fresh(why) {
    if (why === 'new') generateCode(environment().user?.name ?? '')
  },
  save: () => ({ userText: keptText ?? userText, uHistory: history }),
  tour: [
    { key: 'TutoExplain' },
    { element: '#qr-code', position: 'right', key: 'TutoQR' },
    { element: '#user-text', position: 'bottom', key: 'TutoInput' },
    { element: '#generate-button', position: 'left', key: 'TutoGenerate' },
    { element: '#qrtextdropdown', position: 'bottom', key: 'TutoList' },
    { element: '#photo-button', position: 'bottom', key: 'TutoPhoto' },
    { element: '#png-button', position: 'bottom', key: 'TutoPNG' },
  ],
})
field.placeholder = field.ariaLabel = l10n.get('Text')

fullScreen()
part('#input-box').addEventListener('submit', (event) => {
  event.preventDefault()
  generateCode(userText || (keptText ?? ''))
})
earlierTexts.addEventListener('change', () => generateCode(earlierTexts.value))
field.addEventListener('input', () => write(field.value))
field.addEventListener('click', () => {
  if (isWebAddress(userText)) window.open(userText, '_blank', 'noopener')
})
part('#erasetext-button').addEventListener('click', () => {
  write('')
  field.focus()
})
photoButton.addEventListener('click', () => {
  if (keptText === null) void readWithCamera()
  else generateCode(keptText)
})
part('#png-button').addEventListener('click', () => {
  if (picture.hidden) return
  void exportToJournal({
    text: picture.src,
    mimetype: 'image/png',
    title: say('picture', { name: 'QR Code' }),
    done: l10n.get('QRCodeSaved'),
  })
})
