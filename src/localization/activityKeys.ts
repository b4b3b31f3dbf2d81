import { type ActivityType, ActivityTypes } from '../store/types/activity.ts' // in full, for the local server
import type { TextKey } from './translate'

/** The text that says how many photos and videos were added. From a notification, the numbers come as texts. */
export function uploadKey(upload: { photoCount: number | string; videoCount: number | string }): [TextKey, number?] {
  const [photos, videos] = [Number(upload.photoCount), Number(upload.videoCount)]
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

type Numbers = typeof ActivityTypes
type WithWordsBelow = Numbers['timelineMedia' | 'addBrisval' | 'like']
/** The service tells of them no more. */
type Former = Numbers['memory' | 'funFact' | 'studioGenerated' | 'photo' | 'video']

const others: Record<Exclude<ActivityType, WithWordsBelow | Former>, TextKey> & Partial<Record<number, TextKey>> = {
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

interface Activity {
  eventTypeId: number
  entityType: number
  photoCount: number
  videoCount: number
}

/** The text that says who did what on a Timeline, with the count that chooses its form. */
export function activityKey(activity: Activity, itemCount = 1): [TextKey?, number?] {
  const { eventTypeId, entityType } = activity
  if (eventTypeId === ActivityTypes.timelineMedia) return uploadKey(activity)
  if (eventTypeId === ActivityTypes.addBrisval) return ['activityAlbumAdded', itemCount]
  if (eventTypeId === ActivityTypes.like) return [likedThings[entityType] ?? 'activityPostLiked6']
  return [others[eventTypeId]]
}
