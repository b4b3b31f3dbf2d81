import type { SaveResult } from '@/api/failures'
import { rememberScreen } from '@/bridge/navigation'
import { askWhoseStays } from '@/bridge/othersChanges'
import { cautionPopUp, requestFailedPopUp } from '@/bridge/popUps'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import { t } from '@/localization/translate'
import { ERROR_MESSAGE, everySubject, type RootState, store, WorkflowRunner } from '@/store'
import { MAX_SELECTED_ASSETS_LIMIT } from '@/workflows/albums/albumCards'
import { noteArrivedInCard } from '@/workflows/albums/arrivedInCards'
import {
  changedInItem,
  type DraftFields,
  letGiveWay,
  letReplace,
  noteSending,
} from '@/workflows/albums/cardCorrections'
import { changeDraftsIn, draftOfItem, draftsIn, isCorrected } from '@/workflows/albums/cardDrafts'
import { albumById, cardItems, itemById, timelineToFill } from '@/workflows/albums/cardItems'
import { explainRefusal } from '@/workflows/albums/explainRefusal'
import { bringCopies, updateAlbums } from '@/workflows/updates'
import { uploadFilesToAlbumCard } from '@/workflows/uploads/uploadFilesToAlbumCard'
import { isRearranged, latestDrafts } from './keptDrafts'

/** What the card holds and the picker doesn't show: everything, unless it is being edited. */
function itemsBeside(state: RootState, card: AlbumCardParams) {
  if (card.editingMode) return []
  const shown = new Set(draftsIn(card)(state).map(({ cardItemId }) => cardItemId))
  return cardItems(state, card.albumId, card.id).filter((item) => !shown.has(item.id))
}

/** How much more fits into the card than what it holds and what waits for it here. */
export const roomLeft = (card: AlbumCardParams) => (state: RootState) =>
  MAX_SELECTED_ASSETS_LIMIT - itemsBeside(state, card).length - draftsIn(card)(state).length

/** How many of the items that are to leave a card have to do so before what is new fits in. */
function countInTheWay(card: AlbumCardParams) {
  const state = store.getState()
  const coming = draftsIn(card)(state).filter(({ cardItemId }) => !cardItemId)
  return Math.max(0, cardItems(state, card.albumId, card.id).length + coming.length - MAX_SELECTED_ASSETS_LIMIT)
}

/**
 * Brings to the server what was put together for a card. Whatever stops that, the person knows of it, and all of it is
 * still there: for another attempt, or for another card if this one is gone.
 */
export async function saveContent(
  card: AlbumCardParams,
  removed: string[],
  onDeleted: (ids: string[]) => void,
  saveAgain: () => void,
): Promise<SaveResult> {
  const isThere = rememberScreen()
  const obstacle = await takeOverChanges(card, removed)
  if (obstacle) return obstacle
  if (asksWhoseStays(card, removed, isThere, saveAgain)) return 'failed'

  const result = await send(card, removed, onDeleted)
  if (result === 'saved') {
    if (card.isFromPrompt) dismissPrompt(card)
  } else if (await updateAlbums()) {
    showLatest(card, removed)
  }
  return result
}

/**
 * Sends what is new or changed, and deletes what was taken out. That comes last, because whoever gives up a save that has
 * failed wants the card as it was. Only a full card has to lose something first.
 */
async function send(card: AlbumCardParams, removed: string[], onDeleted: (ids: string[]) => void): Promise<SaveResult> {
  const giveUp = async (ids: string[]) => {
    const result = await deleteItems(ids, card.albumId)
    if (result === 'saved') onDeleted(ids)
    return result
  }
  const left = removed.filter((id) => itemById(store.getState(), id)) // others may have deleted some, too
  const inTheWay = left.slice(0, countInTheWay(card))
  const rest = left.slice(inTheWay.length)

  let result = await giveUp(inTheWay)
  if (result !== 'saved') return result
  result = await upload(card)
  if (result !== 'saved') {
    if (inTheWay.length) cautionPopUp(t('removedToMakeRoom'))
    return result
  }
  result = await giveUp(rest)
  if (result === 'saved' && rest.length) await bringCopies()
  return result
}

