import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { build, type Rolldown } from 'vite'
import { type Journey, startJourney } from '../e2e/journey.ts'
import { createUser } from '../server/accounts/users.ts'
import { createSubject } from '../server/subjects/subjects.ts'
import type { App } from './appPage.ts'

declare const app: App

const account = { email: 'many@brisvale.test', password: 'Brisvale2027' }

/**
 * Measures on a page with the app, signed in as somebody with one child, and as many posts as are asked for. What keeps
 * files needs the service worker, which would answer a reload of this page with the whole app.
 */
export async function withApp<T>(
  measure: (page: Page, timeline: string, journey: Journey) => Promise<T>,
  { postCount = 0, serviceWorkers = 'block' as 'block' | 'allow' } = {},
): Promise<T> {
  const journey = await startJourney('empty')
  try {
    const { db } = journey.server.service
    const { uid } = createUser(db, account)
    const { timelineUid } = createSubject(db, { userUid: uid, type: 'child', name: 'Mia', birthday: '2024-03-05' })
    if (postCount) await journey.control('posts', { email: account.email, subject: 'Mia', count: postCount })
    return await measure(await openApp(journey, serviceWorkers), timelineUid, journey)
  } finally {
    await journey.end()
  }
}

/** A page that holds the app without its screens, signed in. */
async function openApp({ browser, server }: Journey, serviceWorkers: 'block' | 'allow') {
  const page = await browser.newPage({ serviceWorkers })
  const address = `${server.url}/bench`
  page.on('pageerror', (error) => console.error(error))
  await page.route(address, (route) => route.fulfill({ contentType: 'text/html', body: '<title>Measuring</title>' }))
  await page.addInitScript({ content: await bundle() })
  await page.goto(address)
  await page.evaluate(async (inputData) => {
    await app.persist.start()
    const { data } = await app.sendOperation<any>(
      'mutation ($inputData: LoginGraphql!) { login(inputData: $inputData) { access_token refresh_token } }',
      { inputData },
    )
    app.StateHelper.setAll({ authorized: true, ...data.login, lastModifiedTimestamp: app.momentOfLatestAnswer() })
  }, account)
  return page
}

/** A file of this folder as a script for a page, with all of the app that it uses. */
export async function bundle(entry = 'appPage.ts') {
  const root = join(import.meta.dirname, '..')
  const [result] = (await build({
    root,
    configFile: false,
    logLevel: 'silent',
    define: { __DEV__: 'false', 'process.env.NODE_ENV': '"production"', 'process.env': '{}', global: 'globalThis' },
    resolve: {
      alias: [
        { find: /^@\//, replacement: `${root}/src/` },
        { find: /^react-native$/, replacement: 'react-native-web' },
        { find: /\.wasm$/, replacement: '.wasm?url' },
      ],
      extensions: ['.web.ts', '.web.tsx', '.web.js', '.ts', '.tsx', '.mjs', '.js', '.json'],
    },
    build: { write: false, lib: { entry: join(root, 'bench', entry), formats: ['iife'], name: 'bench' } },
  })) as [Rolldown.RolldownOutput]
  return result.output[0].code
}
