import { getThumbnailFromLocalVideo } from '@/api/files/mediaFiles'
import { files } from '@/platform/files'
import { durationOfVideo } from '@/platform/media/videoDuration'
import { randomId } from '@/platform/randomId'
import type { SharedFile } from '@/platform/services/sharedFiles'
import type { PostDraft } from '@/store'
import { openEditor, videoSecLimit } from './pickedAssets'

export interface SharedDraft extends PostDraft {
  link: string
  uri: string
  mediaType: 'photo' | 'video'
}

/** Keeps files that another app has only lent, and makes drafts of those that can be read. */
export async function keepSharedFiles(shared: readonly SharedFile[]): Promise<SharedDraft[]> {
  const drafts: SharedDraft[] = []
  for (const { address, name, type } of shared) {
    const lent = await files.info(address)
    if (!lent) continue
    const isVideo = type.startsWith('video/')
    const link = isVideo
      ? await files.keep(address, `shared-${randomId()}.mp4`)
      : await files.keepPhoto(address, `shared-${randomId()}.jpg`)
    drafts.push({
      id: link,
      link,
      localPath: link,
      uri: (isVideo && (await getThumbnailFromLocalVideo(link))) || link,
      mediaType: isVideo ? 'video' : 'photo',
      contentDate: Math.trunc(lent.modified) || Date.now(),
      fileSize: (await files.info(link))?.size ?? 0,
      originalFilename: name,
      duration: isVideo ? await durationOfVideo(link) : undefined,
    })
  }
  return drafts
}

/** What can go to the Timelines: videos that are too long are cut, or left out if the person does not. */
export async function withinLimits(drafts: readonly SharedDraft[], timelineIds: string[]): Promise<SharedDraft[]> {
  const fitting: SharedDraft[] = []
  for (const draft of drafts) {
    if ((draft.duration ?? 0) <= videoSecLimit() * 1000) {
      fitting.push({ ...draft, timelineIds })
      continue
    }
    const link = await openEditor(draft.link)
    const cut = link && (await files.info(link))
    if (cut) fitting.push({ ...draft, link, localPath: link, fileSize: cut.size, duration: undefined, timelineIds })
  }
  return fitting
}

/** Gives the room of files back that nobody wants to add. */
export const dropSharedFiles = (drafts: readonly SharedDraft[]) =>
  Promise.all(drafts.map(({ link }) => files.remove(link).catch(() => {})))
