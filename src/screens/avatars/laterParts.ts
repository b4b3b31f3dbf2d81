import { ahead, later } from '@/components/loading/later'

/** Loaded when they are first wanted: the library, the camera and the cropper are no part of the screens around them. */
export const AvatarFlowHOC = later(
  ahead(() => import('./AvatarFlowHOC')),
  'AvatarFlowHOC',
)
export const SingleImagePickerModal = later(
  ahead(() => import('./SingleImagePickerModal')),
  'SingleImagePickerModal',
)
