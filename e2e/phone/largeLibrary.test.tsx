/*
 * Checks that the hook behind the photo pickers reads a library page by page, and reads it again
 * with one call after a change. Two spies replace the phone's library: one keeps the listener, so
 * that the test can report a change itself, and the other makes up as many photos as it is asked
 * for and has no end.
 */
import { expect, jest, test } from '@jest/globals'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import { useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { mediaLibrary } from './library'

test('of a large library as much is asked for as somebody looks at, and once when it changes', async () => {
  let tellOfChange = () => {}
  jest.spyOn(mediaLibrary, 'addListener').mockImplementation((listener) => {
    tellOfChange = listener
    return { remove() {} }
  })
  // The cursor is the number of the next photo: 1000 after '1000' gives the ids 1000 to 1999 and
  // the cursor '2000'.
  const looks = jest.spyOn(mediaLibrary, 'getAssetsAsync').mockImplementation(async ({ first, after = '0' }) => {
    const end = Number(after) + first
    const ids = Array.from({ length: first }, (_, i) => `${Number(after) + i}`)
    return { assets: ids.map((id) => ({ id, uri: id })), endCursor: `${end}`, hasNextPage: true } as never
  })

  const mediaTypes: ['photo'] = ['photo']
  const { result } = await renderHook(() => useDeviceLibrary({ isShown: true, mediaTypes, recentsTitle: '' }))
  const listed = (count: number) => waitFor(() => expect(result.current.assets).toHaveLength(count))
  await listed(1000)
  await act(() => result.current.loadMore())
  await listed(2000)
  expect(looks).toHaveBeenCalledTimes(2)

  await act(tellOfChange)
  await waitFor(() => expect(looks).toHaveBeenCalledTimes(3))
  // The 2000 already listed come back in one call from the start, not in two pages of 1000.
  expect(looks.mock.lastCall?.[0]).toMatchObject({ first: 2000, after: undefined })
})
