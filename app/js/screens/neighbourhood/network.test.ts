import { expect, test } from 'vitest'
import { gather, sameActivities, sameUsers } from './network'

const colorvalue = { stroke: '#000000', fill: '#FFFFFF' }
const user = (networkId: string) => ({ networkId, name: networkId, colorvalue })
const shared = (id: string, activityId: string, users: string[]) => ({ id, activityId, colorvalue, users })
const known = (id?: string) => (id === 'paint' ? 'Paint' : undefined)

test('who works on something known here stands beside it, in the order of its members', () => {
  const [anna, ben, cleo] = [user('anna'), user('ben'), user('cleo')]
  const activities = [
    shared('1', 'paint', ['cleo', 'gone', 'anna']),
    shared('2', 'unknown', ['ben']),
    shared('3', 'paint', []),
  ]
  const { alone, groups } = gather([anna, ben, cleo], activities, known)
  expect(alone).toEqual([ben])
  expect(groups).toEqual([{ shared: activities[0], activity: 'Paint', members: [cleo, anna] }])
})

test('icons move only when somebody comes or goes', () => {
  const [anna, ben, cleo] = [user('anna'), user('ben'), user('cleo')]
  expect(sameUsers([], [])).toBe(true)
  expect(sameUsers([anna, ben], [ben, anna])).toBe(true)
  expect(sameUsers([anna, ben], [anna, cleo])).toBe(false)

  const before = [shared('1', 'paint', ['anna', 'ben'])]
  expect(sameActivities(before, [shared('1', 'paint', ['anna', 'cleo'])])).toBe(true)
  expect(sameActivities(before, [shared('1', 'paint', ['anna'])])).toBe(false)
  expect(sameActivities(before, [shared('2', 'paint', ['anna', 'ben'])])).toBe(false)
})
