/*
 * Turns a world into plain data for storing, and stored data back into things that a world can
 * add. Nothing stored is taken as it is: every field is checked, and a thing without a usable
 * shape, place or restitution is left out while the rest stay. Colours, angle and forces have
 * defaults instead. Reading gives no world but a list of placed things and the forces, for the
 * caller to put into one.
 */
import { fields, isList, isNumber, isText, isWhole, storedFields } from 'vorla-web/kit/checks'
import { anyColours, sidesOf, type Colours, type Point, type Shape } from './shape'
import type { Forces, Placed, Room, World } from './world'

/** As the journal keeps it, under these names. */
export function toSaved({ things, forces }: World) {
  // The fields of the shape lie beside x and y, not in an object of their own; readThing and
  // readShape therefore read the same stored object.
  const world = things.map(({ shape, colours, restitution, body: { position, angle } }) => ({
    ...shape,
    restitution,
    styles: savedColours(colours),
    x: position.x,
    y: position.y,
    angle,
  }))
  return { world, ...forces }
}

/** What can be read of a stored world, moved together when it was larger than the room. */
export function fromSaved(saved: unknown, { width, height }: Room): { placed: Placed[]; forces: Forces } {
  const { world, watermode, newtonMode, gravityMode } = storedFields(saved)
  // A null from readThing becomes an empty list, which flatMap drops.
  const placed = isList(world, 2000) ? world.flatMap((thing) => readThing(thing) ?? []) : []
  // The farthest end decides for all, so that things keep their order and touch each other about
  // as before. With an end at 800 and a width of 400, the factor is 0.5 and a middle at 700 comes
  // to 350. The 1 in Math.min keeps a small world from being spread out.
  const ends = placed.map(({ shape, angle, place }) => {
    const { right, down } = sidesOf(shape, angle)
    return { right: place.x + right, down: place.y + down }
  })
  // What has left the window at the left or above doesn't count.
  const narrower = Math.min(1, ...ends.map(({ right }) => (right > 0 ? width / right : 1)))
  const lower = Math.min(1, ...ends.map(({ down }) => (down > 0 ? height / down : 1)))
  return {
    placed: placed.map((thing) => ({
      ...thing,
      place: { x: thing.place.x * narrower, y: thing.place.y * lower },
    })),
    forces: {
      watermode: watermode === true,
      newtonMode: newtonMode === true && watermode !== true,
      gravityMode: isWhole(gravityMode, 0, 7) ? gravityMode : 0,
    },
  }
}

/** Colours are stored as numbers: "0x268bd2". */
const savedColours = ({ fill, stroke }: Colours) => {
  const [fillStyle, strokeStyle] = [fill, stroke].map((colour) => colour.replace('#', '0x'))
  // Only the first two are read again by readColours.
  return { fillStyle, strokeStyle, lineWidth: 1, angleIndicator: strokeStyle }
}

function readColours(styles: unknown): Colours {
  const { fillStyle, strokeStyle } = fields(styles)
  // Both colours have to pass, or the thing gets a new pair: half a pair might not go together.
  const isStored = (value: unknown): value is string => isText(value, 8) && /^0x[\da-f]{6}$/i.test(value)
  return isStored(fillStyle) && isStored(strokeStyle)
    ? { fill: fillStyle.replace('0x', '#'), stroke: strokeStyle.replace('0x', '#') }
    : anyColours()
}

function readThing(stored: unknown): Placed | null {
  // The default is for a missing restitution only; one that is out of range costs the whole thing.
  const { x, y, angle, restitution = 0.9, styles } = fields(stored)
  const shape = readShape(stored)
  if (!shape || !isNumber(x, -1e5, 1e5) || !isNumber(y, -1e5, 1e5) || !isNumber(restitution, 0, 1))
    return null
  return {
    shape,
    colours: readColours(styles),
    restitution,
    place: { x, y },
    angle: isNumber(angle, -1e6, 1e6) ? angle : 0,
  }
}

const isSize = (value: unknown): value is number => isNumber(value, 1, 5000)
const isCorner = (value: unknown): value is Point => {
  const { x, y } = fields(value)
  return isNumber(x, -5000, 5000) && isNumber(y, -5000, 5000)
}

function readShape(stored: unknown): Shape | null {
  const { type, radius, width, height, vertices } = fields(stored)
  if (type === 'circle' && isSize(radius)) return { type, radius }
  if (type === 'rectangle' && isSize(width) && isSize(height)) return { type, width, height }
  // Fewer than three corners enclose nothing. Of each corner just x and y are copied, whatever
  // else was stored with it.
  if (type === 'convex-polygon' && isList(vertices, 1000, isCorner) && vertices.length > 2)
    return { type, vertices: vertices.map(({ x, y }) => ({ x, y })) }
  return null
}
