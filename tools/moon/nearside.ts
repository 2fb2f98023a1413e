/** Red, green and blue of each pixel; the middle of the map is the middle of the side that we see. */
export interface FlatMap {
  width: number
  height: number
  pixels: Buffer
}

/** Looks at each pixel in so many places a side: a soft edge, and no grain. */
const looks = 3

/** The map on a ball, as one sees it from far away: a disc that touches the four sides of a black square. */
export function nearSide(map: FlatMap, size: number): Buffer {
  const light = new Float32Array(size * size * 3)
  const across = size * looks
  for (let row = 0; row < across; row++) {
    for (let column = 0; column < across; column++) {
      const right = ((column + 0.5) / across) * 2 - 1
      const up = 1 - ((row + 0.5) / across) * 2
      const towardsUs = Math.sqrt(1 - right * right - up * up)
      if (Number.isNaN(towardsUs)) continue
      const from = placeOn(map, Math.atan2(right, towardsUs), Math.asin(up))
      const to = (Math.floor(row / looks) * size + Math.floor(column / looks)) * 3
      for (const colour of [0, 1, 2]) light[to + colour]! += map.pixels[from + colour]!
    }
  }
  return Buffer.from(light.map((sum) => Math.round(sum / looks ** 2)))
}

function placeOn({ width, height }: FlatMap, longitude: number, latitude: number) {
  const x = Math.floor((longitude / (2 * Math.PI) + 0.5) * width)
  const y = Math.min(height - 1, Math.floor((0.5 - latitude / Math.PI) * height))
  return (y * width + x) * 3
}
