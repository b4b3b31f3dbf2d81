/*
 * Runs the acceptance flow of a test phone against the real server code and its database, with
 * faults and delays ordered through control. A test opens links, signs in, restarts the phone and
 * then looks at the flow's step, at the store and at the places where a token can wait. No
 * component is mounted, so the tests call takeUpInvitation themselves where
 * AcceptInviteBottomSheet would. What they guard is that an invitation is neither lost nor
 * accepted twice.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { english } from '@/localization/english'
import { createUser } from '../../../../server/accounts/users.ts'
import type { Row } from '../../../../server/data/database.ts'
import { acceptInvitation, invite } from '../../../../server/subjects/invitees.ts'
import { createSubject } from '../../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../../test/device.ts'
import { calls, control, server } from '../../../../test/service.ts'

/**
 * Made anew for each test. A restart also replaces phone, so the helpers below read the variable
 * when they are called and keep no copy.
 */
let mother: Row
let aunt: Row
let mia: Row
let phone: Device

const password = 'Brisvale2027'
const birthday = '2024-03-05T00:00:00Z'

// The reset has to come first, as it would take later rows with it. The child needs the uid of its
// owner, so the users come before it.
beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  mother = createUser(db, { email: 'mother@brisvale.test', nickname: 'Sara', password })
  aunt = createUser(db, { email: 'aunt@brisvale.test', nickname: 'Lea', password })
  mia = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday })
  phone = await newDevice(server)
})

/**
 * The default is read at each call, so it is the child of the running test. Each call writes
 * another invitation, and two calls for one child give two tokens.
 */
const newToken = ({ timelineUid } = mia) => {
  const access = { createdBy: mother.uid, name: 'Lea', permissionType: 'viewer', isOnlyTimeline: 0 }
  return invite(server.service.db, { timelineUid, ...access }).token as string
}
const state = () => phone.store.getState()
/**
 * Imported at the moment of use: after a restart the tests ask again instead of holding on to
 * functions from before it.
 */
const flow = () => import('./acceptance')
const links = () => import('../links/deepLinks')
const step = async () => (await flow()).acceptance.getState().step

/**
 * The token takes the way of a real link, from the event through receiveDeepLink. When this
 * resolves, the first answer about it has been dealt with.
 */
async function open(token: string) {
  const { inviteEvent } = await import('@/workflows/people/waitingInvites')
  const { receiveDeepLink } = await links()
  await receiveDeepLink(inviteEvent(token))
  await (await flow()).takeUpInvitation()
}
/**
 * Without the flush, changes not yet written would be lost, and the test would measure that
 * instead of the flow. The kept link is replayed before the flow looks for invitations, as it may
 * hold one.
 */
async function startAgain() {
  phone.persist.flush()
  phone = await phone.restart()
  await (await links()).replayDeepLink()
  await (await flow()).takeUpInvitation()
}
/** Every place where a token can wait. */
const waiting = async () => ({
  queue: state().deepLinksQueue?.invite,
  opened: state().currentDeepLinkData?.inviteToken,
  kept: (await phone.pendingLink.read())?.data?.deep_link_value,
})
/**
 * Tests spread this and name the one place where a token is expected, which also proves that the
 * others are empty.
 */
const nowhere = { queue: undefined, opened: undefined, kept: undefined }
const acceptances = async () => (await calls()).filter((name) => name === 'acceptInviteeV2').length

