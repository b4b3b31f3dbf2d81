/*
 * Drives the account workflows through `phone.run` against a test service, and checks the outcome
 * in the phone's store, the service's database, its mails and its stored files. Each test starts
 * from an emptied service with one user and a newly signed-in device, which `phone` and `mother`
 * hold until the next test replaces them. Direct writes to the database play the part of another
 * phone. A failure is prepared with `control('fail', …)` before the call that should meet it, and
 * is used up by that call, so the same question can succeed right afterwards.
 */
import { existsSync, readFileSync } from 'node:fs'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { giveGems } from '../../../server/accounts/gems.ts'
import { createUser } from '../../../server/accounts/users.ts'
import { createItem } from '../../../server/albums/create.ts'
import type { Row } from '../../../server/data/database.ts'
import { createPosts } from '../../../server/posts/create.ts'
import { acceptInvitation, invite } from '../../../server/subjects/invitees.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { control, server } from '../../../test/service.ts'
import { storeFile } from '../../../test/storeFile.ts'
import { whileOnItsWay } from '../../../test/whileOnItsWay.ts'

let phone: Device
let mother: Row

const password = 'Brisvale2027'
const born = '2024-03-05T00:00:00Z'
/**
 * A function, because every test gets another phone and each write to the store may give another
 * state object; a value kept here would go stale.
 */
const state = () => phone.store.getState()
const latestMail = () => server.service.mails.at(-1)
/**
 * The last path segment of the first link in the newest mail, so a link ending in `/abc` gives
 * `abc`. Read it before the next mail goes out, or it belongs to that one.
 */
const mailedToken = () => latestMail()?.links[0]?.split('/').at(-1) ?? ''
/**
 * Tries on a device of its own, so the session of `phone` stays as it is. Whatever makes the
 * sign-in fail counts as false, while a device that cannot be made still fails the test.
 */
const canSignIn = (email: string, secret: string) =>
  newDevice(server).then((device) =>
    signIn(device, email, secret).then(
      () => true,
      () => false,
    ),
  )

// The order matters: the reset empties the database, so the user is created after it, and she must
// exist before the phone can sign in.
beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  mother = createUser(server.service.db, { email: 'mother@brisvale.test', nickname: 'Sara', password })
  phone = await newDevice(server)
  await signIn(phone, mother.email)
})

