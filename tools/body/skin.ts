import { surfaceNets } from 'isosurface'
import { MeshoptSimplifier } from 'meshoptimizer'
import type { Point, Shape } from './shapes'

/** Triangles, with the direction in which each corner looks. */
export interface Skin {
  corners: Point[]
  normals: Point[]
  triangles: [number, number, number][]
}

type Room = [from: Point, to: Point]

/** How far a coarse look may be wrong: the distances of stretched shapes are only nearly true. */
const doubt = 2

/** The surface of a shape, in steps that show its smallest details. */
export function skinOf(shape: Shape, step: number, room = roomOf(shape)): Skin {
  const [from, to] = room
  const size = from.map((start, axis) => Math.ceil((to[axis]! - start) / step) + 1) as Point
  const found = surfaceNets(size, quick(shape, step * 8), [
    from,
    from.map((start, axis) => start + size[axis]! * step) as Point,
  ])
  const normals = found.positions.map((corner) => {
    const slope = [0, 1, 2].map((axis) => {
      const [ahead, back]: [Point, Point] = [[...corner], [...corner]]
      ahead[axis]! += step / 2
      back[axis]! -= step / 2
      return shape(ahead) - shape(back)
    }) as Point
    const length = Math.hypot(...slope) || 1
    return slope.map((part) => part / length) as Point
  })
  return { corners: found.positions, normals, triangles: found.cells }
}

/** Asks for one place in a block, and for the others only if the surface may be near. */
function quick(shape: Shape, block: number) {
  const looks = new Map<string, number>()
  return (x: number, y: number, z: number) => {
    const cell = [x, y, z].map((part) => Math.floor(part / block))
    const key = cell.join()
    let look = looks.get(key)
    if (look === undefined) {
      look = shape(cell.map((part) => (part + 0.5) * block) as Point)
      looks.set(key, look)
    }
    return Math.abs(look) > block * doubt ? look : shape([x, y, z])
  }
}

/** Where a shape is, with some room around it. */
function roomOf(shape: Shape): Room {
  const step = 0.15
  const from: Point = [Infinity, Infinity, Infinity]
  const to: Point = [-Infinity, -Infinity, -Infinity]
  for (let x = -3.9; x <= 3.9; x += step)
    for (let y = -7.4; y <= 7.4; y += step)
      for (let z = -2.1; z <= 2.1; z += step) {
        if (shape([x, y, z]) > step) continue
        ;[x, y, z].forEach((part, axis) => {
          from[axis] = Math.min(from[axis]!, part - 2 * step)
          to[axis] = Math.max(to[axis]!, part + 2 * step)
        })
      }
  return [from, to]
}

/** Cuts a skin into parts. A corner belongs to the part whose own shape is nearest; triangles are cut at borders. */
export function cutApart(skin: Skin, parts: Record<string, Shape>): Record<string, Skin> {
  const names = Object.keys(parts)
  const shapes = Object.values(parts)
  const distances = skin.corners.map((corner) => shapes.map((shape) => shape(corner)))
  const owners = distances.map((all) => all.indexOf(Math.min(...all)))
  const pieces = names.map(() => ({ corners: [], normals: [], triangles: [] }) as Skin)
  const known = names.map(() => new Map<string, number>())

  function corner(part: number, key: string, place: Point, normal: Point): number {
    const piece = pieces[part]!
    const at = known[part]!.get(key) ?? piece.corners.length
    if (at === piece.corners.length) {
      known[part]!.set(key, at)
      piece.corners.push(place)
      piece.normals.push(normal)
    }
    return at
  }
  const old = (part: number, index: number) =>
    corner(part, String(index), skin.corners[index]!, skin.normals[index]!)

  /** Where the way from one corner to another crosses the border between two parts. */
  function crossing(part: number, a: number, b: number, [one, other]: [number, number]): number {
    const [from, to] = a < b ? [a, b] : [b, a]
    const start = distances[from]![one]! - distances[from]![other]!
    const end = distances[to]![one]! - distances[to]![other]!
    const way = start * end < 0 ? start / (start - end) : 0.5
    const mix = (list: Point[]) =>
      list[from]!.map((value, axis) => value + (list[to]![axis]! - value) * way) as Point
    return corner(part, `${from}/${to}`, mix(skin.corners), mix(skin.normals))
  }

  for (const triangle of skin.triangles) {
    const owner = triangle.map((index) => owners[index]!)
    const alone = [0, 1, 2].find((at) => owner[(at + 1) % 3] === owner[(at + 2) % 3])
    if (alone === undefined || (owner[0] === owner[1] && owner[1] === owner[2])) {
      const [a, b, c] = triangle
      pieces[owner[0]!]!.triangles.push([old(owner[0]!, a), old(owner[0]!, b), old(owner[0]!, c)])
      continue
    }
    const [a, b, c] = [0, 1, 2].map((turn) => triangle[(alone + turn) % 3]!) as [number, number, number]
    const tip = owner[alone]!
    const rest = owner[(alone + 1) % 3]!
    const border: [number, number] = [tip, rest]
    pieces[tip]!.triangles.push([old(tip, a), crossing(tip, a, b, border), crossing(tip, a, c, border)])
    pieces[rest]!.triangles.push(
      [crossing(rest, a, b, border), old(rest, b), old(rest, c)],
      [crossing(rest, a, b, border), old(rest, c), crossing(rest, a, c, border)],
    )
  }
  return Object.fromEntries(names.map((name, index) => [name, pieces[index]!]))
}

/** As few triangles as show the same; its edge stays, so that neighbours still meet. */
export async function lighter(skin: Skin, error: number): Promise<Skin> {
  await MeshoptSimplifier.ready
  const places = new Float32Array(skin.corners.flat())
  const all = new Uint32Array(skin.triangles.flat())
  const [few] = MeshoptSimplifier.simplify(all, places, 3, 0, error, ['LockBorder', 'ErrorAbsolute'])
  const used = [...new Set(few)]
  const place = new Map(used.map((index, at) => [index, at]))
  return {
    corners: used.map((index) => skin.corners[index]!),
    normals: used.map((index) => skin.normals[index]!),
    triangles: Array.from({ length: few.length / 3 }, (_, at) =>
      [0, 1, 2].map((turn) => place.get(few[at * 3 + turn]!)!),
    ) as Skin['triangles'],
  }
}
