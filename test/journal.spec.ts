import type { Page } from '@playwright/test'
import { enter, expect, test } from './pages.ts'

const chart = 'org.tembrolin.PlainTemplate'
const write = 'org.tembrolin.ComponentTemplate'
const day = 86_400_000

interface Made {
  title: string
  activity: string
  keep?: 1
  title_set_by_user?: '0'
  text?: string
}

/** Mia has made something, on this device or with an account on a server, and looks into her journal. */
async function openJournal(page: Page, made: Made[], server = ''): Promise<void> {
  await enter(page, 'Mia', server)
  await page.evaluate(async (made) => {
    const { journal, settings } = window.tembrolin.modules
    for (const { text = 'Once upon a time', ...metadata } of made) {
      await journal.saveDatastoreObject(undefined, metadata, text)
      await new Promise((later) => setTimeout(later, 2))
    }
    settings.setUser({ view: 2 })
  }, made)
  await page.reload()
}

const titles = (page: Page) => page.locator('#journal-listview .activity-name')
const row = (page: Page, title: string) => page.getByRole('listitem').filter({ hasText: title })
const notice = (page: Page, text: string) => page.getByRole('status').getByText(text).first()

async function choose(page: Page, box: string, name: string) {
  await page.locator(`#${box} > button`).click()
  await page.locator(`#${box}`).getByRole('button', { name, exact: true }).click()
}

/** An entry's popup, opened as a keyboard or the right button does. */
async function fromPopup(page: Page, title: string, item: string) {
  await row(page, title).locator('.activity-icon').click({ button: 'right' })
  await page.locator('.popup').getByRole('button', { name: item }).click()
}

/** The child closes each dialog of the system without a choice; `window.dialogs` counts them. */
const closeDialogs = (page: Page) =>
  page.evaluate(() => {
    let close = () => {}
    const counter = Object.assign(window, { dialogs: 0 })
    const desktop = {
      onSaveFileReply() {},
      onRequestEnd: (ended: () => void) => (close = ended),
      saveFile: () => setTimeout(close, ++counter.dialogs),
    }
    Object.assign(window, { desktop })
  })

test('a child finds what she made, changes its title and stars it', async ({ page }) => {
  await openJournal(page, [
    { title: 'My house', activity: chart, title_set_by_user: '0' },
    { title: 'Grandma’s song', activity: write, keep: 1, text: 'La la la, and so on for a long time' },
    { title: 'Another House', activity: write },
  ])
  const all = ['Another House', 'Grandma’s song', 'My house']
  await expect(titles(page)).toHaveText(all)

  await page.getByPlaceholder('Search in the journal').fill('HOUSE')
  await expect(titles(page)).toHaveText(['Another House', 'My house'])
  await page.getByRole('button', { name: 'Only favorites' }).click()
  await expect(page.getByText('Nothing in the journal fits.')).toBeVisible()
  await page.getByRole('button', { name: 'Clear the search' }).click()
  await expect(titles(page)).toHaveText(all)
  await expect(page.getByPlaceholder('Search in the journal')).toHaveValue('')

  const name = await page.evaluate((id) => window.tembrolin.modules.activities.getById(id).name, chart)
  await choose(page, 'typepalette', name)
  await expect(titles(page)).toHaveText(['My house'])
  await choose(page, 'typepalette', 'All activities')
  await choose(page, 'sortpalette', 'Size')
  await expect(titles(page).first()).toHaveText('Grandma’s song')
  await choose(page, 'sortpalette', 'Day of creation')
  await expect(titles(page)).toHaveText(all)

  // Her first title takes the place of the automatic one; later she goes on with it.
  for (const typed of ['Cas', 'tle']) {
    await titles(page).last().press('Enter')
    await page.keyboard.type(typed)
    await page.keyboard.press('Enter')
  }
  await row(page, 'Castle').getByRole('button', { name: 'Make it a favorite' }).click()
  await page.reload()
  await expect(titles(page)).toHaveText(['Castle', 'Another House', 'Grandma’s song'])
  await expect(row(page, 'Castle').getByRole('button', { name: 'No longer a favorite' })).toBeVisible()

  await row(page, 'Castle').locator('.activity-icon').click()
  await page.waitForURL(/activities\/.*[?&]o=[\w-]+&n=Castle/)
})

