/*
 * Opens the editor on a test device against a test server, closes it as a person would, and checks
 * what the caller is handed and how its busy indicator moves. The last test instead cuts a real
 * film, made with ffmpeg in a temporary folder that is removed at the end.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import { ALL_FORMATS, BlobSource, Input } from 'mediabunny'
import { afterAll, expect, test, vi } from 'vitest'
import { newDevice } from '../../../test/device.ts'
import { server } from '../../../test/service.ts'

// Without this, openImglyEditor could stop at its caution for photos, before any editor opens.
vi.mock('@/platform/media/drawingEngine', () => ({ canDraw: () => true }))

const folder = mkdtempSync(join(tmpdir(), 'brisvale-test-'))

afterAll(() => rmSync(folder, { recursive: true }))

/** A phone with the editor, which a person closes with a result or without one. */
async function openOn(localResult: string, mediaType: string, options = {}) {
  const { store } = await newDevice(server)
  const { openImglyEditor } = await import('./openImglyEditor')
  const { openEditor } = await import('@/platform/media/mediaEditor')
  const { files } = await import('@/platform/files')
  // Holds each state of the indicator, oldest first. The workflow passes a function of the current
  // state, so the last entry is its input: [false, true, false] means switched on once and off
  // once.
  const busy: boolean[] = [false]
  const replaceNewMedia = vi.fn()
  await openImglyEditor({
    localResult,
    mediaType,
    replaceNewMedia,
    ...options,
    switchPreloader: (change) => busy.push(change(busy.at(-1) as boolean)),
  })
  const { editor } = openEditor.getState()
  return { editor, files, replaceNewMedia, busy, store }
}

test('a photo of the service is edited as a file of the device, and only a changed one is handed over', async () => {
  // A translation file serves as the medium: these tests compare its address and size, and never
  // look at a picture.
  const address = `${server.url}/translations/fr.json`
  const phone = await openOn(address, 'brisvale:photo')
  expect(phone.editor).toMatchObject({ kind: 'photo', source: '/device/file.jpg' })
  expect(phone.store.getState().imglyIsOpen).toBe(true)

  phone.editor?.close({ uri: '/device/file.jpg', hasChanges: true })
  // The indicator goes off only after the hand-over has ended, so once it is off, replaceNewMedia
  // has been called or never will be.
  await vi.waitFor(() => expect(phone.busy).toEqual([false, true, false]))
  const size = (await (await fetch(address)).blob()).size
  expect(phone.replaceNewMedia.mock.calls).toEqual([['/device/file.jpg', size, 'photo']])

  const other = await openOn(address, 'photo')
  other.editor?.close({ uri: '/device/file.jpg', hasChanges: false })
  await vi.waitFor(() => expect(other.busy).toEqual([false, true, false]))
  expect(other.replaceNewMedia).not.toHaveBeenCalled()
})

test('a video is held to a minute unless the caller leaves that to the person, however often the editor opens', async () => {
  const address = `${server.url}/translations/fr.json`
  const trims = []
  // The third opening repeats the first on purpose: it would fail if leaving out the limit in the
  // second had changed the shared settings instead of a copy.
  for (const skipVideoTrim of [false, true, false]) {
    const { editor } = await openOn(address, 'brisvale:video', { skipVideoTrim })
    trims.push([editor?.kind, editor?.settings.trim])
    editor?.close(null)
  }
  const held = ['video', { forceMode: 'always', maximumDuration: 60 }]
  expect(trims).toEqual([held, ['video', { forceMode: 'ifneeded' }], held])
})

test('what is being edited is not lost to another file that has to be edited: that one comes next', async () => {
  const { editor } = await openOn(`${server.url}/translations/fr.json`, 'photo')
  const { mediaEditor, openEditor } = await import('@/platform/media/mediaEditor')
  // Not awaited, because this film has to wait until the photo is closed.
  mediaEditor.editVideo('a long film', { tools: ['trim'] })
  expect(openEditor.getState().editor).toBe(editor)
  editor?.close(null)
  await vi.waitFor(() => expect(openEditor.getState().editor?.source).toBe('a long film'))
})

test('a medium that cannot be fetched opens nothing and leaves nobody waiting', async () => {
  const phone = await openOn(`${server.url}/storage/gone.mp4`, 'video')
  expect(phone.editor).toBeNull()
  // The indicator went on before the fetch, so the failure has to switch it off again.
  expect(phone.busy).toEqual([false, true, false])
})

test('a cut video holds the chosen seconds with their picture, or there is none', async () => {
  await newDevice(server)
  const { files } = await import('@/platform/files')
  const { trimVideo } = await import('@/platform/video/videoTrim')
  const film = join(folder, 'film.mp4')
  // Ten seconds of test picture at 25 a second and ten of sound; each source becomes its own group
  // of input arguments.
  const inputs = ['testsrc=size=320x240:rate=25:duration=10', 'sine=duration=10'].flatMap((each) => [
    '-f',
    'lavfi',
    '-i',
    each,
  ])
  // The argument is the greatest distance between key frames. With 25 there is one at least every
  // second; 1000 is more than the 250 pictures of the film.
  const keepFilm = (picturesPerKeyFrame: string) => {
    execFileSync(ffmpeg.path, ['-y', '-v', 'error', ...inputs, '-pix_fmt', 'yuv420p', '-g', picturesPerKeyFrame, film])
    return files.keep(URL.createObjectURL(new Blob([readFileSync(film)])), 'film.mp4')
  }

  const cut = await trimVideo(await keepFilm('25'), 3, 7, 'cut.mp4')
  const input = new Input({ source: new BlobSource(await files.read(cut)), formats: ALL_FORMATS })
  // From second 3 to second 7 makes 4; a precision of 0 accepts less than half a second of
  // difference.
  expect(await input.computeDuration()).toBeCloseTo(4, 0)
  // One track for the picture and one for the sound.
  expect(await input.getTracks()).toHaveLength(2)

  // Nothing here can encode, and the only key frame is the first.
  await expect(trimVideo(await keepFilm('1000'), 3, 7, 'cut.mp4')).rejects.toThrow('cannot be cut')
})