describe('a visitor’s invitation', () => {
  test('outlives restarts until somebody has signed in, and is accepted once', async () => {
    const token = newToken()
    await open(token)
    await startAgain()
    expect(await step()).toMatchObject({ name: 'invitation', info: { babyName: 'Mia', nickname: 'Sara' } })

    await (await flow()).goOn()
    // Once the visitor goes on, the token moves to the queue, and the link is kept no longer. A
    // restart while signed out then shows nothing, though the token still waits.
    expect(await waiting()).toEqual({ ...nowhere, queue: token })
    await startAgain()
    expect(await step()).toEqual({ name: 'none' })

    await signIn(phone, aunt.email)
    const { takeUpInvitation } = await flow()
    // Two calls at once and a third afterwards, as several changes in the store can cause them.
    // The count below shows that just one reached the server as an acceptance.
    await Promise.all([takeUpInvitation(), takeUpInvitation()])
    await takeUpInvitation()
    expect(await step()).toMatchObject({ name: 'accepted' })
    expect(state()).toMatchObject({ baby_name: 'Mia', timelineId: mia.timelineUid })
    expect(await waiting()).toEqual(nowhere)
    expect(await acceptances()).toBe(1)

    phone.StateHelper.setIn(['authorized'], false)
    expect(await step()).toEqual({ name: 'none' }) // the welcome is for nobody else
  })

  // One fault is an HTTP status, the other a message without one; the flow has to treat both as no
  // answer.
  const faults = [{ status: 500 }, { message: 'Internal server error' }]
  test.each(faults)('is still there after the server has failed at every step: %j', async (fault) => {
    const token = newToken()
    const failNext = (operation: string) => control('fail', { operation, ...fault })
    await failNext('getInviteInfo')
    await open(token)
    expect(await step()).toEqual({ name: 'unread', token })
    const { goOn } = await flow()
    // The first call reads the invitation that could not be read, and the second agrees to it. The
    // third fails, so the step remains "signUp" and is marked as unanswered.
    await goOn()
    await goOn()
    await failNext('getInviteInfo')
    await goOn()
    expect(await step()).toMatchObject({ name: 'signUp', isUnanswered: true })

    phone.persist.flush()
    phone = await phone.restart()
    await signIn(phone, aunt.email)
    await failNext('acceptInviteeV2')
    const again = await flow()
    await again.takeUpInvitation()
    expect(await step()).toMatchObject({ name: 'invitation', isUnanswered: true })
    // A failed acceptance leaves the token in the queue, and so the next goOn can simply try
    // again.
    expect(await waiting()).toEqual({ ...nowhere, queue: token })
    await again.goOn()
    expect(await step()).toMatchObject({ name: 'accepted' })
  })
})

test('an invitation that is read again by itself holds nobody up, and stays closed', async () => {
  await control('fail', { operation: 'getInviteInfo', status: 502 })
  await open(newToken())
  const { acceptance, leave, readAgain } = await flow()
  await control('fail', { operation: 'getInviteInfo', delayMs: 300 })
  // Not awaited, so that the sheet can be closed during the 300 ms before the answer. Unlike goOn,
  // this reading must not set isBusy, which would cover the screen.
  const reading = readAgain()
  expect(acceptance.getState()).toMatchObject({ step: { name: 'unread' }, isBusy: false })
  await leave()
  await reading
  expect(await step()).toEqual({ name: 'none' })
})

test('a waiting sheet that was closed stays so when the answer comes', async () => {
  await control('fail', { operation: 'getInviteInfo', delayMs: 300 })
  const opening = open(newToken())
  // The opening is still under way, so the test waits until the flow has reached this step before
  // it closes the sheet.
  await vi.waitFor(async () => expect(await step()).toMatchObject({ name: 'waiting' }))
  await (await flow()).leave()
  await opening
  expect(await step()).toEqual({ name: 'none' })
  // Closing the spinner declined nothing, since the invitation had not been seen. It is therefore
  // back after a restart.
  await startAgain()
  expect(await step()).toMatchObject({ name: 'invitation' })
})

describe('whoever closes the app while they accept', () => {
  beforeEach(async () => {
    await signIn(phone, aunt.email)
    await open(newToken())
  })

  test('is welcomed later if the answer had not come', async () => {
    await control('fail', { operation: 'acceptInviteeV2', drop: true })
    // The list of followed children fails as well, so the phone cannot learn of its success before
    // the restart. The welcome then has no info, and Congratulation falls back on the current
    // child.
    await control('fail', { operation: 'getFollowingSubjectsPaginatedV2', status: 502 })
    await (await flow()).goOn()
    await startAgain()
    expect([await step(), state().baby_name]).toEqual([{ name: 'accepted', info: undefined }, 'Mia'])
  })

  test('finds the child, and no second invitation, if it had', async () => {
    // The delay holds goOn between the answer to the acceptance and the list that follows it,
    // which is where the app is closed.
    await control('fail', { operation: 'getFollowingSubjectsPaginatedV2', delayMs: 1000 })
    const { goOn } = await flow()
    const accepting = goOn()
    await vi.waitFor(async () => expect(await calls()).toContain('getFollowingSubjectsPaginatedV2'))
    await startAgain()
    expect([await step(), state().baby_name, await waiting()]).toEqual([{ name: 'none' }, 'Mia', nowhere])
    // The old call is still running; awaiting it keeps it out of the next test.
    await accepting
  })
})

