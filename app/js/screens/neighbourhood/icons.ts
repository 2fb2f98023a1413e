import { colors, defaultPair, findIndex, type Pair } from 'vorla-web/colors'
import type { Peer } from 'vorla-web/presence'
import type { PopupContent } from '../../components/popupContent'
import type { Activity } from '../../modules/activities'
import type { Area } from '../home/layout'
import { picture } from '../home/popups'
import { iconSize, networkItemsCache, type Chance, type Item } from './layout'
import type { Group } from './network'

/** The icons of the neighbourhood and their popups. */

export interface NetworkIcon extends Item {
  name: string
  svgfile: string
  isNative?: 'true'
}

/** Something that several users work on, with them around it. */
export interface Workplace extends NetworkIcon {
  activity: Activity
  members: NetworkIcon[]
}

const serverKey = 'network-server'

const colorOf = (pair?: Pair) => {
  const color = findIndex(pair)
  return color < 0 ? findIndex(defaultPair) : color
}

export const userIcon = ({ networkId, name, colorvalue }: Peer): NetworkIcon => ({
  key: networkId,
  name,
  color: colorOf(colorvalue),
  svgfile: './icons/owner-icon.svg',
  x: 0,
  y: 0,
})

/** The user herself stands in the middle. */
export const ownIcon = (me: Peer, { width, height }: Area): NetworkIcon => ({
  ...userIcon(me),
  x: width / 2 - iconSize / 2,
  y: height / 2 - iconSize,
  locked: true,
})

export const serverIcon = (name: string, chance: Chance): NetworkIcon => ({
  key: serverKey,
  name,
  color: networkItemsCache.get(serverKey)?.color ?? chance(colors.length),
  svgfile: './icons/network-wireless-connected-100.svg',
  isNative: 'true',
  x: 0,
  y: 0,
})

export const workplace = ({ shared, activity, members }: Group<Activity>): Workplace => ({
  key: shared.id,
  name: activity.name,
  color: colorOf(shared.colorvalue),
  svgfile: picture(activity),
  isNative: 'true',
  x: 0,
  y: 0,
  activity,
  members: members.map(userIcon),
})

type Translate = (key: string) => string

const head = (id: string, { svgfile, color, isNative }: NetworkIcon) => ({
  id,
  iconData: svgfile,
  color,
  size: iconSize,
  isNative,
})

export const neighborPopup = (icon: NetworkIcon, t: Translate): PopupContent => ({
  id: icon.key,
  icon: head('pop-icon', icon),
  name: icon.name,
  title: icon.key === serverKey ? t('Connected') : undefined,
})

export interface WorkplacePopup extends PopupContent {
  workplace: Workplace
}

export const workplacePopup = (workplace: Workplace, t: Translate): WorkplacePopup => ({
  id: workplace.activity.id,
  workplace,
  icon: head('act-icon', workplace),
  name: workplace.name,
  itemList: [
    {
      icon: { id: 'join', iconData: './icons/activity-start.svg', size: 20, isNative: 'true' },
      name: t('JoinActivity'),
    },
  ],
})
