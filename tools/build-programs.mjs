import { resolve } from 'node:path'
import { build } from 'esbuild'

const root = resolve(import.meta.dirname, '..')
const program = { bundle: true, platform: 'node', format: 'esm', target: 'node20', logLevel: 'warning' }

await Promise.all([
  // The window's program loads in parts, so that the browser starts before the rest is read.
  build({
    ...program,
    entryPoints: [`${root}/shell/main.ts`],
    outdir: `${root}/build/shell`,
    splitting: true,
  }),
  build({
    ...program,
    entryPoints: [`${root}/server/main.ts`],
    outdir: `${root}/build/server`,
    packages: 'external',
  }),
])
