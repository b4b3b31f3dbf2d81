import { formatTimeDifference } from '@/formats/dates'
import { activityKey, uploadKey } from '@/localization/activityKeys'
import { t } from '@/localization/translate'
import type { TimelineActivity } from '@/store'
import { asWritten } from './Sentence'

/** The sentence that says who did what, and how long ago. */
export function activityText(activity: TimelineActivity, publisherName: string, subjectName: string) {
  const [key, count] = activityKey(activity, activity.albumIdArray?.length)
  if (!key) return ''
  return t(key, {
    ...written(activity),
    publisherName: nameInSentence(publisherName),
    subjectName: asWritten(subjectName),
    timeDiff: formatTimeDifference(activity.created_at),
    count,
  })
}

/** The same of an upload, without the time. */
export function uploadSentence(upload: Parameters<typeof uploadKey>[0], publisherName: string, subjectName: string) {
  const [key, count] = uploadKey(upload)
  const names = { publisherName: nameInSentence(publisherName), subjectName: asWritten(subjectName) }
  return t(key, { ...upload, ...names, count }).replace(/\s*~~.*?~~/, '')
}

/** What somebody has added stays when they delete their account, and their name goes. */
const nameInSentence = (name: string) => asWritten(name || t('someone'))

const written = (activity: TimelineActivity) =>
  Object.fromEntries(
    Object.entries(activity).map(([name, value]) => [name, typeof value === 'string' ? asWritten(value) : value]),
  )
