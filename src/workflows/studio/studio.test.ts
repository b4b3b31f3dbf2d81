/*
 * Runs the studio workflows on a simulated device against a test service and compares the phone's
 * store with the service's database. Each test starts from the seeded family, with no films and a
 * parent signed in. Faults come from two sides: `control('fail')` drops or delays the service's
 * answer, while `loseCalls` stops a call before it leaves the phone. The difference matters,
 * because a dropped answer means that the order exists and is paid, and a lost call means that it
 * does not.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { control, server } from '../../../test/service.ts'

// Nothing is played here, so that no file has to arrive.
vi.mock('@/platform/media/mediaCache', () => ({
  mediaCache: { prefetchPictures() {}, heldVideo: async () => undefined, fetchVideo: async () => undefined },
}))

let phone: Device
const { db } = server.service
const state = () => phone.store.getState()
const orders = () => db.get`SELECT count(*) AS orders FROM studioWork`?.orders
/**
 * `email` is declared below, which works because this runs only once a test calls it.
 */
const gems = () => db.get`SELECT sum(amount) AS gems FROM gems JOIN users ON uid = userUid WHERE email = ${email}`?.gems
const email = 'parent@brisvale.test'

beforeEach(async () => {
  await control('reset', { seed: 'family' })
  db.run`DELETE FROM studioVideos`
  // Ordered films therefore stay at `generating` until a test changes them.
  vi.spyOn(server.service.filming, 'start').mockReturnValue() // nobody watches them here
  phone = await newDevice(server)
  await signIn(phone, email)
  await phone.run(['studio', 'getStudioTemplates'])
  await phone.run(['studio', 'getAccountPhotos'])
})

/**
 * Fills each field with its proposed photo, first option, first colour or else '2', so an order
 * without changes has the title '2'. Calls that name no draft share 'form' and count as the same
 * form sent again.
 */
async function orderBirthday(changes: Record<string, string> = {}, draft = 'form') {
  const { autocompleteTemplateFields } = await import('./autofill')
  const template = state().studioTemplates?.find(({ uid }) => uid === 'birthday')
  if (!template) throw new Error('There is no such template')
  const entries = autocompleteTemplateFields(template).items.map(({ key, initialData, options, colors }) => [
    key,
    initialData?.file_path ?? options?.[0]?.photoUrl ?? colors?.[0]?.colorCode ?? '2',
  ])
  const formData = { ...Object.fromEntries(entries), ...changes }
  return phone.run(['studio', 'generateVideo'], { template, formData, draft })
}

/** The device has no connection for some of its calls. */
function loseCalls(isLost: (call: string) => boolean) {
  // Taken before the spy is set, so that calls let through reach the real fetch and not the mock
  // again.
  const send = globalThis.fetch
  return vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    if (isLost(String(options?.body))) throw new TypeError('Failed to fetch')
    return send(address, options)
  })
}

test('photos that were added together are proposed from the last taken to the first', async () => {
  const { newestPhotos } = await import('./autofill')
  // With equal times the stable sort changes nothing, so the order comes from the service's
  // answer.
  db.run`UPDATE posts SET createdAt = '2026-12-24T18:00:00.000Z'`
  await phone.run(['studio', 'getAccountPhotos'])
  const days = newestPhotos(6).map(({ date }) => date)
  expect(days).toEqual(days.toSorted().reverse())
})

test('a film whose order was answered by nobody is made and paid once', async () => {
  const balance = gems()
  // The order arrives and is paid, but its answer is dropped.
  await control('fail', { operation: 'requestVideoForAccountV2', drop: true })
  expect(await orderBirthday()).toBe(true)
  expect(orders()).toBe(1)
  expect(state().studioVideos).toMatchObject([{ title: '2', status: 'generating' }])
  const price = state().studioTemplates?.find(({ uid }) => uid === 'birthday')?.priceGems ?? 0
  expect(gems()).toBe(balance - price)

  // Whoever orders the same again means it, as long as there are gems.
  expect(await orderBirthday()).toBe(true)
  db.run`DELETE FROM gems`
  expect(await orderBirthday()).toBe('Not enough gems')
  expect(orders()).toBe(2)
  // The refusal has also brought the balance up to date.
  expect(state().gems).toBe(0)
})

test('an order that arrived without an answer is not paid again when its title is corrected', async () => {
  const balance = gems()
  const price = state().studioTemplates?.find(({ uid }) => uid === 'birthday')?.priceGems ?? 0
  // The line breaks after the order has arrived, and comes back when the title is right.
  await control('fail', { operation: 'requestVideoForAccountV2', drop: true })
  let isOrdered = false
  const lost = loseCalls((call) => {
    if (call.includes('requestVideoForAccountV2')) isOrdered = true
    // Orders get through, while every other call after the first order fails, so the phone can't
    // look up whether its film exists.
    return isOrdered && !call.includes('requestVideoForAccountV2')
  })
  expect(await orderBirthday({ video_title: 'Tow already!' })).toBe('Network request failed')
  lost.mockRestore()
  // The film with the misspelt title is found and adopted instead of a second one being ordered.
  expect(await orderBirthday({ video_title: 'Two already!' })).toBe('Ordered before')
  expect([orders(), gems()]).toEqual([1, balance - price])

  // The form for another child is another order, and so is whatever comes after the answer.
  db.run`INSERT INTO gems SELECT uid, 'present', 100, '' FROM users WHERE email = ${email}`
  expect(await orderBirthday({ video_title: 'Leo' }, 'another form')).toBe(true)
  expect(await orderBirthday({ video_title: 'Two already!' })).toBe(true)
  expect(orders()).toBe(3)
})

