/*
 * Checks against the test service that a child whose due date has passed stays expected through a
 * like and a new name, and is born once saveNameAndDay has sent that same day successfully.
 */
import { expect, test } from 'vitest'
import { newDevice, signIn } from '../../../../test/device.ts'
import { control, server } from '../../../../test/service.ts'

const days = (count: number) => new Date(Date.now() + count * 86_400_000).toISOString()

test('a late child is born when somebody saves the day, not when it gets its name or a like', async () => {
  await control('reset', { seed: 'family' })
  const phone = await newDevice(server)
  await signIn(phone, 'parent@brisvale.test')
  const { isExpectedOn } = await import('@/workflows/posts/shownPosts')
  const { saveNameAndDay } = await import('./saveSubject')
  const { db } = server.service
  // Midnight UTC five days ago, so the day is over but nobody has confirmed it.
  const birthday = `${days(-5).slice(0, 10)}T00:00:00Z`
  db.run`UPDATE subjects SET birthday = ${birthday} WHERE name = 'Peanut'`
  // The post is created 85 days before the day it carries, as for a child announced in advance.
  db.run`UPDATE posts SET date = ${birthday}, createdAt = ${days(-90)} WHERE type = 'birthday' AND content = 'Peanut'`

  const subjects = await phone.run(['subjects', 'getSubjectsPaginated'])
  const peanut = subjects?.find(({ name }) => name === 'Peanut')
  if (!peanut) throw new Error('The sample family is not complete')
  const { timelineId } = peanut
  await phone.run(['media', 'getAllPosts'], timelineId)
  const isExpected = () => isExpectedOn(timelineId)(phone.store.getState())

  const birth = phone.store.getState().media?.[timelineId]?.find(({ type }) => type === 'birthday')
  await phone.run(['media', 'likePost'], { postUid: birth?.id ?? '' })
  expect(await saveNameAndDay(peanut, { name: 'Nora' })).toBe(true)
  expect(isExpected()).toBe(true)

  // The day sent equals the stored one, so comparing them cannot show whether it arrived, and the
  // failed answer must give false. The failure is used up by that call; the next one succeeds.
  await control('fail', { operation: 'updateAccountSubjectV2', message: 'No' })
  expect(await saveNameAndDay(peanut, { birthday })).toBe(false)
  expect(await saveNameAndDay(peanut, { birthday })).toBe(true)
  expect(isExpected()).toBe(false)
})
