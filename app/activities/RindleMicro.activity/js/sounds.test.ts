/*
 * Compares the list of names with the folders on disk in both directions, so a file that no name
 * stands for fails as surely as a name without its file.
 */
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { collections, database } from './sounds'

/**
 * Sorted like the expected names, so that the order of listing doesn't matter.
 */
const files = (folder: string) => readdirSync(join(import.meta.dirname, '..', folder, 'database')).sort()
const sorted = (names: readonly string[]) => [...names].sort()

it('has a recording of each sound, and two pictures of each sound and collection', () => {
  expect(database).toHaveLength(76)
  expect(files('audio')).toEqual(sorted(database.map((name) => `${name}.mp3`)))
  const names = [...database, ...collections.map(({ name }) => name)]
  expect(files('images')).toEqual(sorted(names.flatMap((name) => [`${name}.png`, `${name}sel.png`])))
})
