import Sortable from 'sortablejs'

export interface Sorting {
  /** The part of a row that is pulled; the whole row if left out. */
  handle?: string
  onSort(from: number, to: number): void
}

/** Rows are pulled to other places, with mouse or finger. Gives what ends it. */
export function sortByDragging(list: HTMLElement, { handle, onSort }: Sorting): () => void {
  const sortable = Sortable.create(list, {
    handle,
    animation: 150,
    forceFallback: true, // the same for finger and mouse
    fallbackOnBody: true, // it stays below the finger in full screen
    fallbackTolerance: 5,
    onEnd({ item, oldIndex, newIndex }) {
      if (oldIndex === undefined || newIndex === undefined || oldIndex === newIndex) return
      // The page itself moves the row, once the list has its new order.
      item.remove()
      list.insertBefore(item, list.children[oldIndex] ?? null)
      onSort(oldIndex, newIndex)
    },
  })
  return () => sortable.destroy()
}

export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  return items.toSpliced(from, 1).toSpliced(to, 0, items[from]!)
}
