import { files, keepContent } from '../files.web'
import type { LibraryItem } from '../media/photoLibrary.web'
import { durationOfVideo } from '../media/videoDuration.web'
import { videoStill } from '../media/videoStill.web'

const list = 'imported.json'
const thumbnailSide = 360

let imported: Promise<LibraryItem[]> | undefined

/** What the person has brought from the computer's files. It is there after a reload, too. */
export function importedAssets() {
  imported ??= files
    .read(`/device/${list}`)
    .then(async (content) => JSON.parse(await content.text()))
    .catch(() => [])
  return imported
}

/** For when their files have gone. */
export function forgetImported() {
  imported = undefined
}

/** Adds photos and videos to the library. Gives the names of those that the browser cannot read. */
export async function importFiles(chosen: Iterable<File>) {
  const unreadable: string[] = []
  for (const file of chosen) {
    const item = await describe(file).catch(() => undefined)
    if (!item) unreadable.push(file.name)
    else imported = Promise.resolve([...(await importedAssets()).filter(({ id }) => id !== item.id), item])
  }
  await keepContent(new Blob([JSON.stringify(await importedAssets())]), list)
  return unreadable
}

/** The same file, chosen again, takes the place of the first one. */
async function describe(file: File): Promise<LibraryItem> {
  const id = `${file.name}-${file.size}-${file.lastModified}`.replace(/[^\w.-]/g, '_')
  const isVideo = file.type.startsWith('video/')
  const uri = await keepContent(file, `${id}.${isVideo ? 'mp4' : 'jpg'}`)
  const picture = await createImageBitmap(isVideo ? await files.read(await videoStill(uri)) : file)
  const { width, height } = picture
  const { taken, location } = await readTags(file)
  return {
    id,
    uri,
    width,
    height,
    location,
    albums: [],
    thumbnail: await keepContent(await squareOf(picture), `${id}-thumbnail.jpg`),
    mediaType: isVideo ? 'video' : 'photo',
    duration: isVideo ? (await durationOfVideo(uri)) / 1000 : 0,
    timestamp: (taken ?? file.lastModified) / 1000,
    modificationTimestamp: file.lastModified / 1000,
    added: Date.now() / 1000,
  }
}

function squareOf(picture: ImageBitmap) {
  const canvas = new OffscreenCanvas(thumbnailSide, thumbnailSide)
  const scale = thumbnailSide / Math.min(picture.width, picture.height)
  const [width, height] = [picture.width * scale, picture.height * scale]
  const drawing = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  drawing.imageSmoothingQuality = 'high'
  drawing.drawImage(picture, (thumbnailSide - width) / 2, (thumbnailSide - height) / 2, width, height)
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 })
}

/** When and where a photo was taken, as far as it says so itself. */
async function readTags(file: File): Promise<{ taken?: number; location?: LibraryItem['location'] }> {
  try {
    const { exif, gps } = (await import('exifreader')).load(await file.arrayBuffer(), { expanded: true })
    const time = exif?.DateTimeOriginal?.description.replace(/^(\d+):(\d+):(\d+) /, '$1-$2-$3T')
    const { Latitude: latitude, Longitude: longitude } = gps ?? {}
    const hasPlace = latitude !== undefined && longitude !== undefined
    return { taken: (time && Date.parse(time)) || undefined, location: hasPlace ? { latitude, longitude } : undefined }
  } catch {
    return {}
  }
}
