import { mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import config from '../playwright.config.ts'
import { tone } from '../tools/sounds/tone.ts'
import { openFor, share } from './classmates.ts'
import { enter, expect, test } from './pages.ts'

const tuningFork = join(mkdtempSync(join(tmpdir(), 'tembrolin-')), 'a4.wav')
writeFileSync(tuningFork, tone(10, [440, 0.5]))
const { launchOptions } = config.use!
const heard = `--use-file-for-fake-audio-capture=${tuningFork}`
test.use({ launchOptions: { ...launchOptions, args: [...launchOptions!.args!, heard] } })

test('a steady tone stays as loud as it is, and Chart opens what was measured', async ({ page }) => {
  await enter(page, 'Ada')
  await page.goto('/activities/Measure.activity/index.html?a=org.kestwold.Measure&n=Measure')
  await page.click('#record-off-button')
  await page.waitForTimeout(4000) // a microphone that listens for speech fades a tone in this time
  await page.click('#record-on-button')
  await page.click('#export-button')
  await page.click('#csv-export')
  await expect(page.getByRole('status').last()).toContainText('The table is in your journal.')
  await page.click('#stop-button')

  await page.click('#journal-btn')
  const row = page.locator('.journal-row').filter({ hasText: 'Measurements by Ada.csv' })
  await row.locator('.activity-icon').first().click()
  const cells = page.locator('#csv-view td')
  await expect(cells.first()).toHaveText('1')
  const texts = await cells.allTextContents()
  const values = texts.filter((_, at) => at % 6 === 5)
  expect(values.length).toBeGreaterThan(30)
  // The mean of half a sine is 1 / π. A busy machine may lose some of it, but not all the time.
  expect(Math.max(...values.slice(-10).map(Number))).toBe(0.32)
})

/** What the others see too. */
const settings = (page: Page) =>
  page.evaluate(() => ({
    scale: document.getElementById('axisScale')!.textContent,
    edge: document.getElementById('triggeringEdgeSettings')!.textContent,
    note: document.querySelector('#notePalette [aria-pressed="true"]')!.id,
    tuning: document.querySelector<HTMLInputElement>('#tuning-freq')!.value,
  }))

test('children who measure together see the same', async ({ browser, address, classroom }) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Measure', room)
  const ada = first.page
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'Measure', room, id)
  await ada.click('#instrument-select-button')
  await ada.click('#violin_instrument')
  await ada.click('#tuning-palette-button')
  await ada.click('#tuning-line-off-button')
  for (const page of [ada, bo]) await expect(page.getByRole('img', { name: 'A4', exact: true })).toBeVisible()

  await bo.click('#note-select-button')
  await bo.click('#violin_note_A4')
  await bo.click('#settings-button')
  await bo.click('#triggering-edge-none-button')
  await bo.click('#zoom-button')
  await bo.click('#zoom-out-button')
  await expect.poll(() => settings(ada)).toEqual(await settings(bo))
  const { page: cleo } = await openFor('Cleo', 'Measure', room, id)
  await expect.poll(() => settings(cleo)).toEqual(await settings(bo))
  expect(await settings(cleo)).toMatchObject({ note: 'violin_note_A4', edge: 'On its way up' })
})
