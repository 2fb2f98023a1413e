import { emoji } from '../icons/emoji'
import { sittingFox, type Face } from './fox'

/** Windows of all shapes show the middle of a scene; what matters stands within 500 of its 1600. */
const scene = (...parts: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1600 1000" width="1600" height="1000">${parts.join('')}</svg>`

/** The same numbers each time, so that a picture changes only when its drawing does. */
function dice(seed: number) {
  return (least: number, most: number) => {
    seed = (seed * 16_807) % 2_147_483_647
    return Math.round(least + (seed / 2_147_483_647) * (most - least))
  }
}

const many = (count: number, draw: (number: number) => string) =>
  Array.from({ length: count }, (_, n) => draw(n)).join('')

const fox = (face: Face, x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale}) translate(-100 -130)">
    <ellipse cx="108" cy="246" rx="82" ry="10" fill="#2c5a12" opacity="0.250"/>${sittingFox(face)}</g>`

const thing = (name: string, x: number, y: number, size: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 32}) translate(-16 -16)">${
    /<svg[^>]*>(.*)<\/svg>/s.exec(emoji(name))![1]
  }</g>`

function meadow(): string {
  const roll = dice(7)
  const petals = ['#ffffff', '#ffe27a', '#ffc3dc']
  const patches = many(
    60,
    () =>
      `<ellipse cx="${roll(0, 1600)}" cy="${roll(0, 1000)}" rx="${roll(60, 170)}" ry="${roll(30, 80)}" fill="#8ac65c" opacity="0.350"/>`,
  )
  const tufts = many(
    170,
    () =>
      `<path d="M${roll(0, 1600)} ${roll(0, 1000)}q-3-10-8-14m8 14q0-12 1-18m-1 18q3-9 9-13" fill="none" stroke="#73b048" stroke-width="3" stroke-linecap="round"/>`,
  )
  const flowers = many(46, (number) => {
    const [x, y] = [roll(0, 1600), roll(0, 1000)]
    const petal = many(
      5,
      (turn) => `<circle cx="${x}" cy="${y - 5}" r="4" transform="rotate(${turn * 72} ${x} ${y})"/>`,
    )
    return `<g fill="${petals[number % 3]}">${petal}</g><circle cx="${x}" cy="${y}" r="3" fill="#f0a020"/>`
  })
  return scene('<path d="M0 0h1600v1000H0z" fill="#9ad36a"/>', patches, tufts, flowers)
}

