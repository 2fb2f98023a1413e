import { boardButtons, button } from 'vorla-web/board/buttons'
import { sharedBoard, type SharedBoard } from 'vorla-web/board/shared'
import { put, remove } from 'vorla-web/board/steps'
import { boardView, type Place } from 'vorla-web/board/view'
import { createUUID } from 'vorla-web/datastore'
import { ColorPalette } from 'vorla-web/graphics/colorpalette'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields, type Fields } from 'vorla-web/kit/checks'
import { exportToJournal } from 'vorla-web/kit/journal'
import { shake } from 'vorla-web/kit/shake'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { keepCursorInText } from 'vorla-web/richtext/letterpalettes'
import { say } from 'vorla-web/texts'
import { boxOf, moveBackground, showBackground } from './background'
import { draw, style } from './drawing'
import {
  change,
  formOn,
  fromRecord,
  noBackground,
  readBackground,
  toRecord,
  type Background,
  type Note,
} from './notes'
import { startFirstTour, tour } from './tours'
import { noteField } from './writing'

type Mode = 'nodetext' | 'delete'

/** Where two have written on one note, the second sentence gets its own beside it. */
const aside = 220
const colours = ['#FFF29F', '#FFCBA6', '#81FFC4', '#FFB7F9', '#C39AFF', '#9AFAFF']

const l10n = createL10n()
const localized = new Promise((resolve) => window.addEventListener('localized', resolve, { once: true }))
const paper = document.getElementById('cy')!

let mode: Mode = 'nodetext'
let background: Background = noBackground
/** Of the notes that she makes. */
let colour = 'rgb(255, 242, 159)'

const writing = document.querySelector<HTMLTextAreaElement>('#textvalue')!
const field = noteField(writing, () => {
  finish()
  paper.focus()
})
const view = boardView<Note>(paper, {
  style,
  draw,
  name: ({ text }) => text,
  onPress: (id, place) => press[mode](id, place),
  beneath: () => boxOf(background),
  onGrab: finish,
  onMoved: (id, place) => board.change(change(board.things, id, place)),
  onLook(look, resized) {
    // The keyboard of a tablet makes the window lower as soon as she begins to write.
    const written = resized && board.things.get(field.id ?? '')
    if (written) field.place(written, look)
    else finish()
    moveBackground(background, look)
  },
})
const board: SharedBoard<Note> = sharedBoard<Note>({
  bundleId: 'org.brenmoor.dedarovarod',
  palette: new PresencePalette(button('network')),
  form: formOn(() => background),
  mostSteps: 31,
  writing: unfinished,
  onReplaced: (theirs, { text }) => text !== undefined && layBeside(theirs),
  onChange: show,
  async onArrival(content) {
    await localized
    if (content) await layAsSent(fields(content['data']), content)
    if (!content && board.things.size === 0) beginWithOneNote()
    else if (field.id === null) view.lookAtAll() // a look elsewhere would close the note on which she writes
  },
  onOther(content) {
    const { action, data } = content
    if (action === 'updateBackgroundColor') void layAsSent({ background_color: data }, content)
    if (action === 'updateBackgroundImage') void layAsSent({ background_image: data }, content)
  },
})
const buttons = boardButtons<Mode>({
  board,
  modes: ['nodetext', 'delete'],
  onMode: (next) => (mode = next),
  finish,
  zoom: view.zoom,
})

function show() {
  const note = board.things.get(field.id ?? '')
  if (note) field.follow(note, view.look)
  else field.close()
  view.show(board.things, field.id)
  buttons.showSteps()
}

/** What she is writing, and only she can see. */
function unfinished() {
  const { id, written } = field
  return id === null || written === null ? null : { id, fields: { text: written } }
}

/** What she has written stands on the note from now on. */
function finish() {
  const { id, found } = field
  if (id === null) return
  const written = unfinished()
  field.close()
  const note = board.things.get(id)
  if (!note || !written) show()
  else if (note.text === found) board.change(change(board.things, id, written.fields))
  else layBeside({ ...note, ...written.fields })
}

const layBeside = (note: Note) => board.change([put(createUUID(), { ...note, x: note.x + aside })])

function write(id: string) {
  const note = board.things.get(id)!
  field.open(id, note, view.look, note.text === l10n.get('YourNewIdea'))
  show()
}

const press: Record<Mode, (id: string | null, place: Place) => void> = {
  nodetext(pressed, place) {
    finish()
    const id = pressed ?? createUUID()
    if (!pressed) board.change([put(id, { text: l10n.get('YourNewIdea'), colour, ...place })])
    if (board.things.has(id)) write(id)
  },
  delete: (id) => id !== null && board.change([remove(board.things, id)]),
}

function lay(next: Background): Promise<void> {
  background = next
  moveBackground(background, view.look)
  return showBackground(background)
}

/** The others send how far the board was pushed away from the picture. */
function layAsSent({ background_image, background_color }: Fields, { x_shift, y_shift }: Fields) {
  const { x, y, ...look } = readBackground(background_image, background_color, x_shift, y_shift)
  return lay({ ...look, x: -x, y: -y })
}

async function chooseBackground() {
  finish()
  const { chooseBackground: choose } = await import('./choosing')
  const chosen = await choose(l10n)
  if (!chosen) return
  const { pan, zoom } = view.look
  const corner = { x: Math.round(-pan.x / zoom), y: Math.round(-pan.y / zoom) }
  const laid = lay({ ...noBackground, ...chosen, ...corner })
  const content = background.image
    ? { action: 'updateBackgroundImage', data: background.image, x_shift: -corner.x, y_shift: -corner.y }
    : { action: 'updateBackgroundColor', data: background.colour }
  board.send(content)
  await laid
  view.lookAtAll() // a map is seen as a whole
}

function nameButtons() {
  buttons.name(l10n, { color: 'noteColorTitle', 'background-image': 'BackgroundChangeTitle' })
  writing.ariaLabel = l10n.get('YourNewIdea')
  const palette = new ColorPalette(button('color'), button('color').title, { colours, tint: true })
  palette.setColor(colour, true)
  palette.addEventListener('colorChange', () => {
    colour = palette.getColor()
    if (field.id) board.change(change(board.things, field.id, { colour }))
  })
}

function beginWithOneNote() {
  press.nodetext(null, view.middle)
}

keepCursorInText()
void localized.then(nameButtons)
const { help } = await startPage<unknown>({
  l10n,
  async restore(saved) {
    const record = fromRecord(saved)
    if (!record) throw new Error('No board')
    board.begin(record.notes)
    await lay(record.background)
    view.lookAtAll()
  },
  fresh(why) {
    if (why !== 'joining') beginWithOneNote()
  },
  save() {
    const written = unfinished()
    const note = written && board.things.get(written.id)
    const notes = new Map(board.things)
    if (note) notes.set(written.id, { ...note, ...written.fields })
    return toRecord(notes, background)
  },
  tour,
})

button('stop').addEventListener('click', finish)
window.addEventListener('pagehide', finish)
button('background-image').addEventListener('click', () => void chooseBackground())
button('png').addEventListener('click', async () => {
  finish()
  const { boardPicture } = await import('./picture')
  const text = await boardPicture(view.picture(), background)
  if (!text) return shake(button('png'))
  const done = l10n.get('NotesSaved')
  await exportToJournal({
    text,
    mimetype: 'image/png',
    title: say('picture', { name: 'Ruzare Vevuz' }),
    done,
  })
})
if (help) setTimeout(startFirstTour, 500)
