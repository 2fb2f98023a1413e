import { spawn } from 'node:child_process'
import { origin } from './browser.ts'
import type { DevTools } from './devtools.ts'

/** A page that the browser shows, in the program's window or in one of its own. */
export interface OpenPage {
  session: string
  target: string
  /** A window of its own closes when all it wanted was a page of the web. */
  isExtra?: boolean
}

/** The windows show the application's own pages only; links to the web open in the system's browser. */
export function guardLinks(devTools: DevTools): (page: OpenPage) => Promise<void> {
  const pages = new Map<string | undefined, OpenPage>()
  const tell = (method: string, params: object, session?: string) =>
    void devTools.send(method, params, session).catch(() => {}) // the page may be gone

  devTools.on('Fetch.requestPaused', ({ requestId, request, frameId }, session) => {
    const page = pages.get(session)
    // A frame inside a page may show what it likes.
    if (!page || frameId !== page.target || new URL(request.url).origin === origin)
      return tell('Fetch.continueRequest', { requestId }, session)
    tell('Fetch.failRequest', { requestId, errorReason: 'Aborted' }, session)
    if (page.isExtra) tell('Target.closeTarget', { targetId: page.target })
    openOutside(request.url)
  })

  return async (page) => {
    pages.set(page.session, page)
    const patterns = [{ urlPattern: '*', resourceType: 'Document' }]
    await devTools.send('Fetch.enable', { patterns }, page.session)
  }
}

const openers: Partial<Record<NodeJS.Platform, string[]>> = {
  darwin: ['open'],
  win32: ['rundll32', 'url.dll,FileProtocolHandler'],
}

function openOutside(address: string): void {
  if (!/^https?:/.test(address)) return
  const [command = '', ...args] = openers[process.platform] ?? ['xdg-open']
  spawn(command, [...args, address], { stdio: 'ignore', detached: true })
    .on('error', () => console.error('No browser for', address))
    .unref()
}
