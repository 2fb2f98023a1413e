import { execFileSync, spawn, type ChildProcess } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { chromium as playwright, type Page } from '@playwright/test'
import { chromium } from '../shell/chromium.ts'
import { builtPages } from './pages.ts'

/** A screen of its own with a window manager, since full screen needs one. */
export async function openDisplay(): Promise<{ name: string; close(): void }> {
  const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '1280x800x24', '-nolisten', 'tcp'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  const name = await new Promise<string>((done, fail) => {
    screen.stdio[3]!.once('data', (number) => done(`:${String(number).trim()}`))
    screen.once('error', fail)
  })
  const manager = spawn('openbox', [], { env: { ...process.env, DISPLAY: name }, stdio: 'ignore' })
  return {
    name,
    close() {
      manager.kill()
      screen.kill()
    },
  }
}

export interface Program {
  /** When the program was started, in milliseconds since 1970. */
  began: number
  page: Page
  process: ChildProcess
  /** Ends as a child ends it, and waits until everything is written. */
  close(): Promise<void>
}

const main = resolve(import.meta.dirname, '../build/shell/main.js')

/** One child's machine: a store, and the program started on it as often as wanted. */
export class Machine {
  readonly folder = mkdtempSync(join(tmpdir(), 'tembrolin-machine-'))

  constructor(
    private readonly display: string,
    private readonly pages = builtPages,
  ) {}

  spawn(...args: string[]): ChildProcess {
    mkdirSync(join(this.folder, 'store'), { recursive: true })
    // A browser that journeys can reach; the program itself never opens a port for its tools.
    const browser = join(this.folder, 'browser')
    const media = '--use-fake-device-for-media-stream --disable-gpu'
    writeFileSync(browser, `#!/bin/sh\nexec "${chromium()}" --remote-debugging-port=0 ${media} "$@"\n`, {
      mode: 0o755,
    })
    // The system's browser: notes what it is asked to open.
    writeFileSync(join(this.folder, 'xdg-open'), `#!/bin/sh\necho "$1" >> "${this.folder}/opened"\n`, {
      mode: 0o755,
    })
    const program = spawn(process.execPath, [main, ...args], {
      env: {
        ...process.env,
        DISPLAY: this.display,
        PATH: `${this.folder}:${process.env['PATH']}`,
        LANG: 'en_US.UTF-8',
        TEMBROLIN_BROWSER: browser,
        TEMBROLIN_PAGES: this.pages,
        TEMBROLIN_STORE: join(this.folder, 'store'),
      },
      stdio: ['ignore', 'pipe', 'pipe'],
    })
    program.stderr!.pipe(process.stderr)
    return program
  }

  async start(...args: string[]): Promise<Program> {
    const port = join(this.folder, 'store/browser/DevToolsActivePort')
    mkdirSync(join(this.folder, 'store/browser'), { recursive: true })
    writeFileSync(port, '')
    const began = Date.now()
    const program = this.spawn(...args)
    const ended = new Promise((done) => program.once('exit', done))
    const address = await until(() => readFileSync(port, 'utf8').split('\n')[0])
    // A page that is still on its way would stay dead for Playwright.
    await until(async () => {
      const pages: { title: string }[] = await (await fetch(`http://127.0.0.1:${address}/json`)).json()
      return pages.some(({ title }) => title && !title.includes('localhost'))
    })
    const browser = await playwright.connectOverCDP(`http://127.0.0.1:${address}`)
    const page = await until(() =>
      browser
        .contexts()[0]
        ?.pages()
        .find((one) => one.url().includes('tembrolin')),
    )
    await page.waitForLoadState()
    return {
      began,
      page,
      process: program,
      async close() {
        program.kill('SIGTERM')
        await ended
      },
    }
  }
}

const onDisplay = (display: string, ...args: string[]) =>
  execFileSync('xdotool', args, { env: { ...process.env, DISPLAY: display }, encoding: 'utf8' })

export const pressKeys = (display: string, ...keys: string[]) => onDisplay(display, 'key', ...keys)

/** Beside any dialog, at the right edge of the screen. */
export const pressEdge = (display: string) => onDisplay(display, ...'mousemove 1275 400 click 1'.split(' '))

/** The wheel turned by one notch while Ctrl is held, in the middle of the screen. */
export const turnWheelWithCtrl = (display: string) =>
  onDisplay(display, ...'mousemove 640 400 keydown ctrl click 5 keyup ctrl'.split(' '))

export const findWindow = (display: string, name: string, ms?: number) =>
  until(() => onDisplay(display, 'search', '--onlyvisible', '--name', name).trim().split('\n')[0], ms)

/** Answers a system dialog as a child does: with a path and Enter, or with Escape. */
export async function answerDialog(display: string, title: string, path: string | null): Promise<void> {
  const dialog = await findWindow(display, `^${title}$`)
  onDisplay(display, 'windowactivate', dialog)
  await settled()
  if (path === null) return void onDisplay(display, 'key', 'Escape')
  onDisplay(display, 'key', 'ctrl+a')
  onDisplay(display, 'type', '--delay', '15', path)
  await settled()
  onDisplay(display, 'key', 'Return')
}

const settled = () => new Promise((done) => setTimeout(done, 500))

export async function until<T>(look: () => T | Promise<T>, ms = 15_000): Promise<NonNullable<T>> {
  for (const end = Date.now() + ms; ;) {
    let found: T | undefined
    try {
      found = await look()
    } catch {
      // Not there yet.
    }
    if (found) return found
    if (Date.now() > end) throw new Error(`Waited too long for ${look}`)
    await new Promise((done) => setTimeout(done, 100))
  }
}
