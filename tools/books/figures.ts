import { emoji } from '../icons/emoji'

/** Whoever has no emoji of her own from head to foot, drawn in the same size: 32 × 32, feet at 30. */
export const figures: Record<string, string> = {}

export const part = (name: string, x: number, y: number, size: number): string =>
  emoji(name)
    .trim()
    .replace(/width="\d+" height="\d+"/, `x="${x}" y="${y}" width="${size}" height="${size}"`)
    .replace(' xmlns="http://www.w3.org/2000/svg"', '')

interface Clothes {
  coat: string
  /** Arms, and legs without trousers. */
  skin: string
  trousers?: string
  shoes?: string
  cape?: string
  /** A dress instead of trousers. */
  dress?: boolean
  arms?: 'down' | 'up' | 'open' | 'one-up'
  hat?: string
  tail?: string
}

const arms = {
  down: ['M12.400 18.800L9.600 23.400', 'M19.600 18.800L22.400 23.400'],
  up: ['M12.400 18.800L7.800 14', 'M19.600 18.800L24.200 14'],
  open: ['M12.400 18.800L7.400 20.400', 'M19.600 18.800L24.600 20.400'],
  'one-up': ['M12.400 18.800L7.600 14', 'M19.600 18.800L22.400 23.400'],
}

/** Somebody on two legs: the head of an emoji, and our clothes below it. */
function upright(head: string, clothes: Clothes): string {
  const { coat, skin, trousers = skin, shoes = '#5a3b2e', cape, dress, hat = '', tail = '' } = clothes
  const sleeves = arms[clothes.arms ?? 'down']
  const hands = sleeves.map((path) => path.replace(/.*L/, 'M') + 'h.01').join('')
  return `${tail}${cape ? `<path d="M12 17L7 28.500q9 2.600 18 0L20 17z" fill="${cape}"/>` : ''}
  <path d="M13.800 23v5.500M18.200 23v5.500" stroke="${trousers}" stroke-width="3" stroke-linecap="round"/>
  <path d="M11.200 30q0-2.600 2.500-2.600h1.700V30zM20.800 30q0-2.600-2.500-2.600h-1.700V30z" fill="${shoes}"/>
  <path d="${sleeves.join('')}" stroke="${coat}" stroke-width="2.800" stroke-linecap="round"/>
  <path d="${hands}" stroke="${skin}" stroke-width="2.600" stroke-linecap="round"/>
  <path d="${dress ? 'M12.600 16h6.800l3.600 11.600q-7 1.800-14 0z' : 'M12.600 16h6.800q1.800 0 2 2l.6 6.600q-6 1.800-12 0l.6-6.600q.2-2 2-2z'}" fill="${coat}"/>
  ${part(head, 8.4, 1.8, 15.2)}${hat}`
}

const crown = part('crown', 11.4, -1.4, 9.2)
const feathered =
  '<path d="M6.500 5.600q9.500 3 19 0q-1.500-2.200-4.500-2.400q-.6-3.700-5-3.700t-5 3.700q-3 .2-4.500 2.400z" fill="#7d3c98"/><path d="M11 3.300q5 1.400 10 0" stroke="#f4c542" stroke-width="1.100" fill="none"/><path d="M20.500 2.800q1.500-6 7.500-6.200q-1 5.400-7.500 6.200z" fill="#fff"/>'
const catTail =
  '<path d="M19 25q7 1 6-5q-.6-3.400 2-4" stroke="#ff9f2e" stroke-width="2.200" fill="none" stroke-linecap="round"/>'
const foxTail =
  '<path d="M18 25q8 4 10.500-2.500q1.300-4-1-7q-.6 3.500-4 4.500q-4 1-5.500 5z" fill="#ff822d"/><path d="M27.500 15.500q2.200 3 1.100 6.700q-2.600-1-3.100-3.500q1.700-1.300 2-3.200z" fill="#ffdea7"/>'

const skin = '#ffc83d'
const cat = { skin: '#ffb02e', tail: catTail }
const puss = { ...cat, coat: '#ffb02e', shoes: '#b3202c', cape: '#2f6fb7', hat: feathered }
const boots =
  '<path d="M10.400 30q0-2 2-2.400V24.400h4V30zM21.600 30q0-2-2-2.400V24.400h-4V30z" fill="#b3202c"/><path d="M11.900 24.400h4.200M15.900 24.400h4.200" stroke="#7f1420" stroke-width="1.200"/>'

