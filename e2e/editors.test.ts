/*
 * Drives the journal, audio and measurement editors in a browser against a running service, and
 * checks that nothing entered is lost when saving fails, an answer is missing, a page is reloaded
 * or somebody else writes at the same time. One journey serves all the tests, so posts and
 * settings can outlast the test that made them. Failures and limits are ordered through
 * journey.control before the click that is to meet them. What the page cannot show is read, or
 * changed behind its back, directly in the service's database.
 */
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { now } from '../server/time.ts'
import { type Journey, leaveAndComeBack, openNotification, press, signIn, startJourney } from './journey.ts'

let journey: Journey

beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

/**
 * No step here answers a permission prompt, so the recorder needs its microphone granted before
 * the page opens.
 */
const device = 'photos:granted,microphone:granted,notifications:granted'

/**
 * One failure only: the first request of the operation gets the 500, and the next try goes
 * through. Await it before pressing the button that sends the request.
 */
const fail = (operation: string) => journey.control('fail', { operation, times: 1, status: 500 })

async function add(page: Page, kind: string) {
  await press(page, 'Add media')
  await press(page, kind)
}

async function record(page: Page) {
  await press(page, 'Start recording')
  // Waiting for the counter makes sure that a second has really been recorded before it is
  // stopped.
  await page.getByText('00:01').waitFor()
  await press(page, 'Stop recording')
}

/** The first try to save fails, and says so. */
async function saveTwice(page: Page, operation: string) {
  await fail(operation)
  await press(page, 'Save')
  await page.getByText('Oops, something went wrong').waitFor()
  // Escape closes the message only. The second Save fills nothing in again, so the editor must
  // still hold everything behind it.
  await page.keyboard.press('Escape')
  await press(page, 'Save')
}

/**
 * A name given as a string matches as a part of the whole: "First steps" also finds "First
 * steps!". Several matches would make a click or a wait throw, hence the first one.
 */
const post = (page: Page, name: string) => page.getByRole('button', { name }).first()

test('what a parent writes, records and measures is not lost on its way to the Timeline', async () => {
  const page = await journey.enter({ device })

  await add(page, 'Journal')
  await page.getByPlaceholder('Add title').fill('First word')
  await page.getByPlaceholder('Write journal, note or story').fill('She pointed at the lamp and said "moon".')
  await page.keyboard.press('Escape')
  // Escape asks before it leaves. Going on from there must keep the title and the story.
  await press(page, 'Continue editing')
  await page.getByPlaceholder('Add place').fill("Grandma's kitchen")
  await page.getByPlaceholder('Add keywords').fill('moon')
  // Nothing has been saved yet, so after this reload the place can only come from what the browser
  // has kept.
  await page.reload()
  await add(page, 'Journal')
  expect(await page.getByPlaceholder('Add place').inputValue()).toBe("Grandma's kitchen")
  await saveTwice(page, 'createJournalPostV3')
  await post(page, 'First word').waitFor()

  await add(page, 'Audio')
  await record(page)
  await press(page, 'Play')
  await page.getByPlaceholder('Add short description').fill('Laughing')
  await saveTwice(page, 'createAudioPostV3')
  await post(page, 'Laughing').waitFor()

  await add(page, 'Measurements')
  await press(page, 'Change unit')
  await press(page, /^\d+ lb$/)
  const pounds = page.getByRole('slider').first()
  // Read before the key is pressed, because the expected weight derives from it: with the slider
  // at 12, ArrowDown has to lead to 13, and the post has to begin with "13 lb".
  const weight = Number(await pounds.getAttribute('aria-valuenow')) + 1
  await pounds.press('ArrowDown')
  await press(page, 'Set')
  await saveTwice(page, 'createMeasurementPostV2')
  await post(page, "Mia's measurements").click()
  await page
    .getByText(new RegExp(`^${weight}\\slb`))
    .last()
    .waitFor()

  const { db } = journey.server.service
  const [journal] = db.all`SELECT * FROM posts WHERE caption = 'First word'`
  // The keyword was typed before the reload and never again, so finding it here shows that the
  // kept entry reached the service as a whole, after a save that failed first.
  expect(db.all`SELECT name FROM tags WHERE about = ${journal?.uid}`).toEqual([{ name: 'moon' }])
})

