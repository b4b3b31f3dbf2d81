import { type Ref, useEffect, useRef, useState } from 'react'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { dismissAllSheets } from '@/components/sheets/openSheets'
import { useTranslation } from '@/localization/translate'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { ChooseAssetModal } from './ChooseAssetModal'
import { ChooseAvatarModal } from './ChooseAvatarModal'
import { CropperModal } from './cropper/CropperModal'
import { SingleImagePickerModal } from './SingleImagePickerModal'

interface AvatarFlowProps {
  ref: Ref<BottomSheetRef>
  /** Gets the address of a new file of 300 by 300 pixels, or of a default avatar. */
  setImage: (image: string) => void
  /** Gets 0 for a file. */
  setDefaultImageId: (id: string | 0) => void
}

const none: never[] = []

/** The way to an avatar: from the device's photos, the camera or the set that the service offers. */
export function AvatarFlowHOC({ ref, setImage, setDefaultImageId }: AvatarFlowProps) {
  const { t } = useTranslation()
  const avatars = useRef<BottomSheetRef>(null)
  const [isShow, setIsShow] = useState(false)
  const [taken, setTaken] = useState<string>()
  const defaultAvatars = useCustomSelector((state) => state.defaultAvatars ?? none)

  useEffect(() => {
    if (!store.getState().defaultAvatars?.length) WorkflowRunner.run(['media', 'getDefaultAvatars'])
  }, [])

  const finish = (image?: string, id: string | 0 = 0) => {
    if (image) {
      setImage(image)
      setDefaultImageId(id)
    }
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
        <ChooseAvatarModal defaultAvatars={defaultAvatars} onChoose={({ file_path, id }) => finish(file_path, id)} />
      </BottomSheet>
      <SingleImagePickerModal
        isShow={isShow}
        showModal={setIsShow}
        setImage={setImage}
        setDefaultImageId={setDefaultImageId}
        closeAll={dismissAllSheets}
      />
      <CropperModal photo={taken} onDone={(avatar) => finish(avatar)} onClose={() => finish()} />
    </>
  )
}
