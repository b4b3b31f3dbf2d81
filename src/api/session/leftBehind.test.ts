/*
 * Drives a test phone and a test server through sign-outs, ended sessions and a deleted account,
 * then checks what the store, the device's files and the server hold. Before each test the phone
 * gets an unsaved journal entry, an unsaved recording and a photo to upload. A test then ends the
 * session, lets the owner or the aunt sign in, and compares what has come back. The tests share
 * `phone`, which has to be reassigned after `reopen`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createUser } from '@/../server/accounts/users.ts'
import { signIn } from '@/../test/device.ts'
import { emptyStory } from '@/../test/emptyStory.ts'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'
import { english } from '@/localization/english'
import { sleep } from '@/platform/sleep'

let phone: Awaited<ReturnType<typeof parentsPhone>>
let ada: string
let recording: string

const details = { caption: '', date: '2026-05-08T10:00:00Z', location: '', tags: { tag: '', tagsArray: [] } }
/**
 * A function, like `isHere`, because `phone` and its store can be replaced in the middle of a
 * test.
 */
const unsaved = () => phone.store.getState().unsavedEntries
const isHere = async (file: string) => !!(await phone.files.info(file))

/** A parent with a story and a recording that are not saved yet, and a photo on its way. */
beforeEach(async () => {
  ;[ada] = await newFamily()
  createUser(server.service.db, { email: 'aunt@brisvale.test', password: 'Brisvale2027' })
  phone = await parentsPhone()
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(1, [ada]) })
  // A real file, so that `isHere` shows whether `clearDevice` has removed it. That spares a file
  // only while the serialised state mentions it, as the audio entry below does.
  recording = await phone.files.keep('data:audio/mp4;base64,AAAA', 'first laugh.m4a')
  phone.StateHelper.setIn(['unsavedEntries'], {
    journal: { [ada]: { ...emptyStory, content: 'She pointed at the moon.' } },
    audio: { [ada]: { ...details, recording, duration: 900 } },
  })
})

/**
 * Resolves only after `finishLeaving` has replaced the state, so a test can look at the store
 * right after awaiting it.
 */
const endSession = async () => (await import('./logout')).endSession()

test('what was not saved when a session ended by itself is there after the next sign-in', async () => {
  await endSession()
  // The entries have moved to `leftBehind` under the owner's id, from where `comeIn` spreads them
  // back into the store.
  expect(unsaved()).toEqual({})
  phone = await phone.reopen()
  await phone.enter()
  expect(unsaved()).toMatchObject({ journal: { [ada]: { content: 'She pointed at the moon.' } }, audio: { [ada]: {} } })
  expect(await isHere(recording)).toBe(true)
  await phone.upload()
  expect(shownPosts([ada])).toEqual([[true]])
})

test('a recording that was still running is ended and kept, too', async () => {
  const { beforeScreenGoes } = await import('./workToFinish')
  // Takes longer than the 200 ms that every sign-out sleeps. The entry is written after 300 ms and
  // the state is taken over at about 700: 300 here, 200 in `finishWork`, 200 in `signOut`. Without
  // the wait for `finishWork` it would come too late.
  const stop = beforeScreenGoes(async () => {
    await sleep(300)
    phone.keepEntry('audio', ada, { ...details, recording: 'second laugh.m4a', duration: 400 })
  })
  await endSession()
  // The callback stays registered beyond the session, so a later ending would run it again.
  stop()
  await phone.enter()
  expect(unsaved().audio?.[ada]?.recording).toBe('second laugh.m4a')
})

test('nobody else finds it on the device, and the photo arrives once its owner is back', async () => {
  await endSession()
  await signIn(phone, 'aunt@brisvale.test')
  await phone.upload()
  // The aunt's arrival strips the owner's `unsaved`, after which no state names the recording and
  // `clearDevice` deletes it. The photo is still named in the owner's `uploads`, so its file
  // survives.
  expect([unsaved(), phone.queue(), await isHere(recording)]).toEqual([{}, [], false])
  expect(JSON.stringify(phone.store.getState())).not.toContain('moon')

  await phone.logout()
  await phone.enter()
  expect(unsaved()).toEqual({})
  await phone.upload()
  expect(shownPosts([ada])).toEqual([[true]])
})

