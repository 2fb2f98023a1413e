/*
 * Renders the pictures around the word game as PNGs in memory, keyed by file name without its
 * ending; tools/words/make.ts writes them to disk. The local helpers build an SVG string for one
 * kind of picture, such as a plain emoji, a two-coloured sign, a flag or a written card, and pass
 * it to one renderer. Instruments without an emoji here come ready from the drawings in
 * pictures.ts.
 */
import { Resvg } from '@resvg/resvg-js'
import { color, draw, lineWidth, type Drawing } from '../icons/drawing'
import { emoji } from '../icons/emoji'
import { pairs, type PairName } from '../icons/pairs'
import { drawing, hands, type Hand } from './pictures'

/** Pixels a side, twice as fine as the page shows them. */
const small = 96
/**
 * Some pictures take half of this, 160 pixels.
 */
const large = 320

/**
 * System fonts stay out, so text depends on the font files passed in and not on what else the
 * machine has installed. Pictures without text pass none.
 */
const png = (svg: string, width: number, ...fontFiles: string[]) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: { fontFiles, loadSystemFonts: false } })
    .render()
    .asPng()

const many = (name: string, size = large) => png(emoji(name), size)

/**
 * Draws a sign in the two colours of a pair. The colour values that the shared drawing code writes
 * are replaced by the pair's own; shapes that name no colour inherit them from the outer svg.
 */
function two(what: Drawing, pair: PairName, size = small): Buffer {
  const { stroke, fill } = pairs[pair]
  const shapes = draw(what).replaceAll(color('stroke'), stroke).replaceAll(color('fill'), fill)
  return png(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="${fill}" stroke="${stroke}"
      stroke-width="${lineWidth}" stroke-linecap="round" stroke-linejoin="round">${shapes}</svg>`,
    size,
  )
}

/**
 * The cloth covers x 2 to 46 and y 8 to 40, and stripes must be given in these coordinates. The
 * clip rounds their corners, and the faint outline keeps white parts visible on a white page.
 */
function flag(stripes: string): Buffer {
  return png(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48">
      <clipPath id="cloth"><rect x="2" y="8" width="44" height="32" rx="5"/></clipPath>
      <g clip-path="url(#cloth)">${stripes}</g>
      <rect x="2.5" y="8.5" width="43" height="31" rx="4.5" fill="none" stroke="#000" stroke-opacity=".25"/>
    </svg>`,
    small,
  )
}

const box = (x: number, y: number, width: number, height: number, fill: string) =>
  `<path d="M${x} ${y}h${width}v${height}h${-width}z" fill="${fill}"/>`

/**
 * Rows start 32 / 13, about 2.46, apart but are 2.5 high, so neighbours overlap slightly and no
 * gap shows between them. Even rows are red, which makes the first and the last red.
 */
const thirteenStripes = Array.from({ length: 13 }, (_, row) =>
  box(2, 8 + (row * 32) / 13, 44, 2.5, row % 2 ? '#fff' : '#c8102e'),
).join('')
/**
 * Four columns by three rows. Star 5 is in column 1 of row 1, at x 5 + 4.6 = 9.6 and y 11 + 5.2 =
 * 16.2. The last one, at 18.8 and 21.4, still lies within the blue field of 21 × 17.2 that starts
 * at 2, 8.
 */
const stars = Array.from({ length: 12 }, (_, star) => {
  const [x, y] = [5 + (star % 4) * 4.6, 11 + Math.floor(star / 4) * 5.2]
  return `<path transform="translate(${x} ${y}) scale(.9)" fill="#fff" d="M0-2L.6-.6 2-.6 .9.4 1.3 1.8 0 1-1.3 1.8-.9.4-2-.6-.6-.6z"/>`
}).join('')