/** A wooden board: black and white letters are both readable on it. */
function board(): string {
  const roll = dice(3)
  const grain = many(26, () => {
    const [x, y] = [roll(-200, 1500), roll(6, 144)]
    return `<path d="M${x} ${y}q${roll(80, 200)} ${roll(-5, 5)} ${roll(260, 420)} 0" fill="none" stroke="#c98d4d" stroke-width="2" opacity="0.550"/>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1600 150" width="1600" height="150">
    <path d="M0 0h1600v150H0z" fill="#e0aa6a"/>${grain}
    <path d="M0 50h1600M0 100h1600" stroke="#b87a3c" stroke-width="3"/><path d="M0 144h1600" stroke="#8d5524" stroke-width="12"/></svg>`
}

const waterThings = [
  `<g fill="#4f9d3a"><ellipse cx="270" cy="118" rx="34" ry="17"/><ellipse cx="206" cy="140" rx="24" ry="12"/></g>
    <circle cx="276" cy="108" r="10" fill="#ff9ec4"/><circle cx="276" cy="106" r="4" fill="#ffe27a"/>`,
  thing('duck', 260, 88, 74),
  `<g stroke="#4f8f34" stroke-width="6" stroke-linecap="round"><path d="M300 150V78M318 152V64M336 150V88"/></g>
    <g stroke="#7a4a22" stroke-width="13" stroke-linecap="round"><path d="M300 76V60M318 62V44M336 86V70"/></g>`,
  thing('tropical-fish', 262, 108, 62, -14),
]

/** It fills its picture: where it looks dry, it is dry. */
const lake = (number: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 192" width="390" height="192">
    <g transform="${number % 2 ? 'translate(390) scale(-1 1)' : ''}">
      <path d="M70 8C130-4 180 12 236 6C320-2 384 30 386 92C388 150 340 184 276 186C210 190 170 178 112 186C48 190 4 158 4 98C4 44 24 16 70 8Z" fill="#d9c07c"/>
      <path d="M76 20C134 10 182 24 238 18C312 12 370 42 372 92C374 140 330 170 274 173C212 177 168 165 112 173C60 176 18 148 18 98C18 54 36 28 76 20Z" fill="#3a9fe0"/>
      <path d="M92 36C140 28 184 40 238 34C298 30 350 54 352 92C354 126 318 152 270 155C212 159 168 147 116 155C74 157 38 134 38 98C38 66 54 43 92 36Z" fill="#59b8f0"/>
    </g>
    <g fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity="0.750"><path d="M70 76q14-10 28 0t28 0"/><path d="M120 118q14-10 28 0t28 0"/></g>
    ${waterThings[number]}</svg>`

const sky = `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#8fd4fb"/><stop offset="1" stop-color="#e8f8ff"/></linearGradient>
  <path d="M0 0h1600v1000H0z" fill="url(#sky)"/>`
const cloud = (x: number, y: number, scale: number) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" d="M0 60a32 32 0 0 1 10-62a50 50 0 0 1 92-14a38 38 0 0 1 52 34a22 22 0 0 1-6 42z" fill="#fff"/>`
const hills = `<path d="M0 470Q260 330 560 440T1120 410T1600 440V1000H0Z" fill="#bfe58f"/>
  <path d="M0 560Q400 410 860 500T1600 520V1000H0Z" fill="#9ad36a"/>
  <path d="M0 760Q500 640 1000 720T1600 700V1000H0Z" fill="#86c455"/>`
const sun = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="100" fill="#fff3b0" opacity="0.600"/><circle cx="${x}" cy="${y}" r="66" fill="#ffd84a"/>`

const roll = dice(1234)
const sparkles = many(44, (number) => {
  const [x, y] = [roll(0, 1600), roll(0, 1000)]
  const colour = ['#ff5d73', '#ffc928', '#3fb0ff', '#6ccb4c', '#b57bff'][number % 5]
  return `<rect x="${x}" y="${y}" width="${roll(14, 26)}" height="${roll(10, 18)}" rx="4" fill="${colour}" transform="rotate(${roll(0, 180)} ${x} ${y})"/>`
})

const drops = many(34, () => {
  const [x, y] = [roll(0, 1600), roll(0, 1000)]
  return `<path transform="translate(${x} ${y}) scale(${roll(8, 15) / 10})" d="M0-22C8-8 14 0 14 8a14 14 0 0 1-28 0C-14 0-8-8 0-22Z" fill="#fff" opacity="0.700"/>`
})

/** All that fill the page or the field, by their names. No writing: they serve every language. */
export const photos: Record<string, string> = {
  fondo: meadow(),
  barra: board(),
  menu: scene(
    sky,
    sun(640, 150),
    cloud(180, 150, 1.3),
    cloud(1120, 110, 1.6),
    cloud(860, 60, 0.8),
    hills,
    fox('awake', 915, 330, 1.35),
  ),
  splash: scene(
    '<path d="M0 0h1600v1000H0z" fill="#ffd766"/>',
    many(
      16,
      (ray) => `<path d="M800 520L700-900H900Z" fill="#ffe596" transform="rotate(${ray * 22.5} 800 520)"/>`,
    ),
    fox('happy', 800, 520, 2.4),
  ),
  creditos: scene(
    '<path d="M0 0h1600v1000H0z" fill="#c9ecff"/>',
    thing('red-heart', 800, 500, 620),
    fox('happy', 800, 500, 1.25),
    thing('artist-palette', 610, 850, 170, -8),
    thing('musical-notes', 800, 890, 150),
    thing('laptop', 990, 850, 170, 6),
    thing('pencil', 620, 130, 160),
    thing('open-book', 980, 130, 170),
  ),
  setting: scene(
    '<path d="M0 0h1600v1000H0z" fill="#d8efc0"/>',
    many(40, (number) => {
      const [x, y] = [
        (number % 8) * 200 + (Math.floor(number / 8) % 2) * 100 + 50,
        Math.floor(number / 8) * 200 + 100,
      ]
      return `<g transform="translate(${x} ${y}) rotate(${number % 2 ? 20 : -20})" fill="#c6e4a8"><ellipse cy="12" rx="20" ry="16"/><circle cx="-22" cy="-8" r="8"/><circle cx="-8" cy="-18" r="8"/><circle cx="8" cy="-18" r="8"/><circle cx="22" cy="-8" r="8"/></g>`
    }),
  ),
}

/** Laid over the field, which shines through. */
export const endings: Record<string, string> = {
  ganaste: scene(
    '<path d="M0 0h1600v1000H0z" fill="#fff7cf" opacity="0.720"/>',
    sparkles,
    '<circle cx="800" cy="500" r="248" fill="#ffd84a"/><circle cx="800" cy="500" r="220" fill="#ffefb0"/>',
    fox('happy', 800, 500, 1.4),
    thing('star', 590, 300, 130, -15),
    thing('star', 1010, 300, 130, 15),
    thing('star', 800, 215, 170),
  ),
  perdio: scene(
    '<path d="M0 0h1600v1000H0z" fill="#3a8fd0" opacity="0.720"/>',
    drops,
    '<circle cx="800" cy="520" r="248" fill="#8fd4fb"/><circle cx="800" cy="520" r="220" fill="#dff3ff"/>',
    thing('umbrella', 850, 420, 460, 12),
    fox('wet', 790, 560, 1.25),
  ),
}

export const lakes = [0, 1, 2, 3].map(lake)
