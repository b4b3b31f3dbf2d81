import { type AlbumCardParams, pickerOf, pickersOf } from '@/bridge/routeRecords'
import { sayThatItIsKept } from '@/bridge/toasts'
import { files } from '@/platform/files'
import {
  type CardContentDraft,
  entriesWithoutPlace,
  keepEntry,
  may,
  persist,
  StateHelper,
  store,
  withLostPlaces,
} from '@/store'
import { MAX_SELECTED_ASSETS_LIMIT } from '@/workflows/albums/albumCards'
import { noteArrivedInCard } from '@/workflows/albums/arrivedInCards'
import { withOwnChanges } from '@/workflows/albums/cardCorrections'
import {
  changeDraftsIn,
  draftOfItem,
  draftsIn,
  isCopiedByDefault,
  isCorrected,
  isUnsaved,
  keepDraftsAs,
} from '@/workflows/albums/cardDrafts'
import { albumById, cardItems } from '@/workflows/albums/cardItems'

const isNew = ({ cardItemId }: CardContentDraft) => !cardItemId

/** Somebody has deleted the card, or the right to fill it is gone. What is in the picker has nowhere to go. */
export function isHomeless({ id, albumId }: AlbumCardParams, timelineId: string) {
  const state = store.getState()
  if (!state.authorized || !state.albumsData) return false
  const isAllowed = !state.permissions?.[timelineId] || may('create_album', timelineId)(state)
  return !isAllowed || !albumById(state, albumId)?.albumCards.items[id]
}

/**
 * What was meant for another album, or for this one before it became private, is not read by the whole family now. Nor does
 * the Timeline get a second time what has been added to it meanwhile.
 */
export const withoutUnwantedCopy =
  ({ albumId }: AlbumCardParams) =>
  (draft: CardContentDraft) =>
    isNew(draft) && !isCopiedByDefault(albumId, draft) ? { ...draft, copyToTimeline: false } : draft

/** The picker shows photos, but no texts: a correction that comes back to it gives way to what others have written since. */
const asUnseen = (draft: CardContentDraft): CardContentDraft => ({
  ...draft,
  givesWay: draft.editedItem?.filter((name) => name !== 'link' && name in (draft.replaces?.[0] ?? {})),
})

/**
 * Lists what the card holds, if that is to be edited, and brings back what was put together before the app was killed, or
 * for a card that is gone. Tells whether there was any.
 */
export function bringBack(card: AlbumCardParams, timelineId: string) {
  noteArrivedInCard(card.albumId, card.id)
  const own = keptAs(pickerOf(card), card)
  const back = card.editingMode ? own : [...own.filter((draft) => !isNew(draft)), ...takeNew(card, timelineId)]
  changeDraftsIn(card, (present) =>
    latestDrafts(card, [...back.map(asUnseen).map(withoutUnwantedCopy(card)), ...present]),
  )
  return back.length > 0 && draftsIn(card)(store.getState()).length > 0
}

/** What the device keeps under a name, but for what is in the picker already. */
function keptAs(name: string, card: AlbumCardParams) {
  const state = store.getState()
  const present = draftsIn(card)(state).map(({ draftId }) => draftId)
  return (state.unsavedEntries.card?.[name] ?? []).filter(({ draftId }) => !present.includes(draftId))
}

/** Takes what is new and waits for this card, or for one that is gone. What it has no room for goes on waiting. */
function takeNew(card: AlbumCardParams, timelineId: string) {
  const state = store.getState()
  const isOpenElsewhere = (name: string) =>
    name !== pickerOf(card) && state.contentForAdding.some(({ picker }) => picker === name)
  const names = new Set([...pickersOf(card), ...entriesWithoutPlace('card', timelineId)])
  let room = MAX_SELECTED_ASSETS_LIMIT - cardItems(state, card.albumId, card.id).length - draftsIn(card)(state).length

  return [...names].flatMap((name) => {
    if (isOpenElsewhere(name)) return []
    const waiting = keptAs(name, card)
    const coming = waiting.filter(isNew).slice(0, Math.max(0, room))
    const left = waiting.filter((draft) => !coming.includes(draft))
    room -= coming.length
    const isOwn = name === pickerOf(card)
    keepDraftsAs(name, isOwn ? left.map((draft) => ({ ...draft, hasNoRoom: isNew(draft) })) : left)
    return coming.map(({ hasNoRoom: _, ...draft }) => draft)
  })
}

