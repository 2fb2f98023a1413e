// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { getBrowserName, getBrowserVersion, platformOf } from './platform'

it.each([
  [
    'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.1 Safari/537.36 TembrolinDesktop/2.0.0',
    'Chrome',
    '140.0.1',
    { desktopShell: true, safari: true, linux: true, androidChrome: false },
  ],
  [
    'Mozilla/5.0 (Linux; Android 14; Pixel) AppleWebKit/537.36 Chrome/139.0.2 Mobile Safari/537.36',
    'Android',
    '139.0.2',
    { desktopShell: false, androidChrome: true },
  ],
  [
    'Mozilla/5.0 (iPad; CPU OS 17_0 like Mac OS X) AppleWebKit/605.1 Version/17.0 Mobile/15 Safari/604.1',
    'iOS',
    '17.0',
    { ios: true },
  ],
  [
    'Mozilla/5.0 (X11; Linux x86_64; rv:141.0) Gecko/20100101 Firefox/141.0',
    'Firefox',
    '141.0',
    { ios: false },
  ],
  ['Something/3.1', 'Unknown', '3.1', { chrome: false }],
])('recognises %s', (agent, name, version, flags) => {
  const platform = platformOf(agent, 'Linux x86_64')
  expect(platform).toMatchObject(flags)
  expect(getBrowserName(platform)).toBe(name)
  expect(getBrowserVersion(agent, '5.0')).toBe(version)
})
