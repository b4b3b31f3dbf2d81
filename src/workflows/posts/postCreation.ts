import { request } from '@/api/client'
import { hasFailed, knownFailure, RequestFailure, statusOf } from '@/api/failures'
import type {
  CreateAudioPostGraphqlV2,
  CreatedPostFragment,
  CreateJournalGraphqlV2,
  CreatePostGraphqlV2,
  NewPostInput,
  UpdatePostGraphqlV3,
} from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { storageFullPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE, type Every, type TimelinePost, type TimelinePostType } from '@/store'
import { groupBy } from '../groupBy'
import { getUpdatedPosts } from '../updates'
import { createPostsOnce, isShownOn } from './createPostsOnce'
import { mediaLinks } from './mediaLinks'
import { postEdits } from './postEdits'
import { noteMadeHere } from './waitingPosts'

const createPostsV3 = graphql(`
  mutation createPostsV3($inputData: BulkCreatePostsGraphqlV3!) {
    createPostsV3(inputData: $inputData) {
      id: uid
      preSignedUrl
      file_path
      file_name
      specific_prefix
      uploadProcessKey
      posts {
        id: uid
        date
      }
    }
  }
`)

const createdPost = graphql(`
  fragment CreatedPost on Post {
    id: uid
    date
    media {
      id: uid
      file_path
      file_name
      specific_prefix
      preSignedUrl
      uploadProcessKey
    }
  }
`)

const createJournalPostV3 = withFragments(
  graphql(`
    mutation createJournalPostV3($inputData: CreateJournalGraphqlV2!) {
      createJournalPostV3(inputData: $inputData) {
        ...CreatedPost
      }
    }
  `),
  createdPost,
)

const createAudioPostV3 = withFragments(
  graphql(`
    mutation createAudioPostV3($inputData: CreateAudioPostGraphqlV2!) {
      createAudioPostV3(inputData: $inputData) {
        ...CreatedPost
      }
    }
  `),
  createdPost,
)

const createMeasurementPostV2 = graphql(`
  mutation createMeasurementPostV2($inputData: CreatePostGraphqlV2!) {
    createMeasurementPostV2(inputData: $inputData) {
      id: uid
      height
      weight
      type
    }
  }
`)

type NewFile = CreatedPostFragment['media'][number]

/** The place reserved for a file. Without an upload address, the queue asks for one. */
export type Place = Pick<NewFile, 'id' | 'file_name'> & Partial<NewFile>

/** The place of a file whose post is on the server already. */
async function placeOf({ media: [file] }: TimelinePost): Promise<Place[]> {
  if (!file) return []
  return [{ id: file.id, file_name: file.file_name, ...(await mediaLinks.getNewPreSignedUrl({ mediaId: file.id })) }]
}

/** A new post that can be corrected by the person who makes it. */
type SinglePost = Omit<UpdatePostGraphqlV3, 'uid' | 'deleteMedia'> & { timelineUid: string }

interface Draft {
  /** By which the post is known for as long as its editor is open, should an answer get lost. */
  draftId?: string
}

interface CreatedPost {
  id: string
  date: string
  media: Place[]
}

/** Makes one post. If it was made already although no answer came, it gets what was corrected since then. */
async function createOne(
  post: SinglePost,
  draftId: string | undefined,
  send: () => Promise<CreatedPost>,
): Promise<CreatedPost> {
  const [created] = (await createPostsOnce({
    posts: [
      { ...post, timelineId: post.timelineUid, localPath: post.media?.local_path, fileSize: post.media?.file_size },
    ],
    draftOf: () => draftId,
    send: async () => [await send()],
    adopt: async (found, _, corrected) => ({
      id: found.id,
      date: post.date,
      media: (corrected && (await correct(found, post, corrected))) || (await placeOf(found)),
    }),
  })) as [CreatedPost]
  noteMadeHere([created.id])
  return created
}

/** Gives the place for another file than before, if there is one. */
async function correct({ id, date, media: [file] }: TimelinePost, post: SinglePost, corrected: Partial<SinglePost>) {
  const { caption, content, location, tags, weight, height, duration } = corrected
  const words = { caption, content, location, tags, weight, height, duration }
  const isOtherFile = (file?.local_path ?? '') !== (post.media?.local_path ?? '')
  const answer = await postEdits.updatePost({
    ...(words satisfies Every<Omit<SinglePost, 'timelineUid' | 'type' | 'date' | 'media'>>),
    id,
    date: corrected.date ?? date,
    type: post.type as TimelinePostType,
    media: isOtherFile ? post.media : undefined,
    deleteMedia: (isOtherFile && !post.media) || undefined,
  })
  if (hasFailed(answer)) throw new Error(answer || ERROR_MESSAGE.NETWORK_FAILED)
  if (!isOtherFile) return undefined
  return typeof answer === 'object' ? [answer] : []
}

/** One photo or video of several Timelines, or the part of them that was missing. */
interface CreatedFile extends Place {
  /** The position of what was to be posted. */
  at: number
  posts: { id: string; date: string }[]
  timelineIds: string[]
}

/** The file of a new post on this device. */
interface NewPostFile {
  mimetype: string
  /** Decimal megabytes. */
  file_size: number
}

interface Wanted {
  post: NewPostInput
  at: number
  timelineId: string
}

