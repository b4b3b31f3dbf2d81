import { getCachedUrl, getThumbnailFromLocalVideo } from '@/api/files/mediaFiles'
import { kindOf, type RecentlyAddedEntry } from '@/store'

type Media = { file_path?: string | null; local_path?: string | null } | null

/** Where the square picture of something is. A video on this device has none yet. */
export function pictureOf({ type, media }: { type: RecentlyAddedEntry['type']; media: Media }) {
  const { file_path, local_path } = media ?? {}
  if (!file_path) return kindOf(type) === 'video' ? '' : (local_path ?? '')
  return getCachedUrl(file_path.replace(file_path.includes('mp4') ? '.mp4' : '.jpg', '_squared.jpg'))
}

/** What to show where that is missing. */
export async function pictureInstead({ type, media }: { type: RecentlyAddedEntry['type']; media: Media }) {
  const { file_path, local_path } = media ?? {}
  if (kindOf(type) === 'video') return getThumbnailFromLocalVideo(local_path ?? file_path ?? '')
  return file_path ? getCachedUrl(file_path) : (local_path ?? '')
}
