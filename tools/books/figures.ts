/*
 * Builds the characters of the picture books as pieces of SVG markup, kept under their names in
 * figures. Most are made by upright, which puts the head of an emoji on a drawn body; the lion,
 * the coach and the donkey have drawings of their own. Everything is plain text joined when the
 * module loads, and what comes later in a string is painted over what comes before. Hats, tails
 * and boots hold fixed coordinates, so they fit only the body for which they were drawn.
 */
import { emoji } from '../icons/emoji'

/** An emoji as a part of a drawing. */
export const part = (name: string, x: number, y: number, size: number): string =>
  emoji(name)
    .trim()
    .replace(/width="\d+" height="\d+"/, `x="${x}" y="${y}" width="${size}" height="${size}"`)
    .replace(' xmlns="http://www.w3.org/2000/svg"', '')

export interface Clothes {
  coat: string
  /** Arms, and legs without trousers. */
  skin: string
  /**
   * Left out, the legs take the colour of skin and look bare.
   */
  trousers?: string
  shoes?: string
  cape?: string
  /** A dress instead of trousers. */
  dress?: boolean
  arms?: 'down' | 'up' | 'open' | 'one-up'
  /**
   * Markup, not a colour: it is painted last, over the head.
   */
  hat?: string
  /**
   * Markup too, but painted first, so that it lies behind the cape and the body.
   */
  tail?: string
}

/**
 * Left arm of the picture, then the right one, each from the shoulder to the hand. The sides
 * mirror each other around x 16, except in one-up, which mixes both poses. Keep each path to one M
 * and one L: upright finds the hand by what follows the L.
 */
const arms = {
  down: ['M12.4 18.8L9.6 23.4', 'M19.6 18.8L22.4 23.4'],
  up: ['M12.4 18.8L7.8 14', 'M19.6 18.8L24.2 14'],
  open: ['M12.4 18.8L7.4 20.4', 'M19.6 18.8L24.6 20.4'],
  'one-up': ['M12.4 18.8L7.6 14', 'M19.6 18.8L22.4 23.4'],
}

/** Somebody on two legs: the head of an emoji, and our clothes below it. */
export function upright(head: string, clothes: Clothes): string {
  // The order matters: skin has to be taken out before trousers can fall back on it. hat and tail
  // become empty text, or the word undefined would end up in the markup; cape needs no default
  // because it is tested first.
  const { coat, skin, trousers = skin, shoes = '#5a3b2e', cape, dress, hat = '', tail = '' } = clothes
  const sleeves = arms[clothes.arms ?? 'down']
  // Cuts each sleeve down to its end and draws a line of almost no length there, which the round
  // cap turns into a dot: M12.4 18.8L9.6 23.4 becomes M9.6 23.4h.01.
  const hands = sleeves.map((path) => path.replace(/.*L/, 'M') + 'h.01').join('')
  // Painted from back to front: tail, cape, legs, shoes, sleeves, hands, coat, head, hat. The coat
  // therefore hides where the arms begin. The head is centred on x 16 and reaches from y 1.8 to
  // 17, which covers the upper edge of the coat at 16.
  return `${tail}${cape ? `<path d="M12 17L7 28.5q9 2.6 18 0L20 17z" fill="${cape}"/>` : ''}
  <path d="M13.8 23v5.5M18.2 23v5.5" stroke="${trousers}" stroke-width="3" stroke-linecap="round"/>
  <path d="M11.2 30q0-2.6 2.5-2.6h1.7V30zM20.8 30q0-2.6-2.5-2.6h-1.7V30z" fill="${shoes}"/>
  <path d="${sleeves.join('')}" stroke="${coat}" stroke-width="2.8" stroke-linecap="round"/>
  <path d="${hands}" stroke="${skin}" stroke-width="2.6" stroke-linecap="round"/>
  <path d="${dress ? 'M12.6 16h6.8l3.6 11.6q-7 1.8-14 0z' : 'M12.6 16h6.8q1.8 0 2 2l.6 6.6q-6 1.8-12 0l.6-6.6q.2-2 2-2z'}" fill="${coat}"/>
  ${part(head, 8.4, 1.8, 15.2)}${hat}`
}

/**
 * Placed for a head from upright. The coach needs it smaller and elsewhere, and swaps the four
 * attributes by a pattern that relies on the order in which part writes them.
 */
