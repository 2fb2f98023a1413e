/** A point in space, on or near the ball of radius 1. */
export type Place = readonly [number, number, number]

/** A number from 0 to 1 for each corner of a grid, always the same one. */
function chance(x: number, y: number, z: number): number {
  let mixed = Math.imul(x, 374761393) ^ Math.imul(y, 668265263) ^ Math.imul(z, 1274126177)
  mixed = Math.imul(mixed ^ (mixed >>> 13), 1103515245)
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32
}

const soft = (part: number) => part * part * (3 - 2 * part)
const between = (from: number, to: number, part: number) => from + (to - from) * part

function hills([x, y, z]: Place): number {
  const [left, low, near] = [Math.floor(x), Math.floor(y), Math.floor(z)]
  const [right, up, far] = [soft(x - left), soft(y - low), soft(z - near)]
  const edge = (above: number, behind: number) =>
    between(chance(left, low + above, near + behind), chance(left + 1, low + above, near + behind), right)
  return between(between(edge(0, 0), edge(1, 0), up), between(edge(0, 1), edge(1, 1), up), far)
}

/** Clouds, from 0 to 1: large shapes with ever smaller ones upon them. `size` counts the large ones. */
export function clouds([x, y, z]: Place, size: number, details = 6): number {
  let [sum, weight, all] = [0, 1, 0]
  for (let scale = size, layer = 0; layer < details; layer++, scale *= 2.03, weight *= 0.55) {
    sum += weight * hills([x * scale + layer * 17, y * scale, z * scale])
    all += weight
  }
  return sum / all
}
