import { changeFace, drawTarget, isSmiley, newClock, shownTime, writtenHour, type Clock } from './clock'
import { handAngles, timeShownBy, type HandAngles, type TimeOfDay } from './timeofday'
import { isTimezone } from './worldtime'

/** What the journal keeps. */
export interface SavedClock {
  face: string
  writeTime: boolean
  writeDate: boolean
  writeSeconds: boolean
  isSetTime: boolean
  isSetTimeGame: boolean
  isSmiley: boolean
  handAngles: HandAngles
  /** The time that the child has set, or the target of the game. */
  timeToBeDisplayed?: TimeOfDay
  show_am_pm: boolean
  show_mins: boolean
  selectedTimezoneId: string
}

export function toSaved(clock: Clock, now: TimeOfDay): SavedClock {
  const { mode, hands, target, ...options } = clock
  return {
    ...options,
    isSetTime: mode === 'setTime',
    isSetTimeGame: mode === 'setTimeGame',
    isSmiley: isSmiley(clock),
    handAngles: handAngles(shownTime(clock, now)),
    ...(mode === 'setTime' && { timeToBeDisplayed: { ...hands, hours: writtenHour(clock, hands) } }),
    ...(mode === 'setTimeGame' && { timeToBeDisplayed: target }),
  }
}

/** Throws when it isn't a clock at all: then the journal's entry stays as it is. */
export function fromSaved(saved: unknown): Clock {
  if (typeof saved !== 'object' || saved === null || Array.isArray(saved)) throw new Error('Not a clock')
  return clockFrom(saved)
}

function clockFrom(saved: Partial<SavedClock>): Clock {
  const { timeToBeDisplayed: written, selectedTimezoneId: zone, isSetTime, isSetTimeGame } = saved
  const options = {
    ...newClock,
    writeTime: Boolean(saved.writeTime),
    writeDate: Boolean(saved.writeDate),
    writeSeconds: Boolean(saved.writeSeconds),
    show_am_pm: Boolean(saved.show_am_pm),
    show_mins: Boolean(saved.show_mins),
    selectedTimezoneId: isTimezone(zone) ? zone : 'local',
  }
  const clock = changeFace(options, saved.face === 'simple' ? 'simple' : 'nice')
  const hands = readHands(saved.handAngles)
  if (isSetTimeGame) {
    const target = isTime(written) ? written : drawTarget(clock)
    return { ...clock, mode: 'setTimeGame', writeTime: true, hands, target }
  }
  if (!isSetTime) return clock
  const afternoon = saved.show_am_pm && isTime(written) && written.hours >= 12
  return { ...clock, mode: 'setTime', hands: afternoon ? { ...hands, hours: hands.hours + 12 } : hands }
}

function readHands(angles?: Partial<HandAngles>): TimeOfDay {
  const angle = (value: unknown) => (Number.isFinite(value) ? Number(value) : 0)
  return timeShownBy({
    hours: angle(angles?.hours),
    minutes: angle(angles?.minutes),
    seconds: angle(angles?.seconds),
  })
}

function isTime(time?: TimeOfDay): time is TimeOfDay {
  const within = (value: unknown, count: number) => Number.isInteger(value) && Number(value) < count
  return within(time?.hours, 24) && within(time?.minutes, 60) && within(time?.seconds, 60)
}
