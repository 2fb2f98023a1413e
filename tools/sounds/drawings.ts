/** Instruments and things that no emoji shows, in the flat manner of the emojis, on their grid of 32 × 32. */

const [wood, dark, brown, gold, bronze, silver, steel, ink, ivory] = [
  '#f3c07b',
  '#7d4533',
  '#a56953',
  '#ffb02e',
  '#e19747',
  '#d3d3d3',
  '#9b9b9b',
  '#321b41',
  '#f4f4f4',
]

/**
 * From its upper left corner; rx alone rounds the corners both ways, since SVG takes a missing ry
 * from it.
 */
const rect = (x: number, y: number, width: number, height: number, fill: string, rx = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${rx}" fill="${fill}"/>`
/**
 * Around its middle. Both radius and high are half of what is seen, so a disc of 4.4 and 2 is 8.8
 * wide and 4 high; without high it is a circle.
 */
const disc = (x: number, y: number, radius: number, fill: string, high = radius) =>
  `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${high}" fill="${fill}"/>`
const shape = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`
/**
 * Without fill="none" SVG would fill a bent path with black. The round ends reach half the width
 * beyond the path: a line of width 2 from 5 to 10 is seen from 4 to 11.
 */
const line = (d: string, stroke: string, width = 1) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`
/**
 * Places count from 0 and are drawn in that order, so where two overlap, the later one lies on
 * top.
 */
const row = (count: number, draw: (place: number) => string) =>
  Array.from({ length: count }, (_, at) => draw(at)).join('')

/** What is long lies from corner to corner: drawn upright, from -3 to 35. */
const leaning = (content: string) => `<g transform="rotate(45 16 16)">${content}</g>`

/**
 * The stick and, 1.6 to its right, the hair. It stands at the right edge of the grid, which is why
 * cello and sarangi are moved 3 to the left before it is added.
 */
const bow = `${line('M25 6V31', dark, 1.1)}${line('M26.6 7V30', ivory, 0.6)}`

/**
 * What strung needs to draw an instrument upright around the middle line x = 16. Heights count
 * downwards, so the neck begins at a smaller number than it ends, and the bridge lies below both.
 */
interface Strung {
  /**
   * Finished SVG markup, such as from waisted, cello or electric. It has to be centred on 16 as
   * well, for strung doesn't move it.
   */
  body: string
  /** Where the neck begins and ends. */
  neck: [from: number, to: number]
  /**
   * Of the neck. The head and the spread of the strings follow from it, but the bridge keeps its
   * own width of 5.2.
   */
  width?: number
  /**
   * At least two: their distance is divided by one less than their number, so a single string
   * would get NaN as its place.
   */
  strings?: number
  /**
   * Of the neck alone; the body brings its own colours, and the head is drawn in ink.
   */
  colour?: string
  /** Where the strings are held. */
  bridge: number
}

/** Body, neck, head with its pegs, strings. */
function strung({ body, neck: [top, end], width = 2.6, strings = 4, colour = dark, bridge }: Strung): string {
  // The left edge of the neck: with a width of 2.6 it runs from 14.7 to 17.3.
  const left = 16 - width / 2
  // Two bars right across the head, 1.2 and 3.2 above the neck. They stick out 1.6 on either side
  // of the neck and the head 0.5, so once the head covers their middle, 1.1 and the round end
  // remain to be seen as pegs.
  const pegs = row(2, (at) => line(`M${left - 1.6} ${top - 1.2 - at * 2}H${left + width + 1.6}`, silver, 1.1))
  // The outer strings keep 0.45 from the edges of the neck, hence 0.9 in all. Six strings on a
  // neck of 2.6 are 1.7 / 5 = 0.34 apart, four are about 0.57.
  const apart = (width - 0.9) / (strings - 1)
  // SVG paints in the order of the markup, so this goes from back to front: pegs, head, body,
  // neck, strings, bridge. The neck has to follow the body to lie on it as far as its end, and the
  // bridge comes last to cover the lower ends of the strings.
  return `${pegs}${rect(left - 0.5, top - 4.5, width + 1, 5, ink, 1)}${body}${rect(left, top, width, end - top, colour, 0.4)}${row(
    strings,
    (at) => line(`M${left + 0.45 + at * apart} ${top}V${bridge}`, ivory, 0.28),
  )}${rect(16 - 2.6, bridge, 5.2, 1.3, ink, 0.4)}`
}

/**
 * Two discs in the edge colour, then two that are 0.9 smaller on top, which leaves a rim of 0.9.
 * The rectangle fills the waist and hides the rims where the discs meet; the dark disc is the
 * sound hole. Scaling happens around (16, 24), by moving that point to the origin and back, so
 * that a smaller body stays under its neck: at 0.82 its lowest point goes from 33.4 to 24 + 9.4 ×
 * 0.82, about 31.7.
 */
const waisted = (colour: string, edge: string, size = 1) =>
  `<g transform="translate(16 24) scale(${size}) translate(-16 -24)">${disc(16, 17.6, 5.9, edge, 5.5)}${disc(16, 26, 8, edge, 7.4)}${disc(16, 17.6, 5, colour, 4.6)}${disc(16, 26, 7.1, colour, 6.5)}${rect(11.9, 18, 8.2, 5, colour)}${disc(16, 21.4, 2.5, dark)}</g>`

/**
 * Built like waisted, but here the waist has an edge of its own: a rectangle of 7.6 under one of 6
 * leaves 0.8 on either side. The two curved strokes are the sound holes, left and right of where
 * the strings will run.
 */
const cello = (colour: string, edge: string) =>
  `${disc(16, 17, 5.6, edge, 5)}${disc(16, 26.5, 7.4, edge, 6.4)}${rect(12.2, 16, 7.6, 10, edge)}${disc(16, 17, 4.6, colour, 4)}${disc(16, 26.5, 6.4, colour, 5.4)}${rect(13, 17, 6, 8, colour)}${line('M12.4 21.5q-1 2 .3 4M19.6 21.5q1 2-.3 4', ink, 0.8)}`

/**
 * A lopsided outline with a pale plate on it. Its curves are relative, each starting where the
 * last one ended, so changing one number moves everything after it up to the closing z.
 */
const electric = (colour: string) =>
  shape(
    'M11 13.5q-3.2-1.6-2.4 2.4q.8 3.4-.6 6.2q-2.6 6 .8 9.4q3.4 2.8 7.6 1.6q6.6-1.4 7.8-5.2q.8-3.4-1.4-6.6q-1.6-2.6.2-5.6q1.4-3-1.4-3.2q-2.6 0-4 4h-3.2q-1-2-3.4-3z',
    colour,
  ) + shape('M13 20q-3 4-.6 9q5 1.6 8-1.5q1-4-2-8z', ivory)

/**
 * A keyboard of so many white keys, starting with a C. The two colours come as a pair, which the
 * harpsichord passes the other way round to get dark keys with pale ones between them.
 */
const keys = (
  x: number,
  y: number,
  width: number,
  height: number,
  count: number,
  [white, black] = [ivory, ink],
) => {
  // Ten keys on a width of 23 are 2.3 wide each, and the black ones 0.6 of that, 1.38.
  const wide = width / count
  // One white rectangle is divided by count - 1 lines, and a black key sits astride each line
  // except after the third and the seventh key, E and B, where a piano has none. Ten keys have 9
  // lines; those at places 2 and 6 stay bare, which leaves 7 black keys.
  return `${rect(x, y, width, height, white)}${row(count - 1, (at) => {
    const edge = x + (at + 1) * wide
    return `${line(`M${edge} ${y}V${y + height}`, steel, 0.25)}${at % 7 === 2 || at % 7 === 6 ? '' : rect(edge - wide * 0.3, y, wide * 0.6, height * 0.6, black)}`
  })}`
}

/**
 * The places are the middles of the legs. These have to be drawn before the case, which then
 * covers their upper ends: they begin at 21, and the cases of piano and harpsichord reach down to
 * 23.
 */
const legs = (colour: string, ...places: number[]) =>
  places.map((x) => rect(x - 0.8, 21, 1.6, 8.5, colour, 0.5)).join('')

/**
 * A bronze belly, a golden lid and a knob, from back to front. The belly reaches down to 22.1, so
 * a stand drawn afterwards from 19 on makes the pot look sunk into it.
 */
const pot = (x: number) =>
  `${disc(x, 18.5, 4.4, bronze, 3.6)}${disc(x, 16.4, 4.4, gold, 2)}${disc(x, 15.6, 1.5, bronze, 1)}`

/**
 * A straight pipe that widens over its last 6 units and ends in a rim. The width is that of the
 * whole pipe, but bell is half the opening: a width of 3 and a bell of 4 go from 14.5–17.5 to
 * 12–20, and the rim stands out another 0.3 on each side.
 */
const tube = (colour: string, from: number, to: number, width: number, bell: number, rim: string) =>
  `${rect(16 - width / 2, from, width, to - from, colour, 0.8)}${shape(`M${16 - width / 2} ${to - 6}L${16 - bell} ${to}h${bell * 2}L${16 + width / 2} ${to - 6}z`, colour)}${rect(16 - bell - 0.3, to - 0.6, bell * 2 + 0.6, 1.6, rim, 0.8)}`

/**
 * Down the middle line, the first one centred at from: 3 holes from 8 on, 2 apart, lie at 8, 10
 * and 12.
 */
const holes = (from: number, count: number, colour: string, apart = 2.6, radius = 0.8) =>
  row(count, (at) => disc(16, from + at * apart, radius, colour))

/**
 * The inside of an SVG by name, without the svg element around it. Within an entry the pieces go
 * from back to front, so moving one changes what it hides. Long instruments are drawn upright and
 * passed through leaning, as the diagonal of the grid, about 45, holds more than its side.
 */
export const drawings: Record<string, string> = {
  acguit: leaning(strung({ body: waisted('#e8823a', '#8c3b1c'), neck: [1, 21], strings: 6, bridge: 28 })),
  guit: leaning(strung({ body: waisted(wood, brown), neck: [1, 21], strings: 6, bridge: 28 })),
  guitshort: `${leaning(strung({ body: waisted('#fcd53f', dark), neck: [1, 21], strings: 6, bridge: 28 }))}${shape('M21.5 19.5q3.5-1.5 7 0q1.5 1 .500 3l-3 6q-1 1.5-2 0l-3-6q-1-2 .500-3z', '#f8312f')}`,
  ukulele: leaning(strung({ body: waisted('#ffc98a', '#c5713a', 0.82), neck: [8, 21], bridge: 27 })),
  basse: leaning(strung({ body: electric('#0074ba'), neck: [-2, 22], width: 2.8, bridge: 28 })),
  basse2: `${line('M16 31V34.5', steel, 1)}<g transform="translate(0 -1.5)">${strung({ body: cello('#8c5543', '#5c3328'), neck: [5, 19], bridge: 26, colour: ink })}</g>`,
  cello: `<g transform="translate(-3 -1.5)">${line('M16 31V34.5', steel, 1)}${strung({ body: cello('#e8823a', '#a5482a'), neck: [5, 19], bridge: 26, colour: ink })}</g>${bow}`,
  sarangi: `<g transform="translate(-3 0)">${rect(10.5, 16, 11, 14, dark, 2.5)}${disc(9.6, 22, 2, '#fff')}${disc(22.4, 22, 2, '#fff')}${rect(12, 21, 8, 8, ivory, 1.5)}${rect(11.5, 3, 9, 14, brown, 2)}${row(4, (at) => line(`M10.2 ${5 + at * 2.6}H21.8`, gold, 0.9))}${rect(13, 2.5, 6, 14, dark, 1)}${row(3, (at) => line(`M${14.5 + at * 1.5} 4V26`, ivory, 0.35))}${rect(13.4, 25, 5.2, 1.3, ink)}</g>${bow}`,
  koto: leaning(
    `${rect(10.5, -3, 11, 38, dark, 3)}${rect(11.5, -2, 9, 36, wood, 2.5)}${row(6, (at) => line(`M${12.75 + at * 1.3} 0V32`, ivory, 0.35))}${row(6, (at) => shape(`M${12 + at * 1.3} ${11 + at * 2.4}h1.5l-.750-2z`, '#f8312f'))}${rect(11.5, 0, 9, 1.3, ink)}${rect(11.5, 31, 9, 1.3, ink)}`,
  ),
  mando: leaning(
    strung({
      body: `${shape('M16 12Q26 20 24.5 27Q22 33.5 16 33.5Q10 33.5 7.5 27Q6 20 16 12z', '#a5482a')}${shape('M16 14.5Q24 21 22.8 26.6Q21 31.8 16 31.8Q11 31.8 9.2 26.6Q8 21 16 14.5z', '#f1a11e')}${disc(16, 22, 2.3, dark, 1.8)}`,
      neck: [3, 20],
      bridge: 27,
    }),
  ),
  sitar: leaning(
    `${disc(16, 28, 6.8, '#c5713a', 6.2)}${disc(16, 27.3, 5.2, wood, 4.6)}${disc(16, 1, 3.3, '#c5713a')}${row(6, (at) => line(`M12.3 ${3 + at * 3}H19.7`, gold, 1))}${rect(13.7, -3, 4.6, 28, dark, 1.5)}${row(7, (at) => line(`M13.9 ${3 + at * 2.8}H18.1`, gold, 0.6))}${row(3, (at) => line(`M${14.9 + at * 1.1} -1V29`, ivory, 0.3))}${rect(13.5, 28.5, 5, 1.3, ink)}`,
  ),

  piano: `${legs(ink, 6, 26)}${shape('M5 15L8 3.5Q16 1 22 4.5Q28 7 27.5 15z', '#503b66')}${shape('M8.5 14L10.5 6Q16 4 20.5 7Q25 9.5 24.5 14z', gold)}${row(5, (at) => line(`M${11 + at * 2.6} 14V${7.6 + at * 0.7}`, bronze, 0.5))}${rect(3, 14, 26, 9, ink, 1.5)}${keys(4.5, 17, 23, 5, 10)}`,
  clavinet: `${line('M8 21L24 30M24 21L8 30', steel, 1.5)}${rect(2, 11, 28, 11, '#8c3b1c', 1.5)}${rect(3.5, 12, 25, 2.6, '#f8312f', 0.6)}${keys(3.5, 15.5, 25, 5.5, 12)}`,
  harmonium: `${shape('M4 5L28 5L26 14H6z', '#a5182a')}${row(4, (at) => line(`M${4.7 + at * 0.5} ${7 + at * 2}H${27.3 - at * 0.5}`, '#fcd53f', 0.7))}${rect(3, 13, 26, 15, brown, 1.5)}${keys(4.5, 16, 23, 6, 10)}${row(4, (at) => disc(8.5 + at * 5, 25, 1.1, ivory))}`,
  harpsichord: `${legs(gold, 6, 26)}${shape('M4 15V2.5H10Q12 9 20 10Q27 11 28 15z', '#00a67d')}${shape('M6 14V4.5H9Q11.5 11 19 12Q24 12.5 25 14z', wood)}${rect(3, 14, 26, 9, '#00785a', 1)}${rect(3, 14, 26, 1.2, gold)}${keys(4.5, 17, 23, 5, 10, [ink, ivory])}`,
  rhodes: `${line('M7 20L5 30M25 20L27 30', silver, 1.6)}${shape('M2.5 15Q3 7.5 9 7.5H23Q29 7.5 29.5 15z', '#3f3f4d')}${rect(5, 12, 22, 1.5, silver, 0.7)}${rect(2, 14.5, 28, 7.5, ink, 1)}${keys(3.5, 15.5, 25, 5, 12)}${line('M16 22V29', steel, 1)}${rect(13.5, 28.5, 5, 1.8, steel, 0.8)}`,

  au_pipes: `${row(7, (at) => `${rect(3 + at * 3.75, 5, 3.35, 24 - at * 2.5, at % 2 ? '#e8a35a' : wood, 1)}${disc(4.675 + at * 3.75, 5.6, 1.675, dark, 0.9)}`)}${shape('M2.5 12H29.5V15.5H2.5z', '#f8312f')}${line('M4 13.75H28', '#fcd53f', 0.8)}`,
  clarinette: leaning(
    `${tube(ink, -2, 34, 3, 4, silver)}${rect(14.7, -4, 2.6, 4, '#5c4a66', 0.8)}${[5, 14, 24].map((y) => rect(14.2, y, 3.6, 1.2, silver)).join('')}${holes(8, 3, silver, 2, 0.9)}${holes(17.5, 3, silver, 2, 0.9)}`,
  ),
  saxsoprano: leaning(
    `${shape('M14.8 0H17.2L19 27L22 34H10L13 27z', gold)}${rect(14.7, -4, 2.6, 5, ink, 0.8)}${disc(16, 34, 6.2, bronze, 1.3)}${holes(6, 8, bronze, 2.7, 1.15)}${line('M19.5 10V24', bronze, 0.9)}`,
  ),
  shenai: leaning(
    `${shape('M14.6 1H17.4L19.5 25H12.5z', dark)}${shape('M12.5 24H19.5L23.5 34H8.5z', gold)}${rect(15, -4, 2, 5, wood, 0.5)}${disc(16, 1, 2.6, gold, 0.8)}${holes(6, 7, ivory, 2.5, 0.8)}`,
  ),
  didjeridu: leaning(
    `${shape('M13.5 -4H18.5L21 35H11z', '#a5482a')}${disc(16, 35, 5, ink, 1.2)}${[2, 13, 24].map((y) => `${rect(12.6, y, 6.8, 4, gold)}${row(3, (at) => disc(14 + at * 2, y + 2, 0.7, ivory))}`).join('')}${[8.5, 19.5, 30].map((y) => row(3, (at) => disc(14 + at * 2, y + 1, 0.6, '#fcd53f'))).join('')}`,
  ),
  harmonica: `${rect(1.5, 9, 29, 14, steel, 3)}${rect(2.5, 9, 27, 4.5, silver, 2)}${rect(2.5, 18.5, 27, 4.5, silver, 2)}${rect(1.5, 13, 29, 6, '#0074ba')}${row(9, (at) => rect(3.3 + at * 2.9, 14.3, 2, 3.4, ink, 0.3))}`,
  ocarina: `${shape('M3 17Q4 8 15 8.5Q27 9.5 29.5 17Q28 24.5 16 25Q4 25 3 17z', '#00a6ed')}${shape('M12 9L11 2.5Q14 1 17 2.5L18 9.5z', '#0074ba')}${line('M5 19Q8 23 16 23Q25 22.5 28 18', '#0074ba', 1.2)}${[
    [9, 14.5],
    [13.5, 17.5],
    [18.5, 14],
    [23, 17],
  ]
    .map(([x, y]) => disc(x!, y!, 1.5, ink))
    .join('')}`,
  tuba: `${shape('M12 3.5H29Q25 7 24 13V23Q24 29.5 16 29.5H12Q5 29.5 5 23V16Q5 11 10 11H13V14H10.5Q8.5 14 8.5 16.5V22.5Q8.5 26 12 26H15Q18.5 26 18.5 22V13Q17 7 12 3.5z', gold)}${disc(20.5, 3.6, 8.7, bronze, 1.8)}${row(3, (at) => `${rect(10 + at * 2.7, 16, 2, 7, silver, 0.8)}${disc(11 + at * 2.7, 15.5, 1.3, steel, 0.7)}`)}${rect(11, 10.5, 5, 3.5, steel, 1)}`,

  chimes: `${rect(2, 3, 28, 3, dark, 1)}${row(7, (at) => `${line(`M${5 + at * 3.7} 6V9`, steel, 0.5)}${rect(3.7 + at * 3.7, 8, 2.6, 20 - at * 2, gold, 1.2)}${rect(4.2 + at * 3.7, 9, 0.7, 18 - at * 2, '#fff2a8', 0.35)}`)}`,
  clang2: `${line('M10 5Q16 -1 22 7', steel, 1.8)}${shape('M9 5H12L17 22Q11 25 4 22z', '#00a6ed')}${disc(10.5, 22.3, 6.6, '#0074ba', 2)}${shape('M20.5 7H23.5L28 25Q23 27 16.5 25z', gold)}${disc(22.3, 25.2, 5.9, bronze, 1.8)}`,
  fingercymbals: `<g transform="rotate(-18 10 16)">${disc(10, 17, 8.5, bronze)}${disc(10, 17, 7, gold)}${disc(10, 17, 3, bronze)}</g>${line('M10 17Q6 6 10 4Q14 6 10 17', '#f8312f', 1.4)}${disc(22, 20, 8.5, bronze)}${disc(22, 20, 7, gold)}${disc(22, 20, 3, bronze)}${line('M22 20Q18 9 22 7Q26 9 22 20', '#f8312f', 1.4)}`,
  gam: `${pot(6.5)}${pot(16)}${pot(25.5)}${shape('M1 19H31L29.5 27H2.5z', '#a5182a')}${line('M3 21.5H29', gold, 1)}${line('M20 10L28 3', dark, 1.2)}${disc(19.5, 10.5, 2, '#f8312f')}`,
  kalimba: `${rect(4, 5, 24, 25, brown, 4)}${rect(5.2, 6.2, 21.6, 22.6, '#e8a35a', 3)}${disc(16, 23, 3, dark)}${row(7, (at) => rect(6.7 + at * 2.75, 3, 1.9, 11 + 2 * (3 - Math.abs(at - 3)), silver, 0.9))}${rect(6, 9, 20, 1.8, ink, 0.6)}`,
  templebell: `${line('M4 30V4H28V30', '#a5182a', 2.2)}${line('M1.5 4H30.5', '#a5182a', 2.6)}${rect(15, 5, 2, 4, ink)}${shape('M9.5 26Q10.5 9 16 8.5Q21.5 9 22.5 26z', '#5f8f7a')}${rect(8.7, 24.5, 14.6, 2.6, '#3f6b59', 1)}${line('M11 16H21', '#3f6b59', 1)}${disc(16, 20.5, 1.8, gold)}`,
  triangle: `${line('M23.5 25H5L15.5 7L21.8 18', steel, 2.6)}${line('M15.5 6.5Q13 2.5 15.5 2Q18 2.5 15.5 6.5', '#f8312f', 1)}${line('M18 29L29.5 13', dark, 1.8)}${disc(29.5, 13, 1.4, '#f8312f')}`,

  bottle: leaning(
    `${shape('M13.5 0H18.5V9Q22 12 22 16V32Q22 34 20 34H12Q10 34 10 32V16Q10 12 13.5 9z', '#26c9fc')}${rect(13, -2, 6, 3, '#0074ba', 1)}${rect(10, 18, 12, 9, ivory)}${line('M12.7 14.5V31', '#b8f0ff', 1.2)}${shape('M13.5 22.5q2.5-3 5 0q-2.5 3-5 0z', '#00a6ed')}`,
  ),
  crash: `${line('M16 12V30M16 24L9 30.5M16 24L23 30.5', steel, 1.5)}<g transform="rotate(-14 16 11)">${disc(16, 11, 14.5, bronze, 4)}${disc(16, 10.4, 14.5, gold, 3.8)}${disc(16, 9.8, 4.5, bronze, 1.8)}${disc(16, 9, 3, '#fcd53f', 1.3)}</g>${disc(16, 7, 1, ink)}`,
}
