/*
 * Lets children chat on pages of separate browser contexts that meet at the classroom's presence
 * port. The conversation is read from the page as a flat list of texts, and mostly polled, since a
 * message has to cross the server before the other page shows it. One test follows a chat from
 * sharing to the journal, with a held line in between for a child who writes before she is
 * connected. The other gives one child two pages in the same context.
 */
import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

/** What stands in the conversation: names, what was said, who came and went. */
const said = (page: Page) => page.locator('.message :is(.name, p, b)').allInnerTexts()

/**
 * Goes key by key, so the page gets the events of real typing; Enter then lands in the textarea,
 * which has kept the focus.
 */
const say = async (page: Page, text: string) => {
  await page.locator('.chat-input textarea').pressSequentially(text)
  await page.keyboard.press('Enter')
}

test('two children chat with words, faces and a picture, and find it all in the journal', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Chat', room)
  const ada = first.page
  await expect(ada.getByPlaceholder('Share the activity')).toBeDisabled()
  await ada.click('#invite-button')
  const id = await first.shared
  await expect(ada.locator('.chat-input textarea')).toBeFocused()
  // The tags have to show as plain characters. Taken as markup, they would vanish from the text,
  // and the bold word would be listed once more by itself.
  await say(ada, 'Is <b>anybody</b> there?')

  const { page: bo } = await openFor('Bo', 'Chat', room, id)
  const greeting = ['Ada joined the chat', 'Ada', 'Is <b>anybody</b> there?', 'Bo joined the chat']
  await expect.poll(() => said(bo)).toEqual(greeting)

  await bo.locator('.chat-input textarea').pressSequentially('Me')
  await expect(ada.locator('.typing')).toHaveText('Bo is typing…')
  await bo.getByTitle('Emoji').click()
  await bo.locator('#otherEmojis').click()
  await bo.getByText('😸').click()
  await bo.locator('#send-button').dblclick() // sends once, and he writes on
  await expect(bo.locator('.chat-input textarea')).toBeFocused()
  await expect(ada.locator('.typing')).toHaveText('')
  await say(bo, 'Oops')
  await bo.locator('.message', { hasText: 'Oops' }).hover()
  // Takes 'Oops' back: the list expected on both pages below is without it.
  await bo.locator('.message', { hasText: 'Oops' }).getByRole('button').click()

  await ada.click('#insert-journal')
  await ada.click('#photo-button')
  for (const page of [ada, bo]) {
    await expect(page.locator('.message img')).toBeVisible()
    // The picture has no text, so Ada's last message adds just her name: four greetings and three
    // more texts.
    await expect.poll(() => said(page)).toEqual([...greeting, 'Bo', 'Me 😸', 'Ada'])
  }

  await bo.click('#stop-button')
  await expect(ada.locator('.message').last()).toHaveText('Bo left the chat')
  await ada.click('#clear-button')
  await ada.click('#clear-all-button')
  await expect(ada.locator('.message')).toHaveCount(0)

  // Cy is quicker than her line.
  const line = await slowLine(classroom.presencePort, { delay: 100 })
  const connect = line.hold()
  const { page: cy } = await openFor('Cy', 'Chat', { ...room, presence: line.port }, id)
  await say(cy, 'Hello')
  connect()
  await expect.poll(() => said(ada)).toEqual(['Cy joined the chat', 'Cy', 'Hello'])
  await Promise.all([say(cy, 'Who is there?'), say(ada, 'It’s me')])
  // A name stands once above messages that follow each other, as the next test shows. Seven texts
  // thus need Ada's line between Cy's two: the notice, Cy, Hello, Ada, her line, Cy, her question.
  // With Cy's two together there would be six.
  await expect.poll(() => said(ada)).toHaveLength(7)
  await expect.poll(() => said(cy)).toEqual(await said(ada)) // one order for both
  line.close()

  await bo.waitForURL((page) => !page.pathname.includes('Chat'))
  // Keys without the prefix give undefined when split, and the empty array drops them;
  // 'vorla_datastore_abc' would leave 'abc'.
  const [entry] = await bo.evaluate(() =>
    Object.keys(localStorage).flatMap((key) => key.split('vorla_datastore_')[1] ?? []),
  )
  await bo.goto(`${address}/activities/Chat.activity/index.html?a=org.kestwold.Chat&n=Chat&aid=1&o=${entry}`)
  await expect(bo.locator('.message img')).toBeVisible()
  expect(await said(bo)).toEqual([...greeting, 'Bo', 'Me 😸', 'Ada'])
  // Opened with `o` and no shared id, the chat is private again, and its field as closed as before
  // Ada shared.
  await expect(bo.getByPlaceholder('Share the activity')).toBeDisabled()
})

test('a child who has the chat open twice reads and writes on both pages', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Chat', room)
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'Chat', room, id)
  // The same context means the same storage, so this page has Bo's settings too; his address
  // brings the shared id along.
  const other = await bo.context().newPage()
  await other.goto(bo.url())
  await expect.poll(() => said(other)).toHaveLength(4) // he has come twice
  await say(other, 'Here')
  await expect.poll(async () => (await said(bo)).at(-1)).toBe('Here')
  await say(bo, 'and there')
  for (const page of [bo, other, first.page])
    await expect.poll(async () => (await said(page)).slice(-3)).toEqual(['Bo', 'Here', 'and there'])
})
