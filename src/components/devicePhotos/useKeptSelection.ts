import { useEffect, useState } from 'react'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { keepEntry, store } from '@/store'

/**
 * What is chosen in a picker. It is there again after the app was killed, which phones do while the camera is open.
 * Whoever leaves the picker lets go of it.
 */
export function useKeptSelection(id: string) {
  const [selectedImages, setSelectedImages] = useState<DeviceAsset[]>(
    () => store.getState().unsavedEntries.selection?.[id] ?? [],
  )
  useEffect(() => keepEntry('selection', id, selectedImages.length ? selectedImages : undefined), [id, selectedImages])
  useEffect(() => () => keepEntry('selection', id), [id])
  return [selectedImages, setSelectedImages] as const
}
