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
  await page.mouse.click(10, 400) // beside it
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

test('a photo from a phone comes in smaller, and a small picture as it is', async ({ open }) => {
  const page = await open()
  const received = (title: string, [width, height]: [number, number], mimetype: string, options = {}) => {
    const seen = page.evaluate(
      async ({ title, width, height, mimetype, options }) => {
        const { create, pictureFromJournal } = window.library
        const canvas = Object.assign(document.createElement('canvas'), { width, height })
        canvas.getContext('2d')!.fillRect(0, 0, width / 2, height)
        const stored = canvas.toDataURL(mimetype)
        await new Promise<void>((resolve) => create({ title, mimetype }, () => resolve(), stored))
        const { url } = (await pictureFromJournal(options))!
        const picture = Object.assign(new Image(), { src: url })
        await picture.decode()
        const context = canvas.getContext('2d')!
        context.clearRect(0, 0, width, height)
        context.drawImage(picture, 0, 0)
        const corner = [...context.getImageData(picture.width - 2, 2, 1, 1).data]
        return [url === stored, /[a-z]+(?=;)/.exec(url)![0], picture.width, picture.height, corner]
      },
      { title, width, height, mimetype, options },
    )
    return page.click(`.chooser-row:has-text("${title}")`).then(() => seen)
  }
  const white = [255, 255, 255, 255]
  const clear = [0, 0, 0, 0]
  expect(await received('Tree', [4000, 3000], 'image/png')).toEqual([false, 'jpeg', 1600, 1200, white])
  expect(await received('Leaf', [300, 900], 'image/png', { largest: 600, transparent: true })).toEqual([
    false,
    'png',
    200,
    600,
    clear,
  ])
  expect(await received('Bud', [1600, 10], 'image/png')).toEqual([true, 'png', 1600, 10, clear])
})
