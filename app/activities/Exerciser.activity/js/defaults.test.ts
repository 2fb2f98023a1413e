/*
 * Checks the built-in exercises in each language against the real translation tables.
 */
import { expect, it } from 'vitest'
import en from '../locales/en.json'
import es from '../locales/es.json'
import fr from '../locales/fr.json'
import { defaultExercises } from './defaults'
import { itemCount } from './exercises'
import { readExercise } from './reading'

it.each(Object.entries({ en, fr, es } as Record<string, Record<string, string>>))(
  'has seven exercises to begin with (%s)',
  (_, table) => {
    // A missing translation falls back to the English text.
    const exercises = defaultExercises((text) => table[text] ?? text)
    expect(exercises.map(itemCount)).toEqual([8, 10, 6, 10, 8, 4, 5])
    // Reading an exercise must neither drop nor change a field of it.
    expect(exercises.map(readExercise)).toEqual(exercises)

    // Accents would stand out among the letters from A to Z.
    const words = exercises.flatMap((one) => (one.type === 'WORD_PUZZLE' ? one.questions : []))
    expect(words.map(({ answer }) => answer).join('')).toMatch(/^[a-z]+$/)
  },
)
