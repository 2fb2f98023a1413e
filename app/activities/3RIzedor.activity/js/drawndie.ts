import {
  BufferGeometry,
  CanvasTexture,
  Color,
  Float32BufferAttribute,
  Mesh,
  MeshBasicMaterial,
  MeshPhongMaterial,
  SRGBColorSpace,
  type Material,
  type Texture,
} from 'three'
import type { Die } from './die'
import { facetsOf } from './facets'
import { normal, solids, type Kind } from './solids'

/** Dice of one kind share their shape, and those that look the same also share what they are painted with. */
const shapes = new Map<Kind, BufferGeometry>()
const paints = new Map<string, { material: Material; used: number }>()

const paintOf = ({ kind, look, colour, ink }: Die) =>
  look === 'numbers' ? `${kind} ${colour} ${ink}` : `${look} ${shiny.has(kind)} ${colour}`

export function drawDie(die: Die): Mesh {
  if (!shapes.has(die.kind)) shapes.set(die.kind, shape(die.kind))
  const name = paintOf(die)
  const paint = paints.get(name) ?? { material: material(die), used: 0 }
  paint.used++
  paints.set(name, paint)
  const mesh = new Mesh(shapes.get(die.kind), paint.material)
  mesh.castShadow = true
  return mesh
}

/** Frees what only this die was painted with. */
export function forgetDie(die: Die): void {
  const name = paintOf(die)
  const paint = paints.get(name)
  if (!paint || --paint.used > 0) return
  paints.delete(name)
  ;(paint.material as MeshPhongMaterial).map?.dispose()
  paint.material.dispose()
}

const columns = 4
const rowsOf = (kind: Kind) => Math.ceil((solids[kind].faces.length + 1) / columns)

/** All facets as triangles, each as flat as it is. */
function shape(kind: Kind): BufferGeometry {
  const rows = rowsOf(kind)
  const [places, normals, spots]: number[][] = [[], [], []]
  for (const { points, tile, spots: onTile } of facetsOf(kind)) {
    const outward = normal(points)
    for (let last = 2; last < points.length; last++)
      for (const corner of [0, last - 1, last]) {
        const [u, v] = onTile[corner]!
        places!.push(...points[corner]!)
        normals!.push(...outward)
        spots!.push(((tile % columns) + u) / columns, 1 - (Math.floor(tile / columns) + 1 - v) / rows)
      }
  }
  return new BufferGeometry()
    .setAttribute('position', new Float32BufferAttribute(places!, 3))
    .setAttribute('normal', new Float32BufferAttribute(normals!, 3))
    .setAttribute('uv', new Float32BufferAttribute(spots!, 2))
}

/** These two shine also without numbers. */
const shiny = new Set<Kind>(['cube', 'octa'])

function material(die: Die): Material {
  const { kind, look, colour } = die
  if (look === 'wires') return new MeshBasicMaterial({ color: colour, wireframe: true })
  if (look === 'numbers') return new MeshPhongMaterial({ map: numbers(die) })
  return new MeshPhongMaterial({ color: colour, ...(!shiny.has(kind) && { specular: 'black' }) })
}

const tileSize = 256
/** Height of the letters, as a part of a tile. */
const letters: Record<Kind, number> = {
  tetra: 0.29,
  cube: 0.59,
  octa: 0.39,
  deca: 0.44,
  dodeca: 0.44,
  icosa: 0.34,
}

/** A sheet with a tile for each face. */
function numbers({ kind, colour, ink }: Die): CanvasTexture {
  const { faces, cornerValues } = solids[kind]
  const canvas = document.createElement('canvas')
  canvas.width = columns * tileSize
  canvas.height = rowsOf(kind) * tileSize
  const context = canvas.getContext('2d')!
  context.fillStyle = colour
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.fillStyle = ink
  context.strokeStyle = edgeOf(ink)
  context.lineWidth = letters[kind] * tileSize * 0.14
  context.lineJoin = 'round'
  context.font = `bold ${letters[kind] * tileSize}px Arial, sans-serif`
  context.textAlign = 'center'

  faces.forEach(([top, left, right], tile) => {
    const [column, row] = [tile % columns, Math.floor(tile / columns)]
    context.resetTransform()
    context.translate((column + 0.5) * tileSize, (row + 0.5) * tileSize)
    if (!cornerValues) return write(context, tile + 1, 0, faces.length > 8)
    for (const corner of [top!, right!, left!]) {
      write(context, cornerValues[corner]!, -tileSize / 4, false)
      context.rotate((2 * Math.PI) / 3)
    }
  })
  return sharp(new CanvasTexture(canvas))
}

/** Around the numbers: with it a child can read any two colours, also blue on red. */
function edgeOf(ink: string): string {
  const { r, g, b } = new Color(ink)
  return 0.21 * r + 0.72 * g + 0.07 * b > 0.18 ? 'black' : 'white'
}

/** A picture in its own colours that can be read from the side too. */
export function sharp<Picture extends Texture>(picture: Picture): Picture {
  picture.colorSpace = SRGBColorSpace
  picture.anisotropy = 4
  return picture
}

/** Where a 6 could be a 9, a line shows what is below. */
function write(context: CanvasRenderingContext2D, value: number, y: number, twisted: boolean) {
  const text = String(value)
  const { actualBoundingBoxAscent: height, width } = context.measureText(text)
  const baseline = y + height / 2
  const underlined = twisted && (value === 6 || value === 9)
  const line = [-width / 2, baseline + height * 0.14, width, height * 0.12] as const
  if (underlined) context.strokeRect(...line)
  context.strokeText(text, 0, baseline)
  if (underlined) context.fillRect(...line)
  context.fillText(text, 0, baseline)
}
