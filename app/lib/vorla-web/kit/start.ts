import { getDatastoreObject, setup } from '../activity/activity'
import { hasWaited, isLeaving, savesAtOnce } from '../activity/stop'
import { environment, getEnvironment, type Environment } from '../env'
import { keepOpen } from '../journal/pending'
import { indexedDB } from '../journal/database'
import type { JournalText, Metadata } from '../journal/types'
import { languageOf, type L10n } from '../l10n'
import { whenLoggedOff } from '../tabs'
import type { TourStep } from '../tour'
import { packAside, unpackAside } from './packaside'
import { pack, unpack } from './packing'
import { onPause } from './pauses'

/** How a state becomes the text of an entry; "raw" keeps texts and plain objects as they are. */
export type Form = 'json' | 'compressed' | 'raw'
type Why = 'new' | 'joining' | 'empty' | 'unreadable'

export interface Start<S> {
  l10n?: L10n
  form?: Form
  /** Puts a stored state on the screen; throws when it is unusable. */
  restore?(state: S, metadata: Metadata): void | Promise<void>
  /** Starts without a stored state. */
  fresh?(why: Why): void | Promise<void>
  /** Reads the state and changes nothing: it is called during play too. Undefined: nothing to keep. */
  save?(): S | undefined | Promise<S | undefined>
  /** Started by the help button. */
  tour?: TourStep[] | (() => TourStep[])
}

/**
 * The frame of an activity's page: texts first, then the stored or a fresh state; saved when the child
 * stops, and quietly when she pauses and whenever the page is hidden or closed.
 */
export async function startPage<S>(start: Start<S>): Promise<Environment> {
  setup()
  const stored = readStored()
  const started = await new Promise<Environment>((resolve) => getEnvironment((_, env) => resolve(env)))
  if (start.l10n) await localize(start.l10n, languageOf(started))
  await openEntry(start, stored)
  if (start.save) keepSaving(start.save, start.form)
  if (start.tour) bindHelpButton(start.tour)
  return started
}

/** Restores the stored state of the page's own entry, or starts afresh. */
export async function openEntry<S>(
  { form = 'json', restore, fresh }: Pick<Start<S>, 'form' | 'restore' | 'fresh'>,
  stored = readStored(),
): Promise<'restored' | Why> {
  const startAfresh = async (why: Why) => {
    await fresh?.(why)
    return why
  }
  const found = await stored
  if (!found) return startAfresh(environment().sharedId ? 'joining' : 'new')
  if (found.unreadable) return startAfresh('unreadable')
  if (found.text === null || found.text === '') return startAfresh('empty')
  const entry = getDatastoreObject()
  try {
    await restore?.((await decode(found.text, form)) as S, found.metadata)
    entry.accept()
    return 'restored'
  } catch (reason) {
    entry.refuse(reason)
    return startAfresh('unreadable')
  }
}

/** Writes the state into the page's own entry; false when it could not be stored. */
export function saveEntry(state: unknown, form: Form = 'json'): Promise<boolean> {
  return write(packed(textOf(state, form)!, form))
}

interface Stored {
  text: JournalText | null
  metadata: Metadata
  unreadable: boolean
}

/** What the entry holds that the page was started with; null without one. */
async function readStored(): Promise<Stored | null> {
  if (!environment().objectId) return null
  const entry = getDatastoreObject()
  entry.restoring = true
  return new Promise((resolve) =>
    entry.loadAsText((error, metadata, text) =>
      resolve({ text, metadata: metadata ?? {}, unreadable: error !== null }),
    ),
  )
}

function localize(l10n: L10n, language: string): Promise<void> {
  return new Promise((resolve) => {
    window.addEventListener('localized', () => {
      l10n.updateDocument()
      resolve()
    })
    void l10n.init(language)
  })
}

/** So many letters are packed before anybody notices. Packed, a third of them is left. */
const quick = 1_000_000

/** Stores the state, if it has changed: when the child stops or pauses, and when the page is hidden or closed. */
export function keepSaving<S>(save: NonNullable<Start<S>['save']>, form: Form = 'json'): void {
  let begun = 0
  let latest = 0
  /** The newest state, and the one that the journal holds. */
  let reached = ''
  let kept: string | null = null
  let isPacking = false
  // A page that is being closed has no time to open the database.
  indexedDB.load()

  // Up to the first `await` it runs at once: a page that is being closed has no later.
  async function saveState(atOnce: boolean) {
    const turn = ++begun
    const state = save()
    const text = textOf(state instanceof Promise ? await state : state, form)
    if (turn < latest) return // it took long: a newer state is there already
    latest = turn
    if (text === undefined) return
    reached = comparable(text)
    if (reached === kept) return
    if (atOnce || form !== 'compressed' || reached.length < quick) await store(reached, packed(text, form))
    else if (!isPacking) void keepOpen(packBeside(), { slow: true })
  }

  /** With many photos. She goes on meanwhile, or takes back what she has changed. */
  async function packBeside() {
    isPacking = true
    try {
      while (reached !== kept) {
        const [text, before] = [reached, kept]
        const entryText = await packAside(text)
        if (reached === kept || kept !== before) continue // a newer state is stored already
        if (!(await store(text, entryText))) return
      }
    } finally {
      isPacking = false
    }
  }

  async function store(state: string, entryText: JournalText): Promise<boolean> {
    kept = state
    const isStored = await write(entryText)
    if (!isStored) kept = null
    return isStored
  }

  const saveNow = (atOnce = false) => {
    if (!isLeaving()) void keepOpen(saveState(atOnce))
  }
  // It comes when the page's own handlers of the stop button have run.
  window.addEventListener('activityStop', () => saveNow(hasWaited()))
  savesAtOnce()
  window.addEventListener('pagehide', () => saveNow(true))
  // Photos that the database gets only then come too late for the next page, or never. This is a moment earlier.
  window.addEventListener('beforeunload', () => saveNow(true))
  const endPause = onPause(() => saveNow())
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') saveNow(true)
  })
  // That puts her journal away: what she did last here follows, before another child comes.
  whenLoggedOff(() => setTimeout(() => (endPause() || isPacking) && saveNow(true), 500))
}

function bindHelpButton(tour: NonNullable<Start<unknown>['tour']>) {
  document.getElementById('help-button')?.addEventListener('click', async () => {
    const { startTour } = await import('../tour')
    // A narrow window has no room for every button.
    startTour(typeof tour === 'function' ? tour() : tour, { drop: 'unseen' })
  })
}

/** Undefined when there is nothing to keep. */
const textOf = (state: unknown, form: Form): JournalText | undefined =>
  form === 'raw' ? (state as JournalText | undefined) : JSON.stringify(state)

const packed = (text: JournalText, form: Form): JournalText =>
  form === 'compressed' && typeof text === 'string' ? pack(text) : text

async function decode(text: JournalText, form: Form): Promise<unknown> {
  if (form === 'raw' || typeof text !== 'string') return text
  if (form === 'json') return JSON.parse(text)
  return JSON.parse(text.length < quick / 3 ? unpack(text) : await unpackAside(text))
}

const comparable = (text: JournalText): string => (typeof text === 'string' ? text : JSON.stringify(text))

function write(text: JournalText): Promise<boolean> {
  console.log('writing...')
  const entry = getDatastoreObject()
  entry.setDataAsText(text)
  return new Promise((resolve) =>
    entry.save((error) => {
      console.log(error === null ? 'write done.' : 'write failed.')
      resolve(error === null)
    }),
  )
}
