import { uploadMedia } from './uploadMedia'

const uploads = { uploadMedia }

/** What screens send photos with that go into a film only. */
export const useTempUploadMedia = () => uploads
