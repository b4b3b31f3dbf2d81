/*
 * Sends 100 photos to storage twice, first by plain requests one after the other and then through
 * the app's upload queue, and compares the times. The server delays each request, so the waiting
 * is alike for both and the difference is the work of the queue. The posts of both passes are
 * created before their clocks start.
 */
import sharp from 'sharp'
import { withApp } from './app.ts'
import type { App } from './appPage.ts'

declare const app: App

const count = 100
const delayMs = 300

/** What the upload queue adds to the time that storage takes for the files. */
export const uploadMeasurements = [
  () =>
    withApp(
      async (page, timeline, { control }) => {
        const paper = { width: 2000, height: 1500, channels: 3, background: 'salmon' } as const
        const photo = (await sharp({ create: paper }).jpeg().toBuffer()).toString('base64')
        // Two passes of 100 photos make 200 requests to delay. At 300 ms each, the plain pass
        // takes at least 30 seconds.
        await control('fail', { operation: 'PUT', delayMs, times: 2 * count })
        // The function is sent to the page as text, so it can't see this module's constants. What
        // it needs goes in as its argument.
        const { bare, queued } = await page.evaluate(measure, { count, timeline, photo })
        return { what: `${count} photos through the upload queue, ms`, value: queued, floor: bare, goal: 1.2 * bare }
      },
      { serviceWorkers: 'allow' },
    ),
]

/** Runs in the page: the same photos once by nothing but one PUT after the other, once as a person's upload. */
async function measure({ count, timeline, photo }: { count: number; timeline: string; photo: string }) {
  const link = await app.files.keep(`data:image/jpeg;base64,${photo}`, 'photo.jpg')
  const create = async () => {
    const draft = { link, localPath: link, mediaType: 'photo' as const, timelineIds: [timeline] }
    // All posts share one file but have a day each. Days past the end of a month run on, so number
    // 31 falls on 1 February.
    const posts = Array.from({ length: count }, (_, at) => ({ ...draft, contentDate: Date.UTC(2026, 0, 1 + at) }))
    const items = await app.run(['media', 'handleCreatePosts'], { posts })
    if (!Array.isArray(items)) throw new Error('The posts were not created')
    return items
  }

  const places = await create()
  // The first photos are sent by hand below, so they are cleared from the store here and the queue
  // later gets only the second ones.
  app.StateHelper.reset('timelinePostsToUpload', 'needUploadToTimeline')
  const content = await app.files.read(link)
  const started = performance.now()
  for (const { preSignedUrl } of places) await fetch(preSignedUrl, { method: 'PUT', body: content })
  const bare = performance.now() - started

  await create()
  app.takeOverCreated()
  const begun = performance.now()
  await app.processQueue()
  // Photos left in the queue would make it look faster than it is, so they fail the measurement.
  if (app.store.getState().timelineUploadingQueue?.length) throw new Error('Uploads are left')
  return { bare, queued: performance.now() - begun }
}
