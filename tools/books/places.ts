/** Where a scene plays: what lies behind everything, in a picture of 100 × 100. */
export type Place = keyof typeof places

/**
 * Each tuft is two blades from one foot: after the first blade, a relative move such as m0 6 goes
 * back down to where it began. Without fill none, SVG would fill the open curves with black.
 */
const grass = (colour: string) =>
  `<path d="M8 84q1-4 0-6m0 6q2-3 4-4M30 94q1-4 0-6m0 6q2-3 4-4M62 88q1-4 0-6m0 6q-2-3-4-4M90 94q1-4 0-6m0 6q2-3 3-5M47 79q1-3 0-5m0 5q2-2 3-3M77 78q0-3-1-4m1 4q2-2 3-3" fill="none" stroke="${colour}" stroke-width="1" stroke-linecap="round"/>`

/**
 * All of them lie at 82 or lower, on the near ground of country. Joined once on loading, so meadow
 * and evening show the very same ones.
 */
const flowers = [
  [14, 90, '#ffd63c'],
  [24, 82, '#fff'],
  [55, 95, '#ff9fb8'],
  [70, 92, '#fff'],
  [94, 84, '#ffd63c'],
]
  .map(([x, y, colour]) => `<circle cx="${x}" cy="${y}" r="1.1" fill="${colour}"/>`)
  .join('')

/**
 * Each h.01 is a line too short to see, which its round caps turn into a dot 1.3 wide. The lowest
 * is at 41, above the hills.
 */
const stars =
  '<path d="M9 12h.01M22 28h.01M31 8h.01M44 19h.01M58 7h.01M67 24h.01M79 11h.01M92 22h.01M15 41h.01M88 38h.01M52 34h.01" stroke="#fff" stroke-width="1.3" stroke-linecap="round"/>'

/**
 * Paints from back to front, so each hill covers the foot of the one behind it. Each must reach
 * the bottom edge: the near one ends at 76 + 0 - 2 = 74, and v26 takes it to 100. From 70 %
 * downwards the sky keeps its second colour.
 */
const country = (sky: [string, string], far: string, middle: string, near: string) =>
  `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset=".7" stop-color="${sky[1]}"/></linearGradient>
  <path d="M0 0h100v100H0z" fill="url(#sky)"/>
  <path d="M0 62q22-16 46-3t54-6v47H0z" fill="${far}"/>
  <path d="M0 68q30-8 58 0t42-4v36H0z" fill="${middle}"/>
  <path d="M0 76q34-5 62 0t38-2v26H0z" fill="${near}"/>`

const wood = (colour: string, trunk: string) =>
  [4, 17, 31, 44, 58, 71, 84, 97]
    .map((x, index) => {
      // Runs 50, 57, 64 and over again, so the tips of the crowns are at 22, 15 and 8. It moves
      // the crown without changing its size.
      const height = 50 + (index % 3) * 7
      return `<path d="M${x - 1.5} 74v-22h3v22z" fill="${trunk}"/><path d="M${x} ${72 - height}q11 8 9 22q-1 11-9 11t-9-11q-2-14 9-22z" fill="${colour}"/>`
    })
    .join('')

/**
 * Three rows, 9, 10 and 9 high, fill 72 to 100. Each upright seam is as long as its row is high.
 */
const boards = (colour: string, gap: string) =>
  `<path d="M0 72h100v28H0z" fill="${colour}"/><path d="M0 81h100M0 91h100M24 72v9M70 72v9M44 81v10M88 81v10M16 91v9M62 91v9" stroke="${gap}" stroke-width=".7" fill="none"/>`

/**
 * The strip from 70 to 73 comes last, to cover the edge at 72 where wall and boards meet.
 */
const room = (wall: string, stripe: string, floor: string, gap: string) =>
  `<path d="M0 0h100v72H0z" fill="${wall}"/>
  <path d="M10 0v72M30 0v72M50 0v72M70 0v72M90 0v72" stroke="${stripe}" stroke-width="6"/>
  ${boards(floor, gap)}<path d="M0 70h100v3H0z" fill="${gap}"/>`

/**
 * The roof rises 9 above top. So house(18, 18, 34) has its tip at 27, 25, and its windows begin at
 * 21.96 and 28.8 across, 40 and 49 down.
 */
