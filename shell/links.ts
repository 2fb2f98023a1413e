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

/**
 * Watches what a page asks for: it stays with the application's own pages, and what it fetches may lie on any
 * server. All its requests wait for the program then.
 */
export function guardLinks(devTools: DevTools): (page: OpenPage) => Promise<void> {
  const pages = new Map<string | undefined, OpenPage>()
  const tell = (method: string, params: object, session?: string) =>
    void devTools.send(method, params, session).catch(() => {}) // the page may be gone

  devTools.on('Fetch.requestPaused', (paused, session) => {
    const { requestId, request, frameId, responseStatusCode: responseCode, responseHeaders } = paused
    const page = pages.get(session)
    if (responseCode && frameId === page?.target && new URL(request.url).origin !== origin)
      return tell(
        'Fetch.continueResponse',
        { requestId, responseCode, responseHeaders: readable(responseHeaders) },
        session,
      )
    // A frame inside a page may show what it likes, and a server that is away is no link.
    const isLink = paused.resourceType === 'Document' && frameId === page?.target
    if (!page || !isLink || new URL(request.url).origin === origin)
      return tell('Fetch.continueRequest', { requestId }, session)
    tell('Fetch.failRequest', { requestId, errorReason: 'Aborted' }, session)
    if (page.isExtra) tell('Target.closeTarget', { targetId: page.target })
    openOutside(request.url)
  })

  // What a link wants to show in a window of its own, which comes right after.
  let wanted: string | undefined
  devTools.on('Page.windowOpen', ({ url }) => (wanted = url))

  return async (page) => {
    const address = wanted
    wanted = undefined
    if (page.isExtra && address && !/^(https?|blob|about):/.test(address)) {
      openOutside(address)
      return tell('Target.closeTarget', { targetId: page.target })
    }
    pages.set(page.session, page)
    const answers = (resourceType: string) => ({ urlPattern: '*', resourceType, requestStage: 'Response' })
    const patterns = [{ urlPattern: '*', resourceType: 'Document' }, answers('Fetch'), answers('XHR')]
    await devTools.send('Fetch.enable', { patterns }, page.session)
  }
}

interface Header {
  name: string
  value: string
}

const readable = (headers: Header[]): Header[] => [
  ...headers.filter(({ name }) => name.toLowerCase() !== 'access-control-allow-origin'),
  { name: 'Access-Control-Allow-Origin', value: '*' },
]

const openers: Partial<Record<NodeJS.Platform, string[]>> = {
  darwin: ['open'],
  win32: ['rundll32', 'url.dll,FileProtocolHandler'],
}

export function openOutside(address: string): void {
  if (!/^(https?|mailto):/.test(address)) return
  const [command = '', ...args] = openers[process.platform] ?? ['xdg-open']
  spawn(command, [...args, address], { stdio: 'ignore', detached: true })
    .on('error', () => console.error('No browser for', address))
    .unref()
}