test('a kept form is over once its film is being made, unless it was corrected since', async () => {
  const { hasArrived } = await import('./order')
  await control('fail', { operation: 'requestVideoForAccountV2', drop: true })
  let isOrdered = false
  const lost = loseCalls((call) => {
    const wasOrdered = isOrdered
    isOrdered ||= call.includes('requestVideoForAccountV2')
    // Here the first order is the last call to get through; even a repeated order would fail.
    return wasOrdered
  })
  await orderBirthday({ video_title: 'Two!', age: '2' })
  lost.mockRestore()
  const kept = (entered: Record<string, string>) => ({ draft: 'form', entered })
  // The service has the film, but the phone's list doesn't show it yet.
  expect(hasArrived(kept({ video_title: 'Two!' }))).toBe(false)
  await phone.run(['studio', 'getStudioVideos'])
  expect(hasArrived(kept({ video_title: 'Two!', age: '2' }))).toBe(true)
  // The age differs from the '2' that was sent, so the form still counts as corrected.
  expect(hasArrived(kept({ video_title: 'Two!', age: '3' }))).toBe(false)
})

test('an order that never arrived is not taken for a changed one that did', async () => {
  const lost = loseCalls((call) => call.includes('requestVideoForAccountV2'))
  expect(await orderBirthday()).toBe('Network request failed')
  lost.mockRestore()
  expect(await orderBirthday({ age: '3' })).toBe(true)
  // The first attempt never reached the service, so only the changed order counts.
  expect(orders()).toBe(1)
  expect(await orderBirthday()).toBe(true)
  expect(orders()).toBe(2)
})

test('a list that was asked for before something happened does not undo it', async () => {
  await orderBirthday()
  const [film] = state().studioVideos ?? []
  if (!film) throw new Error('There is no film')
  const { takeUpVideo } = await import('./videos')
  const news = { ...film, status: 'ready', videoUrl: `${server.url}/none.mp4` }

  // Keeps the list on its way while the news and the mark below change the store.
  await control('fail', { operation: 'getStudioVideosV2', delayMs: 500 })
  const refresh = phone.run(['studio', 'getStudioVideos'])
  await takeUpVideo(news)
  phone.run(['studio', 'markVideoAsSeen'], { mediaUid: film.uid })
  await refresh
  // The service still has the film as being made, since only the phone got the news. Both changes
  // are applied again on top of the late answer.
  expect(state().studioVideos).toMatchObject([{ status: 'ready', isSeen: 1 }])

  // Its news comes too late for a film that is gone, and of one that could not be made nothing stays.
  expect(await phone.run(['studio', 'deleteStudioVideo'], { accountVideoUid: film.uid })).toBe(true)
  // The phone remembers the deleted uid and ignores this; the unknown 'other' is added next and
  // removed again by its failure.
  await takeUpVideo(news)
  await takeUpVideo({ ...film, uid: 'other' })
  await takeUpVideo({ ...film, uid: 'other', status: 'failed' })
  expect(state().studioVideos).toEqual([])
})

test('a film that could not be made is missed once, also by a device that was away', async () => {
  const { takeUpVideo } = await import('./videos')
  await orderBirthday()
  const [film] = state().studioVideos ?? []
  if (!film) throw new Error('There is no film')
  // A balance of 0 in the store later shows that the gems were asked for anew.
  db.run`DELETE FROM gems`
  db.run`UPDATE studioVideos SET status = 'failed'`
  await phone.run(['studio', 'getStudioVideos'])
  // The list has already removed the film, so this second notice finds nothing known and adds no
  // pop-up.
  await takeUpVideo({ ...film, status: 'failed' })
  expect(state().studioVideos).toEqual([])
  expect(state().popUpQueue.queue).toMatchObject([{ info: { content: 'studioVideoFailed' } }])
  // The balance is fetched without being awaited, so it may arrive after the pop-up.
  await vi.waitFor(() => expect(state().gems).toBe(0))
})

test('what was watched without a connection is told later, once', async () => {
  await orderBirthday()
  const mediaUid = state().studioVideos?.[0]?.uid ?? ''
  const lost = loseCalls(() => true)
  await phone.run(['studio', 'markVideoAsSeen'], { mediaUid })
  await phone.run(['studio', 'markVideoAsSeen'], { mediaUid })
  lost.mockRestore()
  // Marking twice leaves one pending entry, because the uid is filtered out before it is added
  // again.
  expect(state()).toMatchObject({ studioVideos: [{ isSeen: 1 }], pendingMarkVideosAsSeen: [mediaUid] })
  await phone.run(['studio', 'markVideoAsSeen'], { mediaUid })
  expect(state().pendingMarkVideosAsSeen).toEqual([])
})

test('a template proposes the newest photos, each once', async () => {
  const { autocompleteTemplateFields } = await import('./autofill')
  const photo = (uid: string, createdAt: string) => ({ uid, createdAt, file_path: `${uid}.jpg` })
  // Stands on both Timelines below but may be proposed only once.
  const shared = photo('shared', '2026-03-01')
  phone.StateHelper.setIn(['studioPickerData'], {
    ada: { photos: [photo('old', '2026-01-01'), shared] },
    ben: { photos: [shared, photo('new', '2026-04-01')] },
  })
  const items = ['photo', 'text', 'photo', 'photo', 'photo'].map((type, i) => ({ key: `${i}`, type: type as 'photo' }))
  const [template] = state().studioTemplates ?? []
  if (!template) throw new Error('There is no template')
  const filled = autocompleteTemplateFields({ ...template, items })
  // Four photo fields meet three different photos: April, March and January fill the first three,
  // and the last stays empty. The text field takes none.
  expect(filled.items.map(({ initialData }) => initialData?.uid)).toEqual([
    'new',
    undefined,
    'shared',
    'old',
    undefined,
  ])
})
