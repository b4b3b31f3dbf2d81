/*
 * Creates children and changes their pictures on a test device, against a test service whose
 * database can be read directly. A test first uses `control` to arrange failures, lost answers or
 * storage limits, then runs a workflow on `phone` and compares its answer, the store and the rows
 * on the server. Before each test the service is reset and its subjects are removed, so the number
 * of rows tells whether a child was created twice.
 */
import sharp from 'sharp'
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { calls, control, server } from '../../../test/service.ts'

let phone: Device
let photo: Blob

beforeAll(async () => {
  photo = new Blob([
    new Uint8Array(
      await sharp({ create: { ...size, background: 'salmon' } })
        .jpeg()
        .toBuffer(),
    ),
  ])
})

/**
 * Read only when the hook above runs, which is after the whole module has loaded, so it may stand
 * below it.
 */
const size = { width: 300, height: 300, channels: 3 } as const

beforeEach(async () => {
  await control('reset', { seed: 'family' })
  // The subjects go before the device signs in, so that the first row and every count concern only
  // children that the test itself creates.
  server.service.db.run`DELETE FROM subjects`
  phone = await newDevice(server)
  await signIn(phone, 'parent@brisvale.test')
})

/**
 * Half past eleven in the evening of 5 March, as months count from 0. West of Greenwich this
 * moment is already 6 March in UTC, so a plain conversion would store the wrong day.
 */
const mia = { name: 'Mia', type: 'child', birthday: new Date(2024, 2, 5, 23, 30) } as const
const subjectsOnServer = () => server.service.db.all`SELECT * FROM subjects ORDER BY createdAt`

const keepPhoto = async () => {
  const { files } = await import('@/platform/files')
  return files.keep(URL.createObjectURL(photo), 'mia.jpg')
}

test('a new child is on screen with everything that belongs to it', async () => {
  // Leftovers of another subject and of a group, which `asCurrentSubject` has to overwrite. An own
  // child has no `ownerName`, so the text for `ownCommentName` takes its place.
  phone.StateHelper.setAll({ ownerName: 'Somebody else', groupsOfSubjectsId: 'a group' })
  expect(await phone.run(['media', 'createTimeline'], mia)).toBe(true)

  const [child] = subjectsOnServer()
  expect(phone.store.getState()).toMatchObject({
    accountSubjectsId: child?.uid,
    timelineId: child?.timelineUid,
    groupsOfSubjectsId: null,
    baby_name: 'Mia',
    birthday: '2024-03-05T00:00:00Z',
    type: 'child',
    petType: null,
    ownerName: 'ownCommentName',
    accountSubjects: [{ uid: child?.uid, name: 'Mia' }],
  })
})

test('a photo is stored with the sizes for an avatar, and shown from the device', async () => {
  const content = await keepPhoto()
  await phone.run(['media', 'createTimeline'], { ...mia, content })
  expect(phone.store.getState().avatar).toEqual({ file_path: content })
  // Asked again until the stored sizes are in the list. The avatar above is still the file on the
  // device, because a photo that was sent wins over the path from the list.
  await expect
    .poll(async () => (await phone.run(['subjects', 'getSubjectsPaginated']))?.[0])
    .toMatchObject({
      originalFilePath: expect.stringMatching(/\.jpg$/),
      smallMediaFilepath: expect.stringMatching(/_small\.jpg$/),
      squaredMediaFilepath: expect.stringMatching(/_squared\.jpg$/),
      middleMediaFilepath: null,
    })
})

test('a photo that does not arrive leaves the child in place, and somebody says so', async () => {
  // Only the upload fails, and by then the child exists. The answer is therefore still true, and
  // the avatar falls back to the path in the list, which is null.
  await control('fail', { operation: 'PUT', status: 500, times: 2 })
  expect(await phone.run(['media', 'createTimeline'], { ...mia, content: await keepPhoto() })).toBe(true)
  expect(phone.store.getState()).toMatchObject({ baby_name: 'Mia', avatar: { file_path: null } })
  const { shownToasts } = await import('@/bridge/toasts')
  expect(shownToasts.getState()).toMatchObject([{ type: 'extraToast', data: { text: 'photoNotUploaded' } }])
})

