import Sortable from 'sortablejs'
import { pulling } from 'vorla-web/kit/sorting'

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
    ...pulling,
    sort: false, // the rows stay; what stands in them is exchanged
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
