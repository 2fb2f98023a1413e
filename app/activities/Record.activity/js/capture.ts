import { beforeThePhoto, photoOf, switchOff, untouched } from 'vorla-web/kit/camera'
import type { Medium } from 'vorla-web/kit/media'
import { record } from 'vorla-web/kit/recorder'
import { evenly } from './loudness'
import { openPanel, closePanel, showTime, stopPicture, view } from './panel'

const camera: MediaStreamConstraints = { video: { width: { ideal: 640 }, height: { ideal: 480 } } }
/** Older iPads know only the second. */
const films = ['video/webm;codecs=vp8', 'video/mp4']
/** Fifteen seconds take less than two megabytes in the journal. */
const film = (): MediaRecorderOptions => ({
  mimeType: films.find((type) => MediaRecorder.isTypeSupported(type)),
  videoBitsPerSecond: 800_000,
})

let recording = false
let stream: MediaStream | null = null
let currentRecording: { time: number; maxTime: number } | null = null

window.addEventListener('pagehide', () => switchOff(stream))

stopPicture.addEventListener('click', () => {
  if (!currentRecording) return
  currentRecording.time = currentRecording.maxTime // the next second ends it
  stopPicture.disabled = true
})

/** All three give a data address; null while another capture runs. They fail without a device. */
export const takePicture = () => capture('image', camera, photo)
export const recordAudio = () =>
  capture('audio', { audio: untouched }, (sound) => evenly(sound, (even) => recordFor(5, even)))
export const recordVideo = () => capture('video', camera, (pictures) => recordFor(15, pictures, film()))

async function capture(
  medium: Medium,
  device: MediaStreamConstraints,
  take: (stream: MediaStream) => Promise<string>,
): Promise<string | null> {
  if (recording) return null
  recording = true
  openPanel(medium)
  try {
    stream = await navigator.mediaDevices.getUserMedia(device)
    if (medium !== 'audio') view.srcObject = stream
    return await take(stream)
  } finally {
    switchOff(stream)
    stream = view.srcObject = null
    recording = false
    closePanel()
  }
}

async function photo(): Promise<string> {
  await view.play()
  view.classList.add('counting')
  await new Promise((resolve) => setTimeout(resolve, beforeThePhoto))
  view.classList.remove('counting')
  return photoOf(view)
}

/** Ends by itself, with the stop picture, or when somebody pulls the plug of the camera. */
async function recordFor(maxTime: number, stream: MediaStream, options?: MediaRecorderOptions) {
  const { stop, done } = record(stream, options)
  const current = (currentRecording = { time: 0, maxTime })
  showTime(current)
  const interval = setInterval(() => {
    current.time++
    if (current.time > maxTime) stop()
    else showTime(current)
  }, 1000)
  try {
    return await done
  } finally {
    clearInterval(interval)
    currentRecording = null
  }
}