test('a photo that was only brought waits for its owner, who has nothing unsaved, and is gone for anybody else', async () => {
  const { initI18n } = await import('@/localization/translate')
  initI18n({ en: { translation: english } }, 'en')
  // Nothing is left to save or send, yet an ended session still stores an `unsaved` object with
  // empty contents. That alone keeps the owner's entry in `leftBehind`.
  phone.StateHelper.reset('unsavedEntries', 'timelinePostsToUpload', 'timelineUploadingQueue')
  await endSession()
  // `isAnythingWaiting` counts entries, not the mere presence of `unsaved`. It gets 0 here, which
  // leads to the plain text.
  expect(phone.store.getState().popUpQueue.queue).toMatchObject([{ info: { content: english.sessionEndedText } }])
  await phone.enter()
  // The owner's own entry is not among the others in `comeIn`, so nothing is cleared, although the
  // state no longer mentions this file.
  expect(await isHere(recording)).toBe(true)

  await endSession()
  await signIn(phone, 'aunt@brisvale.test')
  expect([await isHere(recording), phone.store.getState().leftBehind]).toEqual([false, {}])
})

test.each(['ended', 'signedOut'])(
  'a photo that was taken in the app waits for its owner, whoever signs in meanwhile: %s',
  async (why) => {
    const { takenPhotos } = await import('@/workflows/uploads/takenPhotos')
    const take = (name: string) => phone.files.keep('data:image/jpeg;base64,AAAA', name)
    const [wanted, unwanted] = [await take('smile.jpg'), await take('thumb.jpg')]
    takenPhotos.keep(ada, wanted)
    // Leaving keeps both photos. Only when somebody else comes in does `isWanted` drop the one
    // that was put back.
    takenPhotos.keep(ada, unwanted, { isPutBack: true })
    await (why === 'ended' ? endSession() : phone.logout())

    await signIn(phone, 'aunt@brisvale.test')
    const { photoLibrary } = await import('@/platform/media/photoLibrary')
    const clearing = vi.spyOn(photoLibrary, 'forgetImported')
    expect([await isHere(wanted), await isHere(unwanted), takenPhotos.waitingFor()]).toEqual([true, false, []])
    expect(JSON.stringify(phone.store.getState())).not.toContain('moon')
    // The owner's entry is marked `isCleared` by now, and the aunt's is her own. Her second
    // sign-in therefore finds nobody to clear up after.
    await endSession()
    clearing.mockClear()
    await signIn(phone, 'aunt@brisvale.test')
    expect(clearing).not.toHaveBeenCalled() // what is there by now is hers

    await phone.logout()
    phone = await phone.reopen()
    await phone.enter()
    const waiting = (await import('@/workflows/uploads/takenPhotos')).takenPhotos.waitingFor(ada)
    expect(waiting).toMatchObject([{ uri: wanted, isPutBack: false }])
  },
)

test('a sign-out that somebody chose keeps no texts, but their photo still arrives', async () => {
  const { losesWork } = await import('./leftBehind')
  expect(losesWork(phone.store.getState())).toBe(true) // which they hear before
  const { leavesUploads } = await import('./leftBehind')
  expect(leavesUploads(phone.store.getState())).toBe(true)
  await phone.logout()
  expect(JSON.stringify(phone.store.getState())).not.toContain('moon')
  // For a chosen sign-out `stateWithout` passes on only photos taken in the app, so nothing names
  // the recording when `clearDevice` runs.
  expect(await isHere(recording)).toBe(false)
  await phone.enter()
  expect([unsaved(), phone.queue()]).toMatchObject([{}, [{ timelineIds: [ada] }]])
  await phone.upload()
  expect(leavesUploads(phone.store.getState())).toBe(false)
})

test('a photo that was announced without an answer still arrives after a sign-out', async () => {
  await phone.upload()
  // The answer is lost and the sync fails too, so the phone can't learn of the post. Its draft
  // stays unanswered, and `announcedFiles` carries the file's path into `leftBehind`.
  await control('fail', { operation: 'createPostsV3', drop: true })
  await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
  const [, second] = await phone.pick(2, [ada])
  await phone.run(['media', 'handleCreatePosts'], { posts: second ? [second] : [] })
  await phone.logout()
  await phone.enter()
  await phone.rebuildQueue()
  await phone.upload()
  expect(shownPosts([ada])).toEqual([[true, true]])
  expect(phone.store.getState().leftBehind).toEqual({}) // or its files would stay for ever
})

