/*
 * Plays through the planets in a browser and then checks what is restored: play() leaves Saturn
 * open and not turning, and comeBack() relies on exactly that state.
 */
import { expect, type Page } from '@playwright/test'

/** Mars from the row, Saturn from the list, with a picture of it. */
export async function play(page: Page) {
  await page.locator('#position-button').click()
  await page.getByRole('button', { name: 'Mars' }).click()
  await expect(page.locator('#Moons')).toContainText('2')
  await page.locator('#back-button').click()
  await page.locator('#list-button').click()
  await page.getByRole('button', { name: 'Saturn' }).click()
  // Turning is on in the starting views, so this one press switches it off, which comeBack() looks
  // for.
  await page.locator('#rotation-button').click()
  await page.locator('#image-button').click()
  await expect(page.getByText('Saturn: the picture is in your journal.')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.locator('#Name')).toContainText('Saturn')
  await expect(page.locator('#rotation-button')).not.toHaveClass(/active/)
  await expect(page.locator('#stage')).toBeVisible()
}
