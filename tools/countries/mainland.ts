import type { Position } from 'geojson'
import { extent, type Extent, type Land } from './atlas'

/**
 * Where a country is looked at: around its largest land, with all others that are large or near. With the Azores in
 * the picture, Portugal would be a speck at its edge.
 */
export function mainland([largest, ...others]: Land[]): Extent {
  let box = extent(largest![0]!)
  for (const [coast] of others) {
    const [west, south, east, north] = extent(coast!)
    const wider: Extent = [
      Math.min(box[0], west),
      Math.min(box[1], south),
      Math.max(box[2], east),
      Math.max(box[3], north),
    ]
    if (area(coast!) > area(largest![0]!) / 10 || sides(wider) < 1.3 * sides(box)) box = wider
  }
  return box.map((side) => Number(side.toFixed(2))) as Extent
}

const sides = ([west, south, east, north]: Extent) => east - west + north - south

export const area = (ring: Position[]) =>
  Math.abs(
    ring.reduce((sum, [x, y], index) => {
      const [nextX, nextY] = ring[(index + 1) % ring.length]!
      return sum + x! * nextY! - nextX! * y!
    }, 0),
  ) / 2
