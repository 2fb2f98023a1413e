// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { onPause } from './pauses'

const point = (type: string, buttons: number) => window.dispatchEvent(new PointerEvent(type, { buttons }))
const type = () => window.dispatchEvent(new KeyboardEvent('keydown'))

it('waits until the child rests, and for some time after the last save', () => {
  vi.useFakeTimers()
  const save = vi.fn()
  const savesAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000)
    return save.mock.calls.length
  }
  onPause(save)
  expect(savesAfter(100)).toBe(0) // she has done nothing yet

  type()
  expect(savesAfter(1)).toBe(0)
  type()
  expect([savesAfter(1.9), savesAfter(0.2)]).toEqual([0, 1])

  type()
  expect([savesAfter(27), savesAfter(4)]).toEqual([1, 2])

  point('pointerdown', 1)
  expect(savesAfter(60)).toBe(2) // a stroke is being drawn, however slowly
  point('pointerup', 0)
  expect(savesAfter(3)).toBe(3)
})
