import { formatTimeDifference } from '@/formats/dates'
import { type TextKey, t } from '@/localization/translate'
import { ActivityTypes, type TimelineActivity } from '@/store'
import { asWritten } from './Sentence'

/** What an upload says of itself. From a notification, its numbers come as texts. */
export interface Upload {
  photoCount: number | string
  videoCount: number | string
}

function uploadText({ photoCount, videoCount }: Upload): [key: TextKey, count?: number] {
  const [photos, videos] = [Number(photoCount), Number(videoCount)]
  if (!videos) return ['activityTimelineAddedPhoto', photos]
  if (!photos) return ['activityTimelineAddedVideo', videos]
  if (photos === 1) {
    return [
      videos === 1
        ? 'activityTimelineAddedMediaPhotos_single_Videos_single'
        : 'activityTimelineAddedMediaPhotos_single_Videos_plural',
    ]
  }
  return [
    videos === 1
      ? 'activityTimelineAddedMediaPhotos_plural_Videos_single'
      : 'activityTimelineAddedMediaPhotos_plural_Videos_plural',
  ]
}

const likedThings = [
  'activityPostLiked0',
  'activityPostLiked1',
  'activityPostLiked2',
  'activityPostLiked3',
  'activityPostLiked4',
  'activityPostLiked5',
  'activityPostLiked6',
] as const

const others: Partial<Record<number, TextKey>> = {
  [ActivityTypes.comment]: 'activityAddedType2',
  [ActivityTypes.audio]: 'activityAddedType4',
  [ActivityTypes.createInvite]: 'activityAddedType6',
  [ActivityTypes.acceptInvite]: 'activityAddedType7',
  [ActivityTypes.createTimeline]: 'activityAddedType8',
  [ActivityTypes.measurement]: 'activityAddedType9',
  [ActivityTypes.journal]: 'activityAddedType10',
  [ActivityTypes.inviteAcceptedByMe]: 'activityAddedType16',
  [ActivityTypes.albumComment]: 'activityAddedType17',
  [ActivityTypes.albumLike]: 'activityAlbumLiked',
}

function keyOf(activity: TimelineActivity): [key?: TextKey, count?: number] {
  const { eventTypeId, entityType, albumIdArray } = activity
  if (eventTypeId === ActivityTypes.timelineMedia) return uploadText(activity)
  if (eventTypeId === ActivityTypes.addBrisval) return ['activityAlbumAdded', albumIdArray?.length ?? 1]
  if (eventTypeId === ActivityTypes.like) return [likedThings[entityType] ?? 'activityPostLiked6']
  return [others[eventTypeId]]
}

/** The sentence that says who did what, and how long ago. */
export function activityText(activity: TimelineActivity, publisherName: string, subjectName: string) {
  const [key, count] = keyOf(activity)
  if (!key) return ''
  return t(key, {
    ...written(activity),
    publisherName: asWritten(publisherName),
    subjectName: asWritten(subjectName),
    timeDiff: formatTimeDifference(activity.created_at),
    count,
  })
}

/** The same of an upload, without the time. */
export function uploadSentence(upload: Upload, publisherName: string, subjectName: string) {
  const [key, count] = uploadText(upload)
  const names = { publisherName: asWritten(publisherName), subjectName: asWritten(subjectName) }
  return t(key, { ...upload, ...names, count }).replace(/\s*~~.*?~~/, '')
}

const written = (activity: TimelineActivity) =>
  Object.fromEntries(
    Object.entries(activity).map(([name, value]) => [name, typeof value === 'string' ? asWritten(value) : value]),
  )
