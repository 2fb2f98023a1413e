import type { Page } from '@playwright/test'
import { child, seat } from './child.ts'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

const board = (page: Page) => page.locator('#cy')
const press = (page: Page, x: number, y: number) => board(page).click({ position: { x, y } })

test('three children write on one mind map; one comes late, one undoes, the first one leaves', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'ZadorazuzUV', room)
  const ada = first.page
  await ada.keyboard.type('Sea')
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'ZadorazuzUV', room, id)
  await expect(board(bo)).toHaveAccessibleName('Sea')
  await expect(bo.locator('#undo-button')).toBeDisabled()

  await press(ada, 200, 300)
  await press(bo, 900, 300)
  const late = openFor('Cy', 'ZadorazuzUV', room, id)
  await Promise.all([
    ada.keyboard.type('Fish swim', { delay: 30 }),
    bo.keyboard.type('Waves roll', { delay: 30 }),
  ])
  const { page: cy } = await late
  for (const page of [ada, bo, cy]) {
    await expect(board(page)).toHaveAccessibleName(/Fish swim/)
    await expect(board(page)).toHaveAccessibleName(/Waves roll/)
  }
  await expect(ada.locator('#textvalue')).toHaveValue('Fish swim') // still open

  await ada.click('#bold-button')
  await expect(cy.locator('#undo-button')).toBeEnabled()
  await cy.click('#undo-button')
  await expect(ada.locator('#bold-button')).toHaveAttribute('aria-pressed', 'false')
  await ada.click('#stop-button')
  await bo.keyboard.type('!')

  // Di is quicker than her line.
  const line = await slowLine(classroom.presencePort, { delay: 100 })
  const connect = line.hold()
  const { page: di } = await openFor('Di', 'ZadorazuzUV', { ...room, presence: line.port }, id)
  await press(di, 200, 150)
  await di.keyboard.type('Ships')
  connect()
  for (const page of [bo, cy, di]) {
    await expect(board(page)).toHaveAccessibleName(/Waves roll!/)
    await expect(board(page)).toHaveAccessibleName(/Ships/)
  }
  line.close()
})

test('three children write notes on one board; who comes late sees its background and what is written', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'DedaroVarod', room)
  const ada = first.page
  await ada.keyboard.type('Paris')
  await ada.click('#background-image-button')
  await ada.click('#background-color-button')
  await ada.getByRole('button', { name: 'Light blue' }).click()
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'DedaroVarod', room, id)
  await expect(bo.locator('#canvas')).toHaveCSS('background-color', 'rgb(0, 160, 255)')
  await expect(board(bo)).toHaveAccessibleName('Paris')

  await press(ada, 200, 300)
  await press(bo, 950, 300)
  await Promise.all([ada.keyboard.type('Rome', { delay: 30 }), bo.keyboard.type('Oslo', { delay: 30 })])
  await ada.keyboard.press('Escape')
  await expect(board(bo)).toHaveAccessibleName(/Rome/)
  await expect(bo.locator('#textvalue')).toHaveValue('Oslo') // still being written
  await ada.click('#undo-button')
  await expect(board(bo)).not.toHaveAccessibleName(/Rome/)
  await ada.click('#redo-button')
  await ada.click('#delete-button')
  await press(ada, 950, 300) // comes back: Bo writes on it
  await expect(board(ada)).toHaveAccessibleName(/Oslo/)
  await bo.keyboard.type(' at sea')
  await bo.click('#stop-button')
  const { page: cy } = await openFor('Cy', 'DedaroVarod', room, id)
  for (const page of [ada, cy]) {
    await expect(board(page)).toHaveAccessibleName(/Rome/)
    await expect(board(page)).toHaveAccessibleName(/Oslo at sea/)
  }
  await expect(cy.locator('#canvas')).toHaveCSS('background-color', 'rgb(0, 160, 255)')
})

test('beside the ball of the hand, one finger moves a note and makes another', async ({ page }) => {
  await seat(page, child('Ada'))
  await page.goto('/activities/DedaroVarod.activity/index.html')
  await expect(board(page)).toHaveAccessibleName('My note')
  await page.keyboard.press('Escape') // she has written
  const touch = await page.context().newCDPSession(page)
  const send = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { id: number; x: number; y: number }[]
  ) => touch.send('Input.dispatchTouchEvent', { type, touchPoints })
  const hand = { id: 1, x: 1200, y: 750 }
  const finger = (x: number, y: number) => ({ id: 2, x, y })

  await send('touchStart', hand)
  await page.waitForTimeout(350) // as long as it takes to see that it only rests there
  await send('touchStart', hand, finger(640, 430))
  for (const x of [600, 500, 300]) await send('touchMove', hand, finger(x, 430))
  await send('touchEnd', finger(300, 430))
  await send('touchStart', hand, finger(640, 430)) // where it lay
  await send('touchEnd', finger(640, 430))
  await send('touchEnd', hand)
  await expect(board(page)).toHaveAccessibleName('My note, My note')
})
