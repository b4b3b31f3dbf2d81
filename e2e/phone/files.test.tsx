/*
 * Runs the app's file code and the workflows that use it against the phone of fileSystem.ts, whose
 * files are real ones in a temporary folder, and checks which are kept, sent or removed. Tests
 * that depend on the system get a fresh copy of the modules from load; others require them
 * directly. Each copy has its own folders and its own disk.isFull, so a test has to fill the disk
 * of the very copy whose code it runs. Mocks made with doMock reach only modules that are required
 * afterwards.
 */
import fs from 'node:fs'
import { expect, jest, test } from '@jest/globals'
import { render, screen, waitFor } from '@testing-library/react-native'

/** What a photo of 2019 says of itself. */
const aboutPhoto =
  'RXhpZgAASUkqAAgAAAAGABIBAwABAAAAAQAAABoBBQABAAAAVgAAABsBBQABAAAAXgAAACgBAwABAAAAAgAAABMCAwABAAAAAQAAAGmHBAABAAAAZgAAAAAAAAA4YwAA6AMAADhjAADoAwAABwAAkAcABAAAADAyMTADkAIAFAAAAMAAAAABkQcABAAAAAECAwAAoAcABAAAADAxMDABoAMAAQAAAP//AAACoAQAAQAAAAEAAAADoAQAAQAAAAEAAAAAAAAAMjAxOTowNTowMSAwOTozMDowMAA='

/** The platform's files as a phone with this system loads them. */
function load(system: 'android' | 'ios') {
  type Loaded = typeof import('./fileSystem') &
    typeof import('@/platform/files') &
    typeof import('@/platform/media/photoLibrary')
  // isolateModules returns nothing, so the modules are handed out through this variable. Its
  // callback runs at once, before the return.
  let loaded = {} as Loaded
  jest.isolateModules(() => {
    // Set before the platform's modules are required, so that a choice they make while loading is
    // for this system, too. Platform belongs to this copy, and modules loaded outside it don't see
    // the change.
    require('react-native').Platform.OS = system
    const { files } = require('@/platform/files')
    loaded = { ...require('./fileSystem'), files, ...require('@/platform/media/photoLibrary') }
  })
  return loaded
}

test('an iPhone sends copies, because its own files can be opened only until the app ends', async () => {
  const { files, photoLibrary, Paths, File, camera } = load('ios')
  for (const name of ['beach.jpg', 'video.mov']) {
    const original = new File(camera, name)
    if (!original.exists) original.create()
    const sent = await photoLibrary.fileToSend(original.uri, name.endsWith('mov') ? 'video' : 'photo')
    expect(sent.startsWith(Paths.document.uri)).toBe(true)
    expect(await files.info(sent)).toBeTruthy()
  }
})

test('only a photo of the phone’s own is waited for while the app may not see them', async () => {
  const check = jest.fn(async () => ({ accessPrivileges: 'none' }))
  jest.doMock('@/platform/device/permissions', () => ({ permissions: { check } }))
  const { photoLibrary, Paths, File, camera } = load('android')
  // Neither this photo nor the recording is ever written: the question is what to think of a file
  // that isn't found. Without access, a photo outside the app's folders may just be hidden, while
  // a file of the app's own would be seen and so is gone.
  const photo = new File(camera, 'hidden.jpg').uri
  const recording = new File(Paths.document, 'kept', 'first word.m4a').uri
  expect(await photoLibrary.mayReappear(photo)).toBe(true)
  expect(await photoLibrary.mayReappear(recording)).toBe(false)
  check.mockResolvedValue({ accessPrivileges: 'limited' })
  expect(await photoLibrary.mayReappear(photo)).toBe(undefined) // it may be gone, or not be among those any more
  // With access to all photos, one that isn't found is really gone.
  check.mockResolvedValue({ accessPrivileges: 'all' })
  expect(await photoLibrary.mayReappear(photo)).toBe(false)
})

test('a photo that waits is seen after an update of the app, which moves its folder on an iPhone', async () => {
  const { files } = load('ios')
  const kept = await files.keepBytes(new Uint8Array(9), 'first smile.jpg')
  // Swaps everything before "/kept/" for another folder and leaves the name, as if the address had
  // been stored before the app moved.
  const fromBefore = kept.replace(/^.*(?=\/kept\/)/, 'file:///Containers/before/Documents')
  expect(files.currentAddress(fromBefore)).toBe(kept)
})

test('an edited photo counts as saved only when it is written, and never on a full phone', async () => {
  const { files, disk } = load('android')
  const edited = await files.keepBytes(new Uint8Array(9), 'edited.jpg')
  // A write takes 50 ms here, so nine bytes at this moment show that keepBytes has waited for it.
  expect((await files.info(edited))?.size).toBe(9)
  disk.isFull = true
  await expect(files.keepBytes(new Uint8Array(9), 'lost.jpg')).rejects.toThrow('ENOSPC')
})

