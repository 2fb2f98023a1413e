/*
 * Plays through the activity in a browser, then checks that the child's place was kept. `play`
 * chooses Portuguese, sorts a card, orders a chain and stops inside the third game; `comeBack`
 * expects that game with its lives, level and points, so it has to run after `play`.
 */
import { expect, type Page } from '@playwright/test'

/** She sorts an animal in Portuguese, puts a chain in order, and leaves while the frog waits. */
export async function play(page: Page) {
  await page.locator('#pt_BR-button').click()
  await page.locator('#learn-button').click()
  const card = page.locator('.start .card')
  // The clock stands still during the introduction, so any other time means that play has begun.
  await expect(page.locator('.clock')).not.toHaveText('0:00,0') // its name has been spoken
  await card.dragTo(page.locator('#carnivore-box'))
  await expect(page.locator('.right, .wrong')).toHaveCount(1)
  await expect(page.locator('#herbivore-box')).toHaveText('Herbívoro')
  await page.locator('#pause-button').click()
  await page.locator('#home-button').click()

  await page.locator('#build-button').click()
  await expect(page.locator('#board .card')).toHaveCount(2)
  await page.locator('#validate-button').click()
  // Either verdict can come; only a wrong one brings this button, and both ways end at the forward
  // button.
  if (await page.locator('#restart-button').isVisible()) {
    await page.locator('#restart-button').click()
    await expect(page.locator('#validate-button')).toBeVisible()
    await page.locator('#board .card').first().click()
    await page.locator('#board .card').last().click()
    await page.locator('#validate-button').click()
  }
  await page.locator('#forward-button').click()
  await page.locator('#pause-button').click()
  await page.locator('#home-button').click()

  await page.locator('#play-game-button').click()
  await expect(page.locator('#lives img')).toHaveCount(3)
}

export async function comeBack(page: Page) {
  await expect(page.locator('#lives img')).toHaveCount(3)
  await expect(page.locator('.level')).toContainText('Nível 1')
  await expect(page.locator('.score')).not.toHaveText('Pontos 0000')
}
