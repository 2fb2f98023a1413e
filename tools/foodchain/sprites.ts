/** What moves on the pond, seen from above and looking up, in the sizes of its rules. */

const path = (d: string, paint: string) => `<path d="${d}" ${paint}/>`
/**
 * The round ends matter for the snake's dots: a dash of 1 at width 9 becomes a blob 10 long, and a
 * gap of 17 leaves 8 clear.
 */
const line = (colour: string, width: number) =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`
const between = (from: number, to: number, part: number) => from + (to - from) * part

/** The same on the right and, mirrored, on the left. */
const both = (width: number, half: string) =>
  `${half}<g transform="translate(${width} 0) scale(-1 1)">${half}</g>`

/** How far its legs are stretched: 0 sits, 1 flies. */
function frog(stretched: number, eyes = openEyes): string {
  // A joint on the straight way between its two poses, as the text of a path point. At 0.4 the
  // knee has gone from 90 84 to 83.6 98.4.
  const at = (sitting: [number, number], flying: [number, number]) =>
    `${between(sitting[0], flying[0], stretched)} ${between(sitting[1], flying[1], stretched)}`
  // Joints are given for the right side only, in a drawing 100 wide; the left ones come from
  // mirroring. Stretching moves the heels down and the hands up, so the frog grows at both ends.
  const [knee, heel] = [at([90, 84], [74, 120]), at([74, 112], [76, 138])]
  const [elbow, hand] = [at([84, 62], [76, 46]), at([84, 42], [78, 18])]
  // The sign of the second argument turns the toes: 6 points them down from a heel, -6 up from a
  // hand. The middle toe is 1.4 times as long.
  const toes = (foot: string, down: number) =>
    path(`M${foot}l7 ${down}M${foot}l0 ${down * 1.4}M${foot}l-7 ${down}`, line('#0a8f4a', 5))
  const legs = both(
    100,
    toes(heel, 6) +
      path(`M64 102L${knee}L${heel}`, line('#0a8f4a', 13)) +
      toes(hand, -6) +
      path(`M64 64L${elbow}L${hand}`, line('#0a8f4a', 10)),
  )
  // Legs and arms start inside this outline, at x 64, so the body must be drawn after them to hide
  // their ends.
  const body = path(
    'M50 24Q78 24 78 52Q84 90 66 112Q50 124 34 112Q16 90 22 52Q22 24 50 24z',
    'fill="#00c25f"',
  )
  const back = path('M50 62Q62 66 61 92Q58 108 50 110Q42 108 39 92Q38 66 50 62z', 'fill="#7fe58f"')
  return legs + body + back + both(100, eyes)
}

/**
 * One eye, on the right; mirroring adds the other. It is the default of a parameter above, read
 * only when a frog is drawn, so no frame may be made before this line has run.
 */
const openEyes = `<circle cx="66" cy="36" r="12" fill="#fff478"/><circle cx="67" cy="33" r="7" fill="#1c1c1c"/>`
const dizzyEyes =
  `<circle cx="66" cy="36" r="12" fill="#fff"/>` +
  path('M66 36q3-3 4 1q-1 6-7 3q-5-7 3-11q9-1 10 8', line('#1c1c1c', 2.4))

/** It has bumped its head, and sees stars. */
const dizzy = () => {
  // The star is drawn around its own zero point, so x and y are its middle and the size spreads it
  // evenly: its tips, 5 away, end up 11 away at size 2.2. The white edge grows along with it.
  const star = (x: number, y: number, size: number) =>
    `<path transform="translate(${x} ${y}) scale(${size})" fill="#ffb02e" stroke="#fff" stroke-width=".6" stroke-linejoin="round" d="M0-5L1.500-1.600 5-1.300 2.300 1 3.200 4.600 0 2.600-3.200 4.600-2.300 1-5-1.300-1.500-1.600z"/>`
  return frog(0.35, dizzyEyes) + star(20, 16, 2.2) + star(50, 10, 2.8) + star(80, 16, 2.2)
}

/** From the front, with its arms up. */
const happy = () =>
  both(
    100,
    path('M60 138L82 138M64 118Q92 108 84 134', line('#0a8f4a', 12)) +
      path('M68 88Q92 78 88 50', line('#0a8f4a', 10)) +
      path('M88 50l8-8M88 50l0-12M88 50l-8-8', line('#0a8f4a', 5)),
  ) +
  `<ellipse cx="50" cy="106" rx="28" ry="34" fill="#00c25f"/><ellipse cx="50" cy="112" rx="18" ry="24" fill="#d5f7a8"/>` +
  both(100, '<circle cx="66" cy="40" r="15" fill="#00c25f"/>') +
  `<ellipse cx="50" cy="62" rx="37" ry="25" fill="#00c25f"/>` +
  both(100, '<circle cx="66" cy="39" r="10" fill="#fff478"/><circle cx="66" cy="38" r="6" fill="#1c1c1c"/>') +
  path('M28 64Q50 92 72 64z', 'fill="#b3263a" stroke="#0a8f4a" stroke-width="3" stroke-linejoin="round"')

/** How far its wings are spread, in degrees, and their length; raised ones look shorter. */
export const fly = (spread: number, length = 46) =>
  both(
    50,
    path('M28 34l14-8M29 42l16 0M28 50l13 9', line('#1c1c1c', 2.4)) +
      `<ellipse transform="rotate(${-spread} 27 32)" cx="29" cy="${31 + length / 2}" rx="8" ry="${length / 2}" fill="#bfe3ff" fill-opacity=".9" stroke="#5f8fb5" stroke-width="1.500"/>`,
  ) +
  `<ellipse cx="25" cy="44" rx="9" ry="20" fill="#46356b"/>` +
  path('M18 46h14M18.500 53h13', line('#7d68ad', 2.5)) +
  `<circle cx="25" cy="21" r="9" fill="#46356b"/>` +
  both(50, '<circle cx="31" cy="16" r="5.500" fill="#f8312f"/>')

/** Where in its winding it is: from 0 to 1, and then again. */
function snake(winding: number): string {
  // Sixty points from neck to tail hold one and a half waves. A larger winding shifts the waves
  // towards the tail, and a whole 1 brings back the same curve, so eight frames in steps of 1/8
  // repeat without a jump.
  const way = Array.from({ length: 60 }, (_, place) => {
    const along = place / 59
    // The neck swings least, 6 to either side, and the full 24 is reached at 0.375 of the length.
    // With the thick stroke the body then spans about 13 to 87 of the 100 available.
    const swing = 24 * Math.min(1, 0.25 + along * 2)
    return [50 + swing * Math.sin(2 * Math.PI * (along * 1.5 - winding)), 34 + along * 206] as const
  })
  const drawn = (points: typeof way) =>
    `M${points.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`
  // The head is drawn around x 50 and moved to where the neck is. At a winding of 0.25 the neck
  // lies at 44, so the head shifts by -6.
  const [x] = way[0]!
  // A stroke has one width along its whole path, so the tail is made of 19 short pieces that thin
  // from 24 to 4.2. It starts at point 40 while the body runs on to 41; that overlap covers the
  // seam.
  const tail = way.slice(40)
  return (
    tail
      .slice(0, -1)
      .map((point, place) => path(drawn([point, tail[place + 1]!]), line('#e8622c', 24 - place * 1.1)))
      .join('') +
    path(drawn(way.slice(0, 42)), line('#e8622c', 25)) +
    path(drawn(way.slice(4, 52)), `${line('#ffd35c', 9)} stroke-dasharray="1 17"`) +
    `<g transform="translate(${x - 50} 0)">` +
    path('M50 12V3M50 3l-5-3M50 3l5-3', line('#c2185b', 2.5)) +
    `<ellipse cx="50" cy="28" rx="17" ry="20" fill="#e8622c"/>` +
    both(
      100,
      '<circle cx="59" cy="21" r="6" fill="#fff"/><circle cx="59.500" cy="19.500" r="3.400" fill="#1c1c1c"/>',
    ) +
    '</g>'
  )
}

/**
 * Later shapes cover earlier ones, from the dark outline to the green patch. The bottom curve is
 * pulled towards 104 but gets only to about 98.9, so it fits the height of 101 given below.
 */
const rock =
  path('M8 64Q4 38 24 22Q46 2 76 12Q106 24 108 58Q108 88 82 95Q40 104 20 92Q10 84 8 64z', 'fill="#7d8590"') +
  path('M20 54Q20 34 38 24Q58 10 78 20Q94 30 92 46Q80 62 54 60Q30 62 20 54z', 'fill="#a3abb5"') +
  path('M34 38Q44 26 58 25', line('#cfd5db', 6)) +
  path('M70 74l14-5M34 80l11 3', line('#5d646e', 4)) +
  path('M84 84q12-2 16-14q6 8-2 18q-8 6-14-4z', 'fill="#6bb321"')

/** Frames by the names of their files, each with its width and height. */
export const sprites: Record<string, [width: number, height: number, drawing: string]> = {
  ...Object.fromEntries(
    [frog(0), frog(0.4), frog(0.8), frog(1), frog(1), frog(0.7), frog(0.3), dizzy(), happy()].map(
      (drawing, frame) => [`frog${frame + 1}`, [100, 152, drawing]],
    ),
  ),
  fly1: [50, 80, fly(14)],
  fly2: [50, 80, fly(38, 30)],
  ...Object.fromEntries(
    Array.from({ length: 8 }, (_, frame) => [`snake${frame + 1}`, [100, 250, snake(frame / 8)]]),
  ),
  rock: [112, 101, rock],
}

/**
 * Nearly a full circle of radius 30 around x and y, with a notch from the middle to the rim. The
 * notch points up until the leaf is turned.
 */
const leaf = (x: number, y: number, size: number, turn: number) =>
  `<path transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" fill="#a5dcc0" d="M0 0L8-29A30 30 0 1 1-8-29z"/>`
/**
 * Here x is the left end, not the middle. The second half mirrors the first, a crest and then a
 * trough: from 60 with width 90 it crosses its line at 105 and ends at 150.
 */
const ripple = (x: number, y: number, width: number) =>
  path(`M${x} ${y}q${width / 4}-9 ${width / 2} 0t${width / 2} 0`, line('#dcf4fb', 5))

/** Pale, so that nothing on it is overlooked. */
export const pond = `
  <path fill="#b5e6f5" d="M0 0h984v560H0z"/>
  ${leaf(880, 90, 1.5, 30)}${leaf(800, 500, 1.2, 200)}${leaf(240, 60, 1.1, 120)}${leaf(130, 480, 1.6, 300)}${leaf(560, 300, 1.3, 70)}
  ${ripple(60, 150, 90)}${ripple(400, 130, 110)}${ripple(660, 80, 90)}${ripple(300, 380, 100)}${ripple(700, 400, 110)}${ripple(480, 500, 90)}${ripple(860, 270, 90)}`
