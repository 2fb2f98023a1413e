import type { Page } from '@playwright/test'
import type { Peer } from 'vorla-web/peer'
import { classmate } from './child.ts'
import { expect, test } from './library/trial.ts'

/** What a child's page has heard, in order. */
const heard = (page: Page) => page.evaluate(() => (window as unknown as { heard: string[] }).heard)

/** Makes the page one that tells the others everything that its child sends. */
const start = (page: Page) =>
  page.evaluate(() => {
    const { PresencePalette, setup, shareSession } = window.library
    const heard: string[] = []
    setup()
    const session = shareSession<{ user: Peer; content: string }>({
      bundleId: 'org.test.Trial',
      palette: new PresencePalette(document.getElementById('network-button')!),
      ownChanges: true,
      onShared: (host) => heard.push(host ? 'shared' : 'joined'),
      onAlone: () => heard.push('alone'),
      onUser: ({ user, move }) => {
        heard.push(`${move > 0 ? '+' : '-'}${user.name}`)
        if (move > 0 && session.host && user.networkId !== session.me?.networkId)
          session.send({ content: 'Welcome' })
      },
      onMessage: ({ user, content }) => heard.push(`${user.name}: ${content}`),
    })
    Object.assign(window, { heard })
  })

test('two children share a page, greet each other and part', async ({ open, openElsewhere, classroom }) => {
  const ada = await open({}, classmate('Ada', classroom.presencePort))
  await start(ada)
  await ada.click('#network-button')
  await ada.click('#shared-button')
  await expect.poll(() => heard(ada)).toEqual(['shared', '+Ada'])

  const id = await ada.evaluate(() => window.library.getPresenceObject().getSharedInfo()!.id)
  const bo = await openElsewhere({ s: id }, classmate('Bo', classroom.presencePort))
  await start(bo)
  await expect.poll(() => heard(bo)).toEqual(['joined', '+Bo', 'Ada: Welcome'])
  await expect(ada.locator('#users-list')).toHaveText('Bo')
  await expect(bo.locator('#users-list')).toHaveText('Ada')

  await bo.close()
  await expect.poll(() => heard(ada)).toEqual(['shared', '+Ada', '+Bo', '-Bo'])
  await expect(ada.locator('#users-list')).toBeEmpty()

  await ada.evaluate(() => window.library.getPresenceObject().leaveNetwork())
  await expect(ada.getByRole('status')).toContainText('alone')
  await expect(ada.locator('#private-text')).toHaveText('Private')
})

test('a child without a server is told so, and goes on alone', async ({ open }) => {
  const page = await open({}, classmate('Ada', 1))
  await start(page)
  await page.click('#network-button')
  await page.click('#shared-button')
  await expect(page.getByRole('status')).toContainText('alone')
  await expect(page.locator('#private-text')).toHaveText('Private')
  expect(await heard(page)).toEqual(['alone'])
})
