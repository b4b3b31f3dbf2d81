import { AnalyticsName } from '@/analytics/names'
import { knownFailure, messageOf, statusOf } from '@/api/failures'
import type { CreateAudioPostGraphqlV2, CreateJournalGraphqlV2, NewPostInput } from '@/api/generated/graphql'
import { requestFailedPopUp, storageFullPopUp, youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import { convertDateToStringForSending } from '@/formats/dates'
import { convertBytesToMb } from '@/formats/units'
import { crashReporter } from '@/platform/services/crashReporter'
import {
  ERROR_MESSAGE,
  type ErrorText,
  type Every,
  ftueSteps,
  isInFirstRun,
  ownsTimeline,
  type PostDraft,
  persist,
  StateHelper,
  store,
  type TimelineUpload,
  WorkflowRunner,
  type WrittenFields,
} from '@/store'
import { trackingFTUE, UNRECOVERABLE_STATUSES } from '../account/firstRun'
import { takeOverCreated } from '../uploads/takeOverCreated'
import { type Place, postCreation } from './postCreation'

/** The way of new content from its drafts to the server, and on into the upload queue. */
export const postDrafts = {
  /**
   * Makes posts of drafts, and has their files uploaded. Gives the created items (of a journal entry or an audio note
   * the one item), or what went wrong once the person has been told why not.
   */
  async handleCreatePosts({
    posts,
  }: {
    posts: PostDraft[]
  }): Promise<TimelineUpload[] | TimelineUpload | Error | ErrorText> {
    WorkflowRunner.run(['analytics', 'sendSessionId'])
    const [first = {}] = posts
    const isMedia = first.mediaType === 'video' || (first.mediaType === 'photo' && first.postType !== 'journal')
    const isSingle = posts.length === 1 && !isMedia
    const created = isSingle ? await createSingle(first) : await createAll(posts)
    if (!Array.isArray(created)) {
      explain(created, first.timelineIds)
      return created
    }
    takeOverCreated() // what was created just before may still wait there
    StateHelper.setAll({ timelinePostsToUpload: created, needUploadToTimeline: true })
    persist.flush()
    if (isSingle) return created[0] as TimelineUpload
    await noteFirstUpload()
    return created
  },
}

type NewPostInputs = NewPostInput | CreateJournalGraphqlV2 | CreateAudioPostGraphqlV2

async function createAll(drafts: PostDraft[]): Promise<TimelineUpload[] | Error> {
  const timelineIds = drafts[0]?.timelineIds ?? []
  const answer = await postCreation.createMediaPostsToMultiplyTimelines({
    timelineIds,
    posts: drafts.map((draft) => ({
      ...writtenIn(draft),
      is_commentable: 1,
      type: draft.mediaType ?? 'photo',
      date: convertDateToStringForSending(draft.contentDate),
      timelineUid: timelineIds[0] ?? '',
      media: {
        mimetype: draft.mediaType === 'photo' ? 'jpg' : 'mp4',
        disk_name: 's3',
        file_size: convertBytesToMb(draft.fileSize ?? 0),
        original_filename: draft.originalFilename,
        original_date: draft.contentDate,
        local_path: acceptedFile(draft),
      },
    })),
  })
  if (!Array.isArray(answer)) return answer
  return answer.map(({ at, posts, timelineIds, ...place }) => {
    const draft = drafts[at] ?? {}
    const postIds = posts.map(({ id }) => id)
    return { ...draft, link: acceptedFile(draft), ...uploadOf(postIds[0] ?? '', place), postIds, timelineIds }
  })
}

/**
 * The file that the person has agreed to, by an address that holds. That is the library's own file, whose `link` can be
 * but a name for it, unless an edited or trimmed one has taken its place.
 */
function acceptedFile({ link, uri, originalUri, localUri, localPath }: PostDraft) {
  const isEdited = !!link && !!localUri && ![uri, originalUri, localUri].includes(link)
  return isEdited ? link : (localUri ?? localPath ?? link)
}

/** All that was written, for each kind of post. A field that is missing here, or in the schema, does not compile. */
const writtenIn = ({ caption = '', content = '', location, tags = [] }: PostDraft) =>
  ({ caption, content, location, tags }) satisfies Every<Pick<NewPostInputs, keyof WrittenFields>>

/** A journal entry or an audio note. Both go to one Timeline: that on screen, unless they name another. */
async function createSingle(draft: PostDraft): Promise<TimelineUpload[] | Error | ErrorText> {
  const { draftId, duration = 0, fileSize = 0, link = '' } = draft
  const timelineId = draft.timelineIds?.[0] ?? store.getState().timelineId ?? ''
  const post =
    draft.postType === 'journal'
      ? await postCreation.createJournalPost({
          ...writtenIn(draft),
          draftId,
          file: link,
          file_size: fileSize,
          mimetype: 'jpg',
          timelineUid: timelineId,
          is_commentable: 1,
          date: convertDateToStringForSending(draft.contentDate),
        })
      : await postCreation.createAudioPost({
          ...writtenIn(draft),
          draftId,
          duration,
          timelineId,
          file_size: fileSize,
          mimetype: 'm4a',
          file_path: link,
          content: link,
          date: convertDateToStringForSending(draft.date),
        })
  if (typeof post === 'string' || post instanceof Error) return post
  return 'error' in post ? post.error : [{ ...draft, ...uploadOf(post.id, post.media[0]) }]
}

/** Tells the person why there are no new posts. Whatever they wrote or chose stays on the screen. */
function explain(failure: Error | string, timelineIds: string[] | undefined) {
  const message = messageOf(failure)
  const cause = [message, statusOf(failure)].join(' ').trim()
  if (UNRECOVERABLE_STATUSES.some((status) => cause.includes(status))) {
    crashReporter.message(`Error ${cause} create posts`, 'debug')
  }
  const known = knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL, ERROR_MESSAGE.FORBIDDEN_RESOURCE])
  if (known === ERROR_MESSAGE.FORBIDDEN_RESOURCE) youAreNotAllowedToDoPopUp()
  else if (known) noteFullTimelines(message, timelineIds)
  else requestFailedPopUp()
}

/** The screens that offer Timelines say which of them have no room left, if the service has named them. */
function noteFullTimelines(message: string, timelineIds: string[] | undefined) {
  try {
    StateHelper.setIn(['timelinesWithFullStorage'], JSON.parse(message).timelineIds)
  } catch {
    storageFullPopUp({ timelineIds })
  }
}

async function noteFirstUpload() {
  const state = store.getState()
  if (!isInFirstRun(state) || !ownsTimeline()(state)) return
  await trackingFTUE(ftueSteps.STEP_9, { screenStatus: '', params: {}, ftueIsCompleted: false })
  const params = { step: ftueSteps.STEP_9, info: 'show_modal' }
  WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.FTUE, params })
}

/** What an upload keeps of the place of its file. */
const uploadOf = (postId: string, place: Place | undefined) => ({
  isTimelinePost: true as const,
  postId,
  mediaId: place?.id ?? '',
  preSignedUrl: place?.preSignedUrl ?? '',
  file_name: place?.file_name ?? '',
  specific_prefix: place?.specific_prefix ?? '',
  uploadProcessKey: place?.uploadProcessKey,
})
