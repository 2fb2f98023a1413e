import { cpSync, mkdtempSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import type { Page } from '@playwright/test'
import { child } from './child.ts'
import { Machine, openDisplay, type Program } from './program.ts'

/** Measures how long a child waits, as ratios to an empty page in the same browser, and what pages at rest cost. */
const rounds = 5
/** A small activity, and those that have the most to prepare. */
const opened = ['Stopwatch', 'Paint', 'Write', 'Chart']
/** Those that would drain a tablet if they drew without pause. */
const resting = ['RuroDav', 'DurivudEZ', 'DedaroVarod', 'RedizArez']
/** How many times slower the processor is: here, and on an old computer at school. */
const slowness = [1, 4]
/** The list is this long, whatever there is. */
const listed = 60

/** Stands in every page: notes when something was last painted, in milliseconds since 1970. */
const notePainting = `
  new MutationObserver((changes) => {
    if (changes.some(({ addedNodes }) => addedNodes.length > 0))
      requestAnimationFrame(() => setTimeout(() => (window.painted = Date.now())))
  }).observe(document, { childList: true, subtree: true })`

/** The built pages with that script in them, and an empty page beside them. */
function preparePages(): string {
  const pages = mkdtempSync(join(tmpdir(), 'tembrolin-bench-'))
  cpSync(resolve(import.meta.dirname, '../build/app'), pages, { recursive: true })
  writeFileSync(join(pages, 'empty.html'), '<!doctype html><head><title>Tembrolin</title></head><p>.</p>')
  for (const name of readdirSync(pages, { recursive: true, encoding: 'utf8' })) {
    if (!name.endsWith('.html')) continue
    const page = readFileSync(join(pages, name), 'utf8')
    writeFileSync(join(pages, name), page.replace('<head>', `<head><script>${notePainting}</script>`))
  }
  const list = join(pages, 'activities.json')
  const activities: { id: string }[] = JSON.parse(readFileSync(list, 'utf8'))
  for (let n = 0; activities.length < listed; n++)
    activities.push({ ...activities[n]!, id: `${activities[n]!.id}.${n}` })
  writeFileSync(list, JSON.stringify(activities))
  return pages
}

/** When the page that shows the selector has stopped painting. A look would hold up a page that still opens. */
async function painted(page: Page, selector: string): Promise<number> {
  const look = (selector: string) =>
    document.querySelector(selector) && (window as { painted?: number }).painted
  for (let last = 0, end = Date.now() + 30_000; Date.now() < end;) {
    await page.waitForTimeout(700)
    // The page may be changing at this moment.
    const now = await page.evaluate(look, selector).catch(() => null)
    if (now && now === last) return now
    last = now || 0
  }
  throw new Error(`${selector} never came`)
}

/** The time from a press to the painted view behind it. */
async function wait(page: Page, press: string, view: string): Promise<number> {
  const began = Date.now()
  await page.evaluate((selector) => document.querySelector<HTMLElement>(selector)!.click(), press)
  return (await painted(page, view)) - began
}

async function openEmptyPage(page: Page): Promise<number> {
  const began = Date.now()
  await page.evaluate(() => location.assign('/empty.html'))
  await page.waitForURL('**/empty.html')
  return (await painted(page, 'p')) - began
}

/** What the browser uses of one core while nobody touches the page, in percent. */
async function workAtRest(page: Page, activity: string): Promise<number> {
  await page.goto(new URL(`/activities/${activity}.activity/index.html?aid=1`, page.url()).href)
  const tools = await page.context().browser()!.newBrowserCDPSession()
  const used = async () => {
    const { processInfo } = await tools.send('SystemInfo.getProcessInfo')
    return processInfo.reduce((sum, { cpuTime }) => sum + cpuTime, 0)
  }
  await page.waitForTimeout(4000)
  const [began, before] = [Date.now(), await used()]
  await page.waitForTimeout(3000)
  const work = ((await used()) - before) / ((Date.now() - began) / 1000)
  await tools.detach()
  return Math.round(100 * work)
}

function fillJournal(page: Page, entries: number): Promise<void> {
  return page.evaluate((entries) => {
    for (const key of Object.keys(localStorage))
      if (key.startsWith('vorla_datastore_')) localStorage.removeItem(key)
    for (let n = 0; n < entries; n++) {
      const metadata = {
        title: `Entry ${n}`,
        activity: 'org.brenmoor.PaintActivity',
        timestamp: Date.now() - n * 1e6,
      }
      localStorage.setItem(`vorla_datastore_${n}`, JSON.stringify({ metadata, text: null }))
    }
    // Back to the home view.
    const user = JSON.parse(localStorage.getItem('vorla_settings')!)
    localStorage.setItem('vorla_settings', JSON.stringify({ ...user, view: 0 }))
  }, entries)
}

const display = await openDisplay()
const pages = preparePages()
const machine = new Machine(display.name, pages)
const blank = mkdtempSync(join(tmpdir(), 'tembrolin-blank-'))
cpSync(join(pages, 'empty.html'), join(blank, 'index.html'))
const times: Record<string, number[]> = {}
const note = (what: string, ms: number) => (times[what] ??= []).push(ms)
const work: Record<string, number[]> = {}

const first = await machine.start()
const activities: { id: string; directory: string }[] = JSON.parse(
  readFileSync(join(pages, 'activities.json'), 'utf8'),
)
const idOf = (name: string) => activities.find(({ directory }) => directory.endsWith(`${name}.activity`))!.id
const favorites = [...new Set([...opened.map(idOf), ...activities.map(({ id }) => id)])].slice(0, 20)
await first.page.evaluate(
  (ada) => localStorage.setItem('vorla_settings', JSON.stringify(ada)),
  child('Ada', { activities, favorites }),
)
await first.close()
const home = '#homescreen .home-icon svg'

for (let round = 0; round < rounds; round++) {
  const open = (program: Program, view: string) =>
    painted(program.page, view).then((time) => time - program.began)
  const empty = await new Machine(display.name, blank).start()
  note('empty window', await open(empty, 'p'))
  await empty.close()
  const program = await machine.start()
  note('start to home view', await open(program, home))
  const { page } = program
  const tools = await page.context().newCDPSession(page)
  for (const rate of slowness) {
    await tools.send('Emulation.setCPUThrottlingRate', { rate })
    const machine = rate > 1 ? `, ${rate} × slower` : ''
    for (const name of opened) {
      note(`empty page${machine}`, await openEmptyPage(page))
      await page.goBack()
      await painted(page, home)
      note(`${name} opens${machine}`, await wait(page, `#homescreen [id="${idOf(name)}"]`, '#stop-button'))
      note(`${name} closes${machine}`, await wait(page, '#stop-button', home))
    }
  }
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  for (const entries of [50, 5000]) {
    await fillJournal(page, entries)
    await page.reload()
    await painted(page, '#journal-btn')
    note(
      `journal with ${entries} entries`,
      await wait(page, '#journal-btn', '#journal-listview .activity-icon'),
    )
  }
  for (const name of resting) (work[name] ??= []).push(await workAtRest(page, name))
  await fillJournal(page, 0)
  await program.close()
}
display.close()

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1]!
const limitOf = (what: string) => {
  if (/window|start/.test(what)) return 'empty window'
  return `empty page${/,.*/.exec(what)?.[0] ?? ''}`
}
console.log(`${listed} activities, the median of ${rounds} rounds`)
for (const [what, values] of Object.entries(times)) {
  const ratio = median(values) / median(times[limitOf(what)]!)
  console.log(`${what.padEnd(32)} ${String(median(values)).padStart(5)} ms ${ratio.toFixed(1).padStart(6)} ×`)
}
for (const [name, values] of Object.entries(work))
  console.log(`${`${name} at rest`.padEnd(32)} ${String(median(values)).padStart(5)} % of a core`)
