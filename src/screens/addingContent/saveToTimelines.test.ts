import { expect, test } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'

test('new photos are not hidden by a filter', async () => {
  const [ada] = await newFamily()
  const phone = await parentsPhone()
  const { saveToTimelines } = await import('./saveToTimelines')
  phone.StateHelper.setIn(['filterTimeline'], { keywords: 'sea' })
  expect(await saveToTimelines(await phone.pick(2, [ada]))).toHaveLength(2)
  expect(phone.store.getState().filterTimeline).toBe(null)
})
