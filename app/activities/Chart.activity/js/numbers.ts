import { plainNumbers } from 'vorla-web/kit/digits'

/** What a child may type as a value: "1.2.3" becomes "1.2", "-1-2" becomes "-12", and "1,5" is 1.5 or 15. */
export function cleanValue(typed: string, commaIsPoint = false): string {
  const plain = plainNumbers(typed)
  const written = commaIsPoint && plain.includes(',') ? fromComma(plain) : plain
  const [whole = '', ...decimals] = written.replace(/[^\d.-]/g, '').split('.')
  const number = decimals.length > 0 ? `${whole}.${decimals[0]}` : whole
  return number.replace(/(?!^)-/g, '')
}

/** The numbers of a file's column, with points. "1,234" may be both: the others of its column decide. */
export function readColumn(cells: readonly string[]): string[] {
  const commaIsPoint = cells.some(hasDecimalComma)
  return cells.map((cell) =>
    commaIsPoint && !severalCommas.test(cell) ? fromComma(cell) : cell.replaceAll(',', ''),
  )
}

/** Puts numbers into a column, so that it is read as they are. What hasn't changed stays as the file had it. */
export function writeColumn(cells: readonly string[], numbers: readonly string[]): string[] {
  const commaIsPoint = cells.some(hasDecimalComma)
  const before = readColumn(cells)
  const written = numbers.map((number, row) => {
    if (before[row] === number) return cells[row]!
    return commaIsPoint ? number.replace('.', ',') : number
  })
  const isRead = readColumn(written).every((number, row) => number === numbers[row])
  return isRead ? written : [...numbers]
}

const severalCommas = /,.*,/
const inThousands = /^-?[1-9]\d{0,2},\d{3}(\.\d*)?$/

/** "3,5", "0,125", "1.234,5" and "1.234.567" can't be read otherwise. */
const hasDecimalComma = (cell: string) =>
  (/^-?(\d*|\d{1,3}(\.\d{3})+),\d+$/.test(cell) && !inThousands.test(cell)) ||
  /^-?\d{1,3}(\.\d{3}){2,}$/.test(cell)

/** "1.234,5" is 1234.5. */
const fromComma = (number: string) =>
  number.replace(/^-?\d{1,3}(\.\d{3})+(?=,|$)/, (whole) => whole.replaceAll('.', '')).replace(',', '.')
