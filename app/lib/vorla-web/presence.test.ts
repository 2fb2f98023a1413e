// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { PresenceClient, serverAddress } from './presence'

const pair = { stroke: '#CB0063', fill: '#62D82B' }
const mia = { name: 'Mia', networkId: 'mia', colorvalue: pair }
const tom = { name: 'Tom', networkId: 'tom', colorvalue: pair }

class FakeSocket {
  static latest: FakeSocket
  readyState = 0
  sent: unknown[] = []
  onopen!: () => void
  onmessage!: (event: { data: string }) => void
  onclose!: (event: object) => void
  constructor(readonly address: string) {
    FakeSocket.latest = this
  }
  send = (text: string) => this.sent.push(JSON.parse(text))
  open() {
    this.readyState = 1
    this.onopen()
  }
  close() {
    this.readyState = 3
    this.onclose({ code: 4999 })
  }
  receive = (type: unknown, data?: unknown) => this.onmessage({ data: JSON.stringify({ type, data }) })
}

let client: PresenceClient
let socket: FakeSocket

function joined() {
  const callback = vi.fn()
  client.joinNetwork(callback)
  socket = FakeSocket.latest
  socket.open()
  expect(callback.mock.calls).toEqual([[null, client]])
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.stubGlobal('WebSocket', FakeSocket)
  const server = { url: 'https://school.example:8080/path', presence: 8039 }
  localStorage.setItem('vorla_settings', JSON.stringify({ ...mia, token: 'secret', server }))
  client = new PresenceClient()
})

it('finds the server of the user', () => {
  const address = (url?: string) =>
    serverAddress({ ...mia, language: 'en', ...(url !== undefined && { server: { url, presence: 1 } }) })
  expect(address('https://school.example:8080/x')).toBe('wss://school.example:1')
  expect(address('http://10.0.0.2')).toBe('ws://10.0.0.2:1')
  expect(address('')).toBeNull()
  expect(address()).toBe('ws://localhost:8039')
})

it('introduces the user with her name and colours, and nothing else', () => {
  joined()
  expect(socket.address).toBe('wss://school.example:8039')
  expect(socket.sent).toEqual([mia])
})

it('asks and answers', () => {
  joined()
  const answers = vi.fn()
  const shared = { id: 'g', activityId: 'org.a', colorvalue: pair, users: ['mia', 'tom'] }
  const exchanges: [ask: () => void, sent: object, answer: unknown, heard?: unknown][] = [
    [() => client.listUsers(answers), { type: 1 }, [mia, 7, { name: 'nobody' }], [mia]],
    [() => client.listSharedActivities(answers), { type: 3 }, [shared], [{ ...shared, owner: 'mia' }]],
    [() => client.createSharedActivity('org.a', answers), { type: 2, activityId: 'org.a' }, 'g'],
    [
      () => client.joinSharedActivity('g', answers),
      { type: 4, group: 'g' },
      shared,
      { ...shared, owner: 'mia' },
    ],
    [() => client.leaveSharedActivity('g', answers), { type: 5, group: 'g' }, true],
  ]
  for (const [ask, sent, answer, heard = answer] of exchanges) {
    ask()
    expect(socket.sent.at(-1)).toEqual(sent)
    socket.receive((sent as { type: number }).type, answer)
    expect(answers).toHaveBeenLastCalledWith(heard)
  }
  expect(client.getSharedInfo()?.id).toBe('g')
  client.sendMessage('g', { user: mia, content: 'hi' })
  expect(socket.sent.at(-1)).toEqual({ type: 8, group: 'g', data: { user: mia, content: 'hi' } })
  for (const odd of [12, 'x', null]) socket.receive(odd, 'ignored')
  socket.onmessage({ data: 'no json' })
  expect(answers).toHaveBeenCalledTimes(5)
})

