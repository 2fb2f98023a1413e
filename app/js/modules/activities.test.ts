// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { constant } from '../platform'
import * as activities from './activities'
import { getUser, removeUser, setUser } from './user/record'

const activity = (name: string, more: Partial<activities.Activity> = {}): activities.Activity => ({
  id: `org.example.${name}`,
  name,
  version: '1',
  directory: `activities/${name}.activity`,
  icon: 'activity/activity-icon.svg',
  favorite: true,
  ...more,
})

function answer(own: unknown, server: unknown) {
  vi.stubGlobal('fetch', async (address: string) => {
    const list = address.startsWith('http') ? server : own
    return Response.json(list ?? { code: 9 }, { status: list ? 200 : 500 })
  })
}

beforeEach(() => {
  constant.noServerMode = true
  activities.set([])
  localStorage.clear()
  const token = { x_key: '1', access_token: '2' }
  setUser({ name: 'Lena', token, server: { url: 'http://school' } })
})

it('joins the list of the program and that of the server', async () => {
  answer(
    [activity('Paint'), activity('Chess')],
    [activity('Paint', { name: 'Art', version: '2' }), activity('Maze')],
  )
  expect((await activities.load()).map(({ name }) => name)).toEqual(['Art', 'Chess', 'Maze'])
  activities.updateFavorites(['org.example.Maze'])
  // The server doesn't know Chess, so it can't have taken the star away.
  expect(activities.getFavoritesName()).toEqual(['org.example.Chess', 'org.example.Maze'])
  expect(activities.getByName('ar')).toHaveLength(1)

  answer([activity('Paint', { version: '2' })], null)
  expect((await activities.load()).map(({ name }) => name)).toEqual(['Art'])
  expect(activities.getById('org.example.Maze')).toBe(activities.genericActivity)
  answer(null, null)
  await expect(activities.load()).rejects.toBe(9)
})

it('leaves the list to the pages of activities, but makes nobody a user', async () => {
  const stored = () => getUser()?.activities.map(({ name }) => name)
  answer([activity('Paint')], null)
  await activities.load()
  expect(stored()).toEqual(['Paint'])
  answer([activity('Paint', { name: 'Art', version: '2' }), activity('Maze')], null)
  await activities.load()
  expect(stored()).toEqual(['Art', 'Maze'])
  removeUser()
  await activities.load()
  expect(getUser()).toBeNull()
})

it('takes only what comes with the platform from a server', async () => {
  const paths = ['/etc', '../x', 'a/../../x', 'https://evil', 'java\tscript:x', '\\\\evil', 'a?b', '']
  answer([activity('Paint')], [...paths.map((directory, i) => activity(`${i}`, { directory })), null, 'x'])
  expect(await activities.load()).toHaveLength(1)
})

it.each([
  [
    ['id & 1', 'Tea & 5 %', undefined, false],
    'aid=7&a=org.example.Paint&o=id%20%26%201&n=Tea%20%26%205%20%25',
  ],
  [[undefined, 'ignored', 'room', false], 'aid=7&a=org.example.Paint&n=Paint&s=room'],
  [[undefined, undefined, undefined, true], 'aid=7&a=org.example.Paint&n=Paint&h=1'],
] as const)('starts an activity with %j', ([objectId, name, sharedId, help], query) => {
  const assign = vi.spyOn(location, 'assign').mockImplementation(() => {})
  activities.runActivity(activity('Paint', { activityId: '7' }), objectId, name, sharedId, help, 'home_view')
  expect(assign).toHaveBeenLastCalledWith(`activities/Paint.activity/index.html?${query}`)
})
