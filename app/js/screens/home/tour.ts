import type { IconProps } from '../../components/Icon.vue'
import * as activities from '../../modules/activities'
import type { Activity } from '../../modules/activities'
import { t } from '../../modules/localization'
import { activityId } from '../../modules/tutorial'
import type { Bubble, Bubbles } from '../tours'
import { getUser } from '../../modules/user/record'

export const homeTour: Bubbles = () => [
  { key: 'TutoInitMain', icon: { svgfile: './icons/owner-icon.svg', color: getUser()?.color } },
  { key: 'TutoUser', element: '#buddy', position: 'right' },
  { key: 'TutoActivity', element: '#homescreen .home-icon:not(.home-owner)', position: 'bottom' },
  {
    key: 'TutoJournal',
    element: '#journal-btn',
    position: 'right',
    icon: mine('./icons/activity-journal.svg'),
  },
  ...views,
  {
    key: 'TutoShowAssignment',
    element: '#assignment-icon',
    position: 'bottom',
    icon: mine('./icons/assignment.svg'),
  },
  {
    key: 'TutoOffline',
    element: '#toolbar-offline-btn',
    position: 'bottom',
    icon: { svgfile: './icons/cloud-warning.svg', isNative: 'true' },
  },
  ...example(),
]

export const listTour: Bubbles = () => [
  ...views,
  { key: 'TutoFavswitch', element: '.listview_left > .icon:first-of-type', position: 'bottom' },
  { key: 'TutoSearch', element: '#searchfield', position: 'bottom' },
]

/** Presents the activities of the list one by one. */
export const activitiesTour: Bubbles = ({ activities = [] }) => activities.map(about)

const views: Bubble[] = [
  { key: 'TutoFavorite', element: '#view_home_button', position: 'bottom' },
  { key: 'TutoNeighbor', element: '#view_neighborhood_button', position: 'bottom' },
  { key: 'TutoList', element: '#view_list_button', position: 'bottom' },
]

const mine = (svgfile: string): IconProps => ({ svgfile, isNative: 'true', color: getUser()?.color })

/** What an activity is for, in the words of its own folder. */
function about({ name, directory, icon }: Activity): Bubble {
  const folder = directory.replace(/^.*activities\//, '').split('.')[0]
  return {
    key: `TutoActivity${folder}activity`,
    // A server may have named it.
    title: t('NameActivity', { name, interpolation: { escapeValue: true } }),
    content: `TutoActivity${folder}activity`,
    icon: mine(`${directory}/${icon}`),
  }
}

/** The activity that the child is asked to try now. */
function example(): Bubble[] {
  const activity = activities.getById(activityId ?? '')
  if (activities.isGeneric(activity)) return []
  return [{ key: 'TutoRun', icon: { svgfile: `${activity.directory}/${activity.icon}`, isNative: 'true' } }]
}
