import { isErrorText } from '@/api/failures'
import { requestFailedPopUp, storageFullPopUp, youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import type { AlbumCardParams, EditedEntry } from '@/bridge/routeRecords'
import { showToast } from '@/bridge/toasts'
import { convertBytesToMb } from '@/formats/units'
import { files } from '@/platform/files'
import {
  ERROR_MESSAGE,
  keepEntry,
  StateHelper,
  store,
  type UnsavedEntries,
  WorkflowRunner,
  withLostPlaces,
} from '@/store'
import { addCardDraft, changeCardDraft } from '@/workflows/albums/cardDrafts'
import { itemById, photoOfItem, timelineOfAlbum } from '@/workflows/albums/cardItems'
import { hasArrived } from '@/workflows/posts/createPostsOnce'
import { uploadAndUpdatePhoto } from '@/workflows/posts/uploadAndUpdatePhoto'
import {
  getUpdatedPosts,
  latestPost,
  notExistingTimelinePostUpdate,
  notPublicMomentsAlbumUpdate,
  removedPermissionsUpdate,
  updateAlbums,
} from '@/workflows/updates'
import { queueReplacement } from '@/workflows/uploads/queueReplacement'
import { detailsOf, sentDetailsOf } from '../form/entryDetails'

type Fields = UnsavedEntries['journal']

/** An entry as it goes out. Its photo is named only where it is another one than before. */
export interface JournalEntry extends Pick<Fields, 'caption' | 'content' | 'location'> {
  date: string
  tags: string[]
  newPhoto?: string
  hasLostPhoto: boolean
}

/** Where a finished or refused save leads. Without one the editor stays, and the person knows why. */
export type Way = 'back' | 'tabs' | 'timeline' | 'albums' | 'card'
export type Outcome = { isSaved: boolean; way: Way; postId?: string; sync?: () => Promise<unknown> } | undefined

/** The sync brings what was saved, or why it could not be, before the editor leads there. */
const saved = (way: Way, sync?: () => Promise<boolean>, postId?: string): Outcome => ({
  isSaved: true,
  way,
  sync,
  postId,
})
const refused = (way: Way, sync?: () => Promise<unknown>): Outcome => ({ isSaved: false, way, sync })

const sizeOf = async (photo?: string) => (photo ? ((await files.info(photo))?.size ?? 0) : 0)

/** Whether a sync has brought what was kept here, although no answer came when it was saved. */
export const isOnTimeline = (timelineId: string, { content, photo, ...details }: Fields) =>
  hasArrived({ ...sentDetailsOf(details), type: 'journal', timelineId, content, localPath: photo })

/** Makes a new post, once: `draftId` names what is written until its editor closes. */
export async function createPost(timelineId: string, entry: JournalEntry, draftId?: string): Promise<Outcome> {
  const create = entry.newPhoto ? createWithPhoto : createWithoutPhoto
  const postId = await create(timelineId, entry, draftId)
  if (postId === ERROR_MESSAGE.FORBIDDEN_RESOURCE) return refused('tabs', removedPermissionsUpdate)
  if (!postId) return undefined
  StateHelper.setIn(['filterTimeline'], null)
  return saved('timeline', getUpdatedPosts, postId)
}

async function createWithPhoto(timelineId: string, entry: JournalEntry, draftId?: string) {
  const { newPhoto, hasLostPhoto, date, ...written } = entry
  const draft = {
    draftId,
    mediaType: 'photo' as const,
    postType: 'journal' as const,
    timelineIds: [timelineId],
    link: newPhoto,
    localPath: newPhoto,
    originalFilename: newPhoto,
    fileSize: convertBytesToMb(await sizeOf(newPhoto)),
    contentDate: date,
  }
  const posts = [{ ...draft, ...written }]
  const created = await WorkflowRunner.run(['media', 'handleCreatePosts'], { posts })
  return created && !Array.isArray(created) ? created.postId : undefined
}

async function createWithoutPhoto(timelineUid: string, entry: JournalEntry, draftId?: string) {
  const { newPhoto, hasLostPhoto, ...written } = entry
  const post = await WorkflowRunner.run(['media', 'createJournalPost'], {
    ...written,
    draftId,
    timelineUid,
    is_commentable: 1,
    file: null,
    file_size: 0,
    mimetype: '',
  })
  if ('id' in post) return post.id
  const error = 'error' in post ? post.error : undefined
  if (!error) requestFailedPopUp()
  return error === ERROR_MESSAGE.FORBIDDEN_RESOURCE ? error : undefined
}

/** A stored entry as others have left it: the editor may have been opened with an old copy. */
export async function latestEntry({ id, albumCollectionMediaId }: EditedEntry) {
  const stored = albumCollectionMediaId ? await latestItem(albumCollectionMediaId) : await latestPost(id ?? '')
  return stored && { caption: stored.caption ?? '', content: stored.content ?? '', media: stored.media }
}

async function latestItem(id: string) {
  await updateAlbums()
  const item = itemById(store.getState(), id)
  return item && { caption: item.caption, content: item.journalText, media: photoOfItem(item) }
}

/** Whether somebody else has given an entry another photo since, or taken it out. */
export const hasOtherPhoto = ({ media: [seen] = [] }: EditedEntry, { media: [now] = [] }: EditedEntry) =>
  seen?.id !== now?.id

/** A text that is as it was when the editor was opened is not sent: somebody else may have changed it since. */
const touched = (written: string, opened?: string | null) => (written === (opened ?? '') ? undefined : written)

/** Day, place and keywords of a stored entry are changed elsewhere, maybe while this one was being written. */
export async function updatePost(post: EditedEntry, entry: JournalEntry): Promise<Outcome> {
  const { newPhoto, hasLostPhoto } = entry
  const id = post.id ?? ''
  const stored = await latestPost(id)
  const losesPhoto = hasLostPhoto && !!stored && !hasOtherPhoto(post, stored) // what nobody has seen here stays
  const details = {
    id,
    type: post.type ?? stored?.type ?? 'journal',
    date: stored?.date ?? entry.date,
    caption: touched(entry.caption, post.caption),
    content: touched(entry.content, post.content),
  }
  const result = newPhoto
    ? await uploadAndUpdatePhoto({ ...details, uri: newPhoto, original_filename: newPhoto, local_path: newPhoto })
    : await WorkflowRunner.run(['media', 'updatePost'], { ...details, deleteMedia: losesPhoto || undefined })

  if (result === ERROR_MESSAGE.STORAGE_FULL) return undefined
  if (result === ERROR_MESSAGE.POST_NOT_EXIST) {
    keepForNewEntry(id, stored?.timelineId, entry)
    return refused('timeline', notExistingTimelinePostUpdate)
  }
  if (result === ERROR_MESSAGE.FORBIDDEN_RESOURCE) return refused('tabs', removedPermissionsUpdate)
  if (!result) {
    requestFailedPopUp()
    return undefined
  }
  showToast('timelinePostEditedToast', { context: 6 }, { id: 'timelinePostEditedToast' })
  return saved('tabs', getUpdatedPosts)
}

/** What was written outlives the entry that it was written for: the next new one on its Timeline begins with it. */
function keepForNewEntry(
  id: string,
  timelineId: string | undefined,
  { caption, content, newPhoto = '' }: JournalEntry,
) {
  const state = store.getState()
  keepEntry('journal', id, { ...detailsOf(), caption, content, photo: newPhoto })
  StateHelper.setIn(['lostPlaces'], withLostPlaces(state.lostPlaces, [id], timelineId ?? state.timelineId))
}

/** The fields of an entry among those that a card is to hold. */
const draftOf = ({ newPhoto, hasLostPhoto, content, date, ...written }: JournalEntry) => ({
  ...written,
  journalText: content,
  contentDate: date,
})

const photoOf = async (photo?: string) => ({
  link: photo,
  localPath: photo,
  originalFilename: photo,
  fileSize: await sizeOf(photo),
})

export async function addToCard(timelineId: string, entry: JournalEntry): Promise<Outcome> {
  addCardDraft({
    ...draftOf(entry),
    ...(await photoOf(entry.newPhoto)),
    mediaType: 'photo',
    postType: 'brisvale:journal',
    timelineIds: [timelineId],
    copyToTimeline: true,
  })
  return saved('card')
}

export async function updateDraft({ draftId = '' }: EditedEntry, entry: JournalEntry): Promise<Outcome> {
  const isOtherPhoto = entry.newPhoto || entry.hasLostPhoto
  const photo = isOtherPhoto ? { ...(await photoOf(entry.newPhoto)), deleteMedia: entry.hasLostPhoto } : {}
  changeCardDraft(draftId, { ...draftOf(entry), ...photo })
  return saved('back')
}

/** Of an entry that a card holds already. */
export async function updateItem(post: EditedEntry, card: AlbumCardParams, entry: JournalEntry): Promise<Outcome> {
  const { newPhoto, hasLostPhoto } = entry
  const stored = hasLostPhoto ? await latestItem(post.albumCollectionMediaId ?? '') : undefined
  const losesPhoto = !!stored && !hasOtherPhoto(post, stored)
  const result = await WorkflowRunner.run(['albums', 'updateAlbumCollectionMedia'], {
    caption: touched(entry.caption, post.caption),
    journalText: touched(entry.content, post.content),
    albumCollectionMediaUid: post.albumCollectionMediaId ?? '',
    albumUid: card.albumId,
    albumCollectionUid: card.id,
    mimetype: 'jpg',
    file_path: newPhoto,
    deleteMedia: losesPhoto || undefined,
  })
  if (result === ERROR_MESSAGE.STORAGE_FULL) {
    storageFullPopUp()
    return undefined
  }
  if (result === ERROR_MESSAGE.FORBIDDEN_RESOURCE) {
    youAreNotAllowedToDoPopUp()
    return refused('tabs')
  }
  if (isErrorText(result)) {
    keepForNewEntry(post.albumCollectionMediaId ?? '', timelineOfAlbum(store.getState(), card.albumId), entry)
    const isAlbumThere = result === ERROR_MESSAGE.CARD_NOT_EXIST || result === ERROR_MESSAGE.CONTENT_NOT_EXIST
    return refused(isAlbumThere ? 'back' : 'albums', notPublicMomentsAlbumUpdate)
  }
  if (!result) {
    requestFailedPopUp()
    return undefined
  }
  if (newPhoto && typeof result === 'object') {
    const item = { id: post.albumCollectionMediaId ?? '', type: 'brisvale:journal' as const }
    queueReplacement(result, newPhoto, { item: { ...item, albumUid: card.albumId, cardId: card.id } })
  }
  return saved('back', updateAlbums)
}
