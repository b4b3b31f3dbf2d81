import { useState } from 'react'
import { MAX_SELECTED_ASSETS, maxSelectedMediaPopUp } from '@/bridge/popUps'
import { useKeptSelection } from '@/components/devicePhotos/useKeptSelection'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { pickedAssets } from '@/workflows/uploads/pickedAssets'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'
import type { Marks } from './useMarks'

/**
 * What has been chosen for a Timeline, in that order, and what is known of it. Photos that were taken for it, and could not
 * be added, are chosen from the start.
 */
export function useSelection(timelineId: string, marks: Marks | undefined) {
  const isNew = ({ uri }: DeviceAsset) => !marks?.[uri]
  const [selectedImages, setSelectedImages, noteSave] = useKeptSelection(timelineId, (asset) => !isNew(asset))
  const [known] = useState(pickedAssets)

  /** Chooses as many as there is room for. Gives whether these are all. */
  const add = useStableCallback((assets: DeviceAsset[]) => {
    const wanted = assets.filter(({ uri }) => !selectedImages.some((each) => each.uri === uri))
    const coming = wanted.slice(0, MAX_SELECTED_ASSETS - selectedImages.length)
    for (const asset of coming) known.prepare(asset)
    setSelectedImages((before) => [...before, ...coming])
    return coming.length === wanted.length
  })

  const toggle = (asset: DeviceAsset) => {
    const isChosen = selectedImages.some(({ uri }) => uri === asset.uri)
    if (isChosen) {
      known.forget(asset)
      setSelectedImages((before) => before.filter(({ uri }) => uri !== asset.uri))
    } else if (!add([asset])) {
      return maxSelectedMediaPopUp()
    }
    takenPhotos.putBack(asset, isChosen)
  }

  useWhenever([timelineId], () => {
    takenPhotos
      .bringUpToDate()
      .then(() => add(takenPhotos.waitingFor(timelineId).filter(({ isPutBack }) => !isPutBack)))
  })
  // What is there already may turn out only now.
  useWhenever([!marks], () => {
    if (!selectedImages.every(isNew)) setSelectedImages((before) => before.filter(isNew))
  })

  return { selectedImages, add, toggle, known, noteSave }
}
