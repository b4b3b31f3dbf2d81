/*
 * Runs the app's workflows on a test device against a test service and checks the store
 * afterwards. Tests prepare or change data directly in the service's database, which stands for
 * what other people or phones do, and the device learns of it when a workflow asks. The outer
 * setup makes two users with one subject each; several groups of tests then let the aunt accept an
 * invitation to Mia and sign in. Failures, delays and lost answers are ordered through control
 * before the call they are meant for.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { UploadQueueItem } from '@/store'
import { createUser } from '../../../server/accounts/users.ts'
import type { Row } from '../../../server/data/database.ts'
import { createPosts, keepBirthdayPost } from '../../../server/posts/create.ts'
import { acceptInvitation, invite } from '../../../server/subjects/invitees.ts'
import { createSubject } from '../../../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from '../../../test/device.ts'
import { calls, control, server } from '../../../test/service.ts'
import { whileOnItsWay } from '../../../test/whileOnItsWay.ts'

/**
 * Assigned before each test and still undefined while the describe blocks are being collected, so
 * read them inside tests or functions.
 */
let mother: Row
let aunt: Row
let mia: Row
let rex: Row
let phone: Device

const password = 'Brisvale2027'
const born = '2024-03-05T00:00:00Z'

// The reset has to come first, as it would wipe the users and subjects made below. Mia belongs to
// the mother and Rex to the aunt, so the aunt needs an invitation to see Mia.
beforeEach(async () => {
  await control('reset', { seed: 'empty' })
  const { db } = server.service
  mother = createUser(db, { email: 'mother@brisvale.test', nickname: 'Sara', password })
  aunt = createUser(db, { email: 'aunt@brisvale.test', nickname: 'Lea', password })
  mia = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: born })
  rex = createSubject(db, { userUid: aunt.uid, type: 'pet', petType: 'dog', name: 'Rex', birthday: born })
  phone = await newDevice(server)
})

/**
 * Writes the invitation on the server without the device taking part, so the device's counter of
 * created invitations doesn't move. Repeated calls give separate invitations to the same Timeline.
 */
const inviteToMia = (permissionType = 'viewer') => {
  const invitation = {
    timelineUid: mia.timelineUid,
    createdBy: mother.uid,
    name: 'Lea',
    permissionType,
    isOnlyTimeline: 0,
  }
  return invite(server.service.db, invitation).token as string
}

/**
 * Loads both lists once, so that tests start from a filled store. The test of an unchanged list,
 * for one, needs this first load to compare the second with.
 */
const asAunt = async () => {
  await signIn(phone, aunt.email)
  await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
  await phone.run(['subjects', 'getSubjectsPaginated'])
}
/**
 * A function, because phone is replaced when a test restarts the device, and because a snapshot
 * taken earlier doesn't show later changes.
 */
const state = () => phone.store.getState()

