import { beforeEach, expect, it, vi } from 'vitest'
import { hush, play, playing } from './voice'

const player = vi.hoisted(() => ({
  play: vi.fn(),
  pause: vi.fn(),
  time: 0,
  onEnded: null as null | (() => void),
}))
vi.mock('vorla-web/kit/sound', () => ({ soundPlayer: () => player }))
vi.stubGlobal('window', globalThis)
vi.useFakeTimers()
beforeEach(hush)

it('tells who speaks, and when she has finished', () => {
  const done = vi.fn()
  play('audio/lion', done)
  expect(player.play).toHaveBeenLastCalledWith('audio/lion.mp3')
  expect(playing.value).toBe('audio/lion')
  player.onEnded!()
  expect(playing.value).toBeNull()
  expect(done).toHaveBeenCalledOnce()
})

it('goes on after a card without a voice, unless something else was pressed meanwhile', () => {
  const [silent, interrupted] = [vi.fn(), vi.fn()]
  play(null, silent)
  vi.runAllTimers()
  expect(silent).toHaveBeenCalledOnce()

  play(null, interrupted)
  play('audio/lion')
  vi.runAllTimers()
  player.onEnded!()
  expect(interrupted).not.toHaveBeenCalled()
})
