const colours = { fur: '#f57f2e', dark: '#6b3413', light: '#fff4e2', line: '#8a3f12' }

const faces = {
  awake: `<g fill="#3a1d0a"><circle cx="-21" cy="1" r="6"/><circle cx="21" cy="1" r="6"/></g>
    <g fill="#fff"><circle cx="-19" cy="-1.500" r="2"/><circle cx="23" cy="-1.500" r="2"/></g>`,
  happy: `<path d="M-29 4q8-11 16 0M13 4q8-11 16 0" fill="none" stroke="#3a1d0a" stroke-width="4.500" stroke-linecap="round"/>`,
  wet: `<path d="M-29-1q8 8 16 0M13-1q8 8 16 0" fill="none" stroke="#3a1d0a" stroke-width="4.500" stroke-linecap="round"/>`,
}
export type Face = keyof typeof faces

/** A hundred wide, the middle at 0, 0. */
const head = (face: Face) => `
  <path d="M-48-50C-44-24-52-6-52 2C-52 22-20 42 0 45C20 42 52 22 52 2C52-6 44-24 48-50C34-47 21-38 15-30C6-33-6-33-15-30C-21-38-34-47-48-50Z"
    fill="${colours.fur}" stroke="${colours.line}" stroke-width="4" stroke-linejoin="round"/>
  <path d="M-42-40C-40-30-42-22-42-18C-37-24-29-29-24-31C-30-36-36-39-42-40ZM42-40C40-30 42-22 42-18C37-24 29-29 24-31C30-36 36-39 42-40Z" fill="${colours.dark}"/>
  <path d="M-50 4C-49 22-20 40 0 43C20 40 49 22 50 4C38 4 26 9 16 16C9 21 5 26 0 26C-5 26-9 21-16 16C-26 9-38 4-50 4Z" fill="${colours.light}"/>
  <ellipse cy="37" rx="8" ry="6" fill="#3a1d0a"/>${faces[face]}`

/** From above, as it walks down the screen; a paw that steps out reaches further. */
function fromAbove(step: -1 | 0 | 1): string {
  const paw = (x: number, y: number) =>
    `<ellipse cx="${x}" cy="${y}" rx="15" ry="18" fill="${colours.dark}" stroke="${colours.line}" stroke-width="3"/>`
  const reach = 13 * step
  return `${paw(50, 116 + reach)}${paw(150, 116 - reach)}${paw(56, 62 - reach)}${paw(144, 62 + reach)}
    <g transform="rotate(${-9 * step} 100 58)">
      <path d="M100 70C68 60 62 30 100 3C138 30 132 60 100 70Z" fill="${colours.fur}" stroke="${colours.line}" stroke-width="4" stroke-linejoin="round"/>
      <path d="M77 27C83 18 91 10 100 3C109 10 117 18 123 27C115 23 108 30 100 24C92 30 85 23 77 27Z" fill="${colours.light}"/>
    </g>
    <ellipse cx="100" cy="84" rx="50" ry="42" fill="${colours.fur}" stroke="${colours.line}" stroke-width="4"/>
    <g transform="translate(100 135) scale(1.350)">${head('awake')}</g>`
}

/** For pictures 0 to 11: quarter turns, and the paw that steps out. `hunt.ts` of the activity knows them by number. */
const poses: [turns: number, step: -1 | 0 | 1][] = [
  [0, 0],
  ...([0, 1, -1] as const).map((step): [number, typeof step] => [3, step]),
  ...([0, 1, -1] as const).map((step): [number, typeof step] => [1, step]),
  [0, 1],
  [0, -1],
  ...([0, 1, -1] as const).map((step): [number, typeof step] => [2, step]),
]

export const walkingFoxes = poses.map(
  ([turns, step]) =>
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="190" height="200" preserveAspectRatio="none">
      <g transform="rotate(${turns * 90} 100 100)">${fromAbove(step)}</g></svg>`,
)

/** Sitting and looking at the child: 200 wide, 260 high. */
export const sittingFox = (face: Face): string => `
  <path d="M128 236C190 250 214 196 186 150C172 168 150 170 140 196Z" fill="${colours.fur}" stroke="${colours.line}" stroke-width="4" stroke-linejoin="round"/>
  <path d="M186 150C200 174 202 196 194 212C188 204 180 206 178 196C172 196 168 186 170 176C176 168 182 160 186 150Z" fill="${colours.light}"/>
  <path d="M100 92C52 110 46 190 52 236C66 250 134 250 148 236C154 190 148 110 100 92Z" fill="${colours.fur}" stroke="${colours.line}" stroke-width="4"/>
  <path d="M100 112C74 120 72 168 82 196C92 206 108 206 118 196C128 168 126 120 100 112Z" fill="${colours.light}"/>
  <g fill="${colours.dark}" stroke="${colours.line}" stroke-width="3"><path d="M70 196Q64 242 72 246H94Q98 216 90 196Z"/><path d="M130 196Q136 242 128 246H106Q102 216 110 196Z"/></g>
  <g transform="translate(100 72) scale(1.350)">${head(face)}</g>`
