/*
 * Answers addresses as the photo service would, out of families that are made up once, when the
 * module loads. A search filters these families and gives each hit addresses of photos under the
 * same base. When such an address is asked for in turn, the photo is drawn as SVG from the number,
 * topic and size written in it. Nothing is stored between two answers, so the same address and
 * mood bring the same result.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { isThing } from '../js/things.ts'

/**
 * Stands in for the photo service where that can't be reached: sixty families who have shown everything, in drawn
 * photos with their number. It can be late, fail, find nobody, or far too many.
 */
export type Mood = 'well' | 'late' | 'failing' | 'empty' | 'crowded'

/**
 * Nothing here waits: whoever passes the answer on has to hold it back for the time in `after`.
 */
export interface Answer {
  status: number
  type: string
  body: string
  /** Milliseconds. */
  after: number
}

/**
 * A country may stand in one region only, since its region is looked up again by its code.
 */
const countries = {
  af: 'bf bi cm ci eg et gh ke ma mw ng rw za tn zw',
  as: 'bd kh cn in id jp jo kz mn mm np pk ph lk vn',
  eu: 'al at cz dk fr de gb it nl pl ro rs es se ua',
  am: 'ar bo br ca cl co cu ec gt ht mx py pe us uy',
}
/**
 * Written as the service writes them, with hyphens for spaces. The accents and angle brackets have
 * to reach the page as plain text.
 */
const names = [
  'butoyi',
  'van-der-berg',
  '<b>bold</b>-<img-src=x-onerror=alert(1)>',
  'garcía',
  'nguyen',
  'ó-brien',
]

/**
 * Sorting by place deals the regions out in turn: Burkina Faso, Bangladesh, Albania and Argentina
 * are numbers 0 to 3. So each region has poor and rich families. Incomes grow by about a tenth
 * from one number to the next, from 27 for number 0 to 10,000 for number 59.
 */
const families = Object.values(countries)
  .flatMap((codes) => codes.split(' ').map((country, place) => ({ country, place })))
  .sort((one, other) => one.place - other.place)
  .map(({ country }, number) => ({
    number,
    country,
    region: Object.entries(countries).find(([, codes]) => codes.includes(country))![0],
    slug: names[number % names.length]!,
    income: 27 * (10_000 / 27) ** (number / 59),
  }))

export function answerTo(address: string, mood: Mood = 'well'): Answer {
  const { pathname, searchParams, href } = new URL(address)
  const after = mood === 'late' ? 3000 : 0
  // "/photos/12/front-doors/cropped180.svg" gives number 12, topic "front-doors", format "cropped"
  // and width 180. Photos come before the moods, so they are drawn even while searches fail.
  const photo = /\/photos\/(\d+)\/([\w-]+)\/([a-z]+)(\d+)\.svg$/.exec(pathname)
  if (photo) {
    const [, number, topic, format, width] = photo
    return { status: 200, type: 'image/svg+xml', body: draw(+number!, topic!, format!, +width!), after }
  }
  if (mood === 'failing') return { status: 500, type: 'text/plain', body: 'Come back later', after }
  const found = mood === 'empty' ? [] : search(searchParams, href.split('search/')[0]!)
  // Only a search that finds all sixty is blown up to 1000 hits, by repeating them with the same
  // ids. Any narrower choice gets its usual list.
  const crowded = mood === 'crowded' && found.length === families.length
  const list = crowded ? Array.from({ length: 1000 }, (_, at) => found[at % found.length]) : found
  return { status: 200, type: 'application/json', body: JSON.stringify({ hits: [0, 0, 0, 0, list] }), after }
}

function search(asked: URLSearchParams, base: string) {
  const topic = asked.get('topic')!
  // A topic that is neither "families" nor one of the things finds nobody.
  const known = topic === 'families' || isThing(topic)
  const region = asked.get('regions')
  const [min, max] = [Number(asked.get('min') ?? 0), Number(asked.get('max') ?? Infinity)]
  const countryNames = new Intl.DisplayNames(asked.get('lng')!, { type: 'region' })
  // Films fall to the numbers 3, 10, 17 and so on to 59, nine in all, so a search for one thing in
  // the whole world leaves 51 photos. The topic "families" has none.
  return families
    .filter((family) => known && (!region || family.region === region))
    .filter(({ income }) => min <= income && income <= max)
    .map(({ number, country, region, slug, income }) => ({
      media_type: number % 7 === 3 && topic !== 'families' ? 'video' : 'image',
      place: { id: `family${number}`, income, slug },
      country: { id: country, name: countryNames.of(country.toUpperCase()) },
      region: { id: region },
      topics: [{ id: topic }],
      images: Object.fromEntries(
        ['cropped80', 'cropped180', 'cropped360', 'cropped640', 'full512', 'full2048'].map((format) => [
          format,
          `${base}photos/${number}/${topic}/${format}.svg`,
        ]),
      ),
    }))
}

function draw(number: number, topic: string, format: string, width: number): string {
  // Cropped photos show the middle square of the scene. Whole ones keep its 3 to 2, so a width of
  // 512 gives a height of 341.
  const box = format === 'cropped' ? '80 0 320 320' : '0 0 480 320'
  const height = format === 'cropped' ? width : Math.round((width * 2) / 3)
  // 67 and 360 have no common divisor, so the sixty numbers get sixty different hues.
  const hue = (number * 67) % 360
  const skin = `hsl(25 45% ${30 + ((number * 13) % 50)}%)`
  const person = (x: number, size: number) =>
    `<g transform="translate(${x} 250) scale(${size})" fill="hsl(${hue + x} 60% 45%)"><path d="M-30 0v-50a30 30 0 0 1 60 0V0z"/><circle cy="-98" r="24" fill="${skin}"/></g>`
  // What comes later in the SVG lies in front, so the smallest person is drawn last.
  const middle =
    topic === 'families' ? person(180, 1.2) + person(300, 1.1) + person(240, 0.8) : picture(topic)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box}">
<path d="M0 0h480v320H0z" fill="hsl(${hue} 45% 78%)"/><path d="M0 220h480v100H0z" fill="hsl(${hue + 30} 30% 55%)"/>${middle}
<text x="240" y="56" text-anchor="middle" font-family="sans-serif" font-size="34" fill="#333">${number} ${topic}</text></svg>`
}

/** The picture that the page shows for it; the colours of some are left open. */
const picture = (topic: string) =>
  readFileSync(join(import.meta.dirname, `../images/things/${topic}.svg`), 'utf8')
    .replace(/^[^]*<svg.*?(viewBox=".*?").*?>/, '<svg x="165" y="80" width="150" height="150" $1>')
    .replace(/&\w+;/g, 'sienna')
