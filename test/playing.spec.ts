import type { Page } from '@playwright/test'
import { tone } from '../tools/sounds/tone.ts'
import { expect, test } from './library/trial.ts'

const look = 'app/lib/vorla-web/graphics/css/vorla-96dpi.css'

/** The activity's area with a canvas in it: a diagonal from corner to corner. */
async function withSurface(page: Page) {
  await page.addStyleTag({ content: ':root { --toolbar-height: 55px } body { margin: 0; height: 100vh }' })
  await page.addStyleTag({ path: look })
  await page.evaluate(() => {
    document.body.insertAdjacentHTML('beforeend', '<main id="canvas"><canvas></canvas></main>')
    const { drawingSurface } = window.library
    const surface = drawingSurface(document.querySelector('canvas')!, ({ context, width, height }) => {
      context.lineWidth = 10
      context.moveTo(0, 0)
      context.lineTo(width, height)
      context.stroke()
    })
    Object.assign(window, { surface })
  })
}

test.describe('on a fine screen', () => {
  test.use({ deviceScaleFactor: 1.5 })

  test('a surface fills its place, sharp, and draws anew after a resize', async ({ open }) => {
    const page = await open()
    await withSurface(page)
    const seen = () =>
      page.evaluate(() => {
        const canvas = document.querySelector('canvas')!
        const { width, height } = canvas
        const corner = canvas.getContext('2d')!.getImageData(width - 3, height - 3, 1, 1).data[3]
        return { width, height, corner }
      })
    await expect.poll(seen).toEqual({ width: 1920, height: 1118, corner: 255 })
    await page.setViewportSize({ width: 390, height: 845 })
    await expect.poll(seen).toEqual({ width: 585, height: 1185, corner: 255 })
  })
})

test('one pointer is followed to its release, and a press that closes a palette is no stroke', async ({
  open,
}) => {
  const page = await open()
  await withSurface(page)
  await page.evaluate(() => {
    const { ChoicePalette, followPointer } = window.library
    const notes: string[] = []
    followPointer(document.querySelector('canvas')!, {
      press: ({ x, y }) => notes.push(`press ${x} ${y}`),
      drag: ({ x, y }) => notes.push(`drag ${x} ${y}`),
      release: ({ x, y }, cancelled) => notes.push(`${cancelled ? 'cancelled' : 'release'} ${x} ${y}`),
    })
    new ChoicePalette(document.getElementById('network-button')!, null, { event: 'size', items: [] })
    Object.assign(window, { notes })
  })
  const notes = () => page.evaluate(() => (window as unknown as { notes: string[] }).notes.splice(0))

  await page.mouse.move(700, 255)
  await page.mouse.down()
  await page.mouse.move(710, 20) // above the surface
  await page.mouse.up()
  expect(await notes()).toEqual(['press 700 200', 'drag 710 -35', 'release 710 -35'])

  await page.click('#network-button')
  await page.mouse.click(700, 255)
  expect(await notes()).toEqual([])
  await page.click('#network-button')
  await page.mouse.move(700, 255)
  await page.mouse.down()
  await page.mouse.move(720, 255)
  await page.mouse.up()
  expect(await notes()).toEqual(['press 700 200', 'drag 720 200', 'release 720 200'])

  const touch = await page.context().newCDPSession(page)
  const send = (
    type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel',
    ...touchPoints: { x: number; y: number; id?: number }[]
  ) => touch.send('Input.dispatchTouchEvent', { type, touchPoints })
  await send('touchStart', { x: 600, y: 255 })
  await send('touchMove', { x: 620, y: 255 })
  await send('touchCancel')
  expect(await notes()).toEqual(['press 600 200', 'drag 620 200', 'cancelled 620 200'])

  const [thumb, finger] = [
    { x: 100, y: 655, id: 1 },
    { x: 600, y: 255, id: 2 },
  ]
  await send('touchStart', thumb)
  await page.waitForTimeout(350) // as long as it takes to see that it only rests there
  await send('touchStart', thumb, finger)
  await send('touchMove', thumb, { ...finger, x: 620 })
  await page.waitForTimeout(350)
  await send('touchStart', thumb, { ...finger, x: 620 }, { x: 700, y: 400, id: 3 })
  await send('touchEnd')
  expect(await notes()).toEqual([
    'press 100 600',
    'cancelled 100 600',
    'press 600 200',
    'drag 620 200',
    'release 620 200',
  ])
})