describe('settings', () => {
  test('reach the server one by one and come back whole', async () => {
    // Loaded inside the test, when `beforeEach` has already made the phone; an import at the top
    // would run before there is any device.
    const { languagesStorage } = await import('@/localization/languagesStorage')
    await phone.run(['media', 'updatePreferencesSettings'], { lang: 'fr' })
    expect(languagesStorage.current()).toBe('fr')
    await phone.run(['media', 'updatePreferencesSettings'], { isBrisvaleIndicationActivated: 0 })
    expect(state()).toMatchObject({ unitSystem: 'metric', isBrisvaleIndicationActivated: 0 })
    // The second call did not mention the language, so it must not have put the earlier one back.
    expect(languagesStorage.current()).toBe('fr')
  })

  test('that another phone has changed stay as they are there', async () => {
    // The phone does not know of these values. It then sends `on_likes` alone; if it sent its
    // whole set, its outdated `on_comments` would overwrite the 0 written here.
    server.service.db.run`UPDATE users SET on_comments = 0, on_likes = 1`
    expect(await phone.run(['media', 'updatePushNotificationSettings'], { on_likes: 0 })).toBeTruthy()
    await phone.run(['iap', 'updateMe'])
    expect(state().pushNotificationSettings).toMatchObject({ on_comments: 0, on_likes: 0 })
  })

  test('come with the account sync, which writes nothing when there is no news', async () => {
    const notifications = { on_album_upload: 0, on_comments: 1, on_likes: 0, on_timeline_upload: 1 }
    await phone.run(['media', 'updatePushNotificationSettings'], { ...notifications, upload_reminders: 'daily' })
    phone.StateHelper.setIn(['storeCountryCode'], 'IL')
    server.service.db.run`UPDATE users SET nickname = 'Mama', email = 'mama@brisvale.test'` // on another phone
    expect(await phone.run(['iap', 'updateMe'])).toBe(true)
    expect(state()).toMatchObject({
      nicknameData: { nickname: 'Mama' },
      email: 'mama@brisvale.test',
      pushNotificationSettings: { ...notifications, upload_reminders: 'daily' },
      storageAllMemory: 10_000,
      isDiscoverTabBadged: true,
    })
    // The sync works both ways: the country that was only in the phone's store has reached the
    // server.
    expect(server.service.db.get`SELECT countryCode FROM users`).toEqual({ countryCode: 'IL' })

    const before = state()
    await phone.run(['iap', 'updateMe'])
    // Compares by identity, not by content: even an equal copy written to the store would fail
    // here.
    expect(state()).toBe(before)
  })

  const sync = () => phone.run(['iap', 'updateMe'])

  test('that were changed meanwhile are not put back by an answer that was on its way', async () => {
    const { languagesStorage } = await import('@/localization/languagesStorage')
    await sync()
    // The sync asks first and its answer is held back while the settings change, so it arrives
    // with the old values. The 70 gems exist only on the phone, and would be lost if the late
    // answer were taken over.
    await whileOnItsWay('MeV4Account', sync, async () => {
      await phone.run(['media', 'updatePreferencesSettings'], { measurement_metric: 'imperial', lang: 'fr' })
      phone.StateHelper.setIn(['gems'], 70)
    })
    expect(state()).toMatchObject({ unitSystem: 'imperial', gems: 70 })
    expect(languagesStorage.current()).toBe('fr')
  })

  test('come from the latest answer, not from the slowest', async () => {
    // The inner sync starts later but finishes first, with the 70 gems. The outer answer comes
    // last, from before the present, and must not replace them.
    await whileOnItsWay('MeV4Account', sync, async () => {
      giveGems(server.service.db, mother.uid, 'a present', 70)
      await sync()
    })
    expect(state().gems).toBe(70)
  })

  test.each(['here', 'on another phone'])(
    'name the albums, their cards on the Timeline and the suggestions anew after a change of language %s',
    async (where) => {
      const { db } = server.service
      const child = { userUid: mother.uid, type: 'child', name: 'Mia', birthday: born }
      const { timelineUid } = createSubject(db, child)
      const smile = { userUid: mother.uid, type: 'brisvale:journal', date: born }
      const [postUid] = createPosts(server.service, [{ ...smile, timelineUid }])
      const cardUid = db.get`SELECT uid FROM albumCards WHERE milestone = 'firsts.smile'`?.uid
      // Ties the post to the milestone's card, so that the post on the Timeline carries a card
      // name that can be translated.
      createItem(db, { ...smile, cardUid, postUid })
      // Everything is loaded once before the language changes. `nameContentAnew` renews content
      // only if a `contentLanguage` is already recorded, and asks for albums, posts and prompts
      // only if the store holds them.
      await phone.run(['subjects', 'getSubjectsPaginated'])
      await sync()
      await phone.run(['albums', 'getAlbumsData'])
      await phone.run(['media', 'getAllPosts'], timelineUid)
      await phone.run(['media', 'getPromptsByAgeCriteria'], { timelineId: timelineUid })
      await phone.run(['media', 'getStickers'])
      // Gathers the names from the four places in the store that keep them: stickers, albums,
      // suggestions and the cards of posts. A place that is not loaded adds nothing, so the
      // comparison fails rather than the lookup.
      const names = () => [
        ...(state().imglyStickersData?.imglyStickers ?? []).map(({ name }) => name),
        ...Object.values(state().albumsData?.[timelineUid]?.brisvale ?? {}).map(({ metadata }) => metadata?.name),
        ...(state().prompt?.[timelineUid] ?? []).map(({ album }) => album.name),
        ...(state().media?.[timelineUid] ?? []).map(({ albumCardInfoSection }) => albumCardInfoSection?.cardName),
      ]
      expect(names()).toEqual(expect.arrayContaining(['Animals', 'All your firsts', 'The first smile']))

      // The first attempt to load the posts in the new language fails, which must not leave the
      // old names there for good.
      await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
      if (where === 'here') await phone.run(['media', 'updatePreferencesSettings'], { lang: 'fr' })
      else db.run`UPDATE users SET lang = 'fr'`
      // Repeats the sync and the loading until the expectations hold or the time is up, since the
      // renewal goes on in the background and one load is bound to fail.
      await vi.waitFor(async () => {
        await sync()
        await phone.run(['media', 'getActualDataForAccount'])
        expect(names()).toEqual(expect.arrayContaining(['Animaux', 'Toutes tes premières fois', 'Le premier sourire']))
        // `arrayContaining` would also accept a mixture of both languages; this makes sure that no
        // place still has the English album name.
        expect(names()).not.toContain('All your firsts')
      })
    },
  )
})

