import { execFile } from 'node:child_process'
import { browsers, build, checkNode, installPackages, installPrograms, root, run } from './prepare.mjs'

checkNode()
if (process.platform === 'linux')
  installPrograms({
    chromium: browsers,
    zenity: ['zenity'],
    xvfb: ['Xvfb'],
    openbox: ['openbox'],
    xdotool: ['xdotool'],
  })
installPackages()

const checks = {
  Types: ['vue-tsc/bin/vue-tsc.js', '--noEmit'],
  Linter: ['eslint/bin/eslint.js', '.'],
  Formatting: ['prettier/bin/prettier.cjs', '--check', '--log-level', 'warn', '.'],
  'Unit tests': ['vitest/vitest.mjs', 'run', '--silent', '--reporter', 'dot'],
}

/** Says how it went, with what the tool has to say when it went wrong. */
const check = ([name, [tool, ...args]]) =>
  new Promise((resolve) => {
    const began = Date.now()
    const options = { cwd: root, maxBuffer: Infinity }
    execFile(
      process.execPath,
      [`${root}/node_modules/${tool}`, ...args],
      options,
      (error, output, errors) => {
        const seconds = ((Date.now() - began) / 1000).toFixed(0)
        console.log(`${name}: ${error ? `FAILED\n${output}${errors}` : 'good'} (${seconds} s)`)
        resolve(error ? [name] : [])
      },
    )
  })

// All of them run while the pages are built; the journeys then have the machine for themselves.
const running = Promise.all(Object.entries(checks).map(check))
build('test')
const failed = (await running).flat()
const playwright = `${root}/node_modules/@playwright/test/cli.js`
if (run(process.execPath, [playwright, 'test', ...process.argv.slice(2)]) !== 0) failed.push('Journeys')
if (failed.length) console.error(`Failed: ${failed.join(', ')}`)
process.exit(failed.length ? 1 : 0)
