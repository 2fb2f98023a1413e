import { mostMarks, reading, tenthsOf, type Stopwatch } from './stopwatch'

/** What the journal keeps: one member for each stopwatch, under "0", "1", "2"… */
export type SavedList = Record<string, { counter: string; marks: string[] }>

export const toSaved = (watches: Stopwatch[], now: number): SavedList =>
  Object.fromEntries(
    watches.map((watch, i) => [i, { counter: reading(watch, now), marks: [...watch.marks] }]),
  )

/** All of them stand still. Throws when it isn't such a list. */
export const fromSaved = (saved: SavedList): Stopwatch[] =>
  Object.keys(saved).map((_, i) => {
    const { counter, marks } = saved[i]!
    const tenths = tenthsOf(counter)
    if (tenths === null) throw new Error(`Not a reading: ${counter}`)
    const kept = marks.filter((text) => tenthsOf(text) !== null).slice(-mostMarks)
    return { startedAt: null, counted: tenths * 100, marks: kept }
  })
