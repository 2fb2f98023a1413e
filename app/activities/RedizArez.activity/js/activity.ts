import { environment } from 'vorla-web/env'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { exportToJournal } from 'vorla-web/kit/journal'
import { needSolids } from 'vorla-web/kit/solids'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import { showLeaderboard, showMessage } from './board'
import { Figure } from './figure'
import { Play, type Screen } from './play'
import { fromSaved, toSaved, type Saved } from './saved'
import { playTogether } from './together'
import { bindToolbar } from './toolbar'
import { tour } from './tour'

const element = <E extends HTMLElement = HTMLButtonElement>(id: string) => document.getElementById(id) as E

const l10n = createL10n()
const canvas = element<HTMLCanvasElement>('figure')
const figure = await needSolids(element('canvas'), () => new Figure(canvas))
const messageTime = 3000
let showChoices = () => {}

/** As it stands alone; inside a sentence its first letter is small. */
function title(key: string): string {
  const text = l10n.get(key)
  return text.charAt(0).toUpperCase() + text.slice(1)
}

const screen: Screen = {
  get seat() {
    return figure.seat
  },
  async show(model) {
    canvas.ariaBusy = 'true'
    try {
      const shown = await figure.show(model)
      if (shown) canvas.ariaBusy = 'false'
      return shown
    } catch (error) {
      canvas.ariaBusy = 'false'
      throw error
    }
  },
  dress: (list, marks) => figure.dress(list, marks),
  lookAt(part) {
    figure.lookAt(part)
    element('orientation-buttons').hidden = true // the tour leads
  },
  lookAtAll() {
    figure.lookAtAll()
    element('orientation-buttons').hidden = false
  },
  say: (key) => showMessage(title(key), messageTime),
  ask: (key, name) => showMessage(l10n.get(key, { name: l10n.get(name) })),
  silence: () => showMessage(null),
  label: (name) => notice(title(name), { ms: 2000, replace: true }),
  update() {
    showChoices()
    showLeaderboard(play.others && play.mode === 2 ? play.players : null)
  },
}
const play = new Play(screen, !!environment().sharedId)
figure.onPress = (mesh) => play.press(mesh)

await startPage<Saved>({
  l10n,
  restore(saved) {
    const { model, paints, seat } = fromSaved(saved)
    play.paints = paints
    play.model = model
    figure.seat = seat
  },
  save: () => toSaved({ model: play.model, paints: play.paints, seat: figure.seat }),
  tour,
})

canvas.ariaLabel = l10n.get('Figure')
fullScreen()
showChoices = bindToolbar(play, figure, l10n)
playTogether(play, new PresencePalette(element('network-button')), () => void play.show(play.model))
element('image-button').addEventListener('click', () => {
  void exportToJournal({
    text: figure.photograph(),
    mimetype: 'image/jpeg',
    title: l10n.get(`ImageTitle-${play.model}`),
    done: l10n.get('ImageSaved'),
  })
})
// Who joins gets the body of the others.
if (!environment().sharedId) await play.show(play.model)
