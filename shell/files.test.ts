import { mkdtempSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import type { Dialogs } from './dialogs'
import { fileRequests } from './files'

const folder = () => mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
const closed: Dialogs = {
  save: async () => null,
  openFiles: async () => [],
  openDirectory: async () => null,
  tell: async () => {},
}
const files = (dialogs: Partial<Dialogs> = {}) => fileRequests({ ...closed, ...dialogs }, (key) => key)

test.each([
  ['1/2.txt', '1-2.txt'],
  ['../../x.txt', '..-..-x.txt'],
  ['a\\b\n.txt', 'a-b-.txt'],
  ['..', '-..'],
  ['Wal: wer?.txt', 'Wal- wer-.txt'],
  ['Con.txt', '-Con.txt'],
])('a title %j becomes a file in the chosen directory, on any system', async (filename, written) => {
  const directory = folder()
  const replies: unknown[] = []
  const request = { filename, mimetype: 'text/plain', extension: 'txt', directory, text: 'Olá' }
  const requests = files({ openDirectory: async () => directory })
  await requests.chooseDirectory(null, () => {})
  await requests.saveFile(request, (reply) => replies.push(reply))
  expect(readdirSync(directory)).toEqual([written])
  expect(readFileSync(join(directory, written), 'utf8')).toBe('Olá')
  expect(replies).toEqual([{ err: undefined, filename: join(directory, written) }])
})

test('nothing is written without asking into a folder that nobody has chosen', async () => {
  const [directory, elsewhere] = [folder(), folder()]
  const request = { filename: 'a.txt', mimetype: 'text/plain', extension: 'txt', directory, text: 'a' }
  await files({ save: async () => join(elsewhere, 'a.txt') }).saveFile(request, () => {})
  expect([readdirSync(directory), readdirSync(elsewhere)]).toEqual([[], ['a.txt']])
})

test('a file that cannot be written is told, a closed dialog is not answered', async () => {
  const replies: { err?: string }[] = []
  const request = { filename: 'a.bin', mimetype: 'x', extension: 'bin', binary: 'AAEC' }
  const reply = (value: unknown) => replies.push(value as { err?: string })
  await files({ save: async () => join(folder(), 'missing', 'a.bin') }).saveFile(request, reply)
  await files().saveFile(request, reply)
  await files().readFile(null, reply)
  await files().chooseDirectory(null, reply)
  expect(replies.map(({ err }) => err)).toEqual([expect.stringContaining('ENOENT')])
})

test('chosen files come with their type, capitals or not, and one broken file hurts no other', async () => {
  const directory = folder()
  const photo = join(directory, 'IMG_1.JPG')
  const entry = join(directory, 'entry.json')
  writeFileSync(photo, new Uint8Array([1, 2, 3]))
  writeFileSync(entry, '{"é":1}')
  const replies: unknown[][] = []
  const openFiles = async () => [photo, join(directory, 'gone.png'), entry]
  await files({ openFiles }).readFile(null, (...values) => replies.push(values))
  expect(replies).toHaveLength(3)
  expect(replies).toContainEqual([
    { name: 'IMG_1.JPG', type: 'image/jpeg' },
    null,
    'data:image/jpeg;base64,AQID',
  ])
  expect(replies).toContainEqual([{ name: 'entry.json', type: 'application/json' }, null, '{"é":1}'])
  expect(replies).toContainEqual([{ name: 'gone.png', type: 'image/png' }, expect.stringContaining('ENOENT')])
})
