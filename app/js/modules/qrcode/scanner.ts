import jsQR from 'jsqr'
import { switchOff } from 'vorla-web/kit/camera'
import { t } from '../localization'

/*
 * While a code is looked for, the host page is transparent: the camera's picture lies behind it, and
 * two buttons over it switch the camera and close.
 */

const cameras = ['environment', 'user']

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
    width: '100%',
    height: '100%',
    objectFit: 'cover',
  })
  video.playsInline = true
  picture = video
  try {
    await openCamera(video)
  } catch (error) {
    // The page stays open to the camera until the child closes it.
    if (picture === video) showOverlay(true)
    return console.log('Error ', error)
  }
  if (picture !== video) return
  showOverlay(true)
  document.body.prepend(video)
  const text = await findCode(video)
  if (text === null) return
  onText?.(text)
  cancel()
  showOverlay(false)
}

/** Stops the camera and forgets the scan. */
export function cancel(): void {
  if (picture) stopCamera(picture)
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

async function switchCamera() {
  current = (current + 1) % cameras.length
  if (picture) await openCamera(picture).catch((error) => console.log('Error ', error))
}

function showOverlay(shown: boolean) {
  element('app').style.opacity = shown ? '0' : '1'
  for (const id of ['qrswitchbutton', 'qrclosebutton']) element(id).hidden = !shown
}

async function openCamera(video: HTMLVideoElement) {
  stopCamera(video) // many phones open only one at a time
  const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: cameras[current] } })
  video.srcObject = stream
  if (picture !== video) return stopCamera(video) // closed meanwhile
  await video.play()
}

function stopCamera(video: HTMLVideoElement) {
  switchOff(video.srcObject as MediaStream | null)
  video.srcObject = null
}

/** The text of the first code that the camera sees; null when the scan ends before. */
async function findCode(video: HTMLVideoElement): Promise<string | null> {
  const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!
  while (picture === video) {
    const { videoWidth: width, videoHeight: height } = video
    if (width && height) {
      Object.assign(context.canvas, { width, height })
      context.drawImage(video, 0, 0)
      const code = jsQR(context.getImageData(0, 0, width, height).data, width, height)
      if (code?.data) return code.data
    }
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  return null
}