describe('subjects', () => {
  beforeEach(async () => {
    acceptInvitation(server.service.db, inviteToMia(), aunt.uid)
    await asAunt()
  })

  test('an unchanged list writes nothing', async () => {
    const before = state()
    await phone.run(['subjects', 'getSubjectsPaginated'])
    await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
    // toBe asks for the very same object: a new state with equal content would fail too, as it
    // would wake subscribers for nothing.
    expect(state()).toBe(before)
  })

  test('switching shows one subject or the other, never a mixture', async () => {
    // Records the screen after each change of the store. A half-finished switch, such as Mia's
    // name with Rex's Timeline, would show up as an additional entry.
    const seen = new Set<string>()
    phone.store.subscribe(({ baby_name, ownerName, type, timelineId, groupsOfSubjectsId }) =>
      seen.add([baby_name, ownerName, type, timelineId, groupsOfSubjectsId].join()),
    )
    // A group is on screen first, so the switch also has to clear its id. That change is itself
    // recorded, hence the clear on the next line.
    phone.StateHelper.setIn(['groupsOfSubjectsId'], 'group')
    seen.clear()
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: mia.timelineUid })
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: rex.timelineUid })
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: 'unknown' })
    // The empty end of each entry is the cleared group id, which join renders as empty text. The
    // switch to the unknown Timeline leaves no entry.
    expect([...seen]).toEqual([`Mia,Sara,child,${mia.timelineUid},`, `Rex,ownCommentName,pet,${rex.timelineUid},`])
  })

  // The subjects are wrapped in functions because this table is built before beforeEach has
  // assigned mia and rex.
  test.each([
    ['of somebody else', () => mia, 'getFollowingSubjectsPaginated'],
    ['changed on another phone', () => rex, 'getSubjectsPaginated'],
  ] as const)('a subject %s is shown as it is now, unless a group is on screen', async (_, subject, reload) => {
    const { uid, timelineUid } = subject()
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: timelineUid })
    // Renames in the database, as another phone would, and reloads the one list that holds this
    // subject.
    const rename = async (name: string) => {
      server.service.db.run`UPDATE subjects SET name = ${name} WHERE uid = ${uid}`
      await phone.run(['subjects', reload])
      return state().baby_name
    }
    expect(await rename('Mia Rose')).toBe('Mia Rose')
    // With a group on screen, baby_name holds the group's name. The second rename must not replace
    // it, although the subject's Timeline was opened before.
    phone.StateHelper.setAll({ groupsOfSubjectsId: 'group', baby_name: 'Everybody' })
    expect(await rename('Mimi')).toBe('Everybody')
  })

  test('a new name comes with the post of the birth, whichever of them is heard of first', async () => {
    const { db } = server.service
    // Changes the subject and its birthday post together. The device then asks for one of the two
    // and has to bring the other up to date as well.
    const rename = (name: string) => {
      db.run`UPDATE subjects SET name = ${name} WHERE uid = ${mia.uid}`
      keepBirthdayPost(db, { ...mia, name }, false)
    }
    await phone.run(['media', 'getAllPosts'], mia.timelineUid)
    const shown = () => [state().followingAccountSubjects[0]?.name, state().media?.[mia.timelineUid]?.[0]?.content]

    rename('Emma')
    await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
    // Polled, because the other half may still be loading when the awaited call returns. Here the
    // list of subjects brings the news first; for Ida it is getActualDataForAccount.
    await expect.poll(shown).toEqual(['Emma', 'Emma'])
    rename('Ida')
    await phone.run(['media', 'getActualDataForAccount'])
    await expect.poll(shown).toEqual(['Ida', 'Ida'])
  })

  test('who unfollows forgets the posts and albums, and keeps those of the others', async () => {
    // Empty lists are enough, as the test looks at which Timelines have an entry and not at the
    // posts.
    phone.StateHelper.setIn(['media'], { [mia.timelineUid]: [], [rex.timelineUid]: [] })
    await phone.run(['albums', 'getAlbumsData'])
    expect(await phone.run(['subjects', 'unfollowTimeline'], { timelineUid: mia.timelineUid })).toBe(true)
    await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
    expect(Object.keys(state().media ?? {})).toEqual([rex.timelineUid])
    expect(Object.keys(state().albumsData ?? {})).toEqual([rex.timelineUid])
    // Permissions have a request of their own, so they are loaded before their keys are checked.
    await phone.run(['permissions', 'getPermissionsForUser'])
    expect(Object.keys(state().permissions ?? {})).toEqual([rex.timelineUid])
  })

  test('the people around one Timeline are never taken for those of another', async () => {
    const show = ({ timelineUid }: Row) => phone.run(['subjects', 'switchToTimeline'], { timelineId: timelineUid })
    const load = () => phone.run(['media', 'getAllInvitees'], { timelineId: rex.timelineUid })
    const learn = () => phone.run(['media', 'getInviteesData'], { localUsage: false })
    await show(rex)
    await load()
    // Shows that the lists are kept while their Timeline is on screen. Without this, the null
    // further down could come from a load that never works.
    expect(state().invitees).not.toBeNull()
    await show(mia)
    expect(state().invitees).toBeNull()
    await show(rex)
    // The two requests are nested so that both are pending when Mia comes on screen. Both answers
    // then belong to Rex's Timeline and must be dropped.
    await whileOnItsWay('retrieveUsersFromTimelineV3', learn, () =>
      whileOnItsWay('getAccountTimelineInviteesV2', load, () => show(mia)),
    )
    expect(state()).toMatchObject({ invitees: null, inviteesData: null })
  })

  test('lists that cannot be had stay as they were', async () => {
    // The groups are loaded before the snapshot, so that a failed reload has something it could
    // wrongly overwrite.
    await phone.run(['subjects', 'getTimelineGroupList'])
    const before = state()
    for (const operation of ['getSubjectsPaginatedV2', 'getFollowingSubjectsPaginatedV2', 'getTimelineGroupListV2']) {
      await control('fail', { operation, status: 500 })
    }
    await phone.run(['subjects', 'getSubjectsPaginated'])
    await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
    // This workflow reports the failure with false; the store stays the same object all the same.
    expect(await phone.run(['subjects', 'getTimelineGroupList'])).toBe(false)
    expect(state()).toBe(before)
  })

  test('an answer that was overtaken changes nothing', async () => {
    await control('fail', { operation: 'getSubjectsPaginatedV2', delayMs: 200 })
    const slow = phone.run(['subjects', 'getSubjectsPaginated'])
    // Waits until the service has received the delayed request. Otherwise the second one might get
    // there first, and the order under test would be reversed.
    await expect.poll(async () => (await calls()).at(-1)).toBe('getSubjectsPaginatedV2')
    createSubject(server.service.db, { userUid: aunt.uid, type: 'pet', name: 'Kit', birthday: born })
    await phone.run(['subjects', 'getSubjectsPaginated'])
    const known = state().accountSubjects
    // Rex and Kit. The delayed answer, which arrives after this, must leave the list as it is.
    expect(known).toHaveLength(2)
    await slow
    expect(state().accountSubjects).toEqual(known)
  })
})

