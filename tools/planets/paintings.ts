import { clouds, type Place } from './noise'

type Colour = readonly [number, number, number]

/** From dark to light, evenly spaced. */
const shade = (colours: readonly Colour[], light: number): Colour => {
  const place = Math.min(Math.max(light, 0), 0.9999) * (colours.length - 1)
  const [from, to] = [colours[Math.floor(place)]!, colours[Math.floor(place) + 1]!]
  return from.map((value, index) => value + (to[index]! - value) * (place % 1)) as unknown as Colour
}

/** Drives a place along with the wind, so that clouds curl. */
function curled([x, y, z]: Place, strength: number, size: number): Place {
  const push = (shift: number) => (clouds([x + shift, y, z - shift], size, 3) - 0.5) * strength
  return [x + push(3), y + push(7), z + push(11)]
}

/** What no free map shows, painted on a ball: each gives the colour of a place. */
export const paintings: Record<string, (place: Place) => Colour> = {
  sun(place) {
    const grains = clouds(curled(place, 0.3, 6), 14, 4)
    const spots = clouds(place, 3, 3)
    const fire: Colour[] = [[214, 84, 8], [250, 146, 22], [255, 196, 60], [255, 236, 150]] // prettier-ignore
    return shade(fire, grains * 1.5 - 0.3 + (spots - 0.5) * 0.8)
  },
  /** Thick clouds that the wind draws out into long bands. */
  venus([x, y, z]) {
    const [bentX, bentY, bentZ] = curled([x, y * 2.4 + 0.5 * Math.hypot(x, z), z], 0.9, 2)
    const bands = clouds([bentX * 0.7, bentY * 1.6, bentZ * 0.7], 2.2, 6)
    const cream: Colour[] = [[176, 122, 62], [214, 164, 92], [236, 200, 138], [250, 232, 190]] // prettier-ignore
    return shade(cream, (bands - 0.5) * 2.6 + 0.55)
  },
  /** White where there are clouds: much at the equator and in the rainy north and south, less over deserts. */
  earthcloud([x, y, z]) {
    const rain = 0.06 * Math.cos(6 * Math.asin(Math.max(-1, Math.min(1, y))))
    const thick = clouds(curled([x, y * 1.5, z], 0.7, 3), 3.2, 7) + rain
    const white = Math.min(Math.max((thick - 0.53) * 5.5, 0), 1) * 255
    return [white, white, white]
  },
}
