import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { enter, expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

/** The lines of a sheet, without the empty ones at its end. */
const text = async (page: Page) => (await page.locator('#editor p').allTextContents()).join('\n').trimEnd()

/** Puts the cursor at the end of a line. */
async function goTo(page: Page, line: string) {
  await page.locator('#editor p', { hasText: line }).first().click()
  await page.keyboard.press('End')
}

test('children write in one document at the same time, one comes late, the first one leaves', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Write', room)
  const ada = first.page
  await ada.locator('#editor img').waitFor()
  await ada.keyboard.press('Control+A')
  await ada.keyboard.press('Control+i')
  await expect(ada.locator('#editor em')).not.toHaveCount(0)
  await ada.keyboard.press('Control+Z') // as with Caps Lock
  await expect(ada.locator('#editor em')).toHaveCount(0)
  await ada.keyboard.type('one\ntwo\nthree')
  const id = await share(first)

  const { page: bo } = await openFor('Bo', 'Write', room, id)
  await expect(ada.getByRole('status').last()).toContainText('Bo is writing here now.')
  await expect.poll(() => text(bo)).toBe('one\ntwo\nthree')
  await expect(bo.locator('#edit-undo')).toBeHidden()

  await Promise.all([goTo(ada, 'one'), goTo(bo, 'three')])
  const [long, short] = ['The quick brown fox jumps', 'over the lazy dog']
  await Promise.all([
    ada.keyboard.type(` ${long}`, { delay: 3 }),
    bo.keyboard.type(` ${short}`, { delay: 4 }),
  ])
  const { page: cy } = await openFor('Cy', 'Write', room, id)
  await Promise.all([
    ada.keyboard.type('!!!', { delay: 3 }),
    bo.keyboard.press('Shift+Home').then(() => bo.keyboard.press('Control+I')),
  ])
  const together = `one ${long}!!!\ntwo\nthree ${short}`
  for (const page of [ada, bo, cy]) await expect.poll(() => text(page)).toBe(together)
  for (const page of [ada, cy]) await expect(page.locator('#editor em')).toHaveText(`three ${short}`)
  await expect(cy.locator('.ql-cursor-name')).toHaveText(['Ada', 'Bo'])

  await ada.click('#stop-button')
  await expect(bo.locator('#edit-undo')).toBeVisible()
  await expect(bo.locator('.ql-cursor-name')).toHaveText(['Cy'])
  // Di is quicker than her line.
  const line = await slowLine(classroom.presencePort, { delay: 100 })
  const connect = line.hold()
  const { page: di } = await openFor('Di', 'Write', { ...room, presence: line.port }, id)
  await di.keyboard.type('The end')
  connect()
  await goTo(bo, 'two')
  await bo.keyboard.type(' and a half')
  for (const page of [bo, cy, di]) {
    await expect.poll(() => text(page)).toBe(`${together.replace('two', 'two and a half')}\nThe end`)
  }
  line.close()
})

test('a word that a Japanese keyboard puts together stays whole while others write and come', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Write', room)
  const ada = first.page
  await ada.locator('#editor img').waitFor()
  await ada.keyboard.press('Control+A')
  await ada.keyboard.type('two\none')
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'Write', room, id)
  await expect.poll(() => text(bo)).toBe('two\none')

  const keyboard = await ada.context().newCDPSession(ada)
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await goTo(bo, 'one')
  await bo.keyboard.press('Home')
  for (const letters of ['さ', 'さめ', '鮫']) {
    await compose(letters)
    await bo.keyboard.type('big ', { delay: 20 })
  }
  await keyboard.send('Input.insertText', { text: '鮫' })
  for (const page of [ada, bo]) await expect.poll(() => text(page)).toBe('two\nbig big big one鮫')

  await goTo(bo, 'two')
  const composing = setInterval(() => void compose('さめ'), 200)
  const { page: cy } = await openFor('Cy', 'Write', room, id)
  await bo.keyboard.type(' whales')
  const { page: di } = await openFor('Di', 'Write', room, id)
  clearInterval(composing)
  await keyboard.send('Input.insertText', { text: '鮫' })
  for (const page of [ada, bo, cy, di])
    await expect.poll(() => text(page)).toBe('two whales\nbig big big one鮫鮫')

  // She leaves in the middle of a word.
  await compose('さめ')
  await ada.click('#stop-button')
  await ada.waitForFunction(() => !!window.tembrolin?.modules.journal)
  const kept = await ada.evaluate(async () => {
    const { journal } = window.tembrolin.modules
    await journal.load()
    return String((await journal.loadEntry(journal.get()[0]!)).text)
  })
  expect(kept).toContain('鮫鮫さめ')
  for (const page of [bo, cy, di]) await expect.poll(() => text(page)).toContain('鮫鮫さめ')
})

