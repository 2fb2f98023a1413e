import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  await expect(page.locator('#emptytext')).toHaveText(/Open a picture/)
}

export const comeBack = play
