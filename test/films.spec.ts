import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Page } from '@playwright/test'
import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

const activity = '/activities/VaridIrozov.activity/index.html'
const film = readFileSync(resolve(import.meta.dirname, '../app/content/films/en/fruit.mp4'))
const elsewhere = 'http://films.example'
const library = {
  name: 'village',
  title: 'The village',
  image: `${elsewhere}/none.png`,
  database: `${elsewhere}/%language%.json`,
  images: `${elsewhere}/%image%.png`,
  videos: `${elsewhere}/%category%/%id%`,
}
const database = ['Well', 'Mill', 'Bridge', 'Church', 'Pond'].map((title, number) => ({
  id: `${number}`,
  title,
  category: number % 2 ? 'water' : 'stone',
}))

/** A library on another server. */
async function serveFilms(page: Page) {
  await page.route(`${elsewhere}/**`, async (route) => {
    const path = new URL(route.request().url()).pathname
    const headers = { 'access-control-allow-origin': '*' }
    if (path === '/library') return route.fulfill({ headers, json: library })
    if (path.endsWith('.json')) return route.fulfill({ headers, json: database })
    if (path.endsWith('.mp4')) await new Promise((done) => setTimeout(done, 1000))
    if (/\.(mp4|ogv)$/.test(path)) return route.fulfill({ headers, body: film, contentType: 'video/mp4' })
    return route.fulfill({ status: 404 })
  })
}

test('a library from elsewhere is found, searched, and its films go into the journal', async ({ page }) => {
  await serveFilms(page)
  await seat(page, child('Ada'))
  await page.goto(`${activity}?aid=1&a=org.kestwold.VaridIrozov`)
  const add = async (address: string) => {
    await page.getByRole('button', { name: 'Add library' }).click()
    await page.locator('.ask input').fill(address)
    await page.keyboard.press('Enter')
  }
  await add('films.example/nothing')
  await expect(page.locator('.notice')).toHaveText('There is no library at this address.')
  await add('films.example/library')
  await page.getByRole('button', { name: 'The village' }).click()
  const counter = page.locator('footer output')
  await expect(counter).toHaveText('1/2')
  await page.locator('#search input').fill('L')
  await expect(page.locator('.films .film')).toHaveText(['Well', 'Mill'])
  await page.click('#filter-button')
  await page.getByRole('button', { name: 'water' }).click()
  await expect(page.locator('.films .film')).toHaveText(['Mill'])

  await page.click('#library-button')
  await page.getByRole('button', { name: 'Tembrolin' }).click()
  await expect(counter).toHaveText('1/5')
  await expect(page.locator('#search input')).toHaveValue('')

  // She stops while the film is on its way.
  await page.click('#library-button')
  await page.getByRole('button', { name: 'The village' }).click()
  await page.click('#exportvideo-button')
  const asked = page.waitForRequest('**/*.mp4')
  await page.getByRole('button', { name: 'Mill' }).click()
  await asked
  await page.click('#stop-button')
  await page.waitForURL((address) => !address.pathname.includes('/activities/'))
  const [entry] = await page.evaluate(() =>
    Object.values(localStorage)
      .filter((value) => value.includes('Mill.mp4'))
      .map((value) => JSON.parse(value).metadata),
  )
  expect(entry).toMatchObject({ mimetype: 'video/mp4', activity: 'org.brenmoor.MediaViewerActivity' })
})

test('a host that has a toolbar of its own speaks through the console', async ({ page }) => {
  await serveFilms(page)
  const lines: string[] = []
  page.on('console', (message) => message.text().startsWith('vorla:') && lines.push(message.text()))
  const tell = (name: string, data?: unknown) =>
    page.evaluate(([name, data]) => window.Vorla!.sendMessage(name!, data), [name, JSON.stringify(data)])

  await page.goto(`${activity}?onvorla=1`)
  await expect.poll(() => lines).toEqual(['vorla://5/ready/0/'])
  await tell('load-context', { libraries: [library], library })
  await expect.poll(() => lines[1]).toContain('{"id":"stone","title":"stone"},{"id":"water","title":"water"}')
  await tell('filter_clicked', 'water')
  await page.getByRole('button', { name: 'Mill' }).click()
  await expect(page.locator('video')).toHaveAttribute('src', `${elsewhere}/water/1.ogv`)
  await page.keyboard.press('Escape')
  await expect.poll(() => lines[2]).toMatch(/^vorla:\/\/14\/refresh-screen\/\d+\/\{.*"category":"water"/)
})
