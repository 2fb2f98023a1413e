import { computed, onBeforeUnmount, onMounted, shallowRef, watch } from 'vue'
import { frameLoop, inSteps } from 'vorla-web/kit/frames'
import { context } from './context'
import { hush } from './media'

/** Its cards are introduced; she plays; she hears whether it was right; and how it ended. */
export type Phase = 'introduction' | 'playing' | 'verdict' | 'won' | 'lost'

export type Match = ReturnType<typeof useMatch>

/** In tenths of a second: 1:05,3. */
export const clockText = (tenths: number) =>
  `${Math.floor(tenths / 600)}:${String(Math.floor(tenths / 10) % 60).padStart(2, '0')},${tenths % 10}`

/** The seconds that are left of a level's time. */
export const timeBonus = (tenths: number, time: number) => Math.max(0, time - Math.floor(tenths / 10))

/**
 * What all three games share: levels, a clock that measures only the child's own time, pause, and the points for
 * a quick end. `begin` deals the cards of a level.
 */
export function useMatch<Level extends { time: number }>(
  levels: readonly Level[],
  begin: () => void,
  resumed: boolean,
) {
  context.level = Math.min(context.level, levels.length)
  const phase = shallowRef<Phase>('introduction')
  const paused = shallowRef(false)
  const tenths = shallowRef(0)
  const level = computed(() => levels[context.level - 1]!)
  const over = computed(() => phase.value === 'won' || phase.value === 'lost')
  const running = computed(() => phase.value === 'playing' && !paused.value)

  const clock = frameLoop(inSteps(100, () => tenths.value++))
  watch(running, (running) => (running ? clock.start() : clock.stop()), { flush: 'sync' })

  function start() {
    phase.value = 'introduction'
    paused.value = false
    tenths.value = 0
    begin()
  }
  /** Whoever is impatient needn't hear the introduction to its end. */
  function resume() {
    paused.value = false
    ready()
  }
  function ready() {
    if (phase.value === 'introduction') phase.value = 'playing'
  }

  onMounted(() => {
    start()
    if (resumed) resume()
  })
  onBeforeUnmount(() => {
    clock.stop()
    hush()
  })

  return {
    phase,
    paused,
    tenths,
    level,
    over,
    running,
    late: computed(() => !over.value && tenths.value >= level.value.time * 10),
    hasNext: computed(() => phase.value === 'won' && context.level < levels.length),
    resume,
    ready,
    pause: () => void (paused.value = true),
    next() {
      context.level++
      start()
    },
    win(points = 0) {
      phase.value = 'won'
      context.score += points + timeBonus(tenths.value, level.value.time)
    },
  }
}
