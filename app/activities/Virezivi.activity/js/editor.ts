import { ref, shallowRef } from 'vue'
import { isFilled, type Card, type Pair } from './cards'

/** The pair that the child makes or changes. With "equal" both cards are like the first one. */
export function useEditor(pairs: () => Pair[], change: (pairs: Pair[]) => void) {
  const pairMode = ref<'equal' | 'non_equal'>('equal')
  const cards = shallowRef<Pair>([{}, {}])
  /** The pair of the set that is being changed, or −1. */
  const selected = ref(-1)

  function candidate(): Pair | null {
    const [first, second] = cards.value
    const pair: Pair = pairMode.value === 'equal' ? [first, first] : [first, second]
    return pair.every(isFilled) ? pair : null
  }

  function update() {
    const pair = candidate()
    if (pair && selected.value >= 0) change(pairs().with(selected.value, pair))
  }

  function clear() {
    selected.value = -1
    cards.value = [{}, {}]
  }

  function put(side: 0 | 1, card: Card) {
    const both = side === 0 && pairMode.value === 'equal'
    cards.value = both ? [card, card] : (cards.value.with(side, card) as Pair)
    update()
  }

  return {
    pairMode,
    cards,
    selected,
    candidate,
    update,
    clear,
    write(side: 0 | 1, text: string) {
      const { text: _, ...card } = cards.value[side]
      put(side, text ? { ...card, text } : card)
    },
    picture(side: 0 | 1, image: string) {
      const { text: _, ...card } = cards.value[side]
      put(side, { ...card, image })
    },
    add() {
      const pair = candidate()
      if (!pair) return
      change([...pairs(), pair])
      clear()
    },
    remove() {
      if (selected.value >= 0) change(pairs().toSpliced(selected.value, 1))
      clear()
    },
    select(index: number) {
      selected.value = index
      pairMode.value = 'non_equal'
      cards.value = pairs()[index]!
    },
    switchPairMode() {
      pairMode.value = pairMode.value === 'equal' ? 'non_equal' : 'equal'
    },
  }
}

export type Editor = ReturnType<typeof useEditor>
