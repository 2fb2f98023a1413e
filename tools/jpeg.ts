import { chromium } from '@playwright/test'
import { chromium as installed } from '../shell/chromium'

export interface JpegWriter {
  write(png: Buffer): Promise<Buffer>
  close(): Promise<void>
}

/** The browser writes JPEG files that every program reads; FFmpeg's confuse the writer of our PDF reports. */
export async function jpegWriter(quality = 0.85): Promise<JpegWriter> {
  const browser = await chromium.launch({ executablePath: installed() ?? undefined })
  const page = await browser.newPage()
  return {
    async write(png) {
      const source = `data:image/png;base64,${png.toString('base64')}`
      const address = await page.evaluate(
        async ([source, quality]) => {
          const picture = new Image()
          picture.src = source
          await picture.decode()
          const canvas = document.createElement('canvas')
          canvas.width = picture.width
          canvas.height = picture.height
          canvas.getContext('2d')!.drawImage(picture, 0, 0)
          return canvas.toDataURL('image/jpeg', quality)
        },
        [source, quality] as const,
      )
      return Buffer.from(address.split(',')[1]!, 'base64')
    },
    close: () => browser.close(),
  }
}
