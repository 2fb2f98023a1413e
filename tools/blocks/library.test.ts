/*
 * Compares the kept library.json with what library() makes now, so a changed word, picture or
 * recording fails until the file is renewed.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { library } from './library'

it('knows the pictures and words as they are now', () => {
  const path = join(import.meta.dirname, '../../app/activities/Scratch.activity/library.json')
  const kept = JSON.parse(readFileSync(path, 'utf8'))
  expect(kept, 'please run `npx tsx tools/blocks/pictures.ts`').toEqual(library())
})
