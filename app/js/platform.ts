import { desktopMarker } from 'vorla-web/desktop'
import { version } from '../../package.json'

/** What the page runs on, as far as the browser tells. */
export function platformOf(agent: string, system: string, touch = false) {
  return {
    ios: /iPhone|iPad|iPod/.test(agent),
    android: agent.includes('Android'),
    firefox: agent.includes('Firefox'),
    chrome: agent.includes('Chrome'),
    safari: agent.includes('Safari'),
    windows: system.includes('Win'),
    macos: system.includes('Mac'),
    unix: system.includes('X11'),
    linux: system.includes('Linux'),
    desktopShell: agent.includes(desktopMarker),
    touch,
    androidChrome: /Android .*Chrome\/[.0-9]+/.test(agent),
  }
}

const platform = platformOf(
  navigator.userAgent,
  navigator.platform,
  'ontouchstart' in window || navigator.maxTouchPoints > 0,
)

export const constant = {
  webAppType: 0,
  appType: 1,
  mobileType: 2,
  desktopAppType: 3,
  tembrolinVersion: version,
  /** The program's window loads its pages over http too, but no server stands behind them. */
  noServerMode: platform.desktopShell,
  noLoginMode: false,
  noSignupMode: false,
  /** Proposed to a child who connects for the first time. */
  defaultServerUrl: 'http://localhost:8080',
  platform,
  timerBeforeClose: 1000,
  firstscreen: 'first',
  authscreen: 'auth',
  homeview: 'home',
  listview: 'list',
  journal: 'journal',
  neighborhood: 'neigh',
  activities: 'activities',
}

/** `appType` for an installed program, `webAppType` for pages that come from a classroom server. */
export const getClientType = (): number =>
  constant.noServerMode || !location.protocol.startsWith('http') ? constant.appType : constant.webAppType

export function getClientPlatform(): number {
  if (getClientType() === constant.webAppType) return constant.webAppType
  return constant.platform.desktopShell ? constant.desktopAppType : constant.mobileType
}

export const getClientName = (): string => (getClientType() === constant.webAppType ? 'Web App' : 'App')

export function getBrowserName({ android, ios, chrome, firefox, safari } = constant.platform): string {
  if (android) return 'Android'
  if (ios) return 'iOS'
  if (chrome) return 'Chrome'
  if (firefox) return 'Firefox'
  return safari ? 'Safari' : 'Unknown'
}

export function getBrowserVersion(agent = navigator.userAgent, application = navigator.appVersion): string {
  const after = (word: string) => agent.slice(agent.indexOf(word) + word.length + 1)
  let version = String(parseFloat(application))
  if (agent.includes('Chrome')) version = after('Chrome')
  else if (agent.includes('Firefox')) version = after('Firefox')
  else if (agent.includes('Safari')) version = after(agent.includes('Version') ? 'Version' : 'Safari')
  else if (agent.lastIndexOf('/') > agent.lastIndexOf(' ')) version = agent.slice(agent.lastIndexOf('/') + 1)
  return version.split(/[; ]/)[0]!
}

export const getVersion = (): string => constant.tembrolinVersion
