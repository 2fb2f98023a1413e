import type { Page } from '@playwright/test'
import { expect, test } from './library/trial.ts'

const fill = (page: Page) =>
  page.evaluate(async () => {
    const entries = [
      { title: 'Cat', mimetype: 'image/png', timestamp: 1 },
      { title: 'Dog', mimetype: 'image/jpeg', timestamp: 2 },
      { title: 'Song', mimetype: 'audio/mpeg', timestamp: 3 },
    ]
    for (const metadata of entries) {
      await new Promise<void>((stored) => window.library.create(metadata, () => stored(), 'its text'))
    }
  })

/** Opens the chooser; the page notes the title that comes back. */
const choose = (page: Page, ...mimetypes: string[]) =>
  page.evaluate((mimetypes) => {
    const { chooser } = window.library
    const chosen: unknown[] = ((window as unknown as { chosen: unknown[] }).chosen ??= [])
    chooser.show(
      (entry) => chosen.push(entry?.metadata.title ?? null),
      ...mimetypes.map((mimetype) => ({ mimetype })),
    )
  }, mimetypes)

const chosen = (page: Page) => page.evaluate(() => (window as unknown as { chosen: unknown[] }).chosen)
const sources = (page: Page) =>
  page.evaluate(() => window.library.chooser.features.map(({ id }) => id.replace('-button', '')))

test('offers what matches, and gives back what is pressed', async ({ open }) => {
  const page = await open()
  await fill(page)
  await choose(page, 'image/png', 'image/jpeg')
  await expect(page.locator('.chooser-row b')).toHaveText(['Dog', 'Cat'])
  expect(await sources(page)).toEqual(['journal', 'dozodavorid', 'photo'])
  await page.fill('#search-text', 'Do')
  await page.click('.chooser-row')
  await expect.poll(() => chosen(page)).toEqual(['Dog'])

  await choose(page, 'audio/mpeg')
  expect(await sources(page)).toEqual(['journal', 'dozodavorid'])
  await choose(page, 'video/mp4') // the first opening ends without a choice
  expect(await sources(page)).toEqual(['journal'])
  await expect(page.locator('.chooser')).toHaveCount(1)
  await page.keyboard.press('Escape')
  await expect.poll(() => chosen(page)).toEqual(['Dog', null, null])
})

test('a photo that is cancelled leaves nothing behind', async ({ open }) => {
  const page = await open()
  await page.clock.install()
  await choose(page, 'image/png')
  await page.click('#photo-button')
  await page.locator('.chooser-camera.counting').waitFor()
  await page.click('#close-button')
  await page.clock.runFor(10_000)
  expect(await chosen(page)).toEqual([null])
  expect(await page.evaluate(() => window.library.find().length)).toBe(0)

  await choose(page, 'image/png')
  await page.click('#photo-button')
  await expect.poll(() => chosen(page), { timeout: 10_000 }).toEqual([null, expect.stringContaining('Photo')])
})
