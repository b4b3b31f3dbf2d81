import { request } from '@/api/client'
import { handleMediasCaching } from '@/api/files/mediaFiles'
import { graphql } from '@/api/graphql'
import { inTurn } from '@/api/inTurn'
import { serverTime, syncMoment } from '@/formats/serverClock'
import { type AlbumTree, everySubject, FetchStatus, type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { dropArrivedCorrections } from '../arrivedCorrections'
import { lostPlacesWith } from '../subjects/lostPlaces'
import { timelinesClosedFromNow } from '../subjects/lostSubjects'
import { showEditedFiles } from '../uploads/editedFiles'
import { keepLostEdit } from '../uploads/lostEdits'
import { queueUnansweredFiles } from '../uploads/unansweredFiles'
import { noteArrivedInCards } from './arrivedInCards'
import { isCopiedByDefault } from './cardDrafts'
import { itemById, timelineOfAlbum } from './cardItems'
import {
  type AlbumChanges,
  type AlbumPage,
  type ContentPage,
  changedTimelines,
  convertAlbumData,
  convertChunkedAlbumData,
  convertContentData,
  formatAlbumData,
  keepEqual,
  withChanges,
  withReadable,
} from './tree'

const getAlbumAndCardsData = graphql(`
  query getAlbumAndCardsData($inputData: GetAlbumsAndCardsArgsGraphql!) {
    getAlbumAndCardsData(inputData: $inputData)
  }
`)

const getAlbumContentData = graphql(`
  query getAlbumContentData($inputData: GetAlbumContentArgsGraphql!) {
    getAlbumContentData(inputData: $inputData)
  }
`)

const getAlbumUpdates = graphql(`
  query getAlbumUpdates($inputData: GetAlbumUpdatesGraphql!) {
    getAlbumUpdates(inputData: $inputData)
  }
`)

const portion = 2000
const changesPortion = 300

/** Loads and syncs write the same tree, and go on from what the one before has left there. */
const afterTheOther = inTurn()

const load = afterTheOther(async () => {
  const isClosed = timelinesClosedFromNow()
  StateHelper.setIn(['albumsFetchStatus'], FetchStatus.LOADING)
  try {
    const [albums, contents] = await Promise.all([
      allPages<AlbumPage>(async (offset) => {
        const answer = await request(getAlbumAndCardsData, { inputData: { limit: portion, offset } })
        return answer.getAlbumAndCardsData
      }),
      allPages<ContentPage>(async (offset) => {
        const answer = await request(getAlbumContentData, { inputData: { limit: portion, offset } })
        return answer.getAlbumContentData
      }),
    ])
    const tree: AlbumTree = {}
    for (const page of albums) convertAlbumData(tree, page)
    for (const page of contents) convertContentData(tree, page.data)

    for (const timelineId of Object.keys(tree)) if (isClosed(timelineId)) delete tree[timelineId]

    const state = store.getState()
    const albumsData = keepEqual(state.albumsData, withReadable(tree, state.permissions))
    StateHelper.setAll({ albumsFetchStatus: FetchStatus.SUCCESS, albumsData, lostPlaces: lostPlacesWith(albumsData) })
    await afterSync(state)
    handleMediasCaching(albumsData)
    return FetchStatus.SUCCESS
  } catch {
    const isAwaited = store.getState().albumsFetchStatus === FetchStatus.LOADING // not by who has signed out
    if (isAwaited) StateHelper.setIn(['albumsFetchStatus'], FetchStatus.ERROR)
    return FetchStatus.ERROR
  }
})

async function allPages<Page extends { itemCount: number }>(ask: (offset: number) => Promise<unknown>) {
  let pages: Page[] = []
  let page: Page
  do {
    page = formatAlbumData(await ask(pages.length * portion))
    // Once a Timeline is closed to the user, the rest moves to earlier pages, where nobody looks any more.
    pages = page.itemCount < (pages[0]?.itemCount ?? 0) ? [] : [...pages, page]
  } while (!pages.length || page.itemCount > pages.length * portion)
  return pages
}

const sync = afterTheOther(async () => {
  if (!everySubject().length) return undefined
  try {
    const begun = syncMoment(serverTime())
    const changes = await fetchChanges(store.getState().lastModifiedAlbumsDate)
    const before = store.getState()
    const own = new Set(before.accountSubjects.map(({ timelineId }) => timelineId))
    const albumsData = before.albumsData && withChanges(before.albumsData, changes, own)
    // Together with the albums: a moment that is kept without them would hide the changes for good.
    StateHelper.setAll({
      albumsData,
      lostPlaces: lostPlacesWith(albumsData),
      lastModifiedAlbumsDate: changes.dirtyModifiedTimestamp ?? begun,
    })
    await afterSync(before)
    handleMediasCaching(changes.albumContentUpdates)
    refreshPrompts(changes)
    return true
  } catch {
    return false
  }
})

async function afterSync(before: RootState) {
  keepLostEdits(before)
  showEditedFiles()
  await queueUnansweredFiles()
  noteArrivedInCards()
  dropArrivedCorrections()
}

/** A photo that was edited, and not sent yet, when its item was deleted or its album closed. */
function keepLostEdits(before: RootState) {
  const state = store.getState()
  for (const id of Object.keys(state.unsavedEntries.file ?? {})) {
    const item = itemById(before, id)
    const timelineId = item && timelineOfAlbum(before, item.albumId)
    if (!timelineId || !state.albumsData?.[timelineId] || itemById(state, id)) continue
    keepLostEdit({ ...item, timelineId, isPrivate: !isCopiedByDefault(item.albumId) })
  }
}

async function fetchChanges(lastModifiedTimestamp: string | null) {
  const limits = { albumLimit: changesPortion, albumContentLimit: changesPortion }
  let changes: AlbumChanges | undefined
  let page: AlbumChanges
  let albumOffset = 0
  let albumContentOffset = 0
  do {
    const offsets = { albumOffset, albumContentOffset }
    const inputData = { lastModifiedTimestamp, needRecentlyAdded: 1, ...limits, ...offsets }
    page = formatAlbumData((await request(getAlbumUpdates, { inputData })).getAlbumUpdates)
    const { albumUpdates, albumContentUpdates } = page
    if (changes) convertChunkedAlbumData(changes, page)
    else changes = page // what changes while the pages are turned belongs to the next sync
    if (
      albumUpdates.itemCount < changes.albumUpdates.itemCount ||
      albumContentUpdates.itemCount < changes.albumContentUpdates.itemCount
    ) {
      throw new Error('A Timeline was closed, and the changes moved between the pages')
    }
    if (albumUpdates.itemCount > albumOffset) albumOffset += changesPortion
    if (albumContentUpdates.itemCount > albumContentOffset) albumContentOffset += changesPortion
  } while (page.albumUpdates.itemCount > albumOffset || page.albumContentUpdates.itemCount > albumContentOffset)
  return changes
}

/** Asks for other suggestions where a suggested card has been filled or deleted. */
function refreshPrompts(changes: AlbumChanges) {
  const { albumsData, prompt } = store.getState()
  for (const timelineId of changedTimelines({ ...changes, recentlyAdded: null })) {
    const albums = albumsData?.[timelineId]?.brisvale
    const isTaken = prompt?.[timelineId]?.some(({ id, album }) => {
      const card = albums?.[album.id]?.albumCards.items[id]
      return albums && (!card || Object.keys(card.cardContent).length > 0)
    })
    if (isTaken) WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId })
  }
}

/** Every album of every Timeline that the user can open, kept equal to the server. */
export const albumSync = {
  /** Loads all of it. Gives "SUCCESS" or "ERROR". */
  getAlbumsData() {
    StateHelper.setIn(['albumsFetchStatus'], FetchStatus.LOADING)
    return load()
  },

  /** Brings what changed since the last time. Gives false when that cannot be had. */
  updateAlbumsData: sync,
}
