import { Image } from 'react-native'
import { files } from '@/platform/files'
import { mediaCache } from '@/platform/media/mediaCache'
import { crashReporter } from '@/platform/services/crashReporter'
import { settings } from '@/platform/settings'
import { sleep } from '@/platform/sleep'
import { videoStill } from '@/platform/video/videoStill'
import type { MediaSize, PostMedia, TimelinePostType } from '@/store'
import { whileSignedIn } from '../session/logout'

const { nonCachedUrl, cachedUrl } = settings

/** The storage is also reached under its shared endpoint, with the bucket's name as the first folder. */
const sharedUrl = nonCachedUrl.replace(/^(https?:\/\/)([^./]+)\.(.+)$/, '$1$3/$2')

/** Where a file is to be read: a stored one from the CDN. */
export function getCachedUrl(address: string): string {
  const base = [nonCachedUrl, sharedUrl].find((base) => address.startsWith(`${base}/`))
  return base ? cachedUrl + address.slice(base.length) : files.currentAddress(address)
}

/** Fetches media before somebody looks at them. */
export function preloadFileUrls(addresses: string[]) {
  mediaCache.prefetchPictures(addresses.filter((address) => address.includes('.jpg')).map(getCachedUrl))
  for (const address of addresses) if (!address.includes('.jpg')) handleMediaCaching(getCachedUrl(address))
}

/** Has one video ready on the device. Ends when it is there, or when it is clear that it won't be. */
export async function handleMediaCaching(address: string) {
  if (!address) return console.warn('invalid media url to cache spotted')
  try {
    if (!(await mediaCache.heldVideo(address))) await mediaCache.fetchVideo(address)
  } catch (error) {
    console.warn(error)
  }
}

/** How long pictures for whole screens are fetched after those for grids, in milliseconds. */
const untilLarge = 20_000

/** Fetches the pictures for grids that are found anywhere in the data, and those for whole screens later. */
export function handleMediasCaching(data: unknown) {
  const forGrids: string[] = []
  const forScreens: string[] = []
  collect(data, (address) => {
    if (address.includes('_squared.jpg')) forGrids.push(address)
    else if (address.includes('_middle.jpg')) forScreens.push(address)
  })
  preloadFileUrls(forGrids)
  if (!forScreens.length) return
  // Whoever has signed out by then leaves no pictures on a device that may be somebody else's.
  whileSignedIn(sleep(untilLarge)).then(
    () => preloadFileUrls(forScreens),
    () => {},
  )
}

function collect(node: unknown, take: (address: string) => void) {
  if (!node || typeof node !== 'object') return
  for (const [name, value] of Object.entries(node)) {
    if (typeof value === 'object') collect(value, take)
    else if (name === 'file_path' && typeof value === 'string' && !files.isOnDevice(value)) take(value)
  }
}

interface Pictured {
  type: TimelinePostType
  media?: readonly (Pick<PostMedia, 'local_path'> & { mediaSizes?: readonly MediaSize[] })[] | null
}

const pictured: string[] = ['photo', 'video', 'brisvale:photo', 'brisvale:video'] satisfies TimelinePostType[]

/** Gives each post the address of the picture that stands for it in a grid. */
export const addThumbnailsToPosts = <P extends Pictured>({ posts }: { posts: readonly P[] }) =>
  posts.map((post): P & { thumbnail: string } => ({ ...post, thumbnail: thumbnailOf(post) }))

function thumbnailOf({ type, media }: Pictured) {
  const file = pictured.includes(type) ? media?.[0] : undefined
  return file?.mediaSizes?.find((size) => size.file_path.includes('_squared.jpg'))?.file_path ?? file?.local_path ?? ''
}

/** The address of a still of a video on this device, or the empty text. */
export async function getThumbnailFromLocalVideo(address: string): Promise<string> {
  try {
    return (await files.info(address)) ? await videoStill(files.currentAddress(address)) : ''
  } catch {
    return ''
  }
}

/** How large a picture is, turned the right way up. Fails for what is no picture. */
export async function getCorrectImageSize(address: string) {
  const { uri, release } = await files.readable(address)
  return new Promise<{ width: number; height: number }>((resolve, reject) =>
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject),
  ).finally(release)
}

/** Addresses of the iOS library have an older form that pictures cannot be shown from. */
export const convertAssetLibraryToLocalIdentifier = (address: string) =>
  address.replace('assets-library://asset/asset.jpg?id=', 'ph://').replace('&ext=jpg', '')

const mebibyte = 1024 * 1024

/** Mebibytes, 0 for a file that is not there. */
export async function getFileSize(address?: string | null): Promise<number> {
  const info = address ? await files.info(address) : undefined
  return (info?.size ?? 0) / mebibyte
}

/** Size in mebibytes and, if known, the media type, short and whole. Nothing for a file that cannot be read. */
export async function getMediaInfo(address?: string | null) {
  if (!address) return undefined
  try {
    const { size, type } = await files.read(address)
    return { size: size / mebibyte, mimetype: type?.split('/')[1], type: type || undefined }
  } catch {
    crashReporter.message('Error getBlob', 'debug')
    return undefined
  }
}
