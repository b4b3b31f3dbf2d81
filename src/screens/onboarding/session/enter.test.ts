/*
 * Tries the ways into an account with a simulated phone against a test service. Before each test
 * the service is emptied and given a mother with two children and an aunt who follows one of them.
 * Faults are planted per operation, either as a lost answer or as an error. Results are read on
 * both sides, in the phone's store and in the service's database, because many cases are about the
 * two disagreeing for a while.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { vouchFor } from '@/../server/accounts/provider.ts'
import { createUser } from '@/../server/accounts/users.ts'
import type { Row } from '@/../server/data/database.ts'
import { acceptInvitation, invite } from '@/../server/subjects/invitees.ts'
import { createSubject } from '@/../server/subjects/subjects.ts'
import { type Device, newDevice } from '@/../test/device.ts'
import { calls, control, server } from '@/../test/service.ts'

let phone: Device
let enter: typeof import('./enter')
let mia: Row

/**
 * Sets both shared variables together, once the device exists. A test that restarts the phone has
 * to come through here again, or phone would still be the device from before.
 */
async function usePhone(device: Device) {
  phone = device
  enter = await import('./enter')
}

const password = 'Brisvale2027'

// The order matters: the reset would wipe out whatever was written earlier, and the invitation
// needs mia to be set. The aunt is invited to Mia alone, so Leo is not hers to see.
beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  const mother = createUser(db, { email: 'mother@brisvale.test', password })
  const aunt = createUser(db, { email: 'aunt@brisvale.test', password })
  const child = { userUid: mother.uid, type: 'child', birthday: '2026-03-05T00:00:00Z' } as const
  mia = createSubject(db, { ...child, name: 'Mia' })
  createSubject(db, { ...child, name: 'Leo' })
  acceptInvitation(db, inviteToMia(), aunt.uid)
  await usePhone(await newDevice({ url: `${server.url}/?device=photos:granted,notifications:granted` }))
})

/**
 * A function, because both the phone and its state are replaced as the tests go on.
 */
const state = () => phone.store.getState()
const sara = { email: 'sara@brisvale.test', password, nickname: 'Sara' }
const google = async (email: string) => (await vouchFor('google', { email, name: 'Grace Parker' })) as never
const users = () => server.service.db.all`SELECT email FROM users`.length
const grace = () => server.service.db.get`SELECT nickname FROM users WHERE email = 'grace@accounts.test'`?.nickname

/**
 * Makes a separate invitation with each call, so that a test can let one expire and keep another.
 */
const inviteToMia = () =>
  invite(server.service.db, {
    timelineUid: mia.timelineUid,
    createdBy: mia.userUid,
    name: 'Lea',
    permissionType: 'viewer',
    isOnlyTimeline: 0,
  }).token as string

/** An invitation and a referral, waiting on the phone. */
function beInvited() {
  // The token is returned for tests that need to find the invitation in the database and make it
  // expire.
  const invitation = inviteToMia()
  phone.StateHelper.setIn(['deepLinksQueue'], { invite: invitation, refInvite: 'ref:1:qlb_web' })
  return invitation
}

