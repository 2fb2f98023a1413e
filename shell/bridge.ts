import type { DesktopBridge } from '../app/lib/vorla-web/desktop.ts'

/** The name under which a page's requests reach the program. */
export const binding = 'tembrolinRequest'

export interface Request {
  kind:
    | 'saveFile'
    | 'readFile'
    | 'chooseDirectory'
    | 'createTempfile'
    | 'closeDialog'
    | 'openOutside'
    | 'readElsewhere'
    | 'quit'
    | 'tooSmall'
  number: number
  content?: unknown
}

/** What a page hears: an answer, a piece of the long text with which the next answer ends, or that none will come. */
export type Reply = Request['kind'] | 'piece' | 'end'

/**
 * Runs in every page of the application before its own scripts, and gives it `window.desktop`.
 * It is sent as text, so it uses nothing from outside. Each request has a number, so that the
 * reply to a later one never answers a request whose dialog was closed without a choice.
 */
export function installBridge(origin: string, name: string, least: { width: number; height: number }): void {
  if (location.origin !== origin || location.protocol !== 'http:' || window.top !== window) return
  const globals = window as unknown as Record<string, unknown>
  const send = globals[name] as (text: string) => void
  delete globals[name]

  type Callback = (...values: never[]) => void
  const callbacks = new Map<string, Callback>()
  const registered = new Map<Reply, Callback>()
  let last = 0
  let answering: string | null = null
  let pieces = ''
  /** Whether a dialog of the system may lie before the window. */
  let isAway = false

  function request(kind: Request['kind'], content?: unknown) {
    const number = ++last
    for (const reply of [kind, 'end'] as const) {
      const callback = registered.get(reply)
      if (callback) callbacks.set(`${reply} ${number}`, callback)
      registered.delete(reply)
    }
    send(JSON.stringify({ kind, number, content }))
  }
  function register(kind: Reply, callback: Callback) {
    // Inside a reply, the page waits for the next file of the same choice.
    if (answering?.startsWith(kind)) callbacks.set(answering, callback)
    else registered.set(kind, callback)
  }
  const base64 = (bytes: Uint8Array) => {
    let text = ''
    for (let at = 0; at < bytes.length; at += 8192)
      text += String.fromCharCode(...bytes.subarray(at, at + 8192))
    return btoa(text)
  }

  const desktop: DesktopBridge = {
    saveFile: ({ binary, ...file }) =>
      request('saveFile', { ...file, binary: typeof binary === 'object' ? base64(binary) : binary }),
    readFile: () => request('readFile'),
    chooseDirectory: () => request('chooseDirectory'),
    createTempfile: ({ text }) => request('createTempfile', { text }),
    quit: () => request('quit'),
    onSaveFileReply: (callback) => register('saveFile', callback),
    onReadFileReply: (callback) => register('readFile', callback),
    onChooseDirectoryReply: (callback) => register('chooseDirectory', callback),
    onCreateTempfileReply: (callback) => register('createTempfile', callback),
    onRequestEnd: (callback) => register('end', callback),
  }
  Object.defineProperty(window, 'desktop', { value: Object.freeze(desktop) })
  Object.defineProperty(window, `${name}Reply`, {
    value(kind: Reply, number: number, values: unknown[]) {
      if (kind === 'piece') return void (pieces += values[0])
      if (pieces) values.push(pieces + values.pop())
      pieces = ''
      // The second press on “Save” isn't meant for the next dialog, which opens at once where she saves several files.
      if (kind !== 'end') isAway = false
      const key = `${kind} ${number}`
      const callback = callbacks.get(key)
      callbacks.delete(key)
      answering = key
      try {
        callback?.(...(values as never[]))
      } finally {
        answering = null
      }
    },
  })

  // Links to the web open in the system's browser.
  const isElsewhere = (address: string) => /^https?:/.test(address) && new URL(address).origin !== origin
  window.navigation.addEventListener('navigate', (event) => {
    if (!isElsewhere(event.destination.url)) return
    event.preventDefault()
    request('openOutside', event.destination.url)
  })

  // Books, films and photos may lie on any server, which seldom says that others may read them. The program
  // lets them through when one was refused: from the start, it would hold up whatever a page fetches.
  const { fetch } = window
  window.fetch = async (asked, options) => {
    try {
      return await fetch(asked, options)
    } catch (error) {
      const { url, method } =
        asked instanceof Request ? asked : new Request(asked, { method: options?.method })
      if (!(error instanceof TypeError) || !isElsewhere(url) || !/^(GET|HEAD)$/.test(method)) throw error
      await new Promise<void>((done) => {
        register('end', done)
        request('readElsewhere')
      })
      return fetch(asked, options)
    }
  }

  // A press beside a dialog leaves it behind the window, where a child never finds it.
  window.addEventListener('blur', () => (isAway = true))
  window.addEventListener(
    'pointerdown',
    () => {
      if (isAway) request('closeDialog')
      isAway = false
    },
    true,
  )

  let resizing = 0
  window.addEventListener('resize', () => {
    clearTimeout(resizing)
    resizing = window.setTimeout(() => {
      if (innerWidth < least.width || innerHeight < least.height) request('tooSmall')
    }, 300)
  })
}