describe('two invitations, one for each child', () => {
  let tokens: [string, string]
  // Runs after the outer beforeEach, so the mother and the first child exist by now.
  beforeEach(() => {
    const leo = createSubject(server.service.db, { userUid: mother.uid, type: 'child', name: 'Leo', birthday })
    tokens = [newToken(), newToken(leo)]
  })
  const names = () => state().followingAccountSubjects.map(({ name }) => name)

  test('are both accepted by a visitor who signs in at last', async () => {
    const { goOn } = await flow()
    // The second link is opened twice, and the names at the end show that it still counts once.
    // The first keeps its place in the queue.
    for (const token of [...tokens, tokens[1]]) {
      await open(token)
      await goOn()
    }
    expect(state().deepLinksQueue?.invite).toBe(tokens[0])
    await startAgain()
    await signIn(phone, aunt.email)
    const { takeUpInvitation, acceptance } = await flow()
    await takeUpInvitation()
    expect(await step()).toMatchObject({ name: 'accepted', info: { babyName: 'Mia' } })
    await takeUpInvitation() // which waits until the first welcome was read
    // Stands in for the reader closing the welcome, which frees the flow for the next invitation.
    acceptance.setState({ step: { name: 'none' } })
    await takeUpInvitation()
    expect(await step()).toMatchObject({ name: 'accepted', info: { babyName: 'Leo' } })
    expect(names()).toEqual(['Mia', 'Leo'])
    expect([await waiting(), state().laterInvites]).toEqual([nowhere, []])
  })

  test('wait for each other also when the first has expired', async () => {
    await signIn(phone, aunt.email)
    for (const token of tokens) await open(token)
    const { goOn, leave, takeUpInvitation } = await flow()
    // Which of the two is shown is not taken for granted: its token is read from the step, and
    // that row is deleted.
    const shown = await step()
    server.service.db.run`DELETE FROM invitees WHERE token = ${'token' in shown ? shown.token : ''}`
    await goOn()
    // Must not put the second invitation over the notice that is being read; only leave makes room
    // for it.
    await takeUpInvitation()
    expect(await step()).toMatchObject({ name: 'expired' })
    await leave()
    await takeUpInvitation()
    expect(await step()).toMatchObject({ name: 'invitation' })
  })

  test('are shown one after the other to somebody who is signed in, also after a restart', async () => {
    await signIn(phone, aunt.email)
    for (const token of tokens) await open(token)
    await startAgain()
    // The link opened last comes first, and the earlier one follows when it is left. Both are
    // declined by the end, so a restart finds neither.
    expect(await step()).toMatchObject({ name: 'invitation', info: { babyName: 'Leo' } })
    const { leave, takeUpInvitation } = await flow()
    await leave()
    await takeUpInvitation()
    expect(await step()).toMatchObject({ name: 'invitation', info: { babyName: 'Mia' } })
    await leave()
    await startAgain()
    expect(await step()).toEqual({ name: 'none' })
  })
})

