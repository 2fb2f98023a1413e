/*
 * Runs a small page built from `components.ts`, which writes down the events it hears, its count
 * and whether it is host. The tests read these texts to see in which order things start, what is
 * saved on stopping and what reaches another child. An entry is opened again by giving its id as
 * `o`, and a shared page is joined with `s`.
 */
import { classmate } from './child.ts'
import { expect, test } from './library/trial.ts'

test.use({ entry: 'components.ts' })

test('components start in order, and bring back what was saved', async ({ open }) => {
  const page = await open()
  await expect(page.locator('#heard')).toHaveText('initialized localized new')
  await page.click('#add-button')
  await page.click('#add-button')
  await page.click('#stop-button')
  await page.waitForURL('**/index.html')

  // Takes the first key that fits, which is enough while this child has saved a single entry.
  // Without the prefix, the key is the id that `o` expects.
  const id = await page.evaluate(() => Object.keys(localStorage).find((key) => key.includes('datastore'))!)
  const again = await open({ o: id.replace('vorla_datastore_', '') })
  await expect(again.locator('#heard')).toHaveText('initialized localized loaded')
  await expect(again.locator('#count')).toHaveText('2')
})

test('an entry that isn’t ours is unreadable, and stays as it is', async ({ open }) => {
  const page = await open()
  const id = await page.evaluate(
    () => new Promise<string>((resolve) => window.library.create({}, (_, id) => resolve(id!), 'a letter')),
  )
  const again = await open({ o: id })
  await expect(again.locator('#heard')).toHaveText('initialized localized unreadable')
  // A new count and the stop are the moments at which saving could overwrite the letter, so its
  // text is read after both.
  await again.click('#add-button')
  await again.click('#stop-button')
  await again.waitForURL('**/index.html')
  const text = await page.evaluate(
    (id) =>
      new Promise((resolve) =>
        new window.library.DatastoreObject(id).loadAsText((_, __, text) => resolve(text)),
      ),
    id,
  )
  expect(text).toBe('a letter')
})

test('two children count together', async ({ open, openElsewhere, classroom }) => {
  const ada = await open({}, classmate('Ada', classroom.presencePort))
  await ada.click('#add-button')
  await ada.click('#network-button')
  await ada.click('#shared-button')
  // Gives an empty text as long as nothing is shared, so that the poll can wait for the id.
  const info = () => ada.evaluate(() => window.library.getPresenceObject().getSharedInfo()?.id ?? '')
  await expect.poll(info).not.toBe('')

  const bo = await openElsewhere({ s: await info() }, classmate('Bo', classroom.presencePort))
  // Ada counted to 1 before she shared; Bo starts from there, and his press makes 2 on her page.
  await expect(bo.locator('#count')).toHaveText('1')
  await expect(ada.locator('.notices')).toContainText('User Bo joined')
  await bo.click('#add-button')
  await expect(ada.locator('#count')).toHaveText('2')

  // What the page decides holds, whoever comes and goes.
  await expect(ada.locator('#host')).toHaveText('true')
  await ada.click('#host-button')
  await bo.close()
  // Waits for 'left' before it looks at the host: Bo's going is what could have turned the false
  // back into true.
  await expect(ada.locator('#heard')).toHaveText('initialized localized new came left')
  await expect(ada.locator('#host')).toHaveText('false')
})