test('a recording reaches the Timeline although the connection was lost meanwhile and the browser is full', async () => {
  const page = await journey.open({ device })
  // The replaced write belongs to the loaded document, and a reload would bring the real one back.
  // It has to be in place before the recorder tries to store anything.
  await page.evaluate(() => {
    FileSystemWritableFileStream.prototype.write = () => Promise.reject(new DOMException('', 'QuotaExceededError'))
  })
  await signIn(page, 'parent@brisvale.test')
  await add(page, 'Audio')
  const record = page.getByRole('button', { name: 'Start recording' })
  // The recorder has to be on screen before the connection goes, as opening it may still need the
  // network.
  await record.waitFor()
  await page.context().setOffline(true)
  await record.click()
  await page.getByText('00:01').waitFor()
  await press(page, 'Stop recording')
  await page.getByPlaceholder('Add short description').fill('Singing')
  await page.context().setOffline(false)
  await press(page, 'Save')
  await post(page, 'Singing').waitFor()
  // A post on the Timeline does not prove that its file has arrived. Only a media row marked
  // isStored does, and that may come later, so it is polled for.
  const arrived = () =>
    journey.server.service.db.all`
      SELECT media.uid FROM media JOIN posts ON posts.mediaUid = media.uid WHERE caption = 'Singing' AND isStored`
  await expect.poll(() => arrived().length).toBe(1)
})

test('a recording for which there is no room lets go of its editor, and is there again until it fits', async () => {
  const page = await journey.enter({ device })
  // This setting belongs to the service and not to the page. It has to go back to null below, or
  // later saves would meet the limit as well.
  await journey.control('settings', { storageMb: 0 })
  await add(page, 'Audio')
  await record(page)
  const description = page.getByPlaceholder('Add short description')
  await description.fill('Snoring')
  // Two Escapes with different targets: the first closes the message, the second leaves the
  // editor. Without the wait between them, both could hit the message and the editor would stay
  // open.
  const leaveAfter = async (message: string) => {
    await press(page, 'Save')
    await page.getByText(message).waitFor()
    await page.keyboard.press('Escape')
    await page.getByText(message).waitFor({ state: 'detached' })
    await page.keyboard.press('Escape')
  }
  await leaveAfter('Storage limit alert')
  // For lack of room the editor closes without a question, since the recording is kept.
  await page.getByText('We kept it for you.').waitFor()
  await journey.control('settings', { storageMb: null })

  await page.reload()
  await add(page, 'Audio')
  // Polled, because the kept entry may be filled in a moment after the field appears.
  await expect.poll(() => description.inputValue()).toBe('Snoring')
  await fail('createAudioPostV3')
  await leaveAfter('Oops, something went wrong')
  // After an ordinary failure, leaving does ask. Cancel has to keep the recording, because the
  // next Save sends it without recording anew.
  await page.getByText('Discard recording?').waitFor()
  await press(page, 'Cancel')
  await press(page, 'Save')
  await post(page, 'Snoring').waitFor()
})

test('the microphone is off once somebody has left the recorder', async () => {
  const page = await journey.open({ device })
  await page.evaluate(() => {
    // The native method needs mediaDevices as its receiver and throws when called without it,
    // hence the bind. The replacement has to be there before the recorder asks for the microphone.
    const listen = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
    navigator.mediaDevices.getUserMedia = async (wanted) => {
      const stream = await listen(wanted)
      // Leaves a probe in the page that reads the stream itself: active turns false once all of
      // its tracks have ended. A later request for the microphone would replace the probe by one
      // for the newer stream.
      Object.assign(globalThis, { isMicrophoneOn: () => stream.active })
      return stream
    }
  })
  await signIn(page, 'parent@brisvale.test')
  await add(page, 'Audio')
  await press(page, 'Start recording')
  await page.getByText('00:01').waitFor()
  await page.keyboard.press('Escape')
  await press(page, 'Discard')
  // An expression in a string, since isMicrophoneOn exists only in the page. It is evaluated until
  // it holds, which allows the recorder a moment to stop its tracks.
  await page.waitForFunction('!isMicrophoneOn()')
})

