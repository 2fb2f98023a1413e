/*
 * Composes the pictures of the first exercises as complete SVG documents, from emojis, simple
 * shapes and stacked word tiles. Each key is a file name with its ending, and the script that
 * renders them picks JPEG or PNG by that ending.
 */
import { block, disc, line, picture, svg, text } from './shapes'

// The pictures of the exercises that every child finds, on a grid of 32 × 32.

const tiles = (...labels: [label: string, colour: string][]) =>
  labels
    .map(([label, colour], place) => {
      // Three tiles fill the height: they start at 2.5, 11.8 and 21.1, and the last one's shadow
      // ends at 29.7 of 32.
      const y = 2.5 + place * 9.3
      return `${block(4, y + 0.6, 24, 8, '#00000030', 2)}${block(4, y, 24, 8, colour, 2)}${text(label, 16, y + 4, 4.8, '#fff')}`
    })
    .join('')

/**
 * For the .jpg pictures, since JPEG has no transparency; the others keep a clear background.
 */
const ground = block(0, 0, 32, 32, '#fff6e0')

export const pictures: Record<string, string> = {
  'animal.png': svg(picture('cow-face', 0, 0, 21) + picture('chicken', 13, 13, 19)),
  'bark.png': svg(
    picture('dog-face', 0, 5, 25) + line('M26 12q3 5 0 10M29 8.5q4.5 8.5 0 17', '#00a6ed', 1.8),
  ),
  'canoe.png': svg(picture('canoe')),
  'car.png': svg(picture('automobile')),
  'cat.png': svg(picture('cat-face')),
  'conjugate.jpg': svg(tiles(['am', '#f8312f'], ['is', '#00a67d'], ['are', '#0074ba']), ground),
  'cow.png': svg(picture('cow-face')),
  'discount.png': svg(
    `<path d="M16.5 2.5h11q2 0 2 2v11q0 1-.7 1.7L16.5 29.5q-1.5 1.5-3 0l-11-11q-1.5-1.5 0-3L15 3.2q.7-.7 1.5-.7z" fill="#f8312f"/>${disc(24.8, 7.2, 2, '#fff')}${text('%', 14, 18, 8, '#fff')}`,
  ),
  'dog.png': svg(picture('dog-face')),
  'numerals.jpg': svg(tiles(['I', '#8d65c5'], ['V', '#e97c2c'], ['X', '#0074ba']), ground),
  'plane.png': svg(picture('airplane')),
  'puzzle.png': svg(
    picture('locomotive', 0, 0, 16) +
      picture('airplane', 16, 0, 16) +
      picture('automobile', 0, 16, 16) +
      picture('sailboat', 16, 16, 16),
  ),
  'sail.png': svg(picture('sailboat')),
  'sheep.png': svg(picture('ewe')),
  'world.png': svg(picture('globe-showing-europe-africa')),
}
