import type { Browser, Page } from '@playwright/test'
import { expect, test } from './pages.ts'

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
    colorvalue: { stroke: '#005FE4', fill: '#FF2B34' },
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
})
