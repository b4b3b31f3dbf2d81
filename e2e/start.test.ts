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
