import { useEffect, useEffectEvent } from 'react'
import { afterOpening } from '@/components/loading/afterOpening'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { FetchStatus, store, useCustomSelector, WorkflowRunner } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'
import { updateAlbums } from '@/workflows/updates'

/** Brings what the albums of a Timeline lack on this device. */
export function useAlbumLoads() {
  const timelineId = useCustomSelector((state) => state.timelineId)
  const { isBackToForeground, state } = useAppState()

  const load = useEffectEvent(() => {
    const albums = albumSummaries()(store.getState())
    if (albums) return void (albums.length || updateAlbums())
    const isOnItsWay = store.getState().albumsFetchStatus === FetchStatus.LOADING
    if (!isOnItsWay) WorkflowRunner.run(['albums', 'getAlbumsData'])
  })
  useWhenever([timelineId], () => load())

  useWhenever([isBackToForeground, state], () => {
    if (isBackToForeground) updateAlbums()
  })

  useEffect(() => {
    const { albumColors, albumCovers } = store.getState()
    if (!albumColors || !albumCovers) return afterOpening(loadLibraries)
  }, [])
}

const firstOnes = { skip: 0, take: 20 }

/** The colours and covers that an album can get. */
function loadLibraries() {
  WorkflowRunner.run(['albums', 'getColors'], firstOnes)
  WorkflowRunner.run(['albums', 'getCovers'], firstOnes)
  return undefined
}