test.each([false, true])('so does one for an album card, which a sync has brought: %s', async (isBrought) => {
  await phone.run(['albums', 'getAlbumsData'])
  const [albumId = '', album] = Object.entries(phone.store.getState().albumsData?.[ada]?.brisvale ?? {})[0] ?? []
  const [cardId = ''] = Object.keys(album?.albumCards.items ?? {})
  const [, second] = await phone.pick(2, [ada])
  const draft = { ...second, draftId: 'second', postType: 'brisvale:photo' as const }
  phone.keepEntry('card', cardId, [draft])
  await control('fail', { operation: 'uploadBrisvaleContentV3', drop: true })
  // Fails just once, so that the sync below can succeed in the run where it brings the item.
  await control('fail', { operation: 'getAlbumUpdates', times: 1, status: 502 })
  const { uploadFilesToAlbumCard } = await import('@/workflows/uploads/uploadFilesToAlbumCard')
  await uploadFilesToAlbumCard({
    ...{ cardId, albumId, reorderSubmit: false, uploadData: { timelineId: ada, albumUid: albumId, cardId } },
    activityData: { albumCardName: '', albumName: '', subjectName: '' },
    contentForAdding: [draft],
  })
  if (isBrought) await phone.run(['albums', 'updateAlbumsData'])
  await phone.logout()
  await phone.enter()
  await phone.rebuildQueue()
  await phone.upload()
  const { db } = server.service
  // Exactly one row: the retry has to complete the item that exists, not create a second one.
  expect(db.all`SELECT isStored FROM albumItems JOIN media ON media.uid = mediaUid`).toEqual([{ isStored: 1 }])
})

test('an account that is deleted leaves nothing, also of what waited since its session had ended', async () => {
  await endSession()
  await signIn(phone, 'parent@brisvale.test')
  // Deleting drops only the entry of the current `userId`, so this takes on the id for which
  // something waits.
  phone.StateHelper.setIn(['userId'], Object.keys(phone.store.getState().leftBehind)[0] ?? '')
  await (await import('./logout')).leaveDeletedAccount()
  // The server may still have to hear that the session before has ended.
  await expect.poll(phone.store.getState).toEqual({ ...phone.data, isPushTokenObsolete: true })
  expect([await isHere(recording), await isHere('/device/0.jpg')]).toEqual([false, false])
})

test('a sign-out without a connection reaches the server with the next one, and no notification after that', async () => {
  const { db } = server.service
  const devices = () => db.all`SELECT token FROM devices`.map(({ token }) => token)
  await phone.run(['pushes', 'savePushToken'], 'this phone')
  await control('fail', { operation: 'logout', status: 502 })
  await phone.logout()
  // The server still knows the phone. The token waits in `unsentSignOuts`, which `stateWithout`
  // carries over and which has to outlast the restart.
  expect(devices()).toEqual(['this phone'])
  phone = await phone.reopen()
  await phone.run(['account', 'logoutRequest'])
  expect(devices()).toEqual([])
  expect(phone.store.getState().unsentSignOuts).toEqual([])
})

test('an app that is killed while somebody signs out finishes that at its next start', async () => {
  // Not awaited: `leaving` is set and flushed before the first sleep, so the reopened app finds a
  // sign-out that was begun but not finished.
  phone.logout()
  phone = await phone.reopen()
  const { finishLeaving } = await import('./logout')
  await finishLeaving()
  const { authorized, access_token, popUpQueue } = phone.store.getState()
  expect([authorized, access_token, popUpQueue.queue]).toEqual([false, '', []])
  expect(JSON.stringify(phone.store.getState())).not.toContain('moon')
})

test('pictures that were to be fetched later leave a computer alone from which their owner has signed out', async () => {
  const { handleMediasCaching } = await import('../files/mediaFiles')
  const { mediaCache } = await import('@/platform/media/mediaCache')
  const fetched = vi.spyOn(mediaCache, 'prefetchPictures').mockReturnValue()
  const time = vi.useFakeTimers({ toFake: ['setTimeout'] })
  // The first round proves that the fetch does come within the 30 seconds; otherwise its absence
  // in the second would show nothing.
  for (const isSignedOut of [false, true]) {
    handleMediasCaching({ file_path: 'https://cdn/beach_middle.jpg' })
    fetched.mockClear()
    // Awaited only after the clock has moved, because the sign-out itself sleeps 200 ms on the
    // faked timer and would never finish before.
    const leaving = isSignedOut && phone.logout()
    await time.advanceTimersByTimeAsync(30_000)
    await leaving
    expect(fetched).toHaveBeenCalledTimes(isSignedOut ? 0 : 1)
  }
  vi.useRealTimers()
})
