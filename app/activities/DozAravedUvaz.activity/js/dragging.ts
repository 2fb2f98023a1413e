import Sortable from 'sortablejs'

/** A row that is pulled onto another one changes places with it. Rows name their item in `data-id`. */
export function exchangeByDragging(list: HTMLElement, exchange: (one: number, other: number) => void): void {
  let target: HTMLElement | null = null

  function follow({ clientX, clientY }: PointerEvent) {
    target?.classList.remove('target')
    const below = document.elementFromPoint(clientX, clientY)?.closest<HTMLElement>('[data-id]')
    target = below ?? null
    target?.classList.add('target')
  }

  Sortable.create(list, {
    sort: false, // the rows stay; what stands in them is exchanged
    forceFallback: true, // the same for finger and mouse
    fallbackTolerance: 5,
    // A finger that moves at once scrolls the list.
    delay: 150,
    delayOnTouchOnly: true,
    onStart() {
      target = null
      document.addEventListener('pointermove', follow)
    },
    onEnd({ item }) {
      document.removeEventListener('pointermove', follow)
      target?.classList.remove('target')
      if (target) exchange(Number(item.dataset['id']), Number(target.dataset['id']))
    },
  })
}
