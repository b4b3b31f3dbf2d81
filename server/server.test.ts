/*
 * Drives a running server the way apps do, over HTTP and over web sockets, and then looks into its
 * database and storage for what that has left behind. Before each test a new server gets a mother,
 * her child Mia and an aunt who follows the child, all kept in variables that the helpers read.
 * Scenes are often set directly through the service's functions and tables, while the step in
 * question mostly goes through GraphQL. Where live news matters, a device first has to prove that
 * it is listening, because later news may be sent just once.
 */
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createClient } from 'graphql-ws'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { storeFile } from '../test/storeFile.ts'
import { mailCode } from './accounts/mailedTokens.ts'
import { createUser } from './accounts/users.ts'
import { createItem } from './albums/create.ts'
import { ERROR_MESSAGE } from './api/refusal.ts'
import type { Service } from './context.ts'
import type { Row } from './data/database.ts'
import { reserveFile } from './media/files.ts'
import { createPosts } from './posts/create.ts'
import { type RunningServer, startServer } from './server.ts'
import { createService } from './service.ts'
import { acceptInvitation, invite } from './subjects/invitees.ts'
import { createSubject } from './subjects/subjects.ts'

let server: RunningServer
let service: Service
let mother: Row
let aunt: Row
let mia: Row

// The order matters: the child needs its mother's uid, the invitation the child's timeline, and
// the aunt's acceptance the token of that invitation. Without a folder and with port 0, each test
// gets empty data and a free port.
beforeEach(async () => {
  server = await startServer({})
  service = server.service
  const { db } = service
  mother = createUser(db, { email: 'mother@brisvale.test' })
  aunt = createUser(db, { email: 'aunt@brisvale.test' })
  mia = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const access = { permissionType: 'contributor', isOnlyTimeline: 0 }
  const invitation = { timelineUid: mia.timelineUid, createdBy: mother.uid, name: 'Lea', ...access }
  acceptInvitation(db, invite(db, invitation).token, aunt.uid)
})
afterEach(async () => {
  vi.useRealTimers()
  await server.close()
})

/**
 * Without a token, each call begins a new session, so the service cannot link it to a device that
 * is already listening. A refusal does not throw: it comes back in the errors of the parsed
 * answer.
 */
async function ask(user: Row, query: string, variables = {}, token?: string) {
  const headers = { authorization: `Bearer ${token ?? (await service.sessions.begin(user.uid)).access_token}` }
  const body = JSON.stringify({ query, variables })
  return (await fetch(`${server.url}/gql`, { method: 'POST', headers, body })).json()
}

const post = (userUid: string, mediaUid?: string) => {
  const entry = { timelineUid: mia.timelineUid, userUid, type: 'audio', date: '2026-01-02T10:00:00Z' }
  return createPosts(service, [{ ...entry, mediaUid }])[0] as string
}

const isThere = (key: string) => existsSync(service.storage.file(key))
/**
 * Despite the cast this is undefined when no row has the uid, so tests take the key before they
 * delete or replace anything.
 */
const keyOf = (mediaUid: string) => service.db.get`SELECT key FROM media WHERE uid = ${mediaUid}`?.key as string

/**
 * Takes the first card on Mia's timeline, which has to exist once the child is created. Repeated
 * calls fill the same card, so hiding its album hides all these items together.
 */
function albumItem(mediaUid: string) {
  const card = service.db.get`
    SELECT albumCards.uid, albumUid FROM albumCards JOIN albums ON albums.uid = albumUid
    WHERE timelineUid = ${mia.timelineUid} ORDER BY albumCards.rowid`
  const entry = { cardUid: card?.uid, userUid: mother.uid, type: 'brisvale:audio', date: '2026-01-02T10:00:00Z' }
  return { uid: createItem(service.db, { ...entry, mediaUid }), albumUid: card?.albumUid as string }
}

test('what people delete is gone for good, as soon as nothing else shows it', async () => {
  const song = storeFile(service, mother.uid, 'La la')
  const key = keyOf(song)
  const item = albumItem(song)
  const postUid = post(mother.uid, song)
  // Both things that show the song get a comment and a tag, four remarks in all. Deleting the post
  // leaves the two of the album item, and deleting the item leaves none.
  for (const about of [postUid, item.uid]) {
    service.db.run`INSERT INTO comments VALUES (${about}, ${about}, ${aunt.uid}, 'How sweet', '')`
    service.db.run`INSERT INTO tags VALUES (${about}, 'Songs', '')`
  }
  const remarks = () => service.db.all`SELECT about FROM comments UNION ALL SELECT about FROM tags`.length

  await ask(mother, 'mutation ($uid: String!) { deletePosts(inputData: { postsUids: [$uid] }) { uid } }', {
    uid: postUid,
  })
  // The album item still shows the song, so the file has to outlive the post.
  expect([isThere(key), remarks()]).toEqual([true, 2])
  await ask(mother, 'mutation ($uid: String!) { bulkDeleteAlbumContent(albumContentUuids: [$uid]) }', { uid: item.uid })
  expect([isThere(key), remarks()]).toEqual([false, 0])
})

