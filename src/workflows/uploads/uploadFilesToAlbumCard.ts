import { createOnce } from '@/api/createOnce'
import { hasFailed, isErrorText, type SaveResult } from '@/api/failures'
import { getMimeType } from '@/api/files/mediaTypes'
import type { AlbumItemInput } from '@/api/generated/graphql'
import { whileSignedIn } from '@/api/session/logout'
import { convertDateToStringForSending } from '@/formats/dates'
import { convertBytesToMb } from '@/formats/units'
import { files } from '@/platform/files'
import {
  type AlbumUpload,
  type CardContentDraft,
  ERROR_MESSAGE,
  type ErrorText,
  type Every,
  StateHelper,
  store,
  WorkflowRunner,
  type WrittenInCard,
} from '@/store'
import { fieldsOf, itemsAlike, noteStored, sentForm } from '../albums/arrivedInCards'
import { fileFields, photoFields, withOwnChanges } from '../albums/cardCorrections'
import { draftOfItem, isUnsaved } from '../albums/cardDrafts'
import { cardItems } from '../albums/cardItems'
import { explainRefusal } from '../albums/explainRefusal'
import { noteMadeHere } from '../posts/waitingPosts'
import { getUpdatedPosts, updateAlbums } from '../updates'
import { queueUploads } from './queueUploads'
import { takenPhotos } from './takenPhotos'

interface CardUpload {
  /** Everything that the card is to hold, in its new order. */
  contentForAdding: CardContentDraft[]
  cardId: string
  albumId: string
  /** Whether somebody has moved something. All else stays where others have put it. */
  reorderSubmit: boolean
  /** Names for the activity of the Timeline. */
  activityData: { albumCardName: string; albumName: string; subjectName: string }
  uploadData: AlbumUpload['uploadData']
}

/**
 * Saves what was put together for an album card. That is done once all of it is on the server in its order, and the files
 * wait in the upload queue: until then the picker keeps the choice. Otherwise the person has been told why not.
 */
export async function uploadFilesToAlbumCard(card: CardUpload): Promise<SaveResult> {
  const drafts = card.contentForAdding
  const coming = withPlaces(card, drafts.filter(isUnsaved))
  let created: CreatedItem[]
  try {
    created = coming.length ? await createItems(card, coming) : []
  } catch (error) {
    return explainRefusal(error, card.uploadData.timelineId)
  }

  // At once, before the app can be killed: what is stored must not be sent again.
  const stored = coming.map(({ draft }, at) => {
    const stillToTakeOut = hasLostPhoto(draft) && { corrected: photoFields, sent: draft.replaces }
    return [draft.draftId, { ...(created[at] as CreatedItem), ...stillToTakeOut }] as const
  })
  noteStored(card.cardId, new Map(stored))
  takenPhotos.forget(coming.map(({ draft }) => ({ uri: draft.link })))
  queueUploads(created.flatMap((item) => uploadOf(item, card.uploadData) ?? []))
  const copies = created.flatMap(({ postId }, at) => (postId && coming[at]?.draft.copyToTimeline ? postId : []))
  noteMadeHere(copies)
  const ids = drafts.map((draft) => draft.cardItemId ?? created[coming.findIndex((item) => item.draft === draft)]?.id)
  let result = await takePhotosOut(card, drafts)
  if (result === 'saved' && card.reorderSubmit && ids.length) result = await saveOrder(ids, card)
  await updateAlbums() // whoever opens the card again corrects what they have just saved
  bringUpToDate(copies, card.uploadData.timelineId).catch(() => {})
  return result
}

/** New items come behind what the card holds, until somebody moves them. */
function withPlaces({ albumId, cardId }: CardUpload, drafts: CardContentDraft[]): Item[] {
  const held = cardItems(store.getState(), albumId, cardId)
  let next = (held.at(-1)?.mediaOrder ?? -1) + 1
  return drafts.map((draft) => {
    const stored = held.find(({ id }) => id === draft.cardItemId)
    return { draft, mediaOrder: stored?.mediaOrder ?? next++ }
  })
}

async function saveOrder(ids: (string | undefined)[], { albumId, cardId }: CardUpload) {
  const beside = cardItems(store.getState(), albumId, cardId).filter(({ id }) => !ids.includes(id))
  const first = (beside.at(-1)?.mediaOrder ?? -1) + 1
  const media = ids.map((albumCardContentUid = '', at) => ({ albumCardContentUid, mediaOrder: first + at }))
  const result = await WorkflowRunner.run(['albums', 'reorderAlbumCollectionMedia'], { media, albumUid: albumId })
  return result === true ? 'saved' : explainRefusal(result)
}

const hasLostPhoto = ({ cardItemId, editedItem, deleteMedia }: CardContentDraft) =>
  !!cardItemId && !!deleteMedia && !!editedItem?.includes('deleteMedia')

