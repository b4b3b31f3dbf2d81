import type { durationOfVideo as durationOnPhone } from './videoDuration'

export const durationOfVideo: typeof durationOnPhone = (address) =>
  new Promise((resolve) => {
    const video = document.createElement('video')
    // What a browser has recorded says no length before it was wound to its end.
    video.onloadedmetadata = () => {
      if (!Number.isFinite(video.duration)) video.currentTime = 1e9
    }
    video.ondurationchange = () => {
      if (Number.isFinite(video.duration)) resolve(video.duration * 1000)
    }
    video.onerror = () => resolve(0)
    video.src = address
  })
