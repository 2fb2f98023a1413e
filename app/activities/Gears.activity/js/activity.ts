import { loadJson } from 'vorla-web/kit/files'
import { frameLoop } from 'vorla-web/kit/frames'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { isTakenElsewhere, keyName } from 'vorla-web/kit/keys'
import { followPointer } from 'vorla-web/kit/pointer'
import { shake } from 'vorla-web/kit/shake'
import { startPage } from 'vorla-web/kit/start'
import { drawingSurface } from 'vorla-web/kit/surface'
import { historyOf, record, redo, undo, type History } from 'vorla-web/kit/undo'
import { createL10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import { emptyBoard, type Board } from './board'
import { goOn, newDemonstration, type Demonstration } from './demonstration'
import { drawDemonstration, drawSketch, drawStroke } from './drawing'
import { minus, plus, type Point } from './points'
import { fromSaved, toSaved } from './savedboard'
import { afterTime, drag, press, release, sketchOf, type Sketch, type Tool } from './sketch'
import { toBoard, viewOf } from './view'

const tools = ['gear', 'chain', 'momentum', 'play'] as const
/** With the board as it is. */
const keptStates = { limit: 51 }

const l10n = createL10n()
const canvas = document.querySelector<HTMLCanvasElement>('#cogwend_canvas')!
const firstStep = document.getElementById('first-step')!
const button = (name: string) => document.querySelector<HTMLButtonElement>(`#${name}-button`)!
const picture = (address: string) => Object.assign(new Image(), { src: address })

let sketch = sketchOf(emptyBoard())
let history: History<Board> = historyOf(sketch.board)
/** As the pen found it. */
let before = sketch.board
/** It has a board of its own: the child's waits unchanged. */
let demonstration: Demonstration | null = null
let pictures: Parameters<typeof drawDemonstration>[2] | null = null

/** A stroke that changed nothing goes slowly, so that she sees that it was noticed. */
let fading: { sketch: Sketch; left: number } | null = null
const fadingTime = 500

let view = viewOf(sketch.board, 0, 0)
let seen = { width: 0, height: 0 }

const surface = drawingSurface(canvas, (area) => {
  const { context, width, height } = area
  if (width !== seen.width || height !== seen.height) lookAtAll(width, height)
  if (demonstration && pictures) return drawDemonstration(area, demonstration, pictures)
  context.translate(view.left, view.top)
  context.scale(view.scale, view.scale)
  drawSketch(context, sketch)
  if (!fading) return
  context.globalAlpha = fading.left / fadingTime
  drawStroke(context, fading.sketch)
  context.globalAlpha = 1
})

const loop = frameLoop((passed) => {
  if (fading) fading = fading.left > passed ? { ...fading, left: fading.left - passed } : null
  if (demonstration) {
    demonstration = goOn(demonstration, passed)
    if (!demonstration) return show(sketch)
  } else sketch = afterTime(sketch, passed)
  if (!fading && !isMoving()) loop.stop()
  surface.draw()
})

const isMoving = () => sketch.tool === 'play' || demonstration !== null

function lookAtAll(width = surface.width, height = surface.height) {
  seen = { width, height }
  view = viewOf(sketch.board, width, height)
}

function show(next: Sketch) {
  sketch = next
  for (const tool of tools) {
    button(tool).classList.toggle('active', tool === sketch.tool)
    button(tool).ariaPressed = String(tool === sketch.tool)
  }
  button('play').title = l10n.get(sketch.tool === 'play' ? 'Pause.title' : 'Play.title')
  button('undo').disabled = history.undo.length < 2
  button('redo').disabled = history.redo.length === 0
  const { gears, chains } = (demonstration?.sketch ?? sketch).board
  canvas.ariaLabel = l10n.get('Board', { gears: gears.size, chains: chains.size })
  firstStep.hidden =
    gears.size > 0 || sketch.stroke.length > 0 || sketch.tool !== 'gear' || demonstration !== null
  if (fading || isMoving()) loop.start()
  surface.draw()
}

function showBoard(board: Board) {
  before = board // a gear under the pen is let go
  sketch = sketchOf(board, sketch.tool)
  lookAtAll()
  show(sketch)
}

function travel(to: typeof undo) {
  endDemonstration()
  history = to(history)
  showBoard(history.undo.at(-1)!)
}

function take(tool: Tool) {
  endDemonstration()
  show(sketchOf(sketch.board, tool))
}

function endDemonstration(): boolean {
  const wasOn = demonstration !== null
  demonstration = null
  show(sketch)
  return wasOn
}

/** Boards can lie beside the page: its address names one behind "#". */
async function boardOfAddress(): Promise<Board> {
  const name = location.hash.slice(1)
  if (!name) return emptyBoard()
  const board = /^[\w-]+$/.test(name)
    ? fromSaved(await loadJson(`boards/${name}.txt`).catch(() => null))
    : null
  if (!board) notice(l10n.get('BoardNotLoaded'))
  return board ?? emptyBoard()
}

function begin(board: Board) {
  history = historyOf(board)
  showBoard(board)
}

fullScreen()
await startPage<unknown>({
  l10n,
  restore(saved) {
    const board = fromSaved(saved)
    if (!board) throw new Error('No board')
    begin(board)
  },
  fresh: async () => begin(await boardOfAddress()),
  save: () => toSaved(sketch.board),
})

for (const tool of ['gear', 'chain', 'momentum'] as const)
  button(tool).addEventListener('click', () => take(tool))
button('play').addEventListener('click', () => {
  take(sketch.tool === 'play' ? null : 'play')
  const drives = [...sketch.board.gears.values()].some(({ momentum }) => momentum !== 0)
  if (sketch.tool === 'play' && !drives) shake(button('momentum')) // nothing will turn
})
button('undo').addEventListener('click', () => travel(undo))
button('redo').addEventListener('click', () => travel(redo))
button('clear').addEventListener('click', () => {
  if (endDemonstration()) return
  if (sketch.tool === 'play') sketch = { ...sketch, tool: 'gear' }
  const board = emptyBoard()
  history = record(history, board, keptStates)
  showBoard(board)
})
button('help').addEventListener('click', () => {
  if (endDemonstration()) return
  pictures ??= {
    hand: picture('images/hand.svg'),
    gear: picture('icons/gear.svg'),
    chain: picture('icons/chain.svg'),
    momentum: picture('icons/momentum.svg'),
    play: picture('icons/play.svg'),
  }
  demonstration = newDemonstration()
  show(sketch)
})
window.addEventListener('keydown', (event) => {
  if (!(event.ctrlKey || event.metaKey) || event.shiftKey || isTakenElsewhere(event)) return
  const to = { z: undo, y: redo }[keyName(event)]
  if (!to) return
  event.preventDefault()
  travel(to)
})

/** A gear stays in reach: its middle follows the pen, but not beyond the edge. */
function onBoard(point: Point): Point {
  const grip = (sketch.tool === 'gear' && sketch.held?.grip) || { x: 0, y: 0 }
  const { x, y } = minus(toBoard(view, point), grip)
  const [least, most] = [
    { x: 0, y: 0 },
    { x: surface.width, y: surface.height },
  ].map((edge) => toBoard(view, edge)) as [Point, Point]
  const inside = { x: Math.min(most.x, Math.max(least.x, x)), y: Math.min(most.y, Math.max(least.y, y)) }
  return plus(inside, grip)
}
followPointer(canvas, {
  press(point) {
    before = sketch.board
    if (endDemonstration()) return
    if (sketch.tool === null || sketch.tool === 'play') return shake(button('gear'))
    show(press(sketch, onBoard(point)))
  },
  drag: (_, way) => show(drag(sketch, way.map(onBoard))),
  release() {
    const drawn = sketch
    sketch = release(sketch)
    fading = drawn.stroke.length > 1 && sketch.board === before ? { sketch: drawn, left: fadingTime } : null
    if (sketch.board !== before && sketch.tool !== 'play') history = record(history, sketch.board, keptStates)
    show(sketch)
  },
})
