import { Modal } from '@/components/modals/Modal'
import { black } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AvatarCropper, type AvatarCropperProps } from './AvatarCropper'

interface CropperModalProps extends Omit<AvatarCropperProps, 'photo'> {
  /** The photo to cut; without one there is no cropper. */
  photo?: string
}

/** Covers the app while a photo is moved beneath a circle. */
export function CropperModal({ photo, ...cropper }: CropperModalProps) {
  const { t } = useTranslation()
  return (
    <Modal isShown={!!photo} backdropColor={black} label={t('ResizeAndPosition')} onClose={cropper.onClose}>
      {photo && <AvatarCropper photo={photo} {...cropper} />}
    </Modal>
  )
}