test('a name of their own is no default any more', async () => {
  // Starts from 1, so that the 0 below can only come from the server's answer to the change.
  server.service.db.run`UPDATE users SET isDefaultNickname = 1`
  expect(await phone.run(['account', 'changeNickname'], { newNickname: 'Mum' })).toBe(true)
  expect(state().nicknameData).toEqual({ nickname: 'Mum', isDefaultNickname: 0 })
})

test('a dismissed hint stays dismissed', async () => {
  await phone.run(['tooltips', 'getAlertList'])
  const alertId = state().accountTips?.[0]?.alert.uid ?? ''
  const flags = { showAgainFlag: 0, shouldIncrementShownCounter: 1 }
  expect(await phone.run(['tooltips', 'handleAlert'], { alertId, ...flags })).toBe(true)
  const changed = state().accountTips
  expect(changed?.[0]).toMatchObject({ showAgain: 0, shownCounter: 1 })
  await phone.run(['tooltips', 'getAlertList'])
  // The list fetched again equals the one changed on the phone, so the dismissal and the counter
  // were kept by the server too.
  expect(state().accountTips).toEqual(changed)
})

test('tips come with a picture and an animation', async () => {
  await phone.run(['tooltips', 'getInfoTips'])
  const [tip] = state().infoTips ?? []
  const types = [tip?.thumbnail, tip?.animation].map(async (address) =>
    (await fetch(address ?? '')).headers.get('content-type'),
  )
  expect(await Promise.all(types)).toEqual(['image/png', 'application/json'])
})

