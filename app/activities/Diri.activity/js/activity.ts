import { getYeffColor } from 'vorla-web/activity/activity'
import { dotBoard } from 'vorla-web/dots/board'
import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { isSolved, newGame, nextGame, play, smallest, solve, type Game } from './game'
import { fromSaved, toSaved } from './saved'

const smilingTime = 2000

const l10n = createL10n()
const byId = (id: string) => document.getElementById(id)!
const board = dotBoard(byId('actualcanvas'), {
  press: (place) => isSolved(game.dots) || show(play(game, place)),
  name: (dot) => l10n.get('Dot', dot),
})
let colours: string[] = []
getYeffColor((_, { stroke, fill }) => (colours = [stroke, fill]))

let game = newGame(smallest, smallest, Math.random)
let smiling: ReturnType<typeof setTimeout> | undefined

fullScreen()
await startPage<unknown>({
  l10n,
  restore(saved) {
    const stored = fromSaved(saved)
    if (!stored) throw new Error('No game')
    game = isSolved(stored.dots) ? nextGame(stored, Math.random) : stored
  },
  save: () => toSaved(game),
  tour: [
    { key: 'TutoExplain' },
    { element: '#actualcanvas', position: 'top', key: 'TutoBoard' },
    { element: '#diri-count', key: 'TutoCount' },
    { element: '#new-game-button', key: 'TutoNew' },
    { element: '#size-button', key: 'TutoSize' },
    { element: '#solve-button', key: 'TutoSolve' },
  ],
})

const sizes = new ChoicePalette(byId('size-button'), null, {
  event: 'size',
  items: ['four', 'five', 'six', 'seven'].map((name, index) => {
    const size = smallest + index
    const id = `${name}-button`
    return { id, value: size, label: l10n.get(`${id}.title`), icon: `icons/${size}x${size}.svg` }
  }),
  layout: 'pictures',
})
sizes.addEventListener('size', () => show(newGame(sizes.value!, sizes.value!, Math.random)))
byId('new-game-button').addEventListener('click', () => show(nextGame(game, Math.random)))
byId('solve-button').addEventListener('click', () => isSolved(game.dots) || show(solve(game)))
show(game)

function show(next: Game) {
  game = next
  const { dots, turns, line } = game
  const solved = isSolved(dots)
  board.show(dots, colours, solved)
  byId('turnno').textContent = String(turns)
  byId('fliptext').style.borderColor = line
  sizes.select(dots.length, true)
  byId('size-button').style.backgroundImage = `url(icons/${dots.length}x${dots.length}.svg)`
  clearTimeout(smiling)
  if (solved) smiling = setTimeout(() => show(nextGame(game, Math.random)), smilingTime)
}
