import { releaseVideo } from '../browser/releaseVideo'
import { files } from '../files'
import type { videoStill as stillOnPhone } from './videoStill'

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/**
 * Waits for the picture of a moment. Where it comes after the search has ended, a black one would be drawn. A hidden page
 * gets none, nor does an old iPhone tell.
 */
const frameAt = (video: HTMLVideoElement, seconds: number) =>
  new Promise<void>((resolve) => {
    const look = () =>
      video.requestVideoFrameCallback?.((_, { mediaTime }) =>
        Math.abs(mediaTime - seconds) < 0.5 ? resolve() : look(),
      )
    look()
  })

/** Safari can draw a picture only some time after it has told of it. The canvas stays clear until then, and the still black. */
async function drawWhenReady(canvas: OffscreenCanvas, video: HTMLVideoElement) {
  const drawing = canvas.getContext('2d')
  for (let attempt = 0; attempt < 30; attempt++) {
    drawing?.drawImage(video, 0, 0)
    if (drawing?.getImageData(0, 0, 1, 1).data[3]) return
    await wait(100)
  }
}

export const videoStill: typeof stillOnPhone = async (address, seconds = 0) => {
  const source = URL.createObjectURL(await files.read(address))
  const video = document.createElement('video')
  try {
    const isDrawn = frameAt(video, seconds)
    await new Promise((resolve, reject) => {
      video.onseeked = resolve
      // An iPhone that saves data fetches no picture before it is asked for one.
      video.onloadedmetadata = () => {
        video.currentTime = seconds
      }
      video.onerror = () => reject(new Error('The video cannot be read'))
      Object.assign(video, { muted: true, playsInline: true, preload: 'auto', src: source })
    })
    await Promise.race([isDrawn, wait(300)])
    const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight)
    await drawWhenReady(canvas, video)
    return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 }))
  } finally {
    releaseVideo(video)
    URL.revokeObjectURL(source)
  }
}
