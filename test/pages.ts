import { resolve } from 'node:path'
import { test as base } from '@playwright/test'
import { desktopMarker } from '../app/lib/vorla-web/desktop.ts'
import { servePages } from '../shell/pages.ts'

export { expect } from '@playwright/test'

/** Where the built pages lie that the journeys try: `npm test` builds them once for all. */
export const builtPages = resolve(import.meta.dirname, '../build/test')

interface Options {
  /** The pages believe that they run in the program's own window; false: in a browser, as a web client. */
  program: boolean
}

/**
 * A journey over the built pages, or over a running `npx vite` when TEMBROLIN_URL names its address.
 * Addresses are relative to the host page: `page.goto('/')`.
 */
export const test = base.extend<Options, { address: string }>({
  program: [true, { option: true }],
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
