import { afterEach, expect, it, vi } from 'vitest'
import { openNeighbourhood, peerFrom, type Visitor } from '../../../../server/presence'
import type { PresencePalette } from '../graphics/presencepalette'
import { PresenceClient } from '../presence'
import { shareSession } from './session'

const page = vi.hoisted(() => ({ name: '', sharedId: '', client: null as unknown }))
vi.mock('../env', () => ({
  environment: () => ({
    sharedId: page.sharedId,
    user: { name: page.name, networkId: page.name, server: { url: 'http://school', presence: 1 } },
  }),
}))
vi.mock('../activity/activity', () => ({
  getPresenceObject(joined?: (error: null, client: PresenceClient) => void) {
    const client = page.client as PresenceClient
    if (joined) client.joinNetwork(() => client.joinSharedActivity(page.sharedId, () => joined(null, client)))
    return client
  },
}))

const classroom = openNeighbourhood()
/** Whether the server tells how many have come: older ones don't. */
let counts = true
afterEach(() => void (counts = true))

/** A line on which what the server says waits until the page hears it. */
class Line {
  static latest: Line
  readyState = 0
  coming: string[] = []
  onopen!: () => void
  onmessage!: (event: { data: string }) => void
  onclose!: (event: object) => void
  private visitor: Visitor | null = null

  constructor() {
    Line.latest = this
  }
  send(text: string) {
    const frame = JSON.parse(text)
    if (this.visitor) return classroom.receive(this.visitor, frame)
    const send = (data: Buffer) => {
      const { type, data: said } = JSON.parse(data.toString())
      if (!counts && type !== 8) delete said?.arrivals
      this.coming.push(JSON.stringify({ type, data: said }))
    }
    this.visitor = { peer: peerFrom(frame)!, send }
    classroom.arrive(this.visitor)
  }
  async hear() {
    for (let data; (data = this.coming.shift());) this.onmessage({ data })
    await new Promise((resolve) => setTimeout(resolve))
  }
}

/** A page that writes down what is said, and gives it to who comes. */
async function open(name: string, sharedId = '', { hasPhotos = false, compressed = false } = {}) {
  vi.stubGlobal('WebSocket', Line)
  Object.assign(page, { name, sharedId, client: new PresenceClient() })
  const palette = Object.assign(new EventTarget(), { setShared() {}, popDown() {} })
  const said: string[] = []
  const greetings: string[] = []
  const own: string[] = []
  const session = shareSession<{ user: never; word?: string; all?: string }>({
    bundleId: 'org.example.Words',
    palette: palette as unknown as PresencePalette,
    compressed,
    ownMessages: !compressed,
    onMessage({ word, all }, isOwn) {
      if (word) (isOwn ? own : said).push(word)
      if (all !== undefined) greetings.push(all)
    },
    onUser({ move }) {
      const greeting = () => ({ all: said.join(' ') })
      if (move === 1 && session.host) session.welcome(hasPhotos ? greeting : greeting())
    },
  })
  if (!sharedId) palette.dispatchEvent(new Event('shared'))
  const line = Line.latest
  line.readyState = 1
  line.onopen()
  await line.hear()
  return { session, greetings, said, own, line }
}

it('gives who comes only what was composed after she came, also on a second page of hers, which hears the first', async () => {
  const ada = await open('Ada')
  const id = ada.session.id!
  const bo = await open('Bo', id)
  await ada.line.hear()
  const late = []
  for (const [name, word] of [
    ['Cy', 'one'],
    ['Di', 'two'],
    ['Di', 'three'],
  ] as const) {
    late.push(await open(name, id))
    bo.session.send({ word })
  }
  await ada.line.hear()
  for (const { line } of late) await line.hear()
  expect(late.map(({ greetings }) => greetings)).toEqual([
    ['', 'one', 'one two'],
    ['one', 'one two'],
    ['one two'],
  ])

  const [, hers, other] = late
  hers!.session.send({ word: 'four' })
  for (const { line } of [hers!, other!]) await line.hear()
  expect([hers!.own, other!.own, other!.said.at(-1)]).toEqual([['four'], [], 'four'])
})

it.each([
  ['this', [['', 'one'], ['one'], ['one'], ['one'], ['one']]],
  ['an older', Array(5).fill(['', 'one'])],
])('gives a class that comes at once its photos together, with %s server', async (server, theirs) => {
  counts = server === 'this'
  const ada = await open('Ada', '', { hasPhotos: true })
  const late = []
  for (const name of ['Bo', 'Cy', 'Di', 'Eli', 'Fay']) late.push(await open(name, ada.session.id!))
  late[0]!.session.send({ word: 'one' })
  await ada.line.hear()
  for (const { line } of late) await line.hear()
  expect(late.map(({ greetings }) => greetings)).toEqual(theirs)
})

it('knows when a class has the photos that were sent, or that the line is lost', async () => {
  const ada = await open('Ada', '', { compressed: true })
  const bo = await open('Bo', ada.session.id!, { compressed: true })
  await ada.line.hear()
  const arrived: string[] = []
  const send = async (word: string) => {
    void ada.session.sendAside({ word }).then(() => arrived.push(word))
    await vi.waitFor(() => expect(ada.line.coming).toHaveLength(1))
  }
  await send('one')
  expect(arrived).toEqual([])
  await ada.line.hear()
  await send('two')
  expect(arrived).toEqual(['one'])
  ada.line.onclose({})
  await bo.line.hear()
  expect([arrived, bo.said]).toEqual([
    ['one', 'two'],
    ['one', 'two'],
  ])
})