test.describe('with a finger', () => {
  test.use({ hasTouch: true })

  test('a tap right after a swift stroke counts, and a swipe moves what may be pushed aside', async ({
    open,
  }) => {
    const page = await open()
    await withSurface(page)
    await page.evaluate(() => {
      window.library.followPointer(document.querySelector('canvas')!, {
        press() {},
        release: (_, cancelled) => (document.title = cancelled ? 'swipe' : 'stroke'),
      })
      document.body.insertAdjacentHTML(
        'beforeend',
        '<input type="checkbox" style="position: fixed; top: 9px">',
      )
    })
    const touch = await page.context().newCDPSession(page)
    const send = (
      type: 'touchStart' | 'touchMove' | 'touchEnd',
      ...touchPoints: { x: number; y: number }[]
    ) => touch.send('Input.dispatchTouchEvent', { type, touchPoints })
    const stroke = async () => {
      await send('touchStart', { x: 900, y: 500 })
      for (let x = 850; x > 300; x -= 50) await send('touchMove', { x, y: 500 })
      await send('touchEnd')
    }
    await stroke()
    await page.tap('input')
    await expect(page.locator('input')).toBeChecked()
    await expect(page).toHaveTitle('stroke')

    await page.evaluate(() => (document.querySelector('canvas')!.style.touchAction = 'pan-x'))
    await stroke()
    await expect(page).toHaveTitle('swipe')
  })

  test('quick taps press only what lay there first, however many', async ({ open }) => {
    const page = await open()
    await page.evaluate(() => {
      window.library.setup()
      for (const name of ['below', 'above']) {
        const button = Object.assign(document.createElement('button'), { textContent: name })
        button.style.cssText = 'position: fixed; left: 300px; top: 300px; width: 90px; height: 90px'
        button.onclick = () => {
          document.title = name
          button.remove()
        }
        document.body.append(button)
      }
    })
    const touch = await page.context().newCDPSession(page)
    const began = Date.now() / 1000
    const tap = async (seconds: number) => {
      const timestamp = began + seconds
      const finger = { x: 340, y: 340 }
      await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger], timestamp })
      await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
    }
    for (let taps = 0; taps < 6; taps++) await tap(taps / 10)
    await expect(page).toHaveTitle('above')
    await tap(1)
    await expect(page).toHaveTitle('below')
  })

  test('beside the ball of the hand, two quick thumbs press two buttons', async ({ open }) => {
    const page = await open()
    await page.evaluate(() => {
      window.library.setup()
      for (const name of ['1', '2', '3']) {
        const button = Object.assign(document.createElement('button'), { textContent: name })
        button.style.cssText = `position: fixed; left: ${name}00px; top: 300px; width: 90px; height: 90px`
        button.onclick = () => (document.title += name)
        document.body.append(button)
      }
    })
    const touch = await page.context().newCDPSession(page)
    const began = Date.now() / 1000
    const send = (type: 'touchStart' | 'touchEnd', seconds: number, ...fingers: number[]) =>
      touch.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: fingers.map((id) => ({ x: id * 100 + 40, y: 340, id })),
        timestamp: began + seconds,
      })
    await send('touchStart', 0, 3)
    await send('touchStart', 1, 3, 1)
    await send('touchStart', 1.1, 3, 1, 2)
    await send('touchEnd', 1.2, 1)
    await send('touchEnd', 1.3, 3)
    await send('touchEnd', 1.4)
    await expect(page).toHaveTitle(/12$/)
  })

  /** Rests on the edge of an element until the browser has seen that it stays. */
  async function restOn(page: Page, element: string) {
    const { x, y } = (await page.locator(element).boundingBox())!
    const touch = await page.context().newCDPSession(page)
    await touch.send('Emulation.setEmitTouchEventsForMouse', { enabled: true })
    const send = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', way = 0) =>
      touch.send('Input.emulateTouchFromMouseEvent', {
        type,
        x: Math.ceil(x) + 2 + way,
        y: Math.ceil(y) + 2,
        button: 'left',
      })
    const held = page.evaluate(() => new Promise((done) => addEventListener('contextmenu', done)))
    await send('mousePressed')
    await held
    return send
  }

  test('a slow press counts, but not when the finger moves away', async ({ open }) => {
    const page = await open()
    await page.evaluate(() => window.library.setup())
    const palette = page.locator('#activity-palette')
    for (const way of [20, 5]) {
      const send = await restOn(page, '#activity-button')
      await send('mouseMoved', way)
      await expect(palette).toBeHidden()
      await send('mouseReleased', way)
    }
    await expect(palette).toBeVisible()
  })

  test('a slow press on a player’s first button plays, and the next one stops', async ({ open }) => {
    const page = await open()
    await page.evaluate(
      (sound) => {
        window.library.setup()
        document.body.append(window.library.mediumElement('audio', sound))
      },
      `data:audio/wav;base64,${tone(20, [440, 0.5]).toString('base64')}`,
    )
    for (const paused of [false, true]) {
      const send = await restOn(page, 'audio')
      await send('mouseReleased')
      await expect(page.locator('audio')).toHaveJSProperty('paused', paused)
    }
  })
})

