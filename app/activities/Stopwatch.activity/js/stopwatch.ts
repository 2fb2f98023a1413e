/** It counts from the clock, so it is right in a hidden window too. */
export interface Stopwatch {
  /** Null while it stands still. */
  readonly startedAt: number | null
  /** The milliseconds before the last start. */
  readonly counted: number
  /** The readings that the child keeps, oldest first. */
  readonly marks: readonly string[]
}

const zero = '00:00:00'
export const mostMarks = 10

/** In milliseconds: what a child measures, such as a ball that falls, takes longer. */
const doublePress = 300

export const newStopwatch = (): Stopwatch => ({ startedAt: null, counted: 0, marks: [] })

/** Minutes, seconds and tenths of a second: "01:05:03". */
export function reading(watch: Stopwatch, now: number): string {
  const tenths = Math.floor((watch.counted + (watch.startedAt === null ? 0 : now - watch.startedAt)) / 100)
  return [Math.floor(tenths / 600), Math.floor(tenths / 10) % 60, tenths % 10]
    .map((part) => String(part).padStart(2, '0'))
    .join(':')
}

/** The tenths of a second that a reading stands for; null for any other text. */
export function tenthsOf(text: string): number | null {
  const parts = /^(\d{2,}):([0-5]\d):0(\d)$/.exec(text)
  return parts && Number(parts[1]) * 600 + Number(parts[2]) * 10 + Number(parts[3])
}

export function startOrStop(watch: Stopwatch, now: number): Stopwatch {
  const { startedAt, counted } = watch
  if (startedAt !== null && now - startedAt < doublePress) return watch
  return startedAt === null
    ? { ...watch, startedAt: now }
    : { ...watch, startedAt: null, counted: counted + now - startedAt }
}

/** Keeps the present reading; the oldest one gives way when there are too many. */
export function mark(watch: Stopwatch, now: number): Stopwatch {
  const present = reading(watch, now)
  return present === zero ? watch : { ...watch, marks: [...watch.marks, present].slice(-mostMarks) }
}