const mask =
  '<path d="M10.200 8.700q5.800-1.700 11.600 0l-.6 3q-2.600.9-5.200-.7q-2.600 1.600-5.200.7z" fill="#2f2a3a"/><path d="M13.300 10.200h.01M18.700 10.200h.01" stroke="#fff" stroke-width="1.300" stroke-linecap="round"/>'
const robber = (coat: string, hat: string, more: Partial<Clothes> = {}) =>
  upright('man', {
    coat,
    skin,
    trousers: '#4b4453',
    hat: `${mask}<path d="M7.500 6.400q8.500 2.600 17 0l-3.500-1.600q-1.200-4-5-4t-5 4z" fill="${hat}"/>`,
    ...more,
  })

const lionBody =
  '<path d="M24 22q6-1 5.600-6" stroke="#f0a63a" stroke-width="1.700" fill="none" stroke-linecap="round"/><circle cx="29.500" cy="15.300" r="1.900" fill="#6d4534"/><path d="M11 30q-1-10 8-11.500q9-.8 9.500 7.500q.2 4-3 4z" fill="#ffb02e"/><path d="M19.500 30q-.6-5.600 4-5.600q4.600.2 4 5.600z" fill="#f0a63a"/><path d="M3.600 30q0-2.600 2.600-2.600H16V30z" fill="#ffc254"/>'
const closedEyes =
  '<path d="M10.200 14.500h3.600M18.200 14.500h3.600" stroke="#ffb02e" stroke-width="3.600"/><path d="M10.400 14.400q1.600 1.600 3.200 0M18.400 14.400q1.600 1.600 3.200 0" stroke="#212121" stroke-width=".9" fill="none" stroke-linecap="round"/>'
const laughing =
  '<path d="M10.200 14.500h3.600M18.200 14.500h3.600" stroke="#ffb02e" stroke-width="3.600"/><path d="M10.400 15q1.600-2 3.200 0M18.400 15q1.600-2 3.200 0" stroke="#212121" stroke-width=".9" fill="none" stroke-linecap="round"/><path d="M13 22h6q0 3.600-3 3.600t-3-3.600z" fill="#a3283c"/>'
const roaring =
  '<path d="M12.600 21.500h6.800q.6 5-3.400 5t-3.400-5z" fill="#7d1f2d"/><path d="M13.600 21.500h1.400l-.7 1.400zM17 21.500h1.400l-.7 1.400z" fill="#fff"/>'
const lion = (face = '') =>
  `${lionBody}<svg x="1.500" y="9.500" width="17.500" height="17.500" viewBox="0 0 32 32">${part('lion', 0, 0, 32)}${face}</svg>`

const girl = { coat: '#f4ead5', skin, dress: true }
const strawHat =
  '<path d="M6.500 6.400q9.500 3.400 19 0q-1.300-2-4.300-2.300q-.4-4.300-5.200-4.300t-5.200 4.300q-3 .3-4.300 2.300z" fill="#f2cf7c"/><path d="M10.900 3.900q5.100 1.600 10.200 0" stroke="#c8365c" stroke-width="1.200" fill="none"/>'
const starsOnCoat =
  '<path d="M13.500 19.500h.01M18.500 21.500h.01M12.500 24.500h.01M16 25.500h.01M20 26h.01M16 18.500h.01" stroke="#ffe27a" stroke-width="1.100" stroke-linecap="round"/>'

