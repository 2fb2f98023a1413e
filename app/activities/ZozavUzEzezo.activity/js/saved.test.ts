/*
 * Checks that a picture survives the way through JSON, and that reading replaces what it can't use
 * rather than failing, unless the region is missing.
 */
import { expect, it } from 'vitest'
import { painted, sea, unpainted } from './colours'
import { fromSaved, toSaved, type Picture } from './saved'

const picture: Picture = {
  region: 'Africa',
  mode: 'Tour',
  sea: 'rgb(0, 0, 0)',
  looks: new Map([
    ['Mali', painted('rgb(229, 32, 43)')],
    ['Togo', painted('RGBA(12,255,40,255)')],
    ['Chad', unpainted],
  ]),
  found: ['Togo'],
}

it('comes back from the journal as it was', () => {
  const stored = toSaved(picture, 'fr')
  // Chad isn't in found, so it is stored as still a candidate.
  expect(stored.features['Chad']).toEqual({
    candidate: true,
    stroke_color: 'rgba(200,200,200,1)',
    stroke_width: 1,
    fill_color: 'rgba(100,100,100,1)',
  })
  expect(fromSaved(JSON.parse(JSON.stringify(stored)))).toEqual(picture)
})

it('takes only colours and modes that there are, and needs a region', () => {
  const wrong = { fill_color: 'url(http://elsewhere)', stroke_color: 5 }
  // The last region wins, and 7 lies beyond the three modes.
  const read = fromSaved({ currents: ['Asia', 'Europe'], mode: 7, cmw_bg: '', features: { Mali: wrong } })
  expect(read).toEqual({
    region: 'Europe',
    mode: 'Coloring',
    sea,
    looks: new Map([['Mali', unpainted]]),
    found: [],
  })
  // Plain objects inherit toString, but only own keys of the boxes are regions.
  expect(() => fromSaved({ currents: ['toString'] })).toThrow()
})
