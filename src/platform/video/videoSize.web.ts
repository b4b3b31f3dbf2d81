/*
 * Reads the size from the video element, or gives `undefined` while its width is 0.
 */
import { elementOfVideo } from '../browser/elementOf'
import type { videoSize as sizeOnPhone } from './videoSize'

export const videoSize: typeof sizeOnPhone = async (_, view) => {
  const video = elementOfVideo(view)
  return video?.videoWidth ? { width: video.videoWidth, height: video.videoHeight } : undefined
}
