/*
 * Checks how the word list is searched and changed, on plain lists without a page, and reads the
 * locale files from disk to see that each key has a playable word.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { add, drawWord, edit, listOf, remove, replace, shown, wordsArr } from './words'

const typing = (typed: string, ...words: string[]) => ({ ...listOf(words), typed })

test.each(['en', 'fr', 'es', 'yor'])(
  'every word of the game is short and has only letters: %s',
  (language) => {
    const path = join(import.meta.dirname, `../locales/${language}.json`)
    const table = JSON.parse(readFileSync(path, 'utf8')) as Record<string, string>
    expect(wordsArr).toHaveLength(59)
    // A letter may carry combining marks and still counts once. A key missing from the table
    // becomes an empty string, fails too, and is named in the result.
    expect(wordsArr.filter((key) => !/^(\p{L}\p{M}*){2,10}$/u.test(table[key] ?? ''))).toEqual([])
  },
)

test('a word is hunted in capitals, with an accent as part of its letter', () => {
  expect([...drawWord(['e\u0301te\u0301'])]).toEqual(['É', 'T', 'É'])
})

test('a new word stands first; one that is there in other letters changes nothing', () => {
  expect(add(typing(' Fox ', 'Cup'))).toEqual(listOf(['Fox', 'Cup']))
  // The very same list has to come back, not just an equal one.
  for (const nothing of [typing('cup', 'Cup'), typing('  ', 'Cup')]) expect(add(nothing)).toBe(nothing)
})

test('the list shows what begins as typed', () => {
  expect(shown(typing('co', 'Coins', 'Cup', 'COFFEE'))).toEqual(['Coins', 'COFFEE'])
})

test('a word is written anew in its place; deleting takes all that are the same', () => {
  const edited = edit(listOf(['Cup', 'Fork', 'Fork']), 'Fork')
  // Only the first Fork gives way, since replace() looks up a single place.
  expect(replace({ ...edited, typed: 'Knife' })).toEqual(listOf(['Cup', 'Knife', 'Fork']))
  const empty = { ...edited, typed: '' }
  expect(replace(empty)).toBe(empty)
  expect(remove(edited, 'Fork').words).toEqual(['Cup'])
})
