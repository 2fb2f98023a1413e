import { expect, test } from 'vitest'
import { computePositions, detectCollisions, solveCollisions, type Item } from './layout.ts'

const area = { width: 400, height: 300 }
const item = (key: string, x = 0, y = 0, more: Partial<Item> = {}): Item => ({ key, x, y, color: 0, ...more })
const withMembers = (key: string, count: number, x = 0, y = 0) =>
  item(key, x, y, { members: Array.from({ length: count }, () => ({ x: 0, y: 0 })) })

const lowest = () => 0
const highest = (limit: number) => limit - 1

test('everything stays in the view, with the members of an activity around it', () => {
  const [user, activity] = [item('user'), withMembers('activity', 3)]
  computePositions([user, activity], area, new Map(), highest)
  expect([user.x, user.y, activity.x, activity.y]).toEqual([359, 259, 319, 219])
  expect(activity.members!.map(({ x, y }) => [Math.round(x), Math.round(y)])).toEqual([
    [319, 179],
    [354, 239],
    [284, 239],
  ])
  computePositions([activity], area, new Map(), lowest)
  expect([activity.x, activity.y]).toEqual([40, 40])
})

test('everything comes back to where it first stood, unless the view has shrunk', () => {
  const places = new Map()
  computePositions([item('user'), withMembers('activity', 1)], area, places, highest)
  const again = [item('user'), withMembers('activity', 1)]
  computePositions(again, area, places, lowest)
  expect(again).toMatchObject([
    { x: 359, y: 259 },
    { x: 319, y: 219 },
  ])
  const narrow = item('user')
  computePositions([narrow], { width: 200, height: 300 }, places, lowest)
  expect(narrow).toMatchObject({ x: 0, y: 259 })
})

test('of two that touch the first moves, but never the locked one', () => {
  const me = item('me', 100, 100, { locked: true })
  const [near, far, activity] = [item('near', 140, 100), item('far', 141, 141), withMembers('a', 1, 220, 100)]
  expect(detectCollisions([me, far])).toEqual([])
  expect(detectCollisions([me, near])).toEqual([near])
  expect(detectCollisions([near, activity])).toEqual([near])
})

test('icons that touch are moved apart, and a view that is too small ends the search', () => {
  const me = item('me', 180, 110, { locked: true })
  const friend = item('friend', 180, 110)
  const places = [180, 110, 10, 20]
  solveCollisions([me, friend], area, () => places.shift()!)
  expect([me.x, me.y, friend.x, friend.y]).toEqual([180, 110, 10, 20])

  let tries = 0
  solveCollisions([me, friend], area, () => (tries++, 110))
  expect(tries).toBe(0)
  friend.x = 180
  friend.y = 110
  solveCollisions([me, friend], area, () => (tries++, 150))
  expect(tries).toBe(40)
})
