import { expect, test } from 'vitest'
import type { Activity } from '../../modules/activities'
import { sortedActivities, toggled } from './activityList'

test('the list goes by name, whatever the case; equal names stay in their order', () => {
  const activities = ['paint', 'Zoo', 'Écoute', 'abacus', 'Paint'].map((name) => ({ name }) as Activity)
  const names = sortedActivities(activities).map(({ name }) => name)
  expect(names).toEqual(['abacus', 'paint', 'Paint', 'Zoo', 'Écoute'])
})

test('a star pressed twice leaves the same favourites, the pressed one last', () => {
  const favorites = ['a', 'b', 'c']
  expect(toggled(toggled(favorites, 'a'), 'a')).toEqual(['b', 'c', 'a'])
})
