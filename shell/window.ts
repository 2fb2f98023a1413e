import { readFile, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { desktopMarker } from '../app/lib/vorla-web/desktop.ts'
import { binding, installBridge, type Reply, type Request } from './bridge.ts'
import { origin } from './browser.ts'
import type { DevTools } from './devtools.ts'
import { closeDialog, systemDialogs } from './dialogs.ts'
import { fileRequests } from './files.ts'
import { keepInside } from './inside.ts'
import { attachTo, guardLinks, openOutside, type OpenPage } from './links.ts'
import { loadTexts } from './texts.ts'

const minimum = { width: 640, height: 480 }

/** In letters: at a message of 100 MB the browser hangs up for good, so a film goes to the page in pieces. */
const longest = 10_000_000

/** Where a child prints a document. */
const printBox = 'chrome://print/'

/** What the application's own pages may use without asking the child. */
const permissions = [
  'audioCapture',
  'videoCapture',
  'geolocation',
  'clipboardReadWrite',
  'clipboardSanitizedWrite',
  'durableStorage',
  'sensors',
]

export interface ProgramWindow {
  bringToFront(): Promise<void>
  close(): Promise<void>
}

/**
 * Prepares the browser's first page as the program's window: the application's own pages get the
 * bridge, their requests are answered, and links to elsewhere open in the system's browser.
 */
export async function prepareWindow(
  devTools: DevTools,
  o: { pages: string; store: string; version: string; debug: boolean },
): Promise<ProgramWindow> {
  const links = guardLinks(devTools)
  // What doesn't need the page is done while the browser starts: the page waits for everything after it.
  const browserVersion = devTools.send('Browser.getVersion')
  const text = loadTexts(o.pages)
  const files = fileRequests(systemDialogs(), text)
  const first = await firstPage(devTools, links)
  const requests = {
    ...files,
    closeDialog,
    openOutside: async (address: string) => openOutside(address),
    readElsewhere: () => links.readElsewhere(first),
  }
  const send = (method: string, params?: object) => devTools.send(method, params, first.session)

  devTools.on('Runtime.bindingCalled', (call, session) => {
    if (session === first.session && own.has(call.executionContextId))
      answer(JSON.parse(call.payload), call.executionContextId)
  })
  // Frames of other origins share the page's process, and so the name of the binding.
  const own = new Set<number>()
  devTools.on('Runtime.executionContextCreated', ({ context }) => {
    if (context.origin === origin && context.auxData?.frameId === first.target) own.add(context.id)
  })
  devTools.on('Page.frameNavigated', ({ frame }, session) => {
    // The next page reads nothing elsewhere yet.
    if (session === first.session && !frame.parentId) void send('Fetch.disable').catch(() => {})
  })
  devTools.on('Runtime.executionContextsCleared', () => own.clear())

  // Where a page has died, the browser shows one of its own, which leads on to the web.
  devTools.on('Inspector.targetCrashed', (_, session) => {
    if (session === first.session) void send('Page.navigate', { url: `${origin}/index.html` }).catch(() => {})
  })

  const { userAgent } = await browserVersion
  await Promise.all([
    send('Runtime.enable'),
    send('Runtime.addBinding', { name: binding }),
    send('Page.enable'),
    send('Inspector.enable'),
    send('Page.addScriptToEvaluateOnNewDocument', {
      source: `(${installBridge})(${[origin, binding, minimum].map((value) => JSON.stringify(value)).join()});
        (${keepInside})(window, { debug: ${o.debug} })`,
    }),
    send('Emulation.setUserAgentOverride', { userAgent: `${userAgent} ${desktopMarker}/${o.version}` }),
    devTools.send('Browser.grantPermissions', { origin, permissions }),
    forgetOldPages(o, () => send('Network.clearBrowserCache')),
  ])

  // The page goes first, as when a child closes the window: it saves what isn't saved yet.
  async function close() {
    await send('Page.close').catch(() => {})
    await closeBrowser()
  }
  // Documents in windows of their own go with the program's, once what it saved has reached the disk.
  async function closeBrowser() {
    await new Promise((resolve) => setTimeout(resolve, 500))
    await devTools.send('Browser.close').catch(() => {})
  }
  devTools.on('Target.detachedFromTarget', ({ sessionId }) => {
    if (sessionId === first.session) void closeBrowser()
  })

  function answer({ kind, number, content }: Request, context: number) {
    if (kind === 'quit') return void close()
    if (kind === 'tooSmall') return void growToMinimum(devTools, first.target)
    if (!Object.hasOwn(requests, kind)) return
    const tell = (what: Reply, values: unknown[]) =>
      void send('Runtime.evaluate', {
        expression: `${binding}Reply(${[what, number, values].map((value) => JSON.stringify(value)).join()})`,
        contextId: context,
        // The page may be gone, or another one may stand there: nobody waits for the reply then.
      }).catch(() => {})
    const reply = (...values: unknown[]) => {
      let text = values.pop()
      for (; typeof text === 'string' && text.length > longest; text = text.slice(longest))
        tell('piece', [text.slice(0, longest)])
      tell(kind, [...values, text])
    }
    requests[kind](content as never, reply)
      .catch((error) => console.error(kind, error))
      .finally(() => tell('end', []))
  }

  if (o.debug) void devTools.send('Target.openDevTools', { targetId: first.target }).catch(console.error)

  return {
    close,
    async bringToFront() {
      const { windowId, bounds } = await devTools.send('Browser.getWindowForTarget', {
        targetId: first.target,
      })
      if (bounds.windowState === 'minimized')
        await devTools.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } })
      await send('Page.bringToFront')
    },
  }
}

