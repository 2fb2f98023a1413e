import { find } from '../../datastore'
import { appAddress, environment } from '../../env'
import type { Entry } from '../../journal/types'
import { ago } from '../../kit/ago'
import { cleanPair } from '../../peer'
import { colorize, generateIconWithColors } from '../icon'
import { matchesAny } from './filter'
import { byId, opening, searchText, type Feature } from './parts'
import { growRows, showRows } from './rows'

const chosenIsSeen = 200
const plainStar = appAddress('lib/vorla-web/graphics/icons/emblems/favorite.svg')

let onlyFavorites = false

/** The user's own journal. */
export const featureLocalJournal: Feature = {
  id: 'journal-button',
  title: '$titleJournal',
  placeholder: '$holderSearchJournal',
  icon: 'lib/vorla-web/graphics/icons/actions/activity-journal.svg',
  filters: [],
  beforeActivate() {
    showFavorites(false)
    list()
  },
  beforeUnactivate() {},
  onFavorite() {
    showFavorites(!onlyFavorites)
    list()
  },
  onScroll: growRows,
  onSearch: list,
  onCancelSearch: list,
}

function showFavorites(only: boolean) {
  const button = byId('favorite-button')
  onlyFavorites = only
  button.ariaPressed = String(only)
  button.style.backgroundImage = `url("${plainStar}")`
  if (only) colorize(button, cleanPair(environment().user?.colorvalue))
}

function list() {
  const wanted = searchText()
  const entries = find().filter(
    ({ metadata }) =>
      (!onlyFavorites || metadata.keep) &&
      (metadata.title ?? '').includes(wanted) &&
      matchesAny(metadata, featureLocalJournal.filters ?? []),
  )
  entries.sort((one, other) => changed(other) - changed(one))
  showRows(entries.map(row))
}

const changed = ({ metadata }: Entry) => parseInt(String(metadata.timestamp)) || 0

function row(entry: Entry) {
  const { title = '', activity, creation_time, buddy_color } = entry.metadata
  const known = environment().user?.activities?.find(({ id }) => id === activity)
  const icon = known
    ? `${known.directory}/${known.icon}`
    : 'lib/vorla-web/graphics/icons/actions/activity-journal.svg'
  const here = opening()
  return {
    text: title,
    icon: generateIconWithColors(appAddress(icon), cleanPair(buddy_color)),
    time: creation_time ? ago(creation_time, 1) : '',
    onChoose: () => void setTimeout(() => here?.finish(entry as never), chosenIsSeen),
  }
}