test('a full storage is told as what it is', async () => {
  // Around a hundred bytes, less than the photo needs. The answer is then the error itself instead
  // of false, so that a screen can tell the two apart.
  await control('settings', { storageMb: 0.0001 })
  const { ERROR_MESSAGE, QueueVariant } = await import('@/store')
  const isCreated = await phone.run(['media', 'createTimeline'], { ...mia, content: await keepPhoto() })
  expect(isCreated).toBe(ERROR_MESSAGE.STORAGE_FULL)
  expect(phone.store.getState().popUpQueue.queue).toMatchObject([{ variant: QueueVariant.FULL_STORAGE_ERROR_MODAL }])
})

describe('nobody is created twice', () => {
  test('when the answer gets lost', async () => {
    // The service creates the child, but its answer never arrives. The child is then found in a
    // fresh list by name, type and birthday, and a new place is reserved for its photo.
    await control('fail', { operation: 'createNewAccountSubjectV4', drop: true })
    const content = await keepPhoto()
    expect(await phone.run(['media', 'createTimeline'], { ...mia, content })).toBe(true)
    expect(subjectsOnServer()).toHaveLength(1)
    expect(phone.store.getState()).toMatchObject({
      timelineId: subjectsOnServer()[0]?.timelineUid,
      avatar: { file_path: content },
    })
  })

  test('when the connection stays away and the person tries again later', async () => {
    await control('fail', { operation: 'createNewAccountSubjectV4', delayMs: 200, drop: true })
    const creation = phone.run(['media', 'createTimeline'], mia)
    // The list is made to fail only once the creation has reached the service, within its delay of
    // 200 ms. Nothing can then confirm the child, so the answer is false although the row exists.
    await expect.poll(calls).toContain('createNewAccountSubjectV4')
    await control('fail', { operation: 'getSubjectsPaginatedV2', drop: true })
    expect(await creation).toBe(false)

    await phone.run(['subjects', 'getSubjectsPaginated']) // as when the app comes back to the foreground
    expect(await phone.run(['media', 'createTimeline'], mia)).toBe(true)
    expect(subjectsOnServer()).toHaveLength(1)
  })

  test('when the app is closed before the answer comes', async () => {
    await control('fail', { operation: 'createNewAccountSubjectV4', delayMs: 100, drop: true })
    phone.run(['media', 'createTimeline'], mia)
    // Writes the state out while the creation is still under way, so that the reopened app can
    // know of the attempt.
    phone.persist.flush()
    const reopened = await phone.restart()
    // The row has to be there before the second attempt, or that one would have nothing to find.
    await expect.poll(subjectsOnServer).toHaveLength(1)
    expect(await reopened.run(['media', 'createTimeline'], mia)).toBe(true)
    expect(subjectsOnServer()).toHaveLength(1)
  })

  test('by a second tap, though twins may have the same name for now', async () => {
    // Both calls have the same input and so the same key in `creations`: the second gets the
    // promise of the first. The key is removed once that settles, so the later call with equal
    // input creates a second child.
    await Promise.all([phone.run(['media', 'createTimeline'], mia), phone.run(['media', 'createTimeline'], mia)])
    expect(subjectsOnServer()).toHaveLength(1)
    await phone.run(['media', 'createTimeline'], mia)
    expect(subjectsOnServer()).toHaveLength(2)
  })
})

test('a refused creation says so', async () => {
  await control('fail', { operation: 'createNewAccountSubjectV4', message: 'No' })
  expect(await phone.run(['media', 'createTimeline'], mia)).toBe(false)
  expect(phone.store.getState().accountSubjectsId).toBe('')
})

