/*
 * Drives the exercise activity in a browser, in two parts that belong together. The first builds
 * three exercises, plays one and leaves the last unfinished; the second expects to find all of
 * that again, so it must run afterwards on the same stored data.
 */
import { expect, type Page } from '@playwright/test'

const card = (page: Page, title: string) => page.locator('.card').filter({ hasText: title })

/**
 * `place` counts the fields from 0, the question first and then its options, so the texts have to
 * be written one after the other.
 */
async function write(page: Page, place: number, text: string) {
  await page.locator('.question-options .button-text').first().click()
  await page.locator('.question .field').nth(place).fill(text)
}

/** She makes a question, tries it out, and plays it. */
export async function play(page: Page) {
  await expect(page.locator('.card')).toHaveCount(7)
  await page.click('#editor-button')
  await page.click('#add-button')
  await page.getByRole('button', { name: 'Choose: MCQ' }).click()
  await page.fill('#exercise-title', 'My dog')
  for (const [place, text] of ['Who barks?', 'Dog', 'Cat'].entries()) await write(page, place, text)
  await page.getByRole('button', { name: 'Test Exercise' }).click()
  // A wrong answer on purpose: the trial must lead back to the editor with the title kept, and the
  // card must still show 0/1 afterwards.
  await answer(page, 'Cat')
  await expect(page.locator('#exercise-title')).toHaveValue('My dog')
  await page.getByRole('button', { name: 'Finish Exercise' }).click()

  await page.click('#play-button')
  await expect(card(page, 'My dog')).toContainText('0/1')
  await card(page, 'My dog').locator('.play-button').click()
  await answer(page, 'Dog')
  await page.locator('.detail-button').click()
  // The list has to match all cells in number and order, the empty last one included.
  await expect(page.locator('.answers-table td')).toHaveText(['Who barks?', 'Dog', 'Dog', ''])
  await page.click('#home-button')

  // A list with only one item stays, too.
  await page.click('#editor-button')
  await page.click('#add-button')
  await page.getByRole('button', { name: 'Choose: Reorder List' }).click()
  await page.fill('#exercise-title', 'My day')
  for (const [place, text] of ['What comes first?', 'Breakfast'].entries()) await write(page, place, text)
  await page.click('#home-button')
  await expect(card(page, 'My day')).toBeVisible()

  // She stops while she builds the next one.
  await page.click('#add-button')
  await page.getByRole('button', { name: 'Choose: MCQ' }).click()
  await page.fill('#exercise-title', 'My cat')
  for (const [place, text] of ['Who purrs?', 'Cat', 'Dog'].entries()) await write(page, place, text)
  await page.getByRole('button', { name: 'Add Option' }).click()
}

/**
 * Enough for an exercise with a single question: one choice, then the next button twice.
 */
async function answer(page: Page, text: string) {
  await page.locator('.choices-but', { hasText: text }).click()
  await page.locator('.next-button').click()
  await page.locator('.next-button').click()
}

export async function comeBack(page: Page) {
  // The seven from the beginning and the three made during play, the unfinished one among them.
  await expect(page.locator('.card')).toHaveCount(10)
  await expect(card(page, 'My dog')).toContainText('1/1')
  await expect(card(page, 'My cat')).toContainText('0/1')
}
