import { useEffect } from 'react'
import { afterOpening } from '@/components/loading/afterOpening'
import { useWhenever } from '@/components/useWhenever'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'
import { loadAlbums, updateAlbums } from '@/workflows/updates'

/** Brings what others have done in the albums whenever their tab is opened, and what is missing on this device. */
export function useAlbumLoads() {
  const timelineId = useCustomSelector((state) => state.timelineId)

  useWhenever([timelineId], () => {
    if (albumSummaries()(store.getState())) updateAlbums()
    else loadAlbums()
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
