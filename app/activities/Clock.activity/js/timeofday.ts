export interface TimeOfDay {
  /** 0 to 23. */
  readonly hours: number
  readonly minutes: number
  readonly seconds: number
}

export type HandName = keyof TimeOfDay

/** Clockwise from 12 o’clock, in radians. */
export type HandAngles = Record<HandName, number>

export const midnight: TimeOfDay = { hours: 0, minutes: 0, seconds: 0 }

const turn = 2 * Math.PI
const marks: Record<HandName, number> = { hours: 12, minutes: 60, seconds: 60 }
const secondsPerMark: Record<HandName, number> = { hours: 3600, minutes: 60, seconds: 1 }
const secondsPerDay = 86_400

/** Hours and minutes go on between their marks; seconds jump. */
export const handAngles = ({ hours, minutes, seconds }: TimeOfDay): HandAngles => ({
  hours: (((hours % 12) + minutes / 60) / 12) * turn,
  minutes: ((minutes + seconds / 60) / 60) * turn,
  seconds: (seconds / 60) * turn,
})

/** The time before noon that the hands show. */
export function timeShownBy(angles: HandAngles): TimeOfDay {
  const read = (hand: HandName) => {
    // Rounded first: a hand that stands on a mark must not be read as just before it.
    const position = Math.floor(Number(((angles[hand] / turn) * marks[hand]).toFixed(5)))
    return ((position % marks[hand]) + marks[hand]) % marks[hand]
  }
  return { hours: read('hours'), minutes: read('minutes'), seconds: read('seconds') }
}

/** Moves one hand on by some of its marks, or back. The slower hands go along, as in a real clock. */
export function turnHand(time: TimeOfDay, hand: HandName, by: number): TimeOfDay {
  const { hours, minutes, seconds } = time
  const moved = hours * 3600 + minutes * 60 + seconds + by * secondsPerMark[hand]
  const ofDay = (moved + secondsPerDay) % secondsPerDay
  return {
    hours: Math.floor(ofDay / 3600),
    minutes: Math.floor(ofDay / 60) % 60,
    seconds: ofDay % 60,
  }
}

/** Lets a hand point at an angle. Between the last quarter and the first it has passed 12. */
export function pointHand(time: TimeOfDay, hand: HandName, angle: number): TimeOfDay {
  const round = marks[hand]
  const from = time[hand] % round
  const to = Math.floor((angle / turn) * round) % round
  const first = (mark: number) => mark < round / 4
  const last = (mark: number) => mark >= (round * 3) / 4
  const passes = last(from) && first(to) ? 1 : first(from) && last(to) ? -1 : 0
  return turnHand(time, hand, to - from + passes * round)
}
