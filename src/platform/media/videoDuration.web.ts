/*
 * Reads a film's length from a video element's metadata, in milliseconds; a failure to load gives
 * 0.
 */
import type { durationOfVideo as durationOnPhone } from './videoDuration'

export const durationOfVideo: typeof durationOnPhone = (address) =>
  new Promise((resolve) => {
    const video = document.createElement('video')
    video.onloadedmetadata = () => resolve(video.duration * 1000)
    video.onerror = () => resolve(0)
    video.src = address
  })