describe('mailed links and codes', () => {
  test('and passwords are not wrong because the service has failed', async () => {
    const [newEmail, token, code] = ['sara@brisvale.test', 'any', 123_456]
    // The keys are the server's operation names, as `control` needs them, and differ in part from
    // the workflow names: `requestChangeEmailV2` belongs to `requestChangeEmail`. Each workflow
    // must give undefined, since false would tell the user that the password, code or link is
    // wrong.
    const questions = {
      requestChangeEmailV2: () => phone.run(['account', 'requestChangeEmail'], { newEmail, password }),
      validateConfirmationCode: () => phone.run(['account', 'validateConfirmationCode'], { code }),
      checkEmailVerificationToken: () => phone.run(['media', 'checkEmailVerificationToken'], { token }),
      checkForgotPasswordToken: () => phone.run(['media', 'checkForgotPasswordToken'], { token }),
      sendForgotPasswordLink: () => phone.run(['media', 'sendForgotPasswordLink'], { email: mother.email }),
    }
    for (const [operation, ask] of Object.entries(questions)) {
      await control('fail', { operation, message: 'Internal server error' })
      expect(await ask(), operation).toBeUndefined()
    }
  })

  test('confirm the address of the one they were sent to, once', async () => {
    const confirm = (token: string) => phone.run(['media', 'checkEmailVerificationToken'], { token })
    await phone.run(['media', 'sendMeVerificationLink'])
    const token = mailedToken()
    createUser(server.service.db, { email: 'somebody@brisvale.test', password })
    await signIn(phone, 'somebody@brisvale.test')
    // The attempt by the wrong account does not use the link up: its owner can still confirm with
    // it below, and only then is it spent.
    expect(await confirm(token)).toBe('The link confirms the address of somebody else')
    await signIn(phone, mother.email)
    expect(await confirm(token)).toBe(true)
    expect(await confirm(token)).toBe(false)
  })

  test('let somebody choose a new password, once and within an hour', async () => {
    const reset = async (token: string) => {
      const { sendOperation } = await import('@/api/sendOperation')
      const query = 'mutation ($token: String!) { createNewPasswordV2(password: "Another2027", token: $token) }'
      return (await sendOperation<{ createNewPasswordV2: boolean }>(query, { token })).data?.createNewPasswordV2
    }
    expect(await phone.run(['media', 'sendForgotPasswordLink'], { email: 'nobody@brisvale.test' })).toBe(false)
    await control('fail', { operation: 'sendForgotPasswordLink', status: 500 })
    expect(await phone.run(['media', 'sendForgotPasswordLink'], { email: mother.email })).toBeUndefined()
    expect(await phone.run(['media', 'sendForgotPasswordLink'], { email: mother.email })).toBe(true)
    // Moves every mailed token into the past instead of waiting an hour.
    server.service.db.run`UPDATE mailedTokens SET expiresAt = '2020'`
    expect(await phone.run(['media', 'checkForgotPasswordToken'], { token: mailedToken() })).toBe(false)
    expect(await reset(mailedToken())).toBe(false)

    await phone.run(['media', 'sendForgotPasswordLink'], { email: mother.email })
    const first = mailedToken()
    await phone.run(['media', 'sendForgotPasswordLink'], { email: mother.email }) // it takes so long to come
    // A second mail does not invalidate the first link, as somebody may open the older one. Using
    // either ends both, which the loop below checks.
    expect(await phone.run(['media', 'checkForgotPasswordToken'], { token: first })).toBe(true)
    expect(await reset(first)).toBe(true)
    for (const used of [first, mailedToken()]) expect(await reset(used)).toBe(false)
    expect([await canSignIn(mother.email, password), await canSignIn(mother.email, 'Another2027')]).toEqual([
      false,
      true,
    ])
  })

  test('prove a new address, for whoever knows the password', async () => {
    const newEmail = 'sara@brisvale.test'
    await control('fail', { operation: 'requestChangeEmailV2', status: 500 })
    expect(await phone.run(['account', 'requestChangeEmail'], { newEmail, password })).toBeUndefined()
    expect(await phone.run(['account', 'requestChangeEmail'], { newEmail, password: 'wrong' })).toBe(false)
    expect(await phone.run(['account', 'requestChangeEmail'], { newEmail, password })).toBe(true)
    expect(latestMail()?.to).toBe(newEmail)
    // The workflow takes a number, so leading zeros drop out: `012345` becomes 12345. Without a
    // code in the mail this is NaN. Adding 1 gives a code that is surely wrong.
    const code = Number(/\d{6}/.exec(latestMail()?.text ?? '')?.[0])
    expect(await phone.run(['account', 'validateConfirmationCode'], { code: code + 1 })).toBe(false)
    expect(await phone.run(['account', 'validateConfirmationCode'], { code })).toBeTruthy()
    expect(await canSignIn(newEmail, password)).toBe(true)
    // A spent code gives the text of the refusal, unlike a mistyped one, which gives false.
    expect(await phone.run(['account', 'validateConfirmationCode'], { code })).toBe('The code has run out')
  })
})

