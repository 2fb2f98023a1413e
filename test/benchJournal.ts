import { chromium as playwright } from '@playwright/test'
import { desktopMarker } from '../app/lib/vorla-web/desktop.ts'
import { chromium } from '../shell/chromium.ts'
import { servePages } from '../shell/pages.ts'
import { builtPages } from './pages.ts'

/**
 * What a journal of 5,000 entries costs the host: `npx tsx test/benchJournal.ts`, after a build for
 * the tests. A child notices nothing below 50 ms.
 */
const entries = 5000

const { port } = await servePages(builtPages)
const browser = await playwright.launch({ executablePath: chromium() ?? undefined, args: ['--no-sandbox'] })
const page = await browser.newPage({ userAgent: `Chrome/140.0 ${desktopMarker}` })
await page.addInitScript('window.__name = (run) => run') // what tsx adds to functions
await page.goto(`http://localhost:${port}/`)
await page.waitForFunction(() => !!window.tembrolin?.modules.journal)

const times = await page.evaluate((entries) => {
  const { activities, journal } = window.tembrolin.modules
  const ids = Array.from({ length: entries }, () => journal.generateUUID())
  for (const [n, id] of ids.entries()) {
    const metadata = {
      title: `Entry ${n}`,
      title_set_by_user: '0',
      activity: `org.example.Activity${n % 60}`,
      activity_id: id,
      creation_time: 1e12 + n,
      timestamp: 1e12 + n,
      file_size: 0,
      textsize: 1000,
      buddy_name: 'Ada',
      buddy_color: { stroke: '#005FE4', fill: '#FF2B34' },
    }
    localStorage.setItem(`vorla_datastore_${id}`, JSON.stringify({ metadata, text: { link: id } }))
  }
  const tasks: Record<string, () => unknown> = {
    'read the journal': () => journal.load(),
    'the entries of one activity': () => journal.getByActivity('org.example.Activity7'),
    'one entry by its id': () => journal.getByObjectId(ids.at(-1)),
    'the activity of every entry': () =>
      journal.get().map(({ metadata }) => activities.getById(metadata.activity)),
    'save an entry': () => journal.saveDatastoreObject(ids[7], { title: 'Changed' }),
  }
  return Object.entries(tasks).map(([task, run]) => {
    const rounds = Array.from({ length: 15 }, () => {
      const began = performance.now()
      run()
      return performance.now() - began
    })
    return [task, rounds.sort((a, b) => a - b)[7]!] as const
  })
}, entries)

for (const [task, ms] of times) console.log(`${task.padEnd(30)} ${ms.toFixed(1).padStart(6)} ms`)
await browser.close()
process.exit()
