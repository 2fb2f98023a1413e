/**
 * Makes the three bodies of RedizArez, and the list of their parts with the places that its tour looks at.
 *
 *     nice npx tsx tools/body/make.ts [body] [skeleton] [organs]
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import models from '../../app/activities/RedizArez.activity/js/models.json'
import { extent, toGltf, type Mesh } from './gltf'
import { human } from './human'
import { organs } from './organs'
import { skeleton } from './skeleton'
import { lighter, type Skin } from './skin'

const home = join(import.meta.dirname, '../../app/activities/RedizArez.activity')

type ModelKey = keyof typeof models

const made: Record<ModelKey, { draw(): Record<string, Mesh>; list: string }> = {
  body: { draw: human, list: 'redizArezParts' },
  skeleton: { draw: skeleton, list: 'skeletonParts' },
  organs: { draw: organs, list: 'organParts' },
}

/** Drawn 14 units high; on the page they stand from -6.6 to 5.4: whole at every zoom. */
const tall = 6 / 7
const raised = -0.6

/** The tour's eye stands this far from the point that it looks at, in front of it or behind. */
const eye = 5
/** How far one must stand away from a thing to see all of it, for each unit of its half size. */
const away = 1.25 / Math.tan(Math.PI / 8)
const nearest = 2

const hiddenInFront = /^(back|cerebellum|pancreas|gullet|spleen|.*(kidney|shoulder-blade|-vertebrae)|sacrum)$/

const asKey = (mesh: string) => mesh.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase())
const exact = (value: number) => Math.round(value * 100) / 100

function part(mesh: string, skin: Skin) {
  const { middle, half } = extent(skin)
  const [x, y, z] = middle as [number, number, number]
  const distance = half[2]! + Math.max(nearest, Math.max(half[0]!, half[1]!) * away) - eye
  const fromBehind = hiddenInFront.test(mesh)
  return {
    name: asKey(mesh),
    mesh,
    position: [x, y, fromBehind ? z - distance : z + distance].map(exact),
    ...(fromBehind && { frontView: false }),
  }
}

function moved(skin: Skin, scale: number, by: number[]): Skin {
  return {
    ...skin,
    corners: skin.corners.map((corner) =>
      corner.map((value, axis) => value * scale + by[axis]!),
    ) as Skin['corners'],
  }
}

const wanted = process.argv.slice(2)
for (const key of Object.keys(made) as ModelKey[]) {
  if (wanted.length > 0 && !wanted.includes(key)) continue
  const { draw, list } = made[key]
  const { modelPath, name: root, position, scale } = models[key]
  const meshes: Record<string, Mesh> = {}
  const parts: ReturnType<typeof part>[] = []
  for (const [name, mesh] of Object.entries(draw())) {
    const skin = moved(await lighter(mesh.skin, 0.008), tall, [0, raised, 0])
    parts.push(part(name, skin))
    // The page moves and stretches each model: that is taken out again.
    const back = position.map((shift) => -shift / scale)
    meshes[name] = { ...mesh, skin: moved(skin, 1 / scale, back) }
  }
  const file = join(home, modelPath)
  const numbers = basename(file).replace('.gltf', '.bin')
  const { text, bytes } = toGltf(root, meshes, numbers)
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, text)
  writeFileSync(join(dirname(file), numbers), bytes)
  mkdirSync(join(home, 'js/bodyParts'), { recursive: true })
  writeFileSync(join(home, `js/bodyParts/${list}.json`), `${JSON.stringify(parts, null, 2)}\n`)
  const triangles = Object.values(meshes).reduce((sum, { skin }) => sum + skin.triangles.length, 0)
  console.log(`${key}: ${parts.length} parts, ${triangles} triangles, ${Math.round(bytes.length / 1000)} kB`)
}