describe('somebody who returns', () => {
  test.each(['mother@brisvale.test', 'aunt@brisvale.test'])('finds Mia as %s', async (email) => {
    // The spaces around the address must not matter: the store is expected to hold it without
    // them.
    expect(await enter.signInWithEmail(` ${email} `, password)).toBe('signedIn')
    // The mother has two children and is still expected to land on Mia; the aunt gets there by her
    // invitation.
    const { timelineUid } = mia
    expect(state()).toMatchObject({ authorized: true, loginMethod: 'Email', isSocialConnected: false, email })
    expect(state()).toMatchObject({ timelineId: timelineUid, baby_name: 'Mia' })
    expect(state().media).toMatchObject({ [timelineUid]: [{ type: 'birthday' }] })
  })

  test('is told a wrong password from a broken connection and a failure of the service', async () => {
    expect(await enter.signInWithEmail('mother@brisvale.test', 'Wrong2027')).toBe('refused')
    // One fault loses the answer, the other is an error from the service. Neither says anything
    // about the password, so both must give "failed" and not "refused".
    for (const fault of [{ drop: true }, { message: 'Internal server error' }]) {
      await control('fail', { operation: 'login', ...fault })
      expect(await enter.signInWithEmail('mother@brisvale.test', password)).toBe('failed')
    }
  })

  test('finds the way to their account when nobody shares a Timeline with them any more', async () => {
    // Removes the aunt's one tie to a child while her account stays.
    server.service.db.run`DELETE FROM invitees`
    expect(await enter.signInWithEmail('aunt@brisvale.test', password)).toBe('signedIn')
    expect(state()).toMatchObject({ authorized: true, isWithoutTimeline: true })
  })

  test('comes in although the posts are late', async () => {
    await control('fail', { operation: 'getAllPostsV5', message: 'Not now' })
    expect(await enter.signInWithEmail('mother@brisvale.test', password)).toBe('signedIn')
    expect(state()).toMatchObject({ authorized: true, timelineId: mia.timelineUid })
  })

  // The login itself succeeds in these cases and a later request fails, so a session has to be
  // undone.
  test.each(['meV4', 'getSubjectsPaginatedV2', 'getFollowingSubjectsPaginatedV2'])(
    'leaves nothing to the next one when %s fails',
    async (operation) => {
      phone.StateHelper.setIn(['deepLinksQueue'], { invite: 'waiting' })
      // Taken with the invitation already waiting, so the comparison demands that it survives. As
      // the whole state is compared, a single key left over from the account fails the test.
      const before = state()
      await control('fail', { operation, message: 'Not now' })
      expect(await enter.signInWithEmail('mother@brisvale.test', password)).toBe('failed')
      await vi.waitFor(() => expect(state()).toEqual(before))
    },
  )
})

