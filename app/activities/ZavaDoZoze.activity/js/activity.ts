/*
 * Runs a board of living cells that moves on by generations, by itself or drawn on with a pen. The
 * whole state is one Life value; clicks, pen strokes and the frame loop build a new one and pass
 * it to show(), which updates counter, label, button and canvas together. The start is awaited
 * before surface, sliders and pen are made, so they begin with a restored board if there is one.
 */
import { getYeffColor } from 'vorla-web/activity/activity'
import { defaultPair } from 'vorla-web/colors'
import { SliderPalette } from 'vorla-web/graphics/menupalette'
import { frameLoop, inSteps } from 'vorla-web/kit/frames'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { saveEntry, startPage } from 'vorla-web/kit/start'
import { drawingSurface } from 'vorla-web/kit/surface'
import { createL10n } from 'vorla-web/l10n'
import { coloursOf, drawBoard, drawPen } from './drawing'
import { lives, nextGeneration, toggle, type Board } from './life'
import { patterns } from './patterns'
import { penOn } from './pen'
import { fromSaved, toSaved, type Life } from './saved'
import { intervalAt } from './speed'
import { tour } from './tour'

/** Columns and rows for each step of the size slider. */
const columnsPerSize = 20
const rowsPerSize = 10

const l10n = createL10n()
const button = (id: string) => document.getElementById(id)!
const canvas = document.querySelector<HTMLCanvasElement>('#board')!
let pair = defaultPair
getYeffColor((_, own) => (pair = own))

let life: Life = { board: patterns.random(40, 20), generation: 0, trails: false }
let interval = 235

/**
 * The interval is asked for through a function, so that a move of the speed slider reaches the
 * loop that already exists.
 */
const loop = frameLoop(inSteps(() => interval, step))

fullScreen()
await startPage<unknown>({
  l10n,
  form: 'raw',
  restore(saved) {
    const stored = fromSaved(saved)
    if (!stored) throw new Error('No board')
    // Nothing is drawn here, because surface and pen don't exist yet; show(life) further down does
    // it.
    life = stored
  },
  save: () => toSaved(life),
  tour: () => tour(pair),
})

const surface = drawingSurface(canvas, (area) => {
  drawBoard(area.context, life.board, coloursOf(pair, life.trails), area)
  if (pen.cell) drawPen(area.context, life.board, pen.cell, area)
})

const speed = new SliderPalette(button('speed-button'), l10n.get('speed'), {
  min: 0,
  max: 100,
  value: 50,
  label: () => '',
})
speed.addEventListener('changed', () => (interval = intervalAt(speed.value)))

/**
 * The slider starts from the board at hand: 20 rows give 2, which is labelled 40 × 20.
 */
const size = new SliderPalette(button('size-button'), l10n.get('size'), {
  min: 1,
  max: 6,
  value: life.board.length / rowsPerSize,
  label: (value) => `${value * columnsPerSize} × ${value * rowsPerSize}`,
})
size.addEventListener('changed', () =>
  begin(patterns.random(size.value * columnsPerSize, size.value * rowsPerSize)),
)

for (const [id, pattern] of Object.entries(patterns))
  button(id).addEventListener('click', () => begin(pattern(life.board[0]!.length, life.board.length)))
button('clear').addEventListener('click', () => run(false))
button('play-pause').addEventListener('click', () => {
  // After this call loop.running tells the new state, so the entry is saved on pausing and not on
  // starting.
  run(!loop.running)
  if (!loop.running) void saveEntry(toSaved(life), 'raw')
})
button('deadCells-button').addEventListener('click', () => show({ ...life, trails: !life.trails }))

/**
 * The pen asks for the board each time, since every generation puts a new one in its place.
 */
const pen = penOn(
  canvas,
  () => life.board,
  (cells) => show({ ...life, board: toggle(life.board, cells) }),
)
show(life)

function show(next: Life) {
  life = next
  button('generation-count').textContent = String(life.generation)
  canvas.ariaLabel = l10n.get('Board', { count: life.board.flat().filter(lives).length })
  mark('deadCells-button', life.trails)
  surface.draw()
}

/**
 * A new board counts from 0 again but keeps the choice of trails, and a running loop goes on with
 * it.
 */
const begin = (board: Board) => show({ ...life, board, generation: 0 })

function step() {
  show({ ...life, board: nextGeneration(life.board), generation: life.generation + 1 })
}

function run(on: boolean) {
  if (on) {
    // This first generation counts too: from 0, the number is 1 before the loop starts.
    step() // she sees at once that it lives
    loop.start()
  } else loop.stop()
  mark('play-pause', on)
}

function mark(id: string, on: boolean) {
  button(id).classList.toggle('active', on)
  button(id).ariaPressed = String(on)
}
