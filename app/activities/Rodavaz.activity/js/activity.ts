/*
 * Connects the page's buttons, keys and pointer with the game and its view. The current game is
 * one immutable value in `game`: a command computes the next one, and `show` stores and draws it
 * at once, while `playGroup` lets the view animate the step between the two. Pointer moves and
 * arrow keys go through `look`, which changes just the cursor. Input waits for `startPage`,
 * because the listeners are added after that `await`.
 */
import { dialog } from 'vorla-web/dialog'
import { closedPalette } from 'vorla-web/graphics/palette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { followKeys } from 'vorla-web/kit/keys'
import { shake } from 'vorla-web/kit/shake'
import { startPage } from 'vorla-web/kit/start'
import { redo, undo } from 'vorla-web/kit/undo'
import { createL10n } from 'vorla-web/l10n'
import type { Place } from './board'
import { chosen, isStuck, levels, newGame, play, point, replay, travel, type Game, type Level } from './game'
import { fromSaved, toSaved } from './saved'
import { boardView } from './view'

const l10n = createL10n()
const element = (id: string) => document.getElementById(id)!
/**
 * Places count from 0 but are named from 1: the bottom left block is column 1, row 1.
 */
const view = boardView(element('mainCanvas'), ([column, row], colour) =>
  l10n.get('Block', { column: column + 1, row: row + 1, colour }),
)
/**
 * Made before the page starts, so that there is a game even if nothing is restored.
 */
let game = newGame('easy', Math.random)
/** Tells after a while that nothing is left to play. */
let stuck = 0

fullScreen()
await startPage<unknown>({
  l10n,
  // Throws before `game` is assigned, so an unreadable entry leaves the new game in place.
  restore(saved) {
    const stored = fromSaved(saved)
    if (!stored) throw new Error('No game')
    game = stored
  },
  save: () => toSaved(game),
  // The step about the keyboard is left out in windows lower than 500 pixels, measured at each
  // call.
  tour: () => [
    { key: 'TutoExplain' },
    { element: '#mainCanvas', position: 'top', key: 'HowToPlay' },
    { element: '#new-game', key: 'NewGame' },
    { element: '#replay', key: 'Replay' },
    { element: '#undo', key: 'Undo' },
    { element: '#redo', key: 'Redo' },
    { element: '#easy', key: 'Easy' },
    { element: '#medium', key: 'Medium' },
    { element: '#hard', key: 'Hard' },
    ...(window.innerHeight < 500 ? [] : [{ key: 'KeyboardKeys' }]),
  ],
})

/**
 * Up adds to the row, since rows count from the bottom.
 */
const steps = { left: [-1, 0], right: [1, 0], up: [0, 1], down: [0, -1] } as const
/**
 * Except for `replay`, the keys name these entries too, so a renamed entry needs the same change
 * in the key map and in the id of its button.
 */
const commands = {
  'new-game': () => show(newGame(game.level, Math.random)),
  replay: () => show(replay(game)),
  undo: () => show(travel(game, undo(game.history))),
  redo: () => show(travel(game, redo(game.history))),
  easy: () => show(newGame('easy', Math.random)),
  medium: () => show(newGame('medium', Math.random)),
  hard: () => show(newGame('hard', Math.random)),
}
for (const [id, command] of Object.entries(commands)) element(id).addEventListener('click', command)

followKeys(
  {
    ArrowUp: 'up',
    w: 'up',
    Numpad8: 'up',
    ArrowDown: 'down',
    s: 'down',
    Numpad2: 'down',
    ArrowLeft: 'left',
    a: 'left',
    Numpad4: 'left',
    ArrowRight: 'right',
    d: 'right',
    Numpad6: 'right',
    Enter: 'play',
    ' ': 'play',
    End: 'play',
    Numpad1: 'play',
    q: 'play',
    Home: 'new-game',
    Digit1: 'easy', // not on the keypad, which plays
    Digit2: 'medium',
    Digit3: 'hard',
    PageUp: 'undo',
    PageDown: 'redo',
  },
  (action) => {
    // The casts hold as long as each action in the map is "play", a step or a command.
    if (action === 'play') playGroup()
    else if (action in steps) walk(steps[action as keyof typeof steps])
    else commands[action as keyof typeof commands]()
  },
)

element('mainCanvas').addEventListener('pointermove', (event) => {
  // Touch is left out, or a finger would mark the group before its tap and the first tap would
  // already play.
  if (event.pointerType !== 'touch') look(view.placeOf(event))
})
// A finger hides what it would take: its first tap shows the group, its second plays.
element('canvas').addEventListener('click', (event) => {
  if (closedPalette(event)) return
  const place = view.placeOf(event)
  // Asked before `look` moves the cursor, or the tapped group would always count as seen. Places
  // are new arrays each time, so they are compared as text, such as "3,2".
  const seen = chosen(game).some((each) => String(each) === String(place))
  look(place)
  // After a win the board is empty, so each click that gets here ends in `refuse`.
  if (chosen(game).length === 0) refuse(event.target as Element)
  else if (seen || event.pointerType !== 'touch') playGroup()
})
show(game)

function show(next: Game) {
  // Without this, the message about a board that was just undone or replaced could still appear.
  clearTimeout(stuck)
  game = next
  view.show(game)
  for (const level of Object.keys(levels) as Level[]) {
    element(level).classList.toggle('active', level === game.level)
    element(level).ariaPressed = String(level === game.level)
  }
}

/**
 * The cursor rests while blocks fall, because the view's sizes and marks still belong to the
 * earlier board.
 */
function look(place: Place) {
  if (game.won !== null || view.moving) return
  game = point(game, place)
  view.mark(game)
}

/**
 * Steps over the edge need no check here: `point` then returns the game unchanged.
 */
const walk = ([across, up]: Place) => look([game.cursor[0] + across, game.cursor[1] + up])

/** Too few blocks touch each other here, or all are gone. */
function refuse(pressed: Element) {
  if (game.won !== null) shake(element('new-game'))
  else if (pressed.matches('.block')) shake(pressed)
}

function playGroup() {
  if (view.moving || chosen(game).length === 0) return
  // The view needs the earlier game to know which blocks go; `game` itself is already the new one
  // while they fall.
  const before = game
  game = play(game)
  view.move(before, game)
  // The second's delay outlasts the fall of the blocks, so the last move is seen before the
  // message.
  if (isStuck(game)) stuck = window.setTimeout(tellStuck, 1000)
}

function tellStuck() {
  const content = document.createElement('div')
  content.id = 'stuck'
  const button = Object.assign(document.createElement('button'), {
    className: 'continue',
    textContent: l10n.get('Continue'),
    onclick: () => box.close(),
  })
  content.append(l10n.get('StuckMessage'), button)
  const box = dialog({ content, width: '60%', background: '#000', closeButton: false })
  button.focus()
}
