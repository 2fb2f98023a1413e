import { drawStickmanSkeleton } from './drawing'
import { boxOf, middleOf, type Box } from './figure'
import type { Frames } from './frames'

const margin = 50
const least = 200
const background = '#ffffff'
/** Not every browser of a classroom can make the first. */
const types = ['video/webm;codecs=vp9', 'video/webm', 'video/mp4']

/** The part of the scene that is filmed, with all that moves in it. */
function calculateOptimalExportBounds(animations: readonly Frames[]): Box {
  const box = boxOf(animations.flat())!
  const { x, y } = middleOf(box)
  const across = Math.max(box.right - box.left + 2 * margin, least) / 2
  const down = Math.max(box.bottom - box.top + 2 * margin, least) / 2
  return { left: x - across, top: y - down, right: x + across, bottom: y + down }
}

function filmSize({ left, top, right, bottom }: Box): { width: number; height: number } {
  const shape = (right - left) / (bottom - top)
  if (shape > 1.33) return { width: 1280, height: 720 }
  return shape > 0.75 ? { width: 720, height: 720 } : { width: 720, height: 1280 }
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Films all animations once through the longest of them; a shorter one begins again. */
export async function film(
  animations: readonly Frames[],
  frameTime: number,
  onStep: (part: number) => void,
): Promise<Blob> {
  const bounds = calculateOptimalExportBounds(animations)
  const canvas = Object.assign(document.createElement('canvas'), filmSize(bounds))
  const pen = canvas.getContext('2d')!
  let step = 0

  function draw() {
    pen.resetTransform()
    pen.fillStyle = background
    pen.fillRect(0, 0, canvas.width, canvas.height)
    const { x, y } = middleOf(bounds)
    const scale = Math.min(
      (canvas.width - 2 * margin) / (bounds.right - bounds.left),
      (canvas.height - 2 * margin) / (bounds.bottom - bounds.top),
    )
    pen.translate(canvas.width / 2, canvas.height / 2)
    pen.scale(scale, scale)
    pen.translate(-x, -y)
    for (const frames of animations) drawStickmanSkeleton(pen, frames[step % frames.length]!)
  }

  draw()
  const mimeType = types.find((type) => MediaRecorder.isTypeSupported(type))
  const recorder = new MediaRecorder(canvas.captureStream(15), { mimeType })
  const parts: Blob[] = []
  recorder.ondataavailable = ({ data }) => parts.push(data)
  const started = new Promise((resolve) => (recorder.onstart = resolve))
  const stopped = new Promise((resolve, reject) => {
    recorder.onstop = resolve
    recorder.onerror = reject
  })

  // The recorder sees a canvas only while something is drawn, and takes its time before the first picture.
  const drawing = setInterval(draw, 40)
  try {
    recorder.start()
    // Paused before it has seen a picture, as on a busy computer, it would wait for ever. Such a computer takes seconds
    // to pack the first one; resumed before that, the film would stand still for as long as it was paused.
    do {
      recorder.resume()
      await wait(100)
      recorder.pause()
    } while (!(await Promise.race([started, wait(5000)])))
    recorder.resume()
    const steps = Math.max(...animations.map((frames) => frames.length))
    for (const next of Array(steps).keys()) {
      step = next
      draw()
      onStep(step / steps)
      await wait(frameTime)
    }
    await wait(150) // or the last pose would be missing
    recorder.stop()
    await stopped
  } finally {
    clearInterval(drawing)
  }
  return new Blob(parts, { type: recorder.mimeType.split(';')[0] })
}
