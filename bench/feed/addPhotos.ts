/*
 * Takes a number of photos from the device, prepares them once, and hands back two functions that
 * add them to the current Timeline. One goes through the app's own saving, the other sends a
 * single mutation. Choosing is over before either starts, so a caller can time the adding alone.
 */
import { sendOperation } from '@/api/sendOperation'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { saveToTimelines } from '@/screens/addingContent/saveToTimelines'
import { store, WorkflowRunner } from '@/store'
import { pickedAssets } from '@/workflows/uploads/pickedAssets'

const createBare =
  'mutation ($inputData: BulkCreatePostsGraphqlV3!) { createPostsV3(inputData: $inputData) { posts { uid } } }'

/** Chooses the first photos of the device. Gives what adds them as the app does, and what does nothing but add them. */
export async function choosePhotos(count: number) {
  const timelineId = store.getState().timelineId ?? ''
  const { assets } = await photoLibrary.page({ mediaTypes: ['photo'], count })
  const picked = pickedAssets()
  for (const asset of assets) picked.prepare(asset)
  const { posts: drafts } = await picked.getContentForAdding(assets, [timelineId])

  // Adding the position keeps the dates apart and in order: the third photo gets two milliseconds
  // on top. A size of 2,500,000 is sent as 2.5.
  const posts = drafts.map(({ localUri = '', uri, fileSize = 0 }, at) => ({
    caption: '',
    location: '',
    content: '',
    is_commentable: 1,
    type: 'photo',
    tags: [],
    timelineUid: timelineId,
    date: new Date(Date.now() + at).toISOString(),
    media: {
      mimetype: 'jpg',
      disk_name: 's3',
      original_filename: uri,
      local_path: localUri,
      file_size: fileSize / 1_000_000,
    },
  }))
  return {
    // Asks for the content anew at each call, so that work belongs to the time measured.
    asTheAppDoes: async () =>
      saveToTimelines(
        (await picked.getContentForAdding(assets, [timelineId])).posts.map((draft, at) => ({
          ...draft,
          contentDate: Date.now() + at,
        })),
      ),
    async bare() {
      const inputData = { metadata: [{ timelineUid: timelineId }], posts }
      await sendOperation(createBare, { inputData }, store.getState().access_token)
      // The mutation's answer is not used; this run follows it to bring the account's data up to
      // date.
      await WorkflowRunner.run(['media', 'getActualDataForAccount'])
    },
  }
}
