/*
 * Holds the map files against texts, flags and pictures, region by region, so that a country added
 * to a map can't lack one of them unnoticed.
 */
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import english from '../locales/en.json'
import flags from './flags.json'
import { countriesOf, regionNames } from './regions'

const home = join(import.meta.dirname, '..')

it.each(regionNames)('knows name, picture and flag of every country: %s', (region) => {
  const map = JSON.parse(readFileSync(join(home, countriesOf(region)), 'utf8'))
  const names: string[] = map.features.map(
    (country: { properties: { name: string } }) => country.properties.name,
  )
  const incomplete = names.filter((name) => {
    const key = name.replaceAll(' ', '_')
    const code = (flags as Record<string, string>)[key]
    // A country may have an empty flag code and then needs the world flag; a missing entry counts
    // as incomplete.
    const files = [`country_img/${name}.png`, `flags/${code || 'world'}.svg`]
    return code === undefined || !(key in english) || !files.every((file) => existsSync(join(home, file)))
  })
  expect(incomplete).toEqual([])
  // Names serve as ids on the map, so none may occur twice.
  expect(new Set(names).size).toBe(names.length)
})
