// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { followPointer, type Stroke } from './pointer'

/** What a page hears of a hand that presses, moves so far, and lets go. */
function heard(pointerType: string, way: number, taps: boolean, isHeldBack = false): string[] {
  const page = document.createElement('div')
  const calls: string[] = []
  const note = (call: keyof Stroke) => () => void calls.push(call)
  followPointer(page, { ...(taps && { tap: note('tap') }), drag: note('drag'), release: note('release') })
  for (const [type, clientX] of [
    ['down', 0],
    ['move', way],
    ['up', way],
  ] as const) {
    page.dispatchEvent(new PointerEvent(`pointer${type}`, { pointerType, pointerId: 1, clientX }))
    if (type === 'down' && !isHeldBack) page.dispatchEvent(new MouseEvent('mousedown'))
  }
  return calls
}

it.each([
  ['touch', 11, true, ['tap', 'release']],
  ['touch', 12, true, ['drag', 'release']],
  ['mouse', 4, true, ['tap', 'release']],
  ['mouse', 5, true, ['drag', 'release']],
  ['touch', 1, false, ['drag', 'release']], // a pen would lose its first pixels
  ['pen', 1, false, ['drag', 'release']],
])('hands tremble: %s, %i pixels, with taps: %s', (hand, way, taps, calls) => {
  expect(heard(hand, way, taps)).toEqual(calls)
})

it('a mouse’s press that is held back counts only as a stroke', () => {
  expect(heard('mouse', 4, true, true)).toEqual([])
  expect(heard('mouse', 5, true, true)).toEqual(['drag', 'release'])
})
