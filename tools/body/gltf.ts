/*
 * Packs named skins into one glTF text and one block of bytes. `toGltf` goes through the meshes
 * once, and its inner `add` appends each list of numbers to shared arrays, so the order of those
 * calls decides offsets and indexes. `extent` gives the middle and reach that shrink the places to
 * whole numbers and, in the node, enlarge them again. The text is put together after the last
 * list, when the length is known.
 */
import type { Skin } from './skin'

export interface Mesh {
  skin: Skin
  colour: string
  /** From 0, wet, to 1, dry. */
  rough: number
}

const short = 32767
/**
 * Codes of the glTF standard: the first two say what a buffer view is for, the others how a number
 * is stored.
 */
const kinds = { corner: 34962, index: 34963, byte: 5120, short: 5122, count: 5123 }

/**
 * A glTF file and its numbers. A mesh has whole numbers from -32767 to 32767 as places, and its node makes them
 * large: half of the bytes, and no difference to be seen.
 */
export function toGltf(
  root: string,
  meshes: Record<string, Mesh>,
  numbers: string,
): { text: string; bytes: Buffer } {
  const chunks: Buffer[] = []
  let length = 0
  const bufferViews: object[] = []
  const accessors: object[] = []
  // One material for each pair of colour and roughness. The space between them is what the text is
  // split at below, so a colour must not contain one.
  const colours = [...new Set(Object.values(meshes).map(({ colour, rough }) => `${colour} ${rough}`))]

  // Returns the accessor's index. The view gets the length without padding, while `length` grows
  // with it: 15 indices are 30 bytes, but the next list begins 32 later. The whole underlying
  // buffer is copied, so `data` must not be a window on a larger one.
  function add(data: Int16Array | Int8Array | Uint16Array, view: object, accessor: object): number {
    const bytes = Buffer.alloc(Math.ceil(data.byteLength / 4) * 4) // each list begins at a multiple of four
    bytes.set(Buffer.from(data.buffer))
    bufferViews.push({ buffer: 0, byteOffset: length, byteLength: data.byteLength, ...view })
    accessors.push({ bufferView: bufferViews.length - 1, ...accessor })
    chunks.push(bytes)
    length += bytes.length
    return accessors.length - 1
  }

  const parts = Object.entries(meshes).map(([name, { skin, colour, rough }]) => {
    const { middle, reach } = extent(skin)
    // The node undoes this: with middle 2 and reach 1, 2.5 is stored as 16384, and 2 + 16384 /
    // 32767 is 2.5 again.
    const places = skin.corners.map((corner) =>
      corner.map((value, axis) => Math.round(((value - middle[axis]!) / reach) * short)),
    )
    // glTF wants the bounds of the places as they are stored. A skin without corners makes
    // `reduce` throw.
    const edge = (pick: (...values: number[]) => number) =>
      [0, 1, 2].map((axis) => places.map((place) => place[axis]!).reduce((a, b) => pick(a, b)))
    const count = places.length
    const target = kinds.corner
    return {
      node: { name, translation: middle, scale: [reach, reach, reach] },
      mesh: {
        name,
        primitives: [
          {
            attributes: {
              // Each corner begins at a multiple of four bytes.
              POSITION: add(
                new Int16Array(places.flatMap((place) => [...place, 0])),
                { byteStride: 8, target },
                {
                  componentType: kinds.short,
                  normalized: true,
                  type: 'VEC3',
                  count,
                  min: edge(Math.min),
                  max: edge(Math.max),
                },
              ),
              NORMAL: add(
                new Int8Array(
                  skin.normals.flatMap((normal) => [...normal.map((part) => Math.round(part * 127)), 0]),
                ),
                { byteStride: 4, target },
                { componentType: kinds.byte, normalized: true, type: 'VEC3', count },
              ),
            },
            indices: add(
              new Uint16Array(skin.triangles.flat()),
              { target: kinds.index },
              { componentType: kinds.count, type: 'SCALAR', count: skin.triangles.length * 3 },
            ),
            material: colours.indexOf(`${colour} ${rough}`),
          },
        ],
      },
    }
  })

  const extensions = ['KHR_mesh_quantization']
  // Node 0 is the root, so part 0 is node 1, while its mesh keeps the index 0.
  const text = JSON.stringify({
    asset: { version: '2.0', generator: 'tools/body' },
    extensionsUsed: extensions,
    extensionsRequired: extensions,
    scene: 0,
    scenes: [{ nodes: [0] }],
    nodes: [
      { name: root, children: parts.map((_, index) => index + 1) },
      ...parts.map(({ node }, mesh) => ({ ...node, mesh })),
    ],
    meshes: parts.map(({ mesh }) => mesh),
    materials: colours.map((look) => {
      const [colour, rough] = look.split(' ')
      return {
        name: colour,
        pbrMetallicRoughness: {
          baseColorFactor: [...linear(colour!), 1],
          metallicFactor: 0,
          roughnessFactor: Number(rough),
        },
      }
    }),
    accessors,
    bufferViews,
    buffers: [{ uri: numbers, byteLength: length }],
  })
  return { text, bytes: Buffer.concat(chunks) }
}

/** The middle of a skin, and how far it reaches from there along any axis. */
export function extent({ corners }: Skin) {
  const ends = [0, 1, 2].map((axis) => {
    const values = corners.map((corner) => corner[axis]!)
    return [values.reduce((a, b) => Math.min(a, b)), values.reduce((a, b) => Math.max(a, b))] as const
  })
  // One reach for all three axes keeps the scale even: halves of 1, 2 and 0.5 give 2.
  const half = ends.map(([from, to]) => (to - from) / 2)
  return { middle: ends.map(([from, to]) => (from + to) / 2), half, reach: Math.max(...half) }
}

/** Red, green and blue as light adds them up. */
const linear = (colour: string) =>
  [1, 3, 5].map((start) => {
    // Needs `#rrggbb`. A part of `80` is 128 / 255 = 0.502 and becomes about 0.216.
    const part = parseInt(colour.slice(start, start + 2), 16) / 255
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })
