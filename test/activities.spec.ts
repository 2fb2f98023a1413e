import { existsSync, readFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import type { Page } from '@playwright/test'
import { pack } from '../app/lib/vorla-web/kit/packing.ts'
import { activityFolders } from '../tools/vite/activities.ts'
import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

/**
 * Every activity, found by its folder: a child starts it from the list, looks at the tour, gives it a title,
 * stops, and opens it again from the journal. A file `journey.ts` in the folder may add what she does there:
 *
 *   export async function prepare(page: Page) {}   // before the first page opens, such as a server's stand-in
 *   export async function play(page: Page) {}      // before the first stop
 *   export async function comeBack(page: Page) {}  // what must be there again
 *   export async function lookAtHelp(page: Page) {} // where the help button shows something else than a tour
 *   export async function visit(page: Page) {}     // all of it, from the start until she is back: without a toolbar
 */
interface Journey {
  prepare?(page: Page): Promise<void>
  play?(page: Page): Promise<void>
  lookAtHelp?(page: Page): Promise<void>
  comeBack?(page: Page): Promise<void>
  visit?(page: Page): Promise<void>
}

const app = resolve(import.meta.dirname, '../app')

for (const folder of activityFolders(app, true)) {
  const { id } = JSON.parse(readFileSync(join(app, folder, 'activity.json'), 'utf8')) as { id: string }

  test(folder.replace('activities/', ''), async ({ page }) => {
    const errors: string[] = []
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message))
    page.on('console', (message) => {
      // The script that seats the child is kept out of frames that run none.
      if (message.text().startsWith("Blocked script execution in 'about:")) return
      if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`)
    })
    await seat(page, child('Ada', { view: 1 })) // the list of all activities
    const journey = await journeyOf(folder)
    await journey.prepare?.(page)

    await page.goto('/')
    await page.locator(`.listview_activity[id="${id}"]`).click()
    await page.waitForURL('**/activities/**', { timeout: 30_000 })
    // Else the browser offers a translation where the page isn't in its own language, and covers Stop.
    await expect(page.locator('meta[name="google"]')).toHaveAttribute('content', 'notranslate')
    if (journey.visit) {
      await journey.visit(page)
      expect(errors).toEqual([])
      return
    }
    await started(page)
    expect(await buttonsWithoutPicture(page)).toEqual([])
    await expect.poll(() => withoutName(page)).toEqual([])
    await journey.play?.(page)
    await (journey.lookAtHelp ?? lookAtTour)(page)
    await page.locator('#activity-button').click()
    await page.locator('#activity-palette #title').fill('My work')
    await stop(page)

    await page.locator('#view_home_button').click()
    await page.locator('#journal-btn').click()
    const myWork = page.locator('.journal-row', { hasText: 'My work' }).locator('.activity-icon')
    await myWork.click()
    await started(page)
    await journey.comeBack?.(page)
    await stop(page)
    expect(errors).toEqual([])

    // What can't be read stays in the journal as it is.
    const strange = await replaceText(page)
    await myWork.click()
    await started(page)
    await stop(page)
    expect(await texts(page)).toContain(strange)
  })
}

async function journeyOf(folder: string): Promise<Journey> {
  const path = join(app, folder, 'journey.ts')
  return existsSync(path) ? import(path) : {}
}

async function started(page: Page) {
  await page.waitForURL('**/activities/**', { timeout: 30_000 })
  await expect(page).toHaveTitle(/ - Tembrolin$/)
}

async function stop(page: Page) {
  await page.locator('#stop-button').click()
  await page.waitForURL((address) => !address.pathname.includes('/activities/'))
}

/** Puts a text into her entry that no activity writes, packed if hers was. */
const replaceText = (page: Page): Promise<string> =>
  page.evaluate(async (packed) => {
    const { journal } = window.tembrolin.modules
    await journal.load()
    const entry = journal.get().find(({ metadata }) => metadata.title === 'My work')!
    const { metadata, text } = await journal.loadEntry(entry)
    const strange = typeof text === 'string' && text > '\x7f' ? packed : '[7]'
    await journal.saveDatastoreObject(entry.objectId, metadata, strange)
    return strange
  }, pack('[7]'))

const texts = (page: Page) =>
  page.evaluate(async () => {
    const { journal } = window.tembrolin.modules
    await journal.load()
    return Promise.all(journal.get().map(async (entry) => (await journal.loadEntry(entry)).text))
  })

/** Buttons of the toolbar that show neither a text nor a picture that loads. */
const buttonsWithoutPicture = (page: Page): Promise<string[]> =>
  page.evaluate(async () => {
    const missing = async (button: Element) => {
      if (button.textContent?.trim() || button.querySelector('img, svg, canvas')) return []
      const address = /url\("(.*?)"\)/.exec(getComputedStyle(button).backgroundImage)?.[1]
      const picture = new Image()
      picture.src = address ?? ''
      const loads = await picture.decode().then(
        () => true,
        () => false,
      )
      return loads ? [] : [`${button.id || button.className} ${address}`]
    }
    const buttons = [...document.querySelectorAll('.toolbar button')]
    return (await Promise.all(buttons.map(missing))).flat()
  })

/** What can be pressed or written in, but says nothing to a child who can't see it. */
const withoutName = (page: Page): Promise<string[]> =>
  page.evaluate(() =>
    [...document.querySelectorAll<HTMLInputElement | HTMLButtonElement>('button, input, select, textarea')]
      .filter((element) => element.checkVisibility())
      .filter(
        ({ title, ariaLabel, textContent, labels }) =>
          !title && !ariaLabel && !textContent && !labels?.length,
      )
      .filter((element) => !element.querySelector('img[alt]:not([alt=""])') && !('placeholder' in element))
      .map(({ id, className }) => `${id} ${className}`),
  )

async function lookAtTour(page: Page) {
  const help = page.locator('#help-button')
  if (!(await help.isVisible())) return
  await help.click()
  await page.locator('.customTooltip .driver-popover-close-btn').click()
  await expect(page.locator('.customTooltip')).toHaveCount(0)
}
