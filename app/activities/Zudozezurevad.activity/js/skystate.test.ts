/*
 * Checks that a stored sky opens unchanged and that unusable parts fall back.
 */
import { expect, it } from 'vitest'
import { newSky, skyFrom } from './skystate'

it('opens a stored sky, with the usual place and view for those that are none', () => {
  const sky = [false, true, '20.5937,78.9629', 'polar']
  expect(skyFrom(sky)).toEqual(sky)
  // 91 is past the pole, and constructor is inherited, not a view.
  for (const place of ['', '12', '91,0', 'a,b', ',', '1,2,3', null])
    expect(skyFrom([true, false, place, 'constructor'])).toEqual(newSky)
  expect(() => skyFrom('polar')).toThrow()
})