/**
 * Others may have changed the card since it was listed. What was not touched here stays as they have left it, so that no
 * change of a stored item goes out before that is known. If the card can't be saved, the person hears why.
 */
async function takeOverChanges(card: AlbumCardParams, removed: string[]): Promise<SaveResult | undefined> {
  const isKnown = await updateAlbums()
  const state = store.getState()
  const drafts = draftsIn(card)(state)
  const edited = drafts.filter(isCorrected)
  if (!isKnown) {
    if (!edited.length && !isRearranged(drafts)) return undefined
    requestFailedPopUp()
    return 'failed'
  }
  const isCardThere = !!albumById(state, card.albumId)?.albumCards.items[card.id]
  const isSavable = isCardThere && edited.every(({ cardItemId = '' }) => itemById(state, cardItemId))
  showLatest(card, removed)
  if (isSavable) return undefined
  return explainRefusal(isCardThere ? ERROR_MESSAGE.CONTENT_NOT_EXIST : ERROR_MESSAGE.CARD_NOT_EXIST)
}

/** Sends nothing over what somebody else has written since: first, whoever has corrected it chooses what stays. */
function asksWhoseStays(card: AlbumCardParams, removed: string[], isThere: () => boolean, saveAgain: () => void) {
  const state = store.getState()
  const written = new Map<string, ReturnType<typeof changedInItem>>()
  for (const draft of draftsIn(card)(state).filter(isCorrected)) {
    const item = itemById(state, draft.cardItemId ?? '')
    const others = item ? changedInItem(draftOfItem(item, 0), draft) : {}
    if (Object.keys(others).length) written.set(draft.draftId, others)
  }
  if (!written.size) return false
  askWhoseStays({
    isThere,
    others: [...written.values()].map(({ journalText: content, contentDate, link: photo, ...others }) => ({
      ...others,
      content,
      date: contentDate?.toString(),
      photo,
    })),
    keepOwn() {
      letReplace(card, ({ draftId }) => written.get(draftId) ?? {})
      saveAgain()
    },
    takeOthers() {
      letGiveWay(card, ({ draftId }) => Object.keys(written.get(draftId) ?? {}) as DraftFields)
      showLatest(card, removed)
    },
  })
  return true
}

function showLatest(card: AlbumCardParams, removed?: string[]) {
  noteArrivedInCard(card.albumId, card.id)
  changeDraftsIn(card, (drafts) => latestDrafts(card, drafts, removed))
}

async function deleteItems(ids: string[], albumUid: string): Promise<SaveResult> {
  if (!ids.length) return 'saved'
  const inputData = { albumCollectionTimelineUids: ids, albumUid }
  const answer = await WorkflowRunner.run(['albums', 'bulkDeleteMedia'], inputData)
  if (answer === true) return 'saved'
  if (answer === ERROR_MESSAGE.CONTENT_NOT_EXIST && (await updateAlbums())) {
    const left = ids.filter((id) => itemById(store.getState(), id)) // the others are gone, as was wanted
    if (left.length < ids.length) return deleteItems(left, albumUid)
  }
  return explainRefusal(answer)
}

function upload(card: AlbumCardParams) {
  noteSending(card)
  const state = store.getState()
  const contentForAdding = draftsIn(card)(state)
  const { id: cardId, albumId } = card
  const timelineId = timelineToFill(card.albumId)
  return uploadFilesToAlbumCard({
    contentForAdding,
    cardId,
    albumId,
    reorderSubmit: isRearranged(contentForAdding),
    activityData: {
      albumCardName: card.cardName ?? card.title ?? '',
      albumName: albumById(state, albumId)?.metadata?.name ?? '',
      subjectName: everySubject().find((subject) => subject.timelineId === timelineId)?.name ?? '',
    },
    uploadData: { albumUid: albumId, timelineId, cardId },
  })
}

/** A suggested card that was filled makes room for another one. */
async function dismissPrompt(card: AlbumCardParams) {
  const timelineId = timelineToFill(card.albumId)
  await WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId })
  await WorkflowRunner.run(['media', 'dismissPrompt'], { promptId: card.id, timelineId })
}
