export { AvatarFlowHOC } from './AvatarFlowHOC'
export { cropAvatarByItself } from './cropper/circle'
export { SingleImagePickerModal, type StudioPick } from './SingleImagePickerModal'
export { useUploadMediaWithPresignedUrl } from './useUploadMediaWithPresignedUrl'
