import { spawn, type ChildProcess } from 'node:child_process'
import { basename, join } from 'node:path'
import type { Readable, Writable } from 'node:stream'
import { DevTools } from './devtools.ts'
import { systemLocale } from './texts.ts'

/** The one address of all pages: the browser keeps the child's work under it, whatever the port is. */
export const origin = 'http://tembrolin.localhost'

export interface Browser {
  process: ChildProcess
  devTools: DevTools
  /** Why it ended by itself, in its own words. */
  reason(): string
}

const withoutFeatures = [
  'MediaRouter',
  'OptimizationHints',
  // Tells the browser's maker which fields a page has.
  'AutofillServerCommunication',
  // Compiles the code of an activity anew at its first opening, although it is kept.
  'BackgroundResourceFetch',
  // Buttons over a PDF: one leads to the web, and what the other draws is kept nowhere.
  'PdfSaveToDrive',
  'PdfInk2',
  // A film that fills the screen would be said to come from a web address.
  'FullscreenBubbleShowOrigin',
].join()

/** Opens the installed browser as the program's window. */
export function openBrowser(
  executable: string,
  o: { store: string; port: number; address: string; frameless: boolean; debug: boolean },
): Browser {
  const process_ = spawn(
    executable,
    [
      `--app=${origin}/${o.address}`,
      `--user-data-dir=${join(o.store, 'browser')}`,
      `--host-resolver-rules=MAP tembrolin.localhost:80 127.0.0.1:${o.port}`,
      '--remote-debugging-pipe',
      // Without it, a bar warns of the switches above.
      '--test-type',
      ...screen(executable, o),
      // The browser itself may be installed in English alone.
      `--accept-lang=${systemLocale()}`,
      '--autoplay-policy=no-user-gesture-required',
      '--overscroll-history-navigation=0',
      // Draws dice, bodies and planets without a graphics chip; unsafe only for pages of strangers.
      '--enable-unsafe-swiftshader',
      '--no-first-run',
      '--no-default-browser-check',
      '--no-service-autorun',
      '--hide-crash-restore-bubble',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-default-apps',
      '--disable-extensions',
      '--disable-sync',
      `--disable-features=${withoutFeatures}`,
      '--password-store=basic',
      '--use-mock-keychain',
      ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
    ],
    { stdio: ['ignore', 'ignore', 'pipe', 'pipe', 'pipe'] },
  )
  let log = ''
  process_.stderr!.on('data', (text) => (log = (log + text).slice(-10_000)))
  if (process.env['TEMBROLIN_LOG']) process_.stderr!.pipe(process.stderr)
  return {
    process: process_,
    devTools: new DevTools(process_.stdio[3] as Writable, process_.stdio[4] as Readable),
    reason: () => reasonIn(log),
  }
}

/** Without the time and place before each line, and without the message buses that the browser always misses. */
function reasonIn(log: string): string {
  const errors = [...log.matchAll(/^\[[^\]]*:(?:ERROR|FATAL):(?!dbus)[^\]]*\] (.*)/gm)].map(
    ([, text]) => text,
  )
  // Nobody knows which of them is the reason: others come behind it.
  return (errors.length ? errors : log.trim().split('\n').slice(-2)).join('\n')
}

/**
 * The kiosk has no bar that tells how to leave the full screen, but no developer tools either. Edge forgets all that
 * was made in its own as soon as it closes.
 */
function screen(executable: string, o: { frameless: boolean; debug: boolean }): string[] {
  if (!o.frameless) return ['--window-size=1280,800']
  return o.debug || /edge/i.test(basename(executable)) ? ['--start-fullscreen'] : ['--kiosk']
}
