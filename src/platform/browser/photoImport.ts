import { files, writeContent } from '../files.web'
import type { LibraryItem } from '../media/photoLibrary.web'
import { durationOfVideo } from '../video/videoDuration.web'
import { videoStill } from '../video/videoStill.web'
import { commonPhoto } from './commonPhoto'
import { originOf } from './fileOrigin'
import { whiteCanvas } from './whiteCanvas'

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

/** Why a file could not be added: the browser can't read it, has no room for it, or keeps no files at all. */
type Fault = 'unreadable' | 'noRoom' | 'notKept'

class NotKept extends Error {}

const keep = (content: Blob, name: string) =>
  writeContent(content, name).catch((cause) => {
    throw new NotKept(name, { cause })
  })

function faultOf(error: unknown): Fault {
  if (!(error instanceof NotKept)) return 'unreadable'
  const { cause } = error
  return cause instanceof DOMException && cause.name === 'QuotaExceededError' ? 'noRoom' : 'notKept'
}

/** Adds photos and videos to the library. Gives the names of those that could not be added. */
export async function importFiles(chosen: Iterable<File>) {
  const refused: Record<Fault, string[]> = { unreadable: [], noRoom: [], notKept: [] }
  for (const file of chosen) {
    try {
      const item = await describe(file)
      const items = [...(await importedAssets()).filter(({ id }) => id !== item.id), item]
      await keep(new Blob([JSON.stringify(items)]), list)
      imported = Promise.resolve(items)
    } catch (error) {
      refused[faultOf(error)].push(file.name)
    }
  }
  return refused
}

/** The same file, chosen again, takes the place of the first one. */
async function describe(file: File): Promise<LibraryItem> {
  const id = `${file.name}-${file.size}-${file.lastModified}`.replace(/[^\w.-]/g, '_')
  const isVideo = file.type.startsWith('video/')
  const still = isVideo ? await files.read(await videoStill(URL.createObjectURL(file))) : file
  const picture = await createImageBitmap(still)
  const { width, height } = picture
  const { taken, location } = await originOf(file)
  const uri = await keep(isVideo ? file : await commonPhoto(file), `${id}.${isVideo ? 'mp4' : 'jpg'}`)
  return {
    id,
    uri,
    width,
    height,
    location,
    albums: [],
    thumbnail: await keep(await squareOf(picture), `${id}-thumbnail.jpg`),
    mediaType: isVideo ? 'video' : 'photo',
    duration: isVideo ? (await durationOfVideo(uri)) / 1000 : 0,
    timestamp: (taken ?? file.lastModified) / 1000,
    modificationTimestamp: file.lastModified / 1000,
    added: Date.now() / 1000,
  }
}

function squareOf(picture: ImageBitmap) {
  const { canvas, drawing } = whiteCanvas(thumbnailSide, thumbnailSide)
  const scale = thumbnailSide / Math.min(picture.width, picture.height)
  const [width, height] = [picture.width * scale, picture.height * scale]
  drawing.drawImage(picture, (thumbnailSide - width) / 2, (thumbnailSide - height) / 2, width, height)
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 })
}
