/*
 * Runs the upload functions on a signed-in device against a running server, and checks both what
 * they answer and what the service holds afterwards. Before each test the service is reset, an
 * account with one child is created straight in its database, and a new device signs in and
 * fetches that child. Tests that need a fault set it through the control interface just before the
 * call it is meant for.
 */
import sharp from 'sharp'
import { beforeEach, describe, expect, test } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { defaultAvatars } from '@/../server/catalogue/offers.ts'
import { createPosts } from '@/../server/posts/create.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '@/../test/device.ts'
import { calls, control, server } from '@/../test/service.ts'
import type { AccountSubject } from '@/store'

let phone: Device
let uploads: ReturnType<typeof import('./useUploadMediaWithPresignedUrl').useUploadMediaWithPresignedUrl>
let photo: string
let timelineUid: string
let userUid: string
let subject: AccountSubject

/**
 * Searches the content as JSON text, so a match counts at whatever depth it stands.
 */
const edits = () => server.service.collected.filter(({ content }) => JSON.stringify(content).includes('change_avatar'))

beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  // The password is the one that `signIn` takes when none is given.
  userUid = createUser(db, { email: 'nora@brisvale.test', password: 'Brisvale2027' }).uid
  const mia = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2026-01-01T00:00:00Z' })
  timelineUid = mia.timelineUid
  phone = await newDevice(server)
  await signIn(phone, 'nora@brisvale.test')
  const [own] = (await phone.run(['subjects', 'getSubjectsPaginated'])) ?? []
  if (!own) throw new Error('There is no child')
  subject = own
  // Imported only after `newDevice`, which resets the modules: an import at the top of the file
  // would hold another store than the one the phone has signed in with.
  uploads = (await import('./useUploadMediaWithPresignedUrl')).useUploadMediaWithPresignedUrl()

  const paper = { width: 300, height: 300, channels: 3, background: 'salmon' } as const
  const content = new Uint8Array(await sharp({ create: paper }).jpeg().toBuffer())
  const { files } = await import('@/platform/files')
  photo = await files.keep(URL.createObjectURL(new Blob([content])), 'avatar.jpg')
})

const fileThere = async (address = '') => (await fetch(address)).ok

test('the own picture is a new file or one of the default avatars', async () => {
  const own = await uploads.uploadAndUpdateUserAvatar({ image: photo, mediaUid: 0 })
  expect(await fileThere(own?.location as string)).toBe(true)

  const [avatar] = defaultAvatars
  const chosen = await uploads.uploadAndUpdateUserAvatar({ image: '', mediaUid: avatar?.uid })
  // The key ties the answer to the chosen avatar, and not to the photo that was uploaded just
  // before.
  expect(chosen?.location).toContain(avatar?.key)
})

describe('the picture of a child', () => {
  test('arrives, and is told of once it has', async () => {
    const changed = await uploads.changeSubjectAvatar({ image: photo, subject })
    expect(await fileThere((changed as { file_path: string }).file_path)).toBe(true)
    // The message may be collected later than the answer comes, so this looks again until there is
    // one.
    await expect.poll(edits).toHaveLength(1)
  })

  test('arrives although the storage has a bad moment', async () => {
    // A 503 has to be overcome within the same call, whereas the 403 in the table below ends it
    // with undefined.
    await control('fail', { operation: 'PUT', status: 503 })
    expect(await uploads.changeSubjectAvatar({ image: photo, subject })).toHaveProperty('file_path')
  })

  // Each fault is a function, so that it is set inside its own test, after the reset, and not
  // while the table is built. Only the full storage is answered with a text.
  test.each([
    ['has no room', () => control('settings', { storageMb: 0 }), { error: 'You are out of memory limit!' }],
    ['is refused by the storage', () => control('fail', { operation: 'PUT', status: 403 }), undefined],
    ['is not registered', () => control('fail', { operation: 'updateMediaLinkV5', message: 'No' }), undefined],
  ])('that %s does not count as changed', async (_, refuse, answer) => {
    await refuse()
    expect(await uploads.changeSubjectAvatar({ image: photo, subject })).toEqual(answer)
    expect(edits()).toHaveLength(0)
  })
})

describe('a letter', () => {
  let id: string
  // Reads the row anew at each call, under the id that the latest `beforeEach` has set.
  const letter = () => server.service.db.get`SELECT type, content, caption, mediaUid FROM posts WHERE uid = ${id}`
  const change = { caption: 'New', location: '', date: '2026-02-02T10:00:00Z', type: 'journal' } as const

  beforeEach(() => {
    const post = {
      timelineUid,
      userUid,
      date: new Date(),
      type: 'journal',
      content: 'Dear Mia',
      tags: ['love'],
    } as const
    // The spread makes an ordinary array of the readonly tuple that `as const` gives.
    id = createPosts(server.service, [{ ...post, tags: [...post.tags] }])[0] as string
  })

  test('that gets a photo stays a letter, with its text and keywords', async () => {
    const file = { uri: photo, mimetype: 'jpg', original_filename: 'avatar.jpg', local_path: photo }
    expect(await uploads.uploadAndUpdatePhoto({ ...change, id, ...file })).toBeTruthy()
    // The change names neither text nor keywords, so both have to outlast it.
    expect(letter()).toMatchObject({ type: 'journal', content: 'Dear Mia', caption: 'New' })
    expect(server.service.db.all`SELECT * FROM tags WHERE about = ${id}`).toHaveLength(1)
  })

  test('without a new photo keeps the place of its file', async () => {
    expect(await uploads.uploadAndUpdatePhoto({ ...change, id })).toBe(true)
    expect(letter()).toMatchObject({ caption: 'New', mediaUid: null })
    expect(await calls()).not.toContain('bulkUpdateMediaLinksV2')
  })

  test('that is gone is not written anew', async () => {
    // Marked as deleted straight in the database, past the app, so the phone learns of it only
    // from the service. The refusal comes back as a text and is not thrown.
    server.service.db.run`UPDATE posts SET deletedAt = '2026-01-01' WHERE uid = ${id}`
    const answer = await uploads.uploadAndUpdatePhoto({ ...change, id, uri: photo, local_path: photo })
    expect(answer).toBe('This post does not exist anymore.')
  })
})
