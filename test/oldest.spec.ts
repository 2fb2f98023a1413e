import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

/** Takes away what the last browsers for Windows 7 lack: Firefox 115 and Chrome 109. */
function takeAway() {
  const parts: [object, string[]][] = [
    [Array.prototype, ['toReversed', 'toSorted', 'toSpliced', 'with']],
    [Element.prototype, ['ariaBusy', 'ariaExpanded', 'ariaLabel', 'ariaPressed']],
    [TextMetrics.prototype, ['fontBoundingBoxAscent', 'fontBoundingBoxDescent']],
    [Intl, ['Segmenter']],
  ]
  for (const [place, names] of parts) for (const name of names) Reflect.deleteProperty(place, name)
}

test('in the last browsers for Windows 7, a child finds her activities and plays', async ({ page }) => {
  await page.addInitScript(takeAway)
  await seat(page, child('Ada', { view: 1 }))
  await page.goto('/')
  await page.locator('.listview_activity[id="org.kestwold.Runzelgrim"]').click()
  await page.locator('#menu .play').click()
  await expect(page.locator('#field')).toHaveAccessibleName(/[A-Z]{2}/)

  const seen = await page.evaluate(() => {
    const list = ['c', 'a', 'b']
    const partsOf = (text: string, granularity: 'grapheme' | 'word') =>
      Array.from(new Intl.Segmenter('en', { granularity }).segment(text), ({ segment }) => segment)
    const button = Object.assign(document.createElement('button'), { ariaPressed: 'true', ariaLabel: null })
    const paper = document.createElement('canvas').getContext('2d')!
    paper.font = '100px sans-serif'
    const { fontBoundingBoxAscent: above, fontBoundingBoxDescent: below } = paper.measureText('a')
    return {
      lists: [list.toSorted(), list.toReversed(), list.toSpliced(1, 1), list.with(-1, 'd'), list],
      letters: partsOf('Ẹ́kọ́👩🏽‍🚀🇫🇷', 'grapheme'),
      words: partsOf('L’eau, 10 çà 日本', 'word'),
      button: button.outerHTML,
      isHigh: above > 70 && below > 10 && above + below < 150,
    }
  })
  expect(seen).toEqual({
    lists: [
      ['a', 'b', 'c'],
      ['b', 'a', 'c'],
      ['c', 'b'],
      ['c', 'a', 'd'],
      ['c', 'a', 'b'],
    ],
    letters: ['Ẹ́', 'k', 'ọ́', '👩🏽‍🚀', '🇫🇷'],
    words: ['L’eau', ',', ' ', '10', ' ', 'çà', ' ', '日', '本'],
    button: '<button aria-pressed="true"></button>',
    isHigh: true,
  })
})

test('an older tablet, which can’t reckon with colours, shows the buttons in the child’s own', async ({
  page,
}) => {
  await page.route('**/*.css', async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/\b(ok)?lch\(from /g, 'unknown(')
    await route.fulfill({ response, body })
  })
  await seat(page, child('Ada', { view: 1 }))
  await page.goto('/')
  await page.locator('.listview_activity[id="org.kestwold.Stopwatch"]').click()
  await expect(page.locator('.start').first()).toHaveCSS('background-color', 'rgb(0, 95, 228)')
  await expect(page.locator('html')).toHaveCSS('--on-accent', '#fff')
})
