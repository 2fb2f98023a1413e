/*
 * Prepares programs, packages and a production build, then runs test/bench.ts and exits with the
 * result of that run.
 */
import { browsers, build, checkNode, installPackages, installPrograms, root, run } from './prepare.mjs'

checkNode()
if (process.platform === 'linux')
  installPrograms({ chromium: browsers, xvfb: ['Xvfb'], openbox: ['openbox'] })
installPackages()
build('production')
process.exit(run(process.execPath, [`${root}/node_modules/tsx/dist/cli.mjs`, `${root}/test/bench.ts`]))
