import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { isSlow } from 'vorla-web/journal/pending'
import type { Machine } from './editor'
import { keepReady, projectIn } from './keeping'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('window', new EventTarget())
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/** A machine whose projects are numbered, in place of the data URLs that a browser makes of them. */
function machine() {
  const listeners: Record<string, () => void> = {}
  const saveProjectSb3 = vi.fn(async () => new Blob([`${saveProjectSb3.mock.calls.length}`]))
  const fake: Machine = {
    loadProject: async () => {},
    saveProjectSb3,
    quit: vi.fn(),
    start: vi.fn(),
    on: (event, listener) => void (listeners[event] = listener),
  }
  return { fake, saveProjectSb3, tell: (event: string) => listeners[event]!() }
}

/** Whether the page waits after a stop until everything is stored. */
let closing = false
vi.mock('vorla-web/activity/stop', () => ({ isClosing: () => closing }))
vi.mock('vorla-web/kit/files', () => ({ dataUrlOf: (project: Blob) => project.text() }))

it('has a changed project ready before the window is closed', async () => {
  const { fake, tell } = machine()
  const ready = keepReady(fake, 'stored')
  expect(ready(false)).toBe('stored')
  tell('PROJECT_CHANGED')
  expect(ready(true)).toBe('stored')
  await vi.advanceTimersByTimeAsync(1000)
  expect(ready(true)).toBe('1')
  expect(ready(false)).toBe('1')
})

it('packs at a stop what has changed a moment ago, or is still moving', async () => {
  const { fake, tell } = machine()
  const ready = keepReady(fake, 'stored')
  tell('PROJECT_CHANGED')
  expect(await ready(false)).toBe('1')
  expect(ready(false)).toBe('1')
  tell('PROJECT_RUN_START')
  expect(await ready(false)).toBe('2')
  expect(await ready(false)).toBe('3')
})

it('packs a state once, also when an older one is ready before it', async () => {
  const { fake, saveProjectSb3, tell } = machine()
  const ready = keepReady(fake, 'stored')
  tell('PROJECT_CHANGED')
  const older = ready(false)
  tell('PROJECT_CHANGED')
  let finish!: (project: Blob) => void
  saveProjectSb3.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)))
  const newer = ready(false)
  await older
  expect(ready(false)).toBe(newer)
  finish(new Blob(['newer']))
  expect(await newer).toBe('newer')
})

it('has Stop wait for a project with songs, and holds its program still until she goes on', async () => {
  const { fake, tell } = machine()
  const ready = keepReady(fake, 'stored')
  const stop = () => {
    window.dispatchEvent(new Event('activityStop'))
    return ready(false)
  }
  tell('PROJECT_RUN_START')
  const packed = stop()
  expect([vi.mocked(fake.quit).mock.calls.length, isSlow()]).toEqual([1, true])
  closing = true
  window.dispatchEvent(new Event('pointerdown')) // she grows impatient
  expect(await packed).toBe('1')
  await vi.advanceTimersByTimeAsync(1000)
  expect([isSlow(), stop()]).toEqual([false, '1'])
  closing = false
  window.dispatchEvent(new Event('pointerdown'))
  expect(fake.start).toHaveBeenCalledOnce()
  expect(await stop()).toBe('2')
})

it('refuses to keep an empty project', async () => {
  const { fake, saveProjectSb3 } = machine()
  saveProjectSb3.mockResolvedValue(new Blob([]))
  await expect(keepReady(fake)(false)).rejects.toThrow('empty')
})

it.each([null, '', 'https://example.org/project.sb3', 'data:application/zip;base64,', '{"a":1}'])(
  'takes %j for no project',
  (text) => expect(projectIn(text)).rejects.toThrow('no project'),
)