test('a photo of a phone does not count as added because another phone has sent one of the same name', async () => {
  for (const [user, name] of [
    [mother, 'IMG-20260102-WA0001.jpg'],
    [aunt, 'IMG-20260102-WA0002.jpg'],
  ] as const) {
    // Reserving is enough here: the name is stored with the media, and no file has to be sent.
    post(user.uid, reserveFile(service.db, user.uid, { mimetype: 'jpg', file_size: 1, original_filename: name }).uid)
  }
  const names = `query ($uid: String!) {
    getOriginalMediaDataV2(query: { timelineUid: $uid, take: 10, skip: 0 }) { original_filename }
  }`
  const { data } = await ask(aunt, names, { uid: mia.timelineUid })
  expect(data.getOriginalMediaDataV2).toEqual([{ original_filename: 'IMG-20260102-WA0002.jpg' }])
})

/** Says that a file of the mother's is in the storage. */
async function register({ uid, key }: Row) {
  const link = `mediaUid: "${uid}", file_path: "${service.storage.address(server.url, key)}"`
  const wanted = 'isMediumCompress: 0, isSmallCompress: 0, isSquared: 0, isGenerateThumbnail: 0'
  const inputData = `{ ${link}, file_name: "", specific_prefix: "", ${wanted} }`
  await ask(mother, `mutation { updateMediaLinkV5(inputData: ${inputData}) }`)
}

test('the former version of a photo goes once the edited one has arrived', async () => {
  const { db, storage } = service
  const former = storeFile(service, mother.uid, 'La la')
  const key = keyOf(former)
  const edited = reserveFile(db, mother.uid, { mimetype: 'm4a', file_size: 1 }, { replaced: former })
  post(mother.uid, edited.uid)
  await fetch(storage.presign(server.url, edited.key), { method: 'PUT', body: 'La la la' })
  // The upload alone must not remove the former file. It goes only when the app reports the
  // arrival.
  expect(isThere(key)).toBe(true)

  await register(edited)
  expect([isThere(key), isThere(edited.key)]).toEqual([false, true])
})

test('a deleted child takes everything on the Timeline along, a deleted account what it never showed', async () => {
  // Four files with different fates: one in the mother's post, one in the aunt's post, one that
  // nothing shows and one noted as an original for a film.
  const [ofMia, ofAunt, unused, forFilm] = [mother, aunt, aunt, aunt].map(({ uid }) =>
    keyOf(storeFile(service, uid, 'Hello')),
  )
  const uidOf = (key = '') => service.db.get`SELECT uid FROM media WHERE key = ${key}`?.uid
  post(aunt.uid, uidOf(ofAunt))
  const uid = post(mother.uid, uidOf(ofMia))
  await ask(mother, 'mutation ($uid: String!) { likeV2(inputData: { postUid: $uid }) { uid } }', { uid })
  // Shows that being an original for a film does not keep a file once its owner's account is gone.
  service.db.run`INSERT INTO studioOriginals VALUES (${uidOf(forFilm)}, ${new Date().toISOString()})`
  const there = () => [ofMia, ofAunt, unused, forFilm].map((key = '') => isThere(key))

  await ask(aunt, 'mutation { deleteAccount }')
  // What the aunt has posted stays on the child's timeline without her account. Only deleting the
  // child takes it away.
  expect(there()).toEqual([true, true, false, false])
  await ask(mother, 'mutation ($uid: String!) { deleteAccountSubjectV2(accountSubjectUid: $uid) }', { uid: mia.uid })
  expect(there()).toEqual([false, false, false, false])
  expect(service.db.all`SELECT * FROM likes`).toEqual([])
})

test('an operation that is refused half way has changed nothing', async () => {
  const entry = { type: 'photo', date: '2026-01-02T10:00:00Z', tags: [], timelineUid: '', is_commentable: 1 }
  // The first post is acceptable and the second is not, so the refusal comes after work on the
  // first may have begun.
  const posts = ['jpg', 'exe'].map((mimetype) => ({ ...entry, media: { mimetype, file_size: 1 } }))
  const { errors } = await ask(
    mother,
    'mutation ($inputData: BulkCreatePostsGraphqlV3!) { createPostsV3(inputData: $inputData) { uid } }',
    { inputData: { metadata: [{ timelineUid: mia.timelineUid }], posts } },
  )
  expect(errors).toHaveLength(1)
  // Finding no media that belongs to a user shows that the jpg of the first post was not kept
  // either.
  expect(service.db.all`SELECT 1 FROM media WHERE userUid IS NOT NULL`).toEqual([])
})

