import { cpSync, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

/** What the bundler's own list lacks: packages that run in workers. */
const inWorkers = [
  'espeak-ng',
  'long',
  ...['core', 'converter', 'backend-wasm'].map((part) => `@tensorflow/tfjs-${part}`),
]

/** Lays beside the credits what must go with the program: our licence, and those of all that it contains. */
export function licences(root: string): Plugin {
  const read = (path: string) => readFileSync(join(root, path), 'utf8')

  function textOf(name: string): string {
    const { version, license } = JSON.parse(read(`node_modules/${name}/package.json`)) as Record<
      string,
      string
    >
    const own = `node_modules/${name}/LICENSE`
    const text = existsSync(join(root, own)) ? read(own) : `See ${license}.txt.\n`
    return `## ${name} - ${version} (${license})\n\n${text}`
  }

  let output = ''
  return {
    name: 'tembrolin-licences',
    configResolved(config) {
      output = config.build.outDir
    },
    writeBundle() {
      const { dependencies } = JSON.parse(read('package.json')) as { dependencies: Record<string, string> }
      const fonts = Object.keys(dependencies).filter((name) => name.startsWith('@fontsource/'))
      cpSync(join(root, 'LICENSE'), join(output, 'LICENSE'))
      cpSync(join(root, 'licences'), join(output, 'licences'), { recursive: true })
      writeFileSync(
        join(output, 'licences/workers-and-fonts.md'),
        [...inWorkers, ...fonts].map(textOf).join('\n'),
      )
    },
  }
}
