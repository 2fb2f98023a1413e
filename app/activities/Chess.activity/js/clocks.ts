import { shallowRef, watch, type ShallowRef } from 'vue'
import type { Side } from './position'

/** Seconds left to white and to black. */
export type Times = readonly [white: number, black: number]

export interface Clocks {
  /** In whole seconds. */
  readonly times: Readonly<ShallowRef<Times>>
  set(times: Times): void
}

interface ClockOptions {
  /** Whose time passes. */
  running(): Side | null
  /** Whether time stands still for a while. */
  resting(): boolean
  onSecond(): void
  onTimeUp(side: Side): void
}

/** Two clocks. They go by the time that has passed: a hidden window wakes only once a minute. */
export function useClocks({ running, resting, onSecond, onTimeUp }: ClockOptions): Clocks {
  const left: [number, number] = [0, 0] // in milliseconds
  const times = shallowRef<Times>([0, 0])
  let told = 0
  let timer = 0

  function count(side: Side) {
    const now = performance.now()
    if (!resting()) left[side] -= now - told
    told = now
    const [white, black] = left.map((rest) => Math.max(0, Math.ceil(rest / 1000)))
    if (white === times.value[0] && black === times.value[1]) return
    times.value = [white!, black!]
    onSecond()
  }

  function tell(side: Side) {
    count(side)
    if (left[side] > -1000) return // 00:00 can be seen before time is up
    clearInterval(timer)
    onTimeUp(side)
  }

  watch(
    running,
    (side, before) => {
      clearInterval(timer)
      if (before === 0 || before === 1) count(before)
      told = performance.now()
      if (side !== null) timer = window.setInterval(() => tell(side), 200)
    },
    { immediate: true, flush: 'sync' },
  )

  return {
    times,
    set(seconds) {
      told = performance.now()
      seconds.forEach((rest, side) => (left[side] = rest * 1000))
      times.value = seconds
    },
  }
}
