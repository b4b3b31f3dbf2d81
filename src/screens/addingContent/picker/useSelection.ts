import { MAX_SELECTED_ASSETS, maxSelectedMediaPopUp } from '@/bridge/popUps'
import { useKeptSelection } from '@/components/devicePhotos/useKeptSelection'
import type { Marks } from '@/components/devicePhotos/useMarks'
import { useWhenever } from '@/components/useWhenever'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'

/** What has been chosen for a Timeline. Photos that were taken for it, and could not be added, are so from the start. */
export function useSelection(timelineId: string, marks: Marks | undefined) {
  const isNew = ({ uri }: DeviceAsset) => !marks?.[uri]
  const { selectedImages, setSelectedImages, known, add, noteSave } = useKeptSelection(timelineId, {
    roomBeside: ({ length }) => MAX_SELECTED_ASSETS - length,
    hasArrived: (asset) => !isNew(asset),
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
    takenPhotos.bringUpToDate().then(() => add(takenPhotos.toChoose(timelineId)))
  })
  // What is there already may turn out only now.
  useWhenever([!marks], () => {
    if (!selectedImages.every(isNew)) setSelectedImages((before) => before.filter(isNew))
  })

  return { selectedImages, add, toggle, known, noteSave }
}