/** Toy blocks with the first letters. */
const logo = (font: string) => {
  // Everything is drawn around the point 0, 0, so the block turns about its own middle before it
  // is moved into place. The smaller square on top leaves a rim of 9 in the stroke colour.
  const block = (
    x: number,
    turn: number,
    letter: string,
    { stroke, fill }: { stroke: string; fill: string },
  ) =>
    `<g transform="translate(${x} 62) rotate(${turn})">
      <rect x="-42" y="-42" width="84" height="84" rx="14" fill="${stroke}"/>
      <rect x="-33" y="-33" width="66" height="66" rx="8" fill="${fill}"/>
      <text y="25" text-anchor="middle" font-family="Andika" font-weight="bold" font-size="72" fill="${stroke}">${letter}</text>
    </g>`
  return png(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 124">
      ${block(60, -7, 'A', pairs.red)}${block(160, 4, 'B', pairs.green)}${block(260, -4, 'C', pairs.blue)}
    </svg>`,
    640,
    font,
  )
}

/** A word, or a letter, on a white card. */
const written = (text: string, { font, family, ruled }: Hand) =>
  png(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
      <rect x="4" y="14" width="92" height="72" rx="12" fill="#fff" stroke="#5d4023" stroke-width="4"/>
      <text x="50" y="68" text-anchor="middle" font-family="${family}" font-size="${(text.length > 1 ? 46 : 62) * (ruled ? 1.8 : 1)}"
        fill="#5d4023">${text}</text>
    </svg>`,
    large / 2,
    font,
  )

/**
 * A list joins several shapes into one sign: the speaker with one sound wave here, and with a
 * second, wider one for loud.
 */
const ear = ['speaker', 'line M16.2 8.6a5 5 0 0 1 0 6.8']
const loud = ['speaker', 'line M16.2 8.6a5 5 0 0 1 0 6.8M19 5.4a9.6 9.6 0 0 1 0 13.2']
const mute = 'sound-off'

/** The buttons and signs of the page, by the names of their files. */
export function buttons(cursive: string): Record<string, Buffer> {
  // The order of hands decides what the numbers in case0 to case2 and letter0 to letter2 mean:
  // small print, capitals, joined-up. The cursive font is made by the pictures step of make.ts, so
  // that step has to come before this one.
  const styles = hands(cursive)
  const bold = '/usr/share/fonts/truetype/andika/Andika-Bold.ttf'
  return {
    logo: logo(bold),
    instrument0: many('musical-keyboard'),
    instrument1: many('guitar'),
    instrument2: many('violin'),
    instrument3: drawing('oboe'),
    instrument4: many('trumpet'),
    instrument5: drawing('marimba'),
    instrument6: many('woman-singer'),
    learn: many('open-book'),
    play: many('puzzle-piece'),
    build: many('hammer-and-wrench'),
    class: many('school'),
    credit: many('information', small),
    home: many('house', small),
    us: flag(`${thirteenStripes}${box(2, 8, 21, 17.2, '#0a3161')}${stars}`),
    fr: flag(box(2, 8, 15, 32, '#000091') + box(16.67, 8, 15, 32, '#fff') + box(31.33, 8, 15, 32, '#e1000f')),
    es: flag(box(2, 8, 44, 32, '#c60b1e') + box(2, 16, 44, 16, '#ffc400')),
    case0: written('a', styles[0]!),
    case1: written('A', styles[1]!),
    case2: written('a', styles[2]!),
    letter0: written('abc', styles[0]!),
    letter1: written('ABC', styles[1]!),
    letter2: written('abc', styles[2]!),
    picture: many('framed-picture', large / 2),
    listen: many('ear', large / 2),
    arrow: two('go-right', 'amber'),
    slideshow: two('play', 'green'),
    pause: two('pause', 'green'),
    back: two('undo', 'blue'),
    previous: two('go-left', 'blue'),
    next: two('go-right', 'blue'),
    won: many('trophy'),
    filter: two(['lens', 'line M7.4 13L10 6.8 12.6 13M8.2 11h3.6'], 'violet'),
    check: many('check-mark-button', large / 2),
    trashcan: many('wastebasket', small),
    sound_off0: two(ear, 'blue'),
    sound_on0: two(loud, 'red'),
    sound_none0: two(mute, 'amber'),
    sound_off1: two(ear, 'blue', large),
    sound_on1: two(loud, 'red', large),
    sound_none1: two(mute, 'amber', large),
  }
}
