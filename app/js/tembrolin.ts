import { notice as notices } from 'vorla-web/notice'
import presence from 'vorla-web/presence'
import * as activities from './modules/activities'
import * as contributors from './modules/contributors'
import * as file from './modules/file'
import * as history from './modules/history'
import * as journal from './modules/journal'
import * as localization from './modules/localization'
import * as qrcode from './modules/qrcode'
import * as server from './modules/server'
import { onSessionExpired } from './modules/server/request'
import * as settings from './modules/settings'
import * as stats from './modules/stats'
import * as tutorial from './modules/tutorial'
import * as user from './modules/user'
import * as yeffcolor from './modules/yeffcolor'
import * as client from './platform'

const hostModules = {
  yeffcolor,
  contributors,
  server,
  settings,
  activities,
  journal,
  file,
  user,
  history,
  stats,
  localization,
  tutorial,
  qrcode,
  notices,
  presence,
}

/** The platform, for whoever looks in from outside: `tembrolin.modules.user.get()`. */
export const tembrolin = {
  ...client,
  /** Empty until `init` has completed; no screen is made before. */
  modules: {} as typeof hostModules,
  init,
  reload: () => location.reload(),
  restart,
  quitApp,
}

declare global {
  interface Window {
    tembrolin: typeof tembrolin
    /** The root screen. After a change of the user, it puts her name and colours on the window. */
    app: { updateFavicon(): void; isFirstScreen: boolean | null }
    /** A user was made a moment ago: the main screen shows her around. */
    isNewUser?: boolean
  }
}

window.tembrolin = tembrolin
onSessionExpired(() => void logOff(user.leaveExpired))

async function init(): Promise<void> {
  await localization.init()
  Object.assign(tembrolin.modules, hostModules)
}

let leaving: Promise<void> | null = null

/**
 * Logs the child off: her record and journal leave this device, and the first screen comes with a new
 * page; it settles only if that fails. What her server doesn't hold yet comes back at her next login,
 * unless she wants it deleted.
 */
function restart({ deleteUnsent = false } = {}): Promise<void> {
  return logOff(deleteUnsent ? () => user.leave(true) : user.logOff)
}

function logOff(leave: () => Promise<void>): Promise<void> {
  // Several requests may learn at the same time that the session is over.
  if (leaving) return leaving
  markLeaving(true)
  leaving = leave()
    .then(showFirstScreen)
    .catch((error) => {
      leaving = null
      markLeaving(false)
      console.error('Unable to log off', error)
    })
  return leaving
}

/**
 * On a slow line it takes seconds: the next child can't press anything in her name, and if the page is closed
 * meanwhile, the next one ends it.
 */
function markLeaving(isLeaving: boolean) {
  document.body.inert = isLeaving
  if (settings.getUser()) settings.setUser({ isLeaving: isLeaving || undefined })
}

function showFirstScreen(): Promise<void> {
  location.replace(withoutReset(location.href))
  return new Promise(() => {})
}

/** The same address without a wish for a reset. */
export const withoutReset = (address: string): string => address.replace(/\?rst=?./g, '?rst=0')

function quitApp(): void {
  const picture = document.getElementById('shutdown-image')
  if (picture) picture.hidden = false
  setTimeout(() => {
    // A page can't close a window that has shown other pages.
    if (window.desktop) window.desktop.quit()
    else window.close()
  }, client.constant.timerBeforeClose)
}