test('in the middle of a first run an invitation waits for its end', async () => {
  const { ftueSteps, QueueVariant } = phone
  const [queued, opened] = [newToken(), newToken()]
  await signIn(phone, aunt.email)
  const payload = { screenStatus: '', params: {} }
  // Puts the phone in the middle of the first run with a token already queued, beside an entry of
  // another kind that has to stay untouched.
  phone.StateHelper.setAll({
    ftueStatus: { step: ftueSteps.STEP_7, payload },
    deepLinksQueue: { invite: queued, refInvite: 'friend' },
  })
  const warnings = () => state().popUpQueue.queue.map(({ variant }) => variant)
  await (await flow()).takeUpInvitation()
  // The token has gone from the queue to the kept link, where it can wait for the end of the first
  // run.
  expect(await waiting()).toEqual({ ...nowhere, kept: queued })
  expect(state().deepLinksQueue?.refInvite).toBe('friend')
  await open(opened)
  await startAgain()
  // Two tokens and a restart still make a single warning.
  expect(warnings()).toEqual([QueueVariant.INVITE_WARING_MODAL])
  expect(await step()).toEqual({ name: 'none' })

  phone.StateHelper.setIn(['ftueStatus'], { step: ftueSteps.STEP_END, payload })
  await startAgain()
  // The later link has taken the place of the one kept before it. Nothing was accepted on the way.
  expect(await step()).toMatchObject({ name: 'invitation', token: opened })
  expect(await acceptances()).toBe(0)
})

describe('a refused invitation', () => {
  test.each([
    ['the own one', 'mother', "Sorry, but you can't accept your own invite"],
    ['one to somebody known', 'follower', 'Hey Lea, it looks like you already have an access to Mia'],
    ['one they have used', 'guest', 'Hey Lea, it looks like you already have an access to Mia'],
    ['one that was cancelled meanwhile', 'aunt', 'expired'],
  ])('%s says so, and does not come back', async (_, who, text) => {
    const { initI18n } = await import('@/localization/translate')
    initI18n({ en: { translation: english } }, 'en')
    const token = newToken()
    // The follower got access through another invitation, the guest through this very one. Both
    // end with the same message.
    if (who === 'follower') acceptInvitation(server.service.db, newToken(), aunt.uid)
    if (who === 'guest') acceptInvitation(server.service.db, token, aunt.uid)
    await signIn(phone, who === 'mother' ? mother.email : aunt.email)
    phone.StateHelper.setIn(['nicknameData'], { nickname: 'Lea', isDefaultNickname: 0 })
    await open(token)
    // Deleted after the invitation was read and before it is accepted, so only goOn can notice.
    if (who === 'aunt') server.service.db.run`DELETE FROM invitees`
    await (await flow()).goOn()
    // The whole step is searched because the expected text is in different places: a message in a
    // refused step, the name itself in an expired one.
    expect(JSON.stringify(await step())).toContain(text)
    expect(await waiting()).toEqual(nowhere)
    await (await flow()).leave()
    expect(state().baby_name).toBe(who === 'aunt' ? '' : 'Mia')
  })

  test('to a child who is followed already shows that child', async () => {
    const { db } = server.service
    const rex = createSubject(db, { userUid: mother.uid, type: 'pet', name: 'Rex', birthday })
    const token = newToken()
    for (const each of [token, newToken(rex)]) acceptInvitation(db, each, aunt.uid)
    await signIn(phone, aunt.email)
    await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
    // Makes the pet current first. Otherwise the child could be current already, and the last line
    // would prove nothing.
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: rex.timelineUid })
    await open(token)
    expect(await step()).toMatchObject({ name: 'refused' })
    expect(state().baby_name).toBe('Mia')
  })

  test.each([false, true])('that has expired gives way to a new link (signed in: %s)', async (isIn) => {
    if (isIn) await signIn(phone, aunt.email)
    const late = newToken()
    // Reaches only the rows that exist by now, so the invitation made further down is still valid.
    server.service.db.run`UPDATE invitees SET expiresAt = '2020-01-01T00:00:00Z'`
    await open(late)
    expect(await step()).toMatchObject({ name: 'expired' })
    await open(newToken())
    expect(await step()).toMatchObject({ name: 'invitation', info: { babyName: 'Mia' } })
  })

  test('and one that was declined are gone; one that never arrived comes back', async () => {
    await signIn(phone, aunt.email)
    await open(newToken())
    await (await flow()).leave()
    await startAgain()
    expect(await step()).toEqual({ name: 'none' })

    await control('fail', { operation: 'getInviteInfo', status: 500 })
    await open(newToken())
    // The same call as above with another outcome: leaving an invitation that was shown declines
    // it, while leaving one that could not be read keeps it for the next start.
    await (await flow()).leave()
    await startAgain()
    expect(await step()).toMatchObject({ name: 'invitation' })
  })
})
