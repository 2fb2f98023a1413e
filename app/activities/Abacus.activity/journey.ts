import { expect, type Page } from '@playwright/test'

const sum = (page: Page) => page.locator('#sum')
const bead = (page: Page, deck: number, rod: number, number: number) =>
  page.locator(`[data-deck="${deck}"][data-rod="${rod - 1}"] .bead`).nth(number)

async function choose(page: Page, kind: string) {
  await page.locator('#abacus-button').click()
  await page.locator(`#${kind}-button`).click()
}

export async function play(page: Page) {
  await choose(page, 'soroban')
  await bead(page, 1, 7, 0).click()
  await bead(page, 1, 8, 1).click()
  await expect(sum(page)).toHaveText('10 + 2 = 12')
  await page.locator('#clear-button').click()
  await page.locator('.bead[tabindex="0"]').press('Enter')
  await expect(sum(page)).toHaveText('1/10000000')
  await page.locator('#clear-button').click()
  await expect(sum(page)).toHaveText('')

  await choose(page, 'schety')
  const slipped = { sourcePosition: { x: 10, y: 10 }, targetPosition: { x: 20, y: 10 } }
  await bead(page, 0, 10, 0).dragTo(bead(page, 0, 10, 0), slipped)
  await expect(sum(page)).toHaveText('1')
  await expect(page.locator('.moved')).toHaveCount(0) // this one leaves no trail

  await choose(page, 'caacupe')
  await bead(page, 0, 7, 0).dblclick() // is one press
  await bead(page, 0, 8, 2).hover()
  await page.mouse.down()
  await page.mouse.move(640, 700, { steps: 4 })
  await page.mouse.up()
  await expect(sum(page)).toHaveText('1/2 + -1/3 = 1/6')
  await page.locator('.marker').press('ArrowLeft')
}

export async function comeBack(page: Page) {
  await expect(sum(page)).toHaveText('1/2 + -1/3 = 1/6')
  await expect(page.locator('.marker')).toHaveAttribute('aria-valuenow', '75')
}
