/*
 * Builds the page in the order its parts need each other: solids, view, game, then the saved
 * board. Toolbar, pointer, sharing and tilt are bound to that same game only after `startPage` is
 * done. Toolbar and pointer hold one `hand` object, which is read anew at each press on the board.
 */
import { createUUID } from 'vorla-web/datastore'
import { environment } from 'vorla-web/env'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { needSolids } from 'vorla-web/kit/solids'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { isBoard } from './boards'
import { BoardView } from './boardview'
import { fromEntries, type Saved } from './entries'
import { Game } from './game'
import { newDie, playWith, type Hand } from './hand'
import { shareBoard } from './sharing'
import { followTilt } from './tilt'
import { bindToolbar } from './toolbar'
import { tour } from './tour'

const element = <E extends HTMLElement = HTMLButtonElement>(id: string) => document.getElementById(id) as E

const l10n = createL10n()
const canvas = element<HTMLCanvasElement>('board')
const view = await needSolids(element('game-container'), () => new BoardView(canvas))
const game = new Game(view, element('roll'))
await startPage<Saved>({
  l10n,
  restore(saved) {
    // An empty list or a null board passes; `isBoard` below makes null of both, as of an unknown
    // name, and then no board is laid.
    if (!Array.isArray(saved) || typeof (saved[0] ?? '') !== 'string')
      throw new Error('There is no board in it')
    const [board, ...dice] = saved
    // Saved entries carry no id, so each die gets a new one here.
    game.layOut(isBoard(board) ? board : null, fromEntries(dice, createUUID))
  },
  save: () => game.save(),
  tour,
})

const { fill, stroke } = environment().user?.colorvalue ?? { fill: '#ffffff', stroke: '#ffffff' }
const hand: Hand = { kind: 'cube', look: 'plain', colour: fill, ink: stroke }
canvas.ariaLabel = l10n.get('Board')
fullScreen({ content: 'game-container' })
bindToolbar(hand, game, view, l10n)
playWith(hand, canvas, game, view)
shareBoard(game, new PresencePalette(element('network-button')))
followTilt(element('sensor-button'), (gravity) => game.tilt(gravity))
// Nothing waits for this. Plain and numbered cubes have different materials, so one of each is
// prepared.
void view.prepare([newDie(hand, 'cube'), newDie({ ...hand, look: 'numbers' }, 'cube')])
