/*
 * Shares a teacher's curriculum with the pages of her class: what she changes has to appear there,
 * while presses of the children change nothing. Further tests let her leave and come back, so that
 * she depends on what the others still hold, or work on one page alone to see what is kept when it
 * goes. The level of a skill is read from the name of its button, which changes with every press
 * that counts.
 */
import { pack } from '../app/lib/vorla-web/kit/packing.ts'
import { openFor, share } from './classmates.ts'
import { enter, expect, test } from './pages.ts'

test('others see what a child can do, and change nothing', async ({ browser, address, classroom }) => {
  const room = { browser, address, presence: classroom.presencePort }
  const teacher = await openFor('Ada', 'Curriculum', room)
  const ada = teacher.page
  const id = await share(teacher)
  const { page: bo } = await openFor('Bo', 'Curriculum', room, id)
  await ada.getByRole('button', { name: 'Kindergarten' }).click()
  await expect(bo.locator('.category-card')).toHaveCount(6)
  await bo.getByRole('button', { name: 'I can tie my shoes' }).click()
  // Bo may open the skill and read its level, but the button that would change it is disabled for
  // him.
  await expect(bo.getByRole('button', { name: 'Not acquired' })).toBeDisabled()
  await expect(bo.locator('#acquire-button')).toBeHidden()
  await ada.getByRole('button', { name: 'I can tie my shoes' }).click()
  await ada.getByRole('button', { name: 'Not acquired' }).click()
  // Without `exact`, 'Not acquired' would fit as well, since names are matched by parts and
  // without regard to case. Bo's page stays on the open skill, so the new level has to reach a
  // view that is already there.
  await expect(bo.getByRole('button', { name: 'Acquired', exact: true })).toBeVisible()

  // Another notation reaches them with its levels.
  await ada.click('#home-button')
  await ada.click('#settings-button')
  await ada.click('#notation-button')
  await ada.click('#level-4')
  await expect(bo.getByRole('button', { name: 'Acquired', exact: true })).toBeVisible()
  await expect(bo.locator('.medal text')).toHaveText('A')

  // What is gone there is gone here too, whatever is on view.
  await ada.click('#delete-button')
  await expect(bo.getByRole('heading', { name: 'I can tie my shoes' })).toBeVisible()
  await ada.click('#settings-button')
  // One of six categories is gone. Bo could still look at its skill after the deletion; the second
  // press on the settings button brings him back to the cards.
  await expect(bo.locator('.category-card')).toHaveCount(5)

  // Who comes when the teacher has gone still sees it all, also what she was just writing.
  await ada.click('#settings-button')
  await ada.click('#add-button')
  await ada.getByRole('textbox', { name: 'Title' }).fill('Garden')
  // Nobody has confirmed 'Garden': stopping has to keep and send it, which turns the five cards
  // into six.
  await ada.click('#stop-button')
  await expect(bo.locator('.category-card')).toHaveCount(6)
  // Ada's page has left by now, so Cy's six cards can't come from there.
  const { page: cy } = await openFor('Cy', 'Curriculum', room, id)
  await expect(cy.locator('.category-card')).toHaveCount(6)

  // She finds her class and her curriculum again.
  const { page: back } = await openFor('Ada', 'Curriculum', room, id)
  await back.getByRole('button', { name: 'I can write my name' }).click()
  // One press goes one level on, from 'Not evaluated' to 'Not acquired'. That Cy then reads it
  // shows that Ada has come back as the teacher, and not as one of the children.
  await back.getByRole('button', { name: 'Not evaluated' }).click()
  await cy.getByRole('button', { name: 'I can write my name' }).click()
  await expect(cy.getByRole('button', { name: 'Not acquired' })).toBeVisible()
})

test('a teacher who comes back begins anew when nobody has anything for her', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const teacher = await openFor('Ada', 'Curriculum', room)
  const id = await share(teacher)
  // Ada has shared but not chosen a curriculum, so Bo has none to return to her. She must get the
  // first choice again, and not wait for an answer without end.
  await openFor('Bo', 'Curriculum', room, id)
  await teacher.page.close()
  const { page: back } = await openFor('Ada', 'Curriculum', room, id)
  await expect(back.getByRole('button', { name: 'Kindergarten' })).toBeVisible()
})

