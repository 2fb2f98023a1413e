import type { Page } from '@playwright/test'
import type { Library } from './library/page.ts'
import { expect, test, texts } from './library/trial.ts'

// What a page may do when the child presses stop; each leaves "kept" in the journal.
const pages: Record<string, (library: Library, stop: HTMLElement) => void> = {
  'saves from a handler that was there first': ({ getDatastoreObject, setup }, stop) => {
    stop.addEventListener('click', () => {
      getDatastoreObject().setDataAsText('kept')
      getDatastoreObject().save()
    })
    setup()
  },
  'only sets the text, in a handler that came last': ({ getDatastoreObject, setup }, stop) => {
    setup()
    stop.addEventListener('click', () => getDatastoreObject().setDataAsText('kept'))
  },
  'asks for the metadata before it saves': ({ getDatastoreObject, setup }, stop) => {
    setup()
    stop.addEventListener('click', () => {
      const entry = getDatastoreObject()
      entry.getMetadata(() => {
        entry.setDataAsText('not yet')
        entry.save(async () => {
          await Promise.resolve()
          entry.setDataAsText('kept')
          entry.save()
        })
      })
    })
  },
  'saves all the time': ({ getDatastoreObject, setup }, stop) => {
    setup()
    const entry = getDatastoreObject()
    let text = 'early'
    stop.addEventListener('click', () => (text = 'kept'))
    setInterval(() => {
      entry.setDataAsText(text)
      entry.save()
    }, 50)
  },
  'waits for the end of a recording': ({ getDatastoreObject, keepOpen, startPage }, stop) => {
    void startPage({ save: () => undefined })
    const ended = async () => {
      await new Promise((resolve) => setTimeout(resolve, 200))
      getDatastoreObject().setDataAsText('kept')
      getDatastoreObject().save()
    }
    stop.addEventListener('click', () => keepOpen(ended()))
  },
  'makes a document while the child goes on working': ({ keepOpen, startPage }) => {
    let text = 'early'
    void startPage({ form: 'raw', save: () => text })
    const made = async () => {
      await new Promise((resolve) => setTimeout(resolve, 700))
      text = 'kept'
    }
    void keepOpen(made(), { slow: true })
  },
}

for (const [name, prepare] of Object.entries(pages)) {
  test(`loses nothing when a page ${name}`, async ({ open }) => {
    const page = await open()
    await page.evaluate(`(${prepare})(window.library, document.getElementById('stop-button'))`)
    await page.waitForTimeout(120)
    await page.click('#stop-button')
    await page.waitForURL('http://library.localhost/index.html')
    expect(await texts(await open())).toEqual(['kept'])
  })
}

test('leads home, and stores nothing, from a page that has failed before its set-up', async ({ open }) => {
  const page = await open()
  await page.click('#stop-button')
  await page.waitForURL('http://library.localhost/index.html')
  expect(await texts(await open())).toEqual([])
})

test('makes one copy when stop is pressed twice', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => {
    const { create, setup } = window.library
    const stop = document.getElementById('stop-button')!
    setup()
    stop.addEventListener('click', () => {
      create({ title: 'Copy' }, undefined, 'copy'.repeat(1_000_000))
      setTimeout(() => stop.click(), 20)
    })
  })
  await page.click('#stop-button')
  await page.waitForURL('http://library.localhost/index.html')
  const stored = await texts(await open())
  expect(stored.map((text) => String(text).length).sort()).toEqual([4, 4_000_000]) // "null" and the copy
})

test('lets a page leave by itself', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => {
    const { close, getDatastoreObject, setup } = window.library
    setup()
    window.addEventListener('activityStop', (event) => {
      event.preventDefault()
      window.addEventListener('keydown', () => {
        getDatastoreObject().setDataAsText('kept')
        getDatastoreObject().save(() => close())
      })
    })
  })
  await page.click('#stop-button')
  await expect(page.locator('#stop-button')).toBeEnabled()
  await page.keyboard.press('Enter')
  await page.waitForURL('http://library.localhost/index.html')
  expect(await texts(await open())).toEqual(['kept'])
})

