/*
 * Draws the sky above a spot on a canvas: places among the stars become directions through
 * skyAbove(), and the sheet lays those flat. The order matters. Lines, stars and planets come
 * first, and the ground over them hides what is below the horizon. Then the discs of the planets
 * are kept free and the words follow, compass and planets before stars and figures, since a word
 * is dropped where the room is taken.
 */
import { geoCircle } from 'd3-geo'
import type { Surface } from 'vorla-web/kit/surface'
import { catalogue } from './catalogue'
import { skyAbove, wanderersSeenFrom, type Direction, type Spot, type Wanderer } from './heaven'
import { skySheet, type Lettering } from './sheet'
import { compassAltitude, projectionOf, type ViewName } from './views'

export interface Outlook {
  spot: Spot
  view: ViewName
  /** Lines between the stars, with the names of what they draw. */
  figures: boolean
  starNames: boolean
}

export interface Words {
  language: string
  /** North, east, south and west, a letter each. */
  compass: string
  wanderer(name: Wanderer): string
}

const colours = {
  sky: '#0B1638',
  ground: '#24352B',
  lines: '#4F69AE',
  figures: '#A9BDF0',
  wanderers: '#FFD966',
  words: '#FFFFFF',
}

/** How red a star is, as astronomers count it, and its colour up to there. */
const glow: [redness: number, colour: string][] = [
  [0, '#C4D4FF'],
  [0.4, '#F4F6FF'],
  [0.9, '#FFF1D8'],
  [1.4, '#FFD9A8'],
  [Infinity, '#FFBE8A'],
]

/** Radius of their discs; the others have the usual one. */
const sizes: Partial<Record<Wanderer, number>> = { Sun: 12, Moon: 10, Uranus: 2.5, Neptune: 2.5 }
const usualSize = 4.5

/** Everything below the horizon. */
const ground = geoCircle().center([0, -90]).radius(90)()

const hasRisen = ({ direction: [, altitude] }: { direction: Direction }) => altitude > 0

/** The sky above a spot at a moment. */
export function drawSky(surface: Surface, outlook: Outlook, date: Date, words: Words): void {
  const { spot, view, figures, starNames } = outlook
  const look = skyAbove(spot, date)
  const sheet = skySheet(surface, projectionOf(view, spot.latitude, surface))
  const wanderers = wanderersSeenFrom(spot, date)
    .map(({ name, place }) => ({ name, direction: look(place), size: sizes[name] ?? usualSize }))
    .filter(hasRisen)

  sheet.fill({ type: 'Sphere' }, colours.sky)
  if (figures) {
    // Not filtered by hasRisen, since a line may cross the horizon; the ground covers the part
    // below.
    const lines = catalogue.lines.map((line) => line.map(look))
    sheet.lines(lines, colours.lines)
  }
  for (const [right, up, faintness, redness] of catalogue.stars) {
    const direction = look([right, up])
    if (!hasRisen({ direction })) continue
    // The first limit not exceeded gives the colour, for 0.5 that of 0.9; Infinity makes sure
    // there is one.
    const colour = glow.find(([most]) => redness <= most)![1]
    // A star of faintness 1 gets a radius of 3.65; from about 4.3 on the radius stays at 0.5, or
    // it would shrink below nothing.
    sheet.dot(direction, Math.max(0.5, 4.6 - 0.95 * faintness), colour)
  }
  for (const { direction, size } of wanderers) sheet.dot(direction, size, colours.wanderers)
  sheet.fill(ground, colours.ground)

  // All discs before any word, so that no name lands on another planet.
  for (const { direction, size } of wanderers) sheet.keepFree(direction, size)
  // Quarters count from north to the east, as azimuths do: the third letter, south, stands at 180.
  for (const [quarter, letter] of [...words.compass].entries())
    sheet.write(letter, [quarter * 90, compassAltitude(view)], {
      colour: colours.words,
      size: 22,
      bold: true,
    })
  for (const { name, direction, size } of wanderers) {
    const lettering = { colour: colours.wanderers, size: 15, bold: true, beside: size + 5, needed: true }
    sheet.write(words.wanderer(name), direction, lettering)
  }
  // Falls back to English where a language has no name. The lists come with the best first, so
  // those get the room.
  const writeAll = (list: typeof catalogue.starNames, lettering: Lettering) =>
    list
      .map(({ names, place }) => ({ name: names[words.language] ?? names.en, direction: look(place) }))
      .filter(hasRisen)
      .forEach(({ name, direction }) => sheet.write(name, direction, lettering))
  if (starNames) writeAll(catalogue.starNames, { colour: colours.words, size: 14, beside: 7 })
  if (figures) writeAll(catalogue.constellations, { colour: colours.figures, size: 14 })
}
