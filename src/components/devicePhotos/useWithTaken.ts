import { useMemo } from 'react'
import { useShallow } from 'zustand/react/shallow'
import { useCustomSelector } from '@/store'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'
import { useWhenever } from '../useWhenever'
import { customAlbums, type useDeviceLibrary } from './useDeviceLibrary'

/** What a picker lists: before the whole library, photos that were taken in the app, for one Timeline or for any. */
export function useWithTaken(
  { album, assets }: Pick<ReturnType<typeof useDeviceLibrary>, 'album' | 'assets'>,
  timelineId?: string,
) {
  useWhenever([], () => void takenPhotos.bringUpToDate())
  const taken = useCustomSelector(useShallow(() => takenPhotos.waitingFor(timelineId)))
  const isWholeLibrary = album.id === customAlbums.recents
  return useMemo(
    () => (isWholeLibrary && taken.length ? [...taken, ...assets] : assets),
    [isWholeLibrary, taken, assets],
  )
}
