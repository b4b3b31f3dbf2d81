/*
 * Leads from the data of an opened notification to the right screen. It waits for the navigation,
 * deals with the two targets that need no subject, then finds the subject and makes it the current
 * one before any content opens. Posts, album items and uploads go through hold, which keeps
 * handlingPushNotif raised in the store while the latest of them is opening.
 */
import { navigationIsReady, rootNavigate } from '@/bridge/navigation'
import type { PushData } from '@/platform/services/pushData'
import { type AccountSubject, everySubject, StateHelper, store, WorkflowRunner } from '@/store'
import { openAlbumItem, openPost, openUpload } from '@/workflows/openContent'
import { openStudio } from '@/workflows/openStudio'
import { asCurrentSubject, showOwnSubject } from '@/workflows/subjects/currentSubject'

/** What the latest notification is about is on its way. */
let latest: Promise<unknown> | undefined

/** Goes to what an opened notification is about, and to the subject it is about first. */
export async function openNotification(data: PushData) {
  await navigationIsReady()
  if (data.navigateTo === 'studioVideos') return openStudio()
  if (data.navigateTo === 'accountActivity') {
    return rootNavigate('ActivitiesAccountScreen', { updateListFromPush: true })
  }

  const subject = await subjectOf(data)
  // A subject that is named but still not found after loading ends the matter here; data that
  // names none goes on with the current subject.
  if (data.accountSubjectUid && !subject) return
  if (subject) switchTo(subject)

  switch (data.navigateTo) {
    case 'view':
    case 'comments':
      StateHelper.setIn(['filterTimeline'], null)
      return hold(openPost({ id: data.uid ?? '', shouldOpenComments: data.navigateTo === 'comments' }))
    case 'momentsView':
    case 'momentsComments':
      return hold(
        openAlbumItem({
          albumId: data.categoryUid ?? '',
          cardId: data.albumCollectionUid ?? '',
          itemId: data.cardContentUid,
          shouldNavigateToComments: data.navigateTo === 'momentsComments',
        }),
      )
    case 'multipleView':
      // 'a,b' becomes two ids, and missing uids an empty list.
      return hold(openUpload({ postIdArray: data.uids?.split(',') ?? [], pushData: multipleMediaData(data, subject) }))
    case 'ownTimeline':
      if (showOwnSubject()) rootNavigate('Timeline')
      return
    case 'activity':
      return rootNavigate('ActivityTimeline')
    case 'discoverTab':
      return rootNavigate('Discover', { tab: data.subsection as 'featured_products' | 'for_you' })
    default:
      // Checked by the compiler alone: a new navigateTo value without a case or an early return
      // above no longer fits undefined here.
      data.navigateTo satisfies undefined
  }
}

/** A child may have come on another phone, where an invitation was accepted: then the lists are loaded first. */
async function subjectOf({ accountSubjectUid }: PushData) {
  // A function, because the store has to be searched anew after the lists are loaded.
  const find = () => everySubject().find(({ uid }) => uid === accountSubjectUid)
  const known = find()
  if (known || !accountSubjectUid || !store.getState().authorized) return known
  await Promise.all([
    WorkflowRunner.run(['subjects', 'getSubjectsPaginated']),
    WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated']),
    WorkflowRunner.run(['permissions', 'getPermissionsForUser']),
  ])
  return find()
}

function switchTo(subject: AccountSubject) {
  const { timelineId, groupsOfSubjectsId } = store.getState()
  // The same timeline is not enough to stop here: while a group of subjects is chosen, the subject
  // must still be set.
  if (subject.timelineId === timelineId && !groupsOfSubjectsId) return
  StateHelper.setAll(asCurrentSubject(subject))
}

function multipleMediaData(data: PushData, subject?: AccountSubject) {
  // Taking these fields out by name keeps them from reaching the screen through rest.
  const { navigateTo, uids, accountSubjectUid, subsection, ...rest } = data
  return { ...rest, publisherId: data.publisherUid, subjectName: subject?.name } as Record<string, string>
}

/** Whoever else would open something by itself waits until this is done. */
async function hold(opening: Promise<unknown>) {
  latest = opening
  StateHelper.setIn(['handlingPushNotif'], true)
  await opening
  // If B starts while A is still opening, latest is B, so the end of A leaves the flag raised and
  // the end of B lowers it.
  if (latest === opening) StateHelper.setIn(['handlingPushNotif'], false)
}