test('a photo leaves a full phone, too, and a film whose sending was interrupted leaves no copy', async () => {
  const { files, disk, camera, File, Directory, Paths } = load('android')
  const left = new File(Paths.cache, 'outgoing', 'half a film')
  left.create()
  const photo = new File(camera, 'full.jpg')
  fs.writeFileSync(photo.path, 'a smile')
  const send = jest.spyOn(globalThis, 'fetch').mockResolvedValue({ status: 200 } as Response)
  // On a full disk a copy throws ENOSPC, so the second round can succeed only from the original.
  for (const isFull of [false, true]) {
    disk.isFull = isFull
    await files.upload(photo.uri, 'http://storage', { headers: {} })
  }
  const arrived = send.mock.calls.map(([, options]) => String(options?.body))
  expect(arrived).toEqual(['a smile', 'a smile'])
  expect(new Directory(Paths.cache, 'outgoing').list()).toEqual([])
})

test('a photo that was only just taken is kept on a full phone, which has no room for two of it', async () => {
  const { disk, File, Paths } = require('./fileSystem') as typeof import('./fileSystem')
  const taken = new File(Paths.cache, 'ImagePicker.jpg')
  fs.writeFileSync(taken.path, 'a smile')
  jest.doMock('expo-image-picker', () => ({ launchCameraAsync: async () => ({ assets: [{ uri: taken.uri }] }) }))
  const { camera } = require('@/platform/media/camera') as typeof import('@/platform/media/camera')
  // Copying would throw now, but a move is a mere rename and needs no room.
  disk.isFull = true
  const kept = await camera.takePhoto()
  // These modules weren't isolated, so a disk left full could reach later tests.
  disk.isFull = false
  expect(fs.readFileSync(new File(kept ?? '').path, 'utf8')).toBe('a smile')
  expect(taken.exists).toBe(false)
})

test('a photo that is deleted from the phone before it was sent is shown and sent from its copy, which goes after that', async () => {
  const { camera, disk, File, Directory, Paths } = require('./fileSystem') as typeof import('./fileSystem')
  const { files } = require('@/platform/files') as typeof import('@/platform/files')
  const { StateHelper } = require('@/store') as typeof import('@/store')
  const { copyOriginals } =
    require('@/workflows/uploads/copyOriginals') as typeof import('@/workflows/uploads/copyOriginals')
  // The folder can hold other files, such as a photo just taken, so only names that begin with
  // "library-" are counted.
  const kept = () => new Directory(Paths.document, 'kept').list().filter(({ name }) => name.startsWith('library-'))
  const queue = async (names: string[]) => {
    const uploads = names.map((name) => {
      const link = new File(camera, name).uri
      const place = { preSignedUrl: '', file_name: '', specific_prefix: '' }
      return { ...place, isTimelinePost: true as const, postId: name, mediaId: name, link }
    })
    // Replaces the whole queue, so the photos of an earlier call no longer wait in it.
    StateHelper.setIn(['timelineUploadingQueue'], uploads)
    await copyOriginals()
    return uploads.map(({ link }) => link)
  }
  // Each file contains its own name, so what is sent tells which photo it was.
  for (const name of ['cake.jpg', 'candles.jpg', 'late.jpg']) fs.writeFileSync(new File(camera, name).path, name)

  const [cake = '', candles = ''] = await queue(['cake.jpg', 'candles.jpg'])
  expect(kept()).toHaveLength(2)
  // As long as the original is there, its own address stands; the copy takes over only once it is
  // deleted.
  expect(files.currentAddress(candles)).toBe(candles)
  new File(cake).delete()
  const send = jest.spyOn(globalThis, 'fetch').mockResolvedValue({ status: 200 } as Response)
  await files.upload(cake, 'http://storage', { headers: {} })
  expect(String(send.mock.lastCall?.[1]?.body)).toBe('cake.jpg')
  expect(fs.readFileSync(new File(files.currentAddress(cake)).path, 'utf8')).toBe('cake.jpg')

  disk.isFull = true
  // Now only late.jpg waits. The copies of the other two aren't needed any more and go, while one
  // of late.jpg finds no room, which must not make copyOriginals fail; so none is left.
  await queue(['late.jpg'])
  expect(kept()).toEqual([])
  disk.isFull = false
})

