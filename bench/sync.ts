import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { build, type Rolldown } from 'vite'
import { type Journey, startJourney } from '../e2e/journey.ts'
import { createUser } from '../server/operations/session.ts'
import { createSubject } from '../server/operations/subjects.ts'
import { touchPosts } from '../server/posts.ts'
import type { App } from './syncPage.ts'

declare const app: App

const account = { email: 'many@brisvale.test', password: 'Brisvale2027' }

/** How the app keeps up with a Timeline of 10,000 posts. The goal is the highest value that is good enough. */
export const syncMeasurements = [
  async () => {
    const { app, bare } = await withManyPosts(firstLoad)
    return { what: 'first load of 10,000 posts, ms', value: app, floor: bare, goal: 1.5 * bare }
  },
  async () => {
    const { app, bare } = await withManyPosts(oneChange)
    return { what: 'main thread for one changed post among 10,000, ms', value: app, floor: bare, goal: 16 }
  },
]

/** Each time with the app, and with nothing but fetching and parsing the same answers. */
type Times = { app: number[]; bare: number[] }

async function withManyPosts(measure: (page: Page, timeline: string, journey: Journey) => Promise<Times>) {
  const journey = await startJourney('empty')
  try {
    const { db } = journey.server.service
    const { uid } = createUser(db, account)
    const { timelineUid } = createSubject(db, { userUid: uid, type: 'child', name: 'Mia', birthday: '2024-03-05' })
    await journey.control('posts', { email: account.email, subject: 'Mia', count: 10_000 })
    const times = await measure(await openApp(journey), timelineUid, journey)
    return { app: median(times.app), bare: median(times.bare) }
  } finally {
    await journey.end()
  }
}

const median = (times: number[]) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] as number

/** A page that holds the app without its screens, signed in. */
async function openApp({ browser, server }: Journey) {
  const page = await browser.newPage()
  const address = `${server.url}/bench`
  page.on('pageerror', (error) => console.error(error))
  await page.route(address, (route) => route.fulfill({ contentType: 'text/html', body: '<title>Measuring</title>' }))
  await page.goto(address)
  await page.addScriptTag({ content: await bundle() })
  await page.evaluate(async (inputData) => {
    await app.persist.start()
    const { data } = await app.post<any>(
      'mutation ($inputData: LoginGraphql!) { login(inputData: $inputData) { access_token refresh_token } }',
      { inputData },
    )
    app.StateHelper.setAll({ authorized: true, ...data.login, lastModifiedTimestamp: app.momentOfLatestAnswer() })
  }, account)
  return page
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
    build: { write: false, lib: { entry: join(root, 'bench/syncPage.ts'), formats: ['iife'], name: 'bench' } },
  })) as [Rolldown.RolldownOutput]
  return result.output[0].code
}

const firstLoad = (page: Page, timeline: string) =>
  page.evaluate(async (timeline) => {
    const times: Times = { app: [], bare: [] }
    for (let round = 0; round < 7; round++) {
      app.StateHelper.setIn(['media'], null)
      app.asked.length = 0
      const start = performance.now()
      if (!(await app.run(['media', 'getAllPosts'], timeline))) throw new Error('The load failed')
      const end = performance.now()
      await app.askAgain()
      times.app.push(end - start)
      times.bare.push(performance.now() - end)
    }
    return times
  }, timeline)

async function oneChange(page: Page, timeline: string, { server }: Journey) {
  const cdp = await page.context().newCDPSession(page)
  await cdp.send('Performance.enable')
  const busySeconds = async () => {
    const { metrics } = await cdp.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0
  }
  /** Together with what follows within the time in which the app writes its state. */
  const mainThread = async (work: () => Promise<unknown>) => {
    const before = await busySeconds()
    await page.evaluate(work)
    await page.waitForTimeout(400)
    return ((await busySeconds()) - before) * 1000
  }

  const posts = await page.evaluate(async (timeline) => {
    await app.run(['media', 'getAllPosts'], timeline)
    return app.store.getState().media?.[timeline]?.map(({ id }) => id) ?? []
  }, timeline)
  await page.waitForTimeout(3000)

  const times: Times = { app: [], bare: [] }
  for (let at = 250; at < posts.length; at += 500) {
    touchPosts(server.service.db, [posts[at] as string])
    times.app.push(
      await mainThread(() => {
        app.asked.length = 0
        return app.run(['media', 'getActualDataForAccount'])
      }),
    )
    times.bare.push(await mainThread(() => app.askAgain()))
  }
  return times
}
