import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Library } from '../../app/activities/Scratch.activity/js/library'
import { code, languages, textIn } from '../words/tables'
import { themes } from '../words/words'
import { backdrops } from './backdrops'

const activities = join(import.meta.dirname, '../../app/activities')

/** In the order of the themes; the editor has words of its own for these kinds, in all its languages. */
const kinds = ['animals', 'food', 'indoors', 'outdoors']

/** The word collection and the backdrops, as the editor lists them: a project knows its files by their MD5. */
export function library(): Library {
  const words = themes.flatMap(({ collections }, theme) =>
    collections.flatMap((collection) => collection.words.map((word) => ({ word, kind: kinds[theme]! }))),
  )
  const inLanguages = <T>(make: (language: (typeof languages)[number]) => T) =>
    Object.fromEntries(languages.map((language) => [language, make(language)])) as Record<'en', T>
  return {
    words: words.map(({ word, kind }) => ({
      code: code(word),
      kind,
      names: inLanguages((language) => textIn(word, language)),
      picture: md5(`Scratch.activity/images/words/${code(word)}.svg`),
      spoken: inLanguages((language) =>
        md5(`Dozodavorid.activity/audio/${language}/database/${code(word)}.mp3`),
      ),
    })),
    backdrops: backdrops.map(({ name, kind }) => ({
      name,
      kind,
      picture: md5(`Scratch.activity/images/backdrops/${name}.svg`),
    })),
  }
}

const md5 = (path: string) =>
  createHash('md5')
    .update(readFileSync(join(activities, path)))
    .digest('hex')
