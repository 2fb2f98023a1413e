/*
 * Draws a sketch on a canvas, layer by layer from the lowest, so that higher gears and chains
 * cover the lower ones. What is being done at the moment, such as a refused gear, a new arrow or
 * the stroke, comes last and lies on top. The demonstration goes through the same drawing, scaled
 * to fit and with its buttons and hand above it. Gear outlines are kept from picture to picture,
 * while place, turn and colour are applied anew each time. Nothing here wipes the canvas first.
 */
import { axisRadius, innerRadius, layersOf, outerRadius, pitchRadius, type Chain, type Gear } from './board'
import { chainWidth, marksOn } from './chain'
import { stage, toolButtons, type Demonstration } from './demonstration'
import { minus, plus, polar, wholeTurn } from './points'
import { isArc } from './segments'
import type { Sketch } from './sketch'

type Pen = CanvasRenderingContext2D

export function drawSketch(pen: Pen, sketch: Sketch): void {
  const { board, tool, held } = sketch
  pen.lineCap = pen.lineJoin = 'round'
  // Within a layer the chains cover the gears, and the arrows cover both.
  for (const { gears, chains } of layersOf(board)) {
    for (const gear of gears) drawGear(pen, gear, held?.refused && gear.id === held.id ? 'pale' : 'solid')
    for (const chain of chains) drawChain(pen, chain)
    // While another tool than the gear holds a gear, its stored arrow is left out, so that it
    // doesn't show beside the one being drawn below.
    for (const gear of gears)
      if (gear.id !== held?.id || tool === 'gear') drawMomentum(pen, gear, gear.momentum)
  }
  const gear = held && board.gears.get(held.id)
  // A copy with the refused place is drawn; the gear on the board keeps its own location and is
  // shown pale there.
  if (gear && held.refused) drawGear(pen, { ...gear, location: held.refused }, 'refused')
  if (gear && tool === 'momentum') drawMomentum(pen, gear, held.momentum)
  drawStroke(pen, sketch)
}

export function drawStroke(pen: Pen, { stroke, tool }: Sketch): void {
  if (stroke.length === 0) return
  pen.beginPath()
  // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is needed.
  for (const { x, y } of stroke) pen.lineTo(x, y)
  pen.strokeStyle = tool === 'gear' ? '#202124' : chainColour
  pen.lineWidth = tool === 'gear' ? 3 : 5
  pen.stroke()
}

/** The stage of the demonstration as large as it fits, with the hand and its tools. */
export function drawDemonstration(
  { context: pen, width, height }: { context: Pen; width: number; height: number },
  { sketch, hand }: Demonstration,
  pictures: { hand: CanvasImageSource } & Record<(typeof toolButtons)[number]['tool'], CanvasImageSource>,
): void {
  // The tighter side decides: 340 by 450 gives min(1.5, 0.5, 1) = 0.5. The stage is then centred
  // across the width and stays at the upper edge.
  const scale = Math.min(1.5, width / stage.width, height / stage.height)
  pen.save()
  pen.translate((width - stage.width * scale) / 2, 0)
  pen.scale(scale, scale)
  drawSketch(pen, sketch)
  for (const { tool, x, y, size } of toolButtons) {
    pen.beginPath()
    pen.roundRect(x, y, size, size, 10)
    pen.fillStyle = tool === sketch.tool ? '#a9d2ff' : '#ffffffcc'
    pen.fill()
    pen.lineWidth = 1
    pen.strokeStyle = '#5f6368'
    pen.stroke()
    pen.drawImage(pictures[tool], x + 5, y + 5, size - 10, size - 10)
  }
  // Its finger points at the place.
  pen.drawImage(pictures.hand, hand.x - 22, hand.y - 6, 55, 55)
  pen.restore()
}

const chainColour = '#2a5bd7'
const looks = {
  solid: (hue: number) => ({ fill: `hsl(${hue} 85% 62% / 0.85)`, line: `hsl(${hue} 70% 24%)` }),
  pale: () => ({ fill: '#e6e6e633', line: '#9aa0a6' }),
  refused: () => ({ fill: '#e6e6e633', line: '#d93025' }),
}

