import { computed, shallowRef, watch } from 'vue'
import { isTourOpen } from 'vorla-web/kit/frames'
import type { Peer } from 'vorla-web/peer'
import { useClocks } from './clocks'
import { played } from './game'
import { isInCheck, type Move, type Side } from './position'
import type { Entry } from './saved'
import { clockTimes, freshTable, isUntouched, resultOf, takenBack, withOtherColor, type Table } from './table'
import { bestMove } from './thinking'

/** In milliseconds: so the child sees her own move before the answer. */
const pause = 250

/** What the children of a shared game do goes to both boards in the same order, and counts when it comes back. */
export interface Friends {
  readonly shared: boolean
  readonly host: boolean
  move(move: Move): void
  begin(): void
  /** Other colours, or another clock. */
  arrange(table: Table): void
  tellTimes(): void
  timeUp(side: Side): void
}

/** The game on this page, against the computer or a friend. */
export function usePlay() {
  const table = shallowRef<Table>(freshTable(0, 0))
  const level = shallowRef(1)
  const opponent = shallowRef<Peer | null>(null)
  /** A move that is on its way to the friend. */
  const sent = shallowRef<Move | null>(null)
  const friends = shallowRef<Friends | null>(null)

  /** The board as the child has left it. */
  const game = computed(() => (sent.value && played(table.value.game, sent.value)) ?? table.value.game)
  const seen = computed<Table>(() => ({ ...table.value, game: game.value }))
  const result = computed(() => resultOf(seen.value))
  const isMyTurn = computed(() => game.value.position.side === table.value.color && result.value === null)
  const inCheck = computed(() => result.value === null && isInCheck(game.value.position, table.value.color))
  /** With a friend, the host decides about everything but moves. */
  const mayArrange = computed(() => !opponent.value || !!friends.value?.host)
  const mayChange = computed(() =>
    opponent.value ? mayArrange.value && game.value.moves.length === 0 : isUntouched(table.value),
  )

  const clocks = useClocks({
    running() {
      const { clock, color } = table.value
      const { side } = game.value.position
      if (clock === 0 || result.value !== null || !mayArrange.value) return null
      return opponent.value || side === color ? side : null // the computer has no clock
    },
    resting: () => !opponent.value && isTourOpen(),
    onSecond: () => opponent.value && friends.value!.tellTimes(),
    onTimeUp(side) {
      if (opponent.value) friends.value!.timeUp(side)
      else table.value = { ...table.value, late: side }
    },
  })

  /** Puts other players or another clock to the board; their time is full. */
  function sit(next: Table) {
    table.value = next
    clocks.set([clockTimes[next.clock]!, clockTimes[next.clock]!])
  }

  /** Any change drops the move that the computer was about to make. */
  let thinking = 0
  watch([table, opponent], ([{ game, color }, friend], [before, friendBefore]) => {
    clearTimeout(thinking)
    // A shared board waits with its first move for a friend to come; where one has left, the computer goes on.
    const waits = !!friends.value?.shared && !friendBefore && game.moves.length === 0
    if (friend || waits || result.value !== null || game.position.side === color) return
    const answers = game.moves.length === before.game.moves.length + 1
    thinking = window.setTimeout(
      () => {
        const move = bestMove(game, level.value, Math.random)
        table.value = { ...table.value, game: played(game, move)! }
      },
      answers ? pause : 0,
    )
  })

  return {
    table,
    level,
    opponent,
    sent,
    game,
    seen,
    result,
    isMyTurn,
    inCheck,
    mayArrange,
    mayChange,
    times: clocks.times,
    setTimes: clocks.set,
    sit,

    move(move: Move) {
      const next = isMyTurn.value && played(game.value, move)
      if (!next) return
      if (!opponent.value) return void (table.value = { ...table.value, game: next })
      sent.value = move
      friends.value!.move(move)
    },

    begin() {
      if (!mayArrange.value) return
      if (opponent.value) friends.value!.begin()
      else sit(freshTable(table.value.color, table.value.clock))
    },

    undo() {
      if (!opponent.value) table.value = takenBack(table.value)
    },

    changeColor() {
      if (!mayChange.value) return
      const next = withOtherColor(table.value)
      if (!opponent.value) return sit(next)
      friends.value!.begin()
      friends.value!.arrange(next)
    },

    /** False when it is too late for that. */
    chooseClock(clock: number): boolean {
      if (!mayChange.value || result.value !== null) return false
      const next = { ...table.value, clock }
      if (opponent.value) friends.value!.arrange(next)
      else sit(next)
      return true
    },

    resume({ table: saved, level: chosen, seconds }: Entry) {
      level.value = chosen
      sit(saved)
      const times: [number, number] = [...clocks.times.value]
      times[saved.color] = seconds
      clocks.set(times)
    },

    entry: (): Entry => ({
      table: seen.value,
      level: level.value,
      seconds: clocks.times.value[table.value.color],
    }),

    join(together: Friends) {
      friends.value = together
    },
  }
}

export type Play = ReturnType<typeof usePlay>
