import type { Browser, Page } from '@playwright/test'
import { expect, test } from './pages.ts'

/** Ids of the boards that were shared. */
const boards: string[] = []

/** Opens Paint for a child on a computer of her own; with an id she joins a board. */
async function openPaint(browser: Browser, address: string, name: string, presence: number, id = '') {
  const context = await browser.newContext({ viewport: { width: 1280, height: 600 } })
  const child = {
    name,
    networkId: name,
    language: 'en',
    colorvalue: { stroke: '#005FE4', fill: '#FF2B34' },
    server: { url: 'http://localhost', presence },
  }
  await context.addInitScript((child) => (localStorage['vorla_settings'] = JSON.stringify(child)), child)
  const page = await context.newPage()
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      const { type, data } = JSON.parse(String(payload))
      if (type === 2) boards.push(data)
    }),
  )
  const query = new URLSearchParams({
    aid: '1',
    a: 'org.brenmoor.PaintActivity',
    n: 'Paint',
    ...(id && { s: id }),
  })
  await page.goto(`${address}/activities/Paint.activity/index.html?${query}`)
  await expect(page.locator('#private-text')).toHaveText(id ? 'Shared' : 'Private')
  return page
}

async function drawLine(page: Page, y: number) {
  await page.mouse.move(100, y)
  await page.mouse.down()
  await page.mouse.move(700, y, { steps: 8 })
  await page.mouse.up()
}

/** The colour of the board at some places, as a child sees it. */
const colours = (page: Page, places: [x: number, y: number][]) =>
  page.evaluate((places) => {
    const context = document.querySelector('canvas')!.getContext('2d')!
    return places.map(([x, y]) => {
      const [red, green, blue, alpha] = context.getImageData(x, y - 55, 1, 1).data
      return alpha === 0 || (red! > 250 && green! > 250 && blue! > 250) ? 'white' : `${red} ${green} ${blue}`
    })
  }, places)

const red = '255 43 52'

test('two children draw at once, a third gets the picture, and the host can undo', async ({
  browser,
  address,
  classroom,
}) => {
  const ada = await openPaint(browser, address, 'Ada', classroom.presencePort)
  await drawLine(ada, 150)
  await ada.click('#network-button')
  await ada.click('#shared-button')
  await expect.poll(() => boards).toHaveLength(1)
  const id = boards[0]!

  const bo = await openPaint(browser, address, 'Bo', classroom.presencePort, id)
  await expect(ada.getByRole('status')).toContainText('Bo draws with you now.')
  await expect.poll(() => colours(bo, [[400, 150]])).toEqual([red])

  await Promise.all([drawLine(ada, 250), drawLine(bo, 350)])
  const cy = await openPaint(browser, address, 'Cy', classroom.presencePort, id)
  for (const page of [ada, bo, cy]) {
    await expect
      .poll(() =>
        colours(page, [
          [400, 150],
          [400, 250],
          [400, 350],
          [400, 450],
        ]),
      )
      .toEqual([red, red, red, 'white'])
  }

  await bo.click('#stamps-button')
  await bo.keyboard.press('Escape')
  await bo.mouse.click(900, 400)
  for (const page of [ada, bo, cy]) await expect.poll(() => colours(page, [[905, 405]])).toEqual([red])

  await expect(bo.locator('#undo-button')).toBeDisabled()
  await ada.click('#undo-button')
  for (const page of [ada, bo, cy]) {
    await expect
      .poll(() =>
        colours(page, [
          [905, 405],
          [400, 150],
        ]),
      )
      .toEqual(['white', red])
  }
})
