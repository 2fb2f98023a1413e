/*
 * Unpacks Brotli files from the app folder: on request while developing, and all at once when a
 * build is written. Both ways share one helper that reads and decompresses a whole file in memory.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { brotliDecompressSync } from 'node:zlib'
import type { Plugin } from 'vite'

const ending = '.br'

/** Very large scripts are kept packed beside the pages. The build lays them there whole, as `npm run dev` serves them. */
export function unpacked(app: string): Plugin {
  let output = ''
  const unpack = (name: string) => brotliDecompressSync(readFileSync(join(app, name)))
  return {
    name: 'tembrolin-unpacked',
    configResolved(config) {
      output = config.build.outDir
    },
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const packed = decodeURIComponent(new URL(request.url ?? '/', 'http://page').pathname) + ending
        // A request for /js/a.js looks for js/a.js.br; without such a file the request goes on to
        // the next handler.
        if (!packed.endsWith(`.js${ending}`) || !existsSync(join(app, packed))) return next()
        response.setHeader('Content-Type', 'text/javascript; charset=utf-8')
        response.end(unpack(packed))
      })
    },
    writeBundle() {
      for (const name of readdirSync(app, { recursive: true, encoding: 'utf8' })) {
        if (!name.endsWith(ending)) continue
        // The path below app is kept and only the ending falls away: lib/a.js.br becomes lib/a.js.
        const whole = join(output, name.slice(0, -ending.length))
        mkdirSync(dirname(whole), { recursive: true })
        writeFileSync(whole, unpack(name))
      }
    },
  }
}
