import type { Locator, Page } from '@playwright/test'
import { enter, expect, test } from './pages.ts'

const name = 'My Activity'
const favorite = (page: Page) => page.locator('#homescreen').getByRole('button', { name, exact: true })

/** Many activities that look alike and can't be started. */
const list = (length: number) =>
  Array.from({ length }, (_, index) => ({
    id: `activity-${index}`,
    name: `Game ${index}`,
    version: '1',
    directory: 'icons',
    icon: 'star.svg',
    favorite: true,
  }))

/** Presses again and again; the last press meets what comes next. */
async function pressUntil(page: Page, button: Locator, next: Locator) {
  const { x, y } = (await button.boundingBox())!
  for (let arrived = false; !arrived;) {
    arrived = await next.isVisible()
    await page.mouse.click(x + 20, y + 20)
  }
}

/** Rests a finger on it until the browser wants to open its menu. */
async function pressSlowly(page: Page, place: Locator) {
  const { x, y } = (await place.boundingBox())!
  const touch = await page.context().newCDPSession(page)
  await touch.send('Emulation.setEmitTouchEventsForMouse', { enabled: true })
  const send = (type: 'mousePressed' | 'mouseReleased') =>
    touch.send('Input.emulateTouchFromMouseEvent', {
      type,
      x: Math.round(x) + 20,
      y: Math.round(y) + 20,
      button: 'left',
    })
  const hear = (type: string) =>
    page.evaluate((type) => new Promise((done) => addEventListener(type, done, true)), type)
  const [held, lifted] = [hear('contextmenu'), hear('pointerup')]
  await send('mousePressed')
  await held
  await send('mouseReleased')
  await lifted // else the finger may be gone before it is lifted
  await touch.detach()
}

async function tapTwice(page: Page, place: Locator) {
  const { x, y } = (await place.boundingBox())!
  const touch = await page.context().newCDPSession(page)
  const touchPoints = [{ x: x + 20, y: y + 20 }]
  for (const _ of ['first', 'second']) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
}

test('a child makes an activity her favourite, starts it, and later goes on with her work', async ({
  page,
}) => {
  await enter(page, 'Ada')
  await expect(favorite(page)).toHaveCount(0)
  await page.getByRole('button', { name: 'All activities' }).click()
  await page.getByRole('textbox').fill(name.toUpperCase())
  await page.getByRole('button', { name: `${name}: Make it a favorite` }).click()
  await page.getByRole('button', { name: 'Favorites', exact: true }).click()
  await favorite(page).click()

  await page.waitForURL(/Plain\/index.html\?aid=[\w-]+&a=org.tembrolin.PlainTemplate&n=My%20Activity$/)
  await pressUntil(page, page.getByRole('button', { name: 'Stop' }), page.locator('#homescreen'))
  await expect(favorite(page).locator('svg')).toHaveClass(/yeff-color\d/)
  await page.getByRole('textbox').fill('no such activity')
  await favorite(page).click()
  await page.waitForURL(/&o=[\w-]+&n=My%20Activity/)
})

