import { releaseVideo } from '../browser/releaseVideo'
import { files } from '../files'
import type { durationOfVideo as durationOnPhone } from './videoDuration'

export const durationOfVideo: typeof durationOnPhone = async (address) => {
  const { uri, release } = await files.readable(address)
  const video = document.createElement('video')
  const duration = await new Promise<number>((resolve) => {
    // What a browser has recorded says no length before it was wound to its end.
    video.onloadedmetadata = () => {
      if (!Number.isFinite(video.duration)) video.currentTime = 1e9
    }
    video.ondurationchange = () => {
      if (Number.isFinite(video.duration)) resolve(video.duration * 1000)
    }
    video.onerror = () => resolve(0)
    video.src = uri
  })
  releaseVideo(video)
  release()
  return duration
}