describe('what is shared no more', () => {
  const refresh = () => phone.run(['permissions', 'refreshAccess'])
  // Removes the aunt's access on the server without telling the device, which finds out when it
  // next asks.
  const remove = () => server.service.db.run`DELETE FROM invitees WHERE userUid = ${aunt.uid}`
  // Gives the Timelines with stored posts, then those with stored albums. [[], [rex]] therefore
  // means no posts at all and the albums of Rex alone.
  const held = () => [state().media, state().albumsData].map((all) => Object.keys(all ?? {}))
  // Contains a few fields of a queue item, hence the cast through unknown. One list serves as both
  // postIds and timelineIds, which keeps the two equally long.
  const upload = (mediaId: string, ...timelineIds: string[]) =>
    ({
      mediaId,
      isTimelinePost: true,
      postId: mediaId,
      postIds: timelineIds,
      timelineIds,
    }) as unknown as UploadQueueItem

  // Afterwards the device holds Mia's posts and the albums of both Timelines, with Mia on screen.
  // As Rex's posts are never loaded here, the list of posts becomes empty once Mia has gone.
  beforeEach(async () => {
    acceptInvitation(server.service.db, inviteToMia(), aunt.uid)
    await asAunt()
    await phone.run(['media', 'getAllPosts'], mia.timelineUid)
    await phone.run(['albums', 'getAlbumsData'])
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: mia.timelineUid })
  })

  test('leaves the screen and the device, also when it happened while the app was closed', async () => {
    const names = { [mia.timelineUid]: { 'a.jpg': true }, [rex.timelineUid]: { 'a.jpg': true } } as const
    // The first upload goes to Mia alone and has to disappear. The second goes to both and has to
    // stay, with Rex as its remaining target.
    const uploads = [upload('one', mia.timelineUid), upload('two', mia.timelineUid, rex.timelineUid)]
    phone.StateHelper.setAll({ originalFileNames: names, timelineUploadingQueue: uploads })
    // The restarted device knows what was written out, so this has to happen before the restart.
    phone.persist.flush()
    remove()
    phone = await phone.restart()
    // Straight after the start the stored state still shows Mia. It is the refresh that notices
    // the loss and moves on to Rex.
    expect(state().baby_name).toBe('Mia')
    await refresh()
    expect(state()).toMatchObject({ baby_name: 'Rex', timelineId: rex.timelineUid })
    expect(held()).toEqual([[], [rex.timelineUid]])
    expect(Object.keys(state().permissions ?? {})).toEqual([rex.timelineUid])
    expect(Object.keys(state().originalFileNames ?? {})).toEqual([rex.timelineUid])
    expect(state().timelineUploadingQueue).toMatchObject([{ mediaId: 'two', timelineIds: [rex.timelineUid] }])
  })

  test('leaves nothing behind for somebody who has no other subject', async () => {
    // Rex is the aunt's own subject. Without him and the invitation there is nothing left to
    // switch to, so the fields of the screen become null.
    server.service.db.run`DELETE FROM subjects WHERE uid = ${rex.uid}`
    remove()
    await refresh()
    expect(state()).toMatchObject({ timelineId: null, baby_name: null, accountSubjectsId: null, albumsData: {} })
  })

  test.each(['notExistingTimelinePostUpdate', 'notExistingMomentsAlbumUpdate', 'notPublicMomentsAlbumUpdate'] as const)(
    'is noticed by whoever hears that something there is gone: %s',
    async (name) => {
      // Here the subject itself is deleted, not just the aunt's access to it.
      server.service.db.run`DELETE FROM subjects WHERE uid = ${mia.uid}`
      // The handler is called without arguments, so it isn't told which Timeline has gone and has
      // to find out by itself.
      await (await import('../updates'))[name]()
      expect([state().baby_name, held()]).toEqual(['Rex', [[], [rex.timelineUid]]])
    },
  )

  test('is not brought back by an answer that was on its way', async () => {
    const load = () => phone.run(['media', 'getAllPosts'], mia.timelineUid)
    const loadAlbums = () => phone.run(['albums', 'getAlbumsData'])
    // Albums and posts are both requested before access ends, and the refresh has cleared the
    // store when their answers are handled. Storing them then would bring Mia back.
    await whileOnItsWay('getAlbumContentData', loadAlbums, () =>
      whileOnItsWay('getAllPostsV5', load, async () => {
        remove()
        await refresh()
      }),
    )
    expect(held()).toEqual([[], [rex.timelineUid]])
  })

  test('can be the albums alone', async () => {
    // The sole invitation in the database is narrowed to the Timeline. Mia's posts therefore stay
    // and she remains on screen, while her albums go.
    server.service.db.run`UPDATE invitees SET isOnlyTimeline = 1`
    await refresh()
    expect(held()).toEqual([[mia.timelineUid], [rex.timelineUid]])
    expect(state().baby_name).toBe('Mia')
  })

  test('is known from the latest answer, not from the slowest', async () => {
    // The first request is held while a second one is sent and answered. The second no longer
    // lists Mia, and the late first answer must not put her back.
    await whileOnItsWay(
      'getPermissionsForUserV2',
      () => phone.run(['permissions', 'getPermissionsForUser']),
      async () => {
        remove()
        await phone.run(['permissions', 'getPermissionsForUser'])
      },
    )
    expect(Object.keys(state().permissions ?? {})).toEqual([rex.timelineUid])
  })

  test('can be a group, deleted on another phone', async () => {
    const timelines = [mia.timelineUid, rex.timelineUid] as string[]
    await phone.run(['subjects', 'createTimelineGroup'], { groupName: 'Everybody', timelines })
    await phone.run(['subjects', 'getTimelineGroupList'])
    remove()
    await refresh()
    // The group survives the loss of one member, but timelineId has to point to one that is left,
    // which is Rex's.
    expect(state()).toMatchObject({ baby_name: 'Everybody', timelineId: rex.timelineUid })
    server.service.db.run`DELETE FROM timelineGroups`
    // With the group gone as well, the screen falls back to a single subject.
    await refresh()
    expect(state()).toMatchObject({ baby_name: 'Rex', groupsOfSubjectsId: null })
  })
})

