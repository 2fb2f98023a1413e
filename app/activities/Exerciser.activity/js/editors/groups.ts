import type { Media, Sorted } from '../exercises'
import { isFilled, untyped, type Content } from './form'

export const [fewest, most] = [2, 4]

/** By its place: that is how an item tells to which group it belongs. */
export const nameOf = (place: number): string => `Group-${place + 1}`

/**
 * Groups without a name are left out, unless an item belongs to them. Those behind them move up, and their items
 * with them.
 */
export function namedGroups(groups: readonly Media[], items: readonly Sorted[]): Content<'GROUP_ASSIGNMENT'> {
  const named = groups
    .map((group, place) => ({ group, name: nameOf(place) }))
    .filter(({ group, name }) => isFilled(group) || items.some(({ correctGroup }) => correctGroup === name))
  const questions = items.map((item) => {
    const place = named.findIndex(({ name }) => name === item.correctGroup)
    return place < 0
      ? { ...item, correctGroup: '', answer: untyped }
      : { ...item, correctGroup: nameOf(place), answer: named[place]!.group }
  })
  const kept = named.map(({ group }) => group)
  return { groups: [...kept, ...groups.slice(kept.length, fewest).map(() => untyped)], questions }
}