test('the popups: new work beside the old, and a log-off that asks first', async ({ page }) => {
  await page.route('**/activities.json', (route) => route.fulfill({ json: list(3) }))
  await enter(page, 'Ada')
  await page.evaluate(() =>
    window.tembrolin.modules.journal.saveDatastoreObject(
      null,
      { title: 'Tower', activity: 'activity-1' },
      'x',
    ),
  )
  await page.reload()
  const popup = page.locator('.popup')
  await page.getByRole('button', { name: 'Game 1' }).hover()
  await expect(popup.getByRole('button')).toHaveText([/Game 1/, 'Tower', 'Start new'])
  await page.mouse.move(3, 500)
  await expect(popup).toHaveCount(0)

  await pressSlowly(page, page.getByRole('button', { name: 'All activities' }))
  await pressSlowly(page, page.locator('.listview_activity').nth(1))
  await expect(popup.getByRole('button')).toHaveText([/Game 1/, 'Start new', /favorite/])
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Favorites', exact: true }).click()

  await tapTwice(page, page.getByRole('button', { name: 'Ada' }))
  await expect(popup.getByRole('button')).toHaveText(['Ada', 'My settings', 'Log off', 'Quit'])
  await page.keyboard.press('Escape')
  await expect(popup).toHaveCount(0)
  await page.getByRole('button', { name: 'Ada' }).press('Enter')
  await popup.getByRole('button', { name: 'Log off' }).click()
  await page.getByRole('button', { name: 'Cancel' }).last().click()
  await page.reload()
  await page.getByRole('button', { name: 'Ada' }).click()
  await popup.getByRole('button', { name: 'Log off' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log off' }).click()
  await expect(page.locator('#newuser-icon')).toBeVisible()
})

test('many favourites take turns on a small screen, and a search finds one of them', async ({ page }) => {
  await page.setViewportSize({ width: 640, height: 480 })
  await page.route('**/activities.json', (route) => route.fulfill({ json: list(30) }))
  await enter(page, 'Ada')
  const shown = page.getByRole('button', { name: /^Game/ })
  await expect(shown).toHaveCount(11)
  await page.getByRole('button', { name: 'Next' }).click()
  await expect(shown.first()).toHaveAccessibleName('Game 11')
  // The keyboard of a tablet composes every word.
  await page.getByRole('textbox').focus()
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', { text: 'game 12', selectionStart: 7, selectionEnd: 7 })
  await expect(
    page.locator('.home-icon:not(.web-activity-disable)', { has: page.locator('use[href*=star]') }),
  ).toHaveAttribute('id', 'activity-12')

  await page.setViewportSize({ width: 1920, height: 1080 })
  await expect(shown).toHaveCount(30)
})

test('the last view comes back at the same place, and a failed list of activities leaves no blank window', async ({
  page,
}) => {
  await page.route('**/activities.json', (route) => route.fulfill({ json: list(40) }))
  await enter(page, 'Ada')
  await page.getByRole('button', { name: 'All activities' }).click()
  await page.getByText('Game 9', { exact: true }).scrollIntoViewIfNeeded()
  const place = () => page.locator('#canvas').evaluate((canvas) => canvas.scrollTop)
  await expect.poll(place).toBeGreaterThan(0)
  const before = await place()
  await page.reload()
  await expect.poll(place).toBe(before)

  await page.route('**/activities.json', (route) => route.abort())
  await page.evaluate(() => sessionStorage.clear()) // as in a new window
  await page.reload()
  await expect(page.getByText('No activity has this name.')).toBeVisible()
  await page.getByRole('button', { name: 'Favorites', exact: true }).click()
  await expect(page.getByRole('button', { name: 'Ada' })).toBeVisible()
})

test('a home view that was open during an upgrade loads itself anew, once', async ({ page }) => {
  await enter(page, 'Ada')
  let pages = 0
  page.on('load', () => pages++)
  const settings = '**/assets/Settings-*.js'
  await page.route(settings, (route) => route.fulfill({ status: 404 }))
  for (const _press of [1, 2]) {
    const missing = page.waitForRequest(settings)
    await page.locator('#toolbar-offline-btn').click()
    await missing
    await expect.poll(() => pages).toBe(1)
  }
  await page.waitForTimeout(300)
  expect(pages).toBe(1)
})

test('an activity opens also when the browser gives up what the home view still loads', async ({ page }) => {
  await enter(page, 'Ada')
  const activity = '**/Paint.activity/index.html*'
  const pressed = page.waitForRequest(activity)
  await page.route('**/assets/Settings-*.js', async (route) => {
    await pressed
    await route.abort()
  })
  await page.route(activity, async (route) => {
    await page.waitForTimeout(1000)
    await route.continue()
  })
  await page.locator('#toolbar-offline-btn').click()
  await page.getByRole('button', { name: 'Paint', exact: true }).click()
  await page.waitForURL(activity)
})

test('a link opens an activity of this place only', async ({ page }) => {
  await enter(page, 'Ada')
  const link = (address: string) => page.goto(`/index.html?redirect=${encodeURIComponent(address)}`)
  await link('http://other.example/index.html?a=org.tembrolin.PlainTemplate')
  await expect(page.getByRole('button', { name: 'Ada' })).toBeVisible()
  await link('/anywhere?a=org.tembrolin.PlainTemplate&o=gone&n=Old')
  await page.waitForURL(
    /ActivityTemplate\/Plain\/index.html\?aid=[\w-]+&a=org.tembrolin.PlainTemplate&n=My%20Activity$/,
  )
})
