/*
 * Feeds made-up touches to the listeners and gathers the turns that they report. The touches of
 * each case begin in order, then one finger is lifted. A second finger that comes down later has
 * to cancel the swipe already begun.
 */
import { expect, test } from 'vitest'
import { followSwipes, type Way } from './swipes'

const at = (screenX: number, screenY = 0) => ({ screenX, screenY })

// Going up the page, the finger moves 100 sideways but 200 upwards, so nothing turns.
test.each<[what: string, starts: ReturnType<typeof at>[][], end: ReturnType<typeof at>, turns: Way[]]>([
  ['to the left', [[at(300)]], at(200), ['next']],
  ['to the right', [[at(300)]], at(400, 50), ['previous']],
  ['a touch that trembles', [[at(300)]], at(320), []],
  ['up the page', [[at(300, 500)]], at(200, 300), []],
  ['two fingers that spread', [[at(300)], [at(300), at(400)]], at(200), []],
])('%s', (_, starts, end, turns) => {
  const turned: Way[] = []
  const { touchstart, touchend } = followSwipes((way) => turned.push(way))
  for (const touches of starts) touchstart({ touches } as unknown as TouchEvent)
  touchend({ changedTouches: [end] } as unknown as TouchEvent)
  expect(turned).toEqual(turns)
})
