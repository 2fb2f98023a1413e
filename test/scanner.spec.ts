import { enter, expect, test } from './pages.ts'

/** "http://school.example" as a QR code of 25 rows. */
const code =
  'jvclb a770h el93x ejae5 ejy3h a6g5d jvfy7 buo cg787 jeq0u 58iax d9e7 buf6p ckqhe fuzrz es7f9 dwsmu 22he jv5nd a6qdv ekgsb ekoa3 ej06v a5xrr jw3k9'
const rows = code.split(' ').map((row) => [...parseInt(row, 36).toString(2).padStart(25, '0')].map(Number))

test('a phone reads the address of its server from a QR code', async ({ page }) => {
  // One camera looks at a white wall, the other one at the code.
  await page.addInitScript((rows) => {
    navigator.mediaDevices.getUserMedia = async (asked) => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 320, height: 240 })
      const context = canvas.getContext('2d')!
      const codeInView = (asked!.video as MediaTrackConstraints).facingMode === 'user'
      setInterval(() => {
        context.fillStyle = '#fff'
        context.fillRect(0, 0, 320, 240)
        context.fillStyle = '#000'
        if (!codeInView) return
        rows.forEach((row, y) =>
          row.forEach((dark, x) => dark && context.fillRect(60 + x * 8, 20 + y * 8, 8, 8)),
        )
      }, 50)
      return canvas.captureStream()
    }
  }, rows)

  await enter(page, 'Mia')
  const scan = () =>
    new Promise<string>((resolve) => void window.tembrolin.modules.qrcode.scanQRCode(resolve))
  const read = page.evaluate(scan)
  await page.click('#qrswitchbutton')
  expect(await read).toBe('http://school.example')
  await expect(page.locator('#qrclosebutton')).toBeHidden()
  await expect(page.locator('body > video')).toHaveCount(0)
  await expect(page.locator('#buddy')).toBeVisible()
})
