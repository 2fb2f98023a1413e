import { once } from 'node:events'
import { mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { openBrowser } from './browser'

test.skipIf(process.platform === 'win32').each([
  [
    'its errors, whatever comes behind the one that counts',
    `[7:7:1231/230000.1:ERROR:dbus/bus.cc:405] Failed to connect to the bus
[7:7:1231/230000.2:ERROR:ui/ozone_platform_x11.cc:257] Missing X server or $DISPLAY
[7:7:1231/230000.3:ERROR:ui/aura/env.cc:246] The platform failed to initialize.  Exiting.
[7:7:1231/230000.4:ERROR:ipc/channel.cc:9] write: Broken pipe (32)`,
    'Missing X server or $DISPLAY\nThe platform failed to initialize.  Exiting.\nwrite: Broken pipe (32)',
  ],
  ['its last words when it names none', 'One\nTwo\nThree', 'Two\nThree'],
])('a browser that ends at once leaves %s', async (_, said, reason) => {
  const store = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  const executable = join(store, 'chromium')
  writeFileSync(executable, `#!/bin/sh\ncat >&2 << 'end'\n${said}\nend\n`, { mode: 0o755 })
  const browser = openBrowser(executable, { store, port: 1, address: '', frameless: false, debug: false })
  await once(browser.process, 'close')
  expect(browser.reason()).toBe(reason)
})

test('Edge fills the screen without its kiosk, which keeps nothing', () => {
  const options = { store: tmpdir(), port: 1, address: '', frameless: true, debug: false }
  const switches = (name: string) => {
    const { process } = openBrowser(join(tmpdir(), 'nowhere', name), options)
    process.on('error', () => {})
    return process.spawnargs
  }
  expect(switches('chromium')).toContain('--kiosk')
  expect(switches('msedge.exe')).toContain('--start-fullscreen')
  expect(switches('msedge.exe')).not.toContain('--kiosk')
})
