/*
 * Turns a planet's record into the lines of the facts panel, with numbers written the way the
 * given language does.
 */
import { planetNamed, type Planet, type PlanetName } from './planets'

type Text = (key: string, values?: Record<string, string>) => string

/** What the panel tells about a planet: id of the line, key of its label, and the value. */
export function factsOf(
  name: PlanetName,
  language: string,
  text: Text,
): [id: string, label: string, value: string][] {
  // Every PlanetName comes from the same list that is searched here, so a planet is found.
  const planet: Planet = planetNamed(name)!
  // Groups digits by language: 10759 becomes 10,759 in English. The temperature then swaps its
  // hyphen for a true minus sign.
  const number = (value: number) => value.toLocaleString(language)
  return [
    ['Name', 'PlanetName', text(name)],
    ['Type', 'PlanetType', text(planet.type.replace(' ', ''))],
    ['Year', 'YearLength', text('EarthDays', { year: number(planet.year) })],
    ['Mass', 'Mass', `${number(planet.mass)} × 10²⁴ kg`],
    ['Temperature', 'SurfaceTemperature', `${number(planet.temperature).replace('-', '−')} °C`],
    ['Moons', 'NumberOfMoons', number(planet.moons)],
    ['Radius', 'PlanetRadius', `${number(planet.radius)} km`],
    ['SunDistance', 'SunDistance', `${number(planet.distancefromsun)} km`],
  ]
}
