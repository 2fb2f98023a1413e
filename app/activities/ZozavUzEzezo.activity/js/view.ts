import { fromLonLat } from 'ol/proj'
import type { Box } from './regions'

/** A box in degrees as one on the map, in metres. */
export const onMap = ([west, south, east, north]: Box): Box => [
  ...(fromLonLat([west, south]) as [number, number]),
  ...(fromLonLat([east, north]) as [number, number]),
]

/** In metres on the map, as its places are. */
export const middle = ([west, south, east, north]: Box): [number, number] => [
  (west + east) / 2,
  (south + north) / 2,
]

/** How many metres a pixel must show, so that a box fills the width or the height and fits the other. */
export const resolutionFor = ([west, south, east, north]: Box, [width, height]: readonly number[]): number =>
  Math.max((east - west) / width!, (north - south) / height!)
