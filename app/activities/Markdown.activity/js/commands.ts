/** A text with what is selected in it; nothing is where `start` is `end`. */
export interface Selected {
  readonly text: string
  readonly start: number
  readonly end: number
}

/** Puts `insert` into the place of a part of the text, and selects a part of the new one. */
export interface Edit {
  readonly from: number
  readonly to: number
  readonly insert: string
  readonly select: readonly [start: number, end: number]
}

/** The example stands where nothing is to be marked yet; it is selected, to be typed over. */
export type Command = (selected: Selected, example: string) => Edit

/** Bold and italic: a word, the selection, or each line of it. A second press takes the stars away. */
export function mark(stars: '*' | '**'): Command {
  return (selected, example) => {
    const part = withStars(withoutBlanks(wordOrSelection(selected)))
    const lines = (contentOf(part) || example).split('\n').map(readLine)
    const marked = part.start < part.end && lines.every(({ words }) => !words || isMarked(words, stars))
    const change = (words: string) => {
      if (!words || isMarked(words, stars) !== marked) return words
      return marked ? words.slice(stars.length, -stars.length) : stars + words + stars
    }
    const insert = lines.map(({ lead, words, rest }) => lead + change(words) + rest).join('\n')
    return replace(part, insert, lines.length === 1 ? starsAround(insert) : 0)
  }
}

