import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Browser, Page } from '@playwright/test'
import { classmate, seat } from './child.ts'
import { expect } from './pages.ts'

interface Classmate {
  page: Page
  /** The id of what she shares, as soon as she does. */
  shared: Promise<string>
  /** What her page has told the others. */
  sent: string[]
}

/** Where the children of a test meet: the pages, and the port on which their server waits for them. */
interface Room {
  browser: Browser
  address: string
  presence: number
  /** For games against time: `page.clock` can make it pass. */
  clocks?: boolean
}

/** Opens an activity for a child on a computer of her own; with an id she joins what another one shares. */
export async function openFor(name: string, activity: string, room: Room, id = ''): Promise<Classmate> {
  const { browser, address, presence, clocks } = room
  const folder = `activities/${activity}.activity`
  const { id: bundle } = JSON.parse(
    readFileSync(resolve(import.meta.dirname, `../app/${folder}/activity.json`), 'utf8'),
  ) as { id: string }
  const context = await browser.newContext({ viewport: { width: 1280, height: 600 } })
  if (clocks) await context.clock.install()
  await seat(context, classmate(name, presence))
  const page = await context.newPage()
  const sent: string[] = []
  const shared = new Promise<string>((resolve) =>
    page.on('websocket', (socket) => {
      socket.on('framesent', ({ payload }) => sent.push(String(payload)))
      socket.on('framereceived', ({ payload }) => {
        const { type, data } = JSON.parse(String(payload))
        if (type === 2) resolve(data)
      })
    }),
  )
  const query = new URLSearchParams({ aid: '1', a: bundle, n: activity, ...(id && { s: id }) })
  await page.goto(`${address}/${folder}/index.html?${query}`)
  await expect(page.locator('#private-text')).toHaveText(id ? 'Shared' : 'Private')
  return { page, shared, sent }
}

/** Opens her page to the others; gives the id with which they join. */
export async function share({ page, shared }: Classmate): Promise<string> {
  await page.click('#network-button')
  await page.click('#shared-button')
  return shared
}
