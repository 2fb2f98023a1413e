/*
 * Checks and installs what is needed, builds, then runs the shell, imported dynamically because a
 * static import would load before the build.
 */
import { browsers, build, checkNode, installPackages, installPrograms, stop } from './prepare.mjs'

checkNode()
if (process.platform === 'linux' && !process.env.DISPLAY && !process.env.WAYLAND_DISPLAY)
  stop('There is no display here: `npm run server` serves the same pages to a browser on another machine.')
if (process.platform === 'linux') installPrograms({ chromium: browsers, zenity: ['zenity', 'kdialog'] })
installPackages()
build('production')
await import('../build/shell/main.js')
