import type { Browser, Page } from '@playwright/test'
import { enter, expect, test } from './pages.ts'

const colors = { stroke: '#005FE4', fill: '#FF2B34' }
/** Ids of the charts that were shared. */
const charts: string[] = []
/** What the pages have told each other. */
const messages: string[] = []

/** Opens Chart for a child on a computer of her own; with an id she joins a chart. */
async function openChart(browser: Browser, address: string, name: string, presence: number, id = '') {
  const context = await browser.newContext({ viewport: { width: 1280, height: 720 } })
  const child = {
    name,
    networkId: name,
    language: 'en',
    colorvalue: colors,
    server: { url: 'http://localhost', presence },
  }
  await context.addInitScript((child) => (localStorage['vorla_settings'] = JSON.stringify(child)), child)
  const page = await context.newPage()
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => messages.push(String(payload)))
    socket.on('framereceived', ({ payload }) => {
      const { type, data } = JSON.parse(String(payload))
      if (type === 2) charts.push(data)
    })
  })
  const query = new URLSearchParams({
    aid: '1',
    a: 'org.kestwold.ChartActivity',
    n: 'Chart',
    ...(id && { s: id }),
  })
  await page.goto(`${address}/activities/Chart.activity/index.html?${query}`)
  await expect(page.locator('#data-panel .data-head')).toContainText('Name')
  return page
}

/** What a chart looks like. */
const seen = (page: Page) =>
  page.evaluate(() => {
    const typed = (selector: string) =>
      [...document.querySelectorAll<HTMLInputElement>(selector)].map(({ value }) => value)
    return {
      title: document.querySelector('#chart-view canvas')!.ariaLabel,
      labels: typed('.data-row input:first-child'),
      values: typed('.data-row input:last-child'),
      axes: typed('.axis-title input'),
      color: document.getElementById('chart-fill')!.style.backgroundColor,
      type: document.querySelector('[id$="-chart-button"].active')?.id.split('-')[0],
    }
  })

test('two children make one chart', async ({ browser, address, classroom }) => {
  const ada = await openChart(browser, address, 'Ada', classroom.presencePort)
  await expect(ada.locator('#data-panel input')).toHaveCount(6)
  await ada.locator('#data-panel input').first().fill('Apple')
  await ada.click('#network-button')
  await ada.click('#shared-button')
  await expect.poll(() => charts).toHaveLength(1)

  const bo = await openChart(browser, address, 'Bo', classroom.presencePort, charts[0])
  await expect(ada.getByRole('status')).toContainText('Bo makes the chart with you now.')
  await expect(bo.locator('#data-panel input').first()).toHaveValue('Apple')
  expect(await seen(bo)).toEqual(await seen(ada))

  await bo.click('#add-button')
  await bo.keyboard.type('Kiwi')
  await ada.click('#horizontalBar-chart-button')
  await ada.click('#config-button')
  await expect(bo.locator('#chart-fill')).toBeVisible()

  // Both choose a color at once: each hears of the other's choice, and then it is quiet.
  for (const [page, color] of [
    [ada, 3],
    [bo, 4],
  ] as const) {
    await page.click('#chart-fill')
    await page.locator('.palette-open .colorpalette-swatch').nth(color).focus()
  }
  await Promise.all([ada.keyboard.press('Enter'), bo.keyboard.press('Enter')])
  await ada.waitForTimeout(500)
  const before = messages.length
  await ada.waitForTimeout(500)
  expect(messages.slice(before)).toEqual([])

  await bo.click('#activity-button')
  await bo.fill('#activity-palette #title', 'Fruits')
  await bo.keyboard.press('Escape')
  await expect(ada.locator('#activity-palette #title')).toHaveValue('Fruits')
  await expect(ada.locator('#data-panel input')).toHaveCount(8)
  const [hers, his] = [await seen(ada), await seen(bo)]
  expect(hers).toMatchObject({ labels: ['Apple', ...hers.labels.slice(1, 3), 'Kiwi'], type: 'horizontalBar' })
  expect(hers.axes).toEqual(['Children', 'Sports'])
  expect({ ...his, color: '' }).toEqual({ ...hers, color: '' })

  // Who comes when the first child has gone finds the chart all the same.
  await ada.click('#stop-button')
  await expect(bo.getByRole('status').last()).toContainText('Ada')
  const cleo = await openChart(browser, address, 'Cleo', classroom.presencePort, charts[0])
  await expect(cleo.locator('#data-panel input')).toHaveCount(8)
  expect(await seen(cleo)).toEqual(his)
})

test('a CSV file is drawn, edited and written out, and stays as it was', async ({ page }) => {
  await enter(page, 'Ada')
  await page.evaluate(async () => {
    const metadata = { title: 'Towns.csv', activity: 'org.kestwold.ChartActivity', mimetype: 'text/csv' }
    const text = 'Town;People;Weather\nRome;"2,800";warm\nOslo;700;cold\n'
    const { journal, settings } = window.tembrolin.modules
    await journal.saveDatastoreObject(undefined, metadata, text)
    settings.setUser({ view: 2 }) // the journal
  })
  await page.reload()

  await openEntry(page, 'Towns.csv')
  await expect(cells(page)).toHaveText(['Rome', '2,800', 'warm', 'Oslo', '700', 'cold'])
  await page.click('#bar-chart-button')
  await secondValue(page).fill('900')
  await page.click('#activity-button')
  await page.fill('#activity-palette #title', 'Two towns')
  await page.click('#export-button')
  await page.click('#export-csv-button')
  await expect(page.getByRole('status')).toContainText('Your table is in the journal.')
  await page.click('#stop-button')

  const edited = ['Rome', '2,800', 'warm', 'Oslo', '900', 'cold']
  await openEntry(page, 'Two towns')
  await expect(secondValue(page)).toHaveValue('900')
  await page.click('#csv-button')
  await expect(cells(page)).toHaveText(edited)
  await page.click('#stop-button')

  await openEntry(page, 'Two towns.csv')
  await expect(cells(page)).toHaveText(edited)
  await page.click('#stop-button')

  await openEntry(page, 'Towns.csv')
  await expect(cells(page).nth(4)).toHaveText('700')
})

const cells = (page: Page) => page.locator('#csv-view td')
const secondValue = (page: Page) => page.locator('.data-row input:last-child').nth(1)

async function openEntry(page: Page, title: string) {
  const row = page.locator('.journal-row').filter({ has: page.getByText(title, { exact: true }) })
  await row.locator('.activity-icon').first().click()
}
