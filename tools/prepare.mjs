// Plain JavaScript without packages: it runs before anything is installed.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import {
  accessSync,
  constants,
  existsSync,
  mkdirSync,
  readFileSync,
  readdirSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { delimiter, dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

// Known to old versions of Node too, which are to read that they are too old.
export const root = fileURLToPath(new URL('..', import.meta.url))

/** Ends with one sentence that says what to do. */
export function stop(sentence) {
  console.error(sentence)
  process.exit(1)
}

export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32' && command === 'npm', // there it is a script
    ...options,
  })
  return error ? 1 : (status ?? 1)
}

/** Installs the packages unless they are there already, by whatever command they came. */
export function installPackages() {
  if (packagesAreThere()) return
  console.log('Installing the packages…')
  // A service starts Node by its whole path; its npm lies beside it.
  process.env.PATH = [dirname(process.execPath), process.env.PATH].join(delimiter)
  if (run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']) !== 0)
    stop(
      'The packages could not be installed: please check the connection to the npm registry and start again.',
    )
}

/** Compares the lock file with npm's own note of what it has installed. Optional packages are for some systems only. */
function packagesAreThere() {
  const read = (file) => JSON.parse(readFileSync(join(root, file), 'utf8')).packages
  const note = 'node_modules/.package-lock.json'
  if (!existsSync(join(root, note))) return false
  const installed = read(note)
  return Object.entries(read('package-lock.json')).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  )
}

/** Builds pages and programs when a source has changed since the last time. */
export function build(mode) {
  const stamp = join(root, `build/${mode}.stamp`)
  const state = sources()
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === state) return
  console.log('Building…')
  const node = process.execPath
  const steps = [
    [join(root, 'node_modules/vite/bin/vite.js'), 'build', '--mode', mode, '--logLevel', 'error'],
    [join(root, 'tools/build-programs.mjs')],
  ]
  if (steps.some((step) => spawnSync(node, step, { cwd: root, stdio: 'inherit' }).status !== 0))
    stop('The build failed; the lines above say where.')
  mkdirSync(join(root, 'build'), { recursive: true })
  writeFileSync(stamp, state)
}

/** Names, sizes and times of everything that the build reads. */
function sources() {
  const hash = createHash('sha256')
  const add = (path) => {
    const { size, mtimeMs } = statSync(path)
    hash.update(`${path}:${size}:${mtimeMs}\n`)
  }
  for (const folder of ['app', 'shell', 'server', 'tools'])
    for (const file of readdirSync(join(root, folder), { recursive: true, withFileTypes: true }))
      if (file.isFile() && !file.name.endsWith('.test.ts')) add(join(file.parentPath ?? file.path, file.name))
  for (const file of ['package-lock.json', 'vite.config.ts', 'CREDITS.md']) add(join(root, file))
  return hash.digest('hex')
}

/** Debian's packages, where this user may install them; else one sentence says what is missing. */
export function installPrograms(programs) {
  const missing = Object.entries(programs).filter(([, names]) => !names.some(installed))
  if (missing.length === 0) return
  const packages = missing.map(([name]) => name)
  const instead = packages.includes('chromium') ? `\n${insteadOfChromium}` : ''
  const may = process.platform === 'linux' && process.getuid?.() === 0 && installed('apt-get')
  if (!may) {
    const sentence = `Please install ${packages.join(' and ')}`
    const how = process.platform === 'linux' ? ` (on Debian: sudo apt-get install ${packages.join(' ')})` : ''
    return stop(`${sentence}${how}, then start again.${instead}`)
  }
  console.log(`Installing ${packages.join(', ')}…`)
  const environment = {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  }
  const install = () =>
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...packages], environment)
  if (install() !== 0 && (run('apt-get', ['update', '-qq'], environment) !== 0 || install() !== 0))
    stop(
      `${packages.join(' and ')} could not be installed: please install them by hand, then start again.${instead}`,
    )
}

const insteadOfChromium =
  "Chromium as a snap, as on Ubuntu, or as a Flatpak can't be the window: please install Google Chrome or Microsoft " +
  "Edge from its maker's site instead, or use any browser with `npm run server`."

/** Without snaps and Flatpaks, as in `shell/chromium.ts`. */
export function installed(name) {
  const places = (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name))
  return [name, ...places].some((path) => {
    if (!path.includes('/') && !path.includes('\\')) return false
    try {
      accessSync(path, constants.X_OK)
      const script = statSync(path).size < 10_000 ? readFileSync(path, 'utf8') : ''
      return !/\/snap\/bin\/|flatpak run/.test(path + script)
    } catch {
      return false
    }
  })
}

export const browsers = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'microsoft-edge-stable',
  ...(process.env.TEMBROLIN_BROWSER ? [process.env.TEMBROLIN_BROWSER] : []),
]

export function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19))
    stop(`Tembrolin needs Node 20.19 or newer; this is ${process.version}.`)
}
