import { Body, Equator, Observer, Rotation_EQJ_HOR } from 'astronomy-engine'

/** A place on earth, in degrees; north and east are positive. */
export interface Spot {
  latitude: number
  longitude: number
}

/** A place among the stars, in degrees, as their catalogue names it. */
export type StarPlace = readonly [right: number, up: number]

/** Where one has to look, in degrees: from north to the east, and up from the horizon. */
export type Direction = [azimuth: number, altitude: number]

const wanderers = {
  Sun: Body.Sun,
  Moon: Body.Moon,
  Mercury: Body.Mercury,
  Venus: Body.Venus,
  Mars: Body.Mars,
  Jupiter: Body.Jupiter,
  Saturn: Body.Saturn,
  Uranus: Body.Uranus,
  Neptune: Body.Neptune,
}
export type Wanderer = keyof typeof wanderers

const observerAt = ({ latitude, longitude }: Spot) => new Observer(latitude, longitude, 0)
const inDegrees = (radians: number) => (radians * 180) / Math.PI
const inRadians = (degrees: number) => (degrees * Math.PI) / 180

/** Tells for each place among the stars where it stands above a spot on earth at that moment. */
export function skyAbove(spot: Spot, date: Date): (place: StarPlace) => Direction {
  const { rot } = Rotation_EQJ_HOR(date, observerAt(spot))
  return ([right, up]) => {
    const flat = Math.cos(inRadians(up))
    const [x, y, z] = [
      flat * Math.cos(inRadians(right)),
      flat * Math.sin(inRadians(right)),
      Math.sin(inRadians(up)),
    ]
    const along = (axis: number) => x * rot[0]![axis]! + y * rot[1]![axis]! + z * rot[2]![axis]!
    const [north, west, high] = [along(0), along(1), along(2)]
    return [
      (inDegrees(Math.atan2(-west, north)) + 360) % 360,
      inDegrees(Math.asin(Math.max(-1, Math.min(1, high)))),
    ]
  }
}

/** What wanders through the stars, and where each stands among them for somebody at that spot. */
export function wanderersSeenFrom(spot: Spot, date: Date): { name: Wanderer; place: StarPlace }[] {
  const observer = observerAt(spot)
  return (Object.keys(wanderers) as Wanderer[]).map((name) => {
    const { ra, dec } = Equator(wanderers[name], date, observer, false, true)
    return { name, place: [ra * 15, dec] }
  })
}
