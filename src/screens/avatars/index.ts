export { AvatarChange } from './AvatarChange'
export { cropAvatarByItself } from './cropper/circle'
export { AvatarFlowHOC, SingleImagePickerModal } from './laterParts'
export { useAvatarChange } from './useAvatarChange'
