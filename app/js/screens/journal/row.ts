import type { PopupContent } from '../../components/popupContent'
import * as activities from '../../modules/activities'
import type { Listed } from '../../modules/journal'
import * as localization from '../../modules/localization'
import { authorColor, picture } from '../home/popups'
import { assignmentState } from './assignments'
import type { Place } from './entries'
import type { Operation } from './operations'
import type { SortKey } from './query'

/** What a row of the journal says about its entry. */

const documentPictures: Record<string, string> = {
  'text/plain': 'application-x-txt.svg',
  'application/pdf': 'application-x-pdf.svg',
  'application/msword': 'application-x-doc.svg',
  'application/vnd.oasis.opendocument.text': 'application-x-odt.svg',
  'text/csv': 'application-x-csv.svg',
}

export const activityOf = ({ metadata }: Listed) => activities.getById(metadata.activity)

/** A file that came into the journal shows what it is; everything else, the activity that made it. */
export function entryPicture(entry: Listed): string {
  const activity = activityOf(entry)
  const { mimetype = '' } = entry.metadata
  const isFile = activities.isGeneric(activity) || mimetype === 'text/csv'
  const document = isFile && documentPictures[mimetype]
  return document ? `icons/${document}` : picture(activity)
}

/** Of documents, only PDF can be shown here. */
export const canOpen = (entry: Listed): boolean =>
  !activities.isGeneric(activityOf(entry)) || entry.metadata.mimetype === 'application/pdf'

/** What the entries are sorted by. */
export function entryTime({ metadata }: Listed, sort: SortKey): string {
  const { getFormattedSize, timestampToElapsedString } = localization
  if (sort === 'textsize') return getFormattedSize(metadata.textsize)
  const time = sort === 'timestamp' ? metadata.timestamp : metadata.creation_time
  return timestampToElapsedString(time ?? 0, 2)
}

export function dueDateText(entry: Listed, now = Date.now()): string {
  const { t, timestampToElapsedString } = localization
  const { submissionDate, dueDate } = entry.metadata
  switch (assignmentState(entry, now)) {
    case 'handedIn':
      return timestampToElapsedString(Number(submissionDate), 2, false, 'Submitted')
    case 'open':
      // Counted back from now, the time that is left reads like time that has passed.
      return timestampToElapsedString(2 * now - Number(dueDate), 2, false, 'Expected')
    default:
      return t('DueDatePassed')
  }
}

export interface EntryPopup extends PopupContent {
  entry: Listed
}

export function entryPopup(entry: Listed, place: Place, operations: Operation[]): EntryPopup {
  const { t, getFormattedSize } = localization
  const opens = canOpen(entry)
  const item = (name: string, title: string, disabled: boolean) => ({
    icon: { id: name, iconData: `icons/${name}.svg`, size: 20, color: 256 },
    name: t(title),
    disabled,
  })
  return {
    id: entry.objectId,
    entry,
    icon: {
      id: 'pop-icon',
      iconData: entryPicture(entry),
      color: authorColor(entry),
      size: 40,
      isNative: 'true',
      disabled: !opens,
    },
    // Without a name there would be no popup.
    name: String(entry.metadata.title || activityOf(entry).name || '…'),
    title: getFormattedSize(entry.metadata.textsize),
    itemList: [
      item('activity-start', 'RestartActivity', !opens),
      ...operations.map((operation) =>
        item(operation.name, operation.title, !operation.isPossible(place, entry)),
      ),
    ],
  }
}

export const instructionsPopup = ({ metadata }: Listed): PopupContent => ({
  id: String(metadata.assignmentId),
  icon: { id: 'inst-icon', iconData: 'icons/instructions-icon.svg', size: 40, isNative: 'true' },
  name: localization.t('Instructions'),
  itemList: [{ icon: { id: 'instructions' }, name: String(metadata.instructions) }],
})
