/*
 * Builds one SVG fragment for each kind of exercise by joining strings from the shape helpers when
 * the module loads. Later shapes cover earlier ones, so the order within each string is the order
 * of the layers. The fragments have no svg element of their own: the script that imports them
 * wraps each one and uses its key as the file name.
 */
import { block, disc, line, text } from './shapes'

// One picture for each kind of exercise, on a grid of 32 × 32: its card, and its place among the new ones.

const [blue, deep, red, amber, green, paper, grey] = [
  '#00a6ed',
  '#0074ba',
  '#f8312f',
  '#ffb02e',
  '#00a67d',
  '#f4f4f4',
  '#c9ced6',
]

/**
 * The paper is one unit shorter than the grey below it, which leaves a grey rim along the bottom
 * edge.
 */
const sheet = `${block(3, 2, 26, 28, grey, 3)}${block(3, 2, 26, 27, paper, 3)}`

/**
 * The bar is 2.8 high and starts 1.4 above y, so it shares its middle with the disc. What is
 * passed as inside comes after the disc and so lies on top of it.
 */
const choice = (y: number, colour: string, inside = '') =>
  `${disc(9, y, 2.6, colour)}${inside}${block(14, y - 1.4, 12, 2.8, colour, 1.4)}`

/**
 * Columns and rows count from 0 and are 5.8 apart: column 2 has its middle at 7.3 + 11.6 = 18.9.
 */
const letterAt = (letter: string, column: number, row: number, colour = '#545b68') =>
  text(letter, 7.3 + column * 5.8, 7.3 + row * 5.8, 4, colour)

const crossed = [
  ['C', 'A', 'R', 'O'],
  ['U', 'B', 'L', 'T'],
  ['K', 'E', 'U', 'A'],
  ['D', 'S', 'I', 'S'],
]

/**
 * The rim sticks out 0.6 on both sides of the 13 wide body.
 */
const basket = (x: number, colour: string, dark: string) =>
  `<path d="M${x} 17h13l-1.6 11q-.2 1.5-1.7 1.5h-6.4q-1.5 0-1.7-1.5z" fill="${colour}"/>${block(x - 0.6, 15.6, 14.2, 3, dark, 1.5)}`

/**
 * In "match", the right column shifts its colours by two places so that they agree with the lines:
 * red is first on the left, and (1 + 2) % 3 = 0 makes it second on the right, where its line ends.
 * In "group", the baskets come last because their rims, from 15.6 down, overlap the lowest things,
 * which reach 16. In "wordpuzzle", undefined lets a letter fall back to its default colour; only
 * the first three of the top row, on the amber bar, are darker.
 */
export const kinds: Record<string, string> = {
  mcq: `${sheet}${choice(8.5, grey)}${choice(16, green, line('M7.7 16.1l1 1.1 1.8-2.2', paper, 0.9))}${choice(23.5, grey)}`,
  cloze: `${sheet}${block(7, 7, 18, 2.8, grey, 1.4)}${block(7, 13.5, 4.5, 2.8, grey, 1.4)}${block(13.2, 11.6, 11.8, 6.6, deep, 1.8)}${block(14, 12.4, 10.2, 5, '#fff', 1.2)}${text('?', 19.1, 14.9, 3.8, deep)}${block(7, 20.2, 18, 2.8, grey, 1.4)}${block(7, 25, 11, 2.2, grey, 1.1)}`,
  reorder: [
    [1, 3.5, red],
    [2, 12, amber],
    [3, 20.5, blue],
  ]
    .map(
      ([number, y, colour]) =>
        `${block(2.5, +y!, 20, 7.5, `${colour}`, 2)}${text(`${number}`, 7, +y! + 3.75, 4.6, '#fff')}${block(11, +y! + 2.7, 8.5, 2.1, '#fff', 1)}`,
    )
    .join('')
    .concat(line('M27.5 6v20M25 8.5l2.5-2.7 2.5 2.7M25 23.5l2.5 2.7 2.5-2.7', deep, 2)),
  group: `${disc(6.3, 12.5, 3.3, red)}${disc(12, 11.5, 3.3, red)}${disc(9, 7, 3.3, red)}${block(18.7, 9, 5.6, 7, blue, 0.8)}${block(24.6, 8, 5, 8, blue, 0.8)}${block(21, 3, 5.6, 5.5, blue, 0.8)}${basket(2, '#ff8687', red)}${basket(17.5, '#7fd1f5', deep)}`,
  freeText: `${sheet}${block(7, 7, 14, 2.8, grey, 1.4)}${line('M7 24.5h18', deep, 1.4)}${line('M7.5 20.5q2-5 3.5-1t3.5-.5', deep, 1.6)}<g transform="rotate(40 17 19)">${block(15, 3, 4.6, 3, red, 1)}${block(15, 5, 4.6, 11, amber)}<path d="M15 16h4.6l-2.3 4.5z" fill="#f3c07b"/><path d="M16.5 18.9h1.6l-.8 1.6z" fill="#321b41"/></g>`,
  match: `${line('M8 7L24 16M8 16L24 25M8 25L24 7', '#7d8796', 1.8)}${[7, 16, 25]
    .map((y, place) => {
      const colours = [red, amber, blue]
      return `${disc(7, y, 4, colours[place]!)}${block(21, y - 4, 8, 8, colours[(place + 2) % 3]!, 1.5)}`
    })
    .join('')}`,
  wordpuzzle: `${block(2.5, 2.5, 27, 27, grey, 3)}${block(3.5, 3.5, 25, 25, paper, 2.2)}${block(4.6, 4.6, 17, 5.5, amber, 2.7)}${crossed
    .flatMap((letters, row) =>
      letters.map((letter, column) =>
        letterAt(letter, column, row, row === 0 && column < 3 ? '#321b41' : undefined),
      ),
    )
    .join('')}`,
}