const crown = part('crown', 11.4, -1.4, 9.2)
const feathered =
  '<path d="M6.5 5.6q9.5 3 19 0q-1.5-2.2-4.5-2.4q-.6-3.7-5-3.7t-5 3.7q-3 .2-4.5 2.4z" fill="#7d3c98"/><path d="M11 3.3q5 1.4 10 0" stroke="#f4c542" stroke-width="1.1" fill="none"/><path d="M20.5 2.8q1.5-6 7.5-6.2q-1 5.4-7.5 6.2z" fill="#fff"/>'
const catTail =
  '<path d="M19 25q7 1 6-5q-.6-3.4 2-4" stroke="#ff9f2e" stroke-width="2.2" fill="none" stroke-linecap="round"/>'
const foxTail =
  '<path d="M18 25q8 4 10.5-2.5q1.3-4-1-7q-.6 3.5-4 4.5q-4 1-5.5 5z" fill="#ff822d"/><path d="M27.5 15.5q2.2 3 1.1 6.7q-2.6-1-3.1-3.5q1.7-1.3 2-3.2z" fill="#ffdea7"/>'

const skin = '#ffc83d'
/**
 * No trousers, so the legs have the colour of the fur. The boots aren't part of this: they are
 * added behind the result of upright.
 */
const puss = { coat: '#ffb02e', skin: '#ffb02e', tail: catTail, cape: '#2f6fb7', hat: feathered }
/**
 * Has to come after the whole figure, since it covers the shoes that upright draws in any case,
 * and the lower edge of the coat. When the cat bows, the boots stand inside the same turned group,
 * or they would stay upright.
 */
const boots =
  '<path d="M10.4 30q0-2 2-2.4V24.4h4V30zM21.6 30q0-2-2-2.4V24.4h-4V30z" fill="#b3202c"/><path d="M11.9 24.4h4.2M15.9 24.4h4.2" stroke="#7f1420" stroke-width="1.2"/>'

const mask =
  '<path d="M10.2 8.7q5.8-1.7 11.6 0l-.6 3q-2.6.9-5.2-.7q-2.6 1.6-5.2.7z" fill="#2f2a3a"/><path d="M13.3 10.2h.01M18.7 10.2h.01" stroke="#fff" stroke-width="1.3" stroke-linecap="round"/>'
/**
 * The mask travels in the hat, because only the hat is painted over the face. more is spread last
 * and can replace any of these values; a hat given there would take the mask away as well.
 */
const robber = (coat: string, hat: string, more: Partial<Clothes> = {}) =>
  upright('man', {
    coat,
    skin,
    trousers: '#4b4453',
    hat: `${mask}<path d="M7.5 6.4q8.5 2.6 17 0l-3.5-1.6q-1.2-4-5-4t-5 4z" fill="${hat}"/>`,
    ...more,
  })

const lionBody =
  '<path d="M24 22q6-1 5.6-6" stroke="#f0a63a" stroke-width="1.7" fill="none" stroke-linecap="round"/><circle cx="29.5" cy="15.3" r="1.9" fill="#6d4534"/><path d="M11 30q-1-10 8-11.5q9-.8 9.5 7.5q.2 4-3 4z" fill="#ffb02e"/><path d="M19.5 30q-.6-5.6 4-5.6q4.6.2 4 5.6z" fill="#f0a63a"/><path d="M3.6 30q0-2.6 2.6-2.6H16V30z" fill="#ffc254"/>'
/**
 * First paints over the eyes of the emoji with thick strokes in the colour of the fur, then draws
 * the lids on top. The numbers are in the 32 × 32 space of the emoji, not in that of the finished
 * figure; the same goes for the other two faces.
 */
const closedEyes =
  '<path d="M10.2 14.5h3.6M18.2 14.5h3.6" stroke="#ffb02e" stroke-width="3.6"/><path d="M10.4 14.4q1.6 1.6 3.2 0M18.4 14.4q1.6 1.6 3.2 0" stroke="#212121" stroke-width=".9" fill="none" stroke-linecap="round"/>'
const laughing =
  '<path d="M10.2 14.5h3.6M18.2 14.5h3.6" stroke="#ffb02e" stroke-width="3.6"/><path d="M10.4 15q1.6-2 3.2 0M18.4 15q1.6-2 3.2 0" stroke="#212121" stroke-width=".9" fill="none" stroke-linecap="round"/><path d="M13 22h6q0 3.6-3 3.6t-3-3.6z" fill="#a3283c"/>'
