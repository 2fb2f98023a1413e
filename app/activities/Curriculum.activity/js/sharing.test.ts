import { beforeEach, expect, it, vi } from 'vitest'
import { startFrom } from './curriculum'
import { shareCurriculum } from './sharing'

const room = vi.hoisted(() => ({
  present: ['Ada'],
  sent: [] as string[],
  /** What is under way, each until it is called. */
  underWay: [] as (() => void)[],
  onUser: (_: object) => {},
  onMessage: (_: object) => {},
}))
vi.mock('vorla-web/env', () => ({ environment: () => ({}) }))
vi.mock('vorla-web/datastore', () => ({ stayWhile() {} }))
vi.mock('vorla-web/kit/people', () => ({ announce() {} }))
vi.mock('vorla-web/graphics/presencepalette', () => ({ PresencePalette: class {} }))
vi.mock('vorla-web/kit/session', () => ({
  shareSession({ onUser, onMessage }: Pick<typeof room, 'onUser' | 'onMessage'>) {
    Object.assign(room, { onUser, onMessage })
    return {
      present: room.present,
      owner: 'Ada',
      me: { networkId: 'Ada' },
      send() {},
      sendAside({ content }: { content: { action: string } }) {
        room.sent.push(content.action)
        return new Promise<void>((arrived) => room.underWay.push(arrived))
      },
    }
  },
}))

function come(networkId: string) {
  room.present.push(networkId)
  room.onUser({ user: { networkId }, move: 1 })
}

const arrive = () => room.underWay.shift()!()

const template = { templateTitle: '', templateImage: '', notationLevel: 1, categories: [] } as const
const curriculum = startFrom(template)
const share = () => shareCurriculum({ curriculum: () => curriculum, onReceived() {}, onAlone() {} })

beforeEach(() => {
  Object.assign(room, { present: ['Ada'], sent: [], underWay: [] })
  vi.useFakeTimers()
  vi.stubGlobal('document', { getElementById: () => null })
  return () => void vi.useRealTimers()
})

it('a class that comes while a curriculum with photos is on its way gets it together', async () => {
  const tellOthers = share()
  for (const name of ['Bo', 'Cy', 'Di', 'Eli']) {
    come(name)
    await vi.advanceTimersByTimeAsync(1000)
  }
  for (let medal = 0; medal < 3; medal++) {
    tellOthers('updateUser')
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(room.sent).toEqual(['init'])

  arrive()
  await vi.runAllTimersAsync()
  expect(room.sent).toEqual(['init', 'updateUser'])
  come('Fay')
  arrive()
  await vi.runAllTimersAsync()
  expect(room.sent).toEqual(['init', 'updateUser', 'init'])
})

it('who comes when only a medal is still on its way gets the curriculum too', async () => {
  const tellOthers = share()
  come('Bo')
  await vi.advanceTimersByTimeAsync(10)
  tellOthers('updateUser')
  await vi.advanceTimersByTimeAsync(1000)
  expect(room.sent).toEqual(['init', 'updateUser'])
  arrive()
  await vi.advanceTimersByTimeAsync(10)
  come('Cy')
  await vi.advanceTimersByTimeAsync(1000)
  arrive()
  await vi.runAllTimersAsync()
  expect(room.sent).toEqual(['init', 'updateUser', 'init'])
})

it('a class that has found its teacher asleep gets her curriculum when she wakes up', async () => {
  share()
  come('Bo')
  come('Cy')
  room.onMessage({ user: { networkId: 'Bo' }, content: { action: 'init' } })
  await vi.runAllTimersAsync()
  expect(room.sent).toEqual(['init'])
})