/** The service acts, but its answer never comes. Gives the next page of the same phone, which had to be closed. */
async function closeUnanswered(page: Page, operation: string) {
  const context = page.context()
  const isSent = new Promise<void>((resolve) =>
    context.route('**/gql', async (route) => {
      // The parenthesis ends the name, so that a longer operation beginning alike is not caught.
      // Requests without a body, and all other operations, go on as usual.
      if (!route.request().postData()?.includes(`${operation}(`)) return route.fallback()
      // Fetching without fulfilling is what leaves the page unanswered: the service has done its
      // work by the time isSent resolves, but the page goes on waiting.
      await route.fetch()
      resolve()
    }),
  )
  await press(page, 'Save')
  await isSent
  await page.close()
  // The route hangs on the context and would swallow the same operation on the next page, too.
  // Errors are ignored because the held request belongs to a page that is closed.
  await context.unrouteAll({ behavior: 'ignoreErrors' })
  // A page of the same context shares the storage of the closed one, so it finds whatever that one
  // had kept.
  return context.newPage()
}

test('what was stored without an answer stays as it is, whatever is written and thrown away after it', async () => {
  const { url, service } = journey.server
  let page = await journey.enter({ device })
  const write = async (title: string) => {
    await page.getByPlaceholder('Add title').fill(title)
    await page.getByPlaceholder('Write journal, note or story').fill(`We saw the sea on ${title}.`)
  }
  await add(page, 'Journal')
  await write('Monday')
  page = await closeUnanswered(page, 'createJournalPostV3')
  await page.goto(url)
  await post(page, 'Monday').waitFor()
  await add(page, 'Journal')
  // Monday is stored, although the closed page never heard of it. Its text must not come back as
  // an unsaved entry, or it could be posted twice.
  expect(await page.getByPlaceholder('Add title').inputValue()).toBe('')
  await write('Tuesday')
  await press(page, 'Save')
  await post(page, 'Tuesday').waitFor()
  // Had Tuesday been saved over the unanswered entry, Monday would be gone by now.
  await post(page, 'Monday').waitFor()

  // The recorder opens before any news of the note have come, and it is thrown away there.
  await add(page, 'Audio')
  await record(page)
  await page.getByPlaceholder('Add short description').fill('Humming')
  page = await closeUnanswered(page, 'createAudioPostV3')
  // Keeps back the requests that mention ActualData, so this page cannot learn that the recording
  // was stored and still offers it as unsaved.
  await page.route('**/gql', (route) =>
    route.request().postData()?.includes('ActualData') ? route.abort() : route.fallback(),
  )
  await page.goto(url)
  await add(page, 'Audio')
  await press(page, 'Retake')
  // The button that confirms has the same name as the one that asks, so it is looked for in the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Retake' }).click()
  await page.keyboard.press('Escape')
  await press(page, 'Leave')
  await page.unrouteAll({ behavior: 'ignoreErrors' })
  await page.reload()
  // Throwing away the copy on the phone must take nothing from the post that the service already
  // has: its file still has to be stored in the end.
  const arrived = () =>
    service.db.all`
      SELECT media.uid FROM media JOIN posts ON posts.mediaUid = media.uid WHERE caption = 'Humming' AND isStored`
  await expect.poll(() => arrived().length).toBe(1)
})

test('a story whose editor was left while it was being saved is there again when that has failed', async () => {
  const page = await journey.enter({ device })
  await add(page, 'Journal')
  await page.getByPlaceholder('Add title').fill('First snow')
  await page.getByPlaceholder('Write journal, note or story').fill('She tried to keep some for Grandma.')
  // The delay keeps the save pending while Escape asks to leave. It decides which comes first, the
  // failure or the answer to that question.
  const saveAndGoBack = async (delayMs: number) => {
    await journey.control('fail', { operation: 'createJournalPostV3', times: 1, delayMs, status: 500 })
    await press(page, 'Save')
    await page.keyboard.press('Escape')
  }
  // It fails before anybody has answered: "Leave" would throw it away by then.
  await saveAndGoBack(1500)
  const leave = page.getByRole('button', { name: 'Leave' })
  await leave.waitFor()
  await page.getByText('Oops, something went wrong').waitFor()
  // Nobody presses anything here: the question has to vanish by itself once the save has failed,
  // since its "Leave" would now mean something else.
  await leave.waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')

  // Six seconds leave time to press "Leave" and to begin the next story before the failure
  // arrives.
  await saveAndGoBack(6000)
  await press(page, 'Leave')
  // The next one is begun in the meantime.
  await add(page, 'Journal')
  const title = page.getByPlaceholder('Add title')
  const content = page.getByPlaceholder('Write journal, note or story')
  // The story still being saved must not turn up in the new editor, and its failure must not
  // overwrite what is written there.
  expect(await title.inputValue()).toBe('')
  await title.fill('First thaw')
  await content.fill('And it was gone.')
  await page.getByText('We kept it for you.').waitFor()
  await page.keyboard.press('Escape')
  await press(page, 'Save')
  await post(page, 'First thaw').waitFor()

  await add(page, 'Journal')
  // The failed story comes back only after the newer one is saved, and both end up on the
  // Timeline.
  await expect.poll(() => title.inputValue()).toBe('First snow')
  await press(page, 'Save')
  await post(page, 'First snow').waitFor()
  await post(page, 'First thaw').waitFor()
})

