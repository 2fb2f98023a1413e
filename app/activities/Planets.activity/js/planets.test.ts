/*
 * Checks the planets' figures against astronomy-engine, and that views survive being saved and
 * read back.
 */
import { Body, HelioDistance, KM_PER_AU, MassProduct, PlanetOrbitalPeriod } from 'astronomy-engine'
import { expect, it } from 'vitest'
import { planets } from './planets'
import { fromSaved, list, positions, toSaved } from './view'

it.each(planets)('$name: the facts agree with astronomers', ({ name, year, mass, distancefromsun }) => {
  const body = Body[name]
  // The year must match to the day, once the computed period is rounded.
  expect(year).toBe(Math.round(PlanetOrbitalPeriod(body)))

  const earths = MassProduct(body) / MassProduct(Body.Earth)
  // Both sides are in masses of the earth, so their ratio should be 1; two digits allow it to be
  // off by less than 0.005.
  expect(mass / 5.972 / earths).toBeCloseTo(1, 2)

  // Halfway between the nearest and the farthest place of one journey around the sun.
  const journey = Array.from({ length: 100 }, (_, part) => HelioDistance(body, (part / 100) * year))
  const middle = (Math.min(...journey) + Math.max(...journey)) / 2
  expect(distancefromsun / (middle * KM_PER_AU)).toBeCloseTo(1, 2)
})

it('opens again what was open', () => {
  const saturn = { open: 'Saturn', turning: false, facts: false } as const
  expect(toSaved(saturn)).toEqual([false, 'Saturn', false, false])
  expect(fromSaved([false, 'Saturn', false, false])).toEqual(saturn)
  expect(fromSaved([true, null, true, true])).toEqual(positions)
  expect(fromSaved([false, null, true, true])).toEqual(list)
  // An unknown planet falls back to the list, whereas something that isn't a list of four throws.
  expect(fromSaved([false, 'Pluto', true, true])).toEqual(list)
  expect(() => fromSaved('Saturn')).toThrow()
})
