import { environment } from 'vorla-web/env'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { exportToJournal } from 'vorla-web/kit/journal'
import { followPointer } from 'vorla-web/kit/pointer'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { shareActivity } from './collaboration'
import { compress, decompress, type Picture } from './messages'
import { PaintApp } from './paintApp'
import { imageOf, Surface } from './surface'
import { initGui } from './toolbar'
import { tour } from './tour'

const element = <E extends HTMLElement = HTMLButtonElement>(id: string) => document.getElementById(id) as E

const l10n = createL10n()
const surface = new Surface(element<HTMLCanvasElement>('paint-canvas'))
const undo = element('undo-button')
const redo = element('redo-button')
const app = new PaintApp(surface, { undo, redo })
app.isHost = !environment().sharedId
undo.disabled = redo.disabled = !app.isHost
app.startHistory()
window.addEventListener('resize', () => app.fillWindow())

const { user } = await startPage<Picture>({
  l10n,
  async restore(stored) {
    if (!app.isHost) return // The others have the picture.
    const picture = decompress(stored)
    if (!picture) throw new Error('There is no picture in it')
    const { src, width, height } = picture
    surface.replace(await imageOf(src), { left: 0, top: 0, width, height })
    surface.touched = false
    app.startHistory()
  },
  save: () => (surface.touched ? compress(app.picture()) : undefined),
  tour,
})

initGui(app, l10n)
followPointer(surface.canvas, {
  press: (point) => app.modes[app.mode].onMouseDown({ point }),
  drag: (_, way) => way.forEach((point) => app.modes[app.mode].onMouseDrag({ point })),
  release: (point) => app.modes[app.mode].onMouseUp({ point }),
  impatient: () => app.mode === 'Text',
})
shareActivity(app, new PresencePalette(element('network-button')))

element('save-image-button').addEventListener('click', () =>
  exportToJournal({
    text: surface.toDataURL(),
    mimetype: 'image/png',
    title: l10n.get('PaintBy', { name: user?.name ?? '' }),
    done: l10n.get('PaintImageSaved'),
  }),
)
