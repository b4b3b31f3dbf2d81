import { uploadAndUpdatePhoto } from '../posts/uploadAndUpdatePhoto'
import { changeSubjectAvatar, uploadAndUpdateUserAvatar } from './avatars'

const uploaders = { uploadAndUpdateUserAvatar, changeSubjectAvatar, uploadAndUpdatePhoto }

/** What brings another picture to its place on the server, for screens. */
export const useUploadMediaWithPresignedUrl = () => uploaders
