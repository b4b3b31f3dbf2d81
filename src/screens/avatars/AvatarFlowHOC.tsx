/*
 * Runs the flow from the question where an avatar comes from to a finished picture. The first
 * sheet leads to the photo picker, the camera or the sheet of default avatars. A photo from the
 * camera goes to the cropper rendered here, while the picker brings a cropper of its own. The
 * paths report through the same pair, setImage and setDefaultImageId, and end by dismissing all
 * sheets.
 */
import { type Ref, useEffect, useRef, useState } from 'react'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { dismissAllSheets } from '@/components/sheets/openSheets'
import { useTranslation } from '@/localization/translate'
import { type DefaultAvatar, store, useCustomSelector, WorkflowRunner } from '@/store'
import { ChooseAssetModal } from './ChooseAssetModal'
import { ChooseAvatarModal } from './ChooseAvatarModal'
import type { SetDefaultImageId } from './cropper/AvatarCropper'
import { CropperModal } from './cropper/CropperModal'
import { SingleImagePickerModal } from './SingleImagePickerModal'

interface AvatarFlowProps {
  /**
   * Lands on the first sheet, so the caller decides when the flow opens. AvatarChange passes a
   * function that presents the sheet once it is mounted.
   */
  ref: Ref<BottomSheetRef>
  /** Gets the address of a new file of 300 by 300 pixels, or of a default avatar. */
  setImage: (image: string) => void
  setDefaultImageId: SetDefaultImageId
}

/**
 * One shared array, so that the selector below gives the same reference while no avatars are
 * stored. A new [] each time would look like a change of state.
 */
const none: never[] = []

/** The way to an avatar: from the device's photos, the camera or the set that the service offers. */
export function AvatarFlowHOC({ ref, setImage, setDefaultImageId }: AvatarFlowProps) {
  const { t } = useTranslation()
  const avatars = useRef<BottomSheetRef>(null)
  const [isShow, setIsShow] = useState(false)
  const [taken, setTaken] = useState<string>()
  const defaultAvatars = useCustomSelector((state) => state.defaultAvatars ?? none)

  // Asks once per mount, and only if the stored list is absent or empty. The selector above brings
  // the answer into the sheet when it reaches the store.
  useEffect(() => {
    if (!store.getState().defaultAvatars?.length) WorkflowRunner.run(['media', 'getDefaultAvatars'])
  }, [])

  const chooseDefault = ({ file_path, id }: DefaultAvatar) => {
    setImage(file_path)
    // Nobody can leave a cropper on this path, so the choice counts as wanted throughout. The
    // result is not awaited: the sheets go at once.
    setDefaultImageId(id, () => true)
    dismissAllSheets()
  }
  const leaveCropper = () => {
    setTaken(undefined)
    dismissAllSheets()
  }

  return (
    <>
      <BottomSheet ref={ref} label={t('chooseAvatarFrom')}>
        <ChooseAssetModal
          onOpenLibrary={() => setIsShow(true)}
          onPhotoTaken={setTaken}
          onOpenDefaultAvatars={() => avatars.current?.present()}
        />
      </BottomSheet>
      <BottomSheet ref={avatars} height="85%" label={t('brisvaleAvatars')}>
        <ChooseAvatarModal defaultAvatars={defaultAvatars} onChoose={chooseDefault} />
      </BottomSheet>
      <SingleImagePickerModal
        isShow={isShow}
        showModal={setIsShow}
        setImage={setImage}
        setDefaultImageId={setDefaultImageId}
        closeAll={dismissAllSheets}
      />
      <CropperModal photo={taken} setImage={setImage} setDefaultImageId={setDefaultImageId} onClose={leaveCropper} />
    </>
  )
}
