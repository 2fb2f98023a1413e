import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { startServer } from '../server/server.ts'
import { expect, test } from './library/trial.ts'

/** What a child's page has heard, in order. */
const heard = (page: Page) => page.evaluate(() => (window as unknown as { heard: string[] }).heard)

/** Starts the page of a child, who tells the others everything that she sends. */
async function start(page: Page, name: string, presence: number) {
  await page.evaluate(
    ([name, presence]) => {
      const colorvalue = { stroke: '#CB0063', fill: '#62D82B' }
      const server = { url: 'http://localhost', presence }
      const user = { name, networkId: `id-${name}`, colorvalue, language: 'en', server }
      localStorage.setItem('vorla_settings', JSON.stringify(user))
      const { PresencePalette, setup, shareSession } = window.library
      const heard: string[] = []
      setup()
      const session = shareSession<{ user: typeof user; content: string }>({
        bundleId: 'org.test.Trial',
        palette: new PresencePalette(document.getElementById('network-button')!),
        ownChanges: true,
        onShared: (host) => heard.push(host ? 'shared' : 'joined'),
        onUser: ({ user, move }) => {
          heard.push(`${move > 0 ? '+' : '-'}${user.name}`)
          if (move > 0 && session.host && user.networkId !== session.me?.networkId)
            session.send({ content: 'Welcome' })
        },
        onMessage: ({ user, content }) => heard.push(`${user.name}: ${content}`),
      })
      Object.assign(window, { heard, session })
    },
    [name, presence] as const,
  )
}

test('two children share a page, greet each other and part', async ({ open, openElsewhere }) => {
  const dataFolder = mkdtempSync(join(tmpdir(), 'classroom-'))
  const server = await startServer({ dataFolder, pages: dataFolder })
  try {
    const ada = await open()
    await start(ada, 'Ada', server.presencePort)
    await ada.click('#network-button')
    await ada.click('#shared-button')
    await expect.poll(() => heard(ada)).toEqual(['shared', '+Ada'])

    const id = await ada.evaluate(() => window.library.getPresenceObject().getSharedInfo()!.id)
    const bo = await openElsewhere({ s: id })
    await start(bo, 'Bo', server.presencePort)
    await expect.poll(() => heard(bo)).toEqual(['joined', '+Bo', 'Ada: Welcome'])
    await expect(ada.locator('#users-list')).toHaveText('Bo')
    await expect(bo.locator('#users-list')).toHaveText('Ada')

    await bo.close()
    await expect.poll(() => heard(ada)).toEqual(['shared', '+Ada', '+Bo', '-Bo'])
    await expect(ada.locator('#users-list')).toBeEmpty()
  } finally {
    await server.close()
    rmSync(dataFolder, { recursive: true })
  }
})

test('a child without a server is told so, and goes on alone', async ({ open }) => {
  const page = await open()
  await start(page, 'Ada', 1)
  await page.click('#network-button')
  await page.click('#shared-button')
  await expect(page.getByRole('status')).toContainText('alone')
  await expect(page.locator('#private-text')).toHaveText('Private')
})