it('keeps what comes before the page listens, once and in order', async () => {
  joined()
  const heard: unknown[] = []
  socket.receive(8, 'one')
  socket.receive(7, { user: tom, move: 1 })
  socket.receive(8, 'two')
  client.onDataReceived((message) => heard.push(message))
  client.onSharedActivityUserChanged(({ user }) => heard.push(user.name))
  socket.receive(8, 'three')
  expect(heard).toEqual([])
  await vi.waitFor(() => expect(heard).toEqual(['one', tom.name, 'two', 'three']))
  client.onDataReceived((message) => heard.push(`again ${message}`))
  socket.receive(8, 'four')
  expect(heard.slice(4)).toEqual(['again four'])
})

it('tells the page and the library’s lists of every change', async () => {
  joined()
  const lists: string[][] = []
  const changes = vi.fn()
  const asked = vi.fn()
  client.watchMembers((members) => lists.push(members.map(({ networkId }) => networkId)))
  client.joinSharedActivity('g')
  socket.receive(4, { id: 'g' })
  client.listSharedActivityUsers('g', asked)
  socket.receive(9, [tom, mia]) // for the library, which asked first
  expect(asked).not.toHaveBeenCalled()
  socket.receive(9, [tom, mia])
  expect(asked).toHaveBeenCalledWith([tom, mia])
  client.onSharedActivityUserChanged(changes)
  socket.receive(7, { user: tom, move: -1 })
  socket.receive(7, { user: tom, move: 1 })
  socket.receive(7, { user: tom, move: 1 })
  expect(lists).toEqual([['tom', 'mia'], ['mia'], ['mia', 'tom']])
  await vi.waitFor(() => expect(changes).toHaveBeenCalledTimes(3))
})

it('knows who has been there longest, also when the one who shared has gone and come back', () => {
  joined()
  client.joinSharedActivity('g')
  socket.receive(4, { id: 'g', users: ['tom', 'mia'] })
  socket.receive(7, { user: mia, move: 1 })
  expect(client.isEldest()).toBe(false)
  socket.receive(7, { user: tom, move: -1 })
  socket.receive(7, { user: tom, move: 1 })
  expect(client.isEldest()).toBe(true)
})

it('shows a hostile user as plain text in plain colours, and drops one without an id', async () => {
  joined()
  const changes: unknown[] = []
  client.onSharedActivityUserChanged((change) => changes.push(change))
  const user = { networkId: 'x', name: '<img src=x>', colorvalue: { stroke: '"><script>', fill: 'url(x)' } }
  socket.receive(7, { user, move: 1 })
  socket.receive(7, { user: { name: 'nobody' }, move: 1 })
  socket.receive(7)
  const colorvalue = { stroke: '#005FE4', fill: '#FF2B34' }
  await vi.waitFor(() => expect(changes).toEqual([{ user: { ...user, colorvalue }, move: 1 }]))
})

it('answers without a server, and joins again after a closed connection', async () => {
  const closed = vi.fn()
  joined()
  client.onConnectionClosed(closed)
  socket.close()
  expect(closed).toHaveBeenCalledWith({ code: 4999 })
  expect(client.isConnected()).toBe(false)
  client.sendMessage('g', 'lost')
  joined()

  client = new PresenceClient()
  localStorage.setItem('vorla_settings', JSON.stringify({ ...mia, server: { url: '', presence: 8039 } }))
  const refused = vi.fn()
  client.joinNetwork(refused)
  await vi.waitFor(() => expect(refused).toHaveBeenCalledWith({ code: -2 }, client))
  vi.stubGlobal('WebSocket', undefined)
  client.joinNetwork(refused)
  await vi.waitFor(() => expect(refused).toHaveBeenCalledWith({ code: -1 }, client))
})

it('waits only a while where the network swallows its question', () => {
  vi.useFakeTimers()
  const refused = vi.fn()
  client.joinNetwork(refused)
  vi.runAllTimers()
  vi.useRealTimers()
  expect(refused.mock.calls).toEqual([[{ code: 4999 }, client]])
})
