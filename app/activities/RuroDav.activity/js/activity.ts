/*
 * Wires the page together: one Game draws on the canvas, startPage restores, starts and saves it,
 * and the restart button and shareGame act on that same game.
 */
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { Game, type Stage } from './game'
import { shareGame } from './sharing'

const element = (id: string) => document.getElementById(id)!

const l10n = createL10n()
const canvas = element('maze') as HTMLCanvasElement
const game = new Game(canvas)
await startPage<Stage>({
  l10n,
  restore: (saved) => game.restore(saved),
  // Who joins gets no maze here; otherwise restart() begins with the first size.
  fresh: (why) => (why === 'joining' ? undefined : game.restart()),
  save: () => game.save(),
  tour: [
    { key: 'TutoExplain' },
    { element: '#maze', position: 'top', key: 'TutoCanvas' },
    { element: '#network-button', position: 'bottom', key: 'TutoNetwork' },
    { element: '#restart-button', position: 'bottom', key: 'TutoRestart' },
  ],
})

// From here on the code runs only when startPage has settled, because of the await above.
canvas.ariaLabel = l10n.get('Maze')
fullScreen({ toolbar: 'clear' })
element('restart-button').addEventListener('click', () => game.restart())
shareGame(game, new PresencePalette(element('network-button')), element('waiting'), l10n)
