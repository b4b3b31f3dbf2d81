import type { MediaLink } from '../posts/mediaLinks'

type Sizes = Pick<MediaLink, 'isMediumCompress' | 'isSmallCompress' | 'isSquared' | 'isGenerateThumbnail'>

const none: Sizes = { isMediumCompress: 0, isSmallCompress: 0, isSquared: 0, isGenerateThumbnail: 0 }

/** How each kind of file is sent, and which sizes the server is to derive from it. */
export const fileKinds = {
  photo: { type: 'image/jpeg', sizes: { ...none, isMediumCompress: 1, isSmallCompress: 1, isSquared: 1 } },
  video: { type: 'video/mp4', sizes: { ...none, isSquared: 1, isGenerateThumbnail: 1 } },
  audio: { type: 'audio/x-m4a', sizes: none },
}
