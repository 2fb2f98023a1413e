import type { Page } from '@playwright/test'
import { child, seat } from './child.ts'
import { openFor, share } from './classmates.ts'
import { enter, expect, test } from './pages.ts'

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

/** Keeps back what a page says to the others, until the function that it gives is called. */
async function holdMessages(page: Page) {
  await page.evaluate(() => {
    const { send } = WebSocket.prototype
    const held: (() => void)[] = []
    WebSocket.prototype.send = function (message) {
      held.push(() => send.call(this, message))
    }
    Object.assign(window, {
      release() {
        WebSocket.prototype.send = send
        held.forEach((go) => go())
      },
    })
  })
  return () => page.evaluate(() => (window as unknown as { release(): void }).release())
}

test('two children draw at once, a third gets the picture, and the host can undo', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Paint', room)
  const ada = first.page
  await drawLine(ada, 150)
  const id = await share(first)

  const { page: bo } = await openFor('Bo', 'Paint', room, id)
  await expect(ada.getByRole('status')).toContainText('Bo draws with you now.')
  await expect.poll(() => colours(bo, [[400, 150]])).toEqual([red])

  await Promise.all([drawLine(ada, 250), drawLine(bo, 350)])
  const { page: cy } = await openFor('Cy', 'Paint', room, id)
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

  // While Bo's picture is on its way, Ada draws what isn't in it.
  await bo.click('#colors-button-fill')
  await bo.click('.palette-open .colorpalette-swatch >> nth=6')
  await bo.click('#bucket-button')
  const release = await holdMessages(bo)
  await bo.mouse.click(400, 500)
  await drawLine(ada, 450)
  await expect.poll(() => colours(bo, [[400, 450]])).toEqual([red])
  await release()
  for (const page of [ada, bo, cy]) {
    await expect
      .poll(() =>
        colours(page, [
          [400, 450],
          [400, 500],
        ]),
      )
      .toEqual([red, '255 250 0'])
  }

  await bo.click('#colors-button-fill')
  await bo.click('.palette-open .colorpalette-swatch >> nth=0')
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
      .toEqual(['255 250 0', red])
  }
})

test('a picture opened in a small window keeps what doesn’t fit in it', async ({ page }) => {
  await enter(page, 'Ada')
  await page.setViewportSize({ width: 1000, height: 500 })
  await page.goto('/activities/Paint.activity/index.html?aid=1&a=org.brenmoor.PaintActivity&n=Paint')
  await drawLine(page, 150)
  await page.click('#stop-button')

  await page.setViewportSize({ width: 640, height: 480 })
  await page.click('#journal-btn')
  await page.locator('.journal-row .activity-icon').click()
  await page.waitForURL('**/activities/**')
  await expect.poll(() => colours(page, [[400, 150]])).toEqual([red])
  await drawLine(page, 250)
  await page.setViewportSize({ width: 1000, height: 500 })
  expect(await colours(page, [[690, 150]])).toEqual([red])

  await page.setViewportSize({ width: 1100, height: 600 })
  const lines = () =>
    colours(page, [
      [400, 150],
      [400, 250],
    ])
  await page.click('#eraser-button')
  await page.click('#undo-button')
  expect(await lines()).toEqual([red, 'white'])
  await page.click('#pen-button')
  await page.click('#redo-button')
  expect(await lines()).toEqual([red, red])
})

