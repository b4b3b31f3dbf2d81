import { Modal } from '@/components/modals/Modal'
import { black } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AvatarCropper } from './AvatarCropper'

interface CropperModalProps {
  /** The photo to cut; without one there is no cropper. */
  photo?: string
  /** Gets the new file, 300 pixels wide and high. */
  onDone: (avatar: string) => void
  /** The person gives up. */
  onClose: () => void
}

/** Covers the app while a photo is moved beneath a circle. */
export function CropperModal({ photo, onDone, onClose }: CropperModalProps) {
  const { t } = useTranslation()
  return (
    <Modal isShown={!!photo} backdropColor={black} label={t('ResizeAndPosition')} onClose={onClose}>
      {photo && <AvatarCropper photo={photo} onDone={onDone} onClose={onClose} />}
    </Modal>
  )
}
