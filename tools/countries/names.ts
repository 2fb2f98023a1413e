/**
 * Finds the name of a country in English, French or Spanish. A name from the table of exceptions
 * goes first, then the one that `Intl` knows for the country's code; with neither, it throws, so
 * that a gap stops the run.
 */
type Language = 'en' | 'fr' | 'es'

/** Where the usual name is too long, too short, or not the one that children learn. */
const better: Record<string, Partial<Record<Language, string>>> = {
  Bosnia_and_Herzegovina: { en: 'Bosnia and Herzegovina' },
  Congo: { en: 'Republic of the Congo', fr: 'République du Congo', es: 'República del Congo' },
  "Cote_d'Ivoire": { en: 'Ivory Coast', fr: 'Côte d’Ivoire', es: 'Costa de Marfil' },
  Czech_Republic: { en: 'Czechia', fr: 'Tchéquie', es: 'Chequia' },
  Democratic_Republic_of_the_Congo: {
    en: 'Democratic Republic of the Congo',
    fr: 'République démocratique du Congo',
    es: 'República Democrática del Congo',
  },
  Mauritius: { fr: 'Île Maurice' },
  Myanmar: { fr: 'Myanmar', es: 'Myanmar' },
  Northern_Cyprus: { en: 'Northern Cyprus', fr: 'Chypre du Nord', es: 'Chipre del Norte' },
  Somaliland: { en: 'Somaliland', fr: 'Somaliland', es: 'Somalilandia' },
  Svalbard: { en: 'Svalbard', fr: 'Svalbard', es: 'Svalbard' },
  Turkey: { en: 'Turkey' },
  United_Kingdom: { en: 'United Kingdom', fr: 'Royaume-Uni', es: 'Reino Unido' },
  United_States: { en: 'United States', fr: 'États-Unis', es: 'Estados Unidos' },
}

const usual = {
  en: new Intl.DisplayNames('en', { type: 'region', style: 'short' }),
  fr: new Intl.DisplayNames('fr', { type: 'region', style: 'short' }),
  es: new Intl.DisplayNames('es', { type: 'region', style: 'short' }),
}

/** Today's name of a country. */
export function nameIn(language: Language, key: string, code: string): string {
  // An empty code must not reach `of`, which throws a RangeError for it; this way the error below
  // can tell which country it was.
  const name = better[key]?.[language] ?? (code && usual[language].of(code.toUpperCase()))
  if (!name) throw new Error(`${key} has no name in ${language}`)
  // Exceptions pass through here too. "Trinidad & Tobago" becomes "Trinidad and Tobago", and "St.
  // Lucia" becomes "Saint Lucia".
  return name.replace(/ & /g, ' and ').replace(/^St\. /, 'Saint ')
}
