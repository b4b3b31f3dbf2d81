/*
 * Runs the saving of a subject's picture against a test service, with a switch of subject while
 * the change is still under way.
 */
import { expect, test } from 'vitest'
import { newDevice, signIn } from '../../../test/device.ts'
import { control, server } from '../../../test/service.ts'

test('a picture that arrives after a switch is not shown for somebody else', async () => {
  await control('reset', { seed: 'family' })
  const phone = await newDevice(server)
  await signIn(phone, 'parent@brisvale.test')
  const { saveSubjectPicture } = await import('./subjectPicture')
  await phone.run(['media', 'getDefaultAvatars'])
  // No answer becomes an empty list, so the check below stops the test with a clear message.
  const [mia, other] = (await phone.run(['subjects', 'getSubjectsPaginated'])) ?? []
  const avatar = phone.store.getState().defaultAvatars?.[3]
  if (!mia || !other || !avatar) throw new Error('The sample family is not complete')
  const show = ({ timelineId }: typeof mia) => phone.run(['subjects', 'switchToTimeline'], { timelineId })

  await show(mia)
  // Not awaited yet: the switch to the other subject has to start before this change is finished.
  const change = saveSubjectPicture(mia, { image: '', id: avatar.id })
  await show(other)
  await change
  const { accountSubjects, avatar: shown } = phone.store.getState()
  expect(accountSubjects.find(({ uid }) => uid === mia.uid)?.originalFilePath).toBe(avatar.file_path)
  expect(shown.file_path).toBe(other.originalFilePath)

  // The counterpart: for the subject on screen, the shown picture does change.
  await saveSubjectPicture(other, { image: '', id: avatar.id })
  expect(phone.store.getState().avatar.file_path).toBe(avatar.file_path)
})
