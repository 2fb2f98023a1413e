type Table = Record<string, string>

/** "{{name}}" and the like, sorted. */
const placesIn = (text = '') => (text.match(/{{\s*\w+\s*}}/g) ?? []).sort()

/** What English has no form for, such as the Polish "Days_few". */
const furtherForm = /^(.+)_(two|few|many)$/

/**
 * Keys that a table lacks beside the English one, or has too many, and texts that are empty or name other
 * values. Where a language has more forms than English for a text with a number, it has all of its own.
 */
export function faultsOf(table: Table, english: Table, language: string): string[] {
  const rules = new Intl.PluralRules(language.replace('_', '-'))
  const forms = new Set<string>(Array.from({ length: 120 }, (_, index) => rules.select(index + 1)))
  const due = Object.keys(table).flatMap((key) => {
    const stem = furtherForm.exec(key)?.[1]
    return stem ? [key, ...[...forms].map((form) => `${stem}_${form}`)] : key
  })
  return [...new Set([...Object.keys(english), ...due])].filter((key) => {
    const [, stem, form] = furtherForm.exec(key) ?? []
    const original = english[form && forms.has(form) ? `${stem}_other` : key]
    // "One day" and the Arabic word for two days have the number in them.
    const needed = (text?: string) =>
      String(placesIn(text).filter((place) => place !== '{{count}}' || !/_(one|two)$/.test(key)))
    return !table[key]?.trim() || original === undefined || needed(table[key]) !== needed(original)
  })
}
