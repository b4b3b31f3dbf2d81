import { getCorrectImageSize, getThumbnailFromLocalVideo } from '@/api/files/mediaFiles'
import { announcedFiles } from '@/api/session/leftBehind'
import { notInFuture, serverTime, serverTimeOf } from '@/formats/serverClock'
import { files } from '@/platform/files'
import { passingName } from '@/platform/passingFiles'
import type { SharedFile } from '@/platform/services/sharedFiles'
import { durationOfVideo } from '@/platform/video/videoDuration'
import { type PostDraft, store } from '@/store'
import { openEditor, videoSecLimit } from './pickedAssets'
import { takenPhotos } from './takenPhotos'
import { sourceOf } from './uploadQueue'

export interface SharedDraft extends PostDraft {
  link: string
  uri: string
  mediaType: 'photo' | 'video'
}

/**
 * Keeps files that another app has only lent, and makes drafts of them. What is no photo or video, or can't be copied, is
 * left out, and named.
 */
export async function keepSharedFiles(shared: readonly SharedFile[]) {
  const drafts: SharedDraft[] = []
  const unreadable: string[] = []
  for (const file of shared) {
    const draft = await keepSharedFile(file).catch(() => undefined)
    if (draft) drafts.push(draft)
    else unreadable.push(file.name)
  }
  return { drafts, unreadable }
}

async function keepSharedFile(file: SharedFile): Promise<SharedDraft | undefined> {
  const { address, name, type, modified, originalFilename = name } = file
  const lent = await files.info(address)
  if (!lent) return undefined // Android names it although it had no room for it, or no connection to where it lies
  const isVideo = type.startsWith('video/')
  const link = isVideo
    ? await files.keep(address, `${passingName('shared')}.mp4`)
    : await files.keepPhoto(address, `${passingName('shared')}.jpg`)
  const duration = isVideo ? await durationOfVideo(link) : undefined
  if (isVideo ? !duration : !(await isPicture(link))) {
    await files.remove(link)
    return undefined
  }
  return {
    id: link,
    link,
    localPath: link,
    uri: (isVideo && (await getThumbnailFromLocalVideo(link))) || link,
    mediaType: isVideo ? 'video' : 'photo',
    contentDate: notInFuture(Math.trunc(modified ?? serverTimeOf(lent.modified)) || serverTime()),
    fileSize: (await files.info(link))?.size ?? 0,
    originalFilename,
    duration,
  }
}

const isPicture = (address: string) =>
  getCorrectImageSize(address).then(
    () => true,
    () => false,
  )

/** What can go to the Timelines: videos that are too long are cut, or left out if the person does not. */
export async function withinLimits(drafts: readonly SharedDraft[], timelineIds: string[]): Promise<SharedDraft[]> {
  const fitting: SharedDraft[] = []
  for (const draft of drafts) {
    if (!draft.duration || draft.duration <= (await videoSecLimit()) * 1000) {
      fitting.push({ ...draft, timelineIds })
      continue
    }
    const link = await openEditor(draft.link)
    const cut = link && (await files.info(link))
    if (cut) fitting.push({ ...draft, link, localPath: link, fileSize: cut.size, duration: undefined, timelineIds })
  }
  return fitting
}

/**
 * Gives the room of files back that nobody wants to add, but for those that the service waits for, or may wait for, and a
 * photo that was taken in the app.
 */
export function dropSharedFiles(drafts: readonly SharedDraft[]) {
  const state = store.getState()
  const announced = [...announcedFiles(state), ...(state.timelineUploadingQueue ?? []).map(sourceOf)]
  const unwanted = drafts.filter(({ link }) => !announced.includes(link) && !takenPhotos.isKept(link))
  return Promise.all(unwanted.map(({ link }) => files.remove(link).catch(() => {})))
}
