import { type AlbumCardParams, cardOfPicker, pickerOf } from '@/bridge/routeRecords'
import { convertDateToStringForSending } from '@/formats/dates'
import { convertBytesToMb } from '@/formats/units'
import { randomId } from '@/platform/randomId'
import {
  type CardContentDraft,
  type CardContentItem,
  type DraftInPicker,
  type Every,
  keepEntry,
  type RootState,
  StateHelper,
  store,
  type WrittenInCard,
} from '@/store'
import { isShownOn } from '../posts/createPostsOnce'
import { albumById, albumOfCard, timelineToFill } from './cardItems'

export type PickerParams = Parameters<typeof pickerOf>[0]

/** What is being put together in one picker. */
export const draftsIn =
  (card: PickerParams) =>
  ({ contentForAdding }: Pick<RootState, 'contentForAdding'>) =>
    contentForAdding.filter(({ picker }) => picker === pickerOf(card))

/** One of those things, in whichever picker it is. */
export const cardDraftById = (draftId: string) =>
  store.getState().contentForAdding.find((draft) => draft.draftId === draftId)

/** Changes what is in one picker, and nothing in another one. */
export function changeDraftsIn(card: PickerParams, change: (drafts: DraftInPicker[]) => CardContentDraft[]) {
  const picker = pickerOf(card)
  StateHelper.updateIn(['contentForAdding'], (all) => [
    ...all.filter((draft) => draft.picker !== picker),
    ...change(draftsIn(card)({ contentForAdding: all })).map((draft) => ({ ...draft, picker })),
  ])
}

type Chosen = Pick<CardContentDraft, 'originalUri' | 'fileSize'>

/** Whether a photo or video is on the Timeline of an album already: copied, it would stand there twice. */
export function isThereAlready(albumId: string, { originalUri = '', fileSize = 0 }: Chosen) {
  const timelineId = timelineToFill(albumId)
  const isFromHere = store.getState().originalFileNames?.[timelineId]?.[originalUri]
  return isFromHere || isShownOn(timelineId, { original_filename: originalUri, file_size: convertBytesToMb(fileSize) })
}

/**
 * Whether something new in an album comes to the Timeline as well, unless somebody chooses otherwise. The family would see
 * there what is in a private album.
 */
export const isCopiedByDefault = (albumId: string, draft: Chosen = {}) =>
  !!albumById(store.getState(), albumId)?.metadata?.isPublic && !isThereAlready(albumId, draft)

/** An album can become private on another phone while one of its cards is being filled here. */
store.subscribe((state, before) => {
  if (state.albumsData === before.albumsData || !state.contentForAdding.length) return
  const isClosedNow = (cardId: string) =>
    !!albumOfCard(before, cardId)?.metadata?.isPublic && albumOfCard(state, cardId)?.metadata?.isPublic === 0
  const closed = new Set(
    state.contentForAdding.map(({ picker }) => picker).filter((it) => isClosedNow(cardOfPicker(it))),
  )
  if (!closed.size) return
  StateHelper.updateIn(['contentForAdding'], (drafts) =>
    drafts.map((draft) =>
      closed.has(draft.picker) && draft.copyToTimeline ? { ...draft, copyToTimeline: false } : draft,
    ),
  )
})

/** Puts something new behind what a card is to hold. */
export const addCardDraft = (card: AlbumCardParams, draft: Omit<CardContentDraft, 'draftId' | 'copyToTimeline'>) =>
  changeDraftsIn(card, (drafts) => [
    ...drafts,
    { ...draft, draftId: randomId(), copyToTimeline: isCopiedByDefault(card.albumId, draft) },
  ])

/** An item of a card as it is edited there. */
export const draftOfItem = (item: CardContentItem, place: number) =>
  ({
    draftId: item.id,
    cardItemId: item.id,
    place,
    link: item.media?.file_path ?? item.media?.local_path ?? '',
    localPath: item.media?.local_path ?? undefined,
    caption: item.caption ?? '',
    journalText: item.journalText ?? '',
    contentDate: convertDateToStringForSending(item.date),
    postType: item.type,
    location: item.location ?? '',
    duration: item.duration ?? undefined,
    tags: item.albumContentTags.map(({ name }) => name),
    postId: item.postId,
  }) satisfies CardContentDraft & Every<WrittenInCard>

/** Whether something that the card holds already was changed here. */
export const isCorrected = ({ cardItemId, editedItem }: CardContentDraft) => !!cardItemId && !!editedItem?.length

/** What is lost unless it is saved. */
export const isUnsaved = (draft: CardContentDraft) => !draft.cardItemId || isCorrected(draft)

/** Keeps drafts on the device until they are saved. */
export const keepDraftsAs = (name: string, drafts: CardContentDraft[]) =>
  keepEntry('card', name, drafts.length ? drafts : undefined)
