import { expect, test } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'

test('new photos are not hidden by a filter, and marked for every child to whom they were added', async () => {
  const [ada, ben] = await newFamily()
  const phone = await parentsPhone()
  const { saveToTimelines } = await import('./saveToTimelines')
  phone.StateHelper.setIn(['filterTimeline'], { keywords: 'sea' })
  expect(await saveToTimelines(await phone.pick(2, [ada, ben]))).toHaveLength(2)
  expect(phone.store.getState().filterTimeline).toBe(null)
  await expect.poll(() => phone.store.getState().originalFileNames).toHaveProperty(ben)
})
