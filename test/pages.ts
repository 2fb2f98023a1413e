import { resolve } from 'node:path'
import { expect, test as base, type Page } from '@playwright/test'
import { desktopMarker } from '../app/lib/vorla-web/desktop.ts'
import type { ClassroomServer, ServerOptions } from '../server/server.ts'
import { servePages } from '../shell/pages.ts'
import { openClassroom } from './classroom.ts'

export { expect }

/** Where the built pages lie that the journeys try: `npm test` builds them once for all. */
export const builtPages = resolve(
  process.env['TEMBROLIN_PAGES'] ?? resolve(import.meta.dirname, '../build/test'),
)

interface Options {
  /** The pages believe that they run in the program's own window; false: in a browser, as a web client. */
  program: boolean
  /** How the classroom's server is set up. */
  classroomOptions: Partial<ServerOptions>
}

interface Fixtures extends Options {
  /** A server with empty accounts; it also serves the pages. */
  classroom: ClassroomServer
}

/**
 * A journey over the built pages, or over a running `npx vite` when TEMBROLIN_URL names its address.
 * Addresses are relative to the host page: `page.goto('/')`.
 */
export const test = base.extend<Fixtures, { address: string }>({
  program: [true, { option: true }],
  classroomOptions: [{}, { option: true }],
  classroom: ({ classroomOptions }, use) => openClassroom(use, { pages: builtPages, ...classroomOptions }),
  address: [
    async ({}, use) => {
      const running = process.env['TEMBROLIN_URL']
      if (running) return use(running)
      const server = await servePages(builtPages)
      await use(`http://localhost:${server.port}`)
      server.close()
    },
    { scope: 'worker' },
  ],
  baseURL: ({ address }, use) => use(address),
  userAgent: async ({ program, browser }, use) => {
    const chrome = `Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/${browser.version()} Safari/537.36`
    await use(program ? `${chrome} ${desktopMarker}/2.0.0` : chrome)
  },
})

/** Opens the main screen of a child who is known on this device, or has an account on that server. */
export async function enter(page: Page, name: string, server = ''): Promise<void> {
  await page.goto('/')
  await page.waitForFunction(() => !!window.tembrolin?.modules.user)
  await page.evaluate(
    async ([name, server]) => {
      const { user } = window.tembrolin.modules
      await user.signup(server, name, 'abcd', { stroke: '#005FE4', fill: '#FF2B34' })
      if (server) await user.login(server, name, 'abcd')
    },
    [name, server] as const,
  )
  await page.reload()
  await expect(page.locator('#journal-btn')).toBeVisible()
}

/** A tour greets everybody on a new device, and every new child at home. */
export const closeTour = (page: Page): Promise<void> =>
  page.locator('.customTooltip .driver-popover-close-btn').click()
