/*
 * Brings children in by each of the ways there are here: as a new child, with one press as a known
 * one, by a login at a server, and in a browser with a password of pictures. Every step ends with
 * the next button or Enter; the page then goes on, or an alert tells what is wrong. Whoever sees
 * the journal button has arrived at home.
 */
import type { Page } from '@playwright/test'
import { closeTour, expect, test } from './pages.ts'

const atHome = (page: Page) => expect(page.locator('#journal-btn')).toBeVisible()

async function logOff(page: Page) {
  await page.locator('#buddy').click({ button: 'right' })
  await page.locator('.popup').getByText('Log off').click()
}

/** A child who can't read the tour presses what it shows, again and again. */
async function pressUntil(page: Page, shown: string, opens: string) {
  // Each try measures the icon again, as it may have moved, and presses a point 50 pixels inside
  // it. The mouse hits whatever lies on top there, also the tour, while a click on the locator
  // would wait for a free icon. The short timeout lets the next try come soon.
  await expect(async () => {
    const { x, y } = (await page.locator(shown).boundingBox())!
    await page.mouse.click(x + 50, y + 50)
    await expect(page.locator(opens)).toBeVisible({ timeout: 300 })
  }).toPass()
}

const next = (page: Page) => page.locator('#next-btn').click()

test('a new child gets in with a name and her colours, and later with one press', async ({ page }) => {
  await page.goto('/')
  await page.click('.driver-popover-next-btn')
  await pressUntil(page, '#newuser-icon', '#namebox')
  await next(page)
  await expect(page.locator('#namebox')).toBeFocused()
  await page.keyboard.type('Ada & Bo')
  await next(page)
  await expect(page.getByRole('alert')).toContainText('&')
  await page.fill('#namebox', ' Ada ')
  await page.keyboard.press('Enter')
  const buddy = page.locator('#buddy_icon svg')
  // The class of the drawing stands for its colours. It is read before the press, to see it
  // change, and the new one is compared again at home, after logging off and after coming back.
  const before = await buddy.getAttribute('class')
  await page.click('#buddy_icon')
  await expect(buddy).not.toHaveClass(before!)
  const chosen = (await buddy.getAttribute('class'))!
  await next(page)
  await closeTour(page)
  await atHome(page)
  await expect(page).toHaveTitle('Ada - Tembrolin')
  await expect(page.locator('#buddy svg')).toHaveClass(chosen)

  await logOff(page)
  await page.getByRole('alertdialog').getByText('Log off').click()
  await expect(page.locator('.previoususer svg')).toHaveClass(chosen)
  await page.click('.previoususer')
  await atHome(page)
  await expect(page.locator('#buddy svg')).toHaveClass(chosen)
})

test('a login says what is wrong: the server, the name, the password', async ({ page, classroom }) => {
  await page.goto('/')
  await closeTour(page)
  await page.click('#login-icon')
  await page.click('#serverbox')
  await page.keyboard.type('http://127.0.0.1:9')
  await next(page)
  await expect(page.getByRole('alert')).toContainText("doesn't answer")
  // Nothing empties the box before the second address is typed. The click has to make room for it,
  // or both would run together.
  await page.click('#serverbox')
  await page.keyboard.type(`${classroom.url}!default/`)
  await next(page)
  await page.fill('#namebox', 'Nobody')
  await next(page)
  await expect(page.getByRole('alert')).toContainText('Nobody here has this name')
  // One press for each step she has gone: from the name to the server, and from there to the
  // start.
  await page.click('#back-btn')
  await page.click('#back-btn')
  await expect(page.locator('#newuser-icon')).toBeVisible()

  await page.reload()
  await closeTour(page)
  await page.click('#login-icon')
  // The address is remembered although the login failed, and without the '!default/' that was
  // typed after it.
  await expect(page.locator('#serverbox')).toHaveValue(classroom.url)
})

test.describe('in a browser', () => {
  test.use({
    program: false,
    classroomOptions: { consentNeed: true, policyUrl: 'https://school.example/rules?a=1&b="2"' },
  })

  test('a child signs up with pictures, and the server asks for her consent', async ({ page, classroom }) => {
    await page.goto(classroom.url)
    await closeTour(page)
    await page.click('#newuser-icon')
    await page.fill('#namebox', 'Leo')
    await next(page)
    const emojis = page.locator('.emoji')
    // Chosen under the name 'Leo': once she goes back and takes another one, this picture must be
    // gone from the password.
    await emojis.first().click()
    await page.click('#back-btn')
    await page.fill('#namebox', 'Cleo')
    await next(page)
    await expect(page.locator('#passbox input')).toBeEmpty()
    // Places count from 0 and stand for letters: 3, 0, 7 and the 1 that follows are d, a, h and b,
    // which she types at her login further down.
    for (const place of [3, 0, 7]) await emojis.nth(place).click()
    await next(page)
    // Three pictures don't let her on: she still has them before her after pressing next, and gets
    // further with the fourth.
    await expect(emojis.first()).toBeVisible()
    await emojis.nth(1).click()
    await next(page)
    await page.click('#buddy_icon')
    await next(page)
    // The ampersand and the quotes in this address have to arrive unchanged. Put into the markup
    // as they are, the first quote would end the attribute.
    await expect(page.getByRole('link')).toHaveAttribute('href', 'https://school.example/rules?a=1&b="2"')
    await expect(page.getByRole('link')).toHaveAttribute('target', '_blank')
    await next(page)
    await closeTour(page)
    await atHome(page)

    await logOff(page)
    await page.click('#newuser-icon')
    await page.fill('#namebox', 'Cleo')
    await next(page)
    await expect(page.getByRole('alert')).toContainText('already has this name')
    await page.click('#back-btn')
    await page.click('.previoususer')
    await page.keyboard.type('dahb')
    await page.keyboard.press('Enter')
    await atHome(page)
  })
})
