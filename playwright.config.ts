import { defineConfig } from '@playwright/test'
import { chromium } from './shell/chromium.ts'

export default defineConfig({
  testDir: 'test',
  fullyParallel: true,
  workers: '75%',
  timeout: 120_000,
  expect: { timeout: 15_000 },
  // A busy machine may miss a moment; what fails twice is a fault. The report names both.
  retries: process.env.CI ? 1 : 0,
  forbidOnly: !!process.env.CI,
  reporter: [['list']],
  outputDir: 'test-results',
  use: {
    viewport: { width: 1280, height: 800 },
    // A film of every journey would cost a third of its time.
    trace: { mode: 'retain-on-failure', screenshots: false },
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: chromium() ?? undefined,
      args: [
        '--use-fake-ui-for-media-stream',
        '--use-fake-device-for-media-stream',
        '--autoplay-policy=no-user-gesture-required',
        '--disable-background-networking',
      ],
    },
  },
})
