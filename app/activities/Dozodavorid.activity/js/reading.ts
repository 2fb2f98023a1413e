import { shallowRef } from 'vue'
import { probe } from 'vorla-web/kit/files'
import type { Style } from './saved'
import { isSpoken, textIn, type Language, type Words } from './words'

// How the child reads: every card on the page follows.

/** Null as long as there are none. */
export const words = shallowRef<Words | null>(null)
export const language = shallowRef<Language>('fr')
export const style = shallowRef<Style>(0)

/** Where pictures and recordings lie: "" for beside the page. */
export const mediaBase = shallowRef('')

export async function findMedia(): Promise<void> {
  const here = await probe('images/database/_ping.png')
  mediaBase.value = here ? '' : (words.value?.elsewhere ?? '')
}

/** A word as it stands in the collection, for titles. */
export const plain = (key: string) => textIn(words.value!, language.value, key)

export const written = (key: string) => (style.value === 1 ? plain(key).toUpperCase() : plain(key))

export const pictureOf = (entry: number) =>
  `${mediaBase.value}images/database/${words.value!.entries[entry]!.code}.png`

export const letterPicture = (letter: string) => `images/letters/${letter}${style.value}.png`

/** Null when the word isn't spoken in this language. */
export const recordingOf = (entry: number): string | null =>
  isSpoken(words.value!, entry, language.value) ? recording(words.value!.entries[entry]!.code) : null

export const nameOfLetter = (letter: string) => recording(`upper_${letter.toUpperCase()}`)

const recording = (name: string) => `${mediaBase.value}audio/${language.value}/database/${name}`

/** By the number of a theme; 4 stands for a letter, 5 to 7 for the games. */
const colours = ['#ffffc0', '#c0ffc0', '#c0ffff', '#ffc0c0', '#b17f46', '#4040ff', '#ff4040', '#ff80ff']

export const colourOf = (theme: number | null): string => (theme === null ? '#ffffff' : colours[theme]!)
