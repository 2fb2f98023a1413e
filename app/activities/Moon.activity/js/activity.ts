import { storedFields } from 'vorla-web/kit/checks'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { exportToJournal } from 'vorla-web/kit/journal'
import { startPage } from 'vorla-web/kit/start'
import { drawingSurface } from 'vorla-web/kit/surface'
import { createL10n } from 'vorla-web/l10n'
import { say } from 'vorla-web/texts'
import { factsOf } from './facts'
import { drawGrid } from './grid'
import { moonAt } from './moon'
import { drawMoon } from './moonpicture'
import { tour } from './tour'

/** What the journal keeps. */
interface View {
  showGrid: boolean
  showSouth: boolean
}

const l10n = createL10n()
const canvas = document.querySelector<HTMLCanvasElement>('#moon')!
const panel = document.getElementById('panel-left')!
const buttons = {
  showGrid: document.getElementById('toggle-grid-button')!,
  showSouth: document.getElementById('toggle-hemisphere-button')!,
  saveImage: document.getElementById('save-image-button')!,
}
let view: View = { showGrid: false, showSouth: false }
let moon = moonAt(Date.now())

const photograph = new Image()
photograph.src = 'images/moon.jpg'

const picture = drawingSurface(canvas, ({ context, width: size }) => {
  context.save()
  if (view.showSouth) {
    context.translate(size, size)
    context.rotate(Math.PI)
  }
  drawMoon({ context, size }, photograph, moon)
  context.restore()
  if (!view.showGrid) return
  const texts = {
    compass: l10n.get(view.showSouth ? 'SNWE' : 'NSEW'),
    longitude: l10n.get('Longitude'),
    latitude: l10n.get('Latitude'),
  }
  drawGrid({ context, size }, texts)
})

function show(next: View) {
  view = next
  for (const option of ['showGrid', 'showSouth'] as const) {
    buttons[option].classList.toggle('active', view[option])
    buttons[option].ariaPressed = String(view[option])
  }
  picture.draw()
}

function refresh() {
  moon = moonAt(Date.now())
  picture.draw()
  const facts = factsOf(moon, l10n.getLanguage(), l10n.get)
  facts.forEach(([label, value], index) => {
    const line = panel.children[index] ?? panel.appendChild(document.createElement('p'))
    if (line.textContent === label + value) return // what a child has marked stays marked
    const words = document.createElement('span')
    words.textContent = value
    line.replaceChildren(label, words)
  })
}

photograph.addEventListener('load', () => picture.draw())
fullScreen()
await startPage<unknown>({
  l10n,
  form: 'raw',
  restore(saved) {
    const { showGrid, showSouth } = storedFields(saved)
    show({ showGrid: showGrid === true, showSouth: showSouth === true })
  },
  save: () => view,
  tour,
})
buttons.showGrid.title = l10n.get('ToggleGrid')
buttons.showSouth.title = l10n.get('ToggleHemisphere')
buttons.saveImage.title = l10n.get('SaveImage')
refresh()
setInterval(refresh, 5000)

buttons.showGrid.addEventListener('click', () => show({ ...view, showGrid: !view.showGrid }))
buttons.showSouth.addEventListener('click', () => show({ ...view, showSouth: !view.showSouth }))
buttons.saveImage.addEventListener('click', () =>
  exportToJournal({
    text: canvas.toDataURL('image/jpeg', 1),
    mimetype: 'image/jpeg',
    title: say('picture', { name: l10n.get('Moon') }),
    done: l10n.get('MoonImageSaved'),
  }),
)
