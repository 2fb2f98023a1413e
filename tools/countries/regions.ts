import type { Feature, FeatureCollection, MultiPolygon, Position } from 'geojson'
import continents from 'flag-icons/country.json'
import { merge } from 'topojson-client'
import { topology } from 'topojson-server'
import { presimplify } from 'topojson-simplify'
import type { GeometryCollection, MultiPolygon as SharedBorders, Topology } from 'topojson-specification'
import flags from '../../app/activities/ZozavUzEzezo.activity/js/flags.json'
import boxes from '../../app/activities/ZozavUzEzezo.activity/js/regions.json'
import { extent, type Extent, type Land } from './atlas'
import { area, mainland } from './mainland'

export type Region = keyof typeof boxes
/** `mainland` is the box that a picture of the country shows. */
type Named = { name: string; mainland?: Extent }
export type Country = Feature<MultiPolygon, Named>
type Countries = FeatureCollection<MultiPolygon, Named>

const continentByCode = new Map(continents.map(({ code, continent }) => [code, continent]))
const withoutFlag: Record<string, string> = { Somaliland: 'Africa', Northern_Cyprus: 'Asia' }
const continentOf = (name: string) =>
  withoutFlag[name] ?? continentByCode.get(flags[name as keyof typeof flags]) ?? ''

/** Russia is shown whole on two maps, and both parts of Cyprus on that of Europe. */
const belongs: Record<Region, (continent: string, name: string) => boolean> = {
  World: () => true,
  Americas: (continent) => continent.endsWith('America'),
  Europe: (continent, name) => continent === 'Europe' || name === 'Northern_Cyprus',
  Asia: (continent, name) => ['Asia', 'Oceania'].includes(continent) || name === 'Russia',
  Africa: (continent) => continent === 'Africa',
}

/** On the map of Europe, Russia is looked at as far as the Urals. */
const toTheUrals: Extent = [27.3, 41.2, 62, 70]

/** So far north or south that no region shows them; a child would look for them in vain. */
const outOfSight = ['Antarctica', 'Svalbard', 'French_Southern_and_Antarctic_Lands']

/** A window of the usual size, in which a country must be large enough for a finger. */
const window = { width: 1280, height: 720 }
const smallest = { World: 8, Americas: 4, Europe: 4, Asia: 4, Africa: 4 }

export const mercator = (latitude: number) =>
  (Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360)) * 180) / Math.PI

/** The countries of a region, with borders as fine as its map shows them. */
export function countriesOf(region: Region, world: Map<string, Land[]>): Countries {
  const [west, south, east, north] = boxes[region] as [number, number, number, number]
  const degrees = Math.max((east - west) / window.width, (mercator(north) - mercator(south)) / window.height)
  const onLand = countriesWithNeighbours(world)
  const shown = [...world].filter(([name, lands]) => {
    if (outOfSight.includes(name) || !belongs[region](continentOf(name), name)) return false
    // An inland country that were left out would be a lake.
    return (
      Math.max(...lands.map(([coast]) => size(coast!))) / degrees >= (onLand.has(name) ? 1 : smallest[region])
    )
  })
  const countries = simplified(shown, region === 'World' ? 0.01 : 0.0008)
  if (region === 'Europe')
    countries.features.find(({ properties }) => properties.name === 'Russia')!.properties.mainland =
      toTheUrals
  return countries
}

/** The land of a region without its borders, the largest first. */
export function continent(region: Region, world: Map<string, Land[]>, detail: number): Land[] {
  const countries = [...world].filter(([name]) => belongs[region](continentOf(name), name))
  const borders = presimplify(withCommonBorders(countries)) as Borders
  borders.arcs = borders.arcs.map((corners) =>
    corners.filter(([, , span]) => span! >= detail).map(([x, y]) => [x!, y!]),
  )
  const { coordinates } = merge(borders, borders.objects.countries.geometries as never)
  return coordinates.toSorted(([a], [b]) => area(b!) - area(a!))
}

function size(ring: Position[]): number {
  const [west, south, east, north] = extent(ring)
  return Math.max(east - west, mercator(north) - mercator(south))
}

type Borders = Topology<{ countries: GeometryCollection<Named> }>

/** Countries with their common borders stored once, so that simpler ones still fit together. */
function withCommonBorders(countries: [string, Land[]][]): Borders {
  const features = countries.map(([name, coordinates]): Country => ({
    type: 'Feature',
    properties: { name: name.replaceAll('_', ' ') },
    geometry: { type: 'MultiPolygon', coordinates },
  }))
  return topology({ countries: { type: 'FeatureCollection', features } as FeatureCollection }, 1e6) as Borders
}

const round = (value: number) => Number(value.toFixed(3))

const bordersOf = (country: object) =>
  (country as SharedBorders).arcs.flat(2).map((border) => (border < 0 ? ~border : border))

function countriesWithNeighbours(world: Map<string, Land[]>): Set<string> {
  const onBorder = new Map<number, Set<string>>()
  const { geometries } = withCommonBorders([...world]).objects.countries
  for (const country of geometries) {
    for (const border of bordersOf(country)) {
      const names = onBorder.get(border) ?? new Set()
      onBorder.set(border, names.add((country.properties as Named).name.replaceAll(' ', '_')))
    }
  }
  return new Set([...onBorder.values()].filter((names) => names.size > 1).flatMap((names) => [...names]))
}

/** Leaves out corners that span less than `detail`, in square degrees; small countries keep more of theirs. */
function simplified(countries: [string, Land[]][], detail: number): Countries {
  const borders = presimplify(withCommonBorders(countries)) as Borders
  const { geometries } = borders.objects.countries
  const finest = borders.arcs.map(() => detail)
  geometries.forEach((country, index) => {
    const areas = countries[index]![1].map(([coast]) => {
      const [west, south, east, north] = extent(coast!)
      return (east - west) * (north - south)
    })
    for (const border of bordersOf(country))
      finest[border] = Math.min(finest[border]!, Math.max(...areas) * 2e-4)
  })
  borders.arcs = borders.arcs.map((corners, border) =>
    corners.filter(([, , span]) => span! >= finest[border]!).map(([x, y]) => [x!, y!]),
  )
  const features = geometries.map((country): Country => {
    // Also joins what the atlas cuts at 180°.
    const { coordinates } = merge(borders, [country as never])
    const lands = coordinates.toSorted(([a], [b]) => area(b!) - area(a!))
    const visible = lands.filter(
      ([coast], index) => index === 0 || (coast!.length > 4 && area(coast!) > detail * 1.5),
    )
    return {
      type: 'Feature',
      properties: { ...(country.properties as Named), mainland: mainland(visible) },
      geometry: {
        type: 'MultiPolygon',
        coordinates: visible.map((land) => land.map((ring) => ring.map((place) => place.map(round)))),
      },
    }
  })
  return { type: 'FeatureCollection', features }
}