/** Whether somebody has moved something here, be it something new between what the card held already. */
export const isRearranged = (drafts: readonly CardContentDraft[]) =>
  drafts.some((draft, at) => at > 0 && placeOf(draft) < placeOf(drafts[at - 1] as CardContentDraft))

/** What is new comes last, unless it was moved. */
const placeOf = ({ place = MAX_SELECTED_ASSETS_LIMIT }: CardContentDraft) => place
const byPlace = (one: CardContentDraft, other: CardContentDraft) => placeOf(one) - placeOf(other)

/**
 * What the card is to hold, with all that others have changed in it since it was listed here. What was changed here stays,
 * field by field, and so does the order if something was moved. Of a card that is edited, what others have added is there,
 * too, but for what is to leave it.
 */
export function latestDrafts(
  { id, albumId, editingMode }: AlbumCardParams,
  drafts: readonly CardContentDraft[],
  removed: readonly string[] = [],
): CardContentDraft[] {
  const items = cardItems(store.getState(), albumId, id).map(draftOfItem)
  const stored = new Map(items.map((item) => [item.draftId, item]))
  const latest = drafts.flatMap((draft) => {
    const item = stored.get(draft.cardItemId ?? '')
    if (item) return withOwnChanges(item, draft)
    return isNew(draft) ? draft : asNew(draft)
  })
  const known = new Set([...removed, ...drafts.map(({ cardItemId }) => cardItemId)])
  const added = editingMode ? items.filter(({ draftId }) => !known.has(draftId)) : []
  // What was new here and has turned out to be stored was put in its order here, too.
  const wasNew = new Set(drafts.flatMap(({ draftId, place }) => (place === undefined ? draftId : [])))
  const arrived = latest.filter(({ draftId }) => wasNew.has(draftId))
  const isMoved = isRearranged(drafts) || isRearranged(arrived)
  return isMoved ? [...latest, ...added] : [...latest, ...added].sort(byPlace)
}

/**
 * Of a changed item that somebody else has deleted, a text that was written for it, and a file of this device, are worth
 * an item of their own. Nothing else is left.
 */
function asNew(draft: CardContentDraft): CardContentDraft[] {
  const { cardItemId, editedItem, replaces, givesWay, place, postId, deleteMedia, link, ...rest } = draft
  const file = link && files.isOnDevice(link) ? link : undefined
  if (!isCorrected(draft) || !(file || rest.journalText)) return []
  return [{ ...rest, link: file, localPath: file && rest.localPath, copyToTimeline: false }]
}

/** Keeps what is in the picker at the moment, for an app that is killed. */
export function keepDrafts(card: AlbumCardParams, drafts: CardContentDraft[]) {
  const name = pickerOf(card)
  const unsaved = drafts.filter(isUnsaved)
  const waiting = store.getState().unsavedEntries.card?.[name]?.filter(({ hasNoRoom }) => hasNoRoom) ?? []
  const present = card.editingMode && (unsaved.length || isRearranged(drafts)) ? drafts : unsaved
  keepDraftsAs(name, [...present, ...waiting])
  persist.flush()
}

/**
 * Whoever leaves the picker finds there again what they have neither saved nor thrown away. If that has nowhere to go, the
 * next card on its Timeline begins with it.
 */
export function leaveDrafts(card: AlbumCardParams, timelineId: string) {
  const drafts = latestDrafts(card, draftsIn(card)(store.getState()))
  if (!drafts.some(isUnsaved)) return dropDrafts(card)
  keepDrafts(card, drafts)
  changeDraftsIn(card, () => [])
  if (store.getState().authorized) sayThatItIsKept()
  if (!isHomeless(card, timelineId)) return
  StateHelper.updateIn(['lostPlaces'], (places) => withLostPlaces(places, pickersOf(card), timelineId))
}

/** What is in the picker is saved, or somebody has thrown it away. */
export function dropDrafts(card: AlbumCardParams) {
  for (const { draftId } of draftsIn(card)(store.getState())) keepEntry('details', draftId)
  keepDrafts(card, [])
  changeDraftsIn(card, () => [])
}
