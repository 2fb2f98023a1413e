import type { L10n } from 'vorla-web/l10n'
import flags from './flags.json'

/** The maps name countries with blanks; texts and flags stand under the same name with underscores. */
const keyOf = (country: string) => country.replaceAll(' ', '_')

export const nameOf = (country: string, l10n: L10n): string => l10n.get(keyOf(country)).replaceAll('_', ' ')

/** Address of a country's flag; nothing for those without one. */
export function flagOf(country: string): string | null {
  const code = (flags as Record<string, string>)[keyOf(country)]
  return code ? `flags/${code}.svg` : null
}

export const pictureOf = (country: string): string => `country_img/${encodeURIComponent(country)}.png`
