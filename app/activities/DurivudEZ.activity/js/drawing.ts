import { directions, waterIn } from './forces'
import type { Colours, Point } from './shape'
import type { Thing, World } from './world'

type Pen = CanvasRenderingContext2D

export function drawWorld(pen: Pen, { things, forces, room }: World): void {
  pen.lineJoin = pen.lineCap = 'round'
  for (const thing of things) drawThing(pen, thing)
  if (forces.watermode) drawWater(pen, waterIn(directions[forces.gravityMode]!, room.width, room.height))
}

/** In pixels: what has come to rest still creeps, but nobody sees it. */
const creeping = 0.1

/** Tells whether the world looks different from the last time that it did. */
export function watchWorld(world: World): () => boolean {
  let { things, forces } = world
  let places: number[] = []
  return () => {
    const now = world.things.flatMap(({ body: { position, angle } }) => [position.x, position.y, 100 * angle])
    const isSame = now.every((value, index) => Math.abs(value - places[index]!) < creeping)
    if (isSame && world.things === things && world.forces === forces) return false
    ;({ things, forces } = world)
    places = now
    return true
  }
}

export function drawStroke(pen: Pen, stroke: readonly Point[], { fill }: Colours): void {
  pen.beginPath()
  for (const { x, y } of stroke) pen.lineTo(x, y)
  pen.lineWidth = 5
  pen.strokeStyle = fill
  pen.stroke()
}

function drawThing(pen: Pen, { shape, colours, body }: Thing) {
  const { position, angle, vertices } = body
  pen.beginPath()
  if (shape.type === 'circle') {
    pen.arc(position.x, position.y, shape.radius, angle, angle + 2 * Math.PI)
    // It shows how the ball turns.
    pen.lineTo(position.x, position.y)
  } else {
    for (const { x, y } of vertices) pen.lineTo(x, y)
    pen.closePath()
  }
  pen.fillStyle = colours.fill
  pen.strokeStyle = colours.stroke
  pen.lineWidth = 3
  pen.fill()
  pen.stroke()
}

function drawWater(pen: Pen, area: readonly Point[]) {
  pen.beginPath()
  for (const { x, y } of area) pen.lineTo(x, y)
  pen.closePath()
  pen.fillStyle = 'rgb(0 150 255 / 30%)'
  pen.strokeStyle = 'rgb(0 200 255 / 50%)'
  pen.lineWidth = 4
  pen.fill()
  pen.stroke()
}
