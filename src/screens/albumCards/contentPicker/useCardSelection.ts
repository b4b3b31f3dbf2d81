/*
 * Turns photos and videos of the device into drafts for a card. Choosing changes the list of
 * selected assets, and `handleImagePicked` later makes a draft in the store of each one that has
 * none. Taking back a choice removes its draft, too, but sets it aside in a ref, so that choosing
 * the same asset again restores it. The room on the card is checked before a choice is added and
 * before the camera opens.
 */
import { useRef } from 'react'
import { albumPickerMaxPickedPopUp, cautionPopUp } from '@/bridge/popUps'
import { type AlbumCardParams, pickerOf } from '@/bridge/routeRecords'
import { useKeptSelection } from '@/components/devicePhotos/useKeptSelection'
import { useBusy } from '@/components/useBusy'
import { takePhoto } from '@/deviceAccess/takePhoto'
import { t } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { type CardContentDraft, store } from '@/store'
import { addCardDraft, changeDraftsIn, draftsIn } from '@/workflows/albums/cardDrafts'
import { draftOfTakenPhoto } from '@/workflows/uploads/pickedAssets'
import { withoutUnwantedCopy } from './keptDrafts'
import { roomLeft } from './saveContent'

/** The photos and videos of the device that are chosen for a card. */
export function useCardSelection(card: AlbumCardParams, onAdded: () => void) {
  const [isMediaProcessing, run] = useBusy()
  /** By the address of its photo: what was written and edited for one that is not chosen for now. */
  const putBack = useRef(new Map<string, CardContentDraft>())

  // Read from the store at each call, because the handlers below add drafts while they run and
  // look at the result in the same run.
  const drafts = () => draftsIn(card)(store.getState())
  const isDrafted = ({ uri }: DeviceAsset) => drafts().some(({ originalUri }) => originalUri === uri)
  const room = () => roomLeft(card)(store.getState())
  // Chosen assets without a draft still need a place. With room for 5 and three chosen, one of
  // them drafted, 5 - 2 = 3 are left.
  const roomBeside = (chosen: readonly DeviceAsset[]) => room() - chosen.filter((asset) => !isDrafted(asset)).length
  const { selectedImages, setSelectedImages, known, add, noteSave } = useKeptSelection(pickerOf(card), { roomBeside })
  const deselect = (wanted: string | undefined) =>
    setSelectedImages((before) => before.filter(({ uri }) => uri !== wanted))

  const toggleSelection = (asset: DeviceAsset) => {
    if (selectedImages.some(({ uri }) => uri === asset.uri)) {
      known.forget(asset)
      deselect(asset.uri)
      const draft = drafts().find(({ originalUri }) => originalUri === asset.uri)
      if (!draft) return
      putBack.current.set(asset.uri, draft)
      changeDraftsIn(card, (drafts) => drafts.filter(({ draftId }) => draftId !== draft.draftId))
    } else if (roomBeside(selectedImages) > 0) {
      const draft = putBack.current.get(asset.uri)
      // Nothing was set aside for this asset, so it is only selected here and gets its draft in
      // `handleImagePicked`.
      if (!draft) return add([asset])
      setSelectedImages((before) => [...before, asset])
      // A restored draft goes to the end, not to its former place.
      changeDraftsIn(card, (drafts) => [...drafts, withoutUnwantedCopy(card)(draft)])
    } else {
      albumPickerMaxPickedPopUp()
    }
  }

  /** Puts what was chosen behind what is there. Whatever has a place already keeps it, with all that was changed. */
  const handleImagePicked = () =>
    run(async () => {
      let hasFailed = false
      // One after the other, so that the drafts come in the order of choosing. An asset that
      // throws stays selected and does not stop the rest; one message after the loop covers all
      // failures.
      for (const asset of selectedImages.filter((each) => !isDrafted(each))) {
        try {
          const draft = await known.draftOf(asset)
          if (!draft) {
            deselect(asset.uri)
            continue
          }
          const duration = asset.mediaType === 'video' ? 0 : undefined
          addCardDraft(card, { ...draft, duration, postType: `brisvale:${asset.mediaType}` })
        } catch {
          hasFailed = true
        }
      }
      if (hasFailed) cautionPopUp(t('UploadFailed'))
      // Goes on even after a failure, as long as the card has a draft at all.
      if (drafts().length) onAdded()
    })

  const pickImageCamera = () =>
    run(async () => {
      if (room() < 1) return albumPickerMaxPickedPopUp()
      const photo = await takePhoto()
      if (!photo) return
      addCardDraft(card, { ...(await draftOfTakenPhoto(photo)), postType: 'brisvale:photo' })
      onAdded()
    })

  return {
    selectedImages,
    add,
    deselect,
    toggleSelection,
    isMediaProcessing,
    handleImagePicked,
    pickImageCamera,
    noteSave,
  }
}
