// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import type { DesktopBridge, SaveRequest } from 'vorla-web/desktop'
import { constant } from '../platform'
import { askAndReadFiles, openAsDocument, writeFile } from './file'
import * as journal from './journal'
import { machine } from './journal/machine'
import { removeUser, setUser } from './user/record'

const base64 = (text: string) => `data:x/y;base64,${btoa(text)}`

/** What the child types over a proposed name. */
const renamed: Record<string, string> = { 'my words.json': 'hund.json' }

/** The window's bridge: writes into a list, and "chooses" the given files. */
function desktop(chosen: { name: string; type?: string; content?: string }[] = []) {
  const saved: SaveRequest[] = []
  let onSaved: Parameters<DesktopBridge['onSaveFileReply']>[0]
  let onRead: Parameters<DesktopBridge['onReadFileReply']>[0]
  let onEnd: () => void
  const bridge: Partial<DesktopBridge> = {
    onSaveFileReply: (callback) => void (onSaved = callback),
    onReadFileReply: (callback) => void (onRead = callback),
    onRequestEnd: (callback) => void (onEnd = callback),
    saveFile(request) {
      saved.push(request)
      const err = request.filename.startsWith('full') ? 'disk full' : undefined
      if (request.filename !== 'never mind.json')
        setTimeout(() =>
          onSaved({ err, filename: `/home/mia/${renamed[request.filename] ?? request.filename}` }),
        )
      setTimeout(() => onEnd())
    },
    readFile() {
      for (const { name, type, content } of chosen) {
        setTimeout(() => onRead({ name, type }, content === undefined ? 'unreadable' : null, content))
      }
      setTimeout(() => onEnd())
    },
  }
  vi.stubGlobal('desktop', bridge)
  return saved
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  constant.noServerMode = constant.platform.desktopShell = true
  machine().use()
})

it.each([
  ['image/png', 'cat.png', base64('PNG'), 'cat.png', { binary: btoa('PNG') }],
  ['image/png', 'cat.PNG', base64('PNG'), 'cat.PNG.png', { binary: btoa('PNG') }],
  ['image/gif', 'cat', base64('GIF'), 'cat.bin', { extension: 'bin' }],
  ['text/csv', 'sums', '1;2', 'sums.csv', { text: '1;2', mimetype: 'text/csv' }],
  [undefined, 'Song', '{"a":1}', 'Song.json', { text: '{"metadata":{"title":"Song"},"text":"{\\"a\\":1}"}' }],
])('writes %s "%s" as a file', async (mimetype, title, text, name, request) => {
  const saved = desktop()
  expect(await writeFile(null, { title, ...(mimetype && { mimetype }) }, text)).toBe(name)
  expect(saved).toEqual([expect.objectContaining({ filename: name, ...request })])
})

it('gives the name that the child chose', async () => {
  desktop()
  expect(await writeFile(null, { title: 'my words' }, '')).toBe('hund.json')
})

it('tells when a file could not be written', async () => {
  desktop()
  await expect(writeFile(null, { title: 'full' }, '')).rejects.toThrow('disk full')
})

it('goes on when the child closes a dialog without a choice', async () => {
  desktop()
  expect(await writeFile(null, { title: 'never mind' }, '')).toBeNull()
  await askAndReadFiles()
})

it('brings chosen files into the journal, each as its kind', async () => {
  const song = { metadata: { title: 'Song', timestamp: 5 }, text: 'la' }
  desktop([
    { name: 'broken.json', type: 'application/json', content: '{' },
    { name: 'Song.json', type: 'application/json', content: JSON.stringify(song) },
    { name: 'homework.json', type: 'application/json', content: '{"metadata":{"assignmentId":"1"}}' },
    { name: 'cat.jpg', type: 'image/jpeg', content: base64('JPG') },
    { name: 'lost.jpg', type: 'image/jpeg' },
    { name: 'poem.txt', type: 'text/plain', content: base64('roses') },
    { name: 'notes.txt', type: 'text/plain', content: base64('\xFF\xFEl\0a\0') }, // “Unicode” of Windows
    { name: 'torn.txt', type: 'text/plain', content: base64('\xC3\xA4\xC3') },
    { name: 'book.pdf', type: 'application/pdf', content: base64('PDF') },
    { name: 'sums.csv', type: 'text/comma-separated-values', content: base64('\xC4pfel;2') }, // as Excel writes it
  ])
  await askAndReadFiles()
  await journal.load()
  const entries = await Promise.all(journal.get().map((entry) => journal.loadEntry(entry)))
  const found = entries.map(({ metadata, text }) => [
    metadata.title,
    metadata.activity,
    metadata.mimetype,
    text,
  ])
  const media = 'org.brenmoor.MediaViewerActivity'
  expect(found.sort()).toEqual([
    ['Song', undefined, undefined, 'la'],
    ['book.pdf', '', 'application/pdf', base64('PDF')],
    ['cat.jpg', media, 'image/jpeg', base64('JPG')],
    ['notes.txt', '', 'text/plain', 'la'],
    ['poem.txt', '', 'text/plain', 'roses'],
    ['sums.csv', 'org.kestwold.ChartActivity', 'text/csv', 'Äpfel;2'],
    ['torn.txt', '', 'text/plain', 'ä\uFFFD'],
  ])
  expect(Math.min(...entries.map(({ metadata }) => metadata.timestamp!))).toBeGreaterThan(5)
})

it('takes a sound from any browser, and a table that begins with “data:”', async () => {
  constant.platform.desktopShell = false
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    const files = ['wav', 'x-wav', 'vnd.wave'].map(
      (type) => new File(['la'], type, { type: `audio/${type}` }),
    )
    const table = new File(['data:;1,2'], 'table', { type: 'text/csv' })
    Object.defineProperty(this, 'files', { value: [...files, table] })
    this.onchange!(new Event('change'))
  })
  await askAndReadFiles()
  await journal.load()
  const texts = await Promise.all(journal.get().map(async (entry) => (await journal.loadEntry(entry)).text))
  const sound = `data:audio/wav;base64,${btoa('la')}`
  expect(texts.sort()).toEqual(['data:;1,2', sound, sound, sound])
})

it('opens nothing but PDF as a document', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  await openAsDocument({ mimetype: 'text/html' }, base64('<script>'), '1')
  expect(open).not.toHaveBeenCalled()
  await openAsDocument({ mimetype: 'application/pdf' }, base64('PDF'), '1')
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/^blob:/), '_blank', 'popup')
})

it('closes a document with the page that showed it, once the child has logged off', async () => {
  const shown = { close: vi.fn() }
  vi.spyOn(window, 'open').mockReturnValue(shown as unknown as Window)
  setUser({ name: 'Ada' })
  await openAsDocument({ mimetype: 'application/pdf' }, base64('PDF'), '1')
  window.dispatchEvent(new Event('pagehide'))
  expect(shown.close).not.toHaveBeenCalled()
  removeUser()
  window.dispatchEvent(new Event('pagehide'))
  expect(shown.close).toHaveBeenCalled()
})