test('waits for a server that is away', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => window.library.setup())
  await page.route('**', (route) => route.abort())
  await page.click('#stop-button')
  await expect(page.getByRole('status')).toContainText('Your work is safe')
  await page.unroute('**')
  await page.click('#stop-button')
  await page.waitForURL('http://library.localhost/index.html')
})

test('stays once when nothing can be stored, and again an hour later, then leaves', async ({ open }) => {
  const staysOnce = async (page: Page) => {
    await page.clock.install()
    for (const hours of ['01', '00']) {
      await page.click('#stop-button')
      await expect(page.getByRole('status')).toContainText('try again')
      await expect(page.locator('#stop-button')).toBeDisabled()
      await page.clock.fastForward(`${hours}:00:05`)
      await expect(page.getByRole('status')).toBeHidden()
    }
    await page.click('#stop-button') // waits until it works again
    await page.waitForURL('http://library.localhost/index.html')
  }
  const withoutRoom = await open()
  await withoutRoom.evaluate(() => {
    const { getDatastoreObject, setup } = window.library
    setup()
    document.getElementById('stop-button')!.addEventListener('click', () => {
      Storage.prototype.setItem = () => {
        throw new DOMException('full', 'QuotaExceededError')
      }
      getDatastoreObject().setDataAsText('lost')
      getDatastoreObject().save()
    })
  })
  await staysOnce(withoutRoom)

  const withoutTexts = await open()
  await withoutTexts.evaluate(async () => {
    await window.library.startPage({ save: () => 'lost' })
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('broken', 'UnknownError')
    }
  })
  await staysOnce(withoutTexts)
})

test('waits for what is slow also after it has stayed once', async ({ open }) => {
  const page = await open()
  await page.clock.install()
  await page.evaluate(() => {
    const { getDatastoreObject, keepOpen, startPage } = window.library
    void startPage({ save: () => undefined })
    let presses = 0
    const film = async () => {
      const isFirst = ++presses === 1
      await new Promise((resolve) => setTimeout(resolve, isFirst ? 200 : 20_000))
      if (isFirst) throw new Error('There is no room')
      getDatastoreObject().setDataAsText('kept')
      getDatastoreObject().save()
    }
    document.getElementById('stop-button')!.addEventListener('click', () => keepOpen(film(), { slow: true }))
  })
  await page.click('#stop-button')
  await expect(page.getByRole('status')).toContainText('try again')
  await page.clock.runFor(5000)
  await page.click('#stop-button')
  await page.clock.runFor(21_000)
  await page.waitForURL('http://library.localhost/index.html')
  expect(await texts(await open())).toEqual(['kept'])
})

test('leaves a page with many photos that others go on changing', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => {
    const photos = Array.from({ length: 200_000 }, () => Math.random().toFixed(5)).join('')
    let messages = 0
    setInterval(() => messages++, 20)
    return window.library.startPage({ form: 'compressed', save: () => photos + messages })
  })
  await page.click('#stop-button')
  await page.waitForURL('http://library.localhost/index.html', { timeout: 15_000 })
  expect(String((await texts(await open()))[0]).length).toBeGreaterThan(100_000)
})

test('loses no photos when the work beside the page never ends', async ({ open }) => {
  const page = await open()
  await page.clock.install()
  await page.evaluate(() => {
    window.Worker = class {
      postMessage() {}
    } as unknown as typeof Worker
    const photos = Array.from({ length: 200_000 }, () => Math.random().toFixed(5)).join('')
    return window.library.startPage({ form: 'compressed', save: () => photos })
  })
  await page.click('#stop-button')
  await page.clock.runFor(121_000)
  await expect(page.getByRole('status')).toContainText('try again')
  await page.clock.runFor(5000)
  await page.click('#stop-button')
  await page.clock.runFor(121_000)
  await page.waitForURL('http://library.localhost/index.html')
  expect(String((await texts(await open()))[0]).length).toBeGreaterThan(100_000)
})

test('has kept what the child did before a pause when the battery is empty', async ({ open }) => {
  const page = await open()
  await page.clock.install()
  await page.evaluate(() => {
    let presses = 0
    window.addEventListener('keydown', () => presses++)
    return window.library.startPage<number>({ save: () => presses })
  })
  await page.keyboard.press('a')
  await page.keyboard.press('b')
  await page.clock.runFor(31_000)
  await expect.poll(async () => texts(await open())).toEqual(['2'])
})

