/** Time to get ready and smile. */
export const beforeThePhoto = 2700

const width = 320
const height = 240

/** What the camera sees, as a small picture; the edges of a wider view are left out. */
export function photoOf(view: HTMLVideoElement): string {
  const { videoWidth, videoHeight } = view
  const scale = Math.min(videoWidth / width, videoHeight / height)
  const [seenWidth, seenHeight] = [width * scale, height * scale]
  const [left, top] = [(videoWidth - seenWidth) / 2, (videoHeight - seenHeight) / 2]
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  canvas.getContext('2d')!.drawImage(view, left, top, seenWidth, seenHeight, 0, 0, width, height)
  return canvas.toDataURL('image/png')
}

/** Shows a camera in a view of the page, in place of the one before: many phones open only one at a time. */
export async function openCamera(view: HTMLVideoElement, facing: 'environment' | 'user'): Promise<void> {
  closeCamera(view)
  const stream = await navigator.mediaDevices.getUserMedia({ video: await cameraFor(facing) })
  closeCamera(view) // another one may have come first
  if (!view.isConnected) return switchOff(stream)
  view.srcObject = stream
  await view.play()
}

export function closeCamera(view: HTMLVideoElement): void {
  switchOff(view.srcObject as MediaStream | null)
  view.srcObject = null
}

/** The text of the first QR code that a view shows; null when the view has left the page before. */
export async function codeSeenBy(view: HTMLVideoElement): Promise<string | null> {
  const { default: jsQR } = await import('jsqr')
  const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!
  while (view.isConnected) {
    const { videoWidth: width, videoHeight: height } = view
    if (width && height) {
      Object.assign(context.canvas, { width, height })
      context.drawImage(view, 0, 0)
      const code = jsQR(context.getImageData(0, 0, width, height).data, width, height)
      if (code?.data) return code.data
    }
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  return null
}

/** Asks for a microphone as it is: what makes calls clearer takes a steady tone for noise, and fades it. */
export const untouched = { echoCancellation: false, noiseSuppression: false, autoGainControl: false }

/** Puts out the light of the camera or microphone. */
export const switchOff = (stream: MediaStream | null): void =>
  stream?.getTracks().forEach((track) => track.stop())

/** Few computers know where a camera looks, but its name may tell. */
async function cameraFor(facing: 'environment' | 'user'): Promise<MediaTrackConstraints> {
  const cameras = facing === 'environment' ? await navigator.mediaDevices.enumerateDevices() : []
  const back = cameras.findLast(({ kind, label }) => kind === 'videoinput' && /back/i.test(label))
  return back ? { deviceId: { exact: back.deviceId } } : { facingMode: facing }
}
