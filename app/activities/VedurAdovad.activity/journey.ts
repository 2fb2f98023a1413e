import { expect, type Page } from '@playwright/test'

const onPage = (page: Page, words: string) =>
  expect(page.frameLocator('.area iframe').getByText(words)).toBeInViewport()

export async function play(page: Page) {
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()
  await page.getByRole('link', { name: '3', exact: true }).click()
  await onPage(page, 'Tortoise chewed her leaf to the end.')
  await page.locator('#right').click()
  await onPage(page, 'Fox drew a line across the path.')
}

export async function comeBack(page: Page) {
  await onPage(page, 'Fox drew a line across the path.')
  await page.locator('#contents-button').click()
  await onPage(page, 'after a fable by Aesop')
  await page.locator('#library-button').click()
  await expect(page.locator('.item')).toHaveCount(6)
}