test('of each code somebody can try five wrong ones, and of all together too few to guess one', async () => {
  // Gives the message of the first error, or undefined when the code was accepted.
  const enter = async (code: number) =>
    (await ask(mother, 'mutation ($code: Float!) { validateConfirmationCode(code: $code) }', { code })).errors?.[0]
      .message
  const mailed = () => {
    mailCode(service, mother, 'new@brisvale.test')
    // The code is sent as a number, so leading zeros would be lost: 012345 becomes 12345.
    return Number(/\d{6}/.exec(service.mails.at(-1)?.text ?? '')?.[0])
  }
  for (let codes = 1; codes <= 5; codes++) {
    const code = mailed()
    // Four wrong tries are merely called incorrect. The fifth uses the code up, so that even the
    // right one is refused afterwards.
    for (let wrong = 1; wrong <= 4; wrong++) expect(await enter(wrong)).toBe('The code is not correct')
    expect([await enter(5), await enter(code)]).toEqual(Array(2).fill(ERROR_MESSAGE.CODE_RAN_OUT))
    // Sets the count for all rows to five failures per round: 5 after the first code, 25 after the
    // fifth. At 25 the next code is no longer mailed.
    service.db.run`UPDATE mailedTokens SET failures = ${codes * 5}`
  }
  expect(mailed).toThrow('too many')
  service.db.run`UPDATE mailedTokens SET expiresAt = ''`
  // Once the old tokens have been given another expiry, a new code can be mailed again and is
  // accepted.
  expect(await enter(mailed())).toBeUndefined()
})