test('a class adds a category and a skill of its own', async ({ browser, address, classroom }) => {
  const room = { browser, address, presence: classroom.presencePort }
  const { page } = await openFor('Ada', 'Curriculum', room)
  await page.getByRole('button', { name: 'Kindergarten' }).click()
  await page.click('#settings-button')
  // Works for categories and skills alike, depending on the view that is open. The title goes in
  // with a space on either side, and Enter confirms it in place of the button, which is disabled
  // while there is no title.
  const add = async (title: string) => {
    await page.click('#add-button')
    await expect(page.getByRole('button', { name: 'Confirm' })).toBeDisabled()
    await page.getByRole('textbox', { name: 'Title' }).fill(` ${title} `)
    await page.getByRole('textbox', { name: 'Title' }).press('Enter')
  }
  await add('Garden')
  await page.getByRole('button', { name: 'Garden' }).first().click()
  await add('I can sow')
  await expect(page.getByText('I can sow', { exact: true })).toBeVisible()

  // The bell rings while somebody writes.
  await page.click('#add-button')
  await expect(page.getByRole('textbox', { name: 'Title' })).toBeFocused()
  await page.keyboard.type('I can harvest')
  // Noted before the stop leads away from the activity: with `o` added, the same address opens the
  // saved entry.
  const opened = page.url()
  await page.click('#stop-button')
  await page.waitForURL((address) => !address.pathname.includes('/activities/'))
  const entry = await page.evaluate(() => Object.keys(localStorage).find((key) => key.includes('datastore'))!)
  await page.goto(`${opened}&o=${entry.replace('vorla_datastore_', '')}`)
  await page.getByRole('button', { name: 'Cancel' }).click()
  // These are 'I can sow' and 'I can harvest'. The second was still being written at the stop, and
  // Cancel on the reopened page doesn't take it away.
  await expect(page.locator('.skill-card')).toHaveCount(2)
})

test('with a film in it too, a curriculum keeps what a child has reached just before its page goes', async ({
  page,
}) => {
  await enter(page, 'Ada')
  // Four million times the letter A is base64 for three million zero bytes: nothing that plays,
  // but enough weight to make saving the entry slow work.
  const film = { title: 'Me', timestamp: 1, data: `data:video/mp4;base64,${'A'.repeat(4_000_000)}` }
  const skill = { id: 0, title: 'I can swim', image: 'images/default.jpg' }
  // What a child has reached is kept apart from the skills, by the id of the category and then of
  // the skill, here 0 and 0. The view and the two selected ids make the page open right at this
  // skill, whose `acquired: 0` shows as 'Not acquired'.
  const curriculum = {
    notationLevel: 1,
    categories: [{ id: 0, title: 'Sport', color: '#ff0000', skills: [skill] }],
    user: { skills: { 0: { 0: { acquired: 0, timestamp: null, media: { video: [film] } } } } },
    currentView: 'skill-details',
    selectedCategoryId: 0,
    selectedSkillId: 0,
  }
  const id = await page.evaluate(
    async (text) => {
      const { journal } = window.tembrolin.modules
      await journal.saveDatastoreObject(
        undefined,
        { title: 'Mine', activity: 'org.brenmoor.Curriculum' },
        text,
      )
      await journal.load()
      return journal.get()[0]!.objectId
    },
    pack(JSON.stringify(curriculum)),
  )
  await page.goto(`/activities/Curriculum.activity/index.html?a=org.brenmoor.Curriculum&n=Curriculum&o=${id}`)
  await page.getByRole('button', { name: 'Not acquired' }).click()
  // Follows the press at once, so the new level has to be stored while the page is going. The
  // address still has `o`, and the reload opens the same entry.
  await page.reload()
  await expect(page.getByRole('button', { name: 'Acquired', exact: true })).toBeVisible()
})