test('a child copies and erases, one entry or many', async ({ page }) => {
  await openJournal(
    page,
    ['One', 'Two', 'Three'].map((title) => ({ title, activity: chart })),
  )
  await fromPopup(page, 'Two', 'Make a copy')
  await expect(titles(page)).toHaveText(['Two', 'Three', 'Two', 'One'])
  await fromPopup(page, 'Three', 'Erase')
  await expect(titles(page)).toHaveText(['Two', 'Two', 'One'])

  const checkBoth = async () => {
    for (const box of await page.getByRole('checkbox', { name: 'Two' }).all()) await box.check()
    await expect(page.getByText('2 of 3 chosen')).toBeVisible()
  }
  await closeDialogs(page)
  await checkBoth()
  await page.locator('#copydevicebutton').click()
  await page.getByRole('button', { name: 'OK' }).click()
  await expect(page.getByText('of 3 chosen')).toHaveCount(0)
  expect(await page.evaluate('dialogs')).toBe(1)
  await expect(notice(page, 'Copied')).toHaveCount(0)

  await checkBoth()
  await page.locator('#removebutton').click()
  await page.getByRole('button', { name: 'Cancel' }).last().click()
  await expect(titles(page)).toHaveCount(3)
  await page.locator('#removebutton').click()
  await expect(page.getByRole('alertdialog')).toContainText('Erase these 2 entries')
  await page.getByRole('button', { name: 'OK' }).click()
  await expect(titles(page)).toHaveText(['One'])
  await page.reload()
  await expect(titles(page)).toHaveText(['One'])
})

test('a journal of thousands draws only what is on the screen', async ({ page }) => {
  await openJournal(page, [])
  await expect(page.getByText('This journal is still empty')).toBeVisible()
  await page.evaluate((activity) => {
    for (let n = 0; n < 3000; n++) {
      const metadata = { title: `Drawing ${n}`, activity, timestamp: n }
      localStorage.setItem(`vorla_datastore_${n}`, JSON.stringify({ metadata, text: null }))
    }
  }, chart)
  await page.reload()
  await expect(titles(page).first()).toHaveText('Drawing 2999')
  expect(await titles(page).count()).toBeLessThan(40)
  await page.locator('.journal-content').evaluate((list) => list.scrollTo(0, list.scrollHeight))
  await expect(titles(page).last()).toHaveText('Drawing 0')
  expect(await titles(page).count()).toBeLessThan(40)

  await page.locator('.journal-content').evaluate((list) => list.scrollTo(0, 0))
  await page.setViewportSize({ width: 820, height: 1180 })
  await titles(page).filter({ hasText: 'Drawing 2986' }).click()
  await page.setViewportSize({ width: 820, height: 400 }) // a tablet's keyboard comes up
  await expect(page.locator('input.activity-name')).toBeInViewport()
})

