import { expect, it } from 'vitest'
import { caughtUp, longestText, record, shouldShowUsername, without } from './conversation'
import { readReceived } from './received'
import { typingLine } from './typing'

const colorvalue = { stroke: '#005FE4', fill: '#FF2B34' }
const ada = { name: 'Ada', networkId: 'ada', colorvalue }
const bo = { name: 'Bo', networkId: 'bo', colorvalue }
const say = (msg: string, who = ada, key = 1) => record({ type: 'text', msg }, who, [], key)
const arrival = record({ type: 'status', msg: 1 }, ada, [], 5)

it('says a name once above all that a child says in a row', () => {
  const conversation = [say('a'), say('b'), say('c', bo), say('d'), arrival, say('e')]
  expect(conversation.map((_, index) => shouldShowUsername(conversation, index))).toEqual([
    true,
    false,
    true,
    true,
    true,
    true,
  ])
})

it('deletes one message, also of two that were sent at the same moment', () => {
  const first = say('a', ada, 7)
  const second = record({ type: 'text', msg: 'b' }, ada, [first], 7)
  const hers = say('c', bo, 7)
  expect(without([first, second, hers], 'ada', 7)).toEqual([second, hers])
})

it('gives a newcomer the conversation in the order in which the others heard it', () => {
  const [before, known, early] = [say('a', ada, 1), say('b', ada, 2), say('c', bo, 3)]
  const next = record({ type: 'status', msg: 1 }, bo, [], 6)
  // The host has written down by herself who came, and has said something that the others heard after that.
  const given = [before, known, { ...arrival, key: 4 }, { ...next, key: 5 }]
  expect(caughtUp(given, [arrival, next, early, known], 'ada')).toEqual([before, arrival, next, early, known])
})

it.each([
  [[], 'en', ''],
  [['Ada'], 'en', '*Ada* is typing'],
  [['Ada', 'Bo'], 'en', '*Ada* and *Bo* are typing'],
  [['Ada', 'Bo', 'Cy'], 'en', '*Ada*, *Bo*, and *Cy* are typing'],
  [['Ada', 'Bo', 'Cy'], 'ar', '*Ada* و*Bo* و*Cy* are typing'],
])('tells that %j are typing', (names, language, line) => {
  const parts = typingLine(names, (key) => `{{names}} ${key.toLowerCase()} typing`, language)
  expect(parts.map(({ text, isName }) => (isName ? `*${text}*` : text)).join('')).toBe(line)
})

const picture = (msg: string) => ({ ...say(msg), type: 'image' })

it.each([
  ['add-message', say('<b>hi</b>'), say('<b>hi</b>')],
  ['add-message', picture('data:image/png;base64,AA'), picture('data:image/png;base64,AA')],
  ['add-message', picture('https://example.org/eye.png'), null],
  ['add-message', say('in another name', bo), null],
  ['add-message', arrival, null],
  ['add-message', null, null],
  ['add-message', { ...say('a'), fill: 'url(//example.org)' }, say('a')],
  ['init', [say('a', bo), { msg: 'b' }, arrival], [say('a', bo), arrival]],
  ['init', 'nothing', null],
  ['delete-message', 7, 7],
  ['delete-message', '7', null],
  ['dance', null, null],
])('of the others takes only what an honest page sends: %s %j', (action, content, taken) => {
  const received = readReceived({ user: ada, action, content })
  expect(received && 'content' in received ? received.content : null).toEqual(taken)
})

it('shortens what no child writes', () => {
  const received = readReceived({ user: ada, action: 'add-message', content: say('a'.repeat(10_000_000)) })
  expect(received).toMatchObject({ content: say('a'.repeat(longestText)) })
})
