import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

// Draws the chess pieces, and small boards on which they show their ways: `npx tsx tools/chess/make.ts`.

const root = join(import.meta.dirname, '../..')
const images = join(root, 'app/activities/Chess.activity/images')

const icons = { P: '', R: '-rook', N: '-knight', B: '-bishop', K: '-king', Q: '-queen' }
type Letter = keyof typeof icons

/** Each with an outline of the other colour, to stand on any square. */
const looks = { w: { fill: '#fff', line: '#2b2b2b' }, b: { fill: '#2b2b2b', line: '#fff' } }

function piece(letter: Letter, side: keyof typeof looks): string {
  const icon = readFileSync(
    join(root, `node_modules/@tabler/icons/icons/filled/chess${icons[letter]}.svg`),
    'utf8',
  )
  const shapes = [...icon.matchAll(/<path d="(.+?)"/g)].map(([, shape]) => shape).join('')
  const { fill, line } = looks[side]
  return `<path fill="${fill}" stroke="${line}" stroke-width="2" stroke-linejoin="round" paint-order="stroke" d="${shapes}"/>`
}

const file = (size: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">${content}</svg>\n`

/** Column and row on a board of 5 × 5, from the top left. */
type Place = readonly [number, number]

interface Lesson {
  start: Place
  /** Where the piece may go from there. */
  targets: Place[]
  /** Where it goes, one place after the other. */
  way: Place[]
  prey?: Place
}

const middle: Place = [2, 2]
const rays = (directions: Place[], length = 2): Place[] =>
  directions.flatMap(([x, y]) =>
    Array.from({ length }, (_, at): Place => [2 + x * (at + 1), 2 + y * (at + 1)]),
  )
const straight: Place[] = [[0, -1], [1, 0], [0, 1], [-1, 0]] // prettier-ignore
const slanting: Place[] = [[1, -1], [1, 1], [-1, 1], [-1, -1]] // prettier-ignore
const leaps: Place[] = [[1, -2], [2, -1], [2, 1], [1, 2], [-1, 2], [-2, 1], [-2, -1], [-1, -2]] // prettier-ignore

/** To the middle and back again. */
const there = (...places: Place[]): Place[] => places.flatMap((place) => [middle, place])

const lessons: Record<string, Lesson & { letter: Letter }> = {
  pawn: { letter: 'P', start: [2, 4], targets: [[2, 3], [2, 2]], way: [[2, 4], [2, 2], [2, 1], [3, 0]], prey: [3, 0] }, // prettier-ignore
  knight: { letter: 'N', start: middle, targets: rays(leaps, 1), way: there([3, 0], [4, 3], [1, 4], [0, 1]) },
  bishop: { letter: 'B', start: middle, targets: rays(slanting), way: there([4, 0], [3, 3], [0, 4], [1, 1]) },
  rook: { letter: 'R', start: middle, targets: rays(straight), way: there([2, 0], [3, 2], [2, 4], [0, 2]) },
  queen: { letter: 'Q', start: middle, targets: rays([...straight, ...slanting]), way: there([2, 0], [4, 4], [1, 2], [4, 0]) }, // prettier-ignore
  king: { letter: 'K', start: middle, targets: rays([...straight, ...slanting], 1), way: there([2, 1], [3, 2], [1, 3], [1, 1]) }, // prettier-ignore
}

/** In the colours of the board and of its hints. */
function board({ start, targets, way, prey }: Lesson, letter: Letter): string {
  const squares = Array.from({ length: 25 }, (_, at) => {
    const [x, y] = [at % 5, Math.floor(at / 5)]
    const dark = at % 2 === 1
    const hinted = [start, ...targets].some(([column, row]) => column === x && row === y)
    const colour = hinted ? (dark ? '#696969' : '#a9a9a9') : dark ? '#b58863' : '#f0d9b5'
    return `<path fill="${colour}" d="M${x * 24} ${y * 24}h24v24h-24z"/>`
  })
  // It rests on each place, then goes on to the next one.
  const stops = [...way, way[0]!].flatMap((place) => [place, place]).slice(1)
  const seconds = way.length * 1.2
  const moving = (stops: Place[]) => stops.map(([x, y]) => `${x * 24} ${y * 24}`).join(';')
  const taken = prey
    ? `<g transform="translate(${prey[0] * 24} ${prey[1] * 24})">${piece('P', 'b')}<animate attributeName="opacity" values="1;0" keyTimes="0;${(way.length * 2 - 3) / (way.length * 2)}" calcMode="discrete" dur="${seconds}s" repeatCount="indefinite"/></g>`
    : ''
  const walker = `<g>${piece(letter, 'w')}<animateTransform attributeName="transform" type="translate" values="${moving(stops)}" dur="${seconds}s" repeatCount="indefinite"/></g>`
  return [...squares, taken, walker].join('')
}

for (const letter of Object.keys(icons) as Letter[]) {
  writeFileSync(join(images, `w${letter}.svg`), file(24, piece(letter, 'w')))
  writeFileSync(join(images, `b${letter}.svg`), file(24, piece(letter, 'b')))
}
for (const [name, { letter, ...lesson }] of Object.entries(lessons)) {
  writeFileSync(join(images, `${name}_tutorial.svg`), file(120, board(lesson, letter)))
}
