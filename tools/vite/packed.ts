import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

/**
 * Lays a packed twin beside every large file of text or code. The classroom server sends that one: a
 * third of the size, when thirty children start at the same moment.
 */
export function packedTwins(): Plugin {
  let output = ''
  return {
    name: 'tembrolin-packed-twins',
    configResolved(config) {
      output = config.build.outDir
    },
    writeBundle: {
      order: 'post',
      handler() {
        for (const name of readdirSync(output, { recursive: true, encoding: 'utf8' })) {
          const path = join(output, name)
          if (!/\.(js|css|json|svg|wasm)$/.test(name) || statSync(path).size < 2000) continue
          writeFileSync(`${path}.gz`, gzipSync(readFileSync(path)))
        }
      },
    },
  }
}
