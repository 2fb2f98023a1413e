import { expect, it, vi } from 'vitest'
import { usePlay } from './play'

const [ada, bo] = ['Ada', 'Bo'].map((name) => ({
  name,
  networkId: name,
  colorvalue: { stroke: '#005FE4', fill: '#FF2B34' },
}))

/** Ada's line; what the server has for her comes when the test says so. */
const line = vi.hoisted(() => ({
  arriving: [] as (() => void)[],
  members: [] as object[],
  onShared() {},
  onUser(_: object) {},
  onMessage(_: object) {},
}))
vi.mock('vorla-web/kit/people', () => ({ announce() {} }))
vi.mock('vorla-web/kit/quicksounds', () => ({ quickSounds() {} }))
vi.mock('vorla-web/kit/sendhome', () => ({}))
vi.mock('vorla-web/kit/session', () => ({
  packed: JSON.stringify,
  unpacked: JSON.parse,
  shareSession(options: object) {
    Object.assign(line, options)
    return {
      host: true,
      eldest: 'Ada',
      me: ada,
      send: (message: object) => line.arriving.push(() => line.onMessage({ user: ada, ...message })),
      members: (tell: (all: object[]) => void) => line.arriving.push(() => tell(line.members)),
    }
  },
}))

it('a friend who comes while new cards are dealt plays with them', () => {
  const play = usePlay()
  play.begin()
  play.share(null!)
  line.members = [ada!]
  line.onShared()
  while (line.arriving.length > 0) line.arriving.shift()!()

  line.members = [ada!, bo!]
  line.onUser({ user: bo, move: 1 })
  line.arriving.shift()!()
  play.deal() // the board with him on it hasn't come back yet
  while (line.arriving.length > 0) line.arriving.shift()!()
  expect(play.game.value!.players.map(({ name }) => name)).toEqual(['Ada', 'Bo'])
})