Object.assign(figures, {
  lion: lion(),
  'lion-asleep': lion(closedEyes),
  'lion-roaring': lion(roaring),
  'lion-laughing': lion(laughing),
  'rabbit-asleep': `${part('rabbit', 0, 0, 32)}<circle cx="6.800" cy="13.800" r="1.300" fill="#fff"/><path d="M5.400 13.600q1.400 1.500 2.800 0" stroke="#1c1c1c" stroke-width=".9" fill="none" stroke-linecap="round"/>`,
  coach:
    '<path d="M3 8h3l2-2h16l2 2h3v12q0 4-5 4H8q-5 0-5-4z" fill="#b3202c"/><path d="M3 8h26" stroke="#f4c542" stroke-width="1.800"/><path d="M9.500 11h13v7h-13z" fill="#fff2c4"/><path d="M4.500 21h23" stroke="#f4c542" stroke-width="1.200"/><circle cx="8" cy="25" r="4.400" fill="#f9e2bd" stroke="#7f5539" stroke-width="1.600"/><circle cx="24" cy="25" r="4.400" fill="#f9e2bd" stroke="#7f5539" stroke-width="1.600"/><path d="M8 20.600v8.800M3.600 25h8.800M24 20.600v8.800M19.600 25h8.800" stroke="#7f5539" stroke-width=".9"/>' +
    part('old-man', 12, 8.8, 8.6) +
    crown.replace(
      /x="[^"]+" y="[^"]+" width="[^"]+" height="[^"]+"/,
      'x="13" y="6.200" width="6.600" height="6.600"',
    ),
  burst:
    '<path d="M16 1l2.600 7.400L26 4.600l-2.800 7.600L31 15l-7 3.400l4 7.200l-7.600-2.400L17.600 31l-3.200-7.600L7 27.600l2-7.600L1 17l7.400-3.600L4.600 6l7.600 2.800z" fill="#ffe27a"/>',
  donkey:
    '<path d="M26 16q3 2 2.400 7" stroke="#8b8179" stroke-width="1.300" fill="none" stroke-linecap="round"/><path d="M28.300 22v2.600" stroke="#4d4440" stroke-width="2" stroke-linecap="round"/><path d="M14.500 20v8.500M24.700 20v8.500" stroke="#8b8179" stroke-width="2.500"/><path d="M11.600 20v8.500M22 20v8.500" stroke="#a59b92" stroke-width="2.600"/><path d="M10.300 28.200h2.600V30h-2.600zM13.300 28.200h2.500V30h-2.500zM20.700 28.200h2.600V30h-2.600zM23.500 28.200H26V30h-2.500z" fill="#4d4440"/><path d="M13 13.500h10q4 0 4 4.200q0 4.300-4 4.300H13.500q-3.500 0-3.700-3.500z" fill="#a59b92"/><path d="M8 8.500l5 8" stroke="#a59b92" stroke-width="5.400" stroke-linecap="round"/><path d="M9.600 5.600l5.200 7.800" stroke="#4d4440" stroke-width="1.600" stroke-linecap="round"/><path d="M10.200 6.500Q11 1 13.600 1.200Q14 4.600 11.200 7.400zM7.400 5.800Q6.600.8 9 .4Q10.800 3 9.400 6.400z" fill="#8b8179"/><path d="M5.200 5.600q4.600-1.800 5.600 2q.4 3-2.600 4l-3 2.400q-2.800 1.200-3.600-1.200q-.4-1.600.8-2.800z" fill="#a59b92"/><path d="M5.800 13.500q-3.400 2-4.200-.7q-.4-1.600.8-2.800q2.600.4 3.400 3.500z" fill="#e4dcd4"/><path d="M7.200 8.300h.01" stroke="#1c1c1c" stroke-width="1.500" stroke-linecap="round"/><path d="M3 11.700h.01" stroke="#6b5f58" stroke-width=".9" stroke-linecap="round"/>',
  'fox-judge': upright('fox', { coat: '#2f8f6b', skin: '#ff822d', arms: 'one-up', tail: foxTail }),
  fox: upright('fox', { coat: '#2f8f6b', skin: '#ff822d', tail: foxTail }),
  'robber-red': robber('#b8433f', '#5d4037', { arms: 'up' }),
  'robber-blue': robber('#3d6c99', '#3b3b4f', { arms: 'up' }),
  robber: robber('#5d7a3f', '#4a3b33'),
  'puss-barefoot': upright('grinning-cat', { ...cat, coat: '#ffb02e', shoes: '#ffb02e' }),
  puss: upright('grinning-cat', puss) + boots,
  'puss-waving': upright('grinning-cat', { ...puss, arms: 'one-up' }) + boots,
  'puss-bowing': `<g transform="rotate(-16 16 30)">${upright('grinning-cat', { ...puss, arms: 'open' })}${boots}</g>`,
  hans: upright('boy', { coat: '#e2725b', skin, trousers: '#5b7ba6' }),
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
})