test('entries go to the server and to the class, and an assignment is handed in', async ({
  page,
  classroom,
}) => {
  await openJournal(page, [{ title: 'My house', activity: chart }], classroom.url)
  await fromPopup(page, 'My house', 'Copy to the journal of the class')
  await page.locator('#cloudallbutton').click()
  await expect(titles(page)).toHaveText(['My house'])
  await titles(page).click()
  await page.keyboard.press('Control+a')
  await page.keyboard.type('Our house')
  await page.keyboard.press('Enter')
  await row(page, 'Our house').getByRole('button', { name: 'Make it a favorite' }).click()
  await expect(row(page, 'Our house').getByRole('button', { name: 'No longer a favorite' })).toBeVisible()

  // What belongs to the class is changed there; her own entry stays as it was.
  await page.locator('#journallocal').click()
  await expect(titles(page)).toHaveText(['My house'])
  await fromPopup(page, 'My house', 'Erase')
  const isEmpty = () => expect(page.getByText('This journal is still empty')).toBeVisible()
  await isEmpty()
  await page.locator('#cloudallbutton').click()
  await page.route(/oid=/, (route) => isEmpty().then(() => route.continue()), { times: 1 })
  await fromPopup(page, 'Our house', 'Copy to this device')
  await page.locator('#journallocal').click() // before the copy is there
  await expect(titles(page)).toHaveText(['Our house'])

  classroom.handOut({ title: 'Draw a tree', activity: chart, dueDate: Date.now() + 2 * day })
  await page.locator('#journal-sync').click()
  await expect(row(page, 'Draw a tree')).toContainText('Due in 1 day')
  await fromPopup(page, 'Draw a tree', 'Erase')
  await expect(notice(page, "Assignments can't be erased")).toBeVisible()
  await row(page, 'Draw a tree').getByRole('button', { name: 'Hand it in' }).click()
  await expect(row(page, 'Draw a tree')).toContainText('Handed in just now')
  await expect(row(page, 'Draw a tree').getByRole('button', { name: 'Hand it in' })).toHaveCount(0)
  await page.locator('#cloudonebutton').click()
  await expect(row(page, 'Draw a tree')).toContainText('Handed in')
})

test('a new title on the server never brings old work back', async ({ page, classroom }) => {
  await openJournal(page, [{ title: 'My story', activity: write }], classroom.url)
  await page.locator('#cloudonebutton').click()
  await expect(titles(page)).toHaveText(['My story'])
  const synchronizes = (sync: boolean) =>
    page.evaluate((sync) => window.tembrolin.modules.settings.setUser({ options: { sync } }), sync)
  await synchronizes(false)
  await page.evaluate(async () => {
    const { journal } = window.tembrolin.modules
    await journal.saveDatastoreObject(journal.get()[0]!.objectId, {}, 'Once upon a time there was a cat')
    await journal.load()
  })
  await titles(page).click()
  await page.keyboard.type(', part 1')
  await page.keyboard.press('Enter')
  await synchronizes(true)
  await page.locator('#journal-sync').click()
  await expect(titles(page)).toHaveText(['My story, part 1'])
  /** Here and on the server. */
  const both = () =>
    page.evaluate(async () => {
      const { journal, user } = window.tembrolin.modules
      const [entry] = journal.get()
      const places = [undefined, user.getPrivateJournal()]
      const found = await Promise.all(places.map((id) => journal.loadEntry(entry!, id)))
      return found.map(({ metadata, text }) => [metadata.title, text])
    })
  const text = 'Once upon a time there was a cat'
  expect(await both()).toEqual(Array(2).fill(['My story, part 1', text]))

  await page.clock.setFixedTime('2020-01-01') // an empty battery
  await titles(page).click()
  await page.keyboard.press('End')
  await page.keyboard.type(' of 3')
  await page.keyboard.press('Enter')
  await expect.poll(both).toEqual(Array(2).fill(['My story, part 1 of 3', text]))
})

test('without its server, a journal says so and nothing is lost', async ({ page, classroom }) => {
  await openJournal(page, [{ title: 'My house', activity: chart }], classroom.url)
  await expect(titles(page)).toHaveText(['My house'])
  await page.route(`${classroom.url}/**`, (route) => route.abort())
  await fromPopup(page, 'My house', 'Copy to the journal of the class')
  await expect(notice(page, "doesn't answer")).toBeVisible()
  await page.locator('#cloudonebutton').click()
  await expect(page.getByRole('paragraph').getByText("doesn't answer")).toBeVisible()
  await page.unroute(`${classroom.url}/**`)
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(titles(page)).toHaveText(['My house'])
})
