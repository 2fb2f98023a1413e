/**
 * Fetches the block editor once and keeps what the page needs of it, changed where it asks servers for pictures and
 * sounds. The build and `npm run dev` unpack its script again (tools/vite/unpacked.ts).
 *
 *     npx tsx tools/blocks/make.ts
 */
import { execFileSync } from 'node:child_process'
import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { brotliCompressSync, constants } from 'node:zlib'
import { changed } from './changes'

const root = join(import.meta.dirname, '../..')
const target = join(root, 'app/activities/Scratch.activity/editor')
const fetched = mkdtempSync(join(tmpdir(), 'blocks-'))

/** Later versions of the editor are under another licence, which doesn't go with ours. */
const editor = fetch('scratch-gui@4.0.10')
const font = fetch('@fontsource/pixelify-sans@5.3.0')
const react = ['react@16.14.0', 'react-dom@16.14.0'].map(fetch)

rmSync(target, { recursive: true, force: true })
cpSync(join(editor, 'dist/static/blocks-media/default'), join(target, 'static/blocks-media/default'), {
  recursive: true,
})
const script = changed(
  readFileSync(join(editor, 'dist/scratch-gui.js'), 'utf8'),
  readFileSync(join(font, 'files/pixelify-sans-latin-400-normal.woff2')),
  soundIn,
)
for (const name of neededBy(script)) {
  const file = readFileSync(join(editor, 'dist', name))
  mkdirSync(dirname(join(target, name)), { recursive: true })
  writeFileSync(join(target, name), name.endsWith('.mp3') ? soundIn(file) : file)
}

const libraries = ['react/umd/react', 'react-dom/umd/react-dom'].map((name, place) =>
  readFileSync(join(react[place]!, `${name.slice(name.indexOf('/') + 1)}.production.min.js`), 'utf8'),
)
const whole = Buffer.from([...libraries, script].join('\n'))
const packed = brotliCompressSync(whole, {
  params: {
    [constants.BROTLI_PARAM_QUALITY]: constants.BROTLI_MAX_QUALITY,
    [constants.BROTLI_PARAM_LGWIN]: constants.BROTLI_MAX_WINDOW_BITS,
    [constants.BROTLI_PARAM_SIZE_HINT]: whole.length,
  },
})
writeFileSync(join(target, 'editor.js.br'), packed)

const licence = ['LICENSE', 'TRADEMARK', 'dist/scratch-gui.js.LICENSE.txt']
  .map((name) => readFileSync(join(editor, name), 'utf8').trim())
  .join('\n\n\n')
writeFileSync(join(root, 'licences/block-editor.txt'), `${licence}\n`)
rmSync(fetched, { recursive: true })

/** Unpacks a package into a folder of its own, without installing anything. */
function fetch(name: string): string {
  const folder = mkdtempSync(join(fetched, 'package-'))
  execFileSync('npm', ['pack', name, '--silent'], { cwd: folder })
  execFileSync('tar', ['xzf', readdirSync(folder)[0]!], { cwd: folder })
  return join(folder, 'package')
}

/** The sounds of the music blocks and the pictures of the extensions; tutorials and logos stay behind. */
function neededBy(text: string): string[] {
  const names = [...text.matchAll(/"(static\/assets\/[^"]+)"/g)].map(([, name]) => name!)
  const extension = /\/(music|pen|video-sensing|makeymakey)[a-z-]*\.\w+\.(png|svg)$/
  return [...new Set(names)].filter((name) => name.endsWith('.mp3') || extension.test(name))
}

/** The package's sounds are scripts with the sound as text in them. */
function soundIn(file: Buffer): Buffer {
  const text = /\("([\w+/=]+)"\)/.exec(file.toString('latin1'))?.[1]
  if (!text) throw new Error('There is no sound in it')
  return Buffer.from(text, 'base64')
}
