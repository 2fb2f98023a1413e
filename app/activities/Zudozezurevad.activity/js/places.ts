/*
 * Lists the countries to choose from and reads a stored place into numbers. The text itself
 * identifies a place, so changing its digits, even a last zero, would part stored skies from their
 * country.
 */
import type { Spot } from './heaven'

/** Latitude and longitude, as the journal keeps them, and the key of the name. */
export const places: [place: string, name: string][] = [
  ['55.3781,-3.4360', 'Britain'],
  ['23.6345,-102.5528', 'Mexico'],
  ['40.4637,-3.7492', 'Spain'],
  ['51.1657,10.4515', 'Germany'],
  ['40.3399,127.5101', 'NorthKorea'],
  ['23.8859,45.0792', 'SaudiArabia'],
  ['35.9078,127.7669', 'SouthKorea'],
  ['46.2276,2.2137', 'France'],
  ['51.9194,19.1451', 'Poland'],
  ['41.8719,12.5674', 'Italy'],
  ['20.5937,78.9629', 'India'],
  ['9.0820,8.6753', 'Nigeria'],
  ['0.7893,113.9213', 'Indonesia'],
  ['-14.2350,-51.9253', 'Brazil'],
  ['54.5260,-105.2551', 'NorthAmerica'],
  ['-8.7832,-55.4915', 'SouthAmerica'],
  ['-8.7832,34.5085', 'Africa'],
  ['-25.2744,133.7751', 'Australia'],
  ['12.8797,121.7740', 'Philippines'],
  ['4.2105,101.9758', 'Malaysia'],
  ['36.2048,138.2529', 'Japan'],
  ['39.9042,116.4074', 'China'],
]

/** Null when it isn't a place on earth. */
export function spotOf(place: unknown): Spot | null {
  const parts = typeof place === 'string' ? place.split(',') : []
  // Number('') is 0, so without the check for blanks ',' would become a spot at 0,0.
  const [latitude, longitude] = parts.map((part) => (part.trim() ? Number(part) : NaN)) as [number, number]
  // NaN fails both comparisons, so 'a,b' is refused just as '91,0' is.
  const onEarth = parts.length === 2 && Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180
  return onEarth ? { latitude, longitude } : null
}
