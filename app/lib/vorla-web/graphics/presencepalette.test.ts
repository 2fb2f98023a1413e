// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { PresenceClient } from '../presence'
import { PresencePalette } from './presencepalette'

it('tells once that the others are lost, however often a page has made its palette anew', () => {
  vi.useFakeTimers()
  const presence = new PresenceClient()
  const connected = vi.spyOn(presence, 'isConnected').mockReturnValue(true)
  for (const isLast of [false, false, true]) {
    const palette = new PresencePalette(document.createElement('button'), null, presence)
    palette.setShared(true)
    vi.advanceTimersByTime(2000)
    if (!isLast) palette.remove()
  }
  connected.mockReturnValue(false)
  vi.advanceTimersByTime(2000)
  expect(document.querySelectorAll('.notice')).toHaveLength(1)
})

it('stays shared while a slow line takes its time', () => {
  vi.useFakeTimers()
  const presence = new PresenceClient()
  const connecting = vi.spyOn(presence, 'isConnecting').mockReturnValue(true)
  const palette = new PresencePalette(document.createElement('button'), null, presence)
  const heading = palette.getPalette().querySelector('#private-text')!
  palette.share()
  vi.advanceTimersByTime(5000)
  expect(heading.textContent).toBe('Shared')
  connecting.mockReturnValue(false)
  vi.advanceTimersByTime(2000)
  expect(heading.textContent).toBe('Private')
})

it('lets her share who has found nobody where she wanted to join', () => {
  vi.useFakeTimers()
  const presence = new PresenceClient()
  const connected = vi.spyOn(presence, 'isConnected').mockReturnValue(true)
  const palette = new PresencePalette(document.createElement('button'), null, presence)
  palette.setShared(true)
  vi.advanceTimersByTime(2000)
  connected.mockReturnValue(false)
  palette.setShared(false)
  vi.advanceTimersByTime(2000)
  expect(palette.getPalette().querySelector<HTMLButtonElement>('#shared-button')!.disabled).toBe(false)
})