test('on a computer, Enter leads on: from the title to the story, and there to the next line', async () => {
  const page = await journey.enter({ device, isMobile: false, hasTouch: false })
  await add(page, 'Journal')
  await page.getByPlaceholder('Add title').click()
  await page.keyboard.type('First rain')
  await page.keyboard.press('Enter')
  // The keyboard types into whatever has the focus, so these words reach the story only if Enter
  // has moved the focus there.
  await page.keyboard.type('She looked up.')
  await page.keyboard.press('Enter')
  await page.keyboard.type('And laughed.', { delay: 20 })
  const story = page.getByPlaceholder('Write journal, note or story')
  expect(await story.inputValue()).toBe('She looked up.\nAnd laughed.')
})

test('a weight that is being entered waits while an older one is corrected from the news', async () => {
  const page = await journey.enter({ device })
  await add(page, 'Measurements')
  // Two editors can be open at once, and the last match is taken as the one on top. The locator is
  // evaluated anew at each use, so it means the older weight while that is being corrected, and
  // the entered one afterwards.
  const weight = page.getByRole('button', { name: / (kg|lb)$/ }).last()
  await weight.click()
  await page.getByRole('slider').first().press('ArrowDown')
  await press(page, 'Set')
  const entered = await weight.getAttribute('aria-label')

  const { db } = journey.server.service
  const find = () => db.get`SELECT uid, weight FROM posts WHERE type = 'measurement' ORDER BY date`
  const older = find()
  await openNotification(page, { navigateTo: 'view', uid: older?.uid })
  await page.getByText('Swipe to see more memories').click()
  await press(page, /^More options/)
  await press(page, 'Edit')
  // A different weight shows that the older measurement fills its own editor, not the one being
  // entered.
  await expect.poll(() => weight.getAttribute('aria-label')).not.toBe(entered)
  await page.getByRole('button', { name: 'Save', exact: true }).last().click()
  await page.getByText('Measurement successfully updated').waitFor()
  await expect.poll(() => weight.getAttribute('aria-label')).toBe(entered)
  // The correction was saved without a change, so the row must equal what was read before. A
  // difference would mean that the entered weight had slipped into the older post.
  expect(find()).toEqual(older)
})

test('an editor that was left open over night begins with the new day', async () => {
  const page = await journey.enter({ device })
  await add(page, 'Measurements')
  const day = page.getByText(/^\d+ \w+ \d{4}$/)
  const before = await day.innerText()
  // Moves only the clock of the page, by 24 hours. Coming back to the app is what gives the editor
  // its occasion to look at the date again.
  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000)
  await leaveAndComeBack(page)
  await expect.poll(() => day.innerText()).not.toBe(before)
})

