export type Part = { text: string; isName?: boolean }

/** "Ada, Bo, and Cy are typing": the words come from the child's language. */
export function typingLine(names: string[], word: (key: string) => string): Part[] {
  if (names.length === 0) return []
  const last = names.length - 1
  const before = (index: number) => {
    if (index === 0) return ''
    return index < last ? ', ' : `${last > 1 ? ', ' : ' '}${word('And')} `
  }
  return [
    ...names.flatMap((text, index) => [{ text: before(index) }, { text, isName: true }]),
    { text: ` ${word(last ? 'Are' : 'Is')} ${word('Typing')}` },
  ]
}