/** The browser keeps pictures and texts by their names, which are the same in the next version. */
async function forgetOldPages(
  { pages, store, version }: { pages: string; store: string; version: string },
  clear: () => Promise<unknown>,
): Promise<void> {
  const note = join(store, 'pages')
  const current = [version, pages, (await stat(join(pages, 'index.html'))).mtimeMs].join('\n')
  if ((await readFile(note, 'utf8').catch(() => '')) === current) return
  await clear()
  await writeFile(note, current)
}

/** The program's window; all others are looked at before they show anything. */
function firstPage(devTools: DevTools, links: ReturnType<typeof guardLinks>): Promise<OpenPage> {
  return new Promise((resolve, reject) => {
    let found = false
    devTools.on('Target.attachedToTarget', ({ sessionId: session, targetInfo }) => {
      const { targetId: target, type, url, openerId } = targetInfo
      if (type === 'iframe' || url === printBox) return void links.admitFrame(session)
      if (found) return void links.admitWindow({ session, target }, !!openerId)
      found = true
      void devTools.send('Runtime.runIfWaitingForDebugger', {}, session).catch(() => {})
      resolve({ session, target })
    })
    devTools.send('Target.setAutoAttach', attachTo('page')).catch(reject)
    // The box to print in hears the keys as a page of its own, but doesn't wait to be looked at.
    devTools.on('Target.targetInfoChanged', ({ targetInfo: { targetId, url, attached } }) => {
      if (url === printBox && !attached)
        void devTools.send('Target.attachToTarget', { targetId, flatten: true }).catch(() => {})
    })
    devTools.send('Target.setDiscoverTargets', { discover: true }).catch(reject)
  })
}

async function growToMinimum(devTools: DevTools, targetId: string): Promise<void> {
  const { windowId, bounds } = await devTools.send('Browser.getWindowForTarget', { targetId })
  if (bounds.windowState !== 'normal') return
  const width = Math.max(bounds.width, minimum.width)
  const height = Math.max(bounds.height, minimum.height)
  await devTools.send('Browser.setWindowBounds', { windowId, bounds: { width, height } })
}
