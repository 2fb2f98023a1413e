import Sortable from 'sortablejs'

/** How things are pulled everywhere: a finger that moves at once scrolls the list, and one that waits trembles. */
export const pulling: Sortable.Options = {
  forceFallback: true, // the same for finger and mouse
  fallbackTolerance: 5,
  delay: 250,
  delayOnTouchOnly: true,
  touchStartThreshold: 8,
}

/**
 * Lets the items of a list be pulled to other places, with mouse or finger. The page then shows the new order by
 * itself. With a `handle`, items are pulled there only. Gives what ends it.
 */
export function sortByDragging(
  list: HTMLElement,
  onSort: (from: number, to: number) => void,
  options: Pick<Sortable.Options, 'handle' | 'fallbackOnBody'> = {},
): () => void {
  const sortable = Sortable.create(list, {
    ...pulling,
    animation: 150,
    ...(options.handle && { delay: 0 }),
    filter: 'input',
    preventOnFilter: false,
    ...options,
    onEnd({ item, oldIndex, newIndex }) {
      if (oldIndex === undefined || newIndex === undefined || oldIndex === newIndex) return
      item.remove()
      list.insertBefore(item, list.children[oldIndex] ?? null)
      onSort(oldIndex, newIndex)
    },
  })
  return () => sortable.destroy()
}

export const moved = <Item>(items: readonly Item[], from: number, to: number): Item[] =>
  items.toSpliced(from, 1).toSpliced(to, 0, items[from]!)
