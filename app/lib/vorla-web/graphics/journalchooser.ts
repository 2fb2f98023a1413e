/*
 * Shows a dialog in which the user picks a journal entry, or something from another source, and
 * delivers the result as a promise or through a callback. Each opening rebuilds the module's list
 * of sources, makes a button for each, wires them up and activates the journal first. From then
 * on, events go to whichever source is active. Closing in any of the ways handled here runs
 * through the opening's `finish`, which lets the active source clean up before the dialog closes
 * and the promise resolves.
 */
import { appAddress, environment } from '../env'
import type { Entry } from '../journal/types'
import { dialog } from '../dialog'
import { cleanPair } from '../peer'
import type { Filter } from './chooser/filter'
import { featureLocalJournal } from './chooser/journal'
import { byId, opening, setOpening, type Chosen, type Feature, type Opening } from './chooser/parts'
import { featurePhoto } from './chooser/photo'
import { label, text } from './chooser/texts'
import { chooseKind, featureWords, kinds, wordsAreThere } from './chooser/words'
import { colorize } from './icon'

export type { Filter } from './chooser/filter'
export type { Feature } from './chooser/parts'
export { collection } from './chooser/collection'
export { featureLocalJournal }

/** The sources of the opening on view, and which of them is active. */
export let features: Feature[] = [featureLocalJournal]
export let currentFeature = 0

/** Forgets all sources but the journal. */
export function init(): void {
  // A fresh array each time, because open() pushes further sources into it and they would pile up
  // otherwise.
  features = [featureLocalJournal]
  currentFeature = 0
}

/** Lets the user choose an entry that matches any of the filters; calls back with none when she doesn't. */
export function show(
  callback: (entry?: Entry | null) => void,
  ...filters: (Filter | null | undefined)[]
): void {
  // Callers may pass null or undefined among the filters; these are dropped, and with none left
  // open() gets an empty list.
  void open({ filters: filters.filter((filter) => !!filter) }).then(callback)
}

/**
 * The same as a promise. `features` are sources of the page's own, for this opening: they stand beside the
 * journal, in place of the words and the camera.
 */
export function open(o: { filters?: Filter[]; features?: Feature[] }): Promise<Entry | null> {
  const { filters = [] } = o
  // An earlier opening ends with null before init() runs, since its `finish` needs the old list
  // and index to reach the source that was active.
  opening()?.finish(null)
  init()
  // The first filter with one of these two types decides. With audio/mpeg before image/png, the
  // words are offered as sounds and the camera is left out.
  const mimetype = filters
    .map((filter) => filter.mimetype)
    .find((one) => one === 'image/png' || one === 'audio/mpeg')
  if (o.features) {
    // The journal is already first in the list; a second one would give two buttons the same id.
    features.push(...o.features.filter((feature) => feature !== featureLocalJournal))
  } else if (mimetype) {
    chooseKind(mimetype === 'image/png' ? kinds.pictures : kinds.sounds)
    features.push(featureWords, ...(mimetype === 'image/png' ? [featurePhoto] : []))
  }
  return new Promise((resolve) => {
    const box = dialog({
      content: content(),
      width: '600px',
      height: '400px',
      closeButton: false,
      onClosed: (entry) => resolve((entry as Entry | undefined) ?? null),
    })
    const here: Opening = {
      finish(entry) {
        // Only the opening on view can finish, and only once. A late call, such as from a download
        // that outlasts the dialog, does nothing.
        if (opening() !== here) return
        active().beforeUnactivate()
        setOpening(null)
        box.close(entry ?? undefined)
      },
    }
    // Until this has run, `finish` would return without closing anything. The dialog must exist
    // before bind and activate, which look up its elements by id.
    setOpening(here)
    bind(here, filters)
    activate(0, filters)
    byId(active().id).focus()
  })
}

/** Ends the choice with an entry, or whatever a page's own source gives. */
export function close(entry?: unknown): void {
  opening()?.finish((entry as Chosen | undefined) ?? null)
}

const active = () => features[currentFeature]!

function bind(here: Opening, filters: Filter[]) {
  features.forEach((feature, index) => {
    byId(feature.id).addEventListener('click', () => {
      if (index === currentFeature) return
      // The old source is told while it is still the active one; only then are its list and search
      // text cleared for the next.
      active().beforeUnactivate()
      byId('journal-container').replaceChildren()
      searchField().value = ''
      activate(index, filters)
    })
  })
  byId('favorite-button').addEventListener('click', () => active().onFavorite())
  byId('journal-container').addEventListener('scroll', () => {
    if (opening() === here) active().onScroll() // the browser tells late
  })
  searchField().addEventListener('input', () => active().onSearch())
  byId('cancel-search').addEventListener('click', () => {
    searchField().value = ''
    active().onCancelSearch()
  })
  byId('close-button').addEventListener('click', () => here.finish(null))
  byId('close-button')
    .closest('.dialog')!
    .addEventListener('keydown', (event) => {
      if ((event as KeyboardEvent).key === 'Escape') here.finish(null)
    })

  const wordsButton = features.includes(featureWords) && byId(featureWords.id)
  // The words button starts hidden and appears only once their data has been found.
  if (wordsButton) void wordsAreThere().then((there) => (wordsButton.hidden = !there))
}

function activate(index: number, filters: Filter[]) {
  currentFeature = index
  // All buttons go back to their plain icons first, which also removes the user's colours from the
  // one left behind. The colouring below works on the background set here, so it has to come
  // after.
  features.forEach((feature, position) => {
    const button = byId(feature.id)
    button.classList.toggle('active', position === index)
    button.style.backgroundImage = `url("${iconOf(feature)}")`
  })
  const feature = active()
  colorize(byId(feature.id), cleanPair(environment().user?.colorvalue))
  searchField().placeholder = label(feature.placeholder ?? '')
  // The filters are in place before the source is told to start.
  feature.filters = filters
  feature.beforeActivate()
}

const searchField = () => byId('search-text') as HTMLInputElement
/**
 * An icon path that begins with "lib/" is relative to the app and gets its full address; others
 * are used as they are.
 */
const iconOf = ({ icon }: Feature) => (icon.startsWith('lib/') ? appAddress(icon) : icon)

function content(): HTMLElement {
  const box = document.createElement('div')
  box.className = 'chooser'
  box.dir = 'auto'
  // One button for each source, in the same order, so an index in `features` also finds its button
  // here. The ids given in this function are the ones bind and activate look up.
  const sources = features.map(({ id, title }) => button(id, label(title)))
  if (features.includes(featureWords)) sources[features.indexOf(featureWords)]!.hidden = true
  const caption = document.createElement('span')
  caption.className = 'chooser-caption'
  caption.textContent = text('titleChoose')

  const search = document.createElement('input')
  search.id = 'search-text'
  search.type = 'text'
  search.autocomplete = 'off'

  const empty = document.createElement('div')
  empty.id = 'journal-empty'
  empty.textContent = text('noMatchingEntries')
  const list = document.createElement('div')
  list.id = 'journal-container'
  box.append(
    line(...sources, caption, button('close-button', text('titleClose'))),
    line(
      search,
      button('cancel-search', text('titleClose')),
      button('favorite-button', text('titleFavorite')),
    ),
    empty,
    list,
  )
  return box
}

function line(...parts: HTMLElement[]): HTMLElement {
  const bar = document.createElement('div')
  bar.className = 'chooser-bar'
  bar.append(...parts)
  return bar
}

function button(id: string, title: string): HTMLButtonElement {
  const made = document.createElement('button')
  made.type = 'button'
  made.id = id
  made.title = title
  made.className = 'toolbutton'
  return made
}
