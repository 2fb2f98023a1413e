/*
 * Holds the computed places of stars, planets, Sun and Moon against known altitudes and azimuths,
 * for three spots on earth. Stars are turned by skyAbove() from their fixed places; what wanders
 * first gets its place from wanderersSeenFrom().
 */
import { expect, it } from 'vitest'
import { skyAbove, wanderersSeenFrom, type Direction, type Spot, type StarPlace } from './heaven'

const france = { latitude: 46.2276, longitude: 2.2137 }
const australia = { latitude: -25.2744, longitude: 133.7751 }
const britain = { latitude: 55.3781, longitude: -3.436 }

const stars: Record<string, StarPlace> = {
  Betelgeuse: [88.79, 7.41],
  Rigel: [78.63, -8.2],
  Polaris: [37.95, 89.26],
  Acrux: [186.65, -63.1],
  Vega: [279.23, 38.78],
  Antares: [247.35, -26.43],
}

/** Altitude and azimuth as PyEphem 4.1 computes them, without the bending of light in the air. */
const cases: [place: Spot, when: string, seen: Record<string, [altitude: number, azimuth: number]>][] = [
  [
    france,
    '2027-01-15T21:00Z',
    {
      Betelgeuse: [48.6, 154.2],
      Rigel: [35.3, 171.9],
      Polaris: [46.8, 359.6],
      Moon: [36.6, 249.7],
      Jupiter: [20.0, 90.4],
      Saturn: [19.4, 250.8],
    },
  ],
  [australia, '2027-01-15T21:00Z', { Acrux: [50.4, 191.8], Sun: [5.8, 110.6], Venus: [48.8, 89.9] }],
  [australia, '2027-07-01T11:00Z', { Antares: [63.3, 99.2], Acrux: [46.9, 199.8], Mars: [37.8, 297.1] }],
  [britain, '2026-07-20T23:30Z', { Vega: [72.5, 202.1], Antares: [1.3, 215.2], Saturn: [4.8, 90.7] }],
]

it.each(cases)('finds stars and planets where they stand: %o, %s', (spot, when, seen) => {
  const date = new Date(when)
  const look = skyAbove(spot, date)
  const planets = Object.fromEntries(wanderersSeenFrom(spot, date).map(({ name, place }) => [name, place]))
  for (const [name, [altitude, azimuth]] of Object.entries(seen)) {
    // What isn't in the table of stars is looked up among the wanderers. A Direction has the
    // azimuth first, the table of cases the altitude.
    const [right, up]: Direction = look((stars[name] ?? planets[name])!)
    expect(Math.abs(up - altitude), name).toBeLessThan(0.1)
    // A plain difference, not one round the circle: 359.6 and 0.1 would count as 359.5 apart, so a
    // case must not straddle north.
    expect(Math.abs(right - azimuth), name).toBeLessThan(0.15)
  }
})
