import type { videoSize as sizeOnPhone } from './videoSize'

export const videoSize: typeof sizeOnPhone = async (_, view) => {
  const { current: video } = (view?.nativeRef ?? { current: null }) as unknown as { current: HTMLVideoElement | null }
  return video?.videoWidth ? { width: video.videoWidth, height: video.videoHeight } : undefined
}