test('a Timeline can be taken home every 30 days', async () => {
  const { db } = server.service
  const { timelineUid } = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: born })
  const mediaUid = storeFile(server.service, mother.uid, 'Mama')
  const post = { timelineUid, userUid: mother.uid, type: 'audio', date: '2025-01-02T10:00:00Z', caption: 'First word' }
  createPosts(server.service, [{ ...post, mediaUid }])

  const request = { bulkDownloadSettingsUid: timelineUid }
  // There is nothing to send again before the first export. The export then succeeds once, and a
  // second one within the 30 days is refused.
  expect(await phone.run(['media', 'resendBulkDownloadLink'], request)).toBe(false)
  expect(await phone.run(['media', 'exportTimelineAndSendLink'], request)).toBe(true)
  expect(await phone.run(['media', 'exportTimelineAndSendLink'], request)).toBe(false)
  // The export answers before its mail is out, so the link has to be waited for.
  await vi.waitFor(() => expect(latestMail()?.subject).toContain('Timeline'))
  await phone.run(['media', 'getTimelinesToExport'])
  const [listed] = state().timeLinesToExport
  expect(listed).toMatchObject({
    id: timelineUid,
    accountSubject: { name: 'Mia' },
    downloadLink: latestMail()?.links[0],
  })

  // `latin1` turns every byte into one character, so plain names and contents can be searched for
  // in binary data. Finding `Mama`, the content of the stored file, relies on the archive keeping
  // it uncompressed.
  const archive = Buffer.from(await (await fetch(listed?.downloadLink ?? '')).arrayBuffer()).toString('latin1')
  for (const part of ['Timeline.txt', '2025-01-02 1.m4a', 'Mama']) expect(archive).toContain(part)
})

test('who deletes the account leaves to others what was given to them', async () => {
  const { db, storage } = server.service
  const aunt = createUser(db, { email: 'aunt@brisvale.test', nickname: 'Lea', password })
  const mia = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: born })
  const rex = createSubject(db, { userUid: aunt.uid, type: 'pet', name: 'Rex', birthday: born })
  const access = { permissionType: 'contributor', isOnlyTimeline: 1 }
  const invitation = { timelineUid: mia.timelineUid, createdBy: mother.uid, name: 'Lea', ...access }
  acceptInvitation(db, invite(db, invitation).token, aunt.uid)
  // The aunt adds one file to the mother's Timeline and one to her own. Both paths are looked up
  // now, because the database may no longer know them after the deletion.
  const [ofMia = '', ofRex = ''] = [mia, rex].map(({ timelineUid }) => {
    const mediaUid = storeFile(server.service, aunt.uid, 'Hello!')
    createPosts(server.service, [{ timelineUid, userUid: aunt.uid, type: 'audio', date: born, mediaUid }])
    return storage.file(db.get`SELECT key FROM media WHERE uid = ${mediaUid}`?.key)
  })

  await signIn(phone, aunt.email)
  phone.StateHelper.setIn(['email'], 'until-yesterday@brisvale.test') // changed on another phone
  // The account still exists after this failure. Were the outdated address used for the check, the
  // server would not know it and the workflow would wrongly report true; `deleteAccount` therefore
  // fetches the current address first.
  await control('fail', { operation: 'deleteAccount', status: 500 })
  expect(await phone.run(['media', 'deleteAccount'])).toBe(false)
  // Here the deletion happens but its answer is lost. The workflow finds the address gone and
  // reports true.
  await control('fail', { operation: 'deleteAccount', drop: true })
  expect(await phone.run(['media', 'deleteAccount'])).toBe(true)
  expect(await canSignIn(aunt.email, password)).toBe(false)
  expect([existsSync(ofMia), existsSync(ofRex)]).toEqual([true, false])
  // `Hello!` has six bytes, so the file is not only there but whole.
  expect(readFileSync(ofMia)).toHaveLength(6)

  await signIn(phone, mother.email)
  await phone.run(['subjects', 'getSubjectsPaginated'])
  await phone.run(['media', 'getAllPosts'], mia.timelineUid)
  expect(state().media?.[mia.timelineUid]?.map(({ media }) => media[0]?.file_path)).toContainEqual(
    expect.stringContaining('.m4a'),
  )
})
