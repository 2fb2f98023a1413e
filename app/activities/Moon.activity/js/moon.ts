import almanac from './almanac.json'

/** The moon at one moment. All instants and intervals are in milliseconds. */
export interface Moon {
  now: number
  julianDate: number
  /** What the almanac doesn't reach is null. */
  lunation: Lunation | null
  next: Record<MoonEvent, number | null>
  /** From the nearest lunar eclipse, before or after; endless when none is known. */
  fromLunarEclipse: number
}

/** The way of the moon from one new moon to the next. */
export interface Lunation {
  number: number
  age: number
  /** 0 new moon, 0.25 first quarter, 0.5 full moon, 0.75 last quarter. */
  phase: number
  /** The lit part of the disc. */
  lit: number
  terminator: Terminator
}

/** Where on the moon the sun is rising or setting. */
export interface Terminator {
  /** Of longitude, from the middle of the disc. */
  degrees: number
  side: 'west' | 'east'
  sun: 'Sunrise' | 'Sunset'
}

export type MoonEvent = keyof typeof almanac

export const day = 86_400_000

const instants = Object.fromEntries(
  Object.entries(almanac).map(([event, texts]) => [event, texts.map((text) => Date.parse(text))]),
) as Record<MoonEvent, number[]>

const quarters = [instants.newMoon, instants.firstQuarter, instants.fullMoon, instants.lastQuarter]

/** The last one strictly before. */
const last = (list: number[], now: number) => list.findLast((instant) => instant < now) ?? null
const next = (list: number[], now: number) => list.find((instant) => instant >= now) ?? null

export function moonAt(now: number): Moon {
  const eclipses = instants.lunarEclipse.map((instant) => Math.abs(instant - now))
  return {
    now,
    julianDate: now / day + 2440587.5,
    lunation: lunationAt(now),
    next: Object.fromEntries(
      Object.entries(instants).map(([event, list]) => [event, next(list, now)]),
    ) as Moon['next'],
    fromLunarEclipse: Math.min(...eclipses),
  }
}

function lunationAt(now: number): Lunation | null {
  const began = last(instants.newMoon, now)
  const phase = phaseAt(now)
  if (began === null || phase === null) return null
  return {
    // Astronomers count from January 1923.
    number: 1262 + instants.newMoon.filter((instant) => instant < now).length,
    age: now - began,
    phase,
    lit: (1 - Math.cos(2 * Math.PI * phase)) / 2,
    terminator: terminatorAt(phase),
  }
}

/** Steady between two quarters, which are not equally long. */
function phaseAt(now: number): number | null {
  const begun = quarters.map((list) => last(list, now) ?? -Infinity)
  const from = Math.max(...begun)
  const quarter = begun.indexOf(from)
  const to = next(quarters[(quarter + 1) % 4]!, now)
  return to === null || from === -Infinity ? null : (quarter + (now - from) / (to - from)) / 4
}

/** It crosses the disc from east to west twice: first light comes behind it, then darkness. */
export function terminatorAt(phase: number): Terminator {
  const setting = phase >= 0.5
  const east = phase === 1 ? 90 : 90 - 360 * (setting ? phase - 0.5 : phase)
  return { degrees: Math.abs(east), side: east < 0 ? 'west' : 'east', sun: setting ? 'Sunset' : 'Sunrise' }
}

/** Where each phase ends; its name has the key "phase-" and its place. */
const phaseEnds = [0.025, 0.225, 0.275, 0.475, 0.525, 0.735, 0.775, 0.975]

export const phaseName = (phase: number) => `phase-${phaseEnds.filter((end) => end <= phase).length % 8}`
