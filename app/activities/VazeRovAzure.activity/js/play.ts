import { computed, shallowRef, watch } from 'vue'
import type { Peer } from 'vorla-web/peer'
import { itemsAtStart, mostTaken, reverse, take, think, type TakeGame } from './takegame'

/** What the child does goes to both players in the same order, and counts when it comes back. */
export interface Friends {
  readonly host: boolean
  take(count: number): void
  begin(): void
  switchPlayer(): void
}

/** In milliseconds: how long a friend's choice can be seen before it is gone. */
const friendsPause = 400

export function usePlay() {
  const game = shallowRef<TakeGame>({ items: itemsAtStart, player: 0 })
  const level = shallowRef(1)
  const opponent = shallowRef<Peer | null>(null)
  const friends = shallowRef<Friends | null>(null)
  /** Places in the row that the child has chosen. */
  const selected = shallowRef<readonly number[]>([])
  /** How many the other side is about to take, from the left. */
  const taking = shallowRef(0)
  /** Her take is on its way to the friend. */
  const sent = shallowRef(false)
  /** With a friend, the host passes the first turn on only once. */
  const switched = shallowRef(false)

  const isOver = computed(() => game.value.items === 0)
  const isMyTurn = computed(() => !isOver.value && game.value.player === 0 && !sent.value)
  const isHost = computed(() => !opponent.value || !!friends.value?.host)
  const maySwitch = computed(() => isHost.value && game.value.items === itemsAtStart && !switched.value)

  /** With what is as good as taken: it is on its way to the friend, or she is being shown what he takes. */
  function taken(): TakeGame {
    if (!opponent.value) return game.value
    return take(game.value, sent.value ? selected.value.length : taking.value)
  }

  let timer = 0
  /** Every change comes through here: it drops whatever was about to happen. */
  function show(next: TakeGame) {
    clearTimeout(timer)
    taking.value = 0
    selected.value = []
    sent.value = false
    game.value = next
  }

  function computerTakes() {
    const pause = 400 + 50 * level.value
    timer = window.setTimeout(() => {
      taking.value = think(game.value.items, level.value, Math.random)
      timer = window.setTimeout(() => show(take(game.value, taking.value)), pause)
    }, pause)
  }

  watch([game, opponent], ([{ player }, friend]) => {
    if (friend || isOver.value || player === 0) return
    clearTimeout(timer)
    computerTakes()
  })

  return {
    game,
    level,
    opponent,
    selected,
    taking,
    switched,
    isOver,
    isMyTurn,
    isHost,
    maySwitch,
    taken,
    show,

    select(place: number) {
      if (!isMyTurn.value) return
      const others = selected.value.filter((other) => other !== place)
      if (others.length < selected.value.length) selected.value = others
      else if (others.length < mostTaken) selected.value = [...others, place]
    },

    take() {
      const { length: count } = selected.value
      if (!isMyTurn.value || count === 0) return
      if (!opponent.value) return show(take(game.value, count))
      sent.value = true
      friends.value!.take(count)
    },

    /** Shows what a friend takes, then takes it. */
    showTake(count: number) {
      taking.value = count
      timer = window.setTimeout(() => this.finishTake(), friendsPause)
    },
    finishTake() {
      if (opponent.value && taking.value > 0) show(take(game.value, taking.value))
    },

    begin() {
      if (!isHost.value) return
      if (opponent.value) friends.value!.begin()
      else show({ items: itemsAtStart, player: 0 })
    },

    switchPlayer() {
      if (!maySwitch.value) return
      if (opponent.value) friends.value!.switchPlayer()
      else show(reverse(game.value))
    },

    join(together: Friends) {
      friends.value = together
    },
  }
}

export type Play = ReturnType<typeof usePlay>