test('a half-made correction of a story takes back nothing that somebody else has written in it since', async () => {
  const { db } = journey.server.service
  const page = await journey.enter({ device })
  // Stands for another person by writing straight to the database, so the page is not told. The
  // pattern matches with and without the exclamation mark that the title gets later.
  const writeElsewhere = (content: string) =>
    db.run`UPDATE posts SET content = ${content}, updatedAt = ${now()} WHERE caption LIKE 'First steps%'`
  const open = async () => {
    // A press of 700 ms is a long one, which brings up the menu instead of opening the post.
    await post(page, 'First steps').click({ delay: 700 })
    await page.getByText('Edit entry').click()
  }
  const title = page.getByPlaceholder('Add title')
  const story = page.getByPlaceholder('Write journal, note or story')
  await add(page, 'Journal')
  await title.fill('First steps')
  await story.fill('From the sofa to the cat.')
  await press(page, 'Save')
  await open()
  await title.fill('First steps!')

  // The phone ends the app, and weeks pass.
  writeElsewhere('From the sofa to the cat, who ran away.')
  await page.reload()
  // The news has to be on the Timeline before the editor opens, so that the kept correction meets
  // a newer story.
  await page.getByText('who ran away').waitFor()
  await open()
  await expect.poll(() => title.inputValue()).toBe('First steps!')
  // Fields are merged one by one: the title was changed here and stays, the story was not and
  // follows the other person's.
  expect(await story.inputValue()).toContain('who ran away')

  // Now both write at the same time.
  const whole = 'From the sofa to the cat, who ran away. And came back.'
  writeElsewhere(whole)
  await press(page, 'Save')
  await post(page, 'First steps!').waitFor()
  // Only the title was changed on the phone, so saving must not send the story back as the editor
  // knew it.
  expect(db.get`SELECT caption, content FROM posts WHERE caption LIKE 'First steps%'`).toEqual({
    caption: 'First steps!',
    content: whole,
  })

  // Nothing has told this phone of the latest words, and the story is written on.
  writeElsewhere(`${whole} To be stroked.`)
  await open()
  await expect.poll(() => story.inputValue()).toBe(`${whole} To be stroked.`)

  // Half a sentence waits for a week, and the story is another one by then.
  const stored = () => db.get`SELECT content FROM posts WHERE caption LIKE 'First steps%'`?.content
  await story.fill('From the sofa to the')
  await page.reload()
  writeElsewhere('She walked!')
  await open()
  await expect.poll(() => story.inputValue()).toBe('From the sofa to the')
  await press(page, 'Save')
  const question = page.getByRole('dialog', { name: 'Somebody else has changed this, too' })
  // Now both sides have changed the same field since the correction began, "From the sofa to the"
  // here and "She walked!" there, so no merge can decide and a question is asked.
  await question.getByText('She walked!').waitFor()
  await page.keyboard.press('Escape')
  await question.waitFor({ state: 'detached' })
  // Escape decides nothing: the editor keeps its words and the service keeps the others.
  expect([await story.inputValue(), stored()]).toEqual(['From the sofa to the', 'She walked!'])
  await press(page, 'Save')
  await press(page, 'Take theirs')
  await expect.poll(() => story.inputValue()).toBe('She walked!')
  await story.fill('She walked to the')
  // Taking theirs made "She walked!" the new starting point. "She ran!" differs from that again,
  // so the next Save has to ask once more instead of relying on the earlier answer.
  writeElsewhere('She ran!')
  await press(page, 'Save')
  await question.getByText('She ran!').waitFor()
  await press(page, 'Keep mine')
  await expect.poll(stored).toBe('She walked to the')
})

test('a title that is missing comes into view, and nobody is asked about one that is back', async () => {
  const page = await journey.enter({ device })
  const title = page.getByPlaceholder('Add title')
  await add(page, 'Journal')
  // Blanks alone count as a missing title, and the refused Save empties the field.
  await title.fill('  ')
  // Sixty lines push the title out of view, so that Save has to bring it back.
  await page.getByPlaceholder('Write journal, note or story').fill('She slept.\n'.repeat(60))
  await press(page, 'Save')
  await expect.poll(() => title.evaluate((field) => field === document.activeElement)).toBe(true)
  // A field without a box counts as -1 and fails the check, just as one scrolled above the window
  // does.
  expect([await title.inputValue(), ((await title.boundingBox())?.y ?? -1) > 0]).toEqual(['', true])
  await title.fill('First night')
  await press(page, 'Save')

  await post(page, 'First night').click({ delay: 700 })
  await page.getByText('Edit entry').click()
  await title.fill('')
  await press(page, 'Save')
  // With the old title back, nothing differs from the stored post. Escape must close the editor at
  // once; a question would keep the field there and let the wait run out.
  await title.fill('First night')
  await page.keyboard.press('Escape')
  await title.waitFor({ state: 'detached' })
})

test('a long description keeps its place on a small screen while somebody writes on', async () => {
  const page = await journey.enter({ device, viewport: { width: 360, height: 560 } })
  await add(page, 'Audio')
  const field = page.getByPlaceholder('Add short description')
  await field.fill('la\n'.repeat(14))
  await page.getByPlaceholder('Add keywords').scrollIntoViewIfNeeded()
  const place = async () => (await field.boundingBox())?.y
  const before = await place()
  // The field has kept the focus since it was filled, so the keys go there although the page was
  // scrolled.
  await page.keyboard.type('la')
  // The filled text ends in a line break, and the pattern matches only at the very end, so this
  // waits for the newly typed letters before measuring.
  await expect.poll(() => field.inputValue()).toMatch(/la$/)
  expect(await place()).toBe(before)
})