const roaring =
  '<path d="M12.6 21.5h6.8q.6 5-3.4 5t-3.4-5z" fill="#7d1f2d"/><path d="M13.6 21.5h1.4l-.7 1.4zM17 21.5h1.4l-.7 1.4z" fill="#fff"/>'
/**
 * The inner svg shrinks head and face together by 17.5 / 32, so the face stays in its place on the
 * head: x 10.2 there comes out near 7.1 in the figure. It follows the body and covers its front.
 */
const lion = (face = '') =>
  `${lionBody}<svg x="1.5" y="9.5" width="17.5" height="17.5" viewBox="0 0 32 32">${part('lion', 0, 0, 32)}${face}</svg>`

/**
 * Shared by the girl's figures, which spread it and change what differs. With no trousers her legs
 * are bare, and shoes in the colour of skin make her barefoot.
 */
const girl = { coat: '#f4ead5', skin, dress: true }
const strawHat =
  '<path d="M6.5 6.4q9.5 3.4 19 0q-1.3-2-4.3-2.3q-.4-4.3-5.2-4.3t-5.2 4.3q-3 .3-4.3 2.3z" fill="#f2cf7c"/><path d="M10.9 3.9q5.1 1.6 10.2 0" stroke="#c8365c" stroke-width="1.2" fill="none"/>'
/**
 * Dots made like the hands in upright, from tiny strokes with round caps. They are added after the
 * figure, since the coat would hide them otherwise.
 */
const starsOnCoat =
  '<path d="M13.5 19.5h.01M18.5 21.5h.01M12.5 24.5h.01M16 25.5h.01M20 26h.01M16 18.5h.01" stroke="#ffe27a" stroke-width="1.1" stroke-linecap="round"/>'