/** Each press makes the heading smaller, and the fourth an ordinary line again. */
export const heading: Command = (selected, example) =>
  changeLines(selected, example, (lines) => {
    const size = /^#{1,6}(?= )/.exec(lines[0]!)?.[0].length ?? 0
    const sign = size < 3 ? `${'#'.repeat(size + 1)} ` : ''
    return lines.map((line) => line && sign + line.replace(/^#{1,6} +/, ''))
  })

export const numbered: Command = (selected, example) =>
  changeLines(selected, example, (lines) => toggleSigns(lines, /^\d+[.)] /, (index) => `${index + 1}. `))

export const bulleted: Command = (selected, example) =>
  changeLines(selected, example, (lines) => toggleSigns(lines, /^[-*+] /, () => '- '))

export const quote: Command = (selected, example) => {
  const line = wholeLines(selected)
  const isQuoted = contentOf(line).startsWith('>')
  if (selected.start === selected.end && contentOf(line).trim() && !isQuoted) {
    return selectExample(replace({ ...line, start: line.end }, `\n\n> ${example}`), example)
  }
  return changeLines(selected, example, (lines) =>
    lines.map((line) => (isQuoted ? line.replace(/^> ?/, '') : `> ${line}`)),
  )
}

/** A line across the page. Without an empty line above, it would make a heading of what stands there. */
export const rule: Command = ({ text, end }) => {
  const place = endOfLine(text, end)
  const above = text.slice(0, place)
  const gap = above === '' || above.endsWith('\n\n') ? '' : above.endsWith('\n') ? '\n' : '\n\n'
  return cursorBehind(replace({ text, start: place, end: place }, `${gap}---\n`))
}

/** A few words between ticks, several lines between fences. */
export const code: Command = (selected, example) => {
  const part = wordOrSelection(selected)
  const { text, start, end } = part
  const words = contentOf(part)
  if (words.includes('\n')) {
    const lines = wholeLines(part)
    return replace(lines, `\`\`\`\n${contentOf(lines)}\n\`\`\``)
  }
  if (text[start - 1] === '`' && text[end] === '`')
    return replace({ text, start: start - 1, end: end + 1 }, words)
  return replace(part, `\`${words || example}\``, 1)
}

export const link =
  (address: string): Command =>
  (selected, example) => {
    const part = wordOrSelection(selected)
    const words = (contentOf(part) || example).replace(/\s+/g, ' ').replace(/[[\]]/g, '\\$&')
    const edit = replace(part, `[${words}](${wholeAddress(address)})`)
    return { ...edit, select: [part.start + 1, part.start + 1 + words.length] }
  }

/** "example.org" is an address too, and must not mean a page of ours. */
export function wholeAddress(address: string): string {
  const written = address.trim().replace(/[\s()<>]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`)
  return /^([a-z][a-z\d+.-]*:(?!\d)|#)/i.test(written) ? written : `https://${written.replace(/^\/+/, '')}`
}

/** What the Enter key does in a list or a quote: the next point, or its end. Null: an ordinary new line. */
export function nextPoint({ text, start, end }: Selected): Edit | null {
  const from = text.lastIndexOf('\n', start - 1) + 1
  const point = /^(\s*)(?:(\d+)([.)])|([-*+>]))( +)/.exec(text.slice(from, start))
  if (!point) return null
  const [sign, indent, number, dot, bullet, gap] = point
  // Without an empty line, what follows would belong to the last point.
  if (text.slice(from, endOfLine(text, end)) === sign)
    return cursorBehind(replace({ text, start: from, end }, '\n'))
  const next = number ? `${Number(number) + 1}${dot}` : bullet
  return cursorBehind(replace({ text, start, end }, `\n${indent}${next}${gap}`))
}

const contentOf = ({ text, start, end }: Selected) => text.slice(start, end)

/** `inset` letters at both ends of the new text stay unselected. */
function replace({ start: from, end: to }: Selected, insert: string, inset = 0): Edit {
  return { from, to, insert, select: [from + inset, from + insert.length - inset] }
}

const cursorBehind = (edit: Edit): Edit => ({ ...edit, select: [edit.select[1], edit.select[1]] })

/** It stands at the end of the new text. */
const selectExample = (edit: Edit, { length }: string): Edit => ({
  ...edit,
  select: [edit.select[1] - length, edit.select[1]],
})

/** The word that the cursor stands in, when nothing is selected. */
function wordOrSelection({ text, start, end }: Selected): Selected {
  if (start !== end) return { text, start, end }
  const before = /[\p{L}\p{M}\p{N}'’-]*$/u.exec(text.slice(0, start))![0].length
  const after = /^[\p{L}\p{M}\p{N}'’-]*/u.exec(text.slice(end))![0].length
  return { text, start: start - before, end: end + after }
}

/** Stars beside a blank are only stars. */
function withoutBlanks(part: Selected): Selected {
  const content = contentOf(part)
  const start = part.start + content.length - content.trimStart().length
  return { ...part, start, end: Math.max(start, part.start + content.trimEnd().length) }
}

function withStars({ text, start, end }: Selected): Selected {
  const before = /\**$/.exec(text.slice(0, start))![0].length
  const after = /^\**/.exec(text.slice(end))![0].length
  const stars = Math.min(before, after)
  return { text, start: start - stars, end: end + stars }
}

const starsAround = (words: string) => Math.min(/^\**/.exec(words)![0].length, /\**$/.exec(words)![0].length)

/** One star is italic, two are bold, three are both. */
const isMarked = (words: string, stars: '*' | '**') =>
  stars === '**' ? starsAround(words) >= 2 : starsAround(words) % 2 === 1

/** A line's words, and what must stay outside their stars: the sign of a list, a quote or a heading, and blanks. */
function readLine(line: string) {
  const [, lead = '', words = '', rest = ''] =
    /^(\s*(?:(?:\d+[.)]|[-*+>]|#{1,6})\s+)*)(.*?)(\s*)$/.exec(line) ?? []
  return { lead, words, rest }
}

function endOfLine(text: string, place: number): number {
  const end = text.indexOf('\n', place)
  return end < 0 ? text.length : end
}

function wholeLines({ text, start, end }: Selected): Selected {
  const last = end > start && text[end - 1] === '\n' ? end - 1 : end
  return { text, start: start && text.lastIndexOf('\n', start - 1) + 1, end: endOfLine(text, last) }
}

/** Changes all lines that the selection touches; an empty one gets the example. */
function changeLines(selected: Selected, example: string, change: (lines: string[]) => string[]): Edit {
  const lines = wholeLines(selected)
  const old = contentOf(lines)
  const isEmpty = !old.trim()
  const insert = change((isEmpty ? example : old).split('\n')).join('\n')
  const edit = replace(lines, insert)
  if (isEmpty) return selectExample(edit, example)
  if (selected.start !== selected.end) return edit
  // The cursor stays at its letter.
  const cursor = Math.max(lines.start, selected.start + insert.length - old.length)
  return { ...edit, select: [cursor, cursor] }
}

/** Takes the signs of a list away when all lines have them, else gives them to all. */
function toggleSigns(lines: string[], own: RegExp, sign: (index: number) => string): string[] {
  const written = lines.filter((line) => line.trim())
  let index = 0
  if (written.every((line) => own.test(line))) return lines.map((line) => line.replace(own, ''))
  return lines.map((line) => (line.trim() ? sign(index++) + line.replace(/^(\d+[.)]|[-*+]) /, '') : line))
}
