import { expect, it } from 'vitest'
import type { Die, Pose } from './die'
import { fromEntries, toEntry } from './entries'
import { fromParcel, toParcel, type News } from './messages'

const die: Die = {
  id: 'a1',
  kind: 'deca',
  look: 'wires',
  colour: 'rgb(255, 0, 0)',
  ink: '#ffffff',
  spin: [1, 2, 0.5],
}
const pose: Pose = { position: { x: 1, y: 1.3, z: -2 }, turn: { x: 0, y: 0.6, z: 0, w: 0.8 } }
const newId = () => 'new'
const sent = (value: unknown) => JSON.parse(JSON.stringify(value))

it.each<News>([
  { action: 'add', die, x: 3, z: -4.5, turn: pose.turn },
  { action: 'remove', id: 'a1' },
  { action: 'changeBg', board: 'wood' },
  { action: 'positions', poses: [{ ...pose, id: 'a1' }] },
  { action: 'init', dice: [{ die, pose }], board: null },
])('$action arrives as it was sent', (news) => {
  expect(fromParcel(sent(toParcel(news)), newId)).toEqual(news)
})

it('a throw moves nobody else’s dice', () => {
  expect(fromParcel(sent(toParcel({ action: 'throw' })), newId)).toEqual({
    action: 'positions',
    poses: [null, null],
  })
})

const record = toParcel({ action: 'add', die, x: 0, z: 0, turn: null }).content as object
it.each([
  {},
  { action: 'toString', content: '' },
  { action: 'remove', content: { id: 1 } },
  { action: 'changeBg', content: 'constructor' },
  { action: 'positions', content: Array.from({ length: 101 }, () => 0) },
  { content: { ...record, shape: 'ball' } },
  { content: { ...record, xCoordinateShared: 1e9 } },
  { content: { ...record, sharedAngVel2: null } }, // NaN travels like this
  { content: { ...record, color: 'url(#x)' } },
])('drops %j', (parcel) => {
  expect(fromParcel(parcel, newId)).toBeNull()
})

it('dice come back from the journal; what makes no sense stays away', () => {
  const entry = toEntry(die, pose)
  const wrong = [null, [], ['ball', ...entry.slice(1)], ['cube', { x: 0, y: null, z: 0 }, ...entry.slice(2)]]
  expect(fromEntries(sent([...wrong, entry]), newId)).toEqual([{ die: { ...die, id: 'new' }, pose }])
})
