import { closeCamera, codeSeenBy, openCamera } from 'vorla-web/kit/camera'
import { t } from '../localization'

/*
 * While a code is looked for, the host page is transparent: the camera's picture lies behind it, and
 * two buttons over it switch the camera and close.
 */

const cameras = ['environment', 'user'] as const

let current = 0
let cancelled: (() => void) | undefined
let picture: HTMLVideoElement | null = null

const element = (id: string) => document.getElementById(id)!

export async function scan(onText?: (text: string) => void, onCancel?: () => void): Promise<void> {
  cancel()
  current = 0
  cancelled = onCancel
  const background = document.createElement('div')
  background.className = 'first-qrbackground'
  background.id = 'qrbackground'
  element('app').append(background)
  element('qrclosebutton').title = t('Cancel')
  element('qrswitchbutton').title = t('SwitchCamera')
  element('qrclosebutton').onclick = close
  element('qrswitchbutton').onclick = switchCamera

  const video = document.createElement('video')
  Object.assign(video.style, {
    position: 'fixed',
    inset: 0,
    zIndex: -1,
    width: '100%',
    height: '100%',
    objectFit: 'cover',
  })
  video.playsInline = true
  picture = video
  document.body.prepend(video)
  await showCamera(video)
  if (picture !== video) return
  showOverlay(true)
  const text = await codeSeenBy(video)
  if (text === null) return
  onText?.(text)
  cancel()
  showOverlay(false)
}

/** Stops the camera and forgets the scan. */
export function cancel(): void {
  if (picture) closeCamera(picture)
  picture?.remove()
  picture = null
  cancelled = undefined
  element('qrclosebutton').onclick = null
  element('qrswitchbutton').onclick = null
  document.getElementById('qrbackground')?.remove()
}

function close() {
  const tell = cancelled
  cancel()
  showOverlay(false)
  tell?.()
}

function switchCamera() {
  current = (current + 1) % cameras.length
  if (picture) void showCamera(picture)
}

/** Without a camera, the page stays open to it until the child closes it: there may be another one. */
const showCamera = (video: HTMLVideoElement) =>
  openCamera(video, cameras[current]!).catch((error) => console.log('Error ', error))

function showOverlay(shown: boolean) {
  element('app').style.opacity = shown ? '0' : '1'
  for (const id of ['qrswitchbutton', 'qrclosebutton']) element(id).hidden = !shown
}
