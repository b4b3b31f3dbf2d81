import { join } from 'node:path'
import type { Browser, BrowserContextOptions, Page } from 'playwright-core'
import { onTestFinished } from 'vitest'
import { seeds } from '../server/seed/index.ts'
import { type RunningServer, startServer } from '../server/server.ts'
import type { PushData } from '../src/platform/services/pushData.ts'
import { launchBrowser, phone } from './browser.ts'

/** `device` answers for the phone's capabilities. */
type PhoneOptions = BrowserContextOptions & { device?: string; path?: string }

export interface Journey {
  server: RunningServer
  browser: Browser
  control(name: string, body?: object): Promise<any>
  /** A phone with an empty storage, at the app's first page. It is gone with its test, or it would slow the next ones. */
  open(options?: PhoneOptions): Promise<Page>
  /** A phone on which a parent of the sample family has signed in, or whoever is named. */
  enter(options?: PhoneOptions & { email?: string }): Promise<Page>
  end(): Promise<void>
}

/** A server with the exported app and the sample family, and a browser to travel with. */
export async function startJourney(seed: keyof typeof seeds = 'family'): Promise<Journey> {
  const server = await startServer({ app: join(import.meta.dirname, '../dist'), control: true })
  await seeds[seed](server.service)
  const browser = await launchBrowser()

  const journey: Journey = {
    server,
    browser,
    async control(name, body) {
      const response = await fetch(`${server.url}/control/${name}`, {
        method: body ? 'POST' : 'GET',
        body: body && JSON.stringify(body),
      })
      return response.json()
    },
    async open({ device, path = '/', ...options } = {}) {
      const context = await browser.newContext({ ...phone, ...options })
      if (process.env.VITEST) onTestFinished(() => context.close()) // measurements open phones, too
      const page = await context.newPage()
      page.on('pageerror', (error) => console.error(error))
      await page.goto(`${server.url}${path}${device ? `?device=${device}` : ''}`)
      return page
    },
    async enter({ email = 'parent@brisvale.test', ...options } = {}) {
      const page = await journey.open({ device: photosAndNotifications, ...options })
      await signIn(page, email)
      return page
    },
    async end() {
      await browser.close()
      await server.close()
    },
  }
  return journey
}

/** What most journeys were allowed on their phone. */
export const photosAndNotifications = 'photos:granted,notifications:granted'

export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click()

/** Puts away what the app has just said, or asks. */
export const closeMessage = (page: Page) =>
  page.getByRole('dialog').last().getByRole('button', { name: 'Close' }).click()

/** Presses the button of the camera, once that is open. */
export const takePhoto = (page: Page) => page.getByRole('dialog', { name: 'Camera' }).getByLabel('Take photo').click()

/** Signs in one of the sample family on the first screen. */
export async function signIn(page: Page, email: string) {
  await fillSignIn(page, email)
  await page.keyboard.press('Enter')
  await page.getByRole('tab').first().waitFor()
}

/** All of it but the last press. */
export async function fillSignIn(page: Page, email: string) {
  await page.getByText('Log in').click()
  await page.getByText('Continue with email').click()
  await page.getByPlaceholder('Email', { exact: true }).fill(email)
  await page.getByPlaceholder('Password', { exact: true }).fill('Brisvale2027')
}

/** Taps on a notification that the system shows. */
export async function openNotification(page: Page, data: PushData) {
  const context = page.context()
  const worker = context.serviceWorkers()[0] ?? (await context.waitForEvent('serviceworker'))
  await worker.evaluate((opened) => (globalThis as any).bringToFront(opened), data).catch(() => {}) // nobody clicked
}

/** Turns to another app, and back. */
export const leaveAndComeBack = (page: Page) =>
  page.evaluate(() => {
    for (const value of [true, false]) {
      Object.defineProperty(document, 'hidden', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })
