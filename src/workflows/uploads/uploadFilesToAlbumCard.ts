import { createOnce } from '@/api/createOnce'
import { isErrorText, knownFailure } from '@/api/failures'
import { getMimeType } from '@/api/files/mediaTypes'
import { rootNavigate } from '@/bridge/navigation'
import { somethingWentWrongPopUp, storageFullPopUp } from '@/bridge/popUps'
import { convertDateToStringForSending } from '@/formats/dates'
import { convertBytesToMb } from '@/formats/units'
import { files } from '@/platform/files'
import {
  type AlbumUpload,
  type CardContentDraft,
  type CardContentItem,
  ERROR_MESSAGE,
  type ErrorText,
  StateHelper,
  store,
  WorkflowRunner,
} from '@/store'
import {
  fullMomentsAlbumUpdate,
  getUpdatedPosts,
  notPublicMomentsAlbumUpdate,
  removedPermissionsUpdate,
  updateAlbums,
} from '../updates'
import { queueUploads } from './uploadQueue'

interface CardUpload {
  /** Everything that the card is to hold, in its new order. */
  contentForAdding: CardContentDraft[]
  cardId: string
  albumId: string
  /** Whether the order was changed. */
  reorderSubmit: boolean
  /** Names for the activity of the Timeline. */
  activityData: { albumCardName: string; albumName: string; subjectName: string }
  uploadData: AlbumUpload['uploadData']
}

/**
 * Saves what was put together for an album card. True once all of it is on the server and the files wait in the upload
 * queue: until then the picker keeps the choice. False when the person has been told why not.
 */
export async function uploadFilesToAlbumCard(card: CardUpload): Promise<boolean> {
  const items = card.contentForAdding.map((draft, mediaOrder) => ({ draft, mediaOrder }))
  const unchanged = items.filter(({ draft }) => draft.cardItemId && !draft.editedItem)
  const coming = items.filter((item) => !unchanged.includes(item))
  let created: CreatedItem[]
  try {
    for (const { draft } of coming) if (draft.cardItemId && draft.deleteMedia) await takePhotoOut(card, draft)
    created = coming.length ? await createItems(card, coming) : []
  } catch (error) {
    explain(error)
    return false
  }

  queueUploads(created.flatMap((item) => uploadOf(item, card.uploadData) ?? []))
  const known = card.contentForAdding.map(({ cardItemId }) => cardItemId)
  const copies = created.flatMap(({ id, postId }) => (postId && !known.includes(id) ? postId : []))
  const order = [...unchanged.map(({ draft, mediaOrder }) => ({ id: draft.cardItemId ?? '', mediaOrder })), ...created]
  bringUpToDate(card, copies, order).catch(() => {})
  return true
}

/** The request that saves everything else can only put photos in. This one can be sent again. */
async function takePhotoOut(card: CardUpload, { caption, location, journalText, cardItemId = '' }: CardContentDraft) {
  const answer = await WorkflowRunner.run(['albums', 'updateAlbumCollectionMedia'], {
    caption,
    location,
    journalText,
    albumCollectionMediaUid: cardItemId,
    albumCollectionUid: card.cardId,
    albumUid: card.albumId,
    deleteMedia: true,
  })
  if (!answer || isErrorText(answer)) throw new Error(answer ?? ERROR_MESSAGE.NETWORK_FAILED)
}

interface Item {
  draft: CardContentDraft
  mediaOrder: number
}

type CreatedItem = Exclude<Awaited<ReturnType<typeof sendItems>>, false | ErrorText>[number]

const sendItems = (card: CardUpload, content: ReturnType<typeof contentOf>[]) =>
  WorkflowRunner.run(['albums', 'uploadBrisvaleContent'], {
    albumCollectionUid: card.cardId,
    content,
    activityData: card.activityData,
  })

function contentOf({ draft, mediaOrder }: Item) {
  const { link, editedItem, cardItemId, postId } = draft
  return {
    caption: draft.caption,
    journalText: draft.journalText,
    duration: draft.duration,
    location: draft.location ?? '',
    date: convertDateToStringForSending(draft.contentDate ?? draft.date),
    mediaOrder,
    shouldCopyToTimeline: draft.copyToTimeline ? 1 : 0,
    tags: draft.tags ?? [],
    type: draft.postType,
    ...(editedItem ? { albumCardMediaUid: cardItemId, postUid: postId } : {}),
    ...(link && files.isOnDevice(link)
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

/** After a lost answer, new items are known by their file, their text and their date. */
function createItems(card: CardUpload, items: Item[]): Promise<CreatedItem[]> {
  const { timelineId, albumUid } = card.uploadData
  const held = () => {
    const { brisvale, custom } = store.getState().albumsData?.[timelineId] ?? {}
    const album = brisvale?.[albumUid] ?? custom?.[albumUid]
    return Object.values(album?.albumCards.items[card.cardId]?.cardContent ?? {})
  }

  return createOnce({
    items: items.map(contentOf),
    alike: ({ albumCardMediaUid, type, date, media, journalText }) =>
      held().filter(
        (item) =>
          !albumCardMediaUid &&
          item.type === type &&
          Date.parse(item.date) === Date.parse(date) &&
          (item.media?.local_path ?? '') === (media?.local_path ?? '') &&
          (item.journalText ?? '') === (journalText ?? ''),
      ),
    refresh: async () => (await updateAlbums()) !== false,
    async send(positions) {
      const answer = await sendItems(
        card,
        positions.map((at) => contentOf(items[at] as Item)),
      )
      if (!answer) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
      if (isErrorText(answer)) throw new Error(answer)
      return answer
    },
    adopt: async (item) => adopted(item),
  })
}

/** An item that is on the server already. The queue asks for the address of its file. */
const adopted = ({ media, ...item }: CardContentItem): CreatedItem => ({
  ...item,
  media: media && { ...media, mediaId: media.id, preSignedUrl: '', specific_prefix: '', uploadProcessKey: null },
})

function uploadOf({ media, ...item }: CreatedItem, uploadData: AlbumUpload['uploadData']): AlbumUpload | undefined {
  if (!media) return undefined
  const { id, type } = item
  return { ...item, ...media, id, type, isTimelinePost: false, mediaUid: media.mediaId, cardItemId: id, uploadData }
}

const leaveAlbum = () => rootNavigate('Albums')
const leaveLostAlbum = () => {
  notPublicMomentsAlbumUpdate()
  leaveAlbum()
}

/** What the person hears and where they end up, by the text of the refusal. */
const reactions: Partial<Record<ErrorText, () => void>> = {
  [ERROR_MESSAGE.FORBIDDEN_RESOURCE]: () => {
    leaveAlbum()
    removedPermissionsUpdate()
  },
  [ERROR_MESSAGE.ALBUM_NOT_EXIST]: leaveLostAlbum,
  [ERROR_MESSAGE.ALBUM_IS_PRIVATE]: leaveLostAlbum,
  [ERROR_MESSAGE.CARD_NOT_EXIST]: notPublicMomentsAlbumUpdate,
  [ERROR_MESSAGE.CONTENT_NOT_EXIST]: notPublicMomentsAlbumUpdate,
  [ERROR_MESSAGE.CARD_IS_FULL]: fullMomentsAlbumUpdate,
  [ERROR_MESSAGE.STORAGE_FULL]: () => storageFullPopUp(),
}

function explain(error: unknown) {
  const text = knownFailure(error, Object.keys(reactions) as ErrorText[])
  const react = (text && reactions[text]) ?? somethingWentWrongPopUp
  react()
}

/** What is left to do once the items are safe. Nobody waits for it. */
async function bringUpToDate(
  { reorderSubmit, albumId }: CardUpload,
  copies: string[],
  order: { id: string; mediaOrder: number }[],
) {
  if (copies.length) {
    await getUpdatedPosts()
    StateHelper.setAll({ filterTimeline: null, copiedMediasToTimelineIds: copies })
  }
  await updateAlbums()
  if (reorderSubmit) {
    const media = order.map(({ id, mediaOrder }) => ({ albumCardContentUid: id, mediaOrder }))
    const result = await WorkflowRunner.run(['albums', 'reorderAlbumCollectionMedia'], { media, albumUid: albumId })
    if (isErrorText(result)) explain(result)
    if (result !== true) return
    await updateAlbums()
  }
  setTimeout(updateAlbums, 500) // by then the service has the files' details
}
