/*
 * Lets members of one family act in separate pages and watches what reaches the others: the bell,
 * the comments on a photo, the messages in the mailbox. Most scenes pair a page that acts with one
 * that waits, and the waiting page gets no reload unless the reload is itself under test. Slow,
 * lost and refused answers are ordered through the journey, mainly to show that typed text is
 * neither lost nor sent twice. The database supplies further rows and confirms what was really
 * stored.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { createPosts } from '../server/posts/create.ts'
import { acceptInvitation, invite } from '../server/subjects/invitees.ts'
import { type Journey, openNotification, press, startJourney } from './journey.ts'

let journey: Journey
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())
beforeEach(() => journey.control('reset', { seed: 'family' }))

test('what one does in the family lights the bell of another, and opens from there', async () => {
  const [parent, uncle] = await Promise.all([journey.enter(), journey.enter({ email: 'contributor@brisvale.test' })])
  const bell = parent.getByTestId('activityButton')
  // The badge is searched for inside the bell, so one elsewhere on the page does not count.
  const isLit = bell.locator('[data-testid="badge"]')

  // Whoever leaves before the news have come has seen none.
  await journey.control('fail', { operation: 'getEventHistoryV2', delayMs: 5000 })
  await bell.click()
  await parent.getByRole('heading', { name: 'Activity' }).waitFor()
  await parent.keyboard.press('Escape')
  await bell.waitFor()
  await parent.reload()
  await isLit.waitFor()

  await bell.click()
  await parent.getByText('Give her a kiss from me').waitFor()
  await parent.keyboard.press('Escape')
  await isLit.waitFor({ state: 'detached' })

  // What is typed without a connection waits for one.
  await uncle.getByRole('button', { name: 'Good morning from the management.' }).click()
  await uncle.getByText('Swipe to see more memories').click()
  await uncle.getByRole('button', { name: 'Comments' }).click()
  const field = uncle.getByPlaceholder('Add comment')
  // The age of a seeded comment depends on the hour at which the test runs, so 20 hours ago, a day
  // ago and 2 days ago all match.
  const yesterdayMorning = uncle.getByText(/^(\d+ hours|a day|2 days) ago$/)
  await yesterdayMorning.waitFor()
  await uncle.keyboard.press('Escape')
  // First the list is opened without a connection. Once that is back, the comments must appear
  // without another press.
  await uncle.context().setOffline(true)
  await uncle.getByRole('button', { name: 'Comments' }).click()
  await uncle.getByRole('dialog').getByLabel('Close').click()
  await uncle.context().setOffline(false)
  await yesterdayMorning.waitFor()
  await uncle.keyboard.press('Escape')
  // Now the service refuses while the connection holds, so no event of the browser marks the
  // recovery. The app has to ask again on its own.
  await journey.control('fail', { operation: 'getTimelineComments', message: 'Internal server error' })
  await uncle.getByRole('button', { name: 'Comments' }).click()
  await uncle.getByRole('dialog').getByLabel('Close').click()
  await yesterdayMorning.waitFor() // nothing tells that the service is well again
  await uncle.context().setOffline(true)
  // Asterisks, underscores and tags are there to be shown as typed: the parent's page is searched
  // for exactly this text further down.
  await field.fill('*Very* tidy_for_once <bold>!</bold>')
  await uncle.getByRole('button', { name: 'Send' }).click()
  await uncle.getByRole('dialog').getByLabel('Close').click()
  // The failed sending must leave the text in its field, because the next press sends it without
  // typing it again.
  expect(await field.inputValue()).toContain('tidy')
  await uncle.context().setOffline(false)
  await uncle.getByRole('button', { name: 'Send' }).click()
  await uncle.getByText('a few seconds ago', { exact: true }).waitFor()

  await isLit.waitFor()
  const { db } = journey.server.service
  const subject = db.get`SELECT timelineUid FROM subjects WHERE name = 'Mia'`
  const theo = db.get`SELECT uid FROM users WHERE email = 'contributor@brisvale.test'`
  const { timelineUid } = subject as { timelineUid: string }
  // Three photos that are already stored are posted anew under their media uids, so no upload is
  // needed. They come from one person in one call, and the list has to gather them into one entry.
  const files = db.all`SELECT mediaUid FROM posts WHERE timelineUid = ${timelineUid} AND type = 'photo' LIMIT 3`
  createPosts(
    journey.server.service,
    files.map(({ mediaUid }) => ({ timelineUid, userUid: theo?.uid, type: 'photo', date: new Date(), mediaUid })),
  )
  await bell.click()
  // Each call flips the same box. The first leaves just the likes, which hides the comment, and
  // the second takes the filter off again.
  const filterByLikes = async () => {
    await press(parent, 'Filter by')
    const likes = parent.getByRole('checkbox', { name: 'Likes' })
    await likes.click()
    await press(parent, 'Apply')
    // Waits until the sheet is gone, so the next press does not meet it on its way out.
    await likes.waitFor({ state: 'detached' })
  }
  await filterByLikes()
  await parent.getByText('Give her a kiss from me').waitFor({ state: 'detached' })
  await filterByLikes() // and no more
  await parent.getByText('*Very* tidy_for_once <bold>!</bold>').waitFor()
  await parent.getByText('added 3 photos').click()
  // Counting starts at zero, so this is the third picture: the entry opens on at least three, each
  // labelled with a date.
  await parent
    .getByRole('button', { name: /, 20\d\d$/ })
    .nth(2)
    .waitFor()
  await parent.keyboard.press('Escape')
  await parent.getByRole('button', { name: 'added 3 photos' }).waitFor()

  // What comes while the list is open is seen at its top.
  await field.fill('And so early')
  await uncle.getByRole('button', { name: 'Send' }).click()
  const newest = parent.getByText('And so early')
  await newest.waitFor()
  // Being on the page is not enough. An entry put in above the visible part would have a small or
  // negative position, and this one has to lie more than 70 pixels down.
  expect((await newest.boundingBox())?.y).toBeGreaterThan(70)

  await parent.keyboard.press('Escape')
  await isLit.waitFor({ state: 'detached' })
  await parent.reload()
  // The bell has to be back first, since a page that is still loading shows no badge either.
  await bell.waitFor()
  await isLit.waitFor({ state: 'detached' })
})

test('a comment stands on its photo on every phone that is open', async () => {
  const [parent, uncle] = await Promise.all([journey.enter(), journey.enter({ email: 'contributor@brisvale.test' })])
  await uncle.getByRole('button', { name: 'One more story.' }).click()
  await uncle.getByText('Swipe to see more memories').click()
  await uncle.getByRole('button', { name: 'Comments' }).click()
  await uncle.getByPlaceholder('Add comment').fill('Sleep well')
  await uncle.getByRole('button', { name: 'Send' }).click()
  // The parent does nothing here. The label of the photo in the open Timeline has to end in the
  // new word by itself.
  await parent.getByRole('button', { name: /^One more story\..*commented$/ }).waitFor()
})

test('a comment leaves its field once it is said, and nothing else does', async () => {
  const uncle = await journey.enter({ email: 'contributor@brisvale.test' })
  const field = uncle.getByPlaceholder('Add comment')
  const send = uncle.getByRole('button', { name: 'Send' })
  // Hands back a poll, so each caller adds the number of rows it expects and the query repeats
  // until that fits.
  const isSaid = (text: string) =>
    expect.poll(() => journey.server.service.db.all`SELECT * FROM comments WHERE text = ${text}`)
  const photo = uncle.getByRole('button', { name: 'Good morning from the management.' })
  const comments = uncle.getByRole('button', { name: /^Comments/ })
  await photo.click()
  await uncle.getByText('Swipe to see more memories').click()
  await comments.click()
  const height = async () => (await field.boundingBox())?.height
  // The height of the empty field, against which growing and shrinking are measured.
  const line = await height()

  // Keeps the sending open for a second, which leaves time to type on before the answer.
  await journey.control('fail', { operation: 'createCommentV2', delayMs: 1000 })
  await field.fill('So big!\nAnd so awake')
  expect(await height()).toBeGreaterThan(line as number)
  await send.click()
  // Types behind the text that is still there, where fill would replace it. Once the answer is in,
  // the sent words leave and the rest stays without its leading space.
  await field.pressSequentially(' Look at her')
  await expect.poll(() => field.inputValue()).toBe('Look at her')
  expect(await height()).toBe(line)

  // The app is closed before it hears that a comment has arrived.
  await field.fill('Ha!')
  await journey.control('fail', { operation: 'createCommentV2', drop: true })
  // The list is slowed as well, so the page cannot learn from it that the comment has arrived
  // before it is reloaded.
  await journey.control('fail', { operation: 'getTimelineComments', delayMs: 3000 })
  await send.click()
  // The reload waits for the stored row, or it might cut off the request itself.
  await isSaid('Ha!').toHaveLength(1)
  await uncle.reload()
  await photo.click()
  await comments.click()
  // The comment is found among those that load, so its text must not wait in the field to be sent
  // once more.
  await expect.poll(() => field.inputValue()).toBe('')
  await field.fill('Ha!')
  await send.click()
  // The same words said on purpose are a second comment. The app must not mistake them for the
  // first.
  await isSaid('Ha!').toHaveLength(2)

  const own = uncle.getByRole('button', { name: 'So big!' })
  // The row slides to the left to uncover the bin, so its left edge falls below zero. A row
  // without a box counts as closed.
  const isBinThere = async () => ((await own.boundingBox())?.x ?? 0) < 0
  // Opens, closes and opens again with the same click, which shows that no state is left over from
  // the first round.
  for (const isThere of [true, false, true]) {
    await own.click({ position: { x: 200, y: 20 } })
    await expect.poll(isBinThere).toBe(isThere)
  }
})

test('a sticker for the parents waits in their mailbox', async () => {
  const { db } = journey.server.service
  const { uid, userUid: nora, timelineUid } = db.get`SELECT * FROM subjects WHERE name = 'Biscuit'` ?? {}
  const ruth = db.get`SELECT uid FROM users WHERE email = 'viewer@brisvale.test'`?.uid
  // The grandmother is let into the cat's Timeline too, because a notification will take her there
  // in the middle of her message.
  const access = { timelineUid, createdBy: nora, name: 'Ruth', permissionType: 'viewer', isOnlyTimeline: 0 }
  acceptInvitation(db, invite(db, access).token, ruth)

  const [parent, grandma] = await Promise.all([journey.enter(), journey.enter({ email: 'viewer@brisvale.test' })])
  await grandma.getByRole('button', { name: /^More options/ }).click()
  await grandma.getByText('Send message').click()
  const hug = async () => {
    await grandma.getByText('A hug').click()
    await grandma.getByRole('button', { name: 'Send', exact: true }).click()
  }
  // With this answer the app cannot know whether the message got through, so it has to say that it
  // may not have arrived.
  await journey.control('fail', { operation: 'sendLove', times: 1, status: 502 })
  await hug()
  await grandma.getByText('Your message may not have arrived.').waitFor()
  await grandma.keyboard.press('Escape')

  // It stays one for Mia while a notification shows the cat.
  await grandma.getByText('A hug').click()
  // Opens the activity of the cat while the sticker for Mia is already chosen.
  await openNotification(grandma, { navigateTo: 'activity', accountSubjectUid: uid })
  // Attached and not visible, because the open sheet may still cover the screen that has changed
  // behind it.
  await grandma.getByRole('heading', { name: 'Activity' }).waitFor({ state: 'attached' })
  await grandma.getByRole('button', { name: 'Send', exact: true }).click()
  await grandma.getByText('Your message is on its way.').waitFor()

  await parent.getByRole('tab', { name: 'Account' }).click()
  await parent.getByText('Mailbox').click()
  await parent.getByText('has sent you').click()
  // Names the child for whom the sticker was picked and not the Timeline that came up in between.
  await parent.getByText('A big hug for Mia!').waitFor()
  await parent.keyboard.press('Escape')

  const question = parent.getByText('Rate us or share your feedback!')
  await question.click()
  await parent.getByRole('radio', { name: '4 / 5' }).click()
  await press(parent, 'Submit')
  await press(parent, 'Send feedback')
  await question.waitFor({ state: 'detached' })

  // Rows of a long list are used again for others: the message that was opened stays the one on the screen.
  const { userUid, senderUid } = db.get`SELECT * FROM loveMessages` ?? {}
  const uncle = db.get`SELECT uid FROM users WHERE email = 'contributor@brisvale.test'`?.uid
  // Thirty messages, with seconds from 10 to 39 as their times. The lowest number is the oldest,
  // and that one alone has another sender and another name, so it can be told apart at the far end
  // of the list.
  for (let day = 10; day < 40; day++) {
    const [uid, sender, name] = [`love ${day}`, day === 10 ? uncle : senderUid, day === 10 ? 'Biscuit' : 'Mia']
    db.run`INSERT INTO loveMessages VALUES (${uid}, ${userUid}, ${sender}, 1, ${name}, ${`2026-01-01T00:00:${day}.000Z`})`
  }
  await parent.reload()
  await parent.getByRole('tab', { name: 'Account' }).click()
  await parent.getByText('Mailbox').click()
  // Puts the mouse over the list, since the wheel scrolls what lies under it.
  await parent.getByText('has sent you').first().hover()
  const oldest = parent.getByText(/Theo has sent you/)
  // Scrolls and then counts, so each round of the poll goes 600 pixels further until the oldest
  // row is drawn.
  const lookFurther = async () => {
    await parent.mouse.wheel(0, 600)
    return oldest.count()
  }
  await expect.poll(lookFurther).toBe(1)
  await oldest.click()
  await parent.getByText('A big hug for Biscuit!').waitFor()
  await parent.keyboard.press('Escape')
  // The message has to be gone before it is opened again, or the last wait would be met by the
  // first opening.
  await parent.getByText('A big hug').waitFor({ state: 'detached' })
  await oldest.click()
  await parent.getByText('A big hug for Biscuit!').waitFor()
})
