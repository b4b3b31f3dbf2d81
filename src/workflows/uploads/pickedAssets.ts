import dayjs from 'dayjs'
import { saveVideoThumbnail } from '@/api/files/videoThumbnails'
import { appendAssetDetails, appendFileInfo } from '@/deviceAccess/deviceAssets'
import { notInFuture, serverTime } from '@/formats/serverClock'
import { mediaEditor } from '@/platform/media/mediaEditor'
import { type DeviceAsset, photoLibrary } from '@/platform/media/photoLibrary'
import { hasPassed } from '@/platform/passingFiles'
import { crashReporter } from '@/platform/services/crashReporter'
import { durationOfVideo } from '@/platform/video/videoDuration'
import { type PostDraft, store } from '@/store'
import { learnLimits } from '../account/limits'
import { isTakenHere } from './takenPhotos'

/** How long a video may be, in seconds. */
export async function videoSecLimit() {
  await learnLimits()
  return store.getState().userLimitations?.videoSec ?? 10
}

/** Has the person cut a video to what is allowed. Gives the new file, or nothing if they leave the editor. */
export async function openEditor(video: string): Promise<string | undefined> {
  const trim = { forceMode: 'ifneeded', maximumDuration: await videoSecLimit() } as const
  const result = await mediaEditor.editVideo(video, { tools: ['trim'], trim })
  if (!result) return undefined
  await saveVideoThumbnail(result.uri)
  return result.uri
}

/** The local time with its time zone: what is chosen before a flight may be sent after it. */
const zonedTime = (taken?: number) => dayjs(taken ? notInFuture(taken) : serverTime()).format()

type Details = Awaited<ReturnType<typeof appendAssetDetails<DeviceAsset>>>

/** The draft of a post with a photo or video of the device. There is none of a long video that nobody has cut. */
async function processAsset(
  asset: DeviceAsset,
  details: Promise<Details> = appendAssetDetails(asset),
): Promise<PostDraft | undefined> {
  const { id, uri, mediaType, duration, timestamp, modificationTimestamp } = asset
  const found = await details
  if (!found) throw new Error('The device does not have it any more')

  const isTooLong = mediaType === 'video' && duration > (await videoSecLimit())
  const file = await (isTooLong ? openEditor(found.localUri) : photoLibrary.fileToSend(found.localUri, mediaType))
  if (!file) return undefined
  const taken = timestamp || modificationTimestamp
  return {
    id,
    uri,
    mediaType,
    link: file,
    localUri: file,
    localPath: file,
    originalUri: uri,
    originalFilename: uri,
    duration: isTooLong ? undefined : duration,
    location: found.location,
    contentDate: zonedTime(taken * 1000),
    fileSize: (await appendFileInfo({ uri: file })).fileSize,
  }
}

/** The draft of a post with a photo that was taken in the app. */
export async function draftOfTakenPhoto(uri: string, time = serverTime()) {
  const { fileSize } = await appendFileInfo({ uri })
  if (!fileSize) throw new Error('The photo is gone')
  const file = { uri, link: uri, localPath: uri, originalFilename: uri, fileSize }
  return { ...file, mediaType: 'photo' as const, contentDate: new Date(time).toISOString(), location: '' }
}

interface EditedFile {
  uri: string
  mediaType: 'photo' | 'video'
  /** The id of the original photo or video: an edited one takes its place. */
  id?: string
  /** When that was taken, in milliseconds. */
  creationTime?: number
}

/** The draft of a post with what somebody has made in the editor. There is none of a long video that nobody has cut. */
export async function draftOfEditedFile({ uri, mediaType, id, creationTime }: EditedFile) {
  const isTooLong = mediaType === 'video' && Math.floor((await durationOfVideo(uri)) / 1000) > (await videoSecLimit())
  const file = isTooLong ? await openEditor(uri) : uri
  if (!file) return undefined
  const { fileSize } = await appendFileInfo({ uri: file })
  if (!fileSize) throw new Error('The file is gone')
  const draft: PostDraft = {
    uri: file,
    link: file,
    localUri: file,
    localPath: file,
    originalFilename: file,
    mediaType,
    fileSize,
    location: (id && (await appendAssetDetails({ id }))?.location) || '',
    contentDate: zonedTime(creationTime),
  }
  return draft
}

/** A copy from yesterday may have been removed. */
const isOutdated = ({ link = '' }: PostDraft) => hasPassed(link.split('/').pop() ?? '')

/**
 * What a picker knows of the photos and videos chosen in it. Each is looked at while the person still chooses, and
 * processed once: after a failure nobody has to cut the same video again.
 */
export function pickedAssets() {
  const details = new Map<string, Promise<Details>>()
  const drafts = new Map<string, PostDraft>()
  /** Photos are converted while the person still chooses, but one after the other: each takes the room of a whole one. */
  let photosAhead: Promise<unknown> = Promise.resolve()

  async function makeDraft(asset: DeviceAsset) {
    try {
      const known = drafts.get(asset.uri)
      const make = () =>
        isTakenHere(asset)
          ? draftOfTakenPhoto(asset.uri, asset.timestamp * 1000)
          : processAsset(asset, details.get(asset.uri))
      const draft = known && !isOutdated(known) ? known : await make()
      if (draft) drafts.set(asset.uri, draft)
      return draft
    } catch (error) {
      details.delete(asset.uri)
      crashReporter.message(`processAsset err:${error}`, 'error')
      throw error
    }
  }

  /** Fails for what the device does not have any more. There is none of a long video that nobody has cut. */
  async function draftOf(asset: DeviceAsset) {
    await photosAhead
    return makeDraft(asset)
  }

  return {
    draftOf,

    prepare(asset: DeviceAsset) {
      if (isTakenHere(asset) || details.has(asset.uri) || drafts.has(asset.uri)) return
      details.set(asset.uri, appendAssetDetails(asset))
      if (asset.mediaType === 'video') return // it may have to be cut, by the person
      photosAhead = photosAhead
        .then(async () => {
          if (details.has(asset.uri)) await makeDraft(asset) // else it was put back
        })
        .catch(() => {})
    },

    forget({ uri }: Pick<DeviceAsset, 'uri'>) {
      details.delete(uri)
      drafts.delete(uri)
    },

    /** One after another, because the person may have to cut some. What can't be used is left out; `hasFailed` says so. */
    async getContentForAdding(assets: readonly DeviceAsset[], timelineIds: string[]) {
      const posts: PostDraft[] = []
      let hasFailed = false
      for (const asset of assets) {
        try {
          const draft = await draftOf(asset)
          if (draft) posts.push({ ...draft, timelineIds })
        } catch {
          hasFailed = true
        }
      }
      return { posts, hasFailed }
    },
  }
}
