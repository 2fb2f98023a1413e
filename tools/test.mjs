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

// The checks run side by side with the build; the journeys need what it builds.
const tool = (name, ...args) => [process.execPath, [`${root}/node_modules/${name}`, ...args]]
const steps = {
  Types: tool('vue-tsc/bin/vue-tsc.js', '--noEmit'),
  Linter: tool('eslint/bin/eslint.js', '.'),
  Formatting: tool('prettier/bin/prettier.cjs', '--check', '--log-level', 'warn', '.'),
  'Unit tests': tool('vitest/vitest.mjs', 'run'),
}
const failed = Object.entries(steps).filter(([name, [command, args]]) => {
  const began = Date.now()
  const status = run(command, args)
  console.log(`${name}: ${status === 0 ? 'good' : 'FAILED'} (${((Date.now() - began) / 1000).toFixed(0)} s)`)
  return status !== 0
})
build('test')
const journeys = run(...tool('@playwright/test/cli.js', 'test', ...process.argv.slice(2)))
if (failed.length) console.error(`Failed: ${failed.map(([name]) => name).join(', ')}`)
process.exit(failed.length || journeys ? 1 : 0)
