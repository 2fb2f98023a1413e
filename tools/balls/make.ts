/**
 * Makes the balls, backgrounds and sounds of DozezadaRuzozu.
 *
 *     apt-get install fluidsynth musescore-general-soundfont-small sox libsox-fmt-mp3
 *     npx tsx tools/balls/make.ts
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { emoji } from '../icons/emoji'
import { mp3, played } from '../sounds/score'
import { beach, clouds, meadow, parquet } from './places'

const home = join(import.meta.dirname, '../../app/activities/DozezadaRuzozu.activity')

/**
 * Drops the outer svg element, so that the shapes can stand inside another drawing and take its
 * coordinates.
 */
const shape = (name: string) => emoji(name).replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')

/** On the emojis' grid of 32 × 32, in which a ball has a radius of 14. */
const balls: Record<string, string> = {
  soccerball: `<circle cx="16" cy="16" r="13.8" fill="#9AA0A6"/>${shape('soccer-ball')}`,
  basketball: shape('basketball'),
  rugbyball: `<g transform="rotate(-45 16 16)"><ellipse cx="16" cy="16" rx="15" ry="9.4" fill="#B5612F"/>
    <path fill="#D08450" d="M1 16a15 9.4 0 0 1 30 0a15 6 0 0 0-30 0z"/>
    <path stroke="#FFFFFF" stroke-width="2" stroke-linecap="round" d="M7.4 9.4q-2 6.6 0 13.2M24.6 9.4q2 6.6 0 13.2M11.5 15.5h9M13 13.8v3.4M16 13.8v3.4M19 13.8v3.4" fill="none"/></g>`,
  feather: shape('feather'),
  beachball: `<circle cx="16" cy="16" r="14" fill="#F8F8F8"/>
    <path fill="#F8312F" d="M12 9.5C14 4.5 18 2.3 20.6 2.8A14 14 0 0 1 28.5 9.7C24 7.6 17 7.5 12 9.5z"/>
    <path fill="#00A6ED" d="M12 9.5C19 12.5 24.5 19 26 25.8A14 14 0 0 1 17.8 29.9C18.5 22 16.5 15 12 9.5z"/>
    <path fill="#FCD53F" d="M12 9.5C13.5 16 12 24.5 8.9 28.1A14 14 0 0 1 2.2 18.5C3.5 14.5 7.5 11 12 9.5z"/>
    <circle cx="12" cy="9.5" r="2.2" fill="#E6E6E6"/>`,
  bowlingball: `<circle cx="16" cy="16" r="14" fill="#3D4FA8"/>
    <path fill="#5C70D6" d="M16 2a14 14 0 1 0 11.5 22A14 14 0 0 1 16 2z" opacity="0.5"/>
    <g fill="#151C45"><circle cx="14" cy="8.5" r="1.9"/><circle cx="19.5" cy="8" r="1.9"/><circle cx="17.3" cy="13.5" r="2.1"/></g>`,
}

/**
 * The keys become file names, as in feather_background.png, whatever the drawing itself is called.
 */
const backgrounds = { grass: meadow, feather: clouds, parquet, beach }

/** A ball with its label above it; the page writes the fraction there. */
const picture = (
  ball: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="80" height="120" viewBox="0 0 80 120">
<rect width="80" height="35" rx="10" fill="#fff"/>
<g transform="translate(40 80) scale(${(40 / 14).toFixed(4)}) translate(-16 -16)">${ball}</g>
</svg>
`

/**
 * MIDI programs count from 0 here, so this is the thirteenth in the General MIDI list.
 */
const marimba = 12

/** Two short notes, as loud as the spoken words of other activities. */
function sound(...pitches: [number, number]): Buffer {
  // The second note starts at 130, while the first sounds until 300: they overlap by 170, and the
  // pair ends at 430.
  const notes = pitches.map((pitch, index) => ({
    start: index * 130,
    end: index * 130 + 300,
    pitch,
    loudness: 90,
    program: marimba,
  }))
  return mp3(played(notes, 0.6), -4, 'fade', 0, 0.6, 0.2)
}

for (const folder of ['images', 'audio']) mkdirSync(join(home, folder), { recursive: true })
// In each picture the ball's centre moves from (16, 16) to (40, 80) and its radius grows from 14
// to 40. It then reaches from 40 to 120 in height, clear of the label, which ends at 35.
for (const [name, ball] of Object.entries(balls))
  writeFileSync(join(home, `images/${name}.svg`), picture(ball))
for (const [name, place] of Object.entries(backgrounds)) {
  // The places are drawn on 1600 × 1000, so this width keeps one pixel for each unit.
  const png = new Resvg(place, { fitTo: { mode: 'width', value: 1600 } }).render().asPng()
  writeFileSync(join(home, `images/${name}_background.png`), png)
}
// The pitches are MIDI numbers: success rises from 76 to 83, failure falls from 67 to 62.
writeFileSync(join(home, 'audio/success.mp3'), sound(76, 83))
writeFileSync(join(home, 'audio/fail.mp3'), sound(67, 62))
