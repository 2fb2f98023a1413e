import { spawn } from 'node:child_process'
import { origin } from './browser.ts'
import type { DevTools } from './devtools.ts'
import { keepInside } from './inside.ts'

/** A page that the browser shows, in the program's window or in one of its own. */
export interface OpenPage {
  session: string
  target: string
}

/**
 * Watches where pages lead: links to the web open in the system's browser, and a further window opens only for
 * what a page of the application shows there, such as a document.
 */
export function guardLinks(devTools: DevTools) {
  /** Pages with requests that wait for the program, and their main frames. */
  const watched = new Map<string | undefined, string>()
  const tell = (method: string, params: object, session?: string) =>
    void devTools.send(method, params, session).catch(() => {}) // the page may be gone
  const run = (session: string) =>
    devTools.send('Runtime.runIfWaitingForDebugger', {}, session).catch(() => {})

  devTools.on('Fetch.requestPaused', (paused, session) => {
    const { requestId, request, frameId, responseStatusCode: responseCode, responseHeaders } = paused
    // A frame inside a page may show what it likes.
    const leadsOut = frameId === watched.get(session) && new URL(request.url).origin !== origin
    if (leadsOut && responseCode)
      return tell(
        'Fetch.continueResponse',
        { requestId, responseCode, responseHeaders: readable(responseHeaders) },
        session,
      )
    // A server that is away is no link.
    if (!leadsOut || paused.resourceType !== 'Document')
      return tell('Fetch.continueRequest', { requestId }, session)
    tell('Fetch.failRequest', { requestId, errorReason: 'Aborted' }, session)
    openOutside(request.url)
  })

  // What a page shows in a window that it opens; the browser says so right before.
  let wanted = ''
  devTools.on('Page.windowOpen', ({ url }) => (wanted = url))
  // Pressed with the wheel or with Ctrl, a link gets a window of the browser, which is closed.
  devTools.on('Page.frameRequestedNavigation', ({ url, disposition }) => {
    if (disposition.startsWith('new')) openOutside(url)
  })

  /** What the page fetches may lie on any server from now on, and waits for the program. */
  async function readElsewhere({ session, target }: OpenPage): Promise<void> {
    watched.set(session, target)
    const answers = { urlPattern: '*', requestStage: 'Response' }
    const patterns = ['Fetch', 'XHR'].map((resourceType) => ({ ...answers, resourceType }))
    await devTools.send('Fetch.enable', { patterns }, session)
  }

  /** Looks at a further window, whose page is held until then. */
  async function admitWindow({ session, target }: OpenPage, isOpenedByPage: boolean): Promise<void> {
    if (isOpenedByPage && isOwn(wanted)) {
      watched.set(session, target)
      tell('Fetch.enable', { patterns: [{ urlPattern: '*', resourceType: 'Document' }] }, session)
      return admitFrame(session)
    }
    if (isOpenedByPage) openOutside(wanted)
    // A page that is closed while it is held would hold up others for ever.
    await run(session)
    tell('Target.closeTarget', { targetId: target })
  }

  /** The browser shows a PDF in frames of its own, and they hear the keys. */
  async function admitFrame(session: string): Promise<void> {
    tell('Page.enable', {}, session)
    tell('Page.addScriptToEvaluateOnNewDocument', { source: documentScript, runImmediately: true }, session)
    tell('Target.setAutoAttach', attachTo('iframe'), session)
    await run(session)
  }

  return { readElsewhere, admitWindow, admitFrame }
}

// Links in a PDF would open a whole browser when pressed with the wheel; in its own window, they are watched.
// When her record goes, she has logged off, and the next child must not read what she had open.
const documentScript = `(${keepInside})(window, { isDocument: true })
  addEventListener('storage', () => localStorage.vorla_settings || close())
  if (self.chrome?.tabs) {
    chrome.tabs.create = ({ url }) => chrome.tabs.update({ url })
    Element.prototype.requestFullscreen = () => Promise.reject()
  }`

/** Each new page or frame is held until somebody has looked at it. */
export const attachTo = (type: 'page' | 'iframe') => ({
  autoAttach: true,
  waitForDebuggerOnStart: true,
  flatten: true,
  filter: [{ type }],
})

const isOwn = (address: string) => URL.canParse(address) && new URL(address).origin === origin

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
  if (!/^(https?|mailto):/.test(address) || isOwn(address)) return
  const [command = '', ...args] = openers[process.platform] ?? ['xdg-open']
  spawn(command, [...args, address], { stdio: 'ignore', detached: true })
    .on('error', () => console.error('No browser for', address))
    .unref()
}
