import { request } from '@/api/client'
import { knownFailure } from '@/api/failures'
import type {
  CreateAudioPostGraphqlV2,
  CreatedPostFragment,
  CreateJournalGraphqlV2,
  CreatePostGraphqlV2,
  NewPostInput,
} from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { storageFullPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE, store, type TimelinePost } from '@/store'
import { createPostsOnce } from './createPostsOnce'
import { mediaLinks } from './mediaLinks'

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

/** The posts that were created together with one, each on its own Timeline. */
const withSameFile = ({ media: [file] }: TimelinePost, timelineIds: string[]) =>
  timelineIds.flatMap((timelineId) => {
    const post = store.getState().media?.[timelineId]?.find(({ media }) => media[0]?.id === file?.id)
    return post ? { id: post.id, date: post.date } : []
  })

interface CreatedPost {
  id: string
  date: string
  media: Place[]
}

async function createOne(
  post: {
    timelineUid: string
    type: string
    date: string
    content?: string | null
    media: { local_path: string } | null
  },
  send: () => Promise<CreatedPost>,
): Promise<CreatedPost> {
  const { timelineUid, type, date, content, media } = post
  const [created] = await createPostsOnce(
    [{ timelineIds: [timelineUid], type, date, content, localPath: media?.local_path }],
    async () => [await send()],
    async (found) => ({ id: found.id, date: found.date, media: await placeOf(found) }),
  )
  return created as CreatedPost
}

/** The file of a new post on this device. */
interface NewPostFile {
  mimetype: string
  /** Decimal megabytes. */
  file_size: number
}

interface JournalEntry extends Omit<CreateJournalGraphqlV2, 'type' | 'media'>, NewPostFile {
  /** The photo on this device, if there is one. */
  file?: string | null
}

interface AudioNote extends Omit<CreateAudioPostGraphqlV2, 'type' | 'media' | 'timelineUid' | 'tags'>, NewPostFile {
  file_path: string
  timelineId: string
  tags?: string[]
}

/** New posts on the server, each with a place for its file. */
export const postCreation = {
  /** Makes every post on every Timeline, or none. Gives the places for the files, or the failure. */
  async createMediaPostsToMultiplyTimelines({ timelineIds, posts }: { timelineIds: string[]; posts: NewPostInput[] }) {
    try {
      return await createPostsOnce(
        posts.map(({ type, date, media }) => ({ timelineIds, type, date, localPath: media.local_path })),
        async (positions) => {
          const metadata = timelineIds.map((timelineUid) => ({ timelineUid }))
          const inputData = { metadata, posts: positions.map((at) => posts[at] as NewPostInput) }
          const places = (await request(createPostsV3, { inputData })).createPostsV3
          return places.map((place) => ({ ...(place as Place), posts: place.posts }))
        },
        async (post) => ({ ...((await placeOf(post))[0] as Place), posts: withSameFile(post, timelineIds) }),
      )
    } catch (error) {
      return error as Error
    }
  },

  /** Gives the post with the place for its photo, or what went wrong. */
  async createJournalPost({ file, mimetype, file_size, ...entry }: JournalEntry) {
    const media = file
      ? { mimetype, disk_name: 's3', file_size, original_filename: file, original_date: entry.date, local_path: file }
      : null
    const inputData = { ...entry, type: 'journal', media }
    try {
      return await createOne(
        inputData,
        async () => (await request(createJournalPostV3, { inputData })).createJournalPostV3,
      )
    } catch (failure) {
      const error = knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL, ERROR_MESSAGE.FORBIDDEN_RESOURCE])
      if (error === ERROR_MESSAGE.STORAGE_FULL) storageFullPopUp()
      return error ? { error } : (failure as Error)
    }
  },

  /** Gives the post with the place for its recording, or what went wrong. */
  async createAudioPost({ file_path, timelineId, mimetype, file_size, ...note }: AudioNote) {
    const media = { mimetype, disk_name: 's3', file_size, local_path: file_path }
    const inputData = { ...note, tags: note.tags ?? [], type: 'audio', timelineUid: timelineId, media }
    try {
      return await createOne(inputData, async () => (await request(createAudioPostV3, { inputData })).createAudioPostV3)
    } catch (failure) {
      if (knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL])) storageFullPopUp()
      return knownFailure(failure, [ERROR_MESSAGE.FORBIDDEN_RESOURCE]) ?? (failure as Error)
    }
  },

  async createMeasurementPost(measurement: Omit<CreatePostGraphqlV2, 'type' | 'is_commentable'>) {
    const inputData = { ...measurement, is_commentable: 1, type: 'measurement' }
    try {
      const [post] = await createPostsOnce(
        [{ ...inputData, timelineIds: [measurement.timelineUid] }],
        async () => [(await request(createMeasurementPostV2, { inputData })).createMeasurementPostV2],
        async ({ id, height, weight, type }) => ({ id, height, weight, type }),
      )
      return post
    } catch (failure) {
      return knownFailure(failure, [ERROR_MESSAGE.FORBIDDEN_RESOURCE]) ?? (failure as Error)
    }
  },
}