describe('the picked day is the day everywhere', () => {
  const zone = process.env.TZ
  afterEach(() => {
    process.env.TZ = zone
  })

  test.each(['Pacific/Honolulu', 'Pacific/Auckland', 'UTC'])('%s', async (timeZone) => {
    process.env.TZ = timeZone
    const { dateOfDay } = await import('@/formats/calendarDay')
    // The hours reach over both edges of the UTC day: 23:59 in Honolulu is 09:59 on 1 March in
    // UTC, and 00:59 in Auckland is 11:59 on 28 February. Each must still give 29 February.
    for (const hour of [0, 12, 23]) {
      await phone.run(['media', 'createTimeline'], { ...mia, birthday: new Date(2024, 1, 29, hour, 59) })
      const { birthday } = phone.store.getState()
      expect(birthday).toBe('2024-02-29T00:00:00Z')
      expect(dateOfDay(birthday ?? '').toDateString()).toBe('Thu Feb 29 2024')
    }
  })

  // In Auckland it is 2 January, 09:00, and the birth is today: its stored midnight in UTC is
  // still ahead, yet the pregnancy is over. In Honolulu it is 1 January, 19:00, and the birth is
  // tomorrow: its stored midnight has already passed, yet the pregnancy goes on.
  test.each([
    ['Pacific/Auckland', '2027-01-01T20:00:00Z', 0, false],
    ['Pacific/Honolulu', '2027-01-02T05:00:00Z', 1, true],
  ])('a pregnancy ends with the day of the birth, also in %s', async (timeZone, now, daysLeft, isExpected) => {
    process.env.TZ = timeZone
    // Only `Date` is replaced. Timers stay real, so that requests and waits go on as usual.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) })
    await phone.run(['media', 'createTimeline'], { ...mia, birthday: new Date(Date.now() + daysLeft * 86_400_000) })
    vi.useRealTimers()
    const { timelineId } = phone.store.getState()
    const albums = server.service.db.all`SELECT milestone FROM albums WHERE timelineUid = ${timelineId}`
    expect(albums.some(({ milestone }) => milestone === 'bump')).toBe(isExpected)
  })
})

test('a new photo of a subject replaces the old one only once it has arrived', async () => {
  await phone.run(['media', 'createTimeline'], { ...mia, content: await keepPhoto() })
  const picture = async () => (await phone.run(['subjects', 'getSubjectsPaginated']))?.[0]?.originalFilePath
  const before = await picture()
  const accountSubjectUid = phone.store.getState().accountSubjectsId ?? ''
  // With `presignedUrlFlag` the call only reserves a place for the photo. Nothing is uploaded
  // here, so the list must keep the old picture.
  const change = { accountSubjectUid, photo: await keepPhoto(), presignedUrlFlag: true }
  expect(await phone.run(['media', 'changeAccountSubjectAvatar'], change)).toMatchObject({
    id: accountSubjectUid,
    media: { preSignedUrl: expect.stringContaining('signature'), file_path: null },
  })
  expect(await picture()).toBe(before)

  await control('settings', { storageMb: 0 })
  expect(await phone.run(['media', 'changeAccountSubjectAvatar'], change)).toEqual({
    error: 'You are out of memory limit!',
  })
  expect(phone.store.getState().popUpQueue.queue).toHaveLength(1)
})

test('a default avatar is one of those that are offered, and shows at once', async () => {
  const [, avatar] = (await phone.run(['media', 'getDefaultAvatars'])) ?? []
  expect((await fetch(avatar?.file_path ?? '')).headers.get('content-type')).toBe('image/jpeg')
  expect(await phone.run(['media', 'createTimeline'], { ...mia, mediaUid: avatar?.id })).toBe(true)
  expect(phone.store.getState()).toMatchObject({
    avatar: { file_path: avatar?.file_path },
    accountSubjects: [{ squaredMediaFilepath: avatar?.file_path.replace('.jpg', '_squared.jpg') }],
  })

  // The uids of default avatars begin with `avatar`, so this is a picture that was not offered,
  // and the service has to refuse it.
  const somebodysPhoto = server.service.db.get`SELECT uid FROM media WHERE uid NOT LIKE 'avatar%'`?.uid
  expect(await phone.run(['media', 'createTimeline'], { ...mia, name: 'Leo', mediaUid: somebodysPhoto })).toBe(false)
})
