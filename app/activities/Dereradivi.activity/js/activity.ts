import { getYeffColor } from 'vorla-web/activity/activity'
import { dotBoard } from 'vorla-web/dots/board'
import { colorize } from 'vorla-web/graphics/icon'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { shake } from 'vorla-web/kit/shake'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { colourSets, kinds, newGame, press, type ColourSet, type Game } from './game'
import { fromSaved, toSaved } from './saved'

const colours: Record<ColourSet, string[]> = {
  buddy: [],
  rainbow: [
    '#FFFFFF',
    '#000000',
    '#FF0000',
    '#FF8000',
    '#FFFF00',
    '#00FF00',
    '#00FFFF',
    '#0000FF',
    '#FF00FF',
  ],
}

const l10n = createL10n()
const button = (name: string) => document.getElementById(`${name}-button`)!
const place = document.getElementById('actualcanvas')!
getYeffColor((_, pair) => {
  colours.buddy = ['#FFFFFF', '#000000', pair.fill, pair.stroke]
  colorize(button('buddy'), pair)
})
const board = dotBoard(place, {
  press(dot) {
    if (game.solved) shake(button(game.kind))
    else show(press(game, dot))
  },
  name: (dot) => l10n.get('Dot', dot),
})

let game = newGame({ kind: 'horizontal', set: 'buddy', robot: false }, Math.random)

fullScreen()
await startPage<unknown>({
  l10n,
  restore(saved) {
    const stored = fromSaved(saved)
    if (!stored) throw new Error('No game')
    game = stored
  },
  save: () => toSaved(game),
  tour: [
    { key: 'TutoExplain' },
    { element: '#buddy-button', key: 'TutoBuddy' },
    { element: '#rainbow-button', key: 'TutoRainbow' },
    { element: '#horizontal-button', key: 'TutoHorizontal' },
    { element: '#vertical-button', key: 'TutoVertical' },
    { element: '#bilateral-button', key: 'TutoBilateral' },
    { element: '#robot-button', key: 'TutoRobot' },
    { element: '#actualcanvas', position: 'top', key: 'TutoCanvas' },
  ],
})

const sets = Object.keys(colourSets) as ColourSet[]
for (const set of sets)
  button(set).addEventListener('click', () => show(newGame({ ...game, set }, Math.random)))
for (const kind of kinds)
  button(kind).addEventListener('click', () => show(newGame({ ...game, kind }, Math.random)))
button('robot').addEventListener('click', () => show({ ...game, robot: !game.robot }))
show(game)

function show(next: Game) {
  game = next
  const { dots, kind, set, robot, solved } = game
  board.show(dots, colours[set], solved)
  place.dataset['mirror'] = kind
  for (const each of sets) mark(each, each === set)
  mark('robot', robot)
  button('robot').title = l10n.get(robot ? 'robot-button-off.title' : 'robot-button.title')
}

function mark(name: string, on: boolean) {
  button(name).classList.toggle('active', on)
  button(name).ariaPressed = String(on)
}
