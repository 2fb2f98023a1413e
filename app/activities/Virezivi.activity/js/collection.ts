import { computed, shallowRef } from 'vue'
import { builtIn, ownSet, sameCards, type CardSet } from './cards'

/** From then on, those of friends are only played with. */
const mostKept = 100

/** The card sets to choose from: ours, which never change, and those that the child has made or got from a friend. */
export function useCollection() {
  const own = shallowRef<CardSet[]>([])
  const sets = computed(() => [...builtIn, ...own.value.filter(({ cards }) => cards.length > 0)])

  return {
    own,
    sets,
    /** Keeps a set that comes from elsewhere. */
    keep(set: CardSet) {
      const known = [...builtIn, ...own.value]
      if (own.value.length >= mostKept || known.some((one) => sameCards(one, set))) return
      own.value = [...own.value, ownSet(set, set.name, known)]
    },
    /** Gives the changed set. Out of one of ours it becomes a new one, with this name. */
    change(set: CardSet, change: Partial<CardSet>, name: string): CardSet {
      const before = own.value.find((one) => sameCards(one, set))
      const base = before ? { ...before, cards: set.cards } : ownSet(set, name, sets.value)
      const changed = { ...base, ...change }
      const others = own.value.filter((one) => one !== before)
      const ours = builtIn.find((one) => sameCards(one, changed))
      own.value = ours ? others : [...others, changed]
      return ours ? { ...ours, cards: changed.cards } : changed
    },
  }
}