/** What is missing on the same Timelines goes in one request. Usually that is everything. */
async function createMissing(missing: Wanted[]) {
  const timelinesOf = groupBy(missing, ({ at }) => at)
  const requests = groupBy(timelinesOf.values(), (each) => each.map(({ timelineId }) => timelineId).join())
  const created = new Map<Wanted, { place: Place; post: { id: string; date: string } }>()
  for (const group of requests.values()) {
    const metadata = (group[0] ?? []).map(({ timelineId }) => ({ timelineUid: timelineId }))
    const inputData = { metadata, posts: group.flatMap(([first]) => first?.post ?? []) }
    const answer = await request(createPostsV3, { inputData }).catch((error) => {
      // Some are there by now: they have to be found again.
      throw created.size ? new RequestFailure(ERROR_MESSAGE.NETWORK_FAILED, statusOf(error)) : error
    })
    for (const [i, { posts, ...place }] of answer.createPostsV3.entries()) {
      for (const [k, wanted] of (group[i] ?? []).entries()) {
        created.set(wanted, { place: place as Place, post: posts[k] as { id: string; date: string } })
      }
    }
  }
  return missing.map((wanted) => created.get(wanted) as { place: Place; post: { id: string; date: string } })
}

interface JournalEntry extends Omit<CreateJournalGraphqlV2, 'type' | 'media'>, NewPostFile, Draft {
  /** The photo on this device, if there is one. */
  file?: string | null
}

interface AudioNote
  extends Omit<CreateAudioPostGraphqlV2, 'type' | 'media' | 'timelineUid' | 'tags'>,
    NewPostFile,
    Draft {
  file_path: string
  timelineId: string
  tags?: string[]
}

/** New posts on the server, each with a place for its file. */
export const postCreation = {
  /**
   * Makes every post on every Timeline that does not show its file yet, or none. After a lost answer only those are made
   * that are missing. Gives the places for the files, or the failure.
   */
  async createMediaPostsToMultiplyTimelines({ timelineIds, posts }: { timelineIds: string[]; posts: NewPostInput[] }) {
    const missing = () =>
      posts.flatMap((post, at) =>
        timelineIds.filter((id) => !isShownOn(id, post.media)).map((timelineId) => ({ post, at, timelineId })),
      )
    let wanted = missing()
    if (wanted.length < posts.length * timelineIds.length) {
      await getUpdatedPosts() // somebody else may have just deleted what is there
      wanted = missing()
    }
    try {
      const places = new Map<string, Promise<Place[]>>()
      const created = await createPostsOnce({
        posts: wanted.map(({ post, timelineId }) => ({
          timelineId,
          type: post.type,
          localPath: post.media.local_path,
          fileSize: post.media.file_size,
        })),
        draftOf: ({ localPath, timelineId }) => `${localPath} ${timelineId}`,
        send: (positions) => createMissing(positions.map((position) => wanted[position] as Wanted)),
        async adopt(found) {
          const file = found.media[0]?.id ?? ''
          const place = places.get(file) ?? placeOf(found)
          places.set(file, place)
          return { place: (await place)[0] as Place, post: { id: found.id, date: found.date } }
        },
      })
      noteMadeHere(created.map(({ post }) => post.id))
      const files = new Map<string, CreatedFile>()
      for (const [position, { place, post }] of created.entries()) {
        const { at, timelineId } = wanted[position] as Wanted
        const file = files.get(place.id) ?? { ...place, at, posts: [], timelineIds: [] }
        files.set(place.id, file)
        file.posts.push(post)
        file.timelineIds.push(timelineId)
      }
      return [...files.values()]
    } catch (error) {
      return error as Error
    }
  },

  /** Gives the post with the place for its photo, or what went wrong. */
  async createJournalPost({ draftId, file, mimetype, file_size, ...entry }: JournalEntry) {
    const media = file
      ? { mimetype, disk_name: 's3', file_size, original_filename: file, original_date: entry.date, local_path: file }
      : null
    const inputData = { ...entry, type: 'journal', media }
    try {
      return await createOne(
        inputData,
        draftId,
        async () => (await request(createJournalPostV3, { inputData })).createJournalPostV3,
      )
    } catch (failure) {
      const error = knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL, ERROR_MESSAGE.FORBIDDEN_RESOURCE])
      if (error === ERROR_MESSAGE.STORAGE_FULL) storageFullPopUp({ timelineIds: [entry.timelineUid] })
      return error ? { error } : (failure as Error)
    }
  },

  /** Gives the post with the place for its recording, or what went wrong. */
  async createAudioPost({ draftId, file_path, timelineId, mimetype, file_size, ...note }: AudioNote) {
    const media = { mimetype, disk_name: 's3', file_size, local_path: file_path }
    const inputData = { ...note, tags: note.tags ?? [], type: 'audio', timelineUid: timelineId, media }
    try {
      return await createOne(
        inputData,
        draftId,
        async () => (await request(createAudioPostV3, { inputData })).createAudioPostV3,
      )
    } catch (failure) {
      if (knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL])) storageFullPopUp({ timelineIds: [timelineId] })
      return knownFailure(failure, [ERROR_MESSAGE.FORBIDDEN_RESOURCE]) ?? (failure as Error)
    }
  },

  async createMeasurementPost({
    draftId,
    ...measurement
  }: Omit<CreatePostGraphqlV2, 'type' | 'is_commentable'> & Draft) {
    const inputData = { ...measurement, is_commentable: 1, type: 'measurement' }
    const { height, weight, type } = inputData
    try {
      const { id } = await createOne(inputData, draftId, async () => {
        const post = (await request(createMeasurementPostV2, { inputData })).createMeasurementPostV2
        return { id: post.id, date: inputData.date, media: [] }
      })
      return { id, height, weight, type }
    } catch (failure) {
      return knownFailure(failure, [ERROR_MESSAGE.FORBIDDEN_RESOURCE]) ?? (failure as Error)
    }
  },
}
