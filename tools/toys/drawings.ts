// The toys from above, looking up, and what they drive round. Each has a place of 64 × 64.

/** Blue toys are round, red ones have corners: nobody needs the colours to tell them apart. */
const sides = {
  blue: { main: '#2f8fff', dark: '#0b4a9e', light: '#a9d8ff' },
  red: { main: '#ff5a4d', dark: '#98152b', light: '#ffc9b0' },
}
/**
 * Keys of `sides`, so a further colour set would widen this type. The drawing functions test for
 * 'blue' and treat anything else as red, so a third side would get the red shapes in its own
 * colours.
 */
type Side = keyof typeof sides

/**
 * Gives attributes, not an element, for use as the `paint` of the helpers below. Half of the
 * stroke falls outside the shape: a box at x 7 with the usual 2.5 begins at 5.75.
 */
const outlined = (fill: string, stroke: string, width = 2.5) =>
  `fill="${fill}" stroke="${stroke}" stroke-width="${width}" stroke-linejoin="round"`
const circle = (x: number, y: number, r: number, paint: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" ${paint}/>`
const box = (x: number, y: number, width: number, height: number, r: number, paint: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}" ${paint}/>`
/**
 * Paint without a fill gets SVG's default black. That goes unseen on straight strokes, which
 * enclose no area, but curves such as the soldier's arms need fill="none".
 */
const path = (d: string, paint: string) => `<path d="${d}" ${paint}/>`

/** The same on the left and, mirrored, on the right. */
const both = (half: string) => `${half}<g transform="translate(64 0) scale(-1 1)">${half}</g>`

/** They look where they go; the red ones frown. */
const eyes = (side: Side, y: number) =>
  both(
    circle(26.5, y, 5, outlined('#fff', '#1c1f2b', 1.6)) +
      circle(27.2, y - 1.6, 2.4, 'fill="#1c1f2b"') +
      (side === 'red' ? path(`M20 ${y - 6}l9.500 4.500`, 'stroke="#1c1f2b" stroke-width="3.200"') : ''),
  )

/** What winds it up sticks out behind. */
const key = path(
  'M32 50v8M32 58q-9-5-9 0t9 0q9-5 9 0t-9 0',
  'fill="none" stroke="#ffc21a" stroke-width="3.500"',
)

/**
 * Later parts cover earlier ones, so the order of the joined strings matters: the hull hides the
 * inner rim of the tracks, and the turret the foot of the barrel.
 */
function tank(side: Side): string {
  const { main, dark, light } = sides[side]
  // Drawn for the left only: `both` maps x to 64 - x, so 7 to 21 becomes 43 to 57.
  const track =
    box(7, 12, 14, 44, 5, outlined('#454b5c', '#1c1f2b')) +
    path('M8 20h12M8 28h12M8 36h12M8 44h12', 'stroke="#1c1f2b" stroke-width="2"')
  // Either pair spans x 15 to 49, so tracks, barrel and eyes fit both sides without change.
  const [hull, turret] =
    side === 'blue'
      ? [box(15, 14, 34, 42, 14, outlined(main, dark)), circle(32, 36, 13.5, outlined(light, dark))]
      : [
          path('M15 25L32 11 49 25V56H15z', outlined(main, dark)),
          path('M32 20L47 36 32 52 17 36z', outlined(light, dark)),
        ]
  const barrel =
    box(27.5, 2, 9, 24, 2, outlined(dark, '#1c1f2b', 2)) +
    box(25.5, 1.5, 13, 7, 2, outlined('#ffc21a', '#1c1f2b', 2))
  return both(track) + hull + barrel + turret + eyes(side, 34)
}

function soldier(side: Side): string {
  const { main, dark, light } = sides[side]
  // Stands on one side only, so it must stay out of `both`.
  const gun =
    box(45, 4, 7, 30, 2, outlined('#b0713a', '#4a2a10', 2)) +
    circle(48.5, 5, 4.2, outlined('#ffc21a', '#4a2a10', 2))
  const arms = both(
    path('M14 40Q10 30 17 24', `fill="none" stroke="${dark}" stroke-width="10" stroke-linecap="round"`),
  )
  // Placed singly, since a mirrored hand would lie at 47 instead of 48, further from the middle of
  // the gun at 48.5. They come after the gun so that the right one closes over it.
  const hands =
    circle(17, 22, 4.5, outlined('#ffd9b0', dark, 2)) + circle(48, 22, 4.5, outlined('#ffd9b0', dark, 2))
  const [shoulders, hat] =
    side === 'blue'
      ? [
          `<ellipse cx="32" cy="42" rx="22" ry="12" ${outlined(main, dark)}/>`,
          circle(32, 37, 14, outlined(light, dark)) + circle(32, 44, 5, outlined('#ffc21a', dark, 2)),
        ]
      : [
          path('M9 36L20 31H44L55 36 50 53H14z', outlined(main, dark)),
          path('M32 54L14 40 19 24H45L50 40z', outlined(light, dark)) +
            path('M32 50l-6-6h12z', outlined('#ffc21a', dark, 2)),
        ]
  // The key goes first: its shaft starts at y 50, under the body, and shows only from about 54 on.
  return key + arms + gun + hands + shoulders + hat + eyes(side, 32)
}

function canon(side: Side): string {
  const { main, dark, light } = sides[side]
  const wood = outlined('#b0713a', '#4a2a10')
  const wheel =
    box(5, 20, 11, 32, 4, wood) + path('M6 28h9M6 36h9M6 44h9', 'stroke="#4a2a10" stroke-width="2"')
  const [barrel, mouth] =
    side === 'blue'
      ? [
          path('M23 10H41L46 40Q46 55 32 55T18 40z', outlined(main, dark)),
          box(19, 3, 26, 11, 5, outlined(light, dark)),
        ]
      : [
          path('M23 10H41L47 42 40 55H24L17 42z', outlined(main, dark)),
          path('M17 14L21 3H43L47 14z', outlined(light, dark)),
        ]
  // The axle lies over the wheels and under the barrel, which leaves just its ends visible. The
  // mouth has to follow the barrel to cover its front end.
  return (
    both(wheel) +
    box(12, 32, 40, 8, 2, wood) +
    circle(32, 57, 5, outlined('#ffc21a', '#4a2a10')) +
    barrel +
    path('M20 44H44', `stroke="${light}" stroke-width="4"`) +
    mouth +
    path('M24 8.500H40', 'stroke="#1c1f2b" stroke-width="4" stroke-linecap="round"') +
    eyes(side, 28)
  )
}

function helo(side: Side): string {
  const { main, dark, light } = sides[side]
  // As long as the whole place and centred on 32 32, so one wing makes two opposite blades.
  const wing =
    side === 'blue'
      ? box(27.5, 0, 9, 64, 4.5, outlined('#fff', dark, 2))
      : path('M27.500 0H36.500L34 32 36.500 64H27.500L30 32z', outlined('#fff', dark, 2))
  // A wing looks the same after half a turn, so 128 equals -52, and the two mirror each other.
  const blades = [52, 128].map((turn) => `<g transform="rotate(${turn} 32 32)">${wing}</g>`).join('')
  const tail =
    box(27.5, 42, 9, 18, 3, outlined(dark, '#1c1f2b', 2)) +
    box(19, 55, 26, 8, 3, outlined('#ffc21a', '#1c1f2b', 2))
  const body =
    side === 'blue'
      ? `<ellipse cx="32" cy="27" rx="19" ry="25" ${outlined(main, dark)}/>`
      : path('M32 2L52 19 48 42 32 52 16 42 12 19z', outlined(main, dark))
  // The blue curve stays far below its control point at y -8: its top is 19/4 - 8/2 + 19/4 = 5.5,
  // still on the body. Window and eyes come after the blades, which would otherwise cross them.
  const window = side === 'blue' ? 'M17 19Q32-8 47 19Q32 27 17 19z' : 'M17 20L32 6 47 20 32 26z'
  return (
    tail +
    body +
    `<g transform="translate(0 5)">${blades}${circle(32, 32, 5.5, outlined('#ffc21a', dark))}</g>` +
    path(window, outlined(light, dark, 2)) +
    eyes(side, 17)
  )
}

/**
 * Drawn around 0 0, so x and y are its middle. The scale also widens the stroke: 0.9 at size 2.7
 * comes out as 2.43, close to the usual 2.5.
 */
const star = (x: number, y: number, size: number, paint: string) =>
  `<path transform="translate(${x} ${y}) scale(${size})" ${paint} d="M0-5L1.500-1.600 5-1.300 2.300 1 3.200 4.600 0 2.600-3.200 4.600-2.300 1-5-1.300-1.500-1.600z"/>`

/**
 * The towers at y 14 and 50 are mirrored to make four, and they cover the corners of the wall and
 * the ends of the dashed lines.
 */
function castle(): string {
  const { main, dark, light } = sides.blue
  const tower = (y: number) =>
    circle(14, y, 10.5, outlined(main, dark)) + circle(14, y, 4.5, outlined(light, dark, 2))
  return (
    box(10, 10, 44, 44, 4, outlined(light, dark)) +
    path('M14 22V42M50 22V42M22 14H42M22 50H42', `stroke="${dark}" stroke-width="4" stroke-dasharray="4 4"`) +
    both(tower(14) + tower(50)) +
    star(32, 33, 2.7, outlined('#ffc21a', dark, 0.9))
  )
}

/**
 * The light spot moves up and left by a third of the radius: for r 15 at 30 45 it lies at 25 40.
 */
const pompom = (x: number, y: number, r: number, colour: string) =>
  circle(x, y, r, outlined(colour, '#14693a')) +
  circle(x - r / 3, y - r / 3, r / 3.2, 'fill="#fff" opacity=".35"')

/** By the names of their files. */
export const drawings: Record<string, string> = {
  hq_blue: castle(),
  ...Object.fromEntries(
    Object.entries({ soldier, tank, canon, helo }).flatMap(([name, draw]) =>
      (['blue', 'red'] as const).map((side) => [`${name}_${side}`, draw(side)]),
    ),
  ),
  trees: pompom(19, 20, 14, '#2fae5c') + pompom(46, 24, 13, '#45c46f') + pompom(30, 45, 15, '#229a4e'),
  mountain:
    path('M12 10L34 3 56 14 61 38 46 60 18 59 3 38z', outlined('#9aa0b5', '#565c73')) +
    path('M20 19L35 12 48 21 50 37 41 49 23 48 14 35z', outlined('#c3c8d8', '#7b8199', 2)) +
    path('M27 26L36 21 42 29 38 39 28 39 23 33z', 'fill="#fff"'),
  water:
    path('M10 14Q30 0 50 10Q66 26 56 48Q38 66 16 56Q-4 38 10 14z', outlined('#4cc3f5', '#1a86bf')) +
    path(
      'M16 26q5-5 10 0t10 0M28 40q5-5 10 0t10 0',
      'fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"',
    ),
  target:
    circle(32, 32, 24, 'fill="none" stroke="#1c1f2b" stroke-width="9"') +
    path('M32 1V18M32 46V63M1 32H18M46 32H63', 'stroke="#1c1f2b" stroke-width="9" stroke-linecap="round"') +
    circle(32, 32, 24, 'fill="none" stroke="#fff" stroke-width="4.500"') +
    path('M32 1V18M32 46V63M1 32H18M46 32H63', 'stroke="#fff" stroke-width="4.500" stroke-linecap="round"'),
}
