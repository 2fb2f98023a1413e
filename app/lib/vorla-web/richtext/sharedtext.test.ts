import Delta from 'quill-delta'
import { expect, test } from 'vitest'
import { SharedText, type Beginning, type SentChange } from './sharedtext'

/** A server that gives every change to everybody in one order, each child when she gets round to it. */
function classroom(text: string) {
  const order: SentChange[] = []
  let made = 0

  function child(beginning: Beginning) {
    let shown = beginning.text
    let read = order.length
    let cursor = 0
    const shared = new SharedText(
      beginning,
      (change) => order.push(change),
      () => `change ${++made}`,
    )
    return {
      shared,
      get text() {
        return shown.ops.map(({ insert }) => insert).join('')
      },
      get length() {
        return shown.length()
      },
      write(delta: Delta) {
        shown = shown.compose(delta)
        shared.write(delta)
      },
      /** Presses at the end of the first line. */
      goToEnd() {
        cursor = this.text.indexOf('\n')
      },
      type(letter: string) {
        this.write(new Delta().retain(cursor++).insert(letter))
      },
      /** Takes the next change, if there is one. */
      read() {
        const next = order[read]
        if (!next) return false
        read++
        const change = shared.receive(next)
        if (change) {
          shown = shown.compose(change)
          cursor = shared.cursorAfter(change, cursor)
        }
        return true
      },
    }
  }
  return { child, first: () => child({ text: new Delta().insert(text), recent: [] }) }
}

test('two children write at once, and both see the same', () => {
  const { first } = classroom('the cat')
  const ada = first()
  const bo = first()
  for (const letter of ['big ', 'old ']) ada.write(new Delta().retain(4).insert(letter))
  bo.write(new Delta().retain(7).insert(' sat'))
  bo.write(new Delta().retain(4).delete(3).insert('dog'))
  while ([ada.read(), bo.read()].some(Boolean));
  expect(ada.text).toBe('the old big dog sat')
  expect(bo.text).toBe(ada.text)
})

test('the empty line behind the text comes into it with its first format', () => {
  const { first } = classroom('one\n')
  const ada = first()
  const bo = first()
  bo.shared.write(new Delta().retain(3).retain(2, { list: 'bullet' }))
  bo.shared.write(new Delta().retain(4).insert('two'))
  while ([ada.read(), bo.read()].some(Boolean));
  const list = { list: 'bullet' }
  const expected = new Delta().insert('one').insert('\n', list).insert('two').insert('\n', list)
  expect(ada.shared.beginning.text).toEqual(expected)
  expect(bo.shared.beginning.text).toEqual(expected)
})

test('what makes the text too long is taken back from everybody, also from who wrote it', () => {
  const { first } = classroom('the cat')
  const ada = first()
  const bo = first()
  ada.write(new Delta().retain(3).insert('\n'.repeat(5000)))
  ada.write(new Delta().retain(3).insert('!'))
  bo.write(new Delta().insert('See '))
  while ([ada.read(), bo.read()].some(Boolean));
  expect(bo.text).toBe('See the! cat')
  expect(ada.text).toBe(bo.text)
})

test('a change without a name is a change like any other', () => {
  const { first } = classroom('cat')
  const ada = first()
  expect(ada.shared.receive({ id: '', after: null, delta: new Delta().insert('a ') })).toEqual(
    new Delta().insert('a '),
  )
})

test('who hears nothing while others make more than 200 changes loses no letter, and gets the same text', () => {
  const { first } = classroom('the shark\n')
  const [ada, bo, cy] = [first(), first(), first()]
  for (let letters = 0; letters < 250; letters++) {
    ada.write(new Delta().insert('a'))
    ada.read()
  }
  for (const letter of ' swims')
    for (const child of [bo, cy]) child.write(new Delta().retain(9).insert(letter))
  while ([ada, bo, cy].map((child) => child.read()).some(Boolean));
  expect([...ada.text].sort().join('')).toBe([...`${'a'.repeat(250)}the shark swims swims\n`].sort().join(''))
  for (const { text } of [bo, cy]) expect(text).toBe(ada.text)
})

let seed = 7
const chance = (below: number) => (seed = (seed * 16_807) % 2_147_483_647) % below

test.each([
  ['begin at the same place', 0, ''],
  ['go on behind what a friend is writing', 5, ''],
  ['begin a line behind what a friend is writing', 5, '\n'],
])('three children %s, and nobody’s words are torn apart', (_, pause, before) => {
  const sentences = ['the shark swims', `${before}one day it sank`, `${before}we all go home`]
  for (let round = 0; round < 20; round++) {
    const { first } = classroom('')
    const children = sentences.map(first)
    for (const letter of 'Once\nMore') children[0]!.type(letter) // they go on in the middle of it
    while (children.map((child) => child.read()).some(Boolean));
    const written = sentences.map(() => 0)
    while (written.some((letters, n) => letters < sentences[n]!.length)) {
      const n = chance(3)
      const child = children[n]!
      const letter = sentences[n]![written[n]!]
      if (chance(2) === 0) child.read()
      else if (letter && (n === 0 || written[n - 1]! >= pause)) {
        if (written[n] === 0) child.goToEnd()
        child.type(letter)
        written[n]!++
      }
    }
    while (children.map((child) => child.read()).some(Boolean));
    for (const { text } of children) {
      expect(text).toBe(children[0]!.text)
      for (const sentence of sentences) expect(text).toContain(sentence)
    }
  }
})

test('four children write, delete and read at random; one of them comes late', () => {
  for (let round = 0; round < 15; round++) {
    const { first, child } = classroom('once upon a time')
    const children = [first(), first(), first()]
    let written = 0
    for (let step = 0; step < 200; step++) {
      if (step === 100) {
        while (children[0]!.read());
        children.push(child(children[0]!.shared.beginning))
      }
      const writer = children[chance(children.length)]!
      const place = new Delta().retain(chance(writer.length + 1))
      if (chance(3) === 0) writer.read()
      else if (chance(4) === 0 && writer.length > 3)
        writer.write(new Delta().retain(chance(writer.length - 2)).delete(1))
      else writer.write(place.insert('a new\nline'[written++ % 10]!))
    }
    while (children.map((each) => each.read()).some(Boolean));
    expect(new Set(children.map(({ text }) => text)).size).toBe(1)
  }
})
