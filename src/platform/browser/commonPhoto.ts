import { isUncommon, tellingBytes } from '../media/uncommonPhotos'
import { whiteCanvas } from './whiteCanvas'

/** The canvas of an iPhone holds no more pixels. A larger one stays blank. */
const mostPixels = 4096 * 4096

/** Only Safari can read the photos of iPhones. It takes a second or two, during which the page goes on. */
function readHeic(photo: Blob) {
  const worker = new Worker(new URL('./heicWorker', import.meta.url))
  const reading = new Promise<Blob | undefined>((resolve, reject) => {
    worker.onmessage = ({ data }) => resolve(data)
    worker.onerror = reject
    worker.postMessage(photo)
  })
  return reading.finally(() => worker.terminate())
}

/**
 * A photo in a format that everybody can see, and edit. One that this browser can't read or draw itself stays as it
 * is: the service may know it.
 */
export async function commonPhoto(photo: Blob): Promise<Blob> {
  if (!isUncommon(new Uint8Array(await photo.slice(0, tellingBytes).arrayBuffer()))) return photo
  const picture = await createImageBitmap(photo).catch(() => undefined)
  if (!picture) return (await readHeic(photo).catch(() => undefined)) ?? photo
  if (picture.width * picture.height > mostPixels) return photo
  const { canvas, drawing } = whiteCanvas(picture.width, picture.height)
  drawing.drawImage(picture, 0, 0)
  picture.close()
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.92 })
}