/** Board after board has gears with as many teeth, and each picture shows them again. */
const outlines = new Map<number, Path2D>()

function outlineOf(gear: Gear): Path2D {
  // The number of teeth is enough as a key because both radii follow from it. The path lies around
  // the origin without turn or colour; anything else that differs between gears must stay out of
  // it.
  const known = outlines.get(gear.numberOfTeeth)
  if (known) return known
  const path = new Path2D()
  const tooth = wholeTurn / gear.numberOfTeeth
  const corner = (radius: number, angle: number) => {
    const { x, y } = polar(angle * tooth, radius)
    path.lineTo(x, y)
  }
  // Angles count in teeth, and each tooth takes four corners: foot, tip, tip, foot. With 12 teeth
  // a tooth has 30 degrees, and its corners lie at 0, 7.5, 15 and 22.5.
  for (let index = 0; index < gear.numberOfTeeth; index++) {
    corner(innerRadius(gear), index)
    corner(outerRadius(gear), index + 0.25)
    corner(outerRadius(gear), index + 0.5)
    corner(innerRadius(gear), index + 0.75)
  }
  path.closePath()
  // Without this move a line would join the teeth to the circle of the axle.
  path.moveTo(axisRadius, 0)
  path.arc(0, 0, axisRadius, 0, wholeTurn)
  outlines.set(gear.numberOfTeeth, path)
  return path
}

function drawGear(pen: Pen, gear: Gear, look: keyof typeof looks) {
  const { fill, line } = looks[look](gear.hue)
  const outline = outlineOf(gear)
  pen.save()
  pen.translate(gear.location.x, gear.location.y)
  pen.rotate(gear.rotation)
  pen.fillStyle = fill
  pen.strokeStyle = line
  pen.lineWidth = 2
  // By the even-odd rule the inner circle stays unfilled and becomes the hole for the axle.
  pen.fill(outline, 'evenodd')
  pen.stroke(outline)
  // It shows how the gear turns.
  pen.beginPath()
  pen.moveTo(axisRadius, 0)
  pen.lineTo(innerRadius(gear), 0)
  pen.stroke()
  pen.restore()
}

/** An arrow along the gear: so far it turns in a second. */
function drawMomentum(pen: Pen, gear: Gear, momentum: number) {
  if (momentum === 0) return
  const { x, y } = gear.location
  const top = -Math.PI / 2
  const end = plus(gear.location, polar(top + momentum, pitchRadius(gear)))
  pen.beginPath()
  // Angles grow clockwise on the canvas, so a negative momentum needs the counterclockwise flag;
  // otherwise the arc would go the long way round.
  pen.arc(x, y, pitchRadius(gear), top, top + momentum, momentum < 0)
  for (const side of [0.2, -0.2]) {
    // A quarter turn on from the radius at `end`, the direction of travel is just `momentum`,
    // since the arc began a quarter turn before zero. The barbs go back from there, 36 degrees to
    // either side, and the sign turns them round for a gear that runs backwards.
    const barb = minus(end, polar(momentum + side * Math.PI, 15 * Math.sign(momentum)))
    pen.moveTo(end.x, end.y)
    pen.lineTo(barb.x, barb.y)
  }
  pen.lineWidth = 5
  pen.strokeStyle = '#d93025'
  pen.stroke()
}

function drawChain(pen: Pen, chain: Chain) {
  pen.beginPath()
  for (const segment of chain.segments) {
    if (isArc(segment)) {
      const { center, radius, startAngle, endAngle, direction } = segment
      // `arc` first draws a line from the last point to its own start, which keeps the path in one
      // piece.
      pen.arc(center.x, center.y, radius, startAngle, endAngle, direction === 'counterclockwise')
    } else pen.lineTo(segment.end.x, segment.end.y)
  }
  // A laid chain begins with a line, of which only the end was set above. Closing the path draws
  // that line, from the end of the last arc.
  pen.closePath()
  pen.lineWidth = chainWidth
  pen.strokeStyle = chainColour
  pen.stroke()
  pen.fillStyle = '#fff'
  for (const { x, y } of marksOn(chain, 25)) {
    pen.beginPath()
    pen.arc(x, y, 3, 0, wholeTurn)
    pen.fill()
  }
}
