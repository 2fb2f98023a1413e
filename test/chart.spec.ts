import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { enter, expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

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
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Chart', room)
  const ada = first.page
  await expect(ada.locator('#data-panel input')).toHaveCount(6)
  await expect(ada.locator('#activity-palette #title')).toHaveValue('My chart')
  await ada.locator('#data-panel input').first().fill('Apple')
  const id = await share(first)

  const { page: bo } = await openFor('Bo', 'Chart', room, id)
  await expect(ada.getByRole('status')).toContainText('Bo makes the chart with you now.')
  await expect(bo.locator('#data-panel input').first()).toHaveValue('Apple')
  expect(await seen(bo)).toEqual(await seen(ada))

  await bo.click('#add-button')
  await bo.keyboard.type('Kiwi')
  await ada.click('#horizontalBar-chart-button')
  await ada.click('#config-button')
  await expect(bo.locator('#chart-fill')).toBeVisible()

  // Both choose a color at once.
  for (const [page, color] of [
    [ada, 3],
    [bo, 4],
  ] as const) {
    await page.click('#chart-fill')
    await page.locator('.palette-open .colorpalette-swatch').nth(color).focus()
  }
  const sentBefore = first.sent.length
  await Promise.all([ada.keyboard.press('Enter'), bo.keyboard.press('Enter')])

  await bo.click('#activity-button')
  await bo.fill('#activity-palette #title', 'Fruits')
  await bo.keyboard.press('Escape')
  await expect(ada.locator('#activity-palette #title')).toHaveValue('Fruits')
  // By now she has heard of Bo's color too: she sent her own, and didn't send his back.
  expect(first.sent).toHaveLength(sentBefore + 1)
  await expect(ada.locator('#data-panel input')).toHaveCount(8)
  const [hers, his] = [await seen(ada), await seen(bo)]
  expect(hers).toMatchObject({ labels: ['Apple', ...hers.labels.slice(1, 3), 'Kiwi'], type: 'horizontalBar' })
  expect(hers.axes).toEqual(['Children', 'Sports'])
  expect({ ...his, color: '' }).toEqual({ ...hers, color: '' })

  // Who comes when the first child has gone finds the chart all the same.
  await ada.click('#stop-button')
  await expect(bo.getByRole('status').last()).toContainText('Ada')
  const { page: cleo } = await openFor('Cleo', 'Chart', room, id)
  await expect(cleo.locator('#data-panel input')).toHaveCount(8)
  expect(await seen(cleo)).toEqual(his)

  // Di is quicker than her line.
  const line = await slowLine(classroom.presencePort, { delay: 100 })
  const connect = line.hold()
  const { page: di } = await openFor('Di', 'Chart', { ...room, presence: line.port }, id)
  await di.click('#add-button')
  await di.keyboard.type('Plum')
  connect()
  for (const page of [bo, cleo, di])
    await expect.poll(async () => (await seen(page)).labels).toEqual([...his.labels, 'Plum'])
  line.close()
})

test('a CSV file is drawn, edited and written out, and stays as it was', async ({ page }) => {
  await enter(page, 'Ada')
  await page.evaluate(async () => {
    const metadata = { title: 'Towns.csv', activity: 'org.kestwold.ChartActivity', mimetype: 'text/csv' }
    const text = 'Town;People;Weather\nRome;"2,800";warm\nOslo;700;cold\n'
    const { journal, settings } = window.tembrolin.modules
    await journal.saveDatastoreObject(undefined, metadata, text)
    await journal.saveDatastoreObject(undefined, { ...metadata, title: 'Empty.csv' }, '')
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
  await page.click('#stop-button')

  await openEntry(page, 'Empty.csv')
  await page.click('#add-button')
  await page.keyboard.type('Bergen')
  await page.click('#activity-button')
  await page.fill('#activity-palette #title', 'One town')
  await page.click('#stop-button')
  await openEntry(page, 'One town')
  await expect(page.locator('.data-row input').first()).toHaveValue('Bergen')
})

const cells = (page: Page) => page.locator('#csv-view td')
const secondValue = (page: Page) => page.locator('.data-row input:last-child').nth(1)

async function openEntry(page: Page, title: string) {
  const row = page.locator('.journal-row').filter({ has: page.getByText(title, { exact: true }) })
  await row.locator('.activity-icon').first().click()
}

test('a Japanese keyboard puts numbers together like words', async ({ page }) => {
  await page.goto('/activities/Chart.activity/index.html?a=org.kestwold.ChartActivity&n=Chart')
  const value = page.locator('#data-panel input').nth(1)
  await value.click()
  const keyboard = await page.context().newCDPSession(page)
  for (const text of ['１', '１２'])
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: 2, selectionEnd: 2 })
  await expect(value).toHaveValue('１２')
  await keyboard.send('Input.insertText', { text: '１２' })
  await expect(value).toHaveValue('12')
})
