import { cpSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

test('a drawing is in the journal when the power goes soon after stop', async ({
  address,
  launchOptions,
  userAgent,
}) => {
  const folder = mkdtempSync(join(tmpdir(), 'power-'))
  const start = async (profile: string) => {
    const computer = await chromium.launchPersistentContext(join(folder, profile), {
      ...launchOptions,
      userAgent,
    })
    await seat(computer, child('Ada'))
    return { computer, page: computer.pages()[0]! }
  }
  const { computer, page } = await start('before')
  await page.goto(
    `${address}/activities/Paint.activity/index.html?aid=1&a=org.brenmoor.PaintActivity&n=House`,
  )
  await page.locator('canvas').click({ position: { x: 300, y: 300 } })
  await page.click('#stop-button')
  await expect(page.locator('#journal-btn')).toBeVisible()
  // The disk as it is now. The local store reaches it up to a minute late, so here it never did.
  const store = 'Default/IndexedDB'
  cpSync(join(folder, 'before', store), join(folder, 'after', store), { recursive: true })
  await computer.close()

  const again = await start('after')
  await again.page.goto(`${address}/`)
  await again.page.click('#journal-btn')
  await again.page.click('.activity-icon')
  await again.page.waitForURL('**/Paint.activity/**')
  await again.computer.close()
  rmSync(folder, { recursive: true })
})
