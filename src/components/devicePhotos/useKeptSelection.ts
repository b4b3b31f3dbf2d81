import { useEffect, useState } from 'react'
import { sayThatItIsKept } from '@/bridge/toasts'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { beginsNextEntry, hasLostPlace, keepEntry, store, unsavedEntry } from '@/store'

/**
 * What is chosen in a picker. It is there again after the app was killed, which phones do while the camera is open.
 * Whoever leaves the picker lets go of it. When its Timeline was deleted meanwhile, the next one begins with it. What has
 * been added, although no answer came, is not chosen any more.
 */
export function useKeptSelection(id: string, hasArrived: (asset: DeviceAsset) => boolean = () => false) {
  const [unsaved] = useState(() => unsavedEntry('selection', id))
  const [isForTimeline] = useState(() => beginsNextEntry(id))
  const [selectedImages, setSelectedImages] = useState(() => unsaved?.entry.filter((asset) => !hasArrived(asset)) ?? [])

  useEffect(() => keepEntry('selection', id, selectedImages.length ? selectedImages : undefined), [id, selectedImages])
  useEffect(() => {
    if (unsaved && unsaved.id !== id) keepEntry('selection', unsaved.id) // it has moved here
  }, [unsaved, id])
  useEffect(
    () => () => {
      if (!isForTimeline || !hasLostPlace(id)) keepEntry('selection', id)
      else if (store.getState().unsavedEntries.selection?.[id]) sayThatItIsKept()
    },
    [id, isForTimeline],
  )
  return [selectedImages, setSelectedImages] as const
}
