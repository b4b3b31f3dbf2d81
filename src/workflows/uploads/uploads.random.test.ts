/*
 * A random run adds photos for two Timelines while requests fail, addresses expire and the app is
 * closed, then checks that none is lost or doubled. Uploads started on the way are collected and
 * awaited before the final repairs, in which the queue is rebuilt and given-up uploads are
 * retried.
 */
import { expect, test } from 'vitest'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'
import { chance, makeTrouble, oneOf, seed, start, steps } from '@/../test/turmoil.ts'
import { sleep } from '@/platform/sleep'

/**
 * `PUT`, the sending of a file, takes two of the eight places.
 */
const operations = [
  ...['createPostsV3', 'bulkUpdateMediaLinksV2', 'getNewPreSignedUrlV2', 'PUT', 'PUT'],
  ...['getActualDataForAccountV5', 'getAllPostsV5', 'getAlbumUpdates'],
]

test(`every photo stands once on each Timeline, whatever happens on its way (seed ${seed})`, async () => {
  const timelines = await newFamily()
  const count = steps(12)
  const running = new Set<Promise<unknown>>()
  let phone = await parentsPhone()

  for (let at = 0; at < count; at++) {
    let isAdded = false
    // The person chooses the same photo again until an attempt is known to have succeeded. An
    // attempt cut off by closing the app may have succeeded unnoticed, which is how doubles could
    // arise.
    while (!isAdded) {
      // Five pictures take turns: round 5 uses picture 0 again, but with its own file name and
      // date.
      const draft = (await phone.pick(5, timelines))[at % 5]
      const link = await phone.files.keep(draft?.link ?? '', `photo ${at}.jpg`)
      const posts = draft ? [{ ...draft, link, localPath: link, contentDate: Date.UTC(2026, 5, 1 + at) }] : []
      if (!chance(2)) await makeTrouble(server, operations)
      if (!chance(5)) await control('settings', { presignedUrlSeconds: oneOf([-1, 900]) })
      const adding = phone.run(['media', 'handleCreatePosts'], { posts }).then((created) => {
        isAdded = !(created instanceof Error)
      })
      if (chance(3)) await adding
      else {
        await sleep(chance(40))
        phone = await phone.reopen()
        await sleep(100) // what was sent before arrives before the person has chosen again
        start(running, phone.rebuildQueue)
      }
    }
    start(running, phone.upload)
  }

  await Promise.all(running)
  await control('settings', { presignedUrlSeconds: 900 })
  // An empty list passes `every`, so lost posts do not prolong this loop; the comparison of
  // lengths at the end finds them.
  for (let i = 0; i < 20 && !shownPosts(timelines).flat().every(Boolean); i++) {
    await phone.rebuildQueue()
    // An upload with three failures is left alone until its count is reset, as a retry by the
    // person would do.
    const retried = phone.queue().map((upload) => ({ ...upload, failuresCount: 0 }))
    phone.StateHelper.setIn(['timelineUploadingQueue'], retried)
    await phone.upload()
  }
  const once = Array.from({ length: count }, () => true)
  expect(shownPosts(timelines)).toEqual([once, once])
}, 60_000)
