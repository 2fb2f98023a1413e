import { fields, storedItems } from 'vorla-web/kit/checks'

/** As the journal keeps it. */
export interface Item {
  /** The moment when it was written down. */
  readonly id: number
  readonly title: string
  readonly completed: 0 | 1
}

export type List = readonly Item[]

export function add(list: List, text: string, now: number): List {
  const title = text.trim()
  return title ? [...list, { id: freeId(list, now), title, completed: 0 }] : list
}

export const remove = (list: List, id: number): List => list.filter((item) => item.id !== id)

export const tick = (list: List, id: number): List =>
  list.map((item) => (item.id === id ? { ...item, completed: item.completed ? 0 : 1 } : item))

/** What stands in two places changes places; their ids stay. */
export function exchange(list: List, one: number, other: number): List {
  const [first, second] = [one, other].map((id) => list.find((item) => item.id === id))
  if (!first || !second) return list
  return list.map((item) =>
    item === first ? { ...second, id: one } : item === second ? { ...first, id: other } : item,
  )
}

/** Throws when it is no such list; what is no item is left out. */
export const fromSaved = (saved: unknown): List =>
  storedItems(saved, readItem).reduce<List>(
    (list, item) => [...list, { ...item, id: freeId(list, item.id) }],
    [],
  )

function readItem(stored: unknown): Item | null {
  const { id, title, completed } = fields(stored)
  if (typeof id !== 'number' || typeof title !== 'string') return null
  return { id, title, completed: completed === 1 ? 1 : 0 }
}

/** Two items may come within a millisecond. */
function freeId(list: List, wanted: number): number {
  const taken = new Set(list.map(({ id }) => id))
  while (taken.has(wanted)) wanted++
  return wanted
}
