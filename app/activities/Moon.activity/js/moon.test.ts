import { describe, expect, it } from 'vitest'
import { factsOf } from './facts'
import { day, moonAt, phaseName, terminatorAt } from './moon'
import { borderOfLight } from './moonpicture'

const at = (time: string) => moonAt(Date.parse(time))

describe('the moon of a moment', () => {
  // Computed with PyEphem 4.1.
  it.each([
    ['2026-04-20T12:00Z', 0.1293, 3.006, '2026-05-01T17:23Z', '2026-05-16T20:01Z', 2461151],
    ['2026-12-30T12:00Z', 0.5319, 21.464, '2027-01-22T12:17Z', '2027-01-07T20:24Z', 2461405],
    ['2027-02-08T12:00Z', 0.0318, 1.836, '2027-02-20T23:23Z', '2027-03-08T09:29Z', 2461445],
    ['2027-07-25T12:00Z', 0.6245, 21.374, '2027-08-17T07:28Z', '2027-08-02T10:05Z', 2461612],
    ['2030-11-03T12:00Z', 0.6099, 7.655, '2030-11-10T03:30Z', '2030-11-25T06:46Z', 2462809],
    ['2044-05-06T00:00Z', 0.6694, 8.179, '2044-05-12T00:16Z', '2044-05-27T03:39Z', 2467741.5],
  ])('agrees with other astronomers on %s', (time, lit, age, fullMoon, newMoon, julianDate) => {
    const moon = at(time)
    expect(Math.abs(moon.lunation!.lit - lit)).toBeLessThan(0.02)
    expect(moon.lunation!.age / day).toBeCloseTo(age, 2)
    expect(Math.abs(moon.next.fullMoon! - Date.parse(fullMoon))).toBeLessThanOrEqual(120_000)
    expect(Math.abs(moon.next.newMoon! - Date.parse(newMoon))).toBeLessThanOrEqual(120_000)
    expect(moon.julianDate).toBe(julianDate)
  })

  it('knows the eclipses of the calendars, and none that nobody sees', () => {
    const { next } = at('2026-08-01T00:00Z')
    expect(next.solarEclipse).toBe(Date.parse('2026-08-12T17:46Z'))
    expect(next.lunarEclipse).toBe(Date.parse('2026-08-28T04:13Z'))
    expect(at('2026-08-13T00:00Z').next.solarEclipse).toBe(Date.parse('2027-02-06T16:00Z'))
    // Three half-shadow eclipses lie between.
    expect(at('2026-08-29T00:00Z').next.lunarEclipse).toBe(Date.parse('2028-01-12T04:13Z'))
  })

  it('ends a lunation at the instant of the new moon, and begins the next one after it', () => {
    const newMoon = at('2027-01-01T00:00Z').next.newMoon!
    const end = moonAt(newMoon)
    expect(end.next.newMoon).toBe(newMoon)
    expect(end.lunation).toMatchObject({ phase: 1, lit: 0, number: 1286 })
    expect(end.lunation!.terminator).toEqual({ degrees: 90, side: 'east', sun: 'Sunset' })
    const beginning = moonAt(newMoon + 1000).lunation!
    expect(beginning.phase).toBeCloseTo(0, 4)
    expect(beginning).toMatchObject({ number: 1287, age: 1000 })
  })

  it('claims nothing where the almanac ends', () => {
    for (const time of ['1970-01-01T00:00Z', '2061-02-01T00:00Z']) expect(at(time).lunation).toBeNull()
    expect(Object.values(at('2061-02-01T00:00Z').next)).toEqual([null, null, null, null, null, null])
    const facts = factsOf(at('2061-02-01T00:00Z'), 'en', (key) => key)
    expect(facts.filter(([, value]) => value === 'unavailable')).toHaveLength(9)
  })
})

it.each([
  [0, 'phase-0', 90, 'east', 'Sunrise'],
  [0.025, 'phase-1', 81, 'east', 'Sunrise'],
  [0.25, 'phase-2', 0, 'east', 'Sunrise'],
  [0.375, 'phase-3', 45, 'west', 'Sunrise'],
  [0.5, 'phase-4', 90, 'east', 'Sunset'],
  [0.73, 'phase-5', 7.2, 'east', 'Sunset'],
  [0.735, 'phase-6', 5.4, 'east', 'Sunset'],
  [0.775, 'phase-7', 9, 'west', 'Sunset'],
  [0.875, 'phase-7', 45, 'west', 'Sunset'],
  [0.975, 'phase-0', 81, 'west', 'Sunset'],
])('phase %s is %s, with its terminator at %s° %s', (phase, name, degrees, side, sun) => {
  expect(phaseName(phase)).toBe(name)
  const terminator = terminatorAt(phase)
  expect(terminator).toMatchObject({ side, sun })
  expect(terminator.degrees).toBeCloseTo(degrees)
})

// The lit part begins there, and reaches to the right while the moon grows, to the left while it shrinks.
it.each([
  [0, 1],
  [0.125, 0.7222],
  [0.25, 0],
  [0.375, -0.7222],
  [0.5, 1],
  [0.75, 0],
  [1, -1],
])('in phase %s the border of light crosses the disc at %s', (phase, border) =>
  expect(borderOfLight(phase)).toBeCloseTo(border, 4),
)
