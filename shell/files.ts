import { randomUUID } from 'node:crypto'
import { writeFileSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { basename, extname, join } from 'node:path'
import type { SaveRequest } from '../app/lib/vorla-web/desktop.ts'
import type { Dialogs } from './dialogs.ts'

/** The files that can enter the journal, in the order in which the dialog names them. */
const types: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  json: 'application/json',
  webm: 'video/webm',
  wav: 'audio/wav',
  mp3: 'audio/mp3',
  mp4: 'video/mp4',
  pdf: 'application/pdf',
  txt: 'text/plain',
  doc: 'application/msword',
  odt: 'application/vnd.oasis.opendocument.text',
}

/** Sends the values of one reply to the page; a request may be answered several times or never. */
export type Reply = (...values: unknown[]) => void

export function fileRequests(dialogs: Dialogs, text: (key: string) => string) {
  /** Folders that the user has chosen since the program started. */
  const chosen = new Set<string>()
  return {
    async saveFile(request: SaveRequest, reply: Reply): Promise<void> {
      const name = safeName(request.filename)
      const target = chosen.has(request.directory ?? '')
        ? join(request.directory!, name)
        : await dialogs.save({
            title: text('SaveFile'),
            button: text('Save'),
            filename: name,
            filter: { name: request.mimetype, extension: request.extension },
          })
      if (!target) return
      const content = request.text || Buffer.from((request.binary as string | undefined) ?? '', 'base64')
      reply({ err: await failure(writeWhole(target, content)), filename: target })
    },

    async readFile(_: unknown, reply: Reply): Promise<void> {
      const paths = await dialogs.openFiles({
        title: text('ChooseFiles'),
        button: text('Choose'),
        filter: { name: text('FilesSupported'), extensions: Object.keys(types) },
      })
      await Promise.all(paths.map((path) => readChosen(path, reply)))
    },

    async chooseDirectory(_: unknown, reply: Reply): Promise<void> {
      const directory = await dialogs.openDirectory({
        title: text('ChooseDirectory'),
        button: text('Choose'),
      })
      if (!directory) return
      chosen.add(directory)
      reply(directory)
    },

    async createTempfile({ text }: { text: string }, reply: Reply): Promise<void> {
      const path = join(tmpdir(), `tembrolin-${randomUUID()}`)
      const bytes = Buffer.from(text.replace(/^.*?;base64,/s, ''), 'base64')
      // The file is the child's work: nobody else on the machine reads it.
      await failure(writeFile(path, bytes, { mode: 0o600, flag: 'wx' }))
      reply(path)
    },
  }
}

/** On a slow stick, a film takes longer than a child who saves it and leaves: then the program ends after it. */
async function writeWhole(path: string, content: string | Buffer): Promise<void> {
  const finish = () => writeFileSync(path, content)
  process.once('exit', finish)
  await writeFile(path, content).finally(() => process.off('exit', finish))
}

async function readChosen(path: string, reply: Reply): Promise<void> {
  const extension = extname(path).slice(1).toLowerCase()
  const type = types[extension]
  try {
    const bytes = await readFile(path)
    const content =
      extension === 'json'
        ? bytes.toString('utf8')
        : `data:${type ?? 'application/octet-stream'};base64,${bytes.toString('base64')}`
    reply({ name: basename(path), type }, null, content)
  } catch (error) {
    reply({ name: basename(path), type }, String(error))
  }
}

/** Titles become file names, and children write "1/2", "../x" or "Who?" into titles. */
function safeName(title: string): string {
  // Linux takes more letters than Windows and most sticks do.
  // eslint-disable-next-line no-control-regex
  const name = title.replace(/[/\\:*?"<>|\u0000-\u001f\u007f]/g, '-')
  // Windows takes "con.txt" for a device, and what is written there is gone.
  return /^(\.*$|(con|prn|aux|nul|com\d|lpt\d)\.)/i.test(name) ? `-${name}` : name
}

const failure = (work: Promise<unknown>) => work.then(() => undefined, String)