/** Starts a page with a state, and gives the one that it found. */
const start = (saved: string) => {
  let state = 'fresh'
  return window.library
    .startPage<string>({
      restore: (text) => void (state = text),
      save: () => state,
    })
    .then(() => {
      const found = state
      state = saved
      return found
    })
}

test('keeps the work of a window that is simply closed, and brings it back', async ({ open }) => {
  const first = await open()
  expect(await first.evaluate(start, 'castle')).toBe('fresh')
  await first.close({ runBeforeUnload: true })

  const look = await open()
  await expect.poll(() => texts(look)).toEqual(['"castle"'])
  const entry = await look.evaluate(() => window.library.find()[0]!.objectId)
  const second = await open({ o: entry })
  expect(await second.evaluate(start, 'tower')).toBe('castle')
  await second.click('#stop-button')
  await second.waitForURL('http://library.localhost/index.html')
  expect(await texts(look)).toEqual(['"tower"'])

  // Ctrl+Q leaves without saving.
  const third = await open({ o: entry })
  expect(await third.evaluate(start, 'ruin')).toBe('tower')
  await third.keyboard.press('Control+q')
  await third.waitForURL('http://library.localhost/index.html')
  expect(await texts(look)).toEqual(['"tower"'])
})

test('what two tabs make of one entry is both kept, and each goes on with its own', async ({ open }) => {
  const first = await open()
  await first.evaluate(start, 'castle')
  await first.click('#stop-button')
  await first.waitForURL('http://library.localhost/index.html')
  const entry = await (await open()).evaluate(() => window.library.find()[0]!.objectId)

  const tabs = await Promise.all([open({ o: entry }), open({ o: entry })])
  for (const [place, tab] of tabs.entries())
    expect(await tab.evaluate(start, `tower ${place}`)).toBe('castle')
  const known = () => tabs[1].evaluate(() => JSON.stringify({ ...localStorage }))
  const before = await known()
  for (const tab of tabs) {
    await tab.evaluate(() => window.dispatchEvent(new Event('pagehide')))
    await expect.poll(known).not.toBe(before) // on a busy machine, the browser tells the other tab late
  }
  for (const [before, after] of [
    ['tower', 'town'],
    ['town', 'city'],
  ]) {
    for (const [place, tab] of tabs.entries()) {
      await tab.reload()
      expect(await tab.evaluate(start, `${after} ${place}`)).toBe(`${before} ${place}`)
    }
  }
  for (const tab of tabs) {
    await tab.click('#stop-button')
    await tab.waitForURL('http://library.localhost/index.html')
  }
  expect((await texts(await open())).sort()).toEqual(['"city 0"', '"city 1"'])
})

test('a new work that is loaded again goes on, and a second tab begins its own', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => window.library.setup())
  await page.waitForFunction(() => window.library.find().length === 1)
  await page.reload() // before there was anything in it
  expect(await page.evaluate(start, 'castle')).toBe('fresh')
  const second = await open()
  expect(await second.evaluate(start, 'ship')).toBe('fresh')
  await page.reload()
  expect(await page.evaluate(start, 'tower')).toBe('castle')
  await page.goto('http://library.localhost/index.html')
  await page.goBack()
  expect(await page.evaluate(start, 'town')).toBe('tower')
  const loaded = page.waitForEvent('load')
  await page.evaluate(() => window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })))
  await loaded // the tests' browser keeps no pages itself
  expect(await page.evaluate(start, 'city')).toBe('town')
  await second.reload()
  expect(await second.evaluate(start, 'fleet')).toBe('ship')
  await page.click('#stop-button')
  await second.click('#stop-button')
  await second.waitForURL('http://library.localhost/index.html')
  expect((await texts(await open())).sort()).toEqual(['"city"', '"fleet"'])

  // What is shared comes from the others.
  const together = await open({ s: 'garden' })
  for (const state of ['rose', 'tulip']) {
    expect(await together.evaluate(start, state)).toBe('fresh')
    await together.reload()
  }
})
