import Sortable from 'sortablejs'
import { pulling } from 'vorla-web/kit/sorting'

/**
 * A row that a child puts together from what there is: she pulls or presses a thing to add it, changes the
 * order by pulling, and throws a thing out by pulling it back or pressing it. Gives what empties the row.
 */
export function sequence(
  row: HTMLElement,
  source: HTMLElement,
  { things, chosen, element, onChange }: SequenceOptions,
): () => void {
  const make = (value: string) => {
    const thing = element(value)
    thing.dataset['value'] = value
    return thing
  }
  source.replaceChildren(...things.map(make))
  row.replaceChildren(...chosen.map(make))
  const changed = () => onChange([...row.children].map((thing) => (thing as HTMLElement).dataset['value']!))

  const group = row.id
  const options: Sortable.Options = { ...pulling, animation: 150, fallbackOnBody: true, revertOnSpill: true }
  Sortable.create(row, { ...options, group, onSort: changed })
  Sortable.create(source, {
    ...options,
    group: { name: group, pull: 'clone' },
    sort: false,
    onAdd: ({ item }) => item.remove(),
  })

  const pressed = (list: HTMLElement, act: (thing: HTMLElement) => void) =>
    list.addEventListener('click', ({ target }) => {
      const thing = (target as Element).closest<HTMLElement>('[data-value]')
      if (!thing) return
      act(thing)
      changed()
    })
  pressed(source, (thing) => {
    const added = make(thing.dataset['value']!)
    row.append(added)
    added.scrollIntoView({ block: 'nearest' })
  })
  pressed(row, (thing) => {
    const next = (thing.nextElementSibling ?? thing.previousElementSibling) as HTMLElement | null
    next?.focus() // with the keys, one after the other
    thing.remove()
  })
  return () => {
    row.replaceChildren()
    changed()
  }
}

interface SequenceOptions {
  /** All that can be chosen. */
  things: string[]
  chosen: string[]
  element(value: string): HTMLElement
  onChange(chosen: string[]): void
}
