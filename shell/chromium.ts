import { accessSync, constants, readFileSync, statSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'microsoft-edge-stable',
  'chrome.exe',
  'msedge.exe',
]

const usualPlaces = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  ...[process.env['PROGRAMFILES'], process.env['PROGRAMFILES(X86)'], process.env['LOCALAPPDATA']].flatMap(
    (folder) =>
      folder
        ? [
            join(folder, 'Google/Chrome/Application/chrome.exe'),
            join(folder, 'Microsoft/Edge/Application/msedge.exe'),
          ]
        : [],
  ),
]

/** The installed Chromium, Chrome or Edge; `TEMBROLIN_BROWSER` names another one. */
export function chromium(): string | null {
  const named = process.env['TEMBROLIN_BROWSER']
  const onPath = (process.env['PATH'] ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
  return [...(named ? [named] : []), ...onPath, ...usualPlaces].find(runs) ?? null
}

/** Neither a snap, which may not write into the store, nor a Flatpak, which forgets it. Scripts may start them. */
function runs(path: string) {
  try {
    accessSync(path, constants.X_OK)
    const script = statSync(path).size < 10_000 ? readFileSync(path, 'utf8') : ''
    return !/\/snap\/bin\/|flatpak run/.test(path + script)
  } catch {
    return false
  }
}
