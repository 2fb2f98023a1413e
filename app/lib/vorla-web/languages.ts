/** The languages that Tembrolin speaks: each with its own name and, as the key of the host's texts, the English one. */
export const languages = [
  ['en', 'English', 'English'],
  ['es', 'Español', 'Spanish'],
  ['fr', 'Français', 'French'],
  ['de', 'Deutsch', 'German'],
  ['pt', 'Português', 'Portuguese'],
  ['ar', 'عربي', 'Arabic'],
  ['ja', '日本語', 'Japanese'],
  ['pl', 'Polski', 'Polish'],
  ['ibo', 'Igbo', 'Igbo'],
  ['yor', 'Yorùbá', 'Yoruba'],
] as const

/** Browsers have shorter names for two of them. */
const otherNames: Record<string, string> = { ig: 'ibo', yo: 'yor' }

/** The language of the tables for "fr-FR", "yo" or "pt_BR": a page may name a table of its own. */
export function tableOf(language: string): string {
  const [name] = language.split('-') as [string]
  return otherNames[name] ?? name
}
