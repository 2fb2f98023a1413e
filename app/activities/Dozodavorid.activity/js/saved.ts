import { fields, isText } from 'vorla-web/kit/checks'
import { languages, type Language } from './words'

/** The ways to write: small letters, capitals, joined-up. */
export type Style = 0 | 1 | 2

/** Where a child is. */
export interface Place {
  screen: 'Learn' | 'Play' | null
  language: Language
  style: Style
  /** What the screen itself has to say. */
  detail: string
}

export interface Saved {
  context: string
  database: string
}

export const placeText = ({ screen, language, style, detail }: Place): string =>
  [screen ? `Abcd.${screen}` : '', language, style, detail].join('#')

/** Null when it isn't one of ours. */
export function readPlace(saved: unknown): Place | null {
  const { context } = fields(saved)
  if (!isText(context, 200)) return null
  const [kind, code, digit, detail = ''] = context.split('#')
  const language = languages.find((language) => language === code)
  if (!language) return null
  const screen = kind === 'Abcd.Learn' ? 'Learn' : kind === 'Abcd.Play' ? 'Play' : null
  return { screen, language, style: digit === '1' ? 1 : digit === '2' ? 2 : 0, detail }
}
