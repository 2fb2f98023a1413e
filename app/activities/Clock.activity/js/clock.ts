import { handAngles, midnight, type HandAngles, type HandName, type TimeOfDay } from './timeofday'

export interface Clock {
  readonly face: 'simple' | 'nice'
  readonly writeTime: boolean
  readonly writeDate: boolean
  readonly writeSeconds: boolean
  /** All 24 hours: an inner ring for the afternoon, and a dark face. */
  readonly show_am_pm: boolean
  readonly show_mins: boolean
  readonly selectedTimezoneId: string
  /** It goes by itself, the child sets it, or she sets it to a target. */
  readonly mode: 'present' | 'setTime' | 'setTimeGame'
  /** Where the child has put the hands. */
  readonly hands: TimeOfDay
  readonly target: TimeOfDay
}

export type Option = 'writeTime' | 'writeDate' | 'writeSeconds' | 'show_am_pm' | 'show_mins'

export const newClock: Clock = {
  face: 'simple',
  writeTime: false,
  writeDate: false,
  writeSeconds: true,
  show_am_pm: false,
  show_mins: false,
  selectedTimezoneId: 'local',
  mode: 'present',
  hands: midnight,
  target: midnight,
}

/** The nice face is a picture: it has no rings to add. */
export const changeFace = (clock: Clock, face: Clock['face']): Clock =>
  face === 'simple' ? { ...clock, face } : { ...clock, face, show_am_pm: false, show_mins: false }

/** The game needs the written time; the nice face has no rings. */
export const isFixed = ({ mode, face }: Clock, option: Option): boolean =>
  option === 'writeTime'
    ? mode === 'setTimeGame'
    : face === 'nice' && (option === 'show_am_pm' || option === 'show_mins')

export function toggle(clock: Clock, option: Option): Clock {
  if (isFixed(clock, option)) return clock
  const next = { ...clock, [option]: !clock[option] }
  // A hand that has been out of sight must not spoil the game.
  return option === 'writeSeconds' && clock.mode === 'setTimeGame'
    ? { ...next, hands: { ...clock.hands, seconds: 0 }, target: { ...clock.target, seconds: 0 } }
    : next
}

export const toggleSetTime = (clock: Clock, now: TimeOfDay): Clock =>
  clock.mode === 'setTime'
    ? { ...clock, mode: 'present' }
    : { ...clock, mode: 'setTime', hands: shownTime(clock, now) }

export const toggleSetTimeGame = (clock: Clock, random = Math.random): Clock =>
  clock.mode === 'setTimeGame'
    ? { ...clock, mode: 'present', writeTime: false }
    : { ...clock, mode: 'setTimeGame', writeTime: true, hands: midnight, target: drawTarget(clock, random) }

export function drawTarget({ show_am_pm, writeSeconds }: Clock, random = Math.random): TimeOfDay {
  const below = (count: number) => Math.floor(count * random())
  return {
    hours: show_am_pm ? below(24) : below(12) + 1,
    minutes: below(60),
    seconds: writeSeconds ? below(60) : 0,
  }
}

/** What the hands show. */
export const shownTime = ({ mode, hands }: Clock, now: TimeOfDay): TimeOfDay =>
  mode === 'present' ? now : hands

/** What stands under the face, and decides whether it is dark. */
export const writtenTime = (clock: Clock, now: TimeOfDay): TimeOfDay =>
  clock.mode === 'setTimeGame' ? clock.target : shownTime(clock, now)

export const writtenHour = ({ show_am_pm }: Clock, { hours }: TimeOfDay): number =>
  show_am_pm ? hours : hours % 12 || 12

export const handsOf = ({ writeSeconds }: Clock): HandName[] =>
  writeSeconds ? ['hours', 'minutes', 'seconds'] : ['hours', 'minutes']

/** Whether the game is won. */
export const isSmiley = (clock: Clock): boolean =>
  clock.mode === 'setTimeGame' &&
  anglesMatch(handAngles(clock.hands), handAngles(clock.target), handsOf(clock))

const threeDegrees = Math.PI / 60

export const anglesMatch = (angles: HandAngles, target: HandAngles, hands: HandName[]): boolean =>
  hands.every((hand) => Math.abs(angles[hand] - target[hand]) < threeDegrees)
