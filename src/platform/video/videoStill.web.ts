import { files } from '../files'
import type { videoStill as stillOnPhone } from './videoStill'

export const videoStill: typeof stillOnPhone = async (address, seconds = 0) => {
  const source = URL.createObjectURL(await files.read(address))
  try {
    const video = document.createElement('video')
    await new Promise((resolve, reject) => {
      video.onseeked = resolve
      // An iPhone that saves data fetches no picture before it is asked for one.
      video.onloadedmetadata = () => {
        video.currentTime = seconds
      }
      video.onerror = () => reject(new Error('The video cannot be read'))
      Object.assign(video, { muted: true, playsInline: true, preload: 'auto', src: source })
    })
    const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight)
    canvas.getContext('2d')?.drawImage(video, 0, 0)
    return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 }))
  } finally {
    URL.revokeObjectURL(source)
  }
}
