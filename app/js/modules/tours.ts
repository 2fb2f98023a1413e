import { h, render } from 'vue'
import { startTour, type Tour, type TourStep } from 'vorla-web/tour'
import Icon, { type IconProps } from '../components/Icon.vue'
import { constant } from '../platform'
import * as activities from './activities'
import type { Activity } from './activities'
import { t } from './localization'
import { getUser } from './record'
import { activityId, type TourView } from './tutorial'

/** A bubble with the texts "TutoUserTitle" and "TutoUserContent" has the key "TutoUser". */
interface Bubble extends Pick<TourStep, 'element' | 'position'> {
  key: string
  title?: string
  content?: string
  icon?: IconProps
}

/** The bubbles of a screen; those whose element isn't on it are left out. */
type Bubbles = (view: TourView) => Bubble[]

const tours: Record<string, Bubbles | undefined> = {
  [constant.homeview]: () => [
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
  ],

  [constant.listview]: () => [
    ...views,
    { key: 'TutoFavswitch', element: '.listview_left > .icon:first-of-type', position: 'bottom' },
    { key: 'TutoSearch', element: '#searchfield', position: 'bottom' },
  ],

  [constant.activities]: ({ activities = [] }) => activities.map(about),

  [constant.journal]: () => [
    { key: 'TutoJournalIntro' },
    { key: 'TutoJournalActivity', element: '#journal-listview .activity-icon', position: 'bottom' },
    { key: 'TutoJournalTitle', element: '#journal-listview .activity-name', position: 'bottom' },
    { key: 'TutoJournalFavorite', element: '#journal-listview .journal-star', position: 'bottom' },
    { key: 'TutoJournalCheck', element: '#journal-listview .journal-checkbox', position: 'bottom' },
    { key: 'TutoJournalTime', element: '#timeitem', position: 'bottom' },
    { key: 'TutoJournalSearch', element: '#searchField', position: 'bottom' },
    { key: 'TutoJournalFavButton', element: '#favoritebutton', position: 'bottom' },
    { key: 'TutoAssignmentFilterButton', element: '#assignmentbutton', position: 'bottom' },
    { key: 'TutoJournalType', element: '#typepalette', position: 'bottom' },
    { key: 'TutoJournalTimeButton', element: '#datepalette', position: 'bottom' },
    { key: 'TutoJournalSortButton', element: '#sortpalette', position: 'bottom' },
    { key: 'TutoJournalFromDeviceButton', element: '#fromdevicebutton', position: 'bottom' },
    { key: 'TutoAssignmentButton', element: '.assgn-icon', position: 'bottom' },
    { key: 'TutoAssignmentInstruction', element: '.assgn-inst', position: 'bottom' },
    { key: 'TutoAssignmentSubmit', element: '.assgn-submit', position: 'bottom' },
    { key: 'TutoJournalLocal', element: '#journallocal', position: 'top' },
    { key: 'TutoJournalCloudOne', element: '#cloudonebutton', position: 'top' },
    { key: 'TutoJournalCloudAll', element: '#cloudallbutton', position: 'top' },
    { key: 'TutoGotoHome', element: '#journal_home_button', position: 'bottom' },
  ],

  [constant.neighborhood]() {
    const own = `#${CSS.escape(`u-${getUser()?.networkId}`)}`
    const others = `.neighborhood .user-icon:not(${own}, #u-network-server)`
    const launched = 'tembrolinOS' in window
    return [
      {
        key: 'TutoNeighborIntro',
        content: launched ? 'TutoNeighborIntroContent2' : 'TutoNeighborIntroContent',
      },
      { key: 'TutoNeighborUser', element: own, position: 'right' },
      { key: 'TutoNeighborServer', element: '#u-network-server', position: 'auto' },
      { key: 'TutoNeighborOther', element: others, position: 'auto' },
      { key: 'TutoNeighborActivity', element: '.activity-icon', position: 'auto' },
      { key: 'TutoGotoHome', element: '#view_home_button', position: 'bottom' },
    ]
  },

  [constant.firstscreen]: () => [
    {
      key: 'TutoInitIntro',
      content: 'TutoInitIntroTitleIntroContent',
      icon: { svgfile: './icons/owner-icon.svg', color: 20 },
    },
    { key: 'TutoInitNewUser', element: '#newuser-icon', position: 'left' },
    { key: 'TutoInitLogin', element: '#login-icon', position: 'right' },
    { key: 'TutoInitHistory', element: '.previoususer', position: 'bottom' },
    { key: 'TutoInitHelp', element: '#help-icon', position: 'bottom' },
    { key: 'TutoInitStop', element: '#stop-icon', position: 'bottom' },
  ],

  [constant.authscreen]({ index = -1, createMode }) {
    const steps: Bubble[][] = [
      [{ key: 'TutoInitServer', element: '#serverbox', position: 'bottom' }, ...buttons],
      [
        { key: createMode ? 'TutoInitNameNew' : 'TutoInitName', element: '#namebox', position: 'bottom' },
        ...buttons,
      ],
      [
        {
          key: createMode ? 'TutoInitPasswordNew' : 'TutoInitPassword',
          element: '#passbox',
          position: 'right',
        },
        ...buttons,
      ],
      [{ key: 'TutoInitColor', element: '#buddy_icon', position: 'right' }, ...buttons],
      [
        { key: 'TutoInitCookie' },
        { key: 'TutoInitDecline', element: '#previous', position: 'top' },
        { key: 'TutoInitAccept', element: '#next', position: 'top' },
      ],
    ]
    return steps[index] ?? []
  },
}

const views: Bubble[] = [
  { key: 'TutoFavorite', element: '#view_home_button', position: 'bottom' },
  { key: 'TutoNeighbor', element: '#view_neighborhood_button', position: 'bottom' },
  { key: 'TutoList', element: '#view_list_button', position: 'bottom' },
]

const buttons: Bubble[] = [
  { key: 'TutoInitPrevious', element: '#previous', position: 'top' },
  { key: 'TutoInitNext', element: '#next', position: 'top' },
]

export function runTour(view: string, options: TourView): Tour | undefined {
  const bubbles = tours[view]?.(options) ?? []
  if (!bubbles.length) return void console.log('Tutorial not found for view:', view)
  return startTour(bubbles.map(toStep), {
    start: options.startFromIndex,
    labels: { prev: t('TutoPrev'), next: t('TutoNext'), end: t('TutoEnd') },
    lastButton: 'end',
    drop: 'unseen',
    escape: false,
    lockElement: true,
  })
}

function toStep({ key, title, content, icon, ...place }: Bubble): TourStep {
  const text = t(content ?? `${key}Content`, { defaultValue: '' })
  return {
    ...place,
    title: title ?? t(`${key}Title`),
    intro: icon ? `<div class="tour-icon">${renderIconToHTML(icon)}<span>${text}</span></div>` : text,
  }
}

/** An icon as the screens draw it, for the markup of a bubble. */
export function renderIconToHTML(icon: IconProps): string {
  const container = document.createElement('div')
  render(h(Icon, { size: 72, disableHoverEffect: true, ...icon }), container)
  const markup = container.innerHTML
  render(null, container)
  return markup
}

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
