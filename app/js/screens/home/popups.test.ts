import { get } from 'vorla-web/colors'
import type { Entry } from 'vorla-web/datastore'
import { expect, test } from 'vitest'
import type { Activity } from '../../modules/activities'
import { activityPopup, chosenWork, latestColor, latestFirst } from './popups'

const t = (key: string) => key
const activity = { id: 'org.example.Drum_Kit', name: 'Drums', directory: 'd', icon: 'i.svg' } as Activity
const entry = (objectId: string, timestamp: number, color?: number): Entry => ({
  objectId,
  metadata: { title: `Song ${objectId}`, timestamp, ...(color !== undefined && { buddy_color: get(color) }) },
  text: null,
})

test('a popup lists the five latest entries and opens the one that was chosen', () => {
  const entries = latestFirst([3, 7, 1, 5, 2, 6, 4].map((time) => entry(`e${time}`, time, time)))
  const popup = activityPopup(activity, entries, 100, t)
  const rows = popup.itemList!.map(({ icon, name }) => [icon.id, name, icon.color])
  expect(rows).toEqual([7, 6, 5, 4, 3].map((time) => [`e${time}`, `Song e${time}`, time]))

  const choose = (id: string) => chosenWork(popup, `${activity.id}_${id}`)
  expect(choose('e5')).toEqual({ objectId: 'e5', name: 'Song e5' })
  expect(choose('latest')).toEqual({ objectId: 'e7', name: 'Song e7' })
  expect(choose('new')).toEqual({ name: 'NameActivity' })
})

test('without entries the head of the popup starts afresh', () => {
  const popup = activityPopup(activity, [], 100, t)
  expect(popup.icon!.color).toBeUndefined()
  expect(chosenWork(popup, `${activity.id}_latest`)).toEqual({ name: 'NameActivity' })
})

test('a favourite wears the colours of whoever last worked on it', () => {
  const unknown = entry('a', 3)
  expect(latestColor([unknown, entry('b', 2, 42)], 100)).toBe(42)
  expect(latestColor([unknown], 100)).toBe(100)
  expect(latestColor([], 100)).toBeUndefined()
})
