/*
 * Draws one frame on each of two small canvases: the film picture with the keypoints found in it,
 * and the stick figure made from it. Both drawings begin with `penOf`, which wipes the canvas, so
 * they can be repeated for every frame on the same canvas.
 */
import { drawStickmanPreview } from '../drawing'
import { origin, type PoseFrame } from './extraction'
import { parts, side, type Part } from './keypoints'
import { pictureSide } from './people'

export const size = { width: 320, height: 240 }

const green = '#00c853'
const sure = 0.3
/** In a face there is little room: these names stand above it. */
const lifted: Record<string, number> = { nose: 24, eye: 12 }
const lines: [Part, Part][] = [
  ['leftShoulder', 'rightShoulder'],
  ['leftShoulder', 'leftElbow'],
  ['leftElbow', 'leftWrist'],
  ['rightShoulder', 'rightElbow'],
  ['rightElbow', 'rightWrist'],
  ['leftShoulder', 'leftHip'],
  ['rightShoulder', 'rightHip'],
  ['leftHip', 'rightHip'],
  ['leftHip', 'leftKnee'],
  ['leftKnee', 'leftAnkle'],
  ['rightHip', 'rightKnee'],
  ['rightKnee', 'rightAnkle'],
  ['nose', 'leftShoulder'],
  ['nose', 'rightShoulder'],
]

function penOf(canvas: HTMLCanvasElement): CanvasRenderingContext2D {
  const pen = canvas.getContext('2d')!
  // The last drawing left its translation behind; unless that is undone first, `clearRect` would
  // wipe a shifted area.
  pen.resetTransform()
  pen.clearRect(0, 0, size.width, size.height)
  return pen
}

/** The person of the film, with what was found of her. */
export function drawPerson(
  canvas: HTMLCanvasElement,
  { picture, person }: PoseFrame,
  nameOf: (part: string) => string,
): void {
  const pen = penOf(canvas)
  const { width, height } = picture
  const larger = Math.min(size.width / width, size.height / height)
  // Keypoints lie in a square of `side` units, which stands for `pictureSide` pixels. A picture of
  // 192 by 108 is enlarged 1.67 times to 320 by 180, and the square then covers 320 by 320 around
  // the same centre.
  const scale = (larger * pictureSide) / side
  pen.translate(size.width / 2, size.height / 2)
  pen.drawImage(picture, (-width * larger) / 2, (-height * larger) / 2, width * larger, height * larger)
  // From the middle to the corner of that square, so keypoints need only be multiplied by `scale`.
  pen.translate((-side * scale) / 2, (-side * scale) / 2)
  pen.strokeStyle = green
  pen.lineWidth = 2
  pen.beginPath()
  for (const [from, to] of lines) {
    // A line needs both of its ends to be sure; one doubtful joint drops each line that touches
    // it.
    if (person[from].score <= sure || person[to].score <= sure) continue
    pen.moveTo(person[from].x * scale, person[from].y * scale)
    pen.lineTo(person[to].x * scale, person[to].y * scale)
  }
  pen.stroke()
  const seen = parts.filter((part) => person[part].score > sure)
  pen.fillStyle = green
  for (const part of seen) {
    pen.beginPath()
    pen.arc(person[part].x * scale, person[part].y * scale, 4, 0, 2 * Math.PI)
    pen.fill()
  }
  // Names can be read on any film: outside the body, with a light edge.
  Object.assign(pen, { fillStyle: 'black', strokeStyle: 'white', lineWidth: 3, lineJoin: 'round' })
  pen.textBaseline = 'middle'
  for (const part of seen) {
    const { x, y } = person[part]
    const name = part.replace(/^left|^right/, '').toLowerCase()
    // 1 to the right of the nose, -1 to the left, 0 for the nose itself. The name starts or ends 7
    // pixels away from the point, and that of the nose is centred above it.
    const outwards = Math.sign(x - person.nose.x)
    pen.textAlign = outwards > 0 ? 'left' : outwards < 0 ? 'right' : 'center'
    const place = [x * scale + 7 * outwards, y * scale - (lifted[name] ?? 0)] as const
    // The edge goes first, or it would cover the letters.
    pen.strokeText(nameOf(name), ...place)
    pen.fillText(nameOf(name), ...place)
  }
}

/** The figure that she becomes. */
export function drawFigure(canvas: HTMLCanvasElement, { joints }: PoseFrame): void {
  const pen = penOf(canvas)
  // Brings `origin` to the middle of the canvas, at 160, 120.
  pen.translate(size.width / 2 - origin.x, size.height / 2 - origin.y)
  drawStickmanPreview(pen, joints)
}
