export type Period = 'work' | 'break'

/** Work and break take turns for ever. Everything is worked out from the clock, also after hours in a hidden window. */
export interface Timer {
  readonly period: Period
  /** Whole minutes of each period. */
  readonly minutes: Readonly<Record<Period, number>>
  /** The milliseconds that the period had left when it was started or paused. */
  readonly left: number
  /** Null while it is paused. */
  readonly startedAt: number | null
}

const minute = 60_000
/** Between two periods the clock shows zero for a moment. */
const between = 1000

export const newTimer = (): Timer => whole({ work: 1, break: 1 }, 'work')

/** A whole period, paused. */
const whole = (minutes: Timer['minutes'], period: Period): Timer => ({
  period,
  minutes,
  left: minutes[period] * minute,
  startedAt: null,
})

export const next = (period: Period): Period => (period === 'work' ? 'break' : 'work')

/** The timer in the period that runs at this moment. */
export function at(timer: Timer, now: number): Timer {
  let { period, left, startedAt } = timer
  if (startedAt === null) return timer
  while (now - startedAt >= left + between) {
    startedAt += left + between
    period = next(period)
    left = timer.minutes[period] * minute
  }
  return { ...timer, period, left, startedAt }
}

/** The milliseconds left in the period that `at` has found. */
export const timeLeft = ({ left, startedAt }: Timer, now: number): number =>
  startedAt === null ? left : Math.max(0, left - (now - startedAt))

/** Between two periods, the next one waits whole. */
export function pause(timer: Timer, now: number): Timer {
  const present = at(timer, now)
  const left = timeLeft(present, now)
  return left > 0 ? { ...present, left, startedAt: null } : whole(present.minutes, next(present.period))
}

export const playOrPause = (timer: Timer, now: number): Timer =>
  timer.startedAt === null ? { ...timer, startedAt: now } : pause(timer, now)

/** Back to the start of the work, paused. */
export const replay = ({ minutes }: Timer): Timer => whole(minutes, 'work')

/** Makes a period a minute longer or shorter, and what is left of it too; only while the timer is paused. */
export function lengthen(timer: Timer, period: Period, by: 1 | -1): Timer {
  const minutes = timer.minutes[period] + by
  if (timer.startedAt !== null || minutes < 1) return timer
  const left = timer.left + by * minute
  return {
    ...timer,
    minutes: { ...timer.minutes, [period]: minutes },
    left: period === timer.period && left > 0 ? left : timer.left,
  }
}

/** "00:59", and from an hour on "01:30:00". */
export function clockText(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / 1000)
  const parts = [Math.floor(seconds / 60) % 60, seconds % 60]
  if (seconds >= 3600) parts.unshift(Math.floor(seconds / 3600))
  return parts.map((part) => String(part).padStart(2, '0')).join(':')
}
