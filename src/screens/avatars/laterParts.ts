import { ahead, later } from '@/components/loading/later'
import { missingSheet } from '@/components/loading/missingSheet'

/** Loaded when they are first wanted: the library, the camera and the cropper are no part of the screens around them. */
export const AvatarFlowHOC = later(
  ahead(() => import('./AvatarFlowHOC')),
  'AvatarFlowHOC',
  null,
  missingSheet(({ ref }) => ({ ref })),
)
export const SingleImagePickerModal = later(
  ahead(() => import('./SingleImagePickerModal')),
  'SingleImagePickerModal',
  null,
  missingSheet(({ isShow, showModal }) => ({ isShown: isShow, onDismiss: () => showModal(false) })),
)
