import { mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import config from '../playwright.config.ts'
import { openFor, share } from './classmates.ts'
import { enter, expect, test } from './pages.ts'

const rate = 48_000

/** Ten seconds of a tuning fork, half as loud as can be. */
function tuningFork(): string {
  const sound = Buffer.alloc(44 + 20 * rate)
  sound.write('RIFF')
  sound.writeUInt32LE(sound.length - 8, 4)
  sound.write('WAVEfmt ', 8)
  sound.writeUInt32LE(16, 16)
  for (const at of [20, 22]) sound.writeUInt16LE(1, at) // plain numbers, one channel
  sound.writeUInt32LE(rate, 24)
  sound.writeUInt32LE(2 * rate, 28)
  sound.writeUInt16LE(2, 32)
  sound.writeUInt16LE(16, 34)
  sound.write('data', 36)
  sound.writeUInt32LE(sound.length - 44, 40)
  for (let at = 0; at < 10 * rate; at++) {
    sound.writeInt16LE(Math.round(16_384 * Math.sin((2 * Math.PI * 440 * at) / rate)), 44 + 2 * at)
  }
  const path = join(mkdtempSync(join(tmpdir(), 'tembrolin-')), 'a4.wav')
  writeFileSync(path, sound)
  return path
}

const { launchOptions } = config.use!
const heard = `--use-file-for-fake-audio-capture=${tuningFork()}`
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
  expect(new Set(values)).toEqual(new Set(['0.32'])) // the mean of half a sine: 1 / π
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
