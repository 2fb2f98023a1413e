import { reactive } from 'vue'
import { isWhole, storedFields } from 'vorla-web/kit/checks'

export const languages = ['en', 'fr', 'pt_BR'] as const
export type Language = (typeof languages)[number]

export const games = ['LearnGame', 'BuildGame', 'PlayGame'] as const
export type Game = (typeof games)[number]

export interface Context {
  /** Of all games together; it never falls. */
  score: number
  /** Null on the home screen. */
  game: Game | null
  /** Counted from 1. */
  level: number
  language: Language
}

/** Where the child is: what her journal keeps. */
export const context = reactive<Context>({ score: 0, game: null, level: 0, language: 'en' })

/** In the journal, games have the name of the activity before theirs. */
const prefix = 'RovuRurer.'

export const toSaved = ({ score, game, level, language }: Context) => ({
  score,
  game: game ? prefix + game : '',
  level,
  language,
})

/** What is missing or unusable stays as it is. */
export function fromSaved(saved: unknown): Partial<Context> {
  const { score, game, level, language } = storedFields(saved)
  const played = games.find((name) => prefix + name === game)
  const spoken = languages.find((code) => code === language)
  return {
    ...(isWhole(score, 1, Number.MAX_SAFE_INTEGER) && { score }),
    ...(isWhole(level, 1, 7) && { level }),
    ...(played && { game: played }),
    ...(spoken && { language: spoken }),
  }
}

export const languageFor = (wanted: string): Language =>
  wanted === 'fr' ? 'fr' : wanted === 'pt' ? 'pt_BR' : 'en'
