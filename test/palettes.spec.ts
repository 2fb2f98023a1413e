import type { Page } from '@playwright/test'
import { child } from './child.ts'
import { expect, test } from './library/trial.ts'

/** Two palettes on the toolbar; the page notes what they raise. */
const withPalettes = (page: Page) =>
  page.evaluate(() => {
    const { ChoicePalette } = window.library
    const raised: unknown[] = []
    const palettes = ['activity', 'network'].map((name) => {
      const button = document.getElementById(`${name}-button`)!
      const items = [
        { id: `${name}-small`, value: 1, label: 'Small' },
        { id: `${name}-large`, value: 2, label: 'Large' },
      ]
      const palette = new ChoicePalette(button, null, { id: `${name}-sizes`, event: 'size', items })
      palette.addEventListener('size', (event) => {
        const { detail, value } = event as CustomEvent & { value: number }
        raised.push([detail.value, value])
      })
      return palette
    })
    Object.assign(window, { palettes, raised })
  })

test('one palette is open at a time, until something else is pressed', async ({ open }) => {
  const page = await open()
  await withPalettes(page)
  const sizes = page.locator('#activity-sizes')
  const others = page.locator('#network-sizes')

  await page.click('#activity-button')
  await expect(sizes).toBeVisible()
  await page.click('#network-button')
  await expect(sizes).toBeHidden()
  await expect(others).toBeVisible()
  await page.mouse.click(700, 500)
  await expect(others).toBeHidden()

  await page.click('#activity-button')
  await page.click('#activity-large')
  await expect(sizes).toBeHidden()
  expect(await page.evaluate(() => (window as unknown as { raised: unknown }).raised)).toEqual([[2, 2]])

  // Tours and page code find the parts of a closed palette: it keeps its place.
  expect(await sizes.evaluate((element) => element.getClientRects().length)).toBe(1)
})

test('who has opened a palette with the mouse types into it at once', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => window.library.setup())
  await page.click('#activity-button')
  await page.keyboard.type('My town')
  await expect(page.locator('#title')).toHaveValue('My town')
})

test('the network palette speaks the language of the child, made before the texts or after', async ({
  open,
}) => {
  const page = await open({}, child('Ada', { language: 'fr' }))
  const headings = await page.evaluate(() => {
    const make = () => new window.library.PresencePalette(document.getElementById('network-button')!)
    make()
    window.dispatchEvent(new Event('localized'))
    make()
    return [...document.querySelectorAll('.network-text')].map(({ textContent }) => textContent)
  })
  expect(headings).toEqual(['Privée', 'Privée'])
})

test('a tour leaves out what isn’t there', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => {
    document.getElementById('network-button')!.style.display = 'none'
    document.getElementById('activity-button')!.hidden = true
  })
  const title = page.locator('.driver-popover-title')
  const next = page.locator('.driver-popover-next-btn')

  for (const [options, titles] of [
    [{}, ['middle', '#activity-button', '#stop-button']],
    [{ drop: 'unseen' }, ['middle', '#stop-button']],
    [{ keepMissing: true }, ['middle', '#activity-button', '#nothing', '#stop-button']],
  ] as const) {
    await page.evaluate((options) => {
      const elements = ['', '#activity-button', '#network-button', '#nothing', '#stop-button']
      const steps = elements.map((element) => ({
        element: element || undefined,
        title: element || 'middle',
      }))
      window.library.startTour(steps, options)
    }, options)
    for (const [index, step] of titles.entries()) {
      if (index > 0) await next.dispatchEvent('click') // the page has no styles
      await expect(title).toHaveText(step)
    }
    await expect(next).toBeDisabled()
  }
})

test('what a step has opened closes with the tour too', async ({ open }) => {
  const page = await open()
  await page.evaluate(() => {
    const hide = () => document.body.append('closed ')
    const tour = window.library.startTour([
      { title: 'One', onHide: hide },
      { title: 'Two', onHide: hide },
    ])
    window.addEventListener('keyup', () => tour.end(), { once: true })
  })
  await page.locator('.driver-popover-next-btn').dispatchEvent('click')
  await expect(page.locator('.driver-popover-title')).toHaveText('Two')
  await page.keyboard.press('a')
  await expect(page.getByText('closed closed')).toBeVisible()
})