/** The request that saves everything else can only put photos in. This one can be sent again. */
const takePhotoOut = (card: CardUpload, { cardItemId = '' }: CardContentDraft) =>
  WorkflowRunner.run(['albums', 'updateAlbumCollectionMedia'], {
    albumCollectionMediaUid: cardItemId,
    albumCollectionUid: card.cardId,
    albumUid: card.albumId,
    deleteMedia: true,
  })

/** To be called once all else is stored: whoever gives up a save that has failed finds these photos where they were. */
async function takePhotosOut(card: CardUpload, drafts: CardContentDraft[]): Promise<SaveResult> {
  for (const draft of drafts.filter(hasLostPhoto)) {
    const answer = await takePhotoOut(card, draft)
    if (hasFailed(answer)) return explainRefusal(answer)
    const { draftId, cardItemId = '', postId = null } = draft
    noteStored(card.cardId, new Map([[draftId, { id: cardItemId, postId }]]))
  }
  return 'saved'
}

interface Item {
  draft: CardContentDraft
  mediaOrder: number
}

type CreatedItem = Exclude<Awaited<ReturnType<typeof sendItems>>, false | ErrorText>[number]

const sendItems = (card: CardUpload, content: ReturnType<typeof contentOf>[]) =>
  WorkflowRunner.run(['albums', 'uploadBrisvaleContent'], {
    albumCollectionUid: card.cardId,
    timelineUid: card.uploadData.timelineId,
    content,
    activityData: card.activityData,
  })

/** Whether the service is to have this field of a draft: of a stored item only what was changed here. */
const isSent = ({ cardItemId, editedItem }: CardContentDraft, field: keyof CardContentDraft) =>
  !cardItemId || !!editedItem?.includes(field)

function contentOf({ draft, mediaOrder }: Item) {
  const { link, cardItemId, postId } = draft
  const given = <Field extends keyof CardContentDraft>(field: Field) =>
    isSent(draft, field) ? draft[field] : undefined
  return {
    ...({
      caption: given('caption'),
      journalText: given('journalText'),
      location: given('location') ?? (cardItemId ? undefined : ''),
      tags: draft.tags ?? [],
    } satisfies Every<Pick<AlbumItemInput, keyof WrittenInCard>>),
    duration: given('duration'),
    date: convertDateToStringForSending(draft.contentDate ?? draft.date),
    mediaOrder,
    shouldCopyToTimeline: draft.copyToTimeline ? 1 : 0,
    type: draft.postType,
    ...(cardItemId ? { albumCardMediaUid: cardItemId, postUid: postId } : {}),
    ...(link && files.isOnDevice(link) && isSent(draft, 'link')
      ? {
          media: {
            mimetype: getMimeType(draft.postType) ?? '',
            local_path: draft.localPath ?? link,
            file_size: convertBytesToMb(draft.fileSize ?? 0),
            disk_name: 's3',
            original_filename: draft.originalFilename,
          },
        }
      : {}),
  }
}

/** After a lost answer, new items are looked for in the card. What was corrected meanwhile is brought to them. */
function createItems(card: CardUpload, items: Item[]): Promise<CreatedItem[]> {
  async function answerTo(items: Item[]) {
    const answer = await sendItems(card, items.map(contentOf))
    if (!answer) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
    if (isErrorText(answer)) throw new Error(answer)
    return answer
  }

  return createOnce({
    items: items.map(({ draft }) => sentForm(card.cardId, draft)),
    drafts: items.map(({ draft }) => draft.draftId),
    alike: itemsAlike(card.albumId, card.cardId),
    refresh: async () => (await updateAlbums()) !== false,
    send: (positions) => answerTo(positions.map((at) => items[at] as Item)),
    async adopt(known, at, corrected) {
      const { draft, mediaOrder } = items[at] as Item
      // Its file has not arrived yet: with it comes the place for that.
      const changes = { ...draft, editedItem: [...fieldsOf(corrected), ...fileFields] }
      const stored = { ...withOwnChanges(draftOfItem(known, at), changes), copyToTimeline: draft.copyToTimeline }
      if (hasLostPhoto(stored)) {
        const answer = await takePhotoOut(card, stored)
        if (hasFailed(answer)) throw new Error(answer || ERROR_MESSAGE.NETWORK_FAILED)
      }
      const [item] = await answerTo([{ draft: stored, mediaOrder }])
      return item as CreatedItem
    },
  })
}

function uploadOf({ media, ...item }: CreatedItem, uploadData: AlbumUpload['uploadData']): AlbumUpload | undefined {
  if (!media) return undefined
  const { id, type } = item
  return { ...item, ...media, id, type, isTimelinePost: false, mediaUid: media.mediaId, cardItemId: id, uploadData }
}

/** What is left to do once the items are safe. Nobody waits for it. */
async function bringUpToDate(copies: string[], timelineId: string) {
  if (copies.length) WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId }) // the pickers mark them
  await whileSignedIn(getUpdatedPosts()) // corrected items have corrected their posts, too
  if (copies.length) StateHelper.setAll({ filterTimeline: null, copiedMediasToTimelineIds: copies })
  setTimeout(updateAlbums, 500) // by then the service has the files' details
}
