import { put, remove } from 'vorla-web/board/steps'
import { expect, it } from 'vitest'
import { change, formOn, fromRecord, noBackground, toRecord, type Note } from './notes'

const paris: Note = { text: 'Paris', colour: '#FFF29F', x: 3, y: -4 }
const notes = new Map([['a', paris]])
const map = { image: 'data:image/png;base64,AAAA', colour: '#ffffff', x: 10, y: 20 }
const form = formOn(() => map)
const sent = (value: object) => JSON.parse(JSON.stringify(value))

it('keeps notes and background, and reads a bare list of notes too', () => {
  const record = sent(toRecord(notes, map))
  expect(fromRecord(record)).toEqual({ notes, background: map })
  expect(fromRecord(record.commands)).toEqual({ notes, background: { ...noBackground, colour: '#ffffff' } })
  const elsewhere = { ...record, background_image: 'https://example.org/who-looks.png' }
  expect(fromRecord(elsewhere)!.background.image).toBe('')
})

it.each([
  null,
  {},
  [{ action: 'create', id: 'a' }],
  [{ ...paris, action: 'create', id: 'a', position: { x: 'far' } }],
])('refuses what is no board: %j', (record) => expect(fromRecord(record)).toBeNull())

it('sends each step as a command and the one that takes it back', () => {
  const steps = [
    [put('b', paris)],
    [remove(notes, 'a')],
    change(notes, 'a', { text: 'Rome', colour: 'rgb(1, 2, 3)' }),
    change(notes, 'a', { x: 5, y: 6 }),
  ]
  for (const step of steps) expect(form.readStep(sent(form.step(step, notes)), notes)).toEqual(step)
  // A place is always whole.
  expect(form.step(change(notes, 'a', { x: 5 }), notes)).toMatchObject({
    data: { redo: { position: { x: 5, y: -4 } }, undo: { position: { x: 3, y: -4 } } },
  })
})

it.each([
  {},
  { redo: { action: 'delete', id: 'a' }, undo: { action: 'delete', id: 'a' } },
  { redo: { action: 'update', id: 'a', text: 'x' }, undo: { action: 'update', id: 'b', text: 'y' } },
  {
    redo: { action: 'update', id: 'a', color: 'url(x)' },
    undo: { action: 'update', id: 'a', color: '#fff' },
  },
])('takes no unsound step: %j', (data) => expect(form.readStep({ data }, notes)).toBeNull())
