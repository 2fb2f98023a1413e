import { expect, it, vi } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import type { SessionOptions } from 'vorla-web/kit/session'
import { empty } from './exerciser'
import { useSharing } from './sharing'

type Said = { content: { action: string } }

const room = vi.hoisted(() => ({
  sent: [] as string[],
  /** For those who have come while a lesson with photos is on its way. */
  welcome: null as (() => Said) | null,
  onShared: (_opened: boolean) => {},
  onUser: (_change: object) => {},
}))
vi.mock('vorla-web/activity/activity', () => ({ getDatastoreObject: () => ({}) }))
vi.mock('vorla-web/kit/session', () => ({
  shareSession(options: SessionOptions<object>) {
    Object.assign(room, options)
    return {
      id: 'class',
      owner: 'Ada',
      me: { networkId: 'Ada' },
      members() {},
      send: ({ content }: Said) => room.sent.push(content.action),
      welcome: (compose: () => Said) => (room.welcome = compose),
    }
  },
}))

it('a class that comes while a lesson with photos is on its way gets it together, with its evaluation', async () => {
  vi.stubGlobal('window', new EventTarget())
  vi.stubGlobal('sessionStorage', { getItem: () => null, removeItem() {} })
  const exercise = { id: 1, type: 'MCQ', title: 'My class', shared: true, scores: [], times: [] }
  const exerciser = shallowRef({ ...empty, exercises: [exercise as never] })
  const sharing = useSharing(exerciser, () => {})
  sharing.connect({} as PresencePalette)
  room.onShared(true)
  sharing.evaluate()
  await nextTick()
  room.sent = []

  for (const networkId of ['Bo', 'Cy', 'Di']) room.onUser({ user: { networkId }, move: 1 })
  expect(room.sent).toEqual([])
  expect(room.welcome!()).toMatchObject({
    content: { action: 'init', data: { shared_exercises: [exercise] } },
  })
  expect(room.sent).toEqual(['init_evaluation', 'update_evaluation'])
})