test('a text of many pages becomes a PDF with all of them, and other documents after it', async ({
  page,
}) => {
  await enter(page, 'Ada')
  const lines = Array.from({ length: 560 }, (_, line) => `Line ${line} of a long, long story`).join('\n')
  const text = [{ insert: lines }, { insert: 'The end', attributes: { background: '#00ea11' } }]
  const id = await page.evaluate(async (text) => {
    const { journal } = window.tembrolin.modules
    const metadata = { title: 'Long', activity: 'org.kestwold.Write' }
    await journal.saveDatastoreObject(undefined, metadata, JSON.stringify({ ops: text }))
    await journal.load()
    return journal.get()[0]!.objectId
  }, text)
  await page.goto(`/activities/Write.activity/index.html?a=org.kestwold.Write&n=Write&o=${id}`)
  await expect(page.locator('#editor')).toContainText('The end')
  await page.click('#export')
  await page.click('#save-as-pdf')
  await expect(page.getByRole('progressbar')).toBeVisible()
  // Others follow it, each with what is written at the press; one that is asked for twice comes once.
  await page.locator('#editor .ql-editor').press('Control+End')
  for (const letters of ['', '!', '']) {
    await page.keyboard.type(letters)
    await page.click('#export')
    await page.click('#save-as-txt')
  }
  await page.keyboard.type('?')
  await page.click('#stop-button') // which waits for all
  await page.waitForURL((address) => !address.pathname.includes('/activities/'), { timeout: 60_000 })

  await page.waitForFunction(() => !!window.tembrolin?.modules.journal)
  const ends = await page.evaluate(async () => {
    const { journal } = window.tembrolin.modules
    await journal.load()
    const letters = journal.get().filter(({ metadata }) => metadata.mimetype === 'text/plain')
    const texts = await Promise.all(letters.map((entry) => journal.loadEntry(entry)))
    return texts.map(({ text }) => String(text).split('story').at(-1)).sort()
  })
  expect(ends).toEqual(['The end\n', 'The end!\n'])
  const sheets = await page.evaluate(async () => {
    const { journal } = window.tembrolin.modules
    const entry = journal.get().find(({ metadata }) => metadata.mimetype === 'application/pdf')!
    const { text } = await journal.loadEntry(entry)
    const file = atob(String(text).split(',').at(-1)!)
    const start = '\xff\xd8\xff'
    const photos = file.split(start).slice(1)
    const colours = photos.map(async (photo) => {
      const bytes = Uint8Array.from(start + photo, (byte) => byte.charCodeAt(0))
      const picture = await createImageBitmap(new Blob([bytes]))
      const [width, height] = [200, 283]
      const context = new OffscreenCanvas(width, height).getContext('2d')!
      context.drawImage(picture, 0, 0, width, height)
      const { data } = context.getImageData(0, 0, width, height)
      const has = (fits: (red: number, green: number) => boolean) =>
        data.some((_, at) => at % 4 === 0 && fits(data[at]!, data[at + 1]!))
      return {
        width: picture.width,
        letters: has((red, green) => red < 200 && green < 200),
        end: has((red, green) => red < 100 && green > 200),
      }
    })
    return Promise.all(colours)
  })
  const sharp = { width: 1588, letters: true }
  expect(sheets.length).toBeGreaterThan(15)
  expect(sheets).toEqual(sheets.map((_, sheet) => ({ ...sharp, end: sheet === sheets.length - 1 })))
})

