import { shallowRef, type ShallowRef } from 'vue'
import { fields, isNumber, isWhole } from '../kit/checks'
import { isTourOpen } from '../kit/frames'

/** Seconds that a game lasts, by the items of the timer palette. The first one has no end. */
export const durations = [0, 120, 300, 600] as const

/** As journals hold it. Without an end it counts up, otherwise down from `initial`. */
export interface ClockState {
  readonly active: boolean
  /** The seconds on view. */
  readonly time: number
  readonly initial: number
  /** The item of the timer palette. */
  readonly type: number
}

export function clockOf(type: number): ClockState {
  const initial = durations[type]!
  return { active: false, time: initial, initial, type }
}

export const hasEnd = ({ type }: ClockState): boolean => type > 0

export const passed = (clock: ClockState, seconds: number): ClockState => ({
  ...clock,
  time: hasEnd(clock) ? Math.max(0, clock.time - seconds) : clock.time + seconds,
})

/** A clock from the journal; a new one without an end in place of what can't be one. */
export function readClock(saved: unknown): ClockState {
  const { active, time, type } = fields(saved)
  if (!isWhole(type, 0, durations.length - 1)) return clockOf(0)
  const clock = clockOf(type)
  const left = isNumber(time, 0, hasEnd(clock) ? clock.initial : Infinity)
  return { ...clock, active: active === true, time: left ? time : clock.initial }
}

/** "02:05"; whole hours are not shown. */
export function clockText(time: number | string): string {
  const seconds = Math.floor(Math.round(Number(time) * 1000) / 1000)
  return [Math.floor(seconds / 60) % 60, seconds % 60].map((part) => String(part).padStart(2, '0')).join(':')
}

export interface GameClock {
  readonly state: Readonly<ShallowRef<ClockState>>
  /** Another duration, from its beginning. */
  choose(type: number): void
  /** From the beginning. */
  start(): void
  stop(): void
  /** Goes on as it was in the journal, or stands still as it did. */
  resume(saved: ClockState): void
}

/**
 * The clock of a page's game. It is right in a hidden window too, where time is told more rarely, and it rests
 * while a tour runs.
 */
export function gameClock(onTimeUp: () => void): GameClock {
  const state = shallowRef(clockOf(0))
  let told = 0
  let timer = 0

  function tell() {
    if (isTourOpen()) return void (told = performance.now())
    const seconds = Math.round((performance.now() - told) / 1000)
    told += seconds * 1000
    state.value = passed(state.value, seconds)
    if (!hasEnd(state.value) || state.value.time > 0) return
    clock.stop()
    onTimeUp()
  }

  const clock: GameClock = {
    state,
    choose: (type) => clock.resume({ ...clockOf(type), active: state.value.active }),
    start: () => clock.resume({ ...clockOf(state.value.type), active: true }),
    stop: () => clock.resume({ ...state.value, active: false }),
    resume(next) {
      clearInterval(timer)
      state.value = next
      told = performance.now()
      if (next.active) timer = window.setInterval(tell, 1000)
    },
  }
  return clock
}