/** Whoever has no emoji from head to foot, drawn in the same size: 32 × 32, with the feet at 30. */
export const figures: Record<string, string> = {
  lion: lion(),
  'lion-asleep': lion(closedEyes),
  'lion-roaring': lion(roaring),
  'lion-laughing': lion(laughing),
  'rabbit-asleep': `${part('rabbit', 0, 0, 32)}<circle cx="6.8" cy="13.8" r="1.3" fill="#fff"/><path d="M5.4 13.6q1.4 1.5 2.8 0" stroke="#1c1c1c" stroke-width=".9" fill="none" stroke-linecap="round"/>`,
  coach:
    '<path d="M3 8h3l2-2h16l2 2h3v12q0 4-5 4H8q-5 0-5-4z" fill="#b3202c"/><path d="M3 8h26" stroke="#f4c542" stroke-width="1.8"/><path d="M9.5 11h13v7h-13z" fill="#fff2c4"/><path d="M4.5 21h23" stroke="#f4c542" stroke-width="1.2"/><circle cx="8" cy="25" r="4.4" fill="#f9e2bd" stroke="#7f5539" stroke-width="1.6"/><circle cx="24" cy="25" r="4.4" fill="#f9e2bd" stroke="#7f5539" stroke-width="1.6"/><path d="M8 20.6v8.8M3.6 25h8.8M24 20.6v8.8M19.6 25h8.8" stroke="#7f5539" stroke-width=".9"/>' +
    part('old-man', 12, 8.8, 8.6) +
    crown.replace(
      /x="[^"]+" y="[^"]+" width="[^"]+" height="[^"]+"/,
      'x="13" y="6.2" width="6.6" height="6.6"',
    ),
  'notes-at-night': part('musical-notes', 0, 0, 32).replace(/fill="#\w+"/g, 'fill="#ffe9a8"'),
  burst:
    '<path d="M16 1l2.6 7.4L26 4.6l-2.8 7.6L31 15l-7 3.4l4 7.2l-7.6-2.4L17.6 31l-3.2-7.6L7 27.6l2-7.6L1 17l7.4-3.6L4.6 6l7.6 2.8z" fill="#ffe27a"/>',
  donkey:
    '<path d="M26 16q3 2 2.4 7" stroke="#8b8179" stroke-width="1.3" fill="none" stroke-linecap="round"/><path d="M28.3 22v2.6" stroke="#4d4440" stroke-width="2" stroke-linecap="round"/><path d="M14.5 20v8.5M24.7 20v8.5" stroke="#8b8179" stroke-width="2.5"/><path d="M11.6 20v8.5M22 20v8.5" stroke="#a59b92" stroke-width="2.6"/><path d="M10.3 28.2h2.6V30h-2.6zM13.3 28.2h2.5V30h-2.5zM20.7 28.2h2.6V30h-2.6zM23.5 28.2H26V30h-2.5z" fill="#4d4440"/><path d="M13 13.5h10q4 0 4 4.2q0 4.3-4 4.3H13.5q-3.5 0-3.7-3.5z" fill="#a59b92"/><path d="M8 8.5l5 8" stroke="#a59b92" stroke-width="5.4" stroke-linecap="round"/><path d="M9.6 5.6l5.2 7.8" stroke="#4d4440" stroke-width="1.6" stroke-linecap="round"/><path d="M10.2 6.5Q11 1 13.6 1.2Q14 4.6 11.2 7.4zM7.4 5.8Q6.6.8 9 .4Q10.8 3 9.4 6.4z" fill="#8b8179"/><path d="M5.2 5.6q4.6-1.8 5.6 2q.4 3-2.6 4l-3 2.4q-2.8 1.2-3.6-1.2q-.4-1.6.8-2.8z" fill="#a59b92"/><path d="M5.8 13.5q-3.4 2-4.2-.7q-.4-1.6.8-2.8q2.6.4 3.4 3.5z" fill="#e4dcd4"/><path d="M7.2 8.3h.01" stroke="#1c1c1c" stroke-width="1.5" stroke-linecap="round"/><path d="M3 11.7h.01" stroke="#6b5f58" stroke-width=".9" stroke-linecap="round"/>',
  'fox-judge': upright('fox', { coat: '#2f8f6b', skin: '#ff822d', arms: 'one-up', tail: foxTail }),
  fox: upright('fox', { coat: '#2f8f6b', skin: '#ff822d', tail: foxTail }),
  'robber-red': robber('#b8433f', '#5d4037', { arms: 'up' }),
  'robber-blue': robber('#3d6c99', '#3b3b4f', { arms: 'up' }),
  robber: robber('#5d7a3f', '#4a3b33'),
  puss: upright('grinning-cat', puss) + boots,
  'puss-waving': upright('grinning-cat', { ...puss, arms: 'one-up' }) + boots,
  'puss-bowing': `<g transform="rotate(-16 16 30)">${upright('grinning-cat', { ...puss, arms: 'open' })}${boots}</g>`,
  'tom-sad': `<g transform="rotate(6 16 30)">${upright('boy', { coat: '#e2725b', skin, trousers: '#5b7ba6' })}</g>`,
  'tom-bathing': part('boy', 6, 8, 20),
  marquis: upright('boy', { coat: '#2f6fb7', skin, trousers: '#f4e3c1', cape: '#8b3fa0' }),
  king: upright('old-man', { coat: '#b3202c', skin, cape: '#7d1f6d', dress: true, hat: crown }),
  princess: upright('girl', { coat: '#f06fa0', skin, dress: true, hat: crown }),
  farmer: upright('man', { coat: '#6a994e', skin, trousers: '#7f5539', arms: 'open' }),
  'ogre-man': upright('ogre', { coat: '#5a4a7a', skin: '#d0356b', trousers: '#3f3557', arms: 'open' }),
  'girl-in-all': upright('girl', { ...girl, coat: '#b5654a', hat: strawHat }),
  'girl-in-coat': upright('girl', { ...girl, coat: '#b5654a', arms: 'one-up' }),
  'girl-in-boots': upright('girl', girl),
  'girl-barefoot': upright('girl', { ...girl, shoes: skin }),
  'girl-reaching': upright('girl', { ...girl, shoes: skin, arms: 'up' }),
  'girl-in-stars':
    upright('girl', { ...girl, coat: '#2c4fa3', shoes: '#f4c542', arms: 'open' }) + starsOnCoat,
  'boy-in-hat': upright('boy', { coat: '#8aa65a', skin, trousers: '#6b5a49', hat: strawHat }),
  'child-in-coat': upright('woman', { coat: '#b5654a', skin, dress: true }),
  'child-in-boots': upright('child', { coat: '#d9a441', skin, trousers: '#5b7ba6' }),
  'old-man-up': upright('old-man', { coat: '#7a6f9b', skin, trousers: '#4b4453' }),
  'old-man-sitting': upright('old-man', { coat: '#7a6f9b', skin, trousers: '#4b4453', arms: 'open' }),
}
