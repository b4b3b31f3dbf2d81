/*
 * Runs the observer against the test service and checks which operations each step asks for. The
 * phone belongs to a mother with two children who also follows her sister's child; Timelines are
 * switched, birthdays and rights are changed in the database, and a group is shown. The steps
 * depend on their order: `expected` grows with each, and data loaded in one is not asked for in
 * the next.
 */
import { createElement } from 'react'
import { createRoot } from 'test-renderer'
import { expect, test } from 'vitest'
import { createUser } from '../../../server/accounts/users.ts'
import { acceptInvitation, invite } from '../../../server/subjects/invitees.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { newDevice, signIn } from '../../../test/device.ts'
import { calls, control, server } from '../../../test/service.ts'

/**
 * A negative number gives a day to come: `daysAgo(-40)` lies forty days ahead.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 24 * 3600 * 1000).toISOString()

test('whatever brings a child on screen, all that belongs to it comes, and nothing is asked twice', async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  const user = (name: string) =>
    createUser(db, { email: `${name}@brisvale.test`, nickname: name, password: 'Brisvale2027' })
  const [mother, aunt] = [user('Sara'), user('Lea')]
  const child = (name: string, userUid: string, days: number) =>
    createSubject(db, { userUid, type: 'child', name, birthday: daysAgo(days) }).timelineUid as string
  const [mia, leo, kim] = [child('Mia', mother.uid, 70), child('Leo', mother.uid, 500), child('Kim', aunt.uid, 500)]
  const invitation = { timelineUid: kim, createdBy: aunt.uid, name: 'Sara', permissionType: 'contributor' }
  // With `isOnlyTimeline` set, showing this child brings marks and names but no albums, until the
  // flag is cleared further down.
  acceptInvitation(db, invite(db, { ...invitation, isOnlyTimeline: 1 }).token, mother.uid)

  const phone = await newDevice(server)
  await signIn(phone, 'Sara@brisvale.test')
  await phone.run(['permissions', 'refreshAccess'])
  const { asCurrentSubject } = await import('@/workflows/subjects/currentSubject')
  const show = (timelineId: string) => {
    const subject = phone.everySubject().find((each) => each.timelineId === timelineId)
    if (subject) phone.StateHelper.setAll(asCurrentSubject(subject))
  }
  const { ShownTimelinesObserver } = await import('./ShownTimelinesObserver')
  const { leaveApp } = await import('@/platform/app/appState.web')
  const root = createRoot()
  // What the sign-in has asked for is the starting point, so the steps name only what they cause
  // themselves.
  const expected = await calls()
  /** What is asked for after something has happened. What is asked again later is found by the next step. */
  const asksAfter = async (act: () => unknown, ...operations: string[]) => {
    await act()
    expected.push(...operations)
    // Sorting makes the order irrelevant but not the number: an operation asked for twice must be
    // named twice.
    await expect.poll(async () => (await calls()).sort()).toEqual(expected.sort())
  }
  const albums = ['getAlbumAndCardsData', 'getAlbumContentData']
  const names = 'retrieveUsersFromTimelineV3'
  const marks = 'getOriginalMediaDataV2'
  const suggestions = 'getPromptsByAgeCriteriaV2'

  show(mia)
  const birth = 'getActualDataForAccountV5' // its post tells the day, too
  const forBoth = [suggestions, suggestions]
  await asksAfter(() => root.render(createElement(ShownTimelinesObserver)), ...albums, marks, ...forBoth, names)
  // The albums of both own children came with the first step, and at 500 days no suggestions are
  // asked for.
  await asksAfter(() => show(leo), marks, names)
  await asksAfter(() => show(mia), marks, names)

  // On another phone, the child is only expected now: nothing is suggested for both. And another family opens its albums.
  db.run`UPDATE subjects SET birthday = ${daysAgo(-40)} WHERE timelineUid = ${mia}`
  await asksAfter(() => phone.run(['subjects', 'getSubjectsPaginated']), 'getSubjectsPaginatedV2', suggestions, birth)
  await asksAfter(() => show(kim), marks, names)
  // The phone doesn't notice this by itself. Only the new permissions let `lacksAlbums` find
  // albums that may be read and are not there.
  db.run`UPDATE invitees SET isOnlyTimeline = 0`
  await asksAfter(() => phone.run(['permissions', 'getPermissionsForUser']), 'getPermissionsForUserV2', ...albums)
  // A request that was counted may still be unanswered, so this waits until the albums are in the
  // store.
  await expect.poll(() => phone.store.getState().albumsData).toHaveProperty(kim)

  // Of a new group, the Timelines are known only a moment after it is on screen.
  const group = { groupName: 'All', timelines: [mia, kim] }
  const list = 'getTimelineGroupListV2'
  const namesOfGroup = 'retrieveUsersFromTimelinesV2'
  await asksAfter(() => phone.run(['subjects', 'createTimelineGroup'], group), list, 'createTimelineGroupV2')
  // People of a group are asked for in one call for all its Timelines. Marks are left out, since a
  // group is no single Timeline.
  await asksAfter(() => phone.run(['subjects', 'getTimelineGroupList']), list, namesOfGroup)
  leaveApp(true)
  // The return asks for the people again, but not for albums, which are there already.
  await asksAfter(() => leaveApp(false), namesOfGroup)
  root.unmount()
})
