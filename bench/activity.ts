/*
 * Times how long a comment sent from outside the browser takes to light the badge in a signed-in
 * page. The page's own list queries are recorded as they go out, so that each round can send the
 * latest ones again with plain fetch calls. A round first puts the badge out, then takes one time
 * with the app and one without it; the medians become value and floor.
 */
import type { Request } from 'playwright-core'
import { type Journey, startJourney } from '../e2e/journey.ts'
import { median } from './median.ts'

/** From a comment on one device to the lit bell on another, beside the bare requests that this takes. */
export const activityMeasurements = [
  async () => {
    const journey = await startJourney()
    try {
      const page = await journey.enter({ device: 'photos:granted,notifications:granted' })
      const bell = page.getByTestId('activityButton')
      const badge = bell.getByTestId('badge')
      const lists = new Map<string, Request>()
      page.on('request', (request) => {
        // A later request of the same name replaces the earlier one, so the bare run sends one
        // request for each name.
        const name = /(query|mutation) (get\w*SubjectsPaginatedV2)/.exec(request.postData() ?? '')?.[2]
        if (name) lists.set(name, request)
      })

      // The sign-in and the search for the post happen here, so neither time includes them.
      const comment = await commentAs(journey, 'contributor@brisvale.test')
      const times = { lit: [] as number[], bare: [] as number[] }
      for (let round = 0; round < 9; round++) {
        // A badge still lit from the round before would end the wait for it at once.
        await bell.click()
        await page.getByText('How lovely').or(page.getByText('Give her a kiss from me')).first().waitFor()
        await page.keyboard.press('Escape')
        await badge.waitFor({ state: 'detached' })
        await page.waitForTimeout(1000)

        const start = performance.now()
        await comment()
        await badge.waitFor()
        times.lit.push(performance.now() - start)
        // Requests that still follow the first comment should not run into the bare time.
        await page.waitForTimeout(500)

        const bare = performance.now()
        await comment()
        // One after another, each answer parsed before the next request: the bare time is their
        // sum and that of the comment.
        for (const request of lists.values()) {
          const { 'content-type': type = '', authorization = '' } = request.headers()
          const headers = { 'content-type': type, authorization }
          await (await fetch(request.url(), { method: 'POST', headers, body: request.postData() })).json()
        }
        times.bare.push(performance.now() - bare)
      }
      const floor = median(times.bare)
      const value = median(times.lit)
      return { what: 'from a comment to the lit bell of another device, ms', value, floor, goal: floor + 100 }
    } finally {
      await journey.end()
    }
  },
]

/** Somebody who comments on the newest post of the sample child. */
async function commentAs({ server }: Journey, email: string) {
  const ask = async (query: string, inputData: object, token = '') => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` }
    const body = JSON.stringify({ query, variables: { inputData } })
    return (await (await fetch(`${server.url}/gql`, { method: 'POST', headers, body })).json()).data
  }
  const { login } = await ask(
    'mutation ($inputData: LoginGraphql!) { login(inputData: $inputData) { access_token } }',
    {
      email,
      password: 'Brisvale2027',
    },
  )
  const { db } = server.service
  const post = db.get`SELECT posts.uid FROM posts JOIN subjects USING (timelineUid) WHERE name = 'Mia' ORDER BY date DESC`
  // Post and token are settled by now, so each call costs a single request.
  return () =>
    ask(
      'mutation ($inputData: CommentInputGraphqlV2!) { createCommentV2(inputData: $inputData) { uid } }',
      { postUid: post?.uid, text: 'How lovely' },
      login.access_token,
    )
}
