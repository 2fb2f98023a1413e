import { fields, isNumber, isWhole } from 'vorla-web/kit/checks'
import type { Pair } from 'vorla-web/colors'
import { at, clockText, newTimer, pause, timeLeft, type Timer } from './timer'

/** What the journal keeps; times in minutes, but `timerLeftAt` in milliseconds. False: the period starts whole. */
export interface SavedTimer {
  state: {
    status: 'work' | 'break'
    workTimerLimit: number
    breakTimerLimit: number
    progress: number
    currentWorkText: string
    currentBreakText: string
    themeColor: string
    isButtonsDisable: boolean
    timerLeftAt: number | false
    progressLeftAt: number | false
  }
}

export function toSaved(timer: Timer, now: number, colours: Pair): SavedTimer {
  const present = at(timer, now)
  const { period, minutes, startedAt } = present
  const left = timeLeft(present, now)
  const text = (of: 'work' | 'break') => clockText(of === period ? left : minutes[of] * 60_000)
  const isWhole = left === minutes[period] * 60_000
  return {
    state: {
      status: period,
      workTimerLimit: minutes.work,
      breakTimerLimit: minutes.break,
      progress: left / 60_000,
      currentWorkText: text('work'),
      currentBreakText: text('break'),
      themeColor: period === 'work' ? colours.stroke : colours.fill,
      isButtonsDisable: startedAt !== null,
      timerLeftAt: !isWhole && left,
      progressLeftAt: !isWhole && left / 60_000,
    },
  }
}

/** Paused; with nothing left, the next period waits. Throws when it is no timer. */
export function fromSaved(saved: unknown): Timer {
  const { status, workTimerLimit: work, breakTimerLimit, timerLeftAt } = fields(fields(saved)['state'])
  if (status !== 'work' && status !== 'break') throw new Error('Not a timer')
  if (!isWhole(work, 1, Infinity) || !isWhole(breakTimerLimit, 1, Infinity)) throw new Error('Not a timer')
  const minutes = { work, break: breakTimerLimit }
  const longest = minutes[status] * 60_000
  const left = isNumber(timerLeftAt, 0, longest) ? timerLeftAt : longest
  return pause({ ...newTimer(), period: status, minutes, left }, 0)
}
