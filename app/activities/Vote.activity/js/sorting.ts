import Sortable from 'sortablejs'

/** Lets the items of a list be pulled to other places. The page then shows the new order by itself. */
export function sortByDragging(list: HTMLElement, move: (from: number, to: number) => void): Sortable {
  return Sortable.create(list, {
    animation: 300,
    forceFallback: true, // the same for finger and mouse
    fallbackTolerance: 5,
    // A finger that moves at once scrolls the list.
    delay: 150,
    delayOnTouchOnly: true,
    filter: 'button, input',
    preventOnFilter: false,
    onEnd({ item, oldIndex, newIndex }) {
      if (oldIndex === undefined || newIndex === undefined || oldIndex === newIndex) return
      item.remove()
      list.insertBefore(item, list.children[oldIndex] ?? null)
      move(oldIndex, newIndex)
    },
  })
}

export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const others = items.filter((_, index) => index !== from)
  return others.toSpliced(to, 0, items[from]!)
}
