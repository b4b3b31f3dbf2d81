/*
 * Draws a video's first loaded picture on a canvas and gives an object URL of it as a JPEG.
 */
import { files } from './files'

export async function videoStill(address: string): Promise<string> {
  const source = URL.createObjectURL(await files.read(address))
  try {
    const video = document.createElement('video')
    Object.assign(video, { muted: true, playsInline: true, preload: 'auto', src: source })
    await new Promise((resolve, reject) => {
      // Set in the same run as `src`, so neither event can come too early.
      video.onloadeddata = resolve
      video.onerror = () => reject(new Error('The video cannot be read'))
    })
    const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight)
    canvas.getContext('2d')?.drawImage(video, 0, 0)
    return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 }))
  } finally {
    URL.revokeObjectURL(source)
  }
}
