import { gearAt, gearsOnTop, type Board } from './board'
import { moveGear } from './placing'
import { angleTo, minus, mod, wholeTurn, type Point } from './points'
import { drawChain, drawGear } from './stroke'
import { turn } from './turning'

/** With "play" the board turns; with none it rests, and nothing can be drawn. */
export type Tool = 'gear' | 'chain' | 'momentum' | 'play' | null

/** A board, and what the pen does on it. */
export interface Sketch {
  readonly board: Board
  readonly tool: Tool
  /** What is being drawn. */
  readonly stroke: readonly Point[]
  /** The gear under the pen. */
  readonly held: Held | null
}

interface Held {
  readonly id: string
  /** Where the pen holds it, from its middle. */
  readonly grip: Point
  /** Where it should go, but can't lie. */
  readonly refused: Point | null
  /** How fast it will drive the others. */
  readonly momentum: number
}

/** So slow that it counts as none. */
const hardlyMoving = 0.2

export const sketchOf = (board: Board, tool: Tool = 'gear'): Sketch => ({
  board,
  tool,
  stroke: [],
  held: null,
})

export function press(sketch: Sketch, point: Point): Sketch {
  const { board, tool } = sketch
  const gears = [...board.gears.values()]
  const gear = gearAt(tool === 'gear' ? gearsOnTop(board) : gears, point)
  if (tool === 'chain') return { ...sketch, stroke: [point] }
  if (tool === 'momentum' && gear)
    return { ...sketch, held: hold(gear.id, point, momentumTo(gear.location, point)) }
  if (tool !== 'gear') return sketch
  if (gear) return { ...sketch, held: hold(gear.id, minus(point, gear.location)) }
  return gearAt(gears, point) ? sketch : { ...sketch, stroke: [point] }
}

/** `way` holds the places since the last call. */
export function drag(sketch: Sketch, way: readonly Point[]): Sketch {
  const { board, tool, stroke, held } = sketch
  const point = way.at(-1)!
  if (stroke.length > 0) return { ...sketch, stroke: [...stroke, ...way] }
  if (!held) return sketch
  if (tool === 'momentum')
    return { ...sketch, held: { ...held, momentum: momentumTo(board.gears.get(held.id)!.location, point) } }
  const location = minus(point, held.grip)
  const moved = moveGear(board, held.id, location)
  return { ...sketch, board: moved ?? board, held: { ...held, refused: moved ? null : location } }
}

export function release(sketch: Sketch): Sketch {
  const { board, tool, stroke, held } = sketch
  if (stroke.length > 0) return sketchOf((tool === 'gear' ? drawGear : drawChain)(board, stroke), tool)
  if (!held || tool !== 'momentum') return sketchOf(board, tool)
  const momentum = Math.abs(held.momentum) > hardlyMoving ? held.momentum : 0
  const gear = board.gears.get(held.id)!
  if (gear.momentum === momentum) return sketchOf(board, tool)
  return sketchOf({ ...board, gears: new Map(board.gears).set(gear.id, { ...gear, momentum }) }, tool)
}

/** The sketch after that many milliseconds. */
export const afterTime = (sketch: Sketch, passed: number): Sketch =>
  sketch.tool === 'play' ? { ...sketch, board: turn(sketch.board, passed / 1000) } : sketch

const hold = (id: string, grip: Point, momentum = 0): Held => ({ id, grip, momentum, refused: null })

/** The angle from the top of a gear to the pen, clockwise: so far it turns in a second. */
const momentumTo = (middle: Point, point: Point): number =>
  mod(angleTo(middle, point) + wholeTurn / 4 + Math.PI, wholeTurn) - Math.PI
