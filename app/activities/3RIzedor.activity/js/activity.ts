import { createUUID } from 'vorla-web/datastore'
import { environment } from 'vorla-web/env'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { followPointer, type Point } from 'vorla-web/kit/pointer'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { isBoard } from './boards'
import { BoardView } from './boardview'
import { anySpin } from './die'
import { fromEntries, type Saved } from './entries'
import { Game } from './game'
import { shareBoard } from './sharing'
import { followTilt } from './tilt'
import { bindToolbar, type Hand } from './toolbar'
import { tour } from './tour'

const element = <E extends HTMLElement = HTMLButtonElement>(id: string) => document.getElementById(id) as E

const l10n = createL10n()
const canvas = element<HTMLCanvasElement>('board')
const view = new BoardView(canvas)
const game = new Game(view, element('roll'))
const { fill, stroke } = environment().user?.colorvalue ?? { fill: '#ffffff', stroke: '#ffffff' }
const hand: Hand = { kind: 'cube', look: 'plain', colour: fill, ink: stroke }

await startPage<Saved>({
  l10n,
  restore(saved) {
    if (!Array.isArray(saved)) throw new Error('There is no board in it')
    const [board, ...dice] = saved
    game.layOut(isBoard(board) ? board : null, fromEntries(dice, createUUID))
  },
  save: () => game.save(),
  tour: () => tour(l10n),
})

fullScreen({ content: 'game-container' })
canvas.ariaLabel = l10n.get('Board')
bindToolbar(hand, game, view, l10n)
shareBoard(game, new PresencePalette(element('network-button')))
followTilt(element('sensor-button'), (gravity) => game.tilt(gravity))

/** A finger never holds still: up to here it is a press all the same. */
const hardly = 6
let pressed: Point | null = null
followPointer(canvas, {
  press: (point) => (pressed = point),
  drag(point) {
    if (pressed && Math.hypot(point.x - pressed.x, point.y - pressed.y) > hardly) pressed = null
  },
  release(_, cancelled) {
    if (pressed && !cancelled) useHand(pressed)
  },
})
canvas.addEventListener('keydown', (event) => {
  if (event.repeat || !['Enter', ' '].includes(event.key)) return
  event.preventDefault()
  useHand({ x: canvas.clientWidth / 2, y: canvas.clientHeight / 2 })
})

/** Puts a die where the child presses, or takes the one there away. */
function useHand(point: Point) {
  const { kind, ...paint } = hand
  if (kind === null) {
    const id = view.dieAt(point)
    return id === null ? undefined : game.remove(id)
  }
  const place = view.floorAt(point)
  if (place) game.add({ id: createUUID(), kind, spin: anySpin(), ...paint }, place.x, place.z)
}