describe('groups', () => {
  beforeEach(async () => {
    acceptInvitation(server.service.db, inviteToMia(), aunt.uid)
    await asAunt()
  })
  // A function, since the uids of the Timelines exist only after the setup has run.
  const family = () => ({ groupName: 'Everybody', timelines: [mia.timelineUid, rex.timelineUid] as string[] })

  test('are created once, changed and deleted', async () => {
    // The service creates the group but its answer is lost. The workflow must still report
    // success, and the length check below shows that no second group was made.
    await control('fail', { operation: 'createTimelineGroupV2', drop: true })
    // Puts a filter in place, so that the null expected below proves it was cleared when the group
    // came on screen.
    phone.StateHelper.setIn(['filterTimeline'], {} as never)
    expect(await phone.run(['subjects', 'createTimelineGroup'], family())).toBe(true)
    await phone.run(['subjects', 'getTimelineGroupList'])
    const [group] = state().groupsOfSubjects ?? []
    expect(state().groupsOfSubjects).toHaveLength(1)
    expect(state()).toMatchObject({ groupsOfSubjectsId: group?.id, baby_name: 'Everybody', filterTimeline: null })

    // Meanwhile a notification has brought one of them on screen.
    const groupUid = group?.id ?? ''
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: rex.timelineUid })
    const cousins = { groupUid, groupName: 'Cousins', timelines: [rex.timelineUid] as string[] }
    expect(await phone.run(['subjects', 'updateTimelineGroup'], cousins)).toBe(true)
    // The group was renamed while Rex was on screen, so its new name must not take the place of
    // his.
    expect(state().baby_name).toBe('Rex')
    await phone.run(['subjects', 'getTimelineGroupList'])
    expect(state().groupsOfSubjects).toMatchObject([{ name: 'Cousins', timelines: [rex.timelineUid] }])
    // Rex is the last Timeline in the group, and a group without Timelines is not listed.
    server.service.db.run`DELETE FROM subjects WHERE uid = ${rex.uid}`
    await phone.run(['subjects', 'getTimelineGroupList'])
    expect(state().groupsOfSubjects).toEqual([])

    // Although the list has become empty, the first deletion still finds the group. The second has
    // nothing left to delete and gives false.
    expect(await phone.run(['subjects', 'deleteTimelineGroup'], { groupUid })).toBe(true)
    expect(await phone.run(['subjects', 'deleteTimelineGroup'], { groupUid })).toBe(false)
  })

  test('are shown as another phone has changed them, and keep their cover when a new one does not arrive', async () => {
    // Skips the first avatar and takes the next two, so that the covers before and after the
    // change can be told apart.
    const [, first, second] = (await phone.run(['media', 'getDefaultAvatars'])) ?? []
    await phone.run(['subjects', 'createTimelineGroup'], { ...family(), defaultAvatarId: first?.id })
    await phone.run(['subjects', 'getTimelineGroupList'])
    const groupUid = state().groupsOfSubjectsId ?? ''
    // The next two PUT requests fail, so the picture of the following update doesn't get through.
    await control('fail', { operation: 'PUT', status: 500, times: 2 })
    const localUri = 'data:image/jpeg;base64,AAAA'
    await phone.run(['subjects', 'updateTimelineGroup'], { ...family(), groupUid, localUri })
    // Names neither a picture nor an avatar, which must not remove the cover the group already
    // has.
    await phone.run(['subjects', 'updateTimelineGroup'], { ...family(), groupUid, groupName: 'All' })
    expect(state()).toMatchObject({ baby_name: 'All', avatar: { file_path: first?.file_path } })

    // Stands for a change made on another phone. The refresh has to bring the new name and the new
    // cover to the screen.
    server.service.db.run`UPDATE timelineGroups SET name = 'Cousins', mediaUid = ${second?.id}`
    await phone.run(['permissions', 'refreshAccess'])
    expect(state()).toMatchObject({ baby_name: 'Cousins', avatar: { file_path: second?.file_path } })
  })

  test('leave on screen what is there once their form has been left', async () => {
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: rex.timelineUid })
    // isOpen tells that the form has been left. The group is created all the same, as the true
    // shows, but Rex stays on screen.
    expect(await phone.run(['subjects', 'createTimelineGroup'], { ...family(), isOpen: () => false })).toBe(true)
    expect(state()).toMatchObject({ baby_name: 'Rex', groupsOfSubjectsId: null })
  })

  test('cannot hold a Timeline that has gone', async () => {
    server.service.db.run`DELETE FROM subjects WHERE uid = ${mia.uid}`
    // The reason comes back as text in place of true, so a caller that merely tests for a truthy
    // result would take it for success.
    expect(await phone.run(['subjects', 'createTimelineGroup'], family())).toBe('Timeline does not exist anymore.')
    await phone.run(['subjects', 'getTimelineGroupList'])
    expect(state().groupsOfSubjects).toEqual([])
  })

  test('know everybody who sees one of their Timelines, and who has said something there and left', async () => {
    const { db } = server.service
    // The uncle is never invited. His comment is what connects him with the Timeline.
    const uncle = createUser(db, { email: 'uncle@brisvale.test', nickname: 'Theo' })
    const [post] = createPosts(server.service, [
      { timelineUid: mia.timelineUid, userUid: mother.uid, type: 'journal', date: new Date() },
    ])
    // The values are given by position, so a change to the columns of this table has to be
    // followed here.
    db.run`INSERT INTO comments VALUES ('comment', ${post}, ${uncle.uid}, 'So big!', '')`
    await phone.run(['subjects', 'createTimelineGroup'], family())
    await phone.run(['subjects', 'getTimelineGroupList'])
    await phone.run(['media', 'getInviteesData'], { localUsage: false })
    // Keyed by user, so that the name beside a comment can still be found when its writer no
    // longer has access.
    expect(state().inviteesData).toEqual({
      [mother.uid]: { nickname: 'Sara', file_path: '' },
      [aunt.uid]: { nickname: 'Lea', file_path: '' },
      [uncle.uid]: { nickname: 'Theo', file_path: '' },
    })
    // With localUsage true the result is the people who can see the Timelines, and the uncle is
    // not among them. Sorting keeps the check independent of their order.
    const canSee = await phone.run(['media', 'getInviteesData'], { localUsage: true })
    expect(canSee?.map(({ nickname }) => nickname).sort()).toEqual(['Lea', 'Sara'])
  })
})

