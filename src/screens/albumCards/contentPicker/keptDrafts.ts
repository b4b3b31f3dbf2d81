import type { AlbumCardParams } from '@/bridge/routeRecords'
import { sayThatItIsKept } from '@/bridge/toasts'
import { files } from '@/platform/files'
import {
  type CardContentDraft,
  entriesWithoutPlace,
  keepEntry,
  may,
  persist,
  type RootState,
  StateHelper,
  store,
  withLostPlaces,
} from '@/store'
import { MAX_SELECTED_ASSETS_LIMIT } from '@/workflows/albums/albumCards'
import { editedCard } from '@/workflows/albums/cardDrafts'
import { albumById, cardItems, itemById } from '@/workflows/albums/cardItems'

const isNew = ({ cardItemId }: CardContentDraft) => !cardItemId

/** Somebody has deleted the card, or the right to fill it is gone. What is in the picker has nowhere to go. */
export function isHomeless({ id, albumId }: AlbumCardParams, timelineId: string) {
  const state = store.getState()
  if (!state.authorized || !state.albumsData) return false
  const isAllowed = !state.permissions?.[timelineId] || may('create_album', timelineId)(state)
  return !isAllowed || !albumById(state, albumId)?.albumCards.items[id]
}

/** Brings back what was put together before the app was killed, or for a card that is gone. Tells whether there was any. */
export function bringBack(card: AlbumCardParams, timelineId: string) {
  const state = store.getState()
  const present = state.contentForAdding
  if (card.editingMode) {
    const kept = state.unsavedEntries.card?.[editedCard(card.id)]
    if (kept) StateHelper.setIn(['contentForAdding'], rearranged(present, kept))
    return !!kept
  }

  const known = new Set(present.map(({ draftId }) => draftId))
  let room = MAX_SELECTED_ASSETS_LIMIT - cardItems(state, card.albumId, card.id).length - present.length
  const places = new Set([card.id, editedCard(card.id), ...entriesWithoutPlace('card', timelineId)])
  const back = [...places].flatMap((id) => {
    const waiting = state.unsavedEntries.card?.[id] ?? []
    const coming = waiting.filter((draft) => isNew(draft) && !known.has(draft.draftId)).slice(0, Math.max(0, room))
    room -= coming.length
    const left = waiting.filter((draft) => !coming.includes(draft) && !known.has(draft.draftId))
    keepEntry('card', id, left.length ? left : undefined)
    return coming
  })
  if (back.length) StateHelper.setIn(['contentForAdding'], [...back, ...present])
  return back.length > 0
}

/** The stored items as they were changed and arranged, with what was new among them. */
function rearranged(stored: CardContentDraft[], kept: CardContentDraft[]) {
  const fresh = new Map(stored.map((draft) => [draft.draftId, draft]))
  const drafts = kept.flatMap((draft) => {
    if (isNew(draft)) return draft
    const item = fresh.get(draft.draftId)
    return item ? (draft.editedItem ? draft : item) : asNew(draft)
  })
  const placed = new Set(drafts.map(({ draftId }) => draftId))
  return [...drafts, ...stored.filter(({ draftId }) => !placed.has(draftId))]
}

/**
 * Of a changed item that somebody else has deleted, a text that was written for it, and a file of this device, are worth
 * an item of their own. Nothing else is left.
 */
function asNew(draft: CardContentDraft): CardContentDraft[] {
  const { cardItemId: _, editedItem, postId: __, deleteMedia: ___, link, ...rest } = draft
  const file = link && files.isOnDevice(link) ? link : undefined
  if (!editedItem || !(file || rest.journalText)) return []
  return [{ ...rest, link: file, localPath: file && rest.localPath, copyToTimeline: false }]
}

/** Keeps what is in the picker at the moment, for an app that is killed. */
export function keepDrafts(card: AlbumCardParams, drafts: CardContentDraft[]) {
  const isUnchanged = card.editingMode && isAsStored(store.getState(), card, drafts)
  const id = card.editingMode ? editedCard(card.id) : card.id
  const unsaved = card.editingMode ? drafts : drafts.filter(isNew)
  keepEntry('card', id, unsaved.length && !isUnchanged ? unsaved : undefined)
  persist.flush()
}

const isAsStored = (state: RootState, { id, albumId }: AlbumCardParams, drafts: CardContentDraft[]) => {
  const stored = cardItems(state, albumId, id)
  const isStored = ({ cardItemId, editedItem }: CardContentDraft, at: number) =>
    !editedItem && cardItemId === stored[at]?.id
  return drafts.length === stored.length && drafts.every(isStored)
}

/** Whoever leaves the picker has saved or thrown away what was in it, unless that had nowhere to go. */
export function leaveDrafts(card: AlbumCardParams, timelineId: string) {
  const state = store.getState()
  const drafts = isHomeless(card, timelineId) ? withoutLostItems(state) : []
  keepDrafts(card, drafts)
  if (drafts.length) {
    sayThatItIsKept()
    const places = [card.id, editedCard(card.id)]
    StateHelper.setIn(['lostPlaces'], withLostPlaces(state.lostPlaces, places, timelineId))
  } else {
    for (const { draftId } of state.contentForAdding) keepEntry('details', draftId)
  }
  StateHelper.reset('contentForAdding')
}

/** What is in the picker, without the stored items that are gone. */
export const withoutLostItems = (state: RootState) =>
  state.contentForAdding.flatMap((draft) =>
    !draft.cardItemId || itemById(state, draft.cardItemId) ? draft : asNew(draft),
  )
