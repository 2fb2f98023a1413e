/** Voices whose names differ from the speech engine's. */
const engineNames: Record<string, string> = {
  'en-n': 'en-gb-x-gbclan',
  'en-rp': 'en-gb-x-rp',
  'en-sc': 'en-gb-scotland',
  'en-us': 'en-us',
  'en-wm': 'en-gb-x-gbcwmd',
  'es-la': 'es-419',
  pt: 'pt-br',
  'pt-pt': 'pt',
  zh: 'cmn',
  'zh-yue': 'yue',
}

// prettier-ignore
const sameNames = new Set([
  'af', 'ar', 'bg', 'bn', 'bs', 'ca', 'cs', 'cy', 'da', 'de', 'el', 'en', 'eo', 'es', 'et', 'eu', 'fa', 'fi',
  'fr', 'ga', 'he', 'hi', 'hr', 'hu', 'id', 'is', 'it', 'ja', 'ka', 'kn', 'ko', 'la', 'lt', 'lv', 'mk', 'ms',
  'mt', 'nb', 'nl', 'pl', 'ro', 'ru', 'sk', 'sl', 'sq', 'sr', 'sv', 'sw', 'ta', 'te', 'th', 'tr', 'uk', 'ur', 'vi',
])

/** The engine's voice for a language code; none for a language that it doesn't speak. */
export function engineVoice(code: string): string | undefined {
  const wanted = code.toLowerCase().replace('_', '-')
  const language = wanted.split('-')[0]!
  return (
    engineNames[wanted] ??
    (sameNames.has(wanted) ? wanted : undefined) ??
    engineNames[language] ??
    (sameNames.has(language) ? language : undefined)
  )
}
