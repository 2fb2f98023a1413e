import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { expect, test, vi } from 'vitest'
import { chromium } from './chromium'

test.runIf(process.platform === 'linux')('a snap or Flatpak is as good as no browser', () => {
  const folder = mkdtempSync(join(tmpdir(), 'tembrolin-test-'))
  const place = (name: string, script = '') => writeFileSync(join(folder, name), script, { mode: 0o755 })
  mkdirSync(join(folder, 'snap/bin'), { recursive: true })
  place('snap/bin/chromium')
  place('chromium-browser', '#!/bin/sh\nexec /snap/bin/chromium "$@"\n')
  place('chromium', '#!/bin/sh\nexec /usr/bin/flatpak run org.chromium.Chromium "$@"\n')
  const PATH = `${folder}/snap/bin:${folder}`
  const start = resolve(import.meta.dirname, '../tools/start.mjs')
  const { stderr } = spawnSync(process.execPath, [start], {
    env: { PATH, DISPLAY: ':none' },
    encoding: 'utf8',
  })
  expect(stderr).toMatch(/install chromium and zenity .*snap.* Google Chrome/s)

  place('google-chrome')
  vi.stubEnv('PATH', PATH)
  vi.stubEnv('TEMBROLIN_BROWSER', undefined)
  expect(chromium()).toBe(join(folder, 'google-chrome'))
})