test('a photo that a phone or tablet has marked as turned stands upright in documents too', async ({
  page,
}) => {
  await enter(page, 'Ada')
  const marks = {
    phone: '\xff\xe1\0\x22Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0\0',
    tablet: '\xff\xe1\0\x22Exif\0\0II*\0\x08\0\0\0\x01\0\x12\x01\x03\0\x01\0\0\0\x06\0\0\0\0\0\0\0',
    // Somebody has turned the photo since, but not the small one in it.
    upright:
      '\xff\xe1\0\x34Exif\0\0II*\0\x08\0\0\0\x01\0\x12\x01\x03\0\x01\0\0\0\x01\0\0\0\x1a\0\0\0' +
      '\x01\0\x12\x01\x03\0\x01\0\0\0\x06\0\0\0\0\0\0\0',
  }
  await page.evaluate(async (marks) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 60, height: 40 })
    const start = 'data:image/jpeg;base64,'
    const file = atob(canvas.toDataURL('image/jpeg').slice(start.length))
    for (const [title, mark] of Object.entries(marks)) {
      const metadata = { title, mimetype: 'image/jpeg', activity: 'org.brenmoor.MediaViewerActivity' }
      const photo = start + btoa(file.slice(0, 2) + mark + file.slice(2))
      await window.tembrolin.modules.journal.saveDatastoreObject(undefined, metadata, photo)
    }
  }, marks)
  await page.goto('/activities/Write.activity/index.html?a=org.kestwold.Write&n=Write')
  await page.locator('#editor img').waitFor()
  await page.keyboard.press('Control+A')
  await page.keyboard.press('Delete')
  for (const [index, title] of Object.keys(marks).entries()) {
    await page.click('#insert-picture')
    await page.locator('.chooser-row', { hasText: title }).click()
    await expect(page.locator('#editor img')).toHaveCount(index + 1)
  }
  // Word processors don't heed the mark.
  const photos = await page.locator('#editor img').evaluateAll((photos) =>
    (photos as HTMLImageElement[]).map(({ src, naturalWidth, naturalHeight }) => ({
      size: [naturalWidth, naturalHeight],
      marked: atob(src.split(',')[1]!).includes('Exif'),
    })),
  )
  const turned = { size: [40, 60], marked: false }
  expect(photos).toEqual([turned, turned, { size: [60, 40], marked: true }])
})

test('on a tablet, whose keyboard composes every word, a child writes over marked lines and in bold', async ({
  page,
}) => {
  await enter(page, 'Ada')
  await page.addInitScript(() => Object.defineProperty(navigator, 'userAgent', { value: 'Android' }))
  await page.goto('/activities/Write.activity/index.html?a=org.brenmoor.Write&n=Write')
  await page.locator('#editor img').waitFor()
  const keyboard = await page.context().newCDPSession(page)
  async function write(word: string) {
    const caret = { selectionStart: word.length, selectionEnd: word.length }
    await keyboard.send('Input.imeSetComposition', { text: word, ...caret })
    for (const text of [word, ' ']) await keyboard.send('Input.insertText', { text })
  }
  await page.keyboard.press('Control+A')
  await write('Once')
  await page.keyboard.press('Control+b')
  for (const word of ['upon', 'a', 'time']) await write(word)
  await expect(page.locator('#editor strong')).toHaveText('upon a time ')
  expect(await text(page)).toBe('Once upon a time')
})