describe('somebody new', () => {
  test('goes on to make a first subject', async () => {
    await enter.registerWithEmail(sara)
    expect(state()).toMatchObject({ authorized: true, email: sara.email, nicknameData: { nickname: 'Sara' } })
    // Null here stands against the "Timeline:0" that invited people get further down.
    expect(state().ftueStatus).toBeNull()
  })

  // The answers to one registration and two logins are set to get lost. However far the first
  // attempt came on the service, the second has to end in the same account: the count grows by
  // one, not by two.
  test('has one account however often the answer gets lost', async () => {
    const known = users()
    await control('fail', { operation: 'registerNewUserWithEmailV3', drop: true })
    await control('fail', { operation: 'login', drop: true, times: 2 })
    expect(await enter.registerWithEmail(sara)).toBe('failed')
    expect(state().authorized).toBe(false)
    expect(await enter.registerWithEmail(sara)).toBe('signedIn')
    expect(state().authorized).toBe(true)
    expect(users()).toBe(known + 1)
  })

  test('has entered nothing wrong when the service fails, but for an address that somebody else has', async () => {
    await control('fail', { operation: 'registerNewUserWithEmailV3', message: 'Internal server error' })
    expect(await enter.registerWithEmail(sara)).toBe('failed')
    // The address is the aunt's and the password is not, so this time the input is to blame.
    expect(await enter.registerWithEmail({ ...sara, email: 'aunt@brisvale.test', password: 'Other2027' })).toBe(
      'refused',
    )
  })

  test('is asked for a name after choosing an account of Google, also after a restart', async () => {
    await enter.createGoogleAccount(await google('grace@accounts.test'))
    expect(state()).toMatchObject({ authorized: false, isSocialConnected: true, isAppleOrGoogleSignUp: true })
    expect(enter.isNamePending(state())).toBe(true)
    // Writes the state out at once, so that the restarted phone finds it.
    phone.persist.flush()
    await usePhone(await phone.restart())
    expect(enter.isNamePending(state())).toBe(true)

    // The name is trimmed and counts as chosen, hence the 0. Entering does not wait for the
    // service, which is why the database is polled afterwards.
    enter.enterWithName(' Mommy ')
    expect(state()).toMatchObject({ authorized: true, nicknameData: { nickname: 'Mommy', isDefaultNickname: 0 } })
    await expect.poll(grace).toBe('Mommy')
  })

  test('is asked for it, too, when the first answer got lost, but not whoever has a child to see', async () => {
    await control('fail', { operation: 'signUpWithGoogleV3', drop: true })
    expect(await enter.createGoogleAccount(await google('grace@accounts.test'))).toBe(false)
    // The account may exist since the first attempt, yet the name has to be asked for all the
    // same, with the one from Google kept until then. The aunt already has Mia to see and skips
    // the question.
    await enter.createGoogleAccount(await google('grace@accounts.test'))
    expect(enter.isNamePending(state())).toBe(true)
    expect(state().nicknameData?.nickname).toBe('Grace Parker')
    await enter.createGoogleAccount(await google('aunt@brisvale.test'))
    expect(state()).toMatchObject({ authorized: true, timelineId: mia.timelineUid })
  })

  test('keeps the name that did not arrive, until another phone gives them another one', async () => {
    const { db } = server.service
    await enter.createGoogleAccount(await google('grace@accounts.test'))
    // Two failures are planned: the first meets the request sent on entering, the second meets the
    // first sync. The second sync gets through.
    await control('fail', { operation: 'updateUserProfileV2', status: 502, times: 2 })
    enter.enterWithName('Mommy')
    // Without this wait the first sync could overtake the request from entering and upset that
    // count.
    await vi.waitFor(async () => expect(await calls()).toContain('updateUserProfileV2'))
    const sync = () => phone.run(['iap', 'updateMe'])
    await sync()
    expect([state().nicknameData?.nickname, grace()]).toEqual(['Mommy', 'Grace Parker'])
    await sync()
    expect([state().nicknameData?.nickname, grace()]).toEqual(['Mommy', 'Mommy'])

    // Plays the other phone by writing to the database directly. With nothing left to send, the
    // sync must now take the service's name.
    db.run`UPDATE users SET nickname = 'Grace Parker' WHERE email = 'grace@accounts.test'`
    await sync()
    expect(state().nicknameData?.nickname).toBe('Grace Parker')
  })

  test('does not have to make a subject to follow the one they were invited to', async () => {
    beInvited()
    await enter.createGoogleAccount(await google('grace@accounts.test'))
    // Signed in without a question for the name, and sent to the Timeline step. The invitation
    // stays in the queue.
    expect(state()).toMatchObject({ authorized: true, isSocialConnected: true, ftueStatus: { step: 'Timeline:0' } })
    expect(state().deepLinksQueue?.invite).toBeTruthy()
  })

  test('is invited as long as one of the links is good', async () => {
    const expired = beInvited()
    const good = inviteToMia()
    // The expired link is in the queue and the good one among the later invites; the good one is
    // expected to take its place.
    phone.StateHelper.setIn(['laterInvites'], [{ token: good, isAgreed: true }])
    server.service.db.run`UPDATE invitees SET expiresAt = '2020-01-01' WHERE token = ${expired}`
    await enter.registerWithEmail(sara)
    expect(state()).toMatchObject({ deepLinksQueue: { invite: good }, ftueStatus: { step: 'Timeline:0' } })
  })

  test('does, when the invitation has expired, and keeps the referral', async () => {
    // beInvited runs while the statement is put together, so the invitation is on the phone and
    // expired before the registration starts.
    server.service.db.run`UPDATE invitees SET expiresAt = '2020-01-01' WHERE token = ${beInvited()}`
    await enter.registerWithEmail(sara)
    expect(state()).toMatchObject({
      authorized: true,
      ftueStatus: null,
      deepLinksQueue: { refInvite: 'ref:1:qlb_web' },
    })
    expect(state().deepLinksQueue).not.toHaveProperty('invite')
    expect(state().referredBy).toBe('ref:1:qlb_web')
  })
})

// The mother registered with a password, not with Google. The matching address must lead to her
// own account, which Mia's Timeline proves.
test('a provider’s account opens the one with the same address', async () => {
  await enter.createGoogleAccount(await google('mother@brisvale.test'))
  expect(state()).toMatchObject({ authorized: true, isSocialConnected: true, loginMethod: 'Google' })
  expect(state().timelineId).toBe(mia.timelineUid)
})
