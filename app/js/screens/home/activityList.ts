import type { Activity } from '../../modules/activities'
import { picture, type ActivityPopup } from './popups'

/** The rows of the list: names compare letter by letter, the same in every language. */
export function sortedActivities(activities: Activity[]): Activity[] {
  const key = ({ name }: Activity) => name.toLowerCase()
  return activities.toSorted((one, other) => (key(one) < key(other) ? -1 : key(one) > key(other) ? 1 : 0))
}

/** The stars that a press on one leaves: a new favourite comes last. */
export const toggled = (favorites: string[], id: string): string[] =>
  favorites.includes(id) ? favorites.filter((favorite) => favorite !== id) : [...favorites, id]

export function rowPopup(activity: Activity, color: number, t: (key: string) => string): ActivityPopup {
  const { id, name, favorite } = activity
  const iconData = picture(activity)
  return {
    id,
    activity,
    icon: { id: `${id}_popup`, iconData, color, size: 30, isNative: 'true' },
    name,
    itemList: [
      { icon: { id: 'new', iconData, size: 20, isNative: 'true' }, name: t('StartNew') },
      {
        icon: { id: 'favorite', iconData: './icons/star.svg', color: favorite ? 256 : color, size: 20 },
        name: t(favorite ? 'RemoveFavorite' : 'MakeFavorite'),
      },
    ],
  }
}