describe('invitations', () => {
  test('are read before signing in and accepted after it', async () => {
    const token = inviteToMia()
    const info = { error: false, nickname: 'Sara', babyName: 'Mia', uri: 'null' }
    // Nobody is signed in on the device yet, so reading an invitation must work without an
    // account.
    expect(await phone.run(['subjects', 'getInviteInfo'], { token })).toEqual(info)
    await asAunt()
    expect(await phone.run(['media', 'acceptInvite'], { token })).toMatchObject({
      uid: mia.uid,
      timeline: { uid: mia.timelineUid },
      account: { uid: mother.accountUid },
    })
    // Accepting gives back the subject; the list of followed subjects is asked for separately, as
    // the workflow in acceptInvite does.
    await phone.run(['subjects', 'getFollowingSubjectsPaginated'])
    expect(state().followingAccountSubjects).toMatchObject([{ name: 'Mia', ownerName: 'Sara', userId: mother.uid }])
  })

  test('lead to the new Timeline, all of it at once', async () => {
    const token = inviteToMia()
    await asAunt()
    await phone.run(['subjects', 'switchToTimeline'], { timelineId: rex.timelineUid })
    // Starts from a mixture of Rex and a group, so that name, Timeline and group id all have to
    // change in a single step.
    phone.StateHelper.setIn(['groupsOfSubjectsId'], 'group')
    const shown = new Set<string>()
    phone.store.subscribe((now) => shown.add([now.baby_name, now.timelineId, now.groupsOfSubjectsId].join()))
    const { acceptInvite } = await import('./acceptInvite')
    const steps: unknown[] = []
    const progress = { setLoading: (is: boolean) => steps.push(is), onDone: () => steps.push('done') }
    expect(await acceptInvite(token, progress)).toBeUndefined()
    // The first entry comes from changes that touch none of the three fields, such as the note
    // about the sent invitation. A third entry would mean the new subject appeared piece by piece.
    expect([...shown]).toEqual([`Rex,${rex.timelineUid},group`, `Mia,${mia.timelineUid},`])
    expect(state().media).toHaveProperty(mia.timelineUid)
    // The first run cleared its note on success, so this counts as a new attempt and the refusal
    // is passed on.
    expect(await acceptInvite(token, progress)).toMatchObject({ message: expect.stringContaining('duplicating') })
    // The first run gives true, done, false. The refused one gives true and false without done: it
    // returns early, but the finally block still ends the loading.
    expect(steps).toEqual([true, 'done', false, true, false])
  })

  test('leave nothing on a device whose user signs out meanwhile', async () => {
    await asAunt()
    await control('fail', { operation: 'getFollowingSubjectsPaginatedV2', delayMs: 400 })
    const { acceptInvite } = await import('./acceptInvite')
    const accepting = acceptInvite(inviteToMia())
    await vi.waitFor(async () => expect(await calls()).toContain('getFollowingSubjectsPaginatedV2'))
    const { logout } = await import('@/api/session/logout')
    await logout()
    // acceptInvite catches the failures of its steps, so this resolves even if the sign-out
    // interrupts it. Waiting here makes sure that it can't write to the store after the check.
    await accepting
    // Compares the whole state, so a leftover in a field nobody thought of would fail as well.
    expect(state()).toEqual({ ...phone.data, isPushTokenObsolete: true })
  })

  test('tell why they cannot be accepted', async () => {
    // Reduces the answer to the failure's text. undefined means the invitation was accepted.
    const accept = async (token: string) => {
      const answer = await phone.run(['media', 'acceptInvite'], { token })
      return 'error' in answer ? answer.message : undefined
    }
    // Made up front for the same Timeline, because accepting the first is what makes the second a
    // duplicate.
    const [first, second, late] = [inviteToMia(), inviteToMia(), inviteToMia()]
    server.service.db.run`UPDATE invitees SET expiresAt = '2020' WHERE token = ${late}`
    await signIn(phone, mother.email)
    expect(await accept(first)).toContain('created by you')
    await signIn(phone, aunt.email)
    expect(await accept(late)).toContain('expired')
    expect(await accept(first)).toBeUndefined()
    // The aunt already follows Mia at this point, so a different, unused token is refused too.
    const message = (await accept(second)) ?? ''
    expect(message).toContain('duplicating')
    // The server's words are JSON behind the first ": ". In 'Error: {"a":1}' that is at index 5,
    // so the slice begins at 7, with the brace.
    expect(JSON.parse(message.slice(message.indexOf(': ') + 2)).accountSubjectNickname).toBe('Mia')
  })

  test('count although the answer got lost', async () => {
    await signIn(phone, mother.email)
    // The invitation is stored but its answer is lost, so createInvite has to find the token by
    // name and time in the list of pending people.
    await control('fail', { operation: 'createInviteeV2', drop: true })
    const invitation = { timelineId: mia.timelineUid, inviteeName: 'Lea', permissionType: 'viewer', isOnlyTimeline: 1 }
    const token = await phone.run(['media', 'createInvite'], invitation as never)
    const [kept, ...others] = server.service.db.all`SELECT token FROM invitees`
    expect(token).toBe(kept?.token)
    // An additional row would mean that the request had been repeated and had invited the same
    // person twice.
    expect(others).toEqual([])
    // Whoever invites more people is asked what those would see.
    expect(state().createdInviteesCounter).toBe(1)

    // Also loads the followed subjects, still none. Mia is therefore the one that is new when the
    // lost answer is looked into.
    await asAunt()
    await control('fail', { operation: 'acceptInviteeV2', drop: true })
    expect(await phone.run(['media', 'acceptInvite'], { token })).toMatchObject({ uid: mia.uid, name: 'Mia' })
  })

  test('are listed, changed and withdrawn', async () => {
    const pending = inviteToMia()
    acceptInvitation(server.service.db, inviteToMia(), aunt.uid)
    await signIn(phone, mother.email)
    // getAllInvitees stores the lists for the Timeline on screen and no other, so without this
    // they would stay null.
    phone.StateHelper.setIn(['timelineId'], mia.timelineUid)
    const lists = async () => {
      await phone.run(['media', 'getAllInvitees'], { timelineId: mia.timelineUid })
      return state().invitees
    }
    // The fallback is for the type, which allows null. If the lists were missing, joined and
    // waiting would be undefined and the next checks would fail.
    const {
      acceptedInvitees: [joined],
      pendingInvitees: [waiting],
    } = (await lists()) ?? { acceptedInvitees: [], pendingInvitees: [] }
    expect(joined).toMatchObject({ inviteeName: 'Lea', account: { user: { id: aunt.uid } }, isAllowComments: 1 })
    expect(waiting).toMatchObject({ token: pending, isExpired: false })

    const rights = { permissionType: 'contributor', isOnlyTimeline: 1, isAllowComments: 0, isAllowDownloadContent: 0 }
    await phone.run(['media', 'changePermission'], { inviteeUid: joined?.uid ?? '', ...rights } as never)
    // Checked before the lists are loaded again, so this sees the change made in the store. The
    // line after it reloads and compares with what the server has kept.
    expect(state().invitees?.acceptedInvitees).toMatchObject([rights])
    expect((await lists())?.acceptedInvitees).toMatchObject([rights])
    // Reads the latest report the service has collected: isOnlyTimeline 1 has become the view
    // access 'Timeline'.
    expect(server.service.collected.at(-1)?.content).toMatchObject({
      params: { role: 'Contributor', view_access: 'Timeline' },
    })

    await phone.run(['media', 'cancelInvite'], { inviteeUid: waiting?.inviteesUid ?? '' })
    await phone.run(['media', 'deleteInvitee'], { inviteeUid: joined?.uid ?? '' })
    // Both people are gone from the store without a reload; the next line confirms it from the
    // server.
    expect(state().invitees).toEqual({ acceptedInvitees: [], pendingInvitees: [] })
    expect(await lists()).toEqual({ acceptedInvitees: [], pendingInvitees: [] })
    // Searches the collected reports as text, so the token would be found however deeply it was
    // nested.
    expect(JSON.stringify(server.service.collected)).not.toContain(pending)
  })
})

