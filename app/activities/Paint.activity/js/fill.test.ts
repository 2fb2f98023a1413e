import { expect, it } from 'vitest'
import { fill, type Rgb } from './fill'

const red: Rgb = [255, 0, 0]
const colours: Record<string, number[]> = {
  ' ': [255, 255, 255, 255],
  '.': [0, 0, 0, 0],
  '#': [0, 0, 0, 255],
  '-': [250, 250, 250, 255], // hardly another white
  '+': [245, 245, 245, 255], // another white
  '%': [0, 0, 0, 128], // the soft edge of a line
  o: [255, 0, 0, 255],
  '*': [127, 0, 0, 255], // a soft edge with red below it
  ':': [255, 0, 0, 128], // a soft edge of a red line
}

/** Fills a picture made of letters, and gives it back in letters. */
function filled(rows: string[], x: number, y: number, colour = red): string[] {
  const width = rows[0]!.length
  const data = new Uint8ClampedArray([...rows.join('')].flatMap((letter) => colours[letter]!))
  fill({ data, width, height: rows.length }, x, y, colour)
  const letters = Array.from({ length: data.length / 4 }, (_, pixel) => {
    const parts = String([...data.subarray(pixel * 4, pixel * 4 + 4)])
    return Object.keys(colours).find((letter) => String(colours[letter]) === parts) ?? '?'
  })
  return rows.map((_, row) => letters.slice(row * width, (row + 1) * width).join(''))
}

it.each([
  [
    'stays inside the lines',
    ['     ', ' ### ', ' # # ', ' ### '],
    [2, 2],
    ['     ', ' ### ', ' #o# ', ' ### '],
  ],
  ['reaches every edge', ['  #', ' # ', '#  '], [0, 0], ['oo#', 'o# ', '#  ']],
  ['goes round corners', ['   ', '## ', '   '], [0, 0], ['ooo', '##o', 'ooo']],
  ['passes what looks the same, and no more', ['  -+ '], [0, 0], ['ooo+ ']],
  ['colours below the soft edges of a drawing', ['#%..%#'], [2, 0], ['#*oo*#']],
  ['colours only the line that was pressed', ['..%##%..', '......%#'], [3, 0], ['..:oo:..', '......%#']],
  ['colours only a line’s soft edge and the line', ['..%##%..'], [2, 0], ['..:oo:..']],
  ['leaves what has the colour already', ['oo  '], [0, 0], ['oo  ']],
])('%s', (_, rows, [x, y], expected) => {
  expect(filled(rows, x!, y!)).toEqual(expected)
})

it('fills an empty drawing with black too', () => {
  expect(filled(['..'], 0, 0, [0, 0, 0])).toEqual(['##'])
})

it('leaves no pale fringe around a line', () => {
  const grey = [128, 128, 128, 255]
  const row = [...Array(6).fill(colours[' ']), grey, ...Array(6).fill(colours['#'])]
  const data = new Uint8ClampedArray(row.flat())
  fill({ data, width: row.length, height: 1 }, 0, 0, red)
  expect([...data.subarray(24, 28)]).toEqual([128, 0, 0, 255])
})
