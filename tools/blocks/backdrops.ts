/*
 * Draws the stage's backdrops as SVG text, put together from small helpers for bands, clouds,
 * stars and windows and from ready pictures. Each place is one long string of shapes in painting
 * order: what comes later covers what came before. The exported list at the end wraps the shapes
 * in an SVG of 480 × 360 and adds a name and a kind. The library of the editor takes its list of
 * backdrops from there.
 */
import { block, disc, line, picture } from '../exercises/shapes'

interface Backdrop {
  /**
   * Also the name of the file: library() reads images/backdrops/theatre.svg for theatre.
   */
  name: string
  /**
   * The same four words as the editor's tags for backdrops in changes.ts; a new kind needs a tag
   * there.
   */
  kind: 'outdoors' | 'indoors' | 'space' | 'underwater'
  drawing: string
}

// Eight places for a stage of 480 × 360. Their middle is left free for those who act there.

const area = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`

/** Bands of colour from top to bottom, each with the height at which it ends. */
const bands = (...colours: [colour: string, end: number][]) =>
  colours
    .map(([colour, end], place) => {
      // A band starts where the one before it ends, the first at 0. The beach's sea from 180 to
      // 214 is thus 34 high. The ends have to rise, and the last must be 360 to fill the stage.
      const start = colours[place - 1]?.[1] ?? 0
      return block(0, start, 480, end - start, colour)
    })
    .join('')

/**
 * Three discs and a rounded bar that end at the same height, y + size, which makes the flat base.
 * For size 24 at y 70 that is 94: the left disc has its centre at 78.4 and a radius of 15.6.
 */
const cloud = (x: number, y: number, size: number) =>
  [
    [0, 0, 1],
    [-1.1, 0.35, 0.65],
    [1.1, 0.3, 0.7],
  ]
    .map(([right, down, radius]) => disc(x + right! * size, y + down! * size, radius! * size, '#ffffff'))
    .join('') + block(x - 1.7 * size, y + 0.3 * size, 3.4 * size, 0.7 * size, '#ffffff', 0.35 * size)

const stars = (places: [x: number, y: number, size: number][]) =>
  places.map(([x, y, size]) => disc(x, y, size, '#ffffff')).join('')

const meadow =
  bands(['#9fe0ff', 360]) +
  disc(410, 62, 34, '#ffd94a') +
  cloud(110, 70, 24) +
  cloud(262, 48, 17) +
  area('M0 236q120-76 250-14t230-22v160H0z', '#8fd45c') +
  area('M0 284q170-50 300-14t180-18v108H0z', '#6fbf45') +
  picture('deciduous-tree', 8, 130, 120) +
  picture('deciduous-tree', 392, 168, 84) +
  picture('tulip', 24, 296, 40) +
  picture('sunflower', 420, 290, 48) +
  picture('tulip', 352, 318, 32)

/**
 * The white area covers the seam at 240 between water and sand: straight above at 226, wavy below.
 */
const beach =
  bands(['#8fdcff', 180], ['#3fb3e6', 214], ['#63c9ee', 240], ['#ffe3a3', 360]) +
  disc(84, 64, 34, '#ffd94a') +
  cloud(330, 58, 22) +
  area('M0 240q60 16 120 0t120 0 120 0 120 0v-14H0z', '#ffffff') +
  picture('sailboat', 196, 126, 64) +
  picture('palm-tree', 346, 92, 168) +
  picture('spiral-shell', 48, 306, 34) +
  picture('umbrella-on-ground', 8, 206, 104)

/**
 * The snow caps start at the peaks of the mountain path, (110, 110) and (268, 58). Whoever moves a
 * peak has to move its cap.
 */
const mountains =
  bands(['#bfe6ff', 360]) +
  cloud(82, 64, 20) +
  area('M-20 280L110 110l66 90 92-142 126 150 52-58 90 130z', '#8da3c7') +
  area('M110 110l-40 52 24-6 14 16 18-16 22 6zM268 58l-42 64 24-8 18 18 22-20 30 8z', '#ffffff') +
  area('M0 268q130-44 260-8t220-10v110H0z', '#ffffff') +
  area('M0 316q160-34 290-6t190-12v62H0z', '#e3f1fb') +
  picture('evergreen-tree', 8, 178, 104) +
  picture('evergreen-tree', 396, 194, 80) +
  picture('snowman', 404, 272, 64)

/**
 * Fills row by row: with three columns, place 4 is in column 1 of row 1, so 22 to the right and 28
 * down.
 */
const windows = (x: number, y: number, columns: number, rows: number) =>
  Array.from({ length: columns * rows }, (_, place) =>
    block(x + (place % columns) * 22, y + Math.floor(place / columns) * 28, 12, 16, '#ffe27a', 2),
  ).join('')

/**
 * The houses end at 290 and the pavement starts at 284, so it has to come after them to hide their
 * feet. Windows follow their own house for the same reason.
 */
const city =
  bands(['#2b3a78', 360]) +
  disc(408, 58, 26, '#fff3c4') +
  stars([
    [40, 40, 2],
    [130, 26, 2.5],
    [214, 60, 2],
    [300, 30, 2.5],
    [350, 84, 2],
    [452, 110, 2],
  ]) +
  block(14, 110, 84, 180, '#5d6fb5') +
  windows(28, 126, 3, 5) +
  block(108, 160, 84, 130, '#7a6bb8') +
  windows(122, 176, 3, 3) +
  block(300, 150, 84, 140, '#7a6bb8') +
  windows(314, 166, 3, 4) +
  block(394, 120, 78, 170, '#5d6fb5') +
  windows(406, 136, 3, 5) +
  block(202, 196, 88, 94, '#4c5ba0') +
  windows(216, 210, 3, 2) +
  block(0, 284, 480, 14, '#a9b1c4') +
  block(0, 298, 480, 62, '#4a5061') +
  [20, 120, 220, 320, 420].map((x) => block(x, 326, 46, 6, '#ffffff', 3)).join('')

/**
 * The window is built from back to front: frame, pane, cloud, then the bars, which cross in the
 * middle of the pane at (108, 102). The cloud thus seems to be outside.
 */
const room =
  bands(['#ffe9c9', 250], ['#ffffff', 260], ['#d79a61', 360]) +
  [276, 300, 330].map((y) => line(`M0 ${y}h480`, '#bd8149', 2)).join('') +
  block(48, 48, 120, 108, '#ffffff', 6) +
  block(56, 56, 104, 92, '#9fe0ff', 3) +
  cloud(108, 104, 14) +
  line('M108 56v92M56 102h104', '#ffffff', 6) +
  block(326, 60, 84, 66, '#b5763c', 4) +
  block(333, 67, 70, 52, '#c7efb4') +
  picture('sailboat', 346, 70, 44) +
  area('M120 322a120 24 0 1 0 240 0a120 24 0 1 0-240 0z', '#7fc6ea') +
  picture('couch-and-lamp', 352, 156, 124) +
  picture('potted-plant', 4, 190, 84)

/**
 * Each stripe is half as wide as the step. With a step of 23 from 6, the last one ends at 86.5,
 * inside the curtain's 92.
 */
const folds = (left: number, step: number) =>
  [0, 1, 2, 3].map((fold) => block(left + fold * step, 0, step / 2, 300, '#a81f33')).join('')

/**
 * Six arches of 80 fill the width of 480; they come after the curtains to hang in front of them.
 */
const theatre =
  bands(['#45264f', 282], ['#b87438', 300], ['#d9985a', 360]) +
  area('M150 0h180l70 300H80z', '#5d3869') +
  block(0, 0, 92, 300, '#d0314a') +
  folds(6, 23) +
  block(388, 0, 92, 300, '#d0314a') +
  folds(394, 23) +
  [0, 1, 2, 3, 4, 5]
    .map((arch) => area(`M${arch * 80} 0h80v26a40 30 0 0 1-80 0z`, arch % 2 ? '#d0314a' : '#b9263e'))
    .join('') +
  block(0, 0, 480, 12, '#ffc94a') +
  [60, 150, 240, 330, 420].map((x) => disc(x, 346, 9, '#fff3c4')).join('')

/**
 * The craters are 2.4 times as wide as high, 24 to 10 for instance, so the ground seems to be seen
 * at a slant.
 */
const space =
  bands(['#14183d', 360]) +
  stars([
    [30, 60, 2],
    [76, 150, 3],
    [120, 34, 2.5],
    [150, 220, 2],
    [196, 90, 2],
    [232, 30, 3],
    [268, 170, 2],
    [316, 62, 2.5],
    [340, 210, 3],
    [372, 128, 2],
    [440, 180, 2.5],
    [462, 40, 2],
    [40, 232, 2.5],
  ]) +
  picture('ringed-planet', 346, 18, 108) +
  picture('globe-showing-europe-africa', 34, 34, 64) +
  area('M0 300q120-34 240-34t240 34v60H0z', '#b9bfd0') +
  [
    [70, 324, 20],
    [196, 298, 13],
    [330, 330, 24],
    [430, 308, 12],
  ]
    .map(([x, y, size]) => `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size! / 2.4}" fill="#969db3"/>`)
    .join('')

