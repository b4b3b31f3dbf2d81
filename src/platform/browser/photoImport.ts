import { addressOf, files, writeContent } from '../files.web'
import type { LibraryItem } from '../media/photoLibrary.web'
import { durationOfVideo } from '../video/videoDuration.web'
import { videoStill } from '../video/videoStill.web'
import { endingOf, idOf, isVideo, modifiedTime } from './chosenFile'
import { commonPhoto } from './commonPhoto'
import { originOf } from './fileOrigin'
import { inTime } from './inTime'
import { whiteCanvas } from './whiteCanvas'

const list = 'imported.json'
const listAddress = addressOf(list)
const thumbnailSide = 360

let imported: Promise<LibraryItem[]> | undefined

/** What the person has brought from the computer's files. It is there after a reload, too. */
export function importedAssets() {
  imported ??= files
    .read(listAddress)
    .then(async (content) => JSON.parse(await content.text()))
    .catch(() => [])
  return imported
}

/** Ends when whoever has chosen files signs out. */
let session = new AbortController()

/** To be called before their files go. The next person must not find what is still coming either. */
export async function forgetImported() {
  session.abort()
  session = new AbortController()
  progress = { done: 0, total: 0 }
  await inTime(latest)
  await files.remove(listAddress)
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

/** How many files are in the library, of all that were chosen since the last time that nothing was left to do. */
let progress = { done: 0, total: 0 }
export const importProgress = () => progress

let latest: Promise<unknown> = Promise.resolve()

/**
 * Adds photos and videos to the library, and tells after each of them. Whoever chooses more meanwhile waits for the former
 * ones: two runs would write the same list. Gives what was added, and the names of those that could not be.
 */
export function importFiles(chosen: readonly File[], onChange: () => void) {
  progress = { ...progress, total: progress.total + chosen.length }
  onChange()
  const { signal } = session
  const run = latest.then(() => addAll(chosen, onChange, signal))
  latest = run
  return run
}

async function addAll(chosen: readonly File[], onChange: () => void, signal: AbortSignal) {
  const added: LibraryItem[] = []
  const refused: Record<Fault, string[]> = { unreadable: [], noRoom: [], notKept: [] }
  for (const file of chosen) {
    if (signal.aborted) break
    try {
      const item = await describe(file)
      if (signal.aborted) break
      const items = [...(await importedAssets()).filter(({ id }) => id !== item.id), item]
      await keep(new Blob([JSON.stringify(items)]), list)
      imported = Promise.resolve(items)
      added.push(item)
    } catch (error) {
      refused[faultOf(error)].push(file.name)
    }
    const { done, total } = progress
    progress = done + 1 < total ? { done: done + 1, total } : { done: 0, total: 0 }
    onChange()
  }
  return { added, ...refused }
}

/** The same file, chosen again, takes the place of the first one. */
async function describe(file: File): Promise<LibraryItem> {
  const { taken, location } = await originOf(file)
  const id = (taken && (await knownId(file, taken))) || idOf(file)
  const still = isVideo(file) ? await files.read(await videoStill(URL.createObjectURL(file))) : await commonPhoto(file)
  const picture = await createImageBitmap(still)
  const { width, height } = picture
  const modified = modifiedTime(file)
  const uri = await keep(isVideo(file) ? file : still, `${id}${endingOf(file)}`)
  return {
    id,
    uri,
    width,
    height,
    location,
    albums: [],
    thumbnail: await keep(await squareOf(picture), `${id}-thumbnail.jpg`),
    mediaType: isVideo(file) ? 'video' : 'photo',
    duration: isVideo(file) ? (await durationOfVideo(uri)) / 1000 : 0,
    timestamp: (taken ?? modified) / 1000,
    modificationTimestamp: modified / 1000,
    added: Date.now() / 1000,
  }
}

/** iPhones say of a photo that it was changed whenever it is chosen. */
async function knownId(file: File, taken: number) {
  const sameFile = idOf(file).slice(0, -`${file.lastModified}`.length)
  return (await importedAssets()).find(({ id, timestamp }) => id.startsWith(sameFile) && timestamp === taken / 1000)?.id
}

function squareOf(picture: ImageBitmap) {
  const { canvas, drawing } = whiteCanvas(thumbnailSide, thumbnailSide)
  const scale = thumbnailSide / Math.min(picture.width, picture.height)
  const [width, height] = [picture.width * scale, picture.height * scale]
  drawing.drawImage(picture, (thumbnailSide - width) / 2, (thumbnailSide - height) / 2, width, height)
  picture.close()
  return jpegOf(canvas)
}

/**
 * Encodes a small picture at once. `convertToBlob` waits until the page has nothing else to do: Chrome lets it wait for a
 * second each time while somebody looks at another tab.
 */
async function jpegOf(picture: OffscreenCanvas) {
  const canvas = Object.assign(document.createElement('canvas'), { width: picture.width, height: picture.height })
  canvas.getContext('2d')?.drawImage(picture, 0, 0)
  return (await fetch(canvas.toDataURL('image/jpeg', 0.8))).blob()
}
