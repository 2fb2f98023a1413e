import { resolve } from 'node:path'
import { test as base, type BrowserContext, type Page } from '@playwright/test'
import vue from '@vitejs/plugin-vue'
import { build, type Rolldown } from 'vite'
import type { ClassroomServer } from '../../server/server.ts'
import { seat } from '../child.ts'
import { openClassroom } from '../classroom.ts'
import type {} from './page.ts'

export { expect } from '@playwright/test'

const root = resolve(import.meta.dirname, '../..')
const address = 'http://library.localhost/activities/Trial.activity/index.html'

interface Fixtures {
  /** Opens the empty activity for a child, `o` with an entry of the journal, `s` to join a shared activity. */
  open(query?: { o?: string; s?: string }, child?: object): Promise<Page>
  /** The same for another child, on a computer of her own. */
  openElsewhere: Fixtures['open']
  classroom: ClassroomServer
}

/** Journeys over the library alone: an empty activity and an empty host, without a server. */
export const test = base.extend<Fixtures, { entry: string; script: string; clocks: boolean }>({
  /** The script of the empty activity, in this folder. */
  entry: ['page.ts', { option: true, scope: 'worker' }],
  /** For games against time: `page.clock` can make it pass. */
  clocks: [false, { option: true, scope: 'worker' }],
  script: [
    async ({ entry }, use) => {
      const built = (await build({
        configFile: false,
        root,
        logLevel: 'error',
        plugins: [vue()],
        define: { 'process.env.NODE_ENV': '"production"' },
        resolve: { alias: { 'vorla-web': resolve(root, 'app/lib/vorla-web') } },
        build: {
          write: false,
          minify: false,
          lib: { entry: resolve(import.meta.dirname, entry), formats: ['es'], fileName: 'page' },
          rolldownOptions: { output: { codeSplitting: false } },
        },
      })) as Rolldown.RolldownOutput[]
      await use(built[0]!.output[0].code)
    },
    { scope: 'worker' },
  ],
  classroom: ({}, use) => openClassroom(use),
  open: ({ context, script, clocks }, use) => use(opener(context, script, clocks)),
  openElsewhere: async ({ browser, script, clocks }, use) => {
    const contexts: BrowserContext[] = []
    await use(async (query, child) => {
      const context = await browser.newContext()
      contexts.push(context)
      return opener(context, script, clocks)(query, child)
    })
    await Promise.all(contexts.map((context) => context.close()))
  },
})

const toolbar = ['activity', 'network', 'stop'].map((name) => `<button id="${name}-button">${name}</button>`)

function opener(context: BrowserContext, script: string, clocks: boolean): Fixtures['open'] {
  const routed = context.route('http://library.localhost/**', (route) => {
    const path = new URL(route.request().url()).pathname
    if (path === '/page.js') return route.fulfill({ contentType: 'text/javascript', body: script })
    const body = path.includes('/activities/')
      ? `${toolbar.join('')}<script type="module" src="/page.js"></script>`
      : '<h1>Home</h1>'
    return route.fulfill({ contentType: 'text/html', body: `<!doctype html>${body}` })
  })
  return async (query = {}, child) => {
    await routed
    if (clocks) await context.clock.install()
    await context.grantPermissions(['local-network-access']) // such pages come from nowhere
    const page = await context.newPage()
    if (child) await seat(page, child)
    await page.goto(
      `${address}?${new URLSearchParams({ aid: '1', a: 'org.test.Trial', n: 'Trial', ...query })}`,
    )
    return page
  }
}

/** The texts that the journal holds, read from a page with the library. */
export const texts = (page: Page): Promise<unknown[]> =>
  page.evaluate(() =>
    Promise.all(
      window.library
        .find()
        .map(
          ({ objectId }) =>
            new Promise((resolve) =>
              new window.library.DatastoreObject(objectId).loadAsText((_, _metadata, text) => resolve(text)),
            ),
        ),
    ),
  )
