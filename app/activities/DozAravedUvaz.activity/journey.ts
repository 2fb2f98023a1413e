/*
 * Plays through the to-do list in a browser: adds items, ticks one, removes one and exchanges two
 * by dragging. comeBack relies on what play left behind, including the text that was typed but not
 * yet added.
 */
import { expect, type Page } from '@playwright/test'

const rows = (page: Page) => page.locator('#todo-list li')

export async function play(page: Page) {
  await expect(page.locator('#new-todo')).toBeFocused()
  await page.keyboard.type('Feed the cat\nRead')
  await page.click('#new-todo-button')
  await page.keyboard.type('Tidy up\nPlay\n')
  await page.getByRole('checkbox', { name: 'Play' }).check()
  // The second click must not remove the row that moves up; the next check still expects "Tidy
  // up".
  await rows(page).filter({ hasText: 'Read' }).locator('.remove').dblclick()
  await expect(rows(page)).toHaveText(['Feed the cat', 'Tidy up', 'Play'])

  await rows(page).last().locator('label').hover()
  await page.mouse.down()
  await rows(page).first().hover({ force: true })
  // The target is followed only once dragging has begun, so another move over the row is needed.
  await rows(page).first().locator('.toggle').hover({ force: true })
  await page.mouse.up()
  await expect(rows(page)).toHaveText(['Play', 'Tidy up', 'Feed the cat'])
  await page.locator('#new-todo').fill('Sing') // she stops before it is on the list
}

export async function comeBack(page: Page) {
  await expect(rows(page)).toHaveText(['Play', 'Tidy up', 'Feed the cat', 'Sing'])
  await expect(rows(page).getByRole('checkbox', { checked: true })).toHaveAccessibleName('Play')
}