test('a service that starts again goes on in time, even when the clock was set back', async () => {
  // The second service has to find the data of the first, which takes a folder on disk.
  const folder = mkdtempSync(join(tmpdir(), 'brisvale-test-'))
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2099-01-02') })
  const first = createService(folder)
  const { uid } = createUser(first.db, { email: 'mother@brisvale.test' })
  createSubject(first.db, { userUid: uid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  first.close()

  // Lets the imports below load new copies of the modules, as a new process would. The copies
  // imported at the top could still remember the later time. Both imports come after this, so they
  // share the same new modules.
  vi.resetModules()
  vi.setSystemTime(new Date('2099-01-01'))
  const second = (await import('./service.ts')).createService(folder)
  const { now } = await import('./time.ts')
  // The clock is a day behind the stored posts, and yet the new time has to come after the latest
  // of them.
  expect(now() > second.db.get`SELECT max(updatedAt) AS latest FROM posts`?.latest).toBe(true)
  second.close()
  rmSync(folder, { recursive: true })
})

const updates = 'subscription ($uid: String!) { updatesForTimelineV2(timelineUid: $uid, userUid: "") { msg } }'
const albumFiles = `
  subscription ($uid: String!) { fileCompressedForAlbumCardContentV2(timelineUid: $uid) { id: uid } }`

/** A device that listens to the service over an open line. */
async function deviceOf(user: Row) {
  // One session serves both the open line and the requests of the device, which lets the service
  // tell this device from another one of the same user.
  const { access_token, refresh_token } = await service.sessions.begin(user.uid)
  // Not being lazy, the client connects at once instead of waiting for a first subscription, so
  // the promise below can resolve.
  const client = createClient({
    url: `${server.url.replace('http', 'ws')}/wsgql`,
    webSocketImpl: WebSocket,
    lazy: false,
    connectionParams: { authorization: `Bearer ${access_token}` },
  })
  await new Promise<void>((resolve) => client.on('connected', () => resolve()))
  const heard = new Set<string>()
  return {
    heard,
    listen(query: string) {
      // Keeps answers as JSON text in a set, so news that is published repeatedly counts once.
      const next = ({ data }: { data?: unknown }) => void heard.add(JSON.stringify(data))
      client.subscribe({ query, variables: { uid: mia.timelineUid } }, { next, error: () => {}, complete: () => {} })
    },
    ask: (query: string) => ask(user, query, {}, access_token),
    signOut: () => service.sessions.end(refresh_token),
  }
}

/** Publishes until the device hears of it, since nothing tells when it has begun to listen. */
const hears = ({ heard }: { heard: Set<string> }, news: string, publish: (news: string) => void) =>
  vi.waitFor(() => {
    // Published again at each try. The news has to be something the device has not heard yet, or
    // the check would pass on an old message.
    publish(news)
    expect([...heard].join()).toContain(news)
  })

/**
 * Goes to both users, so silence on one device means that its line is closed or was left out, and
 * not that nothing was sent.
 */
const tell = (msg: string) => {
  for (const { uid } of [mother, aunt]) service.events.publish(uid, 'updates', { msg, timelineUid: mia.timelineUid })
}

test('a device hears what happens until it is signed out, also when its first token has expired', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const [ofMother, ofAunt] = [await deviceOf(mother), await deviceOf(aunt)]
  // The lines were opened with tokens that are now two hours old, and the subscriptions start only
  // after this jump.
  vi.setSystemTime(Date.now() + 2 * 3600 * 1000)
  for (const device of [ofMother, ofAunt]) device.listen(updates)
  for (const device of [ofMother, ofAunt]) await hears(device, 'before', tell)
  ofAunt.signOut()
  // Two pieces of news, one after the other: when the mother has heard the second, the first has
  // had time to reach the aunt as well. Checking right after a single one could miss a late
  // arrival.
  for (const news of ['after', 'later']) await hears(ofMother, news, tell)
  expect([...ofAunt.heard].join()).not.toContain('after')
})

test('everybody hears of a new name, also on another phone of the parent who has entered it', async () => {
  const [here, there, ofAunt] = [await deviceOf(mother), await deviceOf(mother), await deviceOf(aunt)]
  for (const device of [here, there, ofAunt]) {
    device.listen(updates)
    // The change below is announced without being repeated, so all three have to be listening
    // before it is made.
    await hears(device, 'ready', tell)
  }
  // Asked with the token of this very device. A new session would make it look like yet another
  // phone, and then this one would be told as well.
  await here.ask(`mutation {
    updateAccountSubjectV2(accountSubjectInput: { uid: "${mia.uid}", type: "child", name: "Emma" }) { uid }
  }`)
  for (const device of [there, ofAunt]) await vi.waitFor(() => expect([...device.heard].join()).toContain('updated'))
  // Checked last, after the other two have heard the news, so there was time for it to come here
  // by mistake.
  expect([...here.heard].join()).not.toContain('updated')
})

test('everybody hears of a new picture of the child once it has arrived', async () => {
  const ofAunt = await deviceOf(aunt)
  ofAunt.listen(updates)
  await hears(ofAunt, 'ready', tell)
  const { db, storage } = service
  const picture = reserveFile(db, mother.uid, { mimetype: 'jpg', file_size: 1 })
  // The child points to the picture before the file is there. The news is expected only after the
  // upload and its registration.
  db.run`UPDATE subjects SET mediaUid = ${picture.uid} WHERE uid = ${mia.uid}`
  await fetch(storage.presign(server.url, picture.key), { method: 'PUT', body: 'Mia' })
  await register(picture)
  await vi.waitFor(() => expect([...ofAunt.heard].join()).toContain('updated'))
})

test('nobody but the owner is told of a picture in a private album', async () => {
  const [ofMother, ofAunt] = [await deviceOf(mother), await deviceOf(aunt)]
  for (const device of [ofMother, ofAunt]) device.listen(albumFiles)
  // These are the uids of the media. Their differing contents are of no further interest here.
  const [open, hidden, last] = ['La', 'La la', 'La la la'].map((song) => storeFile(service, mother.uid, song))
  const { albumUid } = albumItem(open as string)
  for (const song of [hidden, last]) albumItem(song as string)
  const tell = (song: string) => {
    for (const { uid } of [mother, aunt]) service.events.publish(uid, 'processed', song)
  }
  // While the album is public both devices hear of a picture, which proves that the aunt's
  // subscription works before her silence is tested.
  for (const device of [ofMother, ofAunt]) await hears(device, open as string, tell)
  service.db.run`UPDATE albums SET isPublic = 0 WHERE uid = ${albumUid}`
  // The last picture is there to give the hidden one time to reach the aunt, if it were sent to
  // her at all.
  for (const song of [hidden, last]) await hears(ofMother, song as string, tell)
  expect([...ofAunt.heard].join()).not.toContain(hidden)
})

test('no name or language of an account runs as code on the page where a book is ordered', async () => {
  const evil = '"><script>steal()</script>'
  // Written directly to the database, so the page is tested with a language that the mutation
  // below turns into "en".
  const stranger = createUser(service.db, { nickname: evil, lang: evil })
  const change = 'mutation ($lang: String) { updatePreferencesSettingsV3(inputData: { lang: $lang }) { lang } }'
  expect((await ask(stranger, change, { lang: evil })).data.updatePreferencesSettingsV3).toEqual({ lang: 'en' })
  const order = 'mutation { photobookGenerateWebViewUri(inputData: { marketId: 1, sku: "pocket", psp: "square-24" }) }'
  const { url } = (await ask(stranger, order)).data.photobookGenerateWebViewUri
  const page = await (await fetch(url)).text()
  // Shows that the text has reached the page. Without it, the next check would also pass on a page
  // that leaves the name out.
  expect(page).toContain('steal()')
  expect(page).not.toContain('<script>steal')
})
