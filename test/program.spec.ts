import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  readlinkSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { hostname, tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { expect, test as base, type Page } from '@playwright/test'
import { jsPDF } from 'jspdf'
import type { SaveRequest } from '../app/lib/vorla-web/desktop.ts'
import {
  answerDialog,
  findWindow,
  Machine,
  openDisplay,
  pressEdge,
  pressKeys,
  turnWheelWithCtrl,
  until,
} from './program.ts'

const test = base.extend<{ machine: Machine }, { display: string }>({
  display: [
    async ({}, use) => {
      const display = await openDisplay()
      await use(display.name)
      display.close()
    },
    { scope: 'worker' },
  ],
  machine: ({ display }, use) => use(new Machine(display)),
})

/** The addresses of all the browser's windows, its own tools too, or of what they show in frames. */
async function shown(page: Page, kind = 'page'): Promise<string[]> {
  const browser = await page.context().browser()!.newBrowserCDPSession()
  const { targetInfos } = await browser.send('Target.getTargets')
  return targetInfos.filter(({ type }) => type === kind).map(({ url }) => url)
}

const size = () => [innerWidth, innerHeight, outerWidth, outerHeight]

test('the program fills the screen, knows itself, and keeps what a child made', async ({ machine }) => {
  const first = await machine.start()
  await expect.poll(() => first.page.evaluate(size)).toEqual([1280, 800, 1280, 800])
  expect(await first.page.title()).toContain('Tembrolin')
  const facts = await first.page.evaluate(async () => {
    const state = async (name: string) =>
      (await navigator.permissions.query({ name: name as PermissionName })).state
    const sound = new AudioContext()
    await sound.resume()
    // Activities save when their page goes.
    addEventListener('pagehide', () => localStorage.setItem('made', 'a drawing'))
    return {
      agent: /Chrome.* TembrolinDesktop\/2/.test(navigator.userAgent),
      granted: [await state('camera'), await state('microphone'), await state('geolocation')],
      sound: sound.state,
      secure: isSecureContext,
      solids: !!document.createElement('canvas').getContext('webgl2'),
    }
  })
  expect(facts).toEqual({
    agent: true,
    granted: ['granted', 'granted', 'granted'],
    sound: 'running',
    secure: true,
    solids: true,
  })
  await first.close()

  const second = await machine.start()
  expect(await second.page.evaluate(() => localStorage.getItem('made'))).toBe('a drawing')
  await second.page.evaluate(() => window.desktop!.quit())
  await until(() => second.process.exitCode !== null || undefined)
})

test('a second program on the same store brings the first to the front', async ({ machine }) => {
  const first = await machine.start('--window')
  const [width, , outerWidth] = await first.page.evaluate(size)
  expect(width).toBeLessThanOrEqual(outerWidth!)
  const second = machine.spawn('--window')
  let said = ''
  second.stdout!.on('data', (text) => (said += text))
  await until(() => second.exitCode !== null || undefined)
  expect([second.exitCode, said]).toEqual([0, expect.stringContaining('open already')])
  expect(first.process.exitCode).toBeNull()
  await first.close()
})

/** What the program says when it can't open its window. */
async function refusal(machine: Machine): Promise<string> {
  const program = machine.spawn()
  let said = ''
  program.stderr!.on('data', (text) => (said += text))
  await until(() => program.exitCode !== null || undefined)
  expect(program.exitCode).toBeGreaterThan(0)
  return said
}

test('after a power cut, a computer with a new name opens its store, and another computer does not', async ({
  machine,
}) => {
  const store = join(machine.folder, 'store')
  const lock = join(store, 'browser/SingletonLock')
  const note = join(store, 'computer')
  const lockedBy = (holder: string) => {
    rmSync(lock, { force: true })
    symlinkSync(holder, lock)
  }
  const first = await machine.start('--window')
  const holder = readlinkSync(lock)
  first.process.kill('SIGKILL')
  const browser = holder.split('-').at(-1)!
  process.kill(Number(browser), 'SIGKILL')
  await until(() => !existsSync(`/proc/${browser}`))
  writeFileSync(note, readFileSync(note, 'utf8').replace(hostname(), 'old-name'))
  lockedBy(holder.replace(hostname(), 'old-name'))
  const second = await machine.start('--window')
  // At a log-out the browser has no time to take its lock away.
  process.kill(Number(readlinkSync(lock).split('-').at(-1)), 'SIGKILL')
  await until(() => second.process.exitCode !== null || undefined)
  expect(() => readlinkSync(lock)).toThrow()

  lockedBy('room-3-77')
  expect(await refusal(machine)).toContain('“room-3”')
  expect(readlinkSync(lock)).toBe('room-3-77')
})

test('a browser that ends at once says why', async () => {
  expect(await refusal(new Machine(':none'))).toMatch(/The window could not be opened: [^]*display/i)
})

test('on a full disk, where the browser would begin anew, the program says so and ends', async ({
  machine,
  display,
}) => {
  mkdirSync(join(machine.folder, 'store'))
  symlinkSync('/dev/full', join(machine.folder, 'store/trial'))
  const said = refusal(machine)
  await answerDialog(display, 'Tembrolin', null)
  expect(await said).toContain('disk is full')
})

test('neither the next start nor a log-out waits until she has read that the disk is full', async ({
  machine,
  display,
}) => {
  const store = join(machine.folder, 'store')
  // The trial takes it away: then there is room again.
  const fill = () => symlinkSync('/dev/full', join(store, 'trial'))
  mkdirSync(store)
  fill()
  const first = machine.spawn()
  await findWindow(display, 'Tembrolin')
  const second = await machine.start('--window')
  expect(first.exitCode).toBe(1)

  fill()
  await until(() => !readdirSync(join(store, 'browser')).includes('SingletonLock') || undefined, 40_000)
  await findWindow(display, 'Tembrolin')
  second.process.kill()
  await until(() => second.process.exitCode !== null || undefined)
})

test('a new version brings its own pictures and texts', async ({ display }) => {
  const pages = mkdtempSync(join(tmpdir(), 'tembrolin-pages-'))
  const machine = new Machine(display, pages)
  for (const version of ['old', 'new']) {
    writeFileSync(join(pages, 'index.html'), `<title>${version}</title>`)
    writeFileSync(join(pages, 'text.txt'), version)
    const { page, close } = await machine.start()
    expect(await page.evaluate(async () => (await fetch('text.txt')).text())).toBe(version)
    await close()
  }
})

test('switches choose the page', async ({ machine, display }) => {
  const reset = await machine.start('--window', '--init', '--logoff')
  await reset.page.waitForURL(/index\.html\?rst=0\?rst=0$/)
  await reset.close()

  const launched = await machine.start(
    '--sdebug',
    '--launch',
    'org.kestwold.unknown',
    '--launch',
    'org.tembrolin.PlainTemplate&o=7',
  )
  const query = new URL(launched.page.url()).searchParams
  expect([query.get('a'), query.get('o'), query.get('aid')?.length]).toEqual([
    'org.tembrolin.PlainTemplate',
    '7',
    36,
  ])
  await findWindow(display, 'DevTools')
  await launched.close()
})

test('the window stays with its own pages; the web opens outside', async ({ machine, display }) => {
  const { page, process } = await machine.start('--window', '--launch', 'org.tembrolin.PlainTemplate')
  const before = page.url()
  // What no page can show leaves no empty window.
  for (const address of ['data:text/html,Hi', 'ssh://example.org', 'https://example.org/new'])
    await page.evaluate((address) => void window.open(address), address)
  await page.evaluate(() => void (location.href = 'https://example.org/here'))
  // With the wheel, the browser opens a link in a window of its own.
  for (const address of ['index.html', 'https://example.org/wheel']) {
    await page.evaluate((address) => (document.body.innerHTML = `<a href="${address}">A link</a>`), address)
    await page.getByRole('link').click({ button: 'middle' })
  }
  const opened = await until(() => {
    const addresses = readFileSync(join(machine.folder, 'opened'), 'utf8').trim().split('\n')
    return addresses.length === 3 ? addresses.sort() : undefined
  })
  expect(opened).toEqual(['here', 'new', 'wheel'].map((name) => `https://example.org/${name}`))
  await expect.poll(() => shown(page)).toEqual([before])

  // A document has a window, from which no key leads on to the browser either.
  const pdf = new jsPDF().output('datauristring')
  await page.evaluate(async (pdf) => {
    const file = await (await fetch(pdf)).blob()
    window.open(URL.createObjectURL(file), '_blank', 'popup')
  }, pdf)
  // The browser's reader starts slowly on a busy machine.
  await findWindow(display, '^[0-9a-f-]{36}$', 60_000)
  // Nor from the box to print it.
  pressKeys(display, 'ctrl+p')
  await expect.poll(async () => (await shown(page, 'iframe')).join()).toContain('print.pdf')
  pressKeys(display, 'shift+Escape')
  await expect(findWindow(display, 'Task Manager', 1000)).rejects.toThrow()
  pressKeys(display, 'Escape')
  await expect.poll(() => shown(page)).toHaveLength(2)
  pressKeys(display, 'ctrl+f', 'F12', 'ctrl+n', 'ctrl+shift+i', 'F1', 'ctrl+w')
  await expect.poll(() => shown(page)).toEqual([before])

  // One that is still open goes when she logs off, and with the program.
  const openDocument = () =>
    page.evaluate(async () => {
      localStorage['vorla_settings'] = '{}'
      const shown = window.open('/credits.txt', '_blank', 'popup')!
      // Before, it wouldn't hear that she logs off.
      while (!shown.document.URL.endsWith('credits.txt')) await new Promise((done) => setTimeout(done, 50))
    })
  await openDocument()
  await page.evaluate(() => localStorage.removeItem('vorla_settings'))
  await expect.poll(() => shown(page)).toEqual([before])
  await openDocument()
  await page.close()
  await until(() => process.exitCode !== null || undefined)
})

test('neither a page that dies nor the wheel leaves a child without her buttons', async ({
  machine,
  display,
}) => {
  const { page, close } = await machine.start('--launch', 'org.tembrolin.PlainTemplate')
  const home = new URL('/index.html', page.url()).href
  const tools = await page.context().newCDPSession(page)
  await tools.send('Input.synthesizePinchGesture', {
    ...{ x: 640, y: 400, scaleFactor: 2 },
    gestureSourceType: 'mouse',
  })
  expect(await page.evaluate(() => visualViewport!.scale)).toBe(1)
  // Who sees badly makes everything larger with the keys.
  turnWheelWithCtrl(display)
  pressKeys(display, 'ctrl+plus')
  await expect.poll(() => page.evaluate(() => devicePixelRatio)).toBeCloseTo(1.1)

  void tools.send('Page.crash').catch(() => {})
  await expect.poll(() => shown(page)).toEqual([home])
  await findWindow(display, '^Tembrolin$')
  await close()
})

test('pages read what lies on other servers, and keys lead to no other window', async ({
  machine,
  display,
}) => {
  const film = Buffer.alloc(50_000_000, 7)
  const servers = [
    createServer((_, response) => response.end(film)),
    createServer((_, response) => response.writeHead(302, { Location: addressOf(servers[0]!) }).end()),
  ]
  const addressOf = (server: Server) => `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
  for (const server of servers) await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  const { page, close } = await machine.start('--window')
  const read = (address: string) =>
    page.evaluate(async (address) => (await (await fetch(address)).arrayBuffer()).byteLength, address)
  const addresses = servers.map(addressOf)
  for (const address of addresses) expect(await read(address)).toBe(film.length)
  for (const server of servers) await new Promise((done) => server.close(done))
  await expect(read(addresses[0]!)).rejects.toThrow('fetch')

  const keys =
    'ctrl+n ctrl+h ctrl+shift+Delete ctrl+o F1 ctrl+f ctrl+g F3 ctrl+p ctrl+shift+p shift+Escape F7 F12 ctrl+shift+j'
  const heard = new RegExp(keys.replaceAll(/(\w+\+)+/g, '').replaceAll(' ', '.* '), 'i')
  // The pages of a book are frames without scripts.
  for (const book of ['', '<iframe sandbox="allow-same-origin" srcdoc="A book"></iframe>']) {
    await page.evaluate(async (book) => {
      document.body.insertAdjacentHTML('beforeend', book)
      const frame = document.querySelector('iframe')
      if (frame) await new Promise((done) => (frame.onload = done))
      const view = frame?.contentWindow ?? window
      view.focus()
      document.title = ''
      view.addEventListener('keydown', ({ key }) => (document.title += ` ${key}`))
    }, book)
    for (const key of keys.split(' ')) pressKeys(display, key)
    await expect(page).toHaveTitle(heard)
  }
  expect(page.context().pages()).toHaveLength(1)
  expect(existsSync(join(machine.folder, 'opened'))).toBe(false)
  await close()
})

test('a child keeps a film of a server that knows nothing of other pages', async ({ machine }) => {
  const film = readFileSync(resolve(import.meta.dirname, '../app/content/films/en/fruit.mp4'))
  const server = createServer(({ url, headers }, response) => {
    const at = `http://${headers.host}`
    const library = { name: 'x', title: 'Village', image: `${at}/x.png`, database: `${at}/films` }
    if (url === '/library')
      response.end(JSON.stringify({ ...library, images: `${at}/x.png`, videos: `${at}/%id%` }))
    else if (url === '/films') response.end('[{ "id": "mill", "title": "The mill" }]')
    else if (url === '/mill.mp4') response.end(film)
    else response.writeHead(404).end()
  })
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  const { page, close } = await machine.start('--window')
  await page.goto(new URL('/activities/VaridIrozov.activity/index.html?aid=1', page.url()).href)
  await page.getByRole('button', { name: 'Add library' }).click()
  await page.locator('.ask input').fill(`127.0.0.1:${(server.address() as AddressInfo).port}/library`)
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Village' }).click()
  await page.click('#exportvideo-button')
  await page.getByRole('button', { name: 'The mill' }).click()
  await expect(page.locator('.notice')).toContainText(['“The mill” is in your journal.'])
  await page.getByRole('button', { name: 'The mill' }).click()
  await expect
    .poll(() => page.locator('video').evaluate((film: HTMLVideoElement) => film.currentTime))
    .toBeGreaterThan(0.3)
  await close()
  server.close()
})

