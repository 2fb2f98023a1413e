import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Page } from '@playwright/test'
import { epub } from '../tools/books/epub.ts'
import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

test.use({ hasTouch: true })

const content = resolve(import.meta.dirname, '../app/content')

async function openShelf(page: Page) {
  await seat(page, child('Ada'))
  await page.goto('/activities/VedurAdovad.activity/index.html?aid=1&a=org.kestwold.VedurAdovad')
}

const onPage = (page: Page, words: string) =>
  expect(page.frameLocator('.area iframe').getByText(words)).toBeInViewport()

test('a book of another library with the same file name is another book, and her page stays', async ({
  page,
}) => {
  const elsewhere = 'https://books.example/'
  const headers = { 'access-control-allow-origin': '*' }
  const database = [{ title: 'Another one', author: '', image: '', file: 'hare-and-tortoise.epub' }]
  const information = { fileprefix: elsewhere, imageprefix: elsewhere }
  await page.route(`${elsewhere}**`, (route) =>
    route.request().url().endsWith('.epub')
      ? route.fulfill({ headers, body: readFileSync(resolve(content, 'en/musicians.epub')) })
      : route.fulfill({ headers, json: { information, database } }),
  )
  const useLibrary = async (address: string) => {
    await page.click('#settings-button')
    await page.locator('.ask input').fill(address)
    await page.keyboard.press('Enter')
  }

  await openShelf(page)
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()
  await onPage(page, 'after a fable by Aesop')
  await page.click('#right')
  await onPage(page, 'Hare was the fastest animal')

  await useLibrary(elsewhere)
  await page.getByRole('button', { name: 'Another one' }).click()
  await onPage(page, 'after a tale by the Brothers Grimm')

  await useLibrary('')
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()
  await onPage(page, 'Hare was the fastest animal')

  // A wrong address costs her no place in a book.
  await page.route('https://nowhere.example/**', (route) => route.abort())
  await useLibrary('nowhere.example')
  await expect(page.locator('.cloud-warning')).toContainText('An empty line brings the books back.')
  await page.goto('/')
  await page.locator('#journal-btn').click()
  await page.locator('.journal-row .activity-icon').click()
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()
  await onPage(page, 'Hare was the fastest animal')
})

test("a slow finger on a picture leads to its page, and a stranger's book runs no scripts", async ({
  page,
}) => {
  const picture =
    '<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200"><rect width="200" height="200"/></svg>'
  const script = '<script>parent.isRun = true</script>'
  const book = await epub({
    id: 'stranger',
    title: 'A Stranger',
    author: 'Nobody',
    language: 'en',
    style: '',
    cover: picture,
    pages: [{ html: '<p>The beginning</p>' }, { html: `${script}<p>The end</p>` }],
    pictures: [picture, picture],
  })
  await page.route('**/hare-and-tortoise.epub', (route) => route.fulfill({ body: book }))
  await openShelf(page)
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()

  const { x, y } = (await page.getByRole('link', { name: '2' }).boundingBox())!
  const touch = await page.context().newCDPSession(page)
  const send = (type: 'touchStart' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints })
  await send('touchStart', { x: x + 50, y: y + 50 })
  await page.waitForTimeout(1000)
  await send('touchEnd')
  await onPage(page, 'The end')
  expect(await page.evaluate(() => 'isRun' in window)).toBe(false)
})
