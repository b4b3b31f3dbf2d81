/*
 * Feeds made-up library assets to a picker's memory and checks the drafts that come out. The photo
 * library is replaced by spies and the editor by a subscriber that answers in the person's place.
 * The first test follows a mixed choice through preparing and two rounds of drafts; the second
 * asks for one photo three times to see when its copy is made anew.
 */
import { expect, test, vi } from 'vitest'
import { newDevice } from '@/../test/device.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'
import type { DeviceAsset } from '@/platform/media/photoLibrary'

/**
 * With a `timestamp` of 0 the draft falls back on the modification time, given in seconds. Months
 * count from 0 in `Date.UTC`, so 5 is June.
 */
const taken = { timestamp: 0, modificationTimestamp: Date.UTC(2026, 5, 1, 10) / 1000 }
const asset = (name: string, duration = 0): DeviceAsset => ({
  id: name,
  uri: `library:${name}`,
  thumbnail: '',
  width: 4,
  height: 3,
  duration,
  ...taken,
  mediaType: duration ? 'video' : 'photo',
})

test('long videos are cut once, or left out, and everything is announced with the file that is sent', async () => {
  await newFamily()
  const { store } = await parentsPhone()
  // The limit has to be asked for first. With the fallback of 10 seconds the 60-second video would
  // land in the editor too.
  expect(store.getState().userLimitations).toBe(null) // the answer that told of it was lost
  const { files } = await import('@/platform/files')
  const { photoLibrary } = await import('@/platform/media/photoLibrary')
  const { openEditor } = await import('@/platform/media/mediaEditor')
  const { pickedAssets } = await import('./pickedAssets')
  const file = (name: string, size: number) => files.keep(URL.createObjectURL(new Blob([new Uint8Array(size)])), name)
  vi.spyOn(photoLibrary, 'details').mockImplementation(async ({ id }) => {
    if (id === 'gone') throw new Error('The photo is gone')
    return { localUri: await file(id, 100), location: { latitude: 0, longitude: 1 } }
  })

  const cut = await file('imgly-cut.mp4', 40)
  const edited: string[] = []
  // Only the long video comes back cut. Closing with null stands for a person who leaves the
  // editor, which gives no draft and no failure.
  openEditor.subscribe(({ editor }) => {
    if (!editor) return
    edited.push(editor.source)
    editor.close(editor.source.includes('long') ? { uri: cut, hasChanges: true } : null)
  })

  const picked = pickedAssets()
  const chosen = [asset('photo'), asset('gone'), asset('short', 60), asset('long', 60.5), asset('unwanted', 90)]
  for (const each of chosen) picked.prepare(each)
  const { posts, hasFailed } = await picked.getContentForAdding(chosen, ['one'])
  // Hour and offset depend on the time zone of the machine: 10:00 UTC reads 12:00:00+02:00 two
  // hours further east.
  const contentDate = expect.stringMatching(/^2026-06-01T\d\d:00:00[+-]\d\d:\d\d$/)
  expect(hasFailed).toBe(true)
  expect(posts).toMatchObject([
    { link: '/device/photo', originalFilename: 'library:photo', fileSize: 100, location: '', contentDate },
    { link: '/device/short', fileSize: 100 },
    { link: cut, localUri: cut, fileSize: 40, timelineIds: ['one'] },
  ])

  // The unwanted video is left out here because no draft of it was kept, so it would open the
  // editor again. The others get the new Timeline on a copy of their draft.
  expect((await picked.getContentForAdding(chosen.slice(0, 4), ['two'])).posts).toMatchObject([
    { timelineIds: ['two'] },
    {},
    { link: cut, timelineIds: ['two'] },
  ])
  // One opening for each long video over both rounds shows that the cut was remembered; 60 seconds
  // is within the limit, 60.5 is not.
  expect(edited).toEqual(['/device/long', '/device/unwanted'])
})

test('what was chosen yesterday is copied anew, because its copies may be gone', async () => {
  await newDevice(server)
  const { files } = await import('@/platform/files')
  const { photoLibrary } = await import('@/platform/media/photoLibrary')
  const { pickedAssets } = await import('./pickedAssets')
  const file = (name: string) => files.keep('data:image/jpeg;base64,AAAA', name)
  vi.spyOn(photoLibrary, 'details').mockImplementation(async ({ id }) => ({ localUri: await file(id) }))
  // The age of a copy is judged by its file name, so the first one bears a time long past and
  // later ones the present.
  vi.spyOn(photoLibrary, 'fileToSend')
    .mockImplementationOnce(() => file('library-1000000000000-old.jpg'))
    .mockImplementation(() => file(`library-${Date.now()}-new.jpg`))
  const picked = pickedAssets()
  const links = []
  for (let i = 0; i < 3; i++) {
    links.push((await picked.getContentForAdding([asset('photo')], ['one'])).posts[0]?.link)
  }
  // The second round replaces the outdated copy, and the third has to reuse what the second made.
  expect(links).toEqual(['/device/library-1000000000000-old.jpg', expect.stringContaining('new'), links[1]])
})
