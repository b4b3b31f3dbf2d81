/*
 * Checks how the photo pickers deal with what a phone's library does: many photos, access to only
 * some of them, and a camera that outlives the app. The hooks are rendered without a screen, and
 * spies on `mediaLibrary` decide what the phone answers. The last test renders the observer
 * instead and looks at what then waits in `takenPhotos`.
 */
import { expect, jest, test } from '@jest/globals'
import { act, render, renderHook, waitFor } from '@testing-library/react-native'
import { Image } from 'react-native'
import '@/app/workflows'
import { useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useLimitedAccess } from '@/components/devicePhotos/useLimitedAccess'
import { ShareToAppObserver } from '@/screens/addingContent'
import { store } from '@/store'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'
import { loseApp, mediaLibrary } from './library'

test('of a large library as much is asked for as somebody looks at, and once when it changes', async () => {
  // Does nothing until the hook has subscribed. Then it is the hook's own listener, and calling it
  // plays a change in the library.
  let tellOfChange = () => {}
  jest.spyOn(mediaLibrary, 'addListener').mockImplementation((listener) => {
    tellOfChange = listener
    return { remove() {} }
  })
  const looks = jest.spyOn(mediaLibrary, 'getAssetsAsync').mockImplementation(async ({ first, after = '0' }) => {
    const end = Number(after) + first
    const ids = Array.from({ length: first }, (_, i) => `${Number(after) + i}`)
    // There is a next page after each one, so the number of calls depends on the hook alone and
    // not on the end of the library.
    return { assets: ids.map((id) => ({ id, uri: id })), endCursor: `${end}`, hasNextPage: true } as never
  })

  // Made once, outside the callback: a literal in there would be a new array at each render, which
  // a comparison by identity takes for a change.
  const mediaTypes: ['photo'] = ['photo']
  const { result } = await renderHook(() => useDeviceLibrary({ isShown: true, mediaTypes, recentsTitle: '' }))
  const listed = (count: number) => waitFor(() => expect(result.current.assets).toHaveLength(count))
  await listed(1000)
  await act(() => result.current.loadMore())
  await listed(2000)
  expect(looks).toHaveBeenCalledTimes(2)

  await act(tellOfChange)
  await waitFor(() => expect(looks).toHaveBeenCalledTimes(3))
  // `after` has to be undefined: with the old cursor, photos added at the front would be missed.
  expect(looks.mock.lastCall?.[0]).toMatchObject({ first: 2000, after: undefined })
})

test('an iPhone that shows only some photos hides its albums, which the pickers explain', async () => {
  // runIfAllPermissionsWereGranted in MediaLibraryModule.swift
  const refusal = new Error('MEDIA_LIBRARY permission is required to do this operation.')
  const albums = jest.spyOn(mediaLibrary, 'getAlbumsAsync').mockRejectedValue(refusal)
  const options = { isShown: true, mediaTypes: ['photo'] as ['photo'], recentsTitle: 'Recents' }
  const timelines = [{ id: 'mia', title: 'Mia' }]
  const ids = async (others?: typeof timelines) => {
    const { result } = await renderHook(() => useDeviceLibrary({ ...options, others }))
    // An empty list could also mean that nothing has been loaded yet, so the ids are read only
    // after loading has ended.
    await waitFor(() => expect(result.current.isLoading).toBe(false))
    return result.current.albums.map(({ id }) => id)
  }

  expect(await ids()).toEqual([])
  // With `others` to choose from, Recents is listed in spite of the refusal, as the way back to
  // the photos. The Timeline itself is not among `albums`.
  expect(await ids(timelines)).toEqual(['RECENTS'])
  albums.mockResolvedValue([{ id: 'beach', title: 'Beach' }] as never)
  expect(await ids()).toEqual(['RECENTS', 'beach'])
})

test('photos that somebody has put back are not chosen again after a look into an album', async () => {
  type Shown = Pick<ReturnType<typeof useDeviceLibrary>, 'album' | 'assets'>
  // Only the fields that the test gives are filled in, and the cast hides the rest from the
  // compiler.
  const shown = (id: string, ...photos: string[]) =>
    ({ album: { id, title: '' }, assets: photos.map((photo) => ({ id: photo })) }) as Shown
  const openPicker = (onNewlyAllowed: () => void) =>
    renderHook(
      (library: Shown) =>
        useLimitedAccess({ library: { ...library, openRecents() {} }, isMarked: () => false, onNewlyAllowed }),
      { initialProps: shown('RECENTS', 'sea', 'cat') },
    )

  const first = jest.fn()
  const { result, rerender, unmount } = await openPicker(first)
  // At the first opening both photos count as newly allowed, which is reported once for the two.
  await waitFor(() => expect(first).toHaveBeenCalledTimes(1))
  // The album holds 'cat' but not 'sea'. If `remember` kept only what is listed at that moment,
  // 'sea' would look new at the next opening and be chosen again.
  await rerender(shown('cats', 'cat'))
  await act(() => result.current.remember())
  await unmount()

  const later = jest.fn()
  const again = await openPicker(later)
  // A callback that has not been called proves nothing before the hook has made up its mind, so
  // this waits for its answer first.
  await waitFor(() => expect(again.result.current.isLimited).toBe(true))
  expect(later).not.toHaveBeenCalled()
})

test('a photo behind which Android has closed the app waits in the pickers of a parent who has no Timeline yet', async () => {
  Object.assign(Image, { getSize: (_: string, tell: (width: number, height: number) => void) => tell(4, 3) })
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'))
  // Signed in, but with no Timeline set: there is none to which the photo could go.
  store.setState({ authorized: true })
  // Has to come before the render, because the photo must lie ready when the app starts.
  // `pendingPhoto` gives it out once.
  loseApp()
  await render(<ShareToAppObserver />)
  await waitFor(() => expect(takenPhotos.waitingFor()).toMatchObject([{ isPutBack: true }])) // who knows what it was for
})
