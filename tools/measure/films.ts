/**
 * Films the page of Measure for its tour, while it hears a violin's A:
 *
 *   npx vite, then npx tsx tools/measure/films.ts http://localhost:5173
 */
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { chromium, type Page } from '@playwright/test'
import gifenc from 'gifenc'
import { chromium as installed } from '../../shell/chromium.ts'
import { tone } from '../sounds/tone.ts'

const folder = resolve(import.meta.dirname, '../../app/activities/Measure.activity/tutorial_gifs')
const address = process.argv[2]!
const [width, height] = [360, 225]
const delay = 300

/** A button to press, or a slider and where to pull it. */
type Step = string | [slider: string, value: number]

/** What is done before the film begins, and what it shows. */
const films: Record<string, { before?: Step[]; shown: Step[] }> = {
  time_freq_switch: { shown: ['#time-domain-button', '#freq-domain-button'] },
  zoom_settings: { before: ['#zoom-button'], shown: [30, 15, 50].map((to) => ['#zoomSlider', to]) },
  play_pause: { shown: ['#play-button', '#pause-button'] },
  amplitude: { before: ['#settings-button'], shown: [7, 4, 2, 10].map((to) => ['#ampSlider', to]) },
  waveform_invert: {
    before: ['#settings-button', '#triggering-edge-none-button'],
    shown: ['#invert-off-button', '#invert-on-button'],
  },
  triggering_edge: {
    before: ['#settings-button'],
    shown: [
      '#triggering-edge-none-button',
      '#triggering-edge-rising-button',
      '#triggering-edge-falling-button',
    ],
  },
  select_note: {
    before: ['#instrument-select-button', '#violin_instrument'],
    shown: ['#note-select-button', '#violin_note_A4', '#note-select-button', '#violin_note_all'],
  },
  show_harmonics: {
    before: ['#instrument-select-button', '#violin_instrument', '#tuning-palette-button'],
    shown: ['#harmonics-off-button', '#harmonics-on-button'],
  },
  show_tuning_line: {
    before: ['#instrument-select-button', '#violin_instrument', '#tuning-palette-button'],
    shown: ['#tuning-line-off-button', '#tuning-line-on-button'],
  },
}

const violin = join(mkdtempSync(join(tmpdir(), 'measure-')), 'violin.wav')
writeFileSync(violin, tone(10, [440, 0.2], [880, 0.15], [1320, 0.1], [1760, 0.05]))
const browser = await chromium.launch({
  executablePath: installed() ?? undefined,
  args: [
    '--use-fake-ui-for-media-stream',
    '--use-fake-device-for-media-stream',
    '--autoplay-policy=no-user-gesture-required',
    `--use-file-for-fake-audio-capture=${violin}`,
  ],
})
mkdirSync(folder, { recursive: true })
for (const [name, { before = [], shown }] of Object.entries(films)) {
  const page = await browser.newPage({ viewport: { width: 960, height: 600 } })
  await page.goto(`${address}/activities/Measure.activity/index.html?n=Measure`)
  await page.addStyleTag({ content: 'body * { color: transparent !important }' }) // for all languages
  await page.waitForTimeout(1500)
  for (const step of before) await act(page, step)
  const pictures: Uint8Array[] = []
  const film = async (count: number) => {
    for (let picture = 0; picture < count; picture++) {
      await page.waitForTimeout(200)
      pictures.push(await photograph(page))
    }
  }
  await film(3)
  for (const step of shown) {
    await act(page, step)
    await film(4)
  }
  writeFileSync(join(folder, `${name}_demo.gif`), gifOf(pictures))
  await page.close()
}
await browser.close()

/** Only what changes from one picture to the next is written: the rest is transparent. */
function gifOf(pictures: Uint8Array[]): Uint8Array {
  const gif = gifenc.GIFEncoder()
  const colours = gifenc.quantize(Uint8Array.from(pictures.flatMap((pixels) => [...pixels])), 31)
  const palette = [...colours, [0, 0, 0]]
  const transparentIndex = colours.length
  let last: Uint8Array | null = null
  for (const pixels of pictures) {
    const picture = gifenc.applyPalette(pixels, colours)
    const changes = picture.map((colour, at) => (colour === last?.[at] ? transparentIndex : colour))
    const options = { palette, delay, transparent: true, transparentIndex, dispose: 1 }
    gif.writeFrame(changes, width, height, options)
    last = picture
  }
  gif.finish()
  return gif.bytes()
}

/** A ring shows where the finger is. */
async function act(page: Page, step: Step) {
  const selector = typeof step === 'string' ? step : step[0]
  await page.locator(selector).evaluate(
    (element, value) => {
      const { left, top, width, height } = element.getBoundingClientRect()
      const input = element as HTMLInputElement
      const along =
        value === null ? 0.5 : (value - Number(input.min)) / (Number(input.max) - Number(input.min))
      const ring = document.getElementById('finger') ?? document.createElement('div')
      ring.id = 'finger'
      ring.style.cssText = `position: fixed; z-index: 999; pointer-events: none; width: 44px; height: 44px;
      margin: -28px; border: 6px solid orange; border-radius: 50%;
      left: ${left + along * width}px; top: ${top + height / 2}px`
      document.body.append(ring)
      if (value === null) return input.click()
      input.valueAsNumber = value
      input.dispatchEvent(new Event('input'))
    },
    typeof step === 'string' ? null : step[1],
  )
}

/** The page's own browser makes the picture smaller. */
async function photograph(page: Page): Promise<Uint8Array> {
  const large = (await page.screenshot()).toString('base64')
  const small = await page.evaluate(
    async ([large, width, height]) => {
      const picture = new Image()
      picture.src = `data:image/png;base64,${large}`
      await picture.decode()
      const context = new OffscreenCanvas(width, height).getContext('2d')!
      context.imageSmoothingQuality = 'high'
      context.drawImage(picture, 0, 0, width, height)
      return Array.from(context.getImageData(0, 0, width, height).data)
    },
    [large, width, height] as const,
  )
  return Uint8Array.from(small)
}
