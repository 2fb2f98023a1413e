import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { tableOf } from '../app/lib/vorla-web/languages.ts'

/** Texts of the system dialogs, from the pages' own tables; a text without a table shows its key. */
export function loadTexts(pages: string, locale = systemLocale()): (key: string) => string {
  for (const language of [locale, tableOf(locale), 'en']) {
    try {
      const table: Record<string, string> = JSON.parse(
        readFileSync(join(pages, 'locales', `${language}.json`), 'utf8'),
      )
      return (key) => table[key] ?? key
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') continue
      console.error(
        error instanceof SyntaxError ? 'Failed to parse the language file:' : 'Cannot load language:',
        language,
        error,
      )
      break
    }
  }
  return (key) => key
}

export const systemLocale = (): string => Intl.DateTimeFormat().resolvedOptions().locale || 'en'