/**
 * The water plants root at 330 and grow taller by 10 from one to the next: they end at 232, 222
 * and 212.
 */
const underwater =
  bands(['#58c4ee', 90], ['#3aa9de', 180], ['#2b8ecb', 360]) +
  area('M0 312q110-26 230-8t250-10v66H0z', '#f2d48b') +
  [
    [96, 88, 7],
    [108, 62, 5],
    [92, 40, 8],
    [372, 132, 6],
    [384, 104, 8],
    [366, 78, 5],
  ]
    .map(([x, y, size]) => disc(x!, y!, size!, '#bdeaff'))
    .join('') +
  [30, 52, 74].map((x, place) => line(`M${x} 330q-14-26 0-52t0-${46 + place * 10}`, '#2f9e5b', 9)).join('') +
  picture('coral', 382, 232, 96) +
  picture('tropical-fish', 296, 30, 52) +
  picture('spiral-shell', 130, 316, 30)

/**
 * The const assertion keeps the kinds as literal words; as plain strings they wouldn't fit the
 * type.
 */
export const backdrops: Backdrop[] = (
  [
    ['meadow', 'outdoors', meadow],
    ['beach', 'outdoors', beach],
    ['mountains', 'outdoors', mountains],
    ['city', 'outdoors', city],
    ['room', 'indoors', room],
    ['theatre', 'indoors', theatre],
    ['space', 'space', space],
    ['underwater', 'underwater', underwater],
  ] as const
).map(([name, kind, shapes]) => ({
  name,
  kind,
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="360" viewBox="0 0 480 360">${shapes}</svg>\n`,
}))