test('undo and redo bring back every pixel', async ({ page }) => {
  await enter(page, 'Ada')
  await page.goto('/activities/Paint.activity/index.html?aid=1&a=org.brenmoor.PaintActivity&n=Paint')
  await expect(page).toHaveTitle(/ - Tembrolin$/)
  // The white ground of an empty board is the page's own.
  const look = () =>
    page.evaluate(() => {
      const board = document.querySelector('canvas')!
      const seen = new OffscreenCanvas(board.width, board.height)
      const paper = seen.getContext('2d')!
      paper.fillStyle = 'white'
      paper.fillRect(0, 0, board.width, board.height)
      paper.drawImage(board, 0, 0)
      return [...new Uint32Array(paper.getImageData(0, 0, board.width, board.height).data.buffer)].reduce(
        (sum, pixel, place) => (sum * 31 + pixel + place) % 2 ** 40,
        7,
      )
    })
  const seen = [await look()]
  const done = async () => {
    await expect(page.locator('.floating')).toHaveCount(0)
    await expect.poll(look).not.toBe(seen.at(-1))
    seen.push(await look())
  }
  const pull = async (...way: [x: number, y: number][]) => {
    await page.mouse.move(...way[0]!)
    await page.mouse.down()
    for (const place of way.slice(1)) await page.mouse.move(...place, { steps: 5 })
    await page.mouse.up()
  }
  const choose = async (tool: string, item: number) => {
    await page.click(`#${tool}-button`)
    await page.click(`.palette-open .palette-content button >> nth=${item}`)
  }

  await pull([100, 100], [900, 600], [900, 200])
  await done()
  await choose('text', 1)
  await pull([300, 500], [380, 500])
  await done()
  await choose('stamps', 1)
  await pull([700, 300], [800, 400])
  await done()
  await page.click('#bucket-button')
  await page.mouse.click(1000, 700)
  await done()
  await choose('filters', 1)
  await done()
  await choose('drawings', 3)
  await done()

  for (const before of seen.slice(0, -1).reverse()) {
    await page.click('#undo-button')
    expect(await look()).toBe(before)
  }
  for (const after of seen.slice(1)) {
    await page.click('#redo-button')
    expect(await look()).toBe(after)
  }
})

test('a press beside an open palette only closes it, but puts down what was typed there', async ({
  page,
}) => {
  await enter(page, 'Ada')
  await page.goto('/activities/Paint.activity/index.html?aid=1&a=org.brenmoor.PaintActivity&n=Paint')
  await expect(page).toHaveTitle(/ - Tembrolin$/)
  await page.click('#colors-button-fill')
  await page.mouse.click(900, 400)
  await expect(page.locator('.palette-open')).toHaveCount(0)
  expect(await colours(page, [[900, 400]])).toEqual(['white'])
  await page.click('#colors-button-fill')
  await drawLine(page, 500)
  expect(await colours(page, [[400, 500]])).toEqual([red])
  await page.click('#text-button')
  await page.keyboard.type('███')
  await page.mouse.click(900, 300)
  await expect.poll(() => colours(page, [[910, 305]])).toEqual([red])
  await page.click('#text-button')
  await page.keyboard.press('Enter')
  await expect(page.locator('.palette-open')).toHaveCount(0)
})

test.describe('with a finger', () => {
  test.use({ hasTouch: true })

  for (const [tool, nth] of [
    ['stamps', 1],
    ['text', 2],
  ] as const)
    test(`a double press in the palette of ${tool} leaves no mark below it`, async ({ page }) => {
      await enter(page, 'Ada')
      await page.goto('/activities/Paint.activity/index.html?aid=1&a=org.brenmoor.PaintActivity&n=Paint')
      await expect(page).toHaveTitle(/ - Tembrolin$/)
      await page.tap(`#${tool}-button`)
      const { x, y } = (await page.locator('.palette-open .palette-content button').nth(nth).boundingBox())!
      await page.touchscreen.tap(x + 20, y + 20)
      await page.touchscreen.tap(x + 20, y + 20)
      await page.touchscreen.tap(900, 400)
      const undo = page.locator('#undo-button')
      await undo.click() // takes away the only mark
      await expect(undo).toHaveCSS('opacity', '0.4')
    })
})

test('a child sees the colours that she chooses, also where the system is set to high contrast', async ({
  page,
}) => {
  await page.emulateMedia({ forcedColors: 'active' })
  await seat(page, child('Ada'))
  await page.goto('/activities/Paint.activity/index.html?n=Paint')
  await expect(page.locator('#colors-button-fill')).toHaveCSS('background-color', 'rgb(255, 43, 52)')
})
