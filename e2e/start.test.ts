import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Journey, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

test('a first start shows the signed-out shell', async () => {
  const page = await journey.open()
  await page.getByText('Welcome').waitFor()
  expect(await page.title()).toBe('Brisvale')
})

test('the app speaks the language of its device', async () => {
  const page = await journey.open({ device: 'language:he' })
  await page.locator('html[lang=he]').waitFor({ state: 'attached' })
})
