import { beforeEach, expect, it, vi } from 'vitest'
import type { SessionOptions } from '../kit/session'
import { sharedBoard, type BoardForm, type SharedBoard, type SharedBoardOptions } from './shared'
import { afterDeed, edit, put, remove, reversed, type Step } from './steps'

interface Note {
  text: string
  x: number
}

const form = {
  most: 20,
  board: (things) => ({ data: [...things] }),
  readBoard: ({ data }) => new Map(data as [string, Note][]),
  step: (data) => ({ data }),
  readStep: ({ data }) => data as Step<Note>,
} satisfies BoardForm<Note>

interface Child {
  networkId: string
  board: SharedBoard<Note>
  options: SessionOptions<{ user: object; content: object }>
}

/** A classroom whose server hands everything on in one order, but late. */
const room = vi.hoisted(() => ({
  children: [] as Child[],
  post: [] as (() => void)[],
  arriving: null as unknown,
}))
vi.mock('../env', () => ({ environment: () => ({ sharedId: room.children.length > 0 ? 'id' : undefined }) }))
vi.mock('../kit/people', () => ({ announce: () => {} }))
vi.mock('../kit/session', () => ({
  shareSession(options: Child['options']) {
    const me = { options, networkId: String(Math.random()) } as Child
    room.arriving = me
    return {
      shared: true,
      present: [],
      me,
      get host() {
        return room.children[0] === me
      },
      send(fields: { content: object }) {
        const message = structuredClone({ user: { networkId: me.networkId }, ...fields })
        room.post.push(() => room.children.forEach((child) => child.options.onMessage(message, child === me)))
      },
      welcome(fields: { content: object }) {
        this.send(fields)
      },
    }
  },
}))

function arrive(more: Partial<SharedBoardOptions<Note>> = {}): Child {
  const options = { bundleId: '', palette: null!, form, mostSteps: 30, onChange: () => {}, ...more }
  const board = sharedBoard<Note>(options)
  const child = Object.assign(room.arriving as Child, { board })
  room.post.push(() => {
    room.children.push(child)
    const change = { user: child, move: 1 } as never
    for (const other of room.children) if (other !== child) other.options.onUser?.(change)
  })
  return child
}

function leave(child: Child) {
  room.children.splice(room.children.indexOf(child), 1)
  for (const other of room.children) other.options.onUser?.({ user: child, move: -1 } as never)
}

const deliver = (most = Infinity) => {
  for (let count = 0; count < most && room.post.length > 0; count++) room.post.shift()!()
}
const texts = ({ board }: Child) => Object.fromEntries([...board.things].map(([id, { text }]) => [id, text]))
const write = ({ board }: Child, id: string, text: string) => board.change(edit(board.things, id, { text }))

beforeEach(() => {
  vi.stubGlobal('window', new EventTarget())
  room.children = []
  room.post = []
})

it('keeps what others have changed since when a step is taken back', () => {
  const things = new Map([['a', { text: 'one', x: 1 }]])
  const step = edit(things, 'a', { text: 'two', x: 1 })
  expect(step).toEqual([{ id: 'a', before: { text: 'one' }, after: { text: 'two' } }])
  const after = afterDeed(things, { action: 'update', step })
  const later = afterDeed(after, { action: 'update', step: edit(after, 'a', { text: 'three' }) })
  const undo = { action: 'undo', step: reversed(step) } as const
  expect([after, later].map((board) => afterDeed(board, undo).get('a')!.text)).toEqual(['one', 'three'])
})

it('three children write at once, one comes late, one undoes, the host leaves: no letter is lost', () => {
  const [ada, bo] = [arrive(), arrive()]
  deliver()
  for (const child of [ada, bo]) child.board.change([put(child.networkId, { text: '', x: 0 })])
  let late: Child | null = null
  for (const [index, letter] of [...'abcdefgh'].entries()) {
    for (const child of [ada, bo]) write(child, child.networkId, texts(child)[child.networkId] + letter)
    if (index === 3) late = arrive()
    deliver(index % 3)
  }
  deliver()
  const all = { [ada.networkId]: 'abcdefgh', [bo.networkId]: 'abcdefgh' }
  for (const child of [ada, bo, late!]) expect(texts(child)).toEqual(all)

  write(ada, ada.networkId, 'new')
  deliver()
  bo.board.undo() // his own letter, not hers
  deliver()
  for (const child of [ada, bo, late!]) {
    expect(texts(child)).toEqual({ [ada.networkId]: 'new', [bo.networkId]: 'abcdefg' })
  }
  leave(ada)
  const last = arrive()
  deliver()
  expect(texts(last)).toEqual(texts(bo))
  expect(last.board.canUndo).toBe(false)

  // Who has changed nothing can take back what came last.
  write(bo, ada.networkId, 'wrong')
  deliver()
  last.board.undo()
  deliver()
  expect([last, bo].map((child) => texts(child)[ada.networkId])).toEqual(['new', 'new'])
})

it('what others remove while a child writes on it comes back with her words; so does what she has just written', () => {
  let written: { id: string; fields: Partial<Note> } | null = null
  const [ada, bo] = [arrive({ writing: () => written }), arrive()]
  deliver()
  ada.board.change([put('a', { text: '', x: 1 }), put('b', { text: '', x: 2 }), put('c', { text: '', x: 3 })])
  deliver()
  written = { id: 'a', fields: { text: 'a whale' } }
  for (const id of ['a', 'b', 'c']) bo.board.change([remove(bo.board.things, id)])
  write(ada, 'b', 'a shark')
  deliver()
  for (const child of [ada, bo]) expect(texts(child)).toEqual({ a: 'a whale', b: 'a shark' })
})

it('what two children write on one thing at the same moment is both known', () => {
  const ada = arrive()
  const bo = arrive({ onReplaced: (theirs) => bo.board.change([put('b', theirs)]) })
  deliver()
  ada.board.change([put('a', { text: '', x: 1 })])
  deliver()
  write(ada, 'a', 'the sea is blue')
  write(bo, 'a', 'the sea is deep')
  write(bo, 'a', 'the sea is deep!')
  deliver()
  for (const child of [ada, bo]) expect(texts(child)).toEqual({ a: 'the sea is deep!', b: 'the sea is blue' })
})

it('asks again for the board when the host leaves in the instant in which a child joins', () => {
  const [ada, bo] = [arrive(), arrive()]
  deliver()
  bo.board.change([put('a', { text: 'kept', x: 0 })])
  bo.options.onMessage({ user: ada, content: { action: '__proto__' } }, false)
  deliver()
  ada.options.onUser = () => {} // her page is closing
  const cy = arrive()
  deliver()
  expect(cy.board.things.size).toBe(0)
  leave(ada)
  deliver()
  expect(texts(cy)).toEqual({ a: 'kept' })
})

it('all boards become equal, whatever happens at the same moment', () => {
  let seed = 1
  const chance = (below: number) => (seed = (seed * 48271) % 2147483647) % below
  const children = [arrive()]
  deliver()
  children[0]!.board.begin(new Map([['0', { text: 'first', x: 0 }]]))
  for (let turn = 0; turn < 3000; turn++) {
    const { board } = children[chance(children.length)]!
    const ids = [...board.things.keys()]
    const id = ids[chance(ids.length)] ?? ''
    const what = chance(100)
    if (what < 20) board.change([put(String(turn), { text: '', x: turn })])
    else if (what < 60) board.change(edit(board.things, id, what < 40 ? { text: String(turn) } : { x: turn }))
    else if (what < 70 && id) board.change([remove(board.things, id)])
    else if (what < 85) board.undo()
    else if (what < 95) board.redo()
    else if (children.length < 5) children.push(arrive())
    deliver(chance(4))
  }
  deliver()
  const boards = children.map((child) => Object.fromEntries(child.board.things))
  expect(boards.length).toBe(5)
  for (const board of boards) expect(board).toEqual(boards[0])
  expect(Object.keys(boards[0]!).length).toBeLessThanOrEqual(form.most)
})
