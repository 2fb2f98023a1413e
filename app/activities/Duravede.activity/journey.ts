import { expect, type Page } from '@playwright/test'

/** She writes an "i" after the pen has shown it, adds her own word, and leaves among the words. */
export async function play(page: Page) {
  await page.locator('.model').nth(8).click()
  await expect(page.locator('.written')).toHaveCount(2)
  await expect(page.locator('.written')).toHaveCount(1) // her turn
  const finished = page.locator('#next-button.inviting')
  while (!(await finished.isVisible())) {
    const pen = await page.locator('.pen').boundingBox()
    await page.mouse.move(pen!.x + 5, pen!.y + 45) // its tip
    await page.mouse.down()
  }
  await page.mouse.up()

  await page.locator('#template-button').click()
  await page.locator('#item-word').click()
  await page.locator('#settings-button').click()
  const words = await page.locator('.model').count()
  await page.locator('.model').nth(2).dblclick() // takes out one word, not two
  await expect(page.locator('.model')).toHaveCount(words - 1)
  await page.locator('#inserttext-button').click()
  // Over the marked word, without what the pen can't write.
  await expect(page.locator('.word-dialog input')).toBeFocused()
  await page.keyboard.type('éTem2bo')
  await page.keyboard.press('Enter')
  await page.locator('#settings-button').click()
  await expect(page.locator('.model').last()).toHaveText('Tembo')
}

export async function comeBack(page: Page) {
  await expect(page.locator('.model').last()).toHaveText('Tembo')
}
