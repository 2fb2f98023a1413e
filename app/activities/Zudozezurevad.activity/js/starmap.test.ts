// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import type { Surface } from 'vorla-web/kit/surface'
import { skyAbove, wanderersSeenFrom } from './heaven'
import { drawSky } from './starmap'

/** What is written on a sheet that nobody sees. */
function written(width: number, height: number, draw: (surface: Surface) => void): string[] {
  const words: string[] = []
  // Stands in for the canvas context: what was set, such as the font, is read back, and any other
  // name gives a function that draws nothing.
  const context = new Proxy({} as Record<string, unknown>, {
    get: (own, name) =>
      own[name as string] ??
      ((...values: unknown[]) => {
        if (name === 'fillText') words.push(values[0] as string)
        // Each character counts as 9 wide whatever the font, so Jupiter takes 63; the sheet needs
        // a width to find room.
        if (name === 'measureText') return { width: (values[0] as string).length * 9 }
      }),
  })
  draw({ context: context as never, width, height } as unknown as Surface)
  return words
}

it.each([
  ['a computer', 1280, 745],
  ['a phone held sideways', 844, 335],
])('writes a name at each planet that has risen, on evenings all year round, on %s', (_, width, height) => {
  const spot = { latitude: 46.2, longitude: 2.2 }
  // Every fifth evening at 20:00 UTC: days beyond January carry over, so the last, day 361, is 27
  // December.
  const nameless = Array.from({ length: 73 }, (_, day) => {
    const date = new Date(Date.UTC(2027, 0, 1 + 5 * day, 20))
    const outlook = { spot, view: 'stereo', figures: false, starNames: false } as const
    const words = written(width, height, (surface) =>
      drawSky(surface, outlook, date, { language: 'en', compass: 'NESW', wanderer: (name) => name }),
    )
    const look = skyAbove(spot, date)
    // The same bound as in drawSky(), which leaves out what hasn't risen.
    const risen = wanderersSeenFrom(spot, date).filter(({ place }) => look(place)[1] > 0)
    return risen.map(({ name }) => name).filter((name) => !words.includes(name))
  })
  // Compares the missing names themselves, so a failure tells which planets had none.
  expect(nameless.flat()).toEqual([])
})
