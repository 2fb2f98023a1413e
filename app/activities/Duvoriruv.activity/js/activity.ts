/*
 * Connects the falling-pieces game to its page: keys, buttons, clock, canvases and the saved best
 * score. The game itself is a value that isn't changed: move and tick make the next one from it,
 * and `show` is where it replaces the old one and the changed parts are drawn. `enter` switches
 * between the phases and runs the clock only while playing. The size of the board is measured once
 * at loading, so every game on this page has the same columns and rows.
 */
import { isWhole } from 'vorla-web/kit/checks'
import { frameLoop, inSteps } from 'vorla-web/kit/frames'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { followKeys } from 'vorla-web/kit/keys'
import { shake } from 'vorla-web/kit/shake'
import { saveEntry, startPage } from 'vorla-web/kit/start'
import { drawingSurface } from 'vorla-web/kit/surface'
import { createL10n } from 'vorla-web/l10n'
import { heap } from './board'
import { drawBoard, drawPiece, picturesOf, type Pictures } from './drawing'
import { move, newGame, tick, tickLength, type Game, type Move } from './game'
import { themeAfter, themes, type ThemeName } from './themes'

/** Milliseconds until a key that stays down moves the piece again and again. */
const holding = 200
/** About the side of a cell, in pixels. */
const cellSize = 24

type Phase = 'before' | 'playing' | 'paused' | 'after'

const element = (id: string) => document.getElementById(id)!
const field = element('field')
const { clientWidth, clientHeight } = element('canvas')
/**
 * A width of 280 gives 11.7, so 12 columns; the cells become a little narrower than 24, not wider.
 */
const columns = Math.ceil(clientWidth / cellSize)
/**
 * As many rows as keep the cells square: 280 by 560 with 12 columns makes 24.
 */
const rows = Math.floor((clientHeight / clientWidth) * columns)
field.style.setProperty('--columns', String(columns))
field.style.setProperty('--rows', String(rows))
field.style.setProperty('--cell', `${Math.floor(clientWidth / columns)}px`)

/**
 * Until the first game begins, the board shows a random heap; begin puts a new game in its place.
 */
let game: Game = { ...newGame(columns, rows, Math.random), board: heap(columns, rows, Math.random) }

fullScreen()
await startPage<unknown>({
  l10n: createL10n(),
  restore(saved) {
    // Checked before `game` is touched, so a bad entry can't become the best score.
    if (!isWhole(saved, 0, Infinity)) throw new Error('No score')
    game = { ...game, best: saved }
  },
  save: () => game.best,
  tour: [
    { key: 'TutoExplain' },
    { element: '#canvas', position: 'top', key: 'TutoCanvas' },
    { element: '#up-arrow', position: 'right', key: 'TutoRotate' },
    { element: '#down-arrow', position: 'right', key: 'TutoDown' },
    { element: '#left-arrow', position: 'left', key: 'TutoLeft' },
    { element: '#right-arrow', position: 'left', key: 'TutoRight' },
    { element: '#play-button', key: 'TutoPlay' },
    { element: '#btn-next', key: 'TutoTheme' },
  ],
})

let phase: Phase = 'before'
let theme: ThemeName = 'candy'
let pictures: Pictures = {}
/** Since when each move has been held. */
const since = new Map<Move, number>()

/**
 * Made anew for each drawing, so that it has the present theme and pictures.
 */
const look = (width: number) => ({ theme: themes[theme], pictures, size: width / columns })
// Two canvases: while a piece falls, nothing else has to be drawn.
const landed = drawingSurface(document.querySelector('#board')!, ({ context, width }) =>
  drawBoard(context, game.board, look(width)),
)
const falling = drawingSurface(document.querySelector('#piece')!, ({ context, width }) =>
  drawPiece(context, game.piece, look(width)),
)
const loop = frameLoop(
  inSteps(tickLength, () => {
    const now = performance.now()
    // A move repeats when its key is still down and was pressed at least 200 milliseconds ago.
    // `keys` is declared further down, which works because the loop starts only after that.
    const held = [...since].filter(([direction, begun]) => keys.held(direction) && now - begun >= holding)
    show(tick(game, new Set(held.map(([direction]) => direction)), Math.random))
  }),
)
const keys = followKeys(
  {
    ArrowLeft: 'left',
    a: 'left',
    ArrowRight: 'right',
    d: 'right',
    ArrowDown: 'drop',
    s: 'drop',
    ArrowUp: 'turnRight',
    w: 'turnRight',
    x: 'turnRight',
    z: 'turnLeft',
  },
  (direction) => {
    // Has to come before the time is noted: a press that begins the game goes through `enter`,
    // which clears `since`, and one that ends it must leave nothing held.
    press(direction)
    // Of left and right the later press wins, even if the other key is still down.
    if (direction === 'left') since.delete('right')
    if (direction === 'right') since.delete('left')
    // Turns aren't noted, so a key that stays down turns the piece just once.
    if (phase === 'playing' && !direction.startsWith('turn')) since.set(direction, performance.now())
  },
)

const controls: Record<string, Move> = {
  'up-arrow': 'turnRight',
  'down-arrow': 'drop',
  'left-arrow': 'left',
  'right-arrow': 'right',
}
for (const [id, direction] of Object.entries(controls)) {
  // A finger is answered when it comes, not when it goes; a click without one is that of a key.
  element(id).addEventListener('pointerdown', ({ button }) => button === 0 && press(direction))
  element(id).addEventListener('click', ({ detail }) => detail === 0 && press(direction))
}
element('start').addEventListener('click', begin)
element('again').addEventListener('click', begin)
element('play-button').addEventListener('click', () => {
  if (phase === 'before') begin()
  else if (phase === 'after') shake(element('again'))
  else enter(phase === 'playing' ? 'paused' : 'playing')
})
element('btn-next').addEventListener('click', () => wear(themeAfter(theme)))
wear(theme)
enter('before')
element('start').focus()

function wear(next: ThemeName) {
  theme = next
  // drawAll is handed on as well as called below, so the new theme shows at once.
  pictures = picturesOf(themes[theme], drawAll)
  drawAll()
}

function drawAll() {
  landed.draw()
  falling.draw()
}

function begin() {
  // The old game is handed over, so that its best score lives on.
  show(newGame(columns, rows, Math.random, game))
  enter('playing')
}

/** The first press begins the first game. */
function press(direction: Move) {
  // Both lines can apply: after begin the phase is `playing`, and the same press already moves the
  // first piece. When paused or over, a press does nothing.
  if (phase === 'before') begin()
  if (phase === 'playing') show(move(game, direction))
}

function show(next: Game) {
  const before = game
  game = next
  // Compared by identity: this relies on move and tick giving back the same object when nothing
  // has changed.
  if (game.piece !== before.piece) falling.draw()
  // While a piece just falls, the board stays the same object, and the scores and the end needn't
  // be looked at.
  if (game.board === before.board) return
  landed.draw()
  showScores()
  // Or the next piece would fly on at once.
  for (const direction of since.keys()) since.set(direction, performance.now())
  if (game.over) {
    enter('after')
    element('again').focus()
    // Not waited for: the page goes on while the score is being saved.
    void saveEntry(game.best)
  }
}

function showScores() {
  element('best').textContent = String(game.best)
  element('score').textContent = String(game.score)
}

function enter(next: Phase) {
  phase = next
  field.dataset['phase'] = phase
  // A key held across a pause doesn't repeat until it is pressed again.
  since.clear()
  if (phase === 'playing') loop.start()
  else loop.stop()
  element('play-button').classList.toggle('active', phase === 'playing')
}
