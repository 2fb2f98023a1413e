import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

test('the camera at the back reads a code, and then its light goes out', async ({ page }) => {
  await seat(page, child('Mia'))
  await page.goto('/activities/QRCode.activity/index.html?a=org.kestwold.QRCode')
  const text = page.locator('#user-text')
  await expect(text).toHaveValue('Mia')

  // The camera looks at the code that was on the page.
  const light = await page.evaluateHandle(async () => {
    const code = document.querySelector<HTMLImageElement>('#qr-code img')!.cloneNode() as HTMLImageElement
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 })
    setInterval(() => canvas.getContext('2d')!.drawImage(code, 100, 20, 440, 440), 50)
    const stream = canvas.captureStream()
    const names = ['Front Camera', 'Back Camera', 'Microphone at the back']
    navigator.mediaDevices.enumerateDevices = async () =>
      names.map((label) => {
        const kind = label.endsWith('Camera') ? 'videoinput' : 'audioinput'
        return { kind, label, deviceId: label } as MediaDeviceInfo
      })
    navigator.mediaDevices.getUserMedia = async (asked) => {
      const { deviceId } = asked!.video as { deviceId: { exact: string } }
      return deviceId.exact === 'Back Camera' ? stream : new MediaStream()
    }
    return stream.getTracks()[0]!
  })
  await text.fill('Something else')
  await page.click('#photo-button')
  await expect(text).toHaveValue('Mia')
  await expect(page.locator('#qr-code')).toBeVisible()
  expect(await light.evaluate((track) => track.readyState)).toBe('ended')
})
