import { mkdirSync, readFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { join, resolve } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { version } from '../package.json'
import { chromium } from './chromium.ts'
import { openBrowser } from './browser.ts'
import { holdStore, leaveStore, lockOf, otherHolder } from './lock.ts'
import { startOptions } from './options.ts'
import { servePages } from './pages.ts'
import { hasRoomToStart, untilFull } from './room.ts'
import { loadTexts } from './texts.ts'
import { mendLogs } from './torn.ts'
import { takeTurn } from './turn.ts'
import type { ProgramWindow } from './window.ts'

const pages = resolve(process.env['TEMBROLIN_PAGES'] ?? join(import.meta.dirname, '../app'))
const store = resolve(process.env['TEMBROLIN_STORE'] ?? usualStore())
const args = process.argv.slice(2)
const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const

mkdirSync(store, { recursive: true, mode: 0o700 })
let windowReady: (window: ProgramWindow) => void
const window = new Promise<ProgramWindow>((resolve) => (windowReady = resolve))

const other = otherHolder(store)
if (other) {
  console.error(`Tembrolin is open on the computer “${other}”, or was when its power went.`)
  console.error(`If nobody uses it there any more, please delete ${lockOf(store)}`)
  process.exit(1)
}
let isTelling = false
// Who starts it again doesn't see the box about the full disk, or has made room.
if (!(await takeTurn(store, async () => (isTelling ? process.exit(1) : (await window).bringToFront())))) {
  console.log('Tembrolin is open already; its window comes to the front.')
  process.exit()
}

const executable = chromium()
if (!executable) {
  console.error('Tembrolin needs Chrome, Edge or Chromium, but no snap or Flatpak: please install one.')
  process.exit(1)
}

if (!(await hasRoomToStart(store))) {
  await tellOfFullDisk()
  process.exit(1)
}

holdStore(store)
await mendLogs(store)
// The browser takes longest, so it starts first; its first page waits until the window is prepared.
const server = await servePages(pages, window)
const options = startOptions(args, () => JSON.parse(readFileSync(join(pages, 'activities.json'), 'utf8')))
const browser = openBrowser(executable, { store, port: server.port, ...options })
let isReady = false
let isFull = false
browser.process.once('exit', async (code) => {
  server.close()
  leaveStore(store, browser.process.pid)
  if (isFull) await tellOfFullDisk()
  if (isReady) process.exit(code ?? 0)
  // Its last words are still on their way.
  await setTimeout(100)
  console.error('The window could not be opened:', browser.reason() || `the browser ended with ${code}`)
  process.exit(code || 1)
})
browser.process.once('error', (error) => {
  console.error('The window could not be opened:', error.message)
  process.exit(1)
})

for (const signal of signals)
  process.on(signal, () => void (isReady ? prepared.close() : browser.process.kill()))

const { prepareWindow } = await import('./window.ts')
const prepared = await prepareWindow(browser.devTools, { pages, store, version, debug: options.debug })
isReady = true
windowReady!(prepared)

await untilFull(store)
isFull = true
await prepared.close()

async function tellOfFullDisk() {
  isTelling = true
  for (const signal of signals) process.once(signal, () => process.exit(1))
  console.error(`The disk is full. Please delete something on it: what the child makes lies in ${store}`)
  const { systemDialogs } = await import('./dialogs.ts')
  await systemDialogs().tell(loadTexts(pages)('DiskFull'))
}

function usualStore(): string {
  if (process.platform === 'darwin') return join(homedir(), 'Library/Application Support/Tembrolin')
  if (process.platform === 'win32') return join(process.env['APPDATA'] ?? homedir(), 'Tembrolin')
  return join(process.env['XDG_DATA_HOME'] ?? join(homedir(), '.local/share'), 'tembrolin')
}
