import { csvField } from 'vorla-web/kit/csv'

/** Named columns, and rows of texts under these names. */
export interface Table {
  headers: string[]
  data: Cells[]
}
export type Cells = Record<string, string>

const delimiters = [',', '\t', ';', '|']

export function csvToJson(text: string, delimiter?: string): Table {
  const [first = '', ...rest] = text.trim().split(/\r\n|\n|\r/)
  const chosen = delimiter ?? detectDelimiter([first, ...rest.slice(0, 3)])
  const headers = uniquify(first.split(chosen).map((name) => name.replaceAll('"', '').trim()))
  return { headers, data: readRows(rest, headers, chosen) }
}

/** Undefined without rows. */
export function jsonToCsv(
  rows: Record<string, string | number>[],
  headers?: string[],
  delimiter = ',',
): string | undefined {
  if (rows.length === 0) return undefined
  const names = uniquify(headers ?? Object.keys(rows[0]!))
  const lines = rows.map((row) =>
    names.map((name) => quoted(Object.hasOwn(row, name) ? row[name]! : '', delimiter)),
  )
  return [names, ...lines].map((line) => `${line.join(delimiter)}\n`).join('')
}

/** All names different, and none empty: a, a, "" becomes a, a__1, __1. */
export function uniquify(names: readonly string[]): string[] {
  const times = new Map<string, number>()
  const taken = new Set<string>()
  return names.map((name) => {
    let count = times.get(name) ?? (name === '' ? 1 : 0)
    let unique: string
    do unique = count === 0 ? name : `${name}__${count}`
    while (taken.has(unique) && ++count)
    times.set(name, count + 1)
    taken.add(unique)
    return unique
  })
}

/** A row that can have a column of any name. */
export const emptyCells = (): Cells => Object.create(null) as Cells

function detectDelimiter(lines: string[]): string {
  const outsideQuotes = lines.map((line) =>
    line
      .split('"')
      .filter((_, index) => index % 2 === 0)
      .join(''),
  )
  const counts = delimiters.map((candidate) =>
    outsideQuotes.reduce((sum, line) => sum + line.split(candidate).length, 0),
  )
  return delimiters[counts.indexOf(Math.max(...counts))]!
}

function readRows(lines: string[], headers: string[], delimiter: string): Cells[] {
  const rows: Cells[] = []
  let row = emptyCells()
  let field = ''
  let column = 0
  let quotes = false

  const endField = () => {
    const name = headers[column++]
    if (name !== undefined) row[name] = field.trim()
    field = ''
  }

  for (const line of lines) {
    for (let at = 0; at < line.length; at++) {
      const character = line[at]!
      const last = at === line.length - 1
      if (character === '"' && last) quotes = false
      else if (character === '"' && quotes && line[at + 1] === '"') {
        field += '"'
        at++
      } else if (character === '"') quotes = !quotes
      else if (character === delimiter && !quotes) endField()
      else field += character
    }
    if (quotes) {
      field += ' '
      continue
    }
    if (line !== '') endField()
    rows.push(row)
    row = emptyCells()
    column = 0
  }
  return rows
}

function quoted(value: string | number, delimiter: string): string {
  const text = String(value)
  const plain = !text.includes(delimiter) && !/["\r\n]/.test(text)
  return plain ? text : csvField(text)
}
