import { useCallback, useEffect, useRef, useState } from 'react'
import type { SaveResult } from '@/api/failures'
import { sayThatItIsKept } from '@/bridge/toasts'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { beginsNextEntry, hasLostPlace, keepEntry, store, unsavedEntry } from '@/store'
import { isTakenHere } from '@/workflows/uploads/takenPhotos'

/**
 * What is chosen in a picker. It is there again after the app was killed, which phones do while the camera is open.
 * Whoever leaves the picker lets go of it, unless it could not be added for want of room or a right. When its Timeline was
 * deleted meanwhile, the next one begins with it. What has been added, although no answer came, is not chosen any more.
 */
export function useKeptSelection(id: string, hasArrived: (asset: DeviceAsset) => boolean = () => false) {
  const [unsaved] = useState(() => unsavedEntry('selection', id))
  const [isForTimeline] = useState(() => beginsNextEntry(id))
  const [selectedImages, setSelectedImages] = useState(() => unsaved?.entry.filter((asset) => !hasArrived(asset)) ?? [])

  useEffect(() => {
    const kept = selectedImages.filter((asset) => !isTakenHere(asset)) // these are kept anyway
    keepEntry('selection', id, kept.length ? kept : undefined)
  }, [id, selectedImages])
  useEffect(() => {
    if (unsaved && unsaved.id !== id) keepEntry('selection', unsaved.id) // it has moved here
  }, [unsaved, id])
  const lastSave = useRef<SaveResult>(undefined)
  useEffect(
    () => () => {
      const isKept = lastSave.current === 'refused' || (isForTimeline && hasLostPlace(id))
      if (!isKept) keepEntry('selection', id)
      else if (isForTimeline && store.getState().unsavedEntries.selection?.[id]) sayThatItIsKept()
    },
    [id, isForTimeline],
  )
  /** To be called with how each save of what is chosen has ended. */
  const noteSave = useCallback(
    (result: SaveResult) => {
      lastSave.current = result
      if (result === 'saved') keepEntry('selection', id)
    },
    [id],
  )
  return [selectedImages, setSelectedImages, noteSave] as const
}
