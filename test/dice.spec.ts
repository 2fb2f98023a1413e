import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

async function dropNumbered(page: Page, x: number) {
  await page.click('#volume-button')
  await page.click('#number-button')
  await page.click('#board', { position: { x, y: 250 } })
}

const sum = (page: Page) => page.locator('#roll:not(.rolling)')
const patience = { timeout: 40_000 }

/** A slow line: from `hold` on, what the others say reaches her only after `release`. */
async function slowLine(page: Page) {
  let held: (() => void)[] | null = null
  await page.routeWebSocket(/./, (socket) => {
    socket.connectToServer().onMessage((message) => {
      if (held) held.push(() => socket.send(message))
      else socket.send(message)
    })
  })
  await page.reload() // only a new page has it
  return {
    hold: () => void (held = []),
    release() {
      held!.forEach((hear) => hear())
      held = null
    },
  }
}

test('two children see the same numbers, also when both drop dice at once', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', '3RIzedor', room)
  const ada = first.page
  const line = await slowLine(ada)
  await dropNumbered(ada, 640)
  await expect(sum(ada)).toHaveText(/^\d = \d$/, patience)
  const id = await share(first)
  const { page: bo } = await openFor('Bo', '3RIzedor', room, id)
  await expect(sum(bo)).toHaveText(await sum(ada).innerText(), patience)

  line.hold()
  await dropNumbered(bo, 780)
  await dropNumbered(ada, 500)
  line.release()
  await expect(sum(ada)).toHaveText(/^\d \+ \d \+ \d = \d+$/, patience)
  const sameSum = async () => (await sum(ada).innerText()) === (await sum(bo).innerText())
  await expect.poll(sameSum, patience).toBe(true)

  await bo.click('#throw-button')
  await expect(bo.locator('#roll')).toHaveClass('rolling')
  await expect(sum(bo)).toHaveText(/=/, patience)
  await expect.poll(sameSum, patience).toBe(true)
})
