import { findIndex } from 'vorla-web/colors'
import type { Entry } from 'vorla-web/datastore'
import type { PopupContent } from '../../components/popupContent'
import type { Activity } from '../../modules/activities'

/** The popups of the home view, and which journal entry a click on a favourite opens. */

const maxPopupHistory = 5
const iconSizeList = 40
const iconSizeFavorite = 20

type Translate = (key: string, values?: Record<string, unknown>) => string

export interface ActivityPopup extends PopupContent {
  activity: Activity
}

/** What is handed to an activity when it starts; without an entry it starts afresh. */
export interface Work {
  objectId?: string
  name: string
}

export const picture = ({ directory, icon }: Activity) => `${directory}/${icon}`

export const latestFirst = (entries: Entry[]): Entry[] =>
  entries.toSorted((one, other) => (other.metadata.timestamp ?? 0) - (one.metadata.timestamp ?? 0))

/** None for colours that no child can choose. */
export function authorColor({ metadata }: Pick<Entry, 'metadata'>): number | undefined {
  const index = findIndex(metadata.buddy_color)
  return index < 0 ? undefined : index
}

/** The colour of whoever last worked on it; a favourite without entries keeps its own colours. */
export function latestColor(entries: Entry[], userColor: number): number | undefined {
  if (!entries.length) return undefined
  const colors = entries.slice(0, maxPopupHistory).map(authorColor)
  return colors.find((color) => color !== undefined) ?? userColor
}

export function activityPopup(
  activity: Activity,
  entries: Entry[],
  userColor: number,
  t: Translate,
): ActivityPopup {
  const iconData = picture(activity)
  const small = { iconData, size: iconSizeFavorite, isNative: 'true' }
  return {
    id: activity.id,
    activity,
    icon: {
      id: 'latest',
      iconData,
      size: iconSizeList,
      isNative: 'true',
      color: latestColor(entries, userColor),
    },
    name: activity.name,
    title: t('NameActivity', { name: activity.name }),
    itemList: entries.slice(0, maxPopupHistory).map((entry) => ({
      icon: { ...small, id: entry.objectId, color: authorColor(entry) ?? userColor },
      name: entry.metadata.title ?? '',
    })),
    footerList: [{ icon: { ...small, id: 'new' }, name: t('StartNew') }],
  }
}

/** The work behind a row of the popup: an entry, the latest one for its head, or a new one. */
export function chosenWork({ id, title = '', itemList = [] }: ActivityPopup, item: string): Work {
  const chosen = item.slice(id.length + 1)
  const entry = chosen === 'latest' ? itemList[0] : itemList.find(({ icon }) => icon.id === chosen)
  return entry ? { objectId: String(entry.icon.id), name: entry.name } : { name: title }
}
