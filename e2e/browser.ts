import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import chromium from '@sparticuz/chromium'
import { type Browser, chromium as driver } from 'playwright-core'

/** The browser named in CHROMIUM, else one on the PATH, else the one that comes with the project. */
async function executable() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of ['chromium', 'google-chrome', 'chromium-browser']) {
      const file = join(folder, name)
      try {
        accessSync(file, constants.X_OK)
        return file
      } catch {}
    }
  }
  return chromium.executablePath()
}

export async function launchBrowser(): Promise<Browser> {
  return driver.launch({
    executablePath: await executable(),
    args: [
      '--disable-quic',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
    ],
  })
}

/** It asks for little motion, so that no journey waits for any. */
export const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  locale: 'en-US',
  reducedMotion: 'reduce',
} as const

/** Unpacks the browser before several tests ask for it at the same moment. */
export async function setup() {
  await executable()
}