test('photos that other apps hand over keep their day, although Android has only just copied them, and none is passed over', async () => {
  const { camera, File } = load('android')
  const lent = new File(camera, 'first steps.jpg')
  fs.writeFileSync(lent.path, Buffer.from(aboutPhoto, 'base64'))
  const share = (originalName: string) => {
    payloads = [{ value: originalName, contentUri: lent.uri, originalName, contentMimeType: 'image/jpeg' }]
  }
  let payloads: object[] = []
  share('first steps.jpg')
  // The functions read payloads at each call, so something shared later is found when the app asks
  // again.
  jest.doMock('expo-sharing', () => ({
    getSharedPayloads: () => payloads,
    getResolvedSharedPayloadsAsync: async () => payloads,
    clearSharedPayloads() {
      payloads = []
    },
  }))
  jest.doMock('@/platform/app/appState', () => ({ appState: { current: () => 'active', listen: () => () => {} } }))
  const { listenToSharedFiles } =
    require('@/platform/services/sharedFiles') as typeof import('@/platform/services/sharedFiles')
  const offered: object[] = []
  listenToSharedFiles(async (files) => {
    offered.push(...files)
    // Shares once more during the first hand-over. The list has one entry then and two the next
    // time, so this doesn't go on forever.
    if (offered.length === 1) share('while that is copied.jpg')
  })
  await waitFor(() => expect(payloads).toEqual([]))
  // The file was written just now, so this day can come only from its content. Without a zone the
  // time is read as local.
  const modified = Date.parse('2019-05-01T09:30:00')
  expect(offered).toMatchObject([{ name: 'first steps.jpg', modified }, { name: 'while that is copied.jpg' }])
})

test('the photo editor gets a copy that it can draw of what an iPhone has taken, and the original stays', async () => {
  const { files, camera, File } = load('ios')
  const taken = new File(camera, 'taken.heic')
  // Twelve bytes, the beginning of a HEIC file and no picture. More than 100 bytes below therefore
  // prove a new image rather than a renamed copy.
  fs.writeFileSync(taken.path, '\0\0\0\x18ftypheic')
  const { WorkflowRunner } = require('@/store') as typeof import('@/store')
  jest.spyOn(WorkflowRunner, 'run').mockResolvedValue({})
  const { openImglyEditor } =
    require('@/workflows/mediaEditor/openImglyEditor') as typeof import('@/workflows/mediaEditor/openImglyEditor')
  const { openEditor } = require('@/platform/media/mediaEditor') as typeof import('@/platform/media/mediaEditor')
  await openImglyEditor({ localResult: taken.uri, mediaType: 'photo', switchPreloader() {}, replaceNewMedia() {} })
  const { source = '' } = openEditor.getState().editor ?? {}
  expect(source).toMatch(/\.jpg$/)
  expect((await files.read(source)).size).toBeGreaterThan(100)
  expect(fs.readFileSync(taken.path, 'latin1')).toContain('heic')
})

test('a photo goes into a film whatever it is called', async () => {
  const { camera, File } = load('android')
  const { WorkflowRunner } = require('@/store') as typeof import('@/store')
  const asked: Record<string, string> = {}
  const { uploadMedia } = require('@/workflows/studio/uploadMedia') as typeof import('@/workflows/studio/uploadMedia')
  // For the first three, File.type in fileSystem.ts is null, because of "ö", "~" and the spaces,
  // so uploadMedia has to get along without it; plain.png has image/png.
  for (const name of ['Größe.jpg', 'IMG_2026~2.jpg', 'WhatsApp Image 1.jpeg', 'plain.png']) {
    const photo = new File(camera, name)
    fs.writeFileSync(photo.path, 'a smile')
    const ask = async (_: unknown, { mimetype }: { mimetype: string }) => {
      asked[name] = mimetype
    }
    jest.spyOn(WorkflowRunner, 'run').mockImplementation(ask as never)
    await uploadMedia({ localLink: photo.uri })
  }
  expect(Object.values(asked)).toEqual(['jpeg', 'jpeg', 'jpeg', 'png'])
})

test('a picture in a drawing comes from where all others are kept, also without a connection', async () => {
  const { Image: Pictures } = require('expo-image') as typeof import('expo-image')
  // A path without a scheme: ExpoImageModule.kt, ImageModule.swift.
  jest
    .spyOn(Pictures, 'getCachePathAsync')
    .mockImplementation(async (key) => (key.endsWith('seen.jpg') ? '/cache/1.0' : null))
  const { Svg, Image } = require('@/platform/views/svg') as typeof import('@/platform/views/svg')
  const addresses = ['https://cdn/seen.jpg', 'https://cdn/new.jpg', 'file:///kept/own.jpg']
  await render(
    <Svg>
      {addresses.map((address) => (
        <Image key={address} testID={address} href={address} />
      ))}
    </Svg>,
  )
  const sourceOf = async (address: string) => (await screen.findByTestId(address)).props.src.uri
  expect(await Promise.all(addresses.map(sourceOf))).toEqual(['file:///cache/1.0', ...addresses.slice(1)])
})
