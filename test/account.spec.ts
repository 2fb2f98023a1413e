import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from '@playwright/test'
import { openClassroom } from './classroom.ts'
import { closeTour, enter, expect, test } from './pages.ts'

const atHome = (page: Page) => expect(page.locator('#journal-btn')).toBeVisible()

async function logIn(page: Page, server: string, name: string, password: string) {
  await page.goto('/')
  await closeTour(page)
  await page.click('#login-icon')
  await page.locator('#serverbox').click()
  await page.keyboard.type(server)
  await page.keyboard.press('Enter')
  await page.fill('#namebox', name)
  await page.keyboard.press('Enter')
  await expect(page.locator('.login-screen #passbox input')).toBeFocused()
  await page.keyboard.type(password)
  await page.keyboard.press('Enter')
}

test('a child who presses everything twice goes one step at a time', async ({ page }) => {
  await page.goto('/')
  await closeTour(page)
  await page.dblclick('#newuser-icon')
  await page.fill('#namebox', 'Lena')
  await page.dblclick('#next-btn')
  await expect(page.locator('#buddy_icon')).toBeFocused()
  await page.click('#buddy_icon') // more quick presses in one place would still belong to the first
  await page.dblclick('#next-btn')
  await closeTour(page)
  await page.getByRole('button', { name: 'Lena' }).click()
  await page.getByRole('button', { name: 'My settings' }).dblclick()
  await page.getByRole('button', { name: 'Language' }).dblclick()
  await expect(page.getByRole('dialog', { name: 'Language' })).toBeVisible()
  await page.getByRole('button', { name: /^English/ }).dblclick()
  await expect(page.getByRole('button', { name: /^Français/ })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('button', { name: /^Français/ })).toHaveCount(0)
  await expect(page.getByRole('dialog', { name: 'Language' })).toBeVisible()
})

test('nobody finds the password of the child before', async ({ page, classroom }) => {
  await page.addInitScript((url) => {
    localStorage['vorla_history'] = JSON.stringify([{ name: 'Ada', color: 4, server: { url } }])
  }, classroom.url)
  await page.goto('/')
  const pad = page.locator('#passbox input')
  await page.click('.previoususer')
  await expect(pad).toBeFocused()
  await page.locator('.emoji').first().dblclick()
  await expect(pad).toHaveValue('🐶🐶')
  await page.click('#back-btn')
  await page.click('.previoususer')
  await expect(pad).toBeFocused()
  await expect(pad).toHaveValue('')
})

test('a child starts alone, joins her class, and finds her work on another machine', async ({
  page,
  browser,
  userAgent,
  baseURL,
  classroom,
}) => {
  await page.goto('/')
  await closeTour(page)
  await page.click('#newuser-icon')
  await page.fill('#namebox', 'Lena')
  const figure = page.locator('#buddy_icon svg')
  const colours = (await figure.getAttribute('class'))!
  await page.keyboard.press('Enter')
  await expect(figure).toBeVisible()
  await expect(figure).toHaveClass(colours)
  await page.click('#next-btn')
  await closeTour(page)
  await atHome(page)
  await expect(page).toHaveTitle('Lena - Tembrolin')
  await page.evaluate(() =>
    window.tembrolin.modules.journal.saveDatastoreObject(null, { title: 'My first poem' }, 'Roses'),
  )

  await page.click('#toolbar-offline-btn')
  await page.getByRole('checkbox').check()
  await page.getByRole('dialog').getByRole('textbox').fill(classroom.url.replace('http://', ''))
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog').locator('#passbox input')).toBeFocused()
  await page.keyboard.type('abcd')
  await page.keyboard.press('Enter')
  await expect(page.locator('#toolbar-offline-btn')).toHaveCount(0)
  await atHome(page)
  await page.evaluate(() => window.tembrolin.modules.user.update({ language: 'de' }))

  const school = await browser.newPage({ userAgent, baseURL })
  await logIn(school, classroom.url, 'Lena', 'abce')
  await expect(school.locator('#warning_text')).toBeVisible()
  await school.keyboard.press('Backspace')
  await school.keyboard.type('d')
  await school.keyboard.press('Enter')
  await atHome(school)
  await expect(school.locator('html')).toHaveAttribute('lang', 'de')
  await school.click('#journal-btn')
  await expect(school.getByText('My first poem')).toBeVisible()

  // Everybody has to log in again: nothing of hers is left for the next child, and nothing is lost.
  await school.evaluate(() =>
    window.tembrolin.modules.journal.saveDatastoreObject(null, { title: 'Written at school' }, 'Violets'),
  )
  classroom.endSessions()
  await school.reload()
  await expect(school.locator('.previoususer')).toHaveText('Lena')
  expect(await school.evaluate(() => Object.keys(localStorage).join())).not.toContain('vorla_datastore')
  await school.click('.previoususer')
  await school.keyboard.type('abcd')
  await school.keyboard.press('Enter')
  await atHome(school)
  await school.click('#journal-btn')
  await expect(school.getByText('Written at school')).toBeVisible()
  await expect(school.getByText('My first poem')).toBeVisible()

  // At home she is there once, not also as the child without a server.
  await page.reload()
  await expect(page.locator('.previoususer')).toHaveText(['Lena'])
})

test('who logs off while her server hangs has logged off, whatever is pressed or closed meanwhile', async ({
  page,
  classroom,
}) => {
  await enter(page, 'Ada', classroom.url)
  await page.route(`${classroom.url}/**`, () => {})
  const activity = page.locator('.home-icon').first()
  await page.locator('#buddy').click()
  await page.locator('.popup').getByText('Log off').click()
  await activity.click({ force: true })
  await page.waitForTimeout(500)
  expect(page.url()).not.toContain('activities')
  await page.reload()
  await expect(page.locator('#login-icon')).toBeVisible()
})

test('a network that once sent a child to its own page doesn’t keep her from her server', async ({
  page,
}) => {
  const network = createServer((_, answer) => answer.writeHead(301, { location: '/log-in' }).end())
  await new Promise<void>((done) => network.listen(0, '127.0.0.1', done))
  const { port } = network.address() as AddressInfo
  await page.goto('/')
  await page.waitForFunction(() => !!window.tembrolin?.modules.server)
  const ask = () =>
    page.evaluate(
      (url) => window.tembrolin.modules.server.getServerInformation(url).then(({ name }) => name, String),
      `http://127.0.0.1:${port}`,
    )
  expect(await ask()).toBe('404')
  network.close()
  network.closeAllConnections()
  await openClassroom(async () => expect(await ask()).toBe('Tembrolin'), { port })
})
