/**
 * Makes what Moon shows: the photograph, and the almanac of its phases and eclipses.
 *
 *     apt-get install ffmpeg stellarium-data
 *     npx tsx tools/moon/make.ts
 */
import { execFileSync } from 'node:child_process'
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import {
  EclipseKind,
  NextGlobalSolarEclipse,
  NextLunarEclipse,
  NextMoonQuarter,
  SearchGlobalSolarEclipse,
  SearchLunarEclipse,
  SearchMoonQuarter,
  type AstroTime,
} from 'astronomy-engine'
import { nearSide } from './nearside'

const home = join(import.meta.dirname, '../../app/activities/Moon.activity')
const map = process.argv[2] ?? '/usr/share/stellarium/textures/moon_4k.jpg'
const first = new Date('2025-01-01T00:00Z')
const end = new Date('2061-01-01T00:00Z')

/** Everything from one search to the next, up to the end. */
function* all<T>(found: T, next: (last: T) => T, time: (found: T) => AstroTime) {
  for (; time(found).date < end; found = next(found)) yield found
}

const toTheMinute = ({ date }: AstroTime) =>
  `${new Date(Math.round(date.getTime() / 60_000) * 60_000).toISOString().slice(0, 16)}Z`

function almanac() {
  const quarters = [...all(SearchMoonQuarter(first), NextMoonQuarter, ({ time }) => time)]
  const instants = (wanted: number) =>
    quarters.filter(({ quarter }) => quarter === wanted).map(({ time }) => toTheMinute(time))
  const lunar = all(
    SearchLunarEclipse(first),
    ({ peak }) => NextLunarEclipse(peak),
    ({ peak }) => peak,
  )
  const solar = all(
    SearchGlobalSolarEclipse(first),
    ({ peak }) => NextGlobalSolarEclipse(peak),
    ({ peak }) => peak,
  )
  return {
    newMoon: instants(0),
    firstQuarter: instants(1),
    fullMoon: instants(2),
    lastQuarter: instants(3),
    // Nobody sees it when the moon only passes through the half-shadow.
    lunarEclipse: [...lunar]
      .filter(({ kind }) => kind !== EclipseKind.Penumbral)
      .map(({ peak }) => toTheMinute(peak)),
    solarEclipse: [...solar].map(({ peak }) => toTheMinute(peak)),
  }
}

const ffmpeg = (input: Buffer, ...options: string[]) =>
  execFileSync('ffmpeg', ['-loglevel', 'error', ...options, '-'], { input, maxBuffer: 2 ** 28 })

/** The moon is as dark as a road, but at night it shines. */
const brighter = 'colorlevels=rimax=0.82:gimax=0.82:bimax=0.82'

function photograph(size: number) {
  const [width, height] = [4096, 2048]
  const pixels = ffmpeg(Buffer.alloc(0), '-i', map, '-f', 'rawvideo', '-pix_fmt', 'rgb24')
  const disc = nearSide({ width, height, pixels }, size)
  const raw = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${size}x${size}`, '-i', '-']
  // Browsers jumble the slices that several threads make.
  return ffmpeg(disc, ...raw, '-vf', brighter, '-threads', '1', '-f', 'mjpeg', '-q:v', '3')
}

writeFileSync(join(home, 'js/almanac.json'), `${JSON.stringify(almanac(), null, 2)}\n`)
writeFileSync(join(home, 'images/moon.jpg'), photograph(1000))
