import type { Page } from '@playwright/test'
import { enter, expect, test } from './pages.ts'
import { safariFocus } from './safari.ts'

const dialog = (page: Page) => page.getByRole('dialog')
const ok = (page: Page) => page.locator('.module-ok-button').click()

/** Mia is at home and opens one group of her settings; with a server, she has an account there. */
async function openSettings(page: Page, title: string, server = ''): Promise<void> {
  await enter(page, 'Mia', server)
  await openFromHome(page, title)
}

async function openFromHome(page: Page, title: string) {
  await page.locator('#buddy').click({ button: 'right' })
  await page.locator('.popup-title').click()
  await dialog(page).getByRole('button', { name: title, exact: true }).click()
}

const record = (page: Page) => page.evaluate(() => window.tembrolin.modules.settings.getUser())

test('name and colours change everywhere', async ({ page }) => {
  await openSettings(page, 'About me')
  const field = page.getByLabel('Name:')
  await field.fill('M<a')
  await ok(page)
  await expect(page.getByRole('alert')).toBeVisible()
  await field.fill(' ') // without a name, she would have no menu
  await ok(page)
  await expect(field).toBeFocused()
  await field.fill('Mia Maria')
  await page.click('#nsicon')
  const chosen = (await page.locator('#cicon svg').getAttribute('class'))!
  await ok(page)
  await expect(page).toHaveTitle('Mia Maria - Tembrolin')
  await expect(page.locator('#buddy svg')).toHaveClass(chosen)
  expect(await record(page)).toMatchObject({ colorvalue: { stroke: '#005FE4' } })
})

test('three presses on the version offer a fresh start', async ({ page }) => {
  await openSettings(page, 'About my computer')
  const version = dialog(page).getByRole('button', { name: '2.0.0' })
  await version.click()
  await version.click()
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  await version.click()
  await page.getByRole('checkbox').check()
  await ok(page)
  await page.getByRole('button', { name: 'Cancel changes' }).click()
  await expect(page.getByRole('checkbox')).toBeChecked()
  await ok(page)
  await page.getByRole('button', { name: 'Restart now' }).click()
  await expect(page.locator('#newuser-icon')).toBeVisible()
  await expect(page.locator('.previoususer')).toHaveCount(0)
})

test('in Safari too, the language is chosen from the list of its own names', async ({ page }) => {
  await page.addInitScript(safariFocus)
  await openSettings(page, 'Language')
  const html = page.locator('html')
  await expect(html).toHaveJSProperty('spellcheck', true)
  const choice = page.locator('.select-box .choice')
  await choice.click()
  await page.keyboard.press('Escape') // closes the list alone
  await choice.click()
  await page.getByRole('button', { name: 'Français' }).click()
  const loaded = page.waitForRequest('**/locales/fr.json')
  await ok(page)
  await loaded
  await expect(async () => expect(await record(page)).toMatchObject({ language: 'fr' })).toPass()
  // This browser knows English words only.
  await expect(html).toHaveJSProperty('spellcheck', false)
})

test('a search leaves the fitting settings bright', async ({ page }) => {
  await openSettings(page, 'Language')
  await page.keyboard.press('Escape')
  await dialog(page).getByRole('textbox').fill('LANG')
  await expect(dialog(page).locator('.tile:not(.dialog-item-disable)')).toHaveText('Language')
  await page.keyboard.press('Escape')
  await expect(dialog(page)).toHaveCount(0)
})

test('a child with an account changes her password and what the server may know', async ({
  page,
  classroom,
}) => {
  await openSettings(page, 'My security', classroom.url)
  await page.keyboard.type('abce')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('alert')).toBeVisible()
  await page.keyboard.press('Backspace')
  await page.keyboard.type('d')
  await page.keyboard.press('Enter')
  await expect(dialog(page).locator('#passbox input')).toHaveValue('')
  await page.keyboard.type('xyz')
  await page.keyboard.press('Enter')
  await page.keyboard.type('w')
  await page.keyboard.press('Enter')
  await expect(dialog(page)).toContainText('password is changed')
  await page.keyboard.press('Escape')

  // Meanwhile she keeps her journal off the server on her other computer.
  await page.evaluate(async (url) => {
    const options = { stats: true, sync: false }
    await window.tembrolin.modules.server.putUser(undefined, { options }, url)
  }, classroom.url)
  await dialog(page).getByRole('button', { name: 'My privacy' }).click()
  await expect(page.getByLabel('my journal')).toBeChecked()
  await page.getByLabel('which activities I use').check()
  await ok(page)
  await page.reload()
  await page.evaluate((url) => window.tembrolin.modules.user.login(url, 'Mia', 'xyzw'), classroom.url)
  expect(await record(page)).toMatchObject({ options: { stats: false, sync: false } })
})

test('while her server is away, what a child sets holds, and a new name has to wait', async ({
  page,
  classroom,
}) => {
  await openSettings(page, 'About me', classroom.url)
  await page.route(`${classroom.url}/**`, (route) => route.abort())
  await page.click('#nsicon')
  const chosen = (await page.locator('#cicon svg').getAttribute('class'))!
  await page.getByLabel('Name:').fill('Zoe')
  await ok(page)
  await expect(page.getByRole('alert')).toContainText("doesn't answer")
  await page.getByLabel('Name:').fill('Mia')
  await ok(page)
  await expect(page.locator('#buddy svg')).toHaveClass(chosen)
  await openFromHome(page, 'My privacy')
  await page.getByLabel('my journal').check()
  await ok(page)

  await page.unroute(`${classroom.url}/**`)
  await page.reload()
  const onServer = (url: string) => window.tembrolin.modules.server.getUser(undefined, url)
  await expect
    .poll(() => page.evaluate(onServer, classroom.url))
    .toMatchObject({ name: 'Mia', options: { sync: false } })
  await expect(page.locator('#buddy svg')).toHaveClass(chosen)
})

test('a child takes her account off the server and keeps her journal', async ({ page, classroom }) => {
  await openSettings(page, 'My privacy', classroom.url)
  await page.getByLabel('Remove my data').check()
  await page.getByRole('button', { name: 'from the server' }).click()
  const restart = page.getByRole('button', { name: 'Restart now' })
  await page.route(`${classroom.url}/**`, (route) => route.abort())
  await restart.click()
  await expect(dialog(page)).toContainText("doesn't answer")
  await page.unroute(`${classroom.url}/**`)
  await restart.click()
  await expect(page.locator('#toolbar-offline-btn')).toBeVisible()
  const taken = (url: string) => window.tembrolin.modules.user.checkIfExists(url, 'Mia')
  expect(await page.evaluate(taken, classroom.url)).toBe(false)
})
