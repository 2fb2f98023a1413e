import type { Surface } from 'vorla-web/kit/surface'
import { noteOf, stringsOf, type HeardNote } from './notes'
import { strongest } from './saved'
import { edges, square, tuningOf, type Scope } from './scope'
import { hertzPerBin, loudestTone, sampleRate, spectrumOf } from './spectrum'

/** One for each string of an instrument, and a paler one for its harmonics. */
export const stringColours = [
  ['#B20008', '#b54e52'],
  ['#00588C', '#4a7187'],
  ['#F8E800', '#d4cc63'],
  ['#7F00BF', '#a568c4'],
  ['#4BFF3A', '#89ed80'],
  ['#FFA109', '#edbd6f'],
  ['#00A0FF', '#8ac8ed'],
  ['#BCCEFF', '#d7e0f7'],
  ['#008009', '#558558'],
  ['#F8E800', '#f2ed9b'],
  ['#AC32FF', '#d4a4f5'],
  ['#FFFFFF', '#e6e3e3'],
] as const

/** How a note is written that is in tune, a little too low or high, or much. */
const readings: Record<HeardNote['off'], [sign: string, colour: string]> = {
  [-2]: ['♭', 'red'],
  [-1]: ['♭', 'yellow'],
  0: ['', 'white'],
  1: ['#', 'yellow'],
  2: ['#', 'red'],
}

export type NameNote = (heard: HeardNote) => string

/** The grid, and what the microphone has heard, if anything. Gives the note that is written there, or "". */
export function drawScope(
  surface: Surface,
  scope: Scope,
  samples: readonly number[] | null,
  name: NameNote,
): string {
  const { context, width, height } = surface
  context.fillStyle = 'black'
  context.fillRect(0, 0, width, height)
  context.fillStyle = 'grey'
  for (let x = 0; x < width; x += square) context.fillRect(x, 0, 1, height)
  for (let y = 0; y < height; y += square) context.fillRect(0, y, width, 1)
  if (scope.view === 'time') {
    if (samples) drawWave(surface, scope, samples)
    return ''
  }
  const spectrum = samples && spectrumOf(samples)
  drawStrings(surface, scope)
  if (scope.line) drawMark(surface, scope, tuningOf(scope), 'red')
  if (spectrum) drawTones(surface, scope, spectrum)
  return spectrum && scope.line ? writeNote(surface, scope, spectrum, name) : ''
}

function drawWave(surface: Surface, scope: Scope, samples: readonly number[]) {
  const { width, height } = surface
  const step = square / (scope.timeDivision * sampleRate)
  const start = firstCrossing(samples, edges[scope.edge]!)
  const up = ((scope.upsideDown ? -1 : 1) * scope.amplitude) / 10
  const points: Point[] = []
  for (let at = Math.floor(start); at < samples.length; at++) {
    const x = (at - start) * step
    points.push([x, (height / 2) * (1 - up * samples[at]!)])
    if (x > width) break
  }
  drawTrace(surface, points)
}

/** Where the sound first goes through silence, also between two samples: so a steady tone stands still. */
export function firstCrossing(samples: readonly number[], edge: (typeof edges)[number]): number {
  if (edge === 'none') return 0
  const up = edge === 'rising' ? 1 : -1
  const after = samples.findIndex((sample, at) => at > 0 && up * sample > 0 && up * samples[at - 1]! <= 0)
  if (after < 0) return 0
  const [before, behind] = [Math.abs(samples[after - 1]!), Math.abs(samples[after]!)]
  return after - 1 + before / (before + behind)
}

const placeOf = (frequency: number, { toneDivision }: Scope) => (frequency / toneDivision) * square

function drawTones(surface: Surface, scope: Scope, spectrum: readonly number[]) {
  const { width, height } = surface
  const floor = height / 1.01
  const points: Point[] = []
  for (let bin = 0; bin < spectrum.length; bin++) {
    const x = placeOf(bin * hertzPerBin, scope)
    const strength = (spectrum[bin]! / strongest) * (scope.amplitude / 10)
    points.push([x, floor - strength * (2 * height - floor)])
    if (x > width) break
  }
  drawTrace(surface, points)
}

type Point = [x: number, y: number]

function drawTrace({ context }: Surface, points: Point[]) {
  context.beginPath()
  for (const [x, y] of points) context.lineTo(x, y)
  context.strokeStyle = 'red'
  context.lineWidth = 3
  context.lineJoin = 'round'
  context.stroke()
}

/** A bar that stands at a frequency; `below` the top edge. */
function drawMark({ context, height }: Surface, scope: Scope, frequency: number, colour: string, below = 0) {
  context.fillStyle = colour
  context.fillRect(placeOf(frequency, scope) - 1, below, 2, height - below)
}

function drawStrings(surface: Surface, scope: Scope) {
  const { instrument, string, harmonics } = scope
  if (instrument === 'none') return
  stringsOf(instrument).forEach(({ frequency }, place) => {
    if (string >= 0 && string !== place) return
    const [colour, paler] = stringColours[place]!
    drawMark(surface, scope, frequency, colour)
    if (!harmonics) return
    for (const times of [2, 3, 4]) drawMark(surface, scope, times * frequency, paler, (times - 1) * square)
  })
}

/** Beside the button that leaves the full screen. */
function writeNote({ context, width }: Surface, scope: Scope, spectrum: readonly number[], name: NameNote) {
  const frequency = loudestTone(spectrum, (width / square) * scope.toneDivision)
  const heard = frequency === null ? null : noteOf(frequency)
  if (!heard) return ''
  const [sign, colour] = readings[heard.off]
  const written = `${sign} ${name(heard)} ${sign}`.trim()
  context.fillStyle = colour
  context.font = `bold 32px ${getComputedStyle(document.body).fontFamily}`
  context.textAlign = 'right'
  context.fillText(written, width - 70, 42)
  return written
}