const house = (x: number, width: number, top: number, colour: string) =>
  `<path d="M${x} 78V${top}l${width / 2}-9l${width / 2} 9v${78 - top}z" fill="${colour}"/>
  <path d="M${x + width * 0.22} ${top + 6}h3v4h-3zM${x + width * 0.6} ${top + 6}h3v4h-3zM${x + width * 0.22} ${top + 15}h3v4h-3zM${x + width * 0.6} ${top + 15}h3v4h-3z" fill="#ffd96b"/>`

/**
 * The keys make up the type Place, so scene accepts a new one at once. Order matters within each
 * string: in both woods the last strip of ground hides the feet of the trunks at 74, and in town
 * the pavement from 76 covers the houses down to 78.
 */
export const places = {
  meadow: country(['#a9e2fb', '#eefaff'], '#bfe3a0', '#a5d884', '#8ccb6b') + grass('#6fb050') + flowers,
  evening: country(['#ffb36b', '#ffe9bd'], '#c9c77f', '#a9bd6b', '#8dae5c') + grass('#728f45') + flowers,
  night: country(['#1c2452', '#49599c'], '#31526b', '#2c4a59', '#264149') + stars + grass('#3d6361'),
  wheat:
    country(['#a9e2fb', '#fff6da'], '#bfe3a0', '#f3d27a', '#e9bf57') +
    `<path d="M6 90l2-9M14 97l2-9M24 88l2-9M34 96l2-9M45 89l2-9M55 97l2-9M66 89l2-9M76 96l2-9M87 89l2-9M95 97l2-9" stroke="#c9962f" stroke-width="1.6" stroke-linecap="round"/>`,
  wood:
    country(['#cdeed6', '#f2fbea'], '#a7d59a', '#95c986', '#83bd72') +
    wood('#5fa866', '#86694c') +
    '<path d="M0 72q34-4 62 0t38-2v30H0z" fill="#83bd72"/>' +
    grass('#639c54'),
  nightwood:
    country(['#141b40', '#39487f'], '#243c50', '#203645', '#1d303b') +
    stars +
    wood('#22404a', '#1a2a33') +
    '<path d="M0 72q34-4 62 0t38-2v30H0z" fill="#1d303b"/>' +
    grass('#33545a'),
  road:
    country(['#a9e2fb', '#eefaff'], '#bfe3a0', '#a5d884', '#8ccb6b') +
    '<path d="M0 93q26-12 55-10t45-8v12q-24 8-48 7t-52 6z" fill="#ecd9ac"/>' +
    grass('#6fb050'),
  river:
    country(['#a9e2fb', '#eefaff'], '#bfe3a0', '#a5d884', '#8ccb6b') +
    '<path d="M0 82q25-5 50 0t50 0v18H0z" fill="#5cc3ee"/><path d="M6 90q4-2 8 0t8 0M40 88q4-2 8 0t8 0M70 94q4-2 8 0t8 0M24 96q4-2 8 0t8 0" stroke="#c9efff" stroke-width="1.2" fill="none" stroke-linecap="round"/>',
  town:
    `<path d="M0 0h100v100H0z" fill="#232b5e"/>${stars}` +
    house(-4, 22, 44, '#3c3f7d') +
    house(18, 18, 34, '#4b3f78') +
    house(37, 24, 48, '#383b74') +
    house(62, 18, 30, '#4f4482') +
    house(81, 24, 42, '#3b3d79') +
    '<path d="M0 76h100v24H0z" fill="#6d6a94"/><path d="M0 84h100M0 92h100M12 76v8M34 76v8M56 76v8M78 76v8M22 84v8M46 84v8M68 84v8M90 84v8M10 92v8M34 92v8M58 92v8M82 92v8" stroke="#5a577f" stroke-width="1"/>',
  room: room('#f9e2bd', '#f6d9ab', '#cf9560', '#b67c48'),
  nightroom: room('#4c4a7d', '#474576', '#5c4a5c', '#4a3a4c'),
  hall:
    room('#e9dcf7', '#e1d0f3', '#b99ad8', '#a684c9') +
    '<path d="M0 0h100v9q-8 6-16.7 0q-8.3 6-16.7 0q-8.3 6-16.7 0q-8.3 6-16.7 0q-8.3 6-16.7 0q-8.3 6-16.7 0z" fill="#c8365c"/>',
}
