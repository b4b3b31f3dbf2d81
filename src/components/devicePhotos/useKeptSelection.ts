import { useCallback, useEffect, useRef, useState } from 'react'
import type { SaveResult } from '@/api/failures'
import { sayThatItIsKept } from '@/bridge/toasts'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { beginsNextEntry, hasLostPlace, keepEntry, store, unsavedEntry } from '@/store'
import { pickedAssets } from '@/workflows/uploads/pickedAssets'
import { isTakenHere } from '@/workflows/uploads/takenPhotos'
import { useStableCallback } from '../useStableCallback'

interface KeptSelection {
  /** How many more can be chosen beside these. */
  roomBeside: (chosen: readonly DeviceAsset[]) => number
  /** Whether it is where it would go already. */
  hasArrived?: (asset: DeviceAsset) => boolean
}

/**
 * What is chosen in a picker, in that order, and what is known of it. It is there again after the app was killed, which
 * phones do while the camera is open. Whoever leaves the picker lets go of it, unless it could not be added for want of
 * room or a right. When its Timeline was deleted meanwhile, the next one begins with it. What has been added, although no
 * answer came, is not chosen any more.
 */
export function useKeptSelection(id: string, { roomBeside, hasArrived }: KeptSelection) {
  const [unsaved] = useState(() => unsavedEntry('selection', id))
  const [isForTimeline] = useState(() => beginsNextEntry(id))
  const [selectedImages, setSelectedImages] = useState(
    () => unsaved?.entry.filter((asset) => !hasArrived?.(asset)) ?? [],
  )
  const [known] = useState(pickedAssets)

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

  /** Chooses as many as there is room for. Gives whether these are all. */
  const add = useStableCallback((assets: readonly DeviceAsset[]) => {
    const wanted = assets.filter(({ uri }) => !selectedImages.some((each) => each.uri === uri))
    const coming = wanted.slice(0, Math.max(0, roomBeside(selectedImages)))
    for (const asset of coming) known.prepare(asset)
    setSelectedImages((before) => [...before, ...coming])
    return coming.length === wanted.length
  })

  return { selectedImages, setSelectedImages, known, add, noteSave }
}
