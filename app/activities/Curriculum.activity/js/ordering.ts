import Sortable from 'sortablejs'
import type { Directive } from 'vue'

interface Ordering {
  enabled: boolean
  onOrder(ids: number[]): void
}

/** Lets a list be put in order by pulling its items, which name themselves in `data-id`. */
export const vOrdering: Directive<HTMLElement, Ordering> = {
  mounted(list, { value }) {
    let before: string[] = []
    const sortable = Sortable.create(list, {
      ...optionsOf(value),
      animation: 300,
      forceFallback: true, // the same for finger and mouse
      fallbackTolerance: 5,
      // A finger that moves at once scrolls the list.
      delay: 150,
      delayOnTouchOnly: true,
      onStart: () => void (before = sortable.toArray()),
      onEnd() {
        const after = sortable.toArray()
        // The page itself puts the items in their places.
        sortable.sort(before)
        if (String(after) !== String(before)) sortable.options.onOrder(after.map(Number))
      },
    } as Options) as Sortable & { options: Options }
    sortables.set(list, sortable)
  },
  updated(list, { value }) {
    Object.assign(sortables.get(list)!.options, optionsOf(value))
  },
  unmounted(list) {
    sortables.get(list)!.destroy()
  },
}

type Options = Sortable.Options & Pick<Ordering, 'onOrder'>
const sortables = new WeakMap<HTMLElement, Sortable & { options: Options }>()
const optionsOf = ({ enabled, onOrder }: Ordering) => ({ disabled: !enabled, onOrder })
