import type { Point, Pose } from '../skeleton'
import { convertPoseToStickman } from './conversion'
import { isRepeat, score, type Person } from './keypoints'
import { findPerson, pictureSide } from './people'
import { detectPlatform } from './platform'

/** Where the hips of every figure are put at first. */
export const origin: Point = { x: 200, y: 200 }

/** A moment of the film in which somebody has moved. */
export interface PoseFrame {
  joints: Pose
  /** The picture, as small as the model has seen it. */
  picture: ImageBitmap
  person: Person
}

/** A minute of wild movement; more would make posing the figure slow. */
const mostFrames = 600

interface Options {
  /** After each picture: the part of the film that is done, and the frame that came of it, if any. */
  onProgress(part: number, frame: PoseFrame | null): void
  signal: AbortSignal
}

/** Looks for a person in several pictures a second of a film, and gives a figure for each new pose. */
export async function extractFramesFromVideo(
  video: HTMLVideoElement,
  { onProgress, signal }: Options,
): Promise<PoseFrame[]> {
  const canvas = new OffscreenCanvas(pictureSide, pictureSide)
  const pen = canvas.getContext('2d', { willReadFrequently: true })!
  const { isMobile, isLowEnd } = detectPlatform()
  const rate = isMobile || isLowEnd ? 8 : 10
  const length = await lengthOf(video)
  const frames: PoseFrame[] = []
  let arrived = seek(video, 0)
  for (let sample = 0; sample < length * rate && frames.length < mostFrames; sample++) {
    await arrived
    if (signal.aborted) return []
    const { x, y, width, height } = drawWhole(pen, video)
    const looking = findPerson(pen.getImageData(0, 0, pictureSide, pictureSide))
    arrived = seek(video, (sample + 1) / rate) // meanwhile
    const person = await looking
    const joints = isNew(person, frames.at(-1)) ? convertPoseToStickman(person, origin) : null
    const frame = joints && {
      joints,
      person,
      picture: await createImageBitmap(canvas, x, y, width, height),
    }
    if (frame) frames.push(frame)
    onProgress((sample + 1) / (length * rate), frame)
  }
  return frames
}

const isNew = (person: Person, last?: PoseFrame) =>
  score(person) > 0.15 && !(last && isRepeat(person, last.person))

/** Films that a browser has recorded tell their length only after a leap beyond their end. */
async function lengthOf(video: HTMLVideoElement): Promise<number> {
  if (video.duration === Infinity) await seek(video, 1e7)
  return Number.isFinite(video.duration) ? video.duration : video.currentTime
}

/** A picture that never comes holds nothing up. */
const longestSeek = 2000

function seek(video: HTMLVideoElement, time: number): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, longestSeek)
    video.addEventListener(
      'seeked',
      () => {
        clearTimeout(timer)
        resolve()
      },
      { once: true },
    )
    video.currentTime = time
  })
}

/** Draws the whole picture into the middle of the square, and tells where it lies. */
function drawWhole(pen: OffscreenCanvasRenderingContext2D, video: HTMLVideoElement) {
  const { videoWidth, videoHeight } = video
  const scale = pictureSide / Math.max(videoWidth, videoHeight)
  const [width, height] = [Math.round(videoWidth * scale), Math.round(videoHeight * scale)]
  const [x, y] = [(pictureSide - width) / 2, (pictureSide - height) / 2].map(Math.floor) as [number, number]
  pen.clearRect(0, 0, pictureSide, pictureSide)
  pen.drawImage(video, x, y, width, height)
  return { x, y, width, height }
}
