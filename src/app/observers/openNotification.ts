import { navigationIsReady, rootNavigate } from '@/bridge/navigation'
import { contentNotAvailablePopUp, requestFailedPopUp, WarningVariant } from '@/bridge/popUps'
import type { PushData } from '@/platform/services/pushMessaging'
import {
  type AccountSubject,
  everySubject,
  FetchStatus,
  type RootState,
  StateHelper,
  store,
  WorkflowRunner,
} from '@/store'
import { asCurrentSubject } from '@/workflows/subjects/currentSubject'
import { getUpdatedPosts, updateAlbums } from '@/workflows/updates'

/** The notification whose post or album item is still on its way; a newer one takes its place. */
let pending: PushData | undefined

/** Goes to what an opened notification is about, and to the subject it is about first. */
export async function openNotification(data: PushData) {
  await navigationIsReady()
  if (data.navigateTo === 'studioVideos') return rootNavigate('StudioTab', { screen: 'Studio' })
  if (data.navigateTo === 'accountActivity') {
    return rootNavigate('ActivitiesAccountScreen', { updateListFromPush: true })
  }

  const subject = everySubject().find(({ uid }) => uid === data.accountSubjectUid)
  if (data.accountSubjectUid && !subject) return
  if (subject) switchTo(subject)

  switch (data.navigateTo) {
    case 'view':
    case 'comments':
      StateHelper.setIn(['filterTimeline'], null)
      return openOnceThere(data, openPost, refreshPosts)
    case 'momentsView':
    case 'momentsComments':
      return openOnceThere(data, openAlbumItem, refreshAlbums)
    case 'multipleView':
      return rootNavigate('MultipleMediaScreen', {
        postIdArray: data.uids?.split(',') ?? [],
        pushData: multipleMediaData(data, subject),
      })
    case 'activity':
      return rootNavigate('ActivityTimeline')
    case 'discoverTab':
      return rootNavigate('Discover', { tab: data.subsection as 'featured_products' | 'for_you' })
  }
}

function switchTo(subject: AccountSubject) {
  const { timelineId, groupsOfSubjectsId } = store.getState()
  if (subject.timelineId === timelineId && !groupsOfSubjectsId) return
  StateHelper.setAll(asCurrentSubject(subject))
}

function multipleMediaData(data: PushData, subject?: AccountSubject) {
  const { navigateTo, uids, accountSubjectUid, subsection, ...rest } = data
  return { ...rest, publisherId: data.publisherUid, subjectName: subject?.name } as Record<string, string>
}

/**
 * Opens the content as soon as the store holds it. It is given up only when the Timeline it belongs to has been
 * brought up to date and still lacks it.
 */
async function openOnceThere(
  data: PushData,
  open: (data: PushData, state: RootState) => boolean,
  refresh: () => Promise<boolean>,
) {
  pending = data
  StateHelper.setIn(['handlingPushNotif'], true)
  const settle = () => {
    if (pending !== data) return true
    if (!open(data, store.getState())) return false
    pending = undefined
    StateHelper.setIn(['handlingPushNotif'], false)
    return true
  }

  if (settle()) return
  const stop = store.subscribe((state, before) => {
    if (state.media !== before.media || state.albumsData !== before.albumsData) settle()
  })
  const isUpToDate = await refresh()
  stop()
  if (settle()) return
  pending = undefined
  StateHelper.setIn(['handlingPushNotif'], false)
  if (isUpToDate) contentNotAvailablePopUp(WarningVariant.First)
  else requestFailedPopUp()
}

/** A Timeline that has never been loaded is not filled by the changes alone. */
async function refreshPosts() {
  const { media, timelineId } = store.getState()
  if (!timelineId || media?.[timelineId]) return getUpdatedPosts()
  return WorkflowRunner.run(['media', 'getAllPosts'], timelineId)
}

async function refreshAlbums() {
  const isUpToDate = await updateAlbums()
  const { albumsData, timelineId } = store.getState()
  if (!isUpToDate || albumsData?.[timelineId ?? '']) return isUpToDate
  return (await WorkflowRunner.run(['albums', 'getAlbumsData'])) === FetchStatus.SUCCESS
}

function openPost({ uid = '', navigateTo }: PushData, { media, timelineId }: RootState) {
  if (!media?.[timelineId ?? '']?.some(({ id }) => id === uid)) return false
  rootNavigate('TimeLineViewModeGallery', { id: uid, shouldOpenComments: navigateTo === 'comments' })
  return true
}

function openAlbumItem(data: PushData, { albumsData, timelineId }: RootState) {
  const { categoryUid = '', albumCollectionUid = '', cardContentUid = '' } = data
  const albums = albumsData?.[timelineId ?? '']
  const kind = albums?.brisvale[categoryUid] ? 'brisvale' : 'custom'
  const card = albums?.[kind]?.[categoryUid]?.albumCards.items[albumCollectionUid]
  if (!card?.cardContent?.[cardContentUid]) return false

  const { name = '', color, cover, coverUrl, isReserved } = card.metadata ?? {}
  StateHelper.setIn(['activeAlbumsTab'], kind)
  rootNavigate('MomentsViewModeGallery', {
    categoryName: name,
    albumId: albumCollectionUid,
    title: name,
    color: color?.colorCode,
    promptImageLink: cover?.media?.file_path ?? coverUrl,
    isReserved: !!isReserved,
    categoryId: categoryUid,
    idToFocus: cardContentUid,
    shouldNavigateToComments: data.navigateTo === 'momentsComments',
  })
  return true
}