test('the details of a post change one by one', async () => {
  const details = { caption: 'First steps', location: 'Haifa', tags: ['walk'] }
  const post = {
    timelineUid: mia.timelineUid,
    userUid: mother.uid,
    type: 'journal',
    date: born,
    content: 'Today',
    ...details,
  }
  const [uid = ''] = createPosts(server.service, [post])
  await signIn(phone, mother.email)
  // uid, date and type are sent with each change. The other details appear only when a step names
  // them, and those left out must keep their values.
  const change = (changes: object) =>
    phone.run(['timeline', 'updateTimelinePostMetadata'], { uid, date: born, type: 'journal', ...changes })
  // Counts the whole table of tags, which works because this test creates a single post.
  const kept = () => server.service.db.get`
    SELECT caption, location, content, (SELECT count(*) FROM tags) AS tags FROM posts WHERE uid = ${uid}`

  // The empty text is a value to store, not a missing one. null, used for the location below,
  // clears the field.
  expect(await change({ caption: '' })).toMatchObject({ uid, caption: '' })
  expect(kept()).toEqual({ caption: '', location: 'Haifa', content: 'Today', tags: 1 })
  await change({ location: null, tags: [] })
  expect(kept()).toEqual({ caption: '', location: null, content: 'Today', tags: 0 })

  await signIn(phone, aunt.email)
  // The aunt has no invitation in this test. She is refused even though the request names no
  // detail to change.
  expect(await change({})).toBe('Forbidden resource')
  await signIn(phone, mother.email)
  await phone.run(['media', 'deletePosts'], { postIds: [uid] })
  // A deleted post is answered with a text of its own, unlike the refusal above.
  expect(await change({})).toBe('This post does not exist anymore.')
})

test('the device knows what its user may do, and whether the service still speaks with it', async () => {
  // What a viewer may do with Mia. For Rex, her own subject, the aunt has these rights and at
  // least create_album, so that check allows further ones.
  const viewing = ['read_album', 'create_comments']
  acceptInvitation(server.service.db, inviteToMia(), aunt.uid)
  await asAunt()
  await phone.run(['permissions', 'getPermissionsForUser'])
  expect(state().permissions?.[mia.timelineUid]).toEqual(viewing)
  expect(state().permissions?.[rex.timelineUid]).toEqual(expect.arrayContaining([...viewing, 'create_album']))
  const before = state()
  await phone.run(['permissions', 'getPermissionsForUser'])
  await phone.run(['permissions', 'getApiVersion'])
  // Neither the same permissions nor an accepted version may produce a new state object.
  expect(state()).toBe(before)

  await control('settings', { refuseApiVersion: true })
  await phone.run(['permissions', 'getApiVersion'])
  // null is how the store records that the service refuses the version of this app.
  expect(state().apiVersion).toBeNull()
})
