/*
 * Creates media, journal, audio and measurement posts through GraphQL mutations. Each goes through
 * createPostsOnce with a description of the post, a function that sends it, and one that brings a
 * post found already into the shape that sending would have given, so callers need not tell the
 * two apart. Failures are returned instead of thrown: whoever calls must check what came back
 * before using it as a post.
 */
import { request } from '@/api/client'
import { knownFailure } from '@/api/failures'
import type { NewPostInput } from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { storageFullPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE, type TimelinePost } from '@/store'
import { createPostsOnce } from './createPostsOnce'
import { mediaLinks } from './mediaLinks'

/**
 * The alias turns uid into id, so that an entry fits Place. Here the posts lie inside the place,
 * while in the CreatedPost fragment the places lie inside the post.
 */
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

/**
 * The journal and audio mutations only name this fragment. It has to be joined to them with
 * withFragments before sending, as GraphQL refuses a spread whose fragment is not in the document.
 */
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

const createJournalPostV3 = graphql(`
  mutation createJournalPostV3($inputData: CreateJournalGraphqlV2!) {
    createJournalPostV3(inputData: $inputData) {
      ...CreatedPost
    }
  }
`)

const createAudioPostV3 = graphql(`
  mutation createAudioPostV3($inputData: CreateAudioPostGraphqlV2!) {
    createAudioPostV3(inputData: $inputData) {
      ...CreatedPost
    }
  }
`)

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

/** The place reserved for a file. Without an upload address, the queue asks for one. */
export interface Place {
  /**
   * The id of the medium, not of the post: placeOf passes it as mediaId to ask for a new upload
   * address.
   */
  id: string
  preSignedUrl?: string | null
  file_name: string
  specific_prefix?: string | null
  uploadProcessKey?: string | null
}

/** The place of a file whose post is on the server already. */
async function placeOf({ media: [file] }: TimelinePost): Promise<Place[]> {
  // A post without a file, such as a journal entry of text alone, has an empty list of places.
  if (!file) return []
  // The answer is spread last, so its fields win over those of the file. The prefix and the
  // process key can come only from there.
  return [{ id: file.id, file_name: file.file_name, ...(await mediaLinks.getNewPreSignedUrl({ mediaId: file.id })) }]
}

interface CreatedPost {
  id: string
  date: string
  media: Place[]
}

/**
 * Sends a single post as a list of one. The caller brings its own mutation in send, which is how
 * journal and audio posts share the rest.
 */
async function createOne(
  post: { timelineUid: string; type: string; date: string; content?: string; media: { local_path: string } | null },
  send: () => Promise<CreatedPost>,
): Promise<CreatedPost> {
  const { timelineUid, type, date, content, media } = post
  const [created] = await createPostsOnce(
    [{ timelineIds: [timelineUid], type, date, content, localPath: media?.local_path }],
    async () => [await send()],
    async (found) => ({ id: found.id, date: found.date, media: await placeOf(found) }),
  )
  // One description went in, so one result is expected; the cast tells the compiler so.
  return created as CreatedPost
}

interface JournalEntry {
  caption?: string
  /** The text. */
  content?: string
  timelineUid: string
  is_commentable: number
  location?: string
  /** The photo on this device, if there is one. */
  file?: string | null
  date: string
  mimetype: string
  /** Decimal megabytes. */
  file_size: number
  tags?: string[]
}

interface AudioNote {
  file_path: string
  caption?: string
  content?: string
  timelineId: string
  location?: string
  file_size: number
  date: string
  mimetype: string
  /** Milliseconds. */
  duration: number
  tags?: string[]
}

interface Measurement {
  content: string
  date: string
  /** Centimetres. */
  height?: number | null
  /** Kilograms. */
  weight?: number | null
  timelineUid: string
}

/** New posts on the server, each with a place for its file. */
export const postCreation = {
  /** Makes every post on every Timeline, or none. Gives the places for the files, or the failure. */
  async createMediaPostsToMultiplyTimelines({ timelineIds, posts }: { timelineIds: string[]; posts: NewPostInput[] }) {
    try {
      // The await matters: without it a rejection would skip the catch below and reach the caller
      // as a throw.
      return await createPostsOnce(
        posts.map(({ type, date, media }) => ({ timelineIds, type, date, localPath: media.local_path })),
        async (positions) => {
          // Positions are indexes into posts, and only those posts are sent: [0, 2] sends the
          // first and the third. The metadata names every Timeline whatever the positions are.
          const metadata = timelineIds.map((timelineUid) => ({ timelineUid }))
          const inputData = { metadata, posts: positions.map((at) => posts[at] as NewPostInput) }
          const places = (await request(createPostsV3, { inputData })).createPostsV3
          return places.map((place) => ({ ...(place as Place), posts: place.posts }))
        },
        async (post) => ({ ...((await placeOf(post))[0] as Place), posts: [{ id: post.id, date: post.date }] }),
      )
    } catch (error) {
      // The failure is passed on as it is, without the storage pop-up that journal and audio posts
      // show.
      return error as Error
    }
  },

  /** Gives the post with the place for its photo, or what went wrong. */
  async createJournalPost({ file, mimetype, file_size, ...entry }: JournalEntry) {
    // An entry without a photo sends null. With one, the path on this device serves as file name
    // and local path, and the date of the entry as that of the photo.
    const media = file
      ? { mimetype, disk_name: 's3', file_size, original_filename: file, original_date: entry.date, local_path: file }
      : null
    // The same object is the input of the mutation and the description that createOne reads, so
    // timelineUid, type, date and content must keep these names.
    const inputData = { ...entry, type: 'journal', media }
    try {
      const query = withFragments(createJournalPostV3, createdPost)
      return await createOne(inputData, async () => (await request(query, { inputData })).createJournalPostV3)
    } catch (failure) {
      const error = knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL, ERROR_MESSAGE.FORBIDDEN_RESOURCE])
      if (error === ERROR_MESSAGE.STORAGE_FULL) storageFullPopUp()
      // A full storage or a forbidden Timeline comes back as an object with the error in it, any
      // other failure as the Error itself.
      return error ? { error } : (failure as Error)
    }
  },

  /** Gives the post with the place for its recording, or what went wrong. */
  async createAudioPost({ file_path, timelineId, mimetype, file_size, ...note }: AudioNote) {
    const media = { mimetype, disk_name: 's3', file_size, local_path: file_path }
    // Both the mutation and createOne expect the Timeline under timelineUid, hence the renaming.
    // Missing tags become an empty list.
    const inputData = { ...note, tags: note.tags ?? [], type: 'audio', timelineUid: timelineId, media }
    try {
      const query = withFragments(createAudioPostV3, createdPost)
      return await createOne(inputData, async () => (await request(query, { inputData })).createAudioPostV3)
    } catch (failure) {
      if (knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL])) storageFullPopUp()
      // A forbidden resource gives the bare known failure, not wrapped in an object as for a
      // journal entry. A full storage has shown its pop-up by now and still returns the Error.
      return knownFailure(failure, [ERROR_MESSAGE.FORBIDDEN_RESOURCE]) ?? (failure as Error)
    }
  },

  async createMeasurementPost(measurement: Measurement) {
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
