export type Part = { text: string; isName?: boolean }

/** "Ada, Bo, and Cy are typing…", in parts: the names stand out. */
export function typingLine(names: string[], text: (key: string) => string, language: string): Part[] {
  if (names.length === 0) return []
  const [before = '', after = ''] = text(names.length > 1 ? 'Are' : 'Is').split('{{names}}')
  const list = enumeration(language).formatToParts(names)
  return [
    { text: before },
    ...list.map(({ type, value }) => ({ text: value, isName: type === 'element' })),
    { text: after },
  ]
}

/** Where the browser doesn't know the word for "and", commas do. */
const enumeration = (language: string) =>
  Intl.ListFormat.supportedLocalesOf(language).length > 0
    ? new Intl.ListFormat(language)
    : new Intl.ListFormat('en', { type: 'unit' })
