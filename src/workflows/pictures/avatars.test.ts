/*
 * Changes the pictures of a user and of a child through a test device and a test server, then
 * looks at what is really stored there. Before each test the service is emptied and gets one user
 * with one child, so nothing carries over between tests. Those about the child also count
 * analytics events, because a change may be told of only after its file is stored and registered.
 */
import sharp from 'sharp'
import { beforeEach, describe, expect, test } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { defaultAvatars } from '@/../server/catalogue/offers.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'
import type { AccountSubject } from '@/store'

let phone: Device
let avatars: typeof import('./avatars')
let photo: string
let subject: AccountSubject

/**
 * Matches the `info` that changeSubjectAvatar logs. Changing the user's own picture logs no such
 * event.
 */
const edits = () => server.service.collected.filter(({ content }) => JSON.stringify(content).includes('change_avatar'))

beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  const { uid: userUid } = createUser(db, { email: 'nora@brisvale.test', password: 'Brisvale2027' })
  createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2026-01-01T00:00:00Z' })
  phone = await newDevice(server)
  await signIn(phone, 'nora@brisvale.test')
  const [own] = (await phone.run(['subjects', 'getSubjectsPaginated'])) ?? []
  if (!own) throw new Error('There is no child')
  subject = own
  avatars = await import('./avatars')

  const paper = { width: 300, height: 300, channels: 3, background: 'salmon' } as const
  const content = new Uint8Array(await sharp({ create: paper }).jpeg().toBuffer())
  const { files } = await import('@/platform/files')
  photo = await files.keep(URL.createObjectURL(new Blob([content])), 'avatar.jpg')
})

const fileThere = async (address = '') => (await fetch(address)).ok

test('the own picture is a new file or one of the default avatars', async () => {
  // A uid of 0 counts as none, so the photo is uploaded. The real uid below skips the upload,
  // which is why its image may be empty.
  const own = await avatars.uploadAndUpdateUserAvatar({ image: photo, mediaUid: 0 })
  expect(await fileThere(own?.location as string)).toBe(true)

  const [avatar] = defaultAvatars
  const chosen = await avatars.uploadAndUpdateUserAvatar({ image: '', mediaUid: avatar?.uid })
  expect(chosen?.location).toContain(avatar?.key)
})

describe('the picture of a child', () => {
  test('arrives, and is told of once it has', async () => {
    const changed = await avatars.changeSubjectAvatar({ image: photo, subject })
    expect(await fileThere((changed as { file_path: string }).file_path)).toBe(true)
    // changeSubjectAvatar does not wait for the event, so it can come in after the answer.
    await expect.poll(edits).toHaveLength(1)
  })

  // Both failures still leave one event: it is logged after storePicture has given an address,
  // however many attempts that took.
  test.each([
    ['the storage has a bad moment', { operation: 'PUT', status: 503 }],
    ['the answer to its registration gets lost', { operation: 'updateMediaLinkV5', drop: true }],
  ])('arrives although %s', async (_, failure) => {
    await control('fail', failure)
    expect(await avatars.changeSubjectAvatar({ image: photo, subject })).toHaveProperty('file_path')
    await expect.poll(edits).toHaveLength(1)
  })

  // Lack of room is already in the answer to the first request, and its words are passed on. The
  // other two break off within storePicture, which leaves undefined. All three return before the
  // event is logged.
  test.each([
    ['has no room', () => control('settings', { storageMb: 0 }), { error: 'You are out of memory limit!' }],
    ['is refused by the storage', () => control('fail', { operation: 'PUT', status: 403 }), undefined],
    ['is not registered', () => control('fail', { operation: 'updateMediaLinkV5', message: 'No' }), undefined],
  ])('that %s does not count as changed', async (_, refuse, answer) => {
    await refuse()
    expect(await avatars.changeSubjectAvatar({ image: photo, subject })).toEqual(answer)
    expect(edits()).toHaveLength(0)
  })
})
