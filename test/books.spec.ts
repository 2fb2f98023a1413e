import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

const content = resolve(import.meta.dirname, '../app/content')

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
  const onPage = (words: string) =>
    expect(page.frameLocator('.area iframe').getByText(words)).toBeInViewport()
  const useLibrary = async (address: string) => {
    await page.click('#settings-button')
    await page.locator('.ask input').fill(address)
    await page.keyboard.press('Enter')
  }

  await seat(page, child('Ada'))
  await page.goto('/activities/VedurAdovad.activity/index.html?aid=1&a=org.kestwold.VedurAdovad')
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()
  await onPage('after a fable by Aesop')
  await page.click('#right')
  await onPage('Hare was the fastest animal')

  await useLibrary(elsewhere)
  await page.getByRole('button', { name: 'Another one' }).click()
  await onPage('after a tale by the Brothers Grimm')

  await useLibrary('')
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()
  await onPage('Hare was the fastest animal')

  // A wrong address costs her no place in a book.
  await page.route('https://nowhere.example/**', (route) => route.abort())
  await useLibrary('nowhere.example')
  await expect(page.locator('.cloud-warning')).toContainText('An empty line brings the books back.')
  await page.goto('/')
  await page.locator('#journal-btn').click()
  await page.locator('.journal-row .activity-icon').click()
  await page.getByRole('button', { name: 'The Hare and the Tortoise' }).click()
  await onPage('Hare was the fastest animal')
})
