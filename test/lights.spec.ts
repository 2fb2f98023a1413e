import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

test('a second child sees the lights, and changes them for both', async ({ browser, address, classroom }) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'VivuZararo', room)
  const ada = first.page
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'VivuZararo', room, id)
  await expect(bo.locator('.wall svg').first()).toBeVisible()

  await ada.click('#list-button')
  await ada.click('#template-2')
  await expect(bo.locator('.message')).toContainText('Merry')
  await expect(bo.locator('.wall use').first()).toHaveAttribute('href', /VivuZararo/)

  await bo.click('#text-button')
  await bo.fill('#editor', 'Hello Ada')
  await expect(ada.locator('.message')).toHaveText('Hello Ada')
})
