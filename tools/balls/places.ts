/** Where balls bounce, in soft colours: the ball has to stand out. Windows of any shape show the middle. */
const place = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1600 1000">${content}</svg>`

/**
 * The gradient runs straight down, and the path covers the whole place, so the sky has to come
 * first in a drawing. Its id is fixed: a second sky in the same SVG would clash with it.
 */
const sky = (top: string, bottom: string) =>
  `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>
  <path d="M0 0h1600v1000H0z" fill="url(#sky)"/>`

/** Four puffs on a flat ground; its left end stands at the place. */
const cloud = (x: number, y: number, scale: number, color = '#FFFFFF') =>
  `<path transform="translate(${x} ${y}) scale(${scale})" fill="${color}"
    d="M0 0a34 34 0 0 1 10-66a58 58 0 0 1 108-24a46 46 0 0 1 72 30a32 32 0 0 1 4 60z"/>`

/**
 * Joins the drawings for 0 to count - 1 without a separator. They depend on the index alone, so a
 * new run gives the same picture.
 */
const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('')

/**
 * Stands with its foot at (x, y). With size 70 at y 585 the trunk ends at 515; the crown, drawn
 * later, has its centre at 487 and a radius of 50.4, so it hides the trunk's top.
 */
const tree = (x: number, y: number, size: number) =>
  `<path d="M${x} ${y}v${-size}" stroke="#8A6A4A" stroke-width="${size / 6}"/>
  <circle cx="${x}" cy="${y - size * 1.4}" r="${size * 0.72}" fill="#5FA95B"/>`

/**
 * Later shapes cover earlier ones: sky, far hill, trees, near hill, then grass and flowers. The
 * remainders scatter the tufts without chance: x runs 0, 389, 778, 1167, 1556, 345, and y stays
 * from 800 to 989, on the near hill.
 */
export const meadow = place(`${sky('#9BD8F7', '#E2F5FD')}
  ${cloud(180, 290, 1)}${cloud(1060, 260, 1.3)}
  <path d="M0 620c260-120 520-110 800-20s560 60 800-50v450H0z" fill="#A5DB8C"/>
  ${tree(300, 585, 70)}${tree(395, 575, 52)}${tree(1290, 600, 76)}
  <path d="M0 740c320-70 620-60 900 0s480 40 700-20v280H0z" fill="#86CB6B"/>
  <g stroke="#64AF4B" stroke-width="6" stroke-linecap="round">
    ${repeat(60, (i) => `<path d="M${(i * 389) % 1600} ${800 + ((i * 67) % 190)}l-9-20m9 20v-26m0 26l9-20"/>`)}
  </g>
  ${repeat(16, (i) => `<circle cx="${(i * 613 + 90) % 1600}" cy="${810 + ((i * 83) % 170)}" r="8" fill="#FFF3A6"/>`)}`)

/**
 * The last nine clouds form a bank along the lower edge: they start 210 apart, from -120 to 1560,
 * overlap, and stand at 1010 and 970 by turns.
 */
export const clouds = place(`${sky('#6FBCEF', '#D3EEFC')}
  ${cloud(120, 300, 1.5)}${cloud(980, 220, 1.9)}${cloud(610, 560, 1.2, '#F3FAFE')}
  ${cloud(60, 760, 1.7, '#F3FAFE')}${cloud(1180, 690, 1.5)}
  ${repeat(9, (i) => cloud(i * 210 - 120, 1010 - (i % 2) * 40, 1.9, '#FFFFFF'))}`)

/** The floor of a sports hall, with its lines. */
export const parquet = place(`<path d="M0 0h1600v1000H0z" fill="#F3DDB8"/>
  ${repeat(10, (row) =>
    repeat(6, (column) => {
      const shade = ['#F6E3C2', '#EFD6AC', '#F3DDB8', '#EBCFA1'][(row * 3 + column * 5) % 4]
      return `<path d="M${column * 320 - (row % 2) * 160} ${row * 100}h320v100h-320z" fill="${shade}" stroke="#D9B987" stroke-width="3"/>`
    }),
  )}
  <g fill="none" stroke="#FFFFFF" stroke-width="14" opacity="0.8">
    <path d="M800 0v1000"/><circle cx="800" cy="500" r="230"/>
  </g>`)

/**
 * The sand repeats the curve of the white shape 20 lower, so a strip of foam stays visible between
 * water and sand. Change both curves together.
 */
export const beach = place(`${sky('#8FD6F5', '#E6F7FD')}
  <circle cx="1310" cy="180" r="84" fill="#FFE889"/>${cloud(240, 230, 1.2)}
  <path d="M0 520h1600v240H0z" fill="#58BFD8"/>
  <g fill="none" stroke="#A9E2EE" stroke-width="8" stroke-linecap="round">
    ${repeat(12, (i) => `<path d="M${(i * 431) % 1560} ${560 + ((i * 41) % 110)}q25-14 50 0t50 0"/>`)}
  </g>
  <path d="M0 720c300-50 560 30 860-6s500-44 740 0v286H0z" fill="#FFFFFF"/>
  <path d="M0 740c300-50 560 30 860-6s500-44 740 0v266H0z" fill="#F7E1A8"/>
  ${repeat(50, (i) => `<circle cx="${(i * 367) % 1600}" cy="${790 + ((i * 59) % 200)}" r="5" fill="#E5C680"/>`)}
  <path d="M330 800l60-250" stroke="#FFFFFF" stroke-width="14" stroke-linecap="round"/>
  <path d="M214 566a186 186 0 0 1 352 86z" fill="#FF8D7E"/>
  <path d="M310 590q20-98 98-136q50 74 62 175z" fill="#FFFFFF"/>`)
