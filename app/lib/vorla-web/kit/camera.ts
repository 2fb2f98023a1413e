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

/** Puts out the light of the camera or microphone. */
export const switchOff = (stream: MediaStream | null): void =>
  stream?.getTracks().forEach((track) => track.stop())
