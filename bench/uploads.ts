import { join } from 'node:path'
import sharp from 'sharp'
import { build, type Rolldown } from 'vite'
import { startJourney } from '../e2e/journey.ts'
import { createUser } from '../server/operations/session.ts'
import { createSubject } from '../server/operations/subjects.ts'
import type { UploadsApp } from './uploadsPage.ts'

declare const app: UploadsApp

const account = { email: 'many@brisvale.test', password: 'Brisvale2027' }
const count = 100
const delayMs = 300

/** What the upload queue adds to the time that storage takes for the files. */
export const uploadMeasurements = [
  async () => {
    const journey = await startJourney('empty')
    try {
      const { db } = journey.server.service
      const { uid } = createUser(db, account)
      const { timelineUid } = createSubject(db, { userUid: uid, type: 'child', name: 'Mia', birthday: '2024-03-05' })
      const photo = await sharp({ create: { width: 2000, height: 1500, channels: 3, background: 'salmon' } })
        .jpeg()
        .toBuffer()

      const page = await journey.browser.newPage()
      const address = `${journey.server.url}/bench`
      await page.route(address, (route) => route.fulfill({ contentType: 'text/html', body: '<title>Uploads</title>' }))
      await page.goto(address)
      await page.addScriptTag({ content: await bundle() })
      await journey.control('fail', { operation: 'PUT', delayMs, times: 2 * count })

      const { bare, queued } = await page.evaluate(measure, {
        ...{ account, count, timelineUid },
        photo: photo.toString('base64'),
      })
      return { what: `${count} photos through the upload queue, ms`, value: queued, floor: bare, goal: 1.2 * bare }
    } finally {
      await journey.end()
    }
  },
]

interface Task {
  account: { email: string; password: string }
  count: number
  timelineUid: string
  photo: string
}

/** Runs in the page: the same photos once by nothing but one PUT after the other, once as a person's upload. */
async function measure({ account, count, timelineUid, photo }: Task) {
  await app.persist.start()
  const { data } = await app.post<any>(
    'mutation ($inputData: LoginGraphql!) { login(inputData: $inputData) { access_token refresh_token } }',
    { inputData: account },
  )
  app.StateHelper.setAll({ authorized: true, ...data.login, timelineId: timelineUid })
  const link = await app.files.keep(`data:image/jpeg;base64,${photo}`, 'photo.jpg')
  const create = async () => {
    const draft = { link, localPath: link, mediaType: 'photo' as const, timelineIds: [timelineUid] }
    const posts = Array.from({ length: count }, (_, at) => ({ ...draft, contentDate: Date.UTC(2026, 0, 1 + at) }))
    const items = await app.run(['media', 'handleCreatePosts'], { posts })
    if (!Array.isArray(items)) throw new Error('The posts were not created')
    return items
  }

  const slots = await create()
  app.StateHelper.reset('timelinePostsToUpload', 'needUploadToTimeline')
  const content = await app.files.read(link)
  const started = performance.now()
  for (const { preSignedUrl } of slots) await fetch(preSignedUrl, { method: 'PUT', body: content })
  const bare = performance.now() - started

  await create()
  app.takeOverCreated()
  const begun = performance.now()
  await app.processQueue()
  if (app.store.getState().timelineUploadingQueue?.length) throw new Error('Uploads are left')
  return { bare, queued: performance.now() - begun }
}

async function bundle() {
  const root = join(import.meta.dirname, '..')
  const [result] = (await build({
    root,
    configFile: false,
    logLevel: 'silent',
    define: { __DEV__: 'false', 'process.env.NODE_ENV': '"production"', 'process.env': '{}' },
    resolve: {
      alias: [
        { find: /^@\//, replacement: `${root}/src/` },
        { find: /^react-native$/, replacement: 'react-native-web' },
      ],
      extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
    },
    build: { write: false, lib: { entry: join(root, 'bench/uploadsPage.ts'), formats: ['iife'], name: 'bench' } },
  })) as [Rolldown.RolldownOutput]
  return result.output[0].code
}
