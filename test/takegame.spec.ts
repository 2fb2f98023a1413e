import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

const items = (page: Page) => page.locator('.item')

async function take(page: Page, count: number) {
  for (let place = 0; place < count; place++) await items(page).nth(place).click()
  await page.click('#takeGameApp_playbutton')
}

test('a friend comes in the middle, both take in turn, and who stays plays on', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'VazeRovAzure', room)
  const ada = first.page
  const id = await share(first)
  await take(ada, 3)
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  const { page: bo } = await openFor('Bo', 'VazeRovAzure', { ...room, presence: line.port }, id)
  const left = await items(ada).count()
  await expect(items(bo)).toHaveCount(left)
  await expect(bo.locator('#new-game-button')).toBeDisabled()

  await ada.click('#new-game-button')
  await expect(items(bo)).toHaveCount(13)
  await ada.click('#switch-player-button')
  await take(bo, 2)
  await expect(items(ada)).toHaveCount(11)
  await take(ada, 3)
  await expect(items(bo)).toHaveCount(8)

  // He takes before he hears that she has gone.
  const hear = line.hold()
  await ada.close()
  await take(bo, 1)
  hear()
  await expect.poll(() => items(bo).count()).toBeLessThan(7)
  await bo.click('#new-game-button')
  await expect(items(bo)).toHaveCount(13)
  line.close()
})
