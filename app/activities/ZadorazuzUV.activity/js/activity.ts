/*
 * Runs a mind map page: a shared board holds ideas and links, a view draws them and reports
 * presses and moves, and a bar edits the current idea. Presses, moves and edits turn into steps
 * for board.change, and the board's onChange runs show(), which repaints view, bar and step
 * buttons from board.things. The current idea, its mark and the mode are module variables that
 * these callbacks share. The bar is made once the texts have arrived, so code that uses it allows
 * for null.
 */
import { boardButtons, button } from 'vorla-web/board/buttons'
import { sharedBoard, type SharedBoard } from 'vorla-web/board/shared'
import { boardView, type Place } from 'vorla-web/board/view'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { exportToJournal } from 'vorla-web/kit/journal'
import { shake } from 'vorla-web/kit/shake'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { say } from 'vorla-web/texts'
import { draw, style } from './drawing'
import { ideaBar } from './ideabar'
import { addIdea, change, ideaOf, isLink, link, newIdea, takeAway, type Idea, type Link } from './ideas'
import { form, fromRecord, toRecord } from './record'
import { tour } from './tour'

type Mode = 'nodetext' | 'link' | 'delete'

const l10n = createL10n()
/**
 * Listening starts while the module loads, so an event that fires before anything awaits this
 * promise still counts.
 */
const localized = new Promise((resolve) => window.addEventListener('localized', resolve, { once: true }))

let mode: Mode = 'nodetext'
/** The next idea is linked to it. */
let current: string | null = null
/** Whether its border and the bar show that. */
let marked = false

/** Between two letters a child may think for so long. */
const thinkingTime = 3000
let lastLetter = -Infinity

const paper = document.getElementById('cy')!
const view = boardView(paper, {
  style,
  draw,
  name: (thing) => (isLink(thing) ? null : thing.text),
  onPress: (id, place) => press[mode](id, place),
  onMoved: (id, place) => board.change(change(board.things, id, place)),
  nearness: 2,
})
const board: SharedBoard<Idea | Link> = sharedBoard<Idea | Link>({
  bundleId: 'org.brenmoor.zadorazuzuv',
  palette: new PresencePalette(button('network')),
  form,
  mostSteps: 30,
  // With the last letter at 10,000 ms, a call at 12,500 still names the current idea, and one at
  // 13,000 gives null.
  writing: () =>
    current && performance.now() - lastLetter < thinkingTime ? { id: current, fields: {} } : null,
  onChange: show,
  async onArrival(content) {
    await localized
    if (!content && board.things.size === 0) beginWithOneIdea()
    else view.lookAtAll()
  },
})
let bar: ReturnType<typeof ideaBar> | null = null
const buttons = boardButtons<Mode>({
  board,
  modes: ['nodetext', 'link', 'delete'],
  onMode: (next) => (mode = next),
  finish: () => choose(null),
  zoom: view.zoom,
})

function show() {
  // A step may have taken the current idea away, so a lost id is dropped before view and bar are
  // told of it.
  if (!ideaOf(board.things, current)) current = null
  view.show(board.things, marked ? current : null)
  bar?.show(marked && mode === 'nodetext' ? ideaOf(board.things, current) : null)
  buttons.showSteps()
}

/**
 * choose(current, false) hides border and bar but keeps the idea as the one that the next new idea
 * is linked to.
 */
function choose(id: string | null, isMarked = id !== null) {
  current = id
  marked = isMarked
  show()
}

function write(id: string) {
  choose(id)
  bar?.write(ideaOf(board.things, id)?.text === l10n.get('YourNewIdea'))
}

const press: Record<Mode, (id: string | null, place: Place) => void> = {
  nodetext(id, place) {
    if (id === null) {
      const added = addIdea(board.things, newIdea(l10n.get('YourNewIdea'), place), current, board.shared)
      board.change(added.step)
      if (board.things.has(added.id)) write(added.id)
    } else if (!ideaOf(board.things, id)) choose(current, false)
    else if (id === current && marked) choose(id, false)
    else write(id)
  },
  link(id) {
    if (!ideaOf(board.things, id)) return
    // The first press picks the source, a second press on it lets go, and a press on another idea
    // joins the two.
    if (current === null || id === current) return choose(id === current ? null : id)
    board.change(link(board.things, current, id!, board.shared))
    choose(null)
  },
  delete: (id) => id !== null && board.change(takeAway(board.things, id)),
}

function nameButtons() {
  buttons.name(l10n, { link: 'linkButtonTitle' })
  bar = ideaBar(l10n, {
    onChange(fields) {
      if ('text' in fields) lastLetter = performance.now()
      if (current) board.change(change(board.things, current, fields))
    },
    onWritten: () => paper.focus(),
  })
}

function beginWithOneIdea() {
  board.begin(new Map([['n1', newIdea(l10n.get('YourNewIdea'), view.middle)]]))
  write('n1')
}

void localized.then(nameButtons)
await startPage<unknown>({
  l10n,
  restore(saved) {
    const map = fromRecord(saved)
    if (!map) throw new Error('No mind map')
    board.begin(map)
    view.lookAtAll()
  },
  fresh(why) {
    // A page that joins others makes no idea here; onArrival adds one if there is neither content
    // nor a thing on the board.
    if (why !== 'joining') beginWithOneIdea()
  },
  save: () => toRecord(board.things),
  tour() {
    const first = [...board.things.keys()].find((id) => ideaOf(board.things, id))
    // The tour points at parts of the bar, which shows only in this mode and with a marked idea,
    // hence the switch and the choice.
    if (mode !== 'nodetext') buttons.switchTo('nodetext')
    choose(current ?? first ?? null)
    return tour
  },
})

for (const name of ['network', 'zoom']) button(name).addEventListener('click', () => choose(current, false))
button('png').addEventListener('click', () => {
  // The mark goes before the picture is taken, or its dashed border would be in it.
  choose(current, false)
  const picture = view.picture('#fff')
  if (!picture) return shake(button('png'))
  void exportToJournal({
    text: picture.url,
    mimetype: 'image/png',
    title: say('picture', { name: 'ZadorazuzUV' }),
    done: l10n.get('MindMapImage'),
  })
})
