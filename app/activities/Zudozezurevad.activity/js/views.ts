import {
  geoAzimuthalEqualArea,
  geoAzimuthalEquidistant,
  geoEquirectangular,
  geoGnomonic,
  geoOrthographic,
  geoStereographic,
  type GeoProjection,
} from 'd3-geo'
import { geoMollweide } from 'd3-geo-projection'

interface View {
  label: string
  shape(): GeoProjection
  /** Where one looks: up, with north at the top; south, along the whole horizon; or to the pole that all stars circle. */
  towards: 'zenith' | 'south' | 'pole'
  /** How far one sees from there, in degrees, if not all around. */
  reach?: number
}

/** A round sky becomes a flat picture; each way to do it pulls something else out of shape. */
export const views = {
  stereo: { label: 'Stereo', shape: geoStereographic, towards: 'zenith', reach: 90 },
  lambert: { label: 'Lambert', shape: geoAzimuthalEqualArea, towards: 'zenith', reach: 90 },
  ortho: { label: 'Ortho', shape: geoOrthographic, towards: 'zenith', reach: 90 },
  equirectangular: { label: 'Equirectangular', shape: geoEquirectangular, towards: 'south' },
  mollweide: { label: 'Mollweide', shape: geoMollweide, towards: 'south' },
  gnomic: { label: 'Gnomic', shape: geoGnomonic, towards: 'zenith', reach: 65 },
  fisheye: { label: 'Fisheye', shape: geoAzimuthalEquidistant, towards: 'zenith', reach: 90 },
  polar: { label: 'Polar', shape: geoAzimuthalEquidistant, towards: 'pole', reach: 90 },
} satisfies Record<string, View>

export type ViewName = keyof typeof views

export const isView = (name: unknown): name is ViewName =>
  typeof name === 'string' && Object.hasOwn(views, name)

/** Takes directions, azimuth first, to places on a picture of that size. */
export function projectionOf(
  name: ViewName,
  latitude: number,
  { width, height }: { width: number; height: number },
): GeoProjection {
  const { shape, towards, reach }: View = views[name]
  const projection = shape().rotate(
    {
      zenith: [180, -90] as [number, number],
      south: [180, 0] as [number, number],
      pole: [latitude < 0 ? 180 : 0, -Math.abs(latitude)] as [number, number],
    }[towards],
  )
  if (reach) projection.clipAngle(reach)
  const edge = 8
  projection.fitExtent(
    [
      [edge, edge],
      [width - edge, height - edge],
    ],
    { type: 'Sphere' },
  )
  return towards === 'south' ? withoutDepths(projection, width, height) : projection
}

/** Of the ground, a strip is enough: sky and strip stand in the middle. */
function withoutDepths(projection: GeoProjection, width: number, height: number): GeoProjection {
  const [top, bottom] = [90, -20].map((altitude) => projection([180, altitude])![1]) as [number, number]
  const down = (height - top - bottom) / 2
  const [x, y] = projection.translate()
  return projection.translate([x, y + down]).clipExtent([
    [0, 0],
    [width, bottom + down],
  ])
}

/** Where the compass stands: just above the horizon or the edge of the picture, or on the ground that one sees. */
export function compassAltitude(name: ViewName): number {
  const { towards, reach }: View = views[name]
  return towards === 'zenith' ? 90 - reach! + 4 : -6
}
