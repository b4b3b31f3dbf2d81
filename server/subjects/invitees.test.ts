/*
 * Runs invitations through a whole service, from making a link to losing the access that it gave.
 * Most steps go through GraphQL as a certain user, while direct calls and SQL set up states that
 * would take longer to reach. A refused request comes back from ask as its message, which is why
 * many expectations look for words in a string. The tests share one service, emptied before each
 * of them, with a mother who owns a Timeline and an aunt who is invited to it.
 */
import { afterAll, beforeEach, describe, expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { storeFile } from '../../test/storeFile.ts'
import { createUser } from '../accounts/users.ts'
import { createItem } from '../albums/create.ts'
import type { Row } from '../data/database.ts'
import { reserveFile } from '../media/files.ts'
import { createPosts } from '../posts/create.ts'
import { createService } from '../service.ts'
import { acceptInvitation, invite } from './invitees.ts'
import { permissionsOf } from './permissions.ts'
import { createSubject } from './subjects.ts'

const service = createService()
const { db } = service
const ask = createAsk(service)
afterAll(() => service.close())

let mother: Row
let aunt: Row
let timelineUid: string

beforeEach(() => {
  service.clear()
  // The first test changes this on the shared service, so it is set back to an hour each time.
  service.settings.invitationSeconds = 3600
  mother = createUser(db, { email: 'mother@brisvale.test', nickname: 'Sara' })
  aunt = createUser(db, { email: 'aunt@brisvale.test', nickname: 'Lea' })
  timelineUid = createSubject(db, {
    userUid: mother.uid,
    type: 'child',
    name: 'Mia',
    birthday: '2025-03-05',
  }).timelineUid
})

const info = (token: string) => ask(undefined, `{ getInviteInfo(token: "${token}") { subjectName } }`)
/**
 * Mutations that answer with a plain boolean take no selection, so fields stays empty for them;
 * the others need one, such as { token }.
 */
const change = (operation: string, inviteeUid: string, fields = '', user = mother) =>
  ask(user, `mutation { ${operation}(inviteeUid: "${inviteeUid}") ${fields} }`)
/**
 * Asks through the API, so that the maker and the right to comments come from the user who asks.
 * The answer holds just the token, by which the row is then found.
 */
const create = async (user: Row) => {
  const inputData = { timelineUid, inviteeName: 'Lea', permissionType: 'viewer', isOnlyTimeline: 1 }
  const source = 'mutation ($inputData: CreateInviteeGraphqlV2!) { createInviteeV2(inputData: $inputData) { token } }'
  const { token } = (await ask(user, source, { inputData })) as { token: string }
  return db.get`SELECT * FROM invitees WHERE token = ${token}` as Row
}

test('a link that ran out, was replaced or cancelled has expired, and a new one works', async () => {
  const looksExpired = async () => {
    const source = `{ getAccountTimelineInviteesV2(timelineUid: "${timelineUid}") { pendingInvitees { isExpired } } }`
    const { pendingInvitees } = (await ask(mother, source)) as { pendingInvitees: { isExpired: boolean }[] }
    return pendingInvitees.map(({ isExpired }) => isExpired)
  }
  // With -1, expiresAt lies a second in the past from the start, and the test needn't wait for the
  // link to run out.
  service.settings.invitationSeconds = -1
  const { uid, token } = await create(mother)
  expect(await info(token)).toContain('expired')

  service.settings.invitationSeconds = 3600
  // Nothing was refreshed yet, so renewal is null and the update finds no row to mark.
  expect(await change('markRefreshedInviteeAsSent', uid)).toBe(false)
  // The new token takes the place of the old one in the same row, so the old link is looked up in
  // vain and counts as expired.
  const renewed = (await change('refreshInviteeToken', uid, '{ token }')) as { token: string }
  expect(await info(renewed.token)).toEqual({ subjectName: 'Mia' })
  expect(await info(token)).toContain('expired')
  expect(await looksExpired()).toEqual([true]) // nobody has been sent the new one yet
  // Marking turns renewal from 'refreshed' to 'sent', after which only the time decides whether
  // the invitation looks expired.
  expect(await change('markRefreshedInviteeAsSent', uid)).toBe(true)
  expect(await looksExpired()).toEqual([false])

  await change('cancelInviteV2', uid)
  // Cancelling deletes the row, and an unknown token is refused in the same words as one that ran
  // out.
  expect(await info(renewed.token)).toContain('expired')
})

test('nobody renews the link of somebody who has joined', async () => {
  const { uid, token } = await create(mother)
  acceptInvitation(db, token, aunt.uid)
  expect(await change('refreshInviteeToken', uid, '{ token }')).toContain('accepted')
  // The refusal must also leave the row as it was, with the token that the aunt used.
  expect(db.get`SELECT token FROM invitees WHERE uid = ${uid}`).toEqual({ token })
})

test('whoever lost the right to comments neither gives it to others nor learns who wrote some', async () => {
  const access = { permissionType: 'contributor', isOnlyTimeline: 1, createdBy: mother.uid, name: 'Lea' }
  // The access says nothing of comments, so invite falls back to 1 and the aunt starts with the
  // right to them.
  const { invitee } = acceptInvitation(db, invite(db, { timelineUid, ...access }).token, aunt.uid)
  const [post] = createPosts(service, [{ timelineUid, userUid: mother.uid, type: 'journal', date: new Date() }])
  db.run`INSERT INTO comments VALUES ('comment', ${post}, ${mother.uid}, 'So big!', '')`
  const query = { timelines: [timelineUid], comment_by: [mother.uid] }
  const filter = () =>
    ask(aunt, 'query ($query: FilterComboViewInputGraphqlV2!) { filterComboViewV2(query: $query) }', { query })

  expect((await create(aunt)).isAllowComments).toBe(1)
  // Finding the post by comment_by reveals that the mother commented on it, so the same query must
  // come back empty once the right is gone.
  expect(await filter()).toEqual([post])
  db.run`UPDATE invitees SET isAllowComments = 0 WHERE uid = ${invitee.uid}`
  expect((await create(aunt)).isAllowComments).toBe(0)
  expect(await filter()).toEqual([])

  // An invitation by somebody else would give it back.
  const { uid, token } = await create(mother)
  const pending = `{ getAccountTimelineInviteesV2(timelineUid: "${timelineUid}") { pendingInvitees { token } } }`
  expect(JSON.stringify(await ask(mother, pending))).toContain(token)
  // The aunt's list may name the invitation, but its token is an empty string to whoever didn't
  // make it.
  expect(JSON.stringify(await ask(aunt, pending))).not.toContain(token)
  expect(await change('refreshInviteeToken', uid, '{ token }', aunt)).toBe('Forbidden resource')
})

describe('nobody returns through a link that they made before', () => {
  // The uid is filled in when a test runs, since no Timeline exists yet while describe collects
  // the tests.
  const leave = `mutation { unfollowTimelineV2(timelineUid: "TIMELINE") }`
  const join = (user: Row, token: string) =>
    ask(user, `mutation { acceptInviteeV2(inputData: { token: "${token}" }) { uid } }`)
  // Makes a follower without the API and returns the uid of the invitation, which deleteInviteeV2
  // and changePermissionV2 take. Entries in rights override the defaults.
  const follow = (user: Row, rights = {}) => {
    const access = { permissionType: 'contributor', isOnlyTimeline: 0, createdBy: mother.uid, name: user.nickname }
    return acceptInvitation(db, invite(db, { timelineUid, ...access, ...rights }).token, user.uid).invitee.uid as string
  }
  let grandmother: Row
  let aunts: string

  // Runs after the outer beforeEach, so the aunt and the Timeline are there already.
  beforeEach(() => {
    grandmother = createUser(db, { email: 'grandmother@brisvale.test', nickname: 'Rose' })
    aunts = follow(aunt)
  })

  // Each way of going is a function, because aunt, aunts and timelineUid get their values only
  // shortly before the test calls it.
  test.each([
    ['leaves', () => ask(aunt, leave.replace('TIMELINE', timelineUid))],
    ['is removed', () => change('deleteInviteeV2', aunts)],
    ['deletes the account', () => ask(aunt, 'mutation { deleteAccount }')],
  ])('who %s, while those who came through one stay', async (_, go) => {
    // Three links: one is used before the aunt goes, one is hers and unused, and one is the
    // mother's until the aunt renews it below and so becomes its maker.
    const [taken, open, renewed] = [await create(aunt), await create(aunt), await create(mother)]
    await join(grandmother, taken.token)
    const { token } = (await change('refreshInviteeToken', renewed.uid, '{ token }', aunt)) as { token: string }
    await go()
    // A new account stands for the aunt coming back under another name, which also works in the
    // case where her own account was deleted.
    const second = createUser(db, { email: 'again@brisvale.test' })
    for (const link of [open.token, token]) {
      expect(await info(link)).toContain('expired')
      expect(await join(second, link)).toContain('expired')
    }
    // The grandmother's access rests on her own accepted row, so it outlasts the access of the
    // aunt who invited her.
    expect(Object.keys(permissionsOf(db, grandmother.uid))).toEqual([timelineUid])
  })

  test('with rights that were taken from them', async () => {
    const access = { permissionType: 'contributor', isOnlyTimeline: 0, isAllowComments: 1, createdBy: aunt.uid }
    // Made while the aunt still has these rights, so the row itself promises more than she can
    // give after the change below.
    const { token } = invite(db, { timelineUid, name: 'Me', ...access })
    const rights = { permissionType: 'viewer', isOnlyTimeline: 1, isAllowComments: 0, isAllowDownloadContent: 0 }
    const source =
      'mutation ($inputData: ChangePermissionGraphqlV2!) { changePermissionV2(inputData: $inputData) { permissionType } }'
    await ask(mother, source, { inputData: { inviteeUid: aunts, ...rights } })
    await join(grandmother, token)
    // The Timeline is still there as a key, so it can be opened, but the empty list shows that
    // none of the promised extras came through.
    expect(permissionsOf(db, grandmother.uid)).toEqual({ [timelineUid]: [] })
  })
})

test('a link works once, and says so before anybody signs up for it', async () => {
  const { uid, token } = await create(mother)
  acceptInvitation(db, token, aunt.uid)
  expect(await info(token)).toContain('expired')
  const accept = `mutation { acceptInviteeV2(inputData: { token: "${token}" }) { uid } }`
  // acceptInvitation looks for a follower before it looks at the link, so the aunt hears that she
  // is in already, while a stranger hears that the link has expired.
  expect(await ask(aunt, accept)).toContain('duplicating')
  expect(await ask(createUser(db, { email: 'uncle@brisvale.test' }), accept)).toContain('expired')

  // Somebody who still sees the invitation takes it back.
  expect(await change('cancelInviteV2', uid)).toContain('accepted')
  // The refused cancellation must not have deleted the row, which by now is what lets the aunt in.
  expect(Object.keys(permissionsOf(db, aunt.uid))).toEqual([timelineUid])
})

test('what somebody was still sending waits while they may not add to the Timeline, and never comes once they are gone', async () => {
  const access = { permissionType: 'contributor', isOnlyTimeline: 0, createdBy: mother.uid, name: 'Lea' }
  const { invitee } = acceptInvitation(db, invite(db, { timelineUid, ...access }).token, aunt.uid)
  // Reserves a file whose content hasn't arrived, as while an upload is under way.
  const send = () => reserveFile(db, aunt.uid, { mimetype: 'jpg', file_size: 1 }).uid as string
  const [photo, picture, avatar] = [send(), send(), send()]
  const stored = storeFile(service, aunt.uid, 'A photo')
  // Stands in for a file that is stored already, so there is something to fall back to if it never
  // comes.
  const replacement = reserveFile(db, aunt.uid, { mimetype: 'jpg', file_size: 1 }, { replaced: stored }).uid
  db.run`UPDATE users SET mediaUid = ${avatar} WHERE uid = ${aunt.uid}`
  const post = { timelineUid, userUid: aunt.uid, date: new Date() }
  // One post that is nothing but its pending photo, one that also has text, and one whose stored
  // photo is being replaced. Each must end differently once the aunt is gone.
  createPosts(service, [
    { ...post, type: 'photo', mediaUid: photo },
    { ...post, type: 'journal', content: 'So big!', mediaUid: picture },
    { ...post, type: 'photo', mediaUid: replacement },
  ])
  const card = db.get`SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid WHERE timelineUid = ${timelineUid}`
  // Puts the same pending photo into an album too, as that item has to disappear along with the
  // post.
  createItem(db, { cardUid: card?.uid, userUid: aunt.uid, type: 'brisvale:photo', date: new Date(), mediaUid: photo })

  const address = (mediaUid: string) =>
    ask(aunt, `{ getNewPreSignedUrlV2(inputData: { mediaUid: "${mediaUid}" }) { mediaUid } }`)
  // The aunt's invitation is the only one so far, so no WHERE is needed.
  db.run`UPDATE invitees SET permissionType = 'viewer'`
  expect(await address(photo)).toBe('Forbidden resource')
  db.run`UPDATE invitees SET permissionType = 'contributor'`
  // The reservation outlived the time without the right, and the upload can go on.
  expect(await address(photo)).toEqual({ mediaUid: photo })

  // Only followers can leave: an owner who tries keeps everything.
  const { uid: own } = await create(mother)
  // Leaving ends the links that somebody made, so the mother's own link shows whether her attempt
  // changed anything.
  expect(await ask(mother, `mutation { unfollowTimelineV2(timelineUid: "${timelineUid}") }`)).toBe(false)
  expect(db.get`SELECT uid FROM invitees WHERE uid = ${own}`).toEqual({ uid: own })

  await change('deleteInviteeV2', invitee.uid)
  // Ordered by rowid, the posts come back in the order in which they were created. The bare photo
  // is gone, the journal keeps its text without the picture, and the replaced photo is the stored
  // one again.
  const left = db.all`SELECT type, mediaUid FROM posts WHERE userUid = ${aunt.uid} AND deletedAt IS NULL ORDER BY rowid`
  expect(left).toEqual([
    { type: 'journal', mediaUid: null },
    { type: 'photo', mediaUid: stored },
  ])
  expect(db.all`SELECT 1 FROM albumItems WHERE deletedAt IS NULL`).toEqual([])
  for (const file of [photo, picture, replacement]) expect(await address(file)).toBe('Forbidden resource')
  // The avatar belongs to the account and to no Timeline, so its upload goes on.
  expect(await address(avatar)).toEqual({ mediaUid: avatar })
})
