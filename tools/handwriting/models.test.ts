/*
 * Compares the generated models and pictures with the files kept in the activity, then checks the
 * strokes themselves. The templates are computed when the module loads, and their strokes are
 * flattened into one list that the counting and measuring tests share. Nothing is written here, so
 * a changed hand fails until the files are made again.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { pictures, templates } from './models'

const home = join(import.meta.dirname, '../../app/activities/Duravede.activity')
const read = (name: string) => readFileSync(join(home, name), 'utf8')
const strokes = templates().flatMap(({ images }) => images.flatMap(({ starts }) => starts))

it('has made everything anew after the last change of the hand', () => {
  const made = JSON.parse(read('js/defaultTemplates.json'))
  // Compared character by character, so even a different rounding counts as old.
  const old = [...pictures()].filter(({ name, text }) => read(`icons/${name}`) !== text)
  expect(made, 'run: npx tsx tools/handwriting/make.ts').toEqual(templates())
  expect(old.map(({ name }) => name)).toEqual([])
})

it('has 73 models with as many strokes and steps as they are written in', () => {
  const counts = templates().map(({ images }) => images.length)
  expect(counts).toEqual([31, 26, 0, 10, 6])
  expect(strokes).toHaveLength(110)
  expect(strokes.flatMap(({ path }) => path)).toHaveLength(4947)
})

it('stays on the sheet, in steps that a hand can follow', () => {
  for (const { x, y, path } of strokes) {
    // The path leaves out the starting point. With it put in front, `way[index]` is the point
    // before `path[index]`, so the first step is measured too.
    const way = [{ x, y }, ...path]
    for (const point of way) {
      expect(point.x).toBeGreaterThanOrEqual(33)
      expect(point.x).toBeLessThanOrEqual(173)
      expect(point.y).toBeGreaterThanOrEqual(7)
      expect(point.y).toBeLessThanOrEqual(202)
    }
    for (const [index, point] of path.entries()) {
      const step = Math.hypot(point.x - way[index]!.x, point.y - way[index]!.y)
      expect(step).toBeGreaterThanOrEqual(2)
      expect(step).toBeLessThanOrEqual(12)
    }
  }
})
