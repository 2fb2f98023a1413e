/*
 * Checks the icons as they lie in the app folder: their form, whether the generated ones are up to
 * date, and the colours of the activities on a new home. The list of icons is read while the
 * module loads, because each file becomes a test of its own. The faces are worked out once and
 * shared by the two tests on colour.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { describe, expect, it } from 'vitest'
import { activityList } from '../vite/activities'
import { pairs } from './pairs'
import { pictures } from './tables'

const app = join(import.meta.dirname, '../../app')
/** They lie among the icons, but are models of handwriting, as large as their strokes, or pictures of blocks. */
const others = /Duravede\.activity[/\\]icons[/\\](lower|upper|number|figure)-|blocks-media/
const icons = readdirSync(app, { recursive: true, encoding: 'utf8' }).filter(
  (file) => /(^|[/\\])(icons|activity)[/\\].*\.svg$/.test(file) && !others.test(file),
)

it.each(icons)('%s can be shown, coloured and referred to', (file) => {
  const text = readFileSync(join(app, file), 'utf8')
  expect(text).toMatch(
    /<!DOCTYPE svg \[\s*<!ENTITY stroke_color "#[\dA-F]{6}">\s*<!ENTITY fill_color "#[\dA-F]{6}">\s*\]>/i,
  )
  expect(text).toMatch(/<svg [^>]*id="icon" width="55" height="55" viewBox="0 0 55 55">/)
  expect(text).toContain('var(--stroke-color,&stroke_color;)')
  expect(text).toContain('var(--fill-color,&fill_color;)')
  // Counts opening tags, so a second `<svg` nested inside the first fails.
  expect(text.match(/<svg\b/g), 'no picture in the picture').toHaveLength(1)
})

it('has drawn every table anew after its last change', () => {
  const old = [...pictures(app)].filter(({ file, text }) => readFileSync(file, 'utf8') !== text)
  expect(
    old.map(({ file }) => file),
    'run: npx tsx tools/icons/make.ts',
  ).toEqual([])
})

describe('a new child’s home', () => {
  const faces = activityList(app, true).map(({ directory, icon, favorite }) => {
    // The stroke in the file is the only link to a pair: it must equal the pair's stroke exactly,
    // upper and lower case included. A face in the neutral grey `#7C838A` matches none and gets
    // `undefined`.
    const [, stroke] = /stroke_color "(.+?)"/.exec(readFileSync(join(app, directory, icon), 'utf8'))!
    return {
      directory,
      favorite,
      pair: Object.entries(pairs).find(([, pair]) => pair.stroke === stroke)?.[0],
    }
  })

  it('shows every activity in colour', () => {
    const grey = faces.filter(({ pair }) => !pair).map(({ directory }) => directory)
    expect(grey, 'give "activity/activity-icon" its pair: tools/icons/README.md names it').toEqual([])
  })

  it('has no two neighbours alike in its ring', () => {
    const ring = faces.filter(({ favorite }) => favorite)
    // For place 0, `at(-1)` gives the last favourite, so the ring is closed and its two ends count
    // as neighbours. Two faces without a pair are alike as well.
    const alike = ring.filter(({ pair }, place) => pair === ring.at(place - 1)!.pair)
    expect(alike.map(({ directory, pair }) => `${directory}: ${pair}`)).toEqual([])
  })
})
