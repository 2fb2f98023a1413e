import boxes from './regions.json'

/** West, south, east, north; in degrees, or in metres on the map. */
export type Box = readonly [west: number, south: number, east: number, north: number]

export const modes = ['Coloring', 'Tour', 'Interactive'] as const
export type Mode = (typeof modes)[number]

export type Region = keyof typeof boxes
export const regions = boxes as unknown as Record<Region, Box>

/** In the order in which the arrows of the palette go through them. */
export const regionNames = Object.keys(boxes) as Region[]

export const isRegion = (value: unknown): value is Region =>
  typeof value === 'string' && Object.hasOwn(boxes, value)

export const countriesOf = (region: Region): string =>
  `data/${region.toLowerCase()}/${region.toLowerCase()}.geojson`
