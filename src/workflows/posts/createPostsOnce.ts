import isEqual from 'fast-deep-equal'
import { createOnce } from '@/api/createOnce'
import type { FileInput } from '@/api/generated/graphql'
import {
  type Corrections,
  type PostMedia,
  type RootState,
  StateHelper,
  store,
  type TimelinePost,
  type UnsavedEntries,
  WorkflowRunner,
  type WrittenFields,
} from '@/store'
import { isFailed } from '../uploads/uploadQueue'

/** What tells a new post from others. Whatever else belongs to it counts as well when it is corrected. */
export interface NewPost {
  timelineId: string
  type: string
  date?: string
  localPath?: string | null
  /** Decimal megabytes, 0 where nobody could read it. Another phone can have another file under the same address. */
  fileSize?: number
  content?: string | null
}

interface PostCreation<Post extends NewPost, Answer> {
  posts: readonly Post[]
  /** Names the draft of a post, for as long as somebody can correct it. */
  draftOf: (post: Post) => string | undefined
  send: (positions: number[]) => Promise<readonly Answer[]>
  adopt: (post: TimelinePost, position: number, corrected: Partial<Post> | undefined) => Promise<Answer>
}

/** Creates posts exactly once. After a lost answer, they are known by their file, else by their text and their date. */
export const createPostsOnce = <Post extends NewPost, Answer>({
  posts,
  draftOf,
  send,
  adopt,
}: PostCreation<Post, Answer>) =>
  createOnce({
    items: posts,
    drafts: posts.map(draftOf),
    alike,
    refresh: () => bringPosts(new Set(posts.map(({ timelineId }) => timelineId))),
    send,
    adopt,
  })

const oneByte = 1 / 1_000_000
const isSameSize = (one: number, other: number) => Math.abs(one - other) < oneByte * 1.5

type NamedFile = Pick<FileInput, 'original_filename' | 'file_size'>

/**
 * Whether this photo or video has arrived as that file, or is on its way from here. Two phones can give the same name to
 * different ones.
 */
export const isSameFile = (
  stored: PostMedia | null | undefined,
  { original_filename: name, file_size: size }: NamedFile,
) =>
  !!stored &&
  !!name &&
  stored.original_filename === name &&
  isSameSize(stored.file_size, size) &&
  (!!stored.file_path || isOnItsWay(stored.id))

function isOnItsWay(mediaId: string) {
  const { timelinePostsToUpload: created, timelineUploadingQueue: queue } = store.getState()
  return [...created, ...(queue ?? [])].some((upload) => upload.mediaId === mediaId && !isFailed(upload))
}

/**
 * Whether a Timeline has this photo or video already. The picker marks only what the user has added to its own Timeline:
 * others may have added the same file, and other children can be chosen there, too. A story with it is something else.
 */
export const isShownOn = (timelineId: string, file: NamedFile) =>
  !!store.getState().media?.[timelineId]?.some(({ type, media }) => type !== 'journal' && isSameFile(media[0], file))

/** Dates come last: to read them for thousands of posts takes its time. */
function alike({ timelineId, type, date, localPath, fileSize, content }: NewPost) {
  const isKnownByFile = type !== 'journal' && !!localPath
  const isSize = (size = 0) => !size || !fileSize || isSameSize(size, fileSize)
  return (store.getState().media?.[timelineId] ?? []).filter(
    (post) =>
      post.type === type &&
      (post.media[0]?.local_path ?? '') === (localPath ?? '') &&
      isSize(post.media[0]?.file_size) &&
      (isKnownByFile || ((post.content ?? '') === (content ?? '') && Date.parse(post.date) === Date.parse(date ?? ''))),
  )
}

/** All that a person has entered for a new post. */
type WrittenPost = NewPost & WrittenFields & Measured & { date: string }
type Measured = Partial<Omit<UnsavedEntries['measurement'], keyof Corrections>>

/** What tells one form of a post from another, beside what it is found by. Keywords don't come with a sync. */
const shownFields = Object.keys({
  caption: true,
  location: true,
  weight: true,
  height: true,
} satisfies Record<Exclude<keyof WrittenPost, keyof NewPost | 'tags'>, true>) as (keyof WrittenPost)[]

type Fields = Partial<Record<keyof WrittenPost, unknown>>

const isSame = (one: Fields, other: Fields) => (name: keyof WrittenPost) => isEqual(one[name] || '', other[name] || '')

/**
 * Whether a sync has brought this post, although the device never got an answer when it was sent. It has to read as it
 * did then: what was corrected since is nowhere else.
 */
export const hasArrived = (post: WrittenPost) =>
  Object.values(store.getState().unansweredDrafts).some(
    ({ arrived }) => arrived && (Object.keys(post) as (keyof WrittenPost)[]).every(isSame(post, JSON.parse(arrived))),
  )

/**
 * To be called after each sync: it notes which posts have come whose saving was not answered. Later they can't be told
 * by their looks any more, because people correct and delete what they see on the Timeline.
 */
export function noteArrivedPosts() {
  const { unansweredDrafts } = store.getState()
  const arrived = Object.entries(unansweredDrafts).flatMap(([draft, attempt]) => {
    const form = attempt.arrived ? undefined : arrivedForm(attempt)
    return form ? [[draft, { ...attempt, arrived: form }]] : []
  })
  if (arrived.length) StateHelper.mergeIn(['unansweredDrafts'], Object.fromEntries(arrived))
}

/** An earlier form may be all that got there. */
function arrivedForm({ sent, before }: RootState['unansweredDrafts'][string]) {
  const forms = sent.map((text) => JSON.parse(text) as WrittenPost)
  const at = forms.findIndex((form) => {
    const post = alike(form).find(({ id }) => !before.includes(id))
    if (!post || forms.length === 1) return !!post
    const isShown = shownFields.every(isSame(form, post))
    return isShown && forms.every(({ tags }) => isEqual(tags, form.tags))
  })
  return sent[at]
}

/** Whether the posts of the Timelines are as new as the server's. A sync passes over a Timeline that was never loaded. */
async function bringPosts(timelineIds: ReadonlySet<string>) {
  if ((await WorkflowRunner.run(['media', 'getActualDataForAccount'])) === false) return false
  const missing = [...timelineIds].filter((timelineId) => !store.getState().media?.[timelineId])
  const loads = missing.map((timelineId) => WorkflowRunner.run(['media', 'getAllPosts'], timelineId))
  return (await Promise.all(loads)).every(Boolean)
}
