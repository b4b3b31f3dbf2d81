import { useRef } from 'react'
import { MAX_SELECTED_ASSETS, maxSelectedMediaPopUp } from '@/bridge/popUps'
import { useKeptSelection } from '@/components/devicePhotos/useKeptSelection'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { isInFirstRun, store } from '@/store'
import { pickedAssets } from '@/workflows/uploads/pickedAssets'

/** What has been chosen for a Timeline, in that order, and what is known of it. */
export function useSelection(timelineId: string) {
  const [selectedImages, setSelectedImages] = useKeptSelection(timelineId, ({ uri }) => {
    const state = store.getState()
    return !isInFirstRun(state) && !!state.originalFileNames?.[timelineId]?.[uri]
  })
  const picked = useRef<ReturnType<typeof pickedAssets>>(undefined)
  picked.current ??= pickedAssets()
  const known = picked.current

  const add = (assets: DeviceAsset[]) => {
    for (const asset of assets) known.prepare(asset)
    setSelectedImages((before) => {
      const isNew = ({ uri }: DeviceAsset) => !before.some((each) => each.uri === uri)
      return [...before, ...assets.filter(isNew)].slice(0, MAX_SELECTED_ASSETS)
    })
  }

  const toggle = (asset: DeviceAsset) => {
    if (selectedImages.some(({ uri }) => uri === asset.uri)) {
      known.forget(asset)
      setSelectedImages((before) => before.filter(({ uri }) => uri !== asset.uri))
    } else if (selectedImages.length < MAX_SELECTED_ASSETS) {
      add([asset])
    } else {
      maxSelectedMediaPopUp()
    }
  }

  return { selectedImages, add, toggle, known }
}