test('files go out and come in through the system dialogs', async ({ machine, display }) => {
  const { page, close } = await machine.start()
  const save = (request: SaveRequest) =>
    page.evaluate(
      (request) =>
        new Promise((done) => {
          window.desktop!.onSaveFileReply(done)
          window.desktop!.saveFile(request)
        }),
      request,
    )
  const text = { mimetype: 'text/plain', extension: 'txt', text: 'Grüße' }

  // A dialog closed without a choice answers nothing, not even the next request.
  const choose = () =>
    page.evaluate(
      () =>
        new Promise((done) => {
          const heard: unknown[] = []
          window.desktop!.onReadFileReply((file, error, content = '') =>
            heard.push([file.name, file.type, error, content.length < 100 ? content : content.length]),
          )
          window.desktop!.onRequestEnd(() => done(heard))
          window.desktop!.readFile()
        }),
    )
  const nothing = choose()
  await answerDialog(display, 'Choose files', null)
  expect(await nothing).toEqual([])
  const left = choose()
  await findWindow(display, '^Choose files$')
  // Playwright's pages never hear that another window is in front.
  await page.evaluate(() => dispatchEvent(new Event('blur')))
  // Meanwhile the journal has asked a server that is away.
  await page.evaluate(() => fetch('http://127.0.0.1:9').catch(() => {}))
  pressEdge(display)
  expect(await left).toEqual([])
  const photo = join(machine.folder, 'IMG_1.JPG')
  writeFileSync(photo, new Uint8Array([1, 2, 3]))
  const photos = choose()
  await answerDialog(display, 'Choose files', photo)
  expect(await photos).toEqual([['IMG_1.JPG', 'image/jpeg', null, 'data:image/jpeg;base64,AQID']])
  // The browser would hang up at a message of that length.
  const film = join(machine.folder, 'film.mp4')
  writeFileSync(film, Buffer.alloc(90_000_000))
  const films = choose()
  await answerDialog(display, 'Choose files', film)
  expect(await films).toEqual([['film.mp4', 'video/mp4', null, 120_000_022]])

  // Nobody has chosen this folder, so she is asked all the same.
  const chosen = join(machine.folder, 'my story.txt')
  const saved = save({ ...text, filename: 'story.txt', directory: machine.folder })
  await page.evaluate(() => dispatchEvent(new Event('blur')))
  await answerDialog(display, 'Save the file', chosen)
  expect(await saved).toEqual({ filename: chosen })
  expect(readFileSync(chosen, 'utf8')).toBe('Grüße')
  // The second press on its button comes when the next dialog is on its way.
  const next = save({ ...text, filename: 'next.txt' })
  await page.evaluate(() => dispatchEvent(new PointerEvent('pointerdown')))
  await answerDialog(display, 'Save the file', chosen.replace('my', 'next'))
  expect(await next).toEqual({ filename: chosen.replace('my', 'next') })

  const temporary = await page.evaluate(
    () =>
      new Promise<string>((done) => {
        window.desktop!.onCreateTempfileReply(done)
        window.desktop!.createTempfile({ text: 'data:text/plain;base64,aGk=' })
      }),
  )
  expect(readFileSync(temporary, 'utf8')).toBe('hi')
  await close()
})
