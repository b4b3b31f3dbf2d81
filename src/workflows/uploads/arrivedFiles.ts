import { everySubject, FetchStatus, may, ownsTimeline, store } from '@/store'
import { albumSync } from '../albums/albumSync'
import { timelineSync } from '../posts/timelineSync'
import { getUpdatedPosts, updateAlbums } from '../updates'
import { changeUpload } from './uploadQueue'
import { whatShowsFiles } from './whatShowsFiles'

/** The Timelines to which the user may add. */
export function writableTimelines() {
  const state = store.getState()
  const all = new Set(everySubject().map(({ timelineId }) => timelineId))
  return [...all].filter((timelineId) => ownsTimeline(timelineId)(state) || may('update_timeline', timelineId)(state))
}

/**
 * Brings the posts and albums of every Timeline to which the user may add, and ends the uploads of files that are in
 * the storage. Tells whether all of that could be had.
 */
export async function learnWhatArrived(): Promise<boolean> {
  const isUpToDate = await Promise.all([bringPosts(), bringAlbums()])
  dropStoredUploads()
  return isUpToDate.every(Boolean)
}

async function bringPosts() {
  if (!(await getUpdatedPosts())) return false
  const missing = writableTimelines().filter((timelineId) => !store.getState().media?.[timelineId])
  return (await Promise.all(missing.map((timelineId) => timelineSync.getAllPosts(timelineId)))).every(Boolean)
}

async function bringAlbums() {
  const { albumsData, albumsFetchStatus } = store.getState()
  const isLoaded = albumsData || albumsFetchStatus === FetchStatus.LOADING // a sync waits for a load on its way
  if (isLoaded && !(await updateAlbums())) return false
  return !!store.getState().albumsData || (await albumSync.getAlbumsData()) === FetchStatus.SUCCESS
}

/** What another device has sent, or this one just before it was stopped, has nothing to wait for. */
export function dropStoredUploads() {
  const queue = store.getState().timelineUploadingQueue
  if (!queue?.length) return
  const files = whatShowsFiles()
  for (const upload of queue) if (files.get(upload.mediaId)?.file.file_path) changeUpload(upload, () => undefined)
}
