import { geoCircle, geoPath, type GeoPermissibleObjects } from 'd3-geo'
import type { Surface } from 'vorla-web/kit/surface'
import catalogue from './catalogue.json'
import {
  skyAbove,
  wanderersSeenFrom,
  type Direction,
  type Spot,
  type StarPlace,
  type Wanderer,
} from './heaven'
import { labelWriter } from './labels'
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

/** The sky above a spot at a moment. */
export function drawSky(
  { context, width, height }: Surface,
  { spot, view, figures, starNames }: Outlook,
  date: Date,
  words: Words,
): void {
  const projection = projectionOf(view, spot.latitude, { width, height })
  const look = skyAbove(spot, date)
  const scale = Math.min(1.3, Math.max(0.75, Math.min(width, height) / 700))

  const path = geoPath(projection, context)
  function fill(shape: GeoPermissibleObjects, colour: string) {
    context.beginPath()
    path(shape)
    context.fillStyle = colour
    context.fill()
  }

  let seen: [number, number] | null
  const nothing = () => {}
  const eye = projection.stream({
    point: (x, y) => (seen = [x, y]),
    lineStart: nothing,
    lineEnd: nothing,
    polygonStart: nothing,
    polygonEnd: nothing,
  })
  /** Nothing for what lies outside the picture. */
  function pointAt([azimuth, altitude]: Direction) {
    seen = null
    eye.point(azimuth, altitude)
    return seen as [number, number] | null
  }
  function dot(direction: Direction, radius: number, colour: string) {
    const point = direction[1] > 0 && pointAt(direction)
    if (!point) return
    context.beginPath()
    context.arc(...point, radius * scale, 0, 2 * Math.PI)
    context.fillStyle = colour
    context.fill()
  }

  fill({ type: 'Sphere' }, colours.sky)
  if (figures) {
    const coordinates = catalogue.lines.map((line) =>
      line.map((place) => look(place as unknown as StarPlace)),
    )
    context.beginPath()
    path({ type: 'MultiLineString', coordinates })
    context.strokeStyle = colours.lines
    context.lineWidth = 1.2 * scale
    context.stroke()
  }
  for (const [right, up, faintness, redness] of catalogue.stars as [number, number, number, number][]) {
    const colour = glow.find(([most]) => redness <= most)![1]
    dot(look([right, up]), Math.max(0.5, 4.6 - 0.95 * faintness), colour)
  }
  const wanderers = wanderersSeenFrom(spot, date).map(({ name, place }) => ({ name, direction: look(place) }))
  for (const { name, direction } of wanderers) dot(direction, sizes[name] ?? usualSize, colours.wanderers)
  fill(ground, colours.ground)

  // What matters most comes first: later words stay away where there is no room.
  const write = labelWriter(context, { width, height }, scale)
  for (const [quarter, letter] of [...words.compass].entries()) {
    const point = pointAt([quarter * 90, compassAltitude(view)])
    if (point) write(letter, point, { colour: colours.words, size: 22, bold: true })
  }
  for (const { name, direction } of wanderers) {
    const point = direction[1] > 0 && pointAt(direction)
    const beside = (sizes[name] ?? usualSize) + 5
    if (point) write(words.wanderer(name), point, { colour: colours.wanderers, size: 15, bold: true, beside })
  }
  const writeAll = (list: typeof catalogue.constellations, look_: Parameters<typeof write>[2]) => {
    for (const { names, place } of list) {
      const direction = look(place as unknown as StarPlace)
      const point = direction[1] > 0 && pointAt(direction)
      const name = (names as Record<string, string>)[words.language] ?? names.en
      if (point) write(name, point, look_)
    }
  }
  if (starNames) writeAll(catalogue.starNames, { colour: colours.words, size: 14, beside: 7 })
  if (figures) writeAll(catalogue.constellations, { colour: colours.figures, size: 14 })
}
