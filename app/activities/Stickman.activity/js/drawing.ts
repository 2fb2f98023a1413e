import type { Pair } from 'vorla-web/colors'
import { gripOf, type Grip } from './posing'
import { at, jointNames, limbs, type Point, type Pose } from './skeleton'

const handles: Record<Grip, { inside: string; outline: string }> = {
  move: { inside: '#00ff00', outline: '#00cc00' },
  turn: { inside: '#ff8800', outline: '#cc6600' },
  pull: { inside: '#ff0000', outline: '#cc0000' },
}

/** The frame before looks as if it shone through the paper. */
const shadow = { figure: '#b3b3b3', dots: '#80b3e6' }

type Pen = CanvasRenderingContext2D

function dot(pen: Pen, { x, y }: Point, radius: number, fill: string, stroke = '', width = 1.5): void {
  pen.beginPath()
  pen.arc(x, y, radius, 0, 2 * Math.PI)
  pen.fillStyle = fill
  pen.fill()
  if (!stroke) return
  pen.strokeStyle = stroke
  pen.lineWidth = width
  pen.stroke()
}

/** A black figure; one of another child wears her colours in the head. */
export function drawStickmanSkeleton(pen: Pen, pose: Pose, owner?: Pair, ink = '#000000'): void {
  pen.strokeStyle = ink
  pen.lineWidth = 12
  pen.lineCap = pen.lineJoin = 'round'
  pen.beginPath()
  for (const limb of limbs) {
    limb.forEach((joint, index) => {
      const { x, y } = pose[at[joint]]!
      if (index === 0) pen.moveTo(x, y)
      else pen.lineTo(x, y)
    })
  }
  pen.stroke()
  const head = pose[at.head]!
  dot(pen, head, 17, owner?.stroke ?? ink)
  if (owner) dot(pen, head, 6, owner.fill, '#ffffff', 1)
}

export function drawShadow(pen: Pen, pose: Pose): void {
  drawStickmanSkeleton(pen, pose, undefined, shadow.figure)
  for (const name of jointNames) {
    if (name !== 'middle') dot(pen, pose[at[name]]!, name === 'head' ? 4 : 2, shadow.dots)
  }
}

export function drawHandles(pen: Pen, pose: Pose): void {
  for (const name of jointNames) drawHandle(pen, pose[at[name]]!, 4, gripOf(name))
}

/** On the head of a figure that can be taken away. */
export function drawCross(pen: Pen, pose: Pose): void {
  const { x, y } = pose[at.head]!
  pen.beginPath()
  for (const side of [-7, 7]) {
    pen.moveTo(x - side, y - 7)
    pen.lineTo(x + side, y + 7)
  }
  pen.strokeStyle = '#ffffff'
  pen.lineWidth = 5
  pen.stroke()
}

const drawHandle = (pen: Pen, place: Point, radius: number, grip: Grip) =>
  dot(pen, place, radius, handles[grip].inside, handles[grip].outline)

/** What another child's figure is moved by, on this screen only. */
export const drawHips = (pen: Pen, pose: Pose): void => drawHandle(pen, pose[at.hips]!, 5, 'move')

/** A small figure, as the strip shows its frames. */
export function drawStickmanPreview(pen: Pen, pose: Pose): void {
  drawStickmanSkeleton(pen, pose)
  for (const name of jointNames) {
    if (name !== 'middle') dot(pen, pose[at[name]]!, name === 'head' ? 3 : 2, handles[gripOf(name)].inside)
  }
}
