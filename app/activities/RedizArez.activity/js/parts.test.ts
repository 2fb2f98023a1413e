import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import english from '../locales/en.json'
import { modelKeys, models } from './models'
import { nextPart, parts } from './parts'

it.each(modelKeys)('%s: every part of the list is in the model, and has a name', (key) => {
  const file = join(import.meta.dirname, '..', models[key].modelPath)
  const { nodes } = JSON.parse(readFileSync(file, 'utf8')) as { nodes: { name: string }[] }
  const [root, ...meshes] = nodes.map(({ name }) => name)
  expect(root).toBe(models[key].name)
  expect(parts[key].map(({ mesh }) => mesh)).toEqual(meshes)
  expect(parts[key].filter(({ name }) => !(name in english))).toEqual([])
})

it('draws each part once before any comes again', () => {
  expect(nextPart(4, [0, 3, 2], () => 0.99)).toBe(1)
  expect(nextPart(4, [0, 1, 2, 3], () => 0.5)).toBe(2)
})