test('a loop rests while a tour runs; keys belong to a field, a palette or a box while they are open', async ({
  open,
}) => {
  const page = await open()
  await page.evaluate(() => {
    const { ChoicePalette, followKeys, frameLoop } = window.library
    const game = { pictures: 0, behind: 0, jumps: 0 }
    frameLoop(() => game.pictures++).start()
    frameLoop(() => game.behind++, { duringTour: true }).start()
    const keys = followKeys({ ArrowLeft: 'left', a: 'left', ' ': 'jump' }, (action) => {
      if (action === 'jump') game.jumps++
    })
    document.body.insertAdjacentHTML('beforeend', '<input /><button id="play">Play</button>')
    document.getElementById('play')!.onclick = () => (game.jumps += 100)
    new ChoicePalette(document.getElementById('network-button')!, null, { event: 'size', items: [] })
    Object.assign(window, { game, keys })
  })
  interface Game {
    game: { pictures: number; behind: number; jumps: number }
    keys: { held(action: string): boolean }
  }
  const game = () => page.evaluate(() => ({ ...(window as unknown as Game).game }))
  const left = () => page.evaluate(() => (window as unknown as Game).keys.held('left'))
  const { keyboard } = page

  await keyboard.down('a')
  await keyboard.down('Shift')
  expect(await left()).toBe(true)
  await keyboard.up('A')
  await keyboard.up('Shift')
  expect(await left()).toBe(false)

  await page.click('#play')
  await keyboard.press(' ')
  expect((await game()).jumps).toBe(101)
  await page.locator('input').focus()
  await keyboard.press('Tab')
  await keyboard.press(' ')
  expect((await game()).jumps).toBe(201)
  await keyboard.press('a') // she plays on
  await keyboard.press(' ')
  expect((await game()).jumps).toBe(202)

  await page.click('input')
  await keyboard.press(' ')
  await expect(page.locator('input')).toHaveValue(' ')
  await page.locator('input').blur()
  await page.click('#network-button')
  await keyboard.press(' ')
  await keyboard.press('Escape')
  expect((await game()).jumps).toBe(202)

  await page.evaluate(() => void window.library.startTour([{ intro: 'Look' }]))
  await expect(page.locator('.driver-popover')).toBeVisible()
  const before = await game()
  await expect.poll(async () => (await game()).behind).toBeGreaterThan(before.behind + 5)
  expect((await game()).pictures).toBe(before.pictures)
  await keyboard.press('Escape')
  await expect.poll(async () => (await game()).pictures).toBeGreaterThan(before.pictures)
})

test('quick sounds play at once and over each other, and a missing one is only silent', async ({ open }) => {
  const page = await open()
  await page.route('**/tone.wav', (route) =>
    route.fulfill({ contentType: 'audio/wav', body: tone(2, [440, 0.5]) }),
  )
  await page.route('**/missing.mp3', (route) => route.fulfill({ status: 404 }))
  const heard = await page.evaluate(async () => {
    // What goes to the loudspeaker goes through here, too.
    const ears: AnalyserNode[] = []
    const connect = GainNode.prototype.connect as (to: AudioNode) => AudioNode
    Object.assign(GainNode.prototype, {
      connect(this: GainNode, to: AudioNode) {
        const ear = new AnalyserNode(this.context, { fftSize: 2048 })
        ears.push(ear)
        connect.call(this, ear)
        return connect.call(this, to)
      },
    })
    const waves = (ear: AnalyserNode) => {
      const samples = new Float32Array(2048)
      ear.getFloatTimeDomainData(samples)
      const rises = samples.filter((sample, index) => index > 0 && samples[index - 1]! < 0 && sample >= 0)
      return { pitch: (rises.length * ear.context.sampleRate) / 2048, peak: Math.max(...samples) }
    }
    const sounds = window.library.quickSounds('tone.wav', 'missing.mp3')
    await sounds.load('tone.wav', 'missing.mp3')
    sounds.play('missing.mp3')
    sounds.play('tone.wav')
    while (ears.length === 0) await new Promise(requestAnimationFrame)
    sounds.play('tone.wav', { semitones: 12, loudness: 0.5 })
    const atOnce = ears.length
    await new Promise((resolve) => setTimeout(resolve, 200))
    const playing = ears.map(waves)
    sounds.hush()
    await new Promise((resolve) => setTimeout(resolve, 200))
    return { atOnce, playing, after: ears.map(waves).map(({ peak }) => peak) }
  })
  expect(heard.atOnce).toBe(2)
  const [low, high] = heard.playing
  expect(Math.abs(low!.pitch - 440)).toBeLessThan(30)
  expect(Math.abs(high!.pitch - 880)).toBeLessThan(30)
  expect(high!.peak / low!.peak).toBeCloseTo(0.5, 1)
  expect(heard.after).toEqual([0, 0])
})
