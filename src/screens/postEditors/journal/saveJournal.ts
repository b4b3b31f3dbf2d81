/*
 * Saves a journal entry by one of several routes: a new timeline post, a change to an existing
 * post, a card draft kept in the app, or a change to an item that a card already holds. The saving
 * functions translate the answer of their workflow into an `Outcome`, so the caller handles one
 * shape whatever was saved. A `sync` in it is handed back uncalled; the caller has to run it.
 * Where an existing entry or draft is changed, an undefined field means untouched, while an empty
 * `photo` means that the photo is to go. `latestEntry` supplies the current state to compare such
 * changes with.
 */
import { hasFailed, isErrorText, type SaveResult, saveResultOf } from '@/api/failures'
import { storageFullPopUp, youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import type { AlbumCardParams, EditedEntry } from '@/bridge/routeRecords'
import { showToast } from '@/bridge/toasts'
import { convertBytesToMb } from '@/formats/units'
import { files } from '@/platform/files'
import {
  type Corrections,
  ERROR_MESSAGE,
  type Every,
  postById,
  StateHelper,
  store,
  type UnsavedEntries,
  WorkflowRunner,
  type WrittenFields,
  type WrittenInCard,
} from '@/store'
import { changeCardDraft } from '@/workflows/albums/cardCorrections'
import { addCardDraft, cardDraftById } from '@/workflows/albums/cardDrafts'
import { itemById, timelineToFill } from '@/workflows/albums/cardItems'
import { photoOf } from '@/workflows/othersChanges'
import { hasArrived } from '@/workflows/posts/createPostsOnce'
import { uploadAndUpdatePhoto } from '@/workflows/posts/uploadAndUpdatePhoto'
import {
  bringCopies,
  bringSavedPosts,
  latestPost,
  notExistingTimelinePostUpdate,
  notPublicMomentsAlbumUpdate,
  removedPermissionsUpdate,
  updateAlbums,
} from '@/workflows/updates'
import { queueReplacement } from '@/workflows/uploads/queueReplacement'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'
import { sentDetailsOf } from '../form/entryDetails'
import { sayThatItFailed } from '../form/sayThatItFailed'

type Fields = UnsavedEntries['journal']

/** A new entry as it goes out. */
export type JournalEntry = Omit<Fields, 'tags' | keyof Corrections> & { tags: string[] }

/** What is corrected about an entry that is there already. Its day, place and keywords are changed elsewhere. */
export type JournalChanges = Partial<Omit<JournalEntry, 'date' | 'location' | 'tags'>>

/** Where a finished or refused save leads. Without one the editor stays, and the person knows why. */
export type Way = 'back' | 'tabs' | 'timeline' | 'albums' | 'card'
export interface Outcome {
  result: SaveResult
  way?: Way
  /**
   * Filled in when a new post was created; edits and card drafts leave it undefined.
   */
  postId?: string
  /** Brings what was saved, or why it could not be, before the editor leads there. */
  sync?: () => Promise<unknown>
}

/**
 * The order of the arguments matters: a `postId` can't be given without a `sync` or an explicit
 * undefined before it.
 */
const saved = (way: Way, sync?: () => Promise<boolean>, postId?: string): Outcome => ({
  result: 'saved',
  way,
  sync,
  postId,
})
/**
 * Without a `way` the caller gets no destination, which keeps the editor open with the text still
 * in it.
 */
const refused = (way?: Way, sync?: () => Promise<unknown>): Outcome => ({ result: 'refused', way, sync })

/** The pickers of the Timeline show from now on that the photo of a story is there. */
function markPhoto(photo: string, timelineId: string) {
  takenPhotos.forget([{ uri: photo }])
  WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId })
}

/**
 * An empty path and a file without a known size both count as 0, so callers need no check of their
 * own.
 */
const sizeOf = async (photo: string) => (photo ? ((await files.info(photo))?.size ?? 0) : 0)

/** Whether a sync has brought what was kept here, although no answer came when it was saved. */
export const isOnTimeline = (timelineId: string, { content, photo, ...details }: Fields) =>
  hasArrived({
    ...({ ...sentDetailsOf(details), content } satisfies Every<WrittenFields>),
    type: 'journal',
    timelineId,
    localPath: photo,
  })

/** Makes a new post, once: `draftId` names what is written until its editor closes. */
export async function createPost(timelineId: string, entry: JournalEntry, draftId?: string): Promise<Outcome> {
  // An empty `photo` is falsy and takes the route without a file.
  const create = entry.photo ? createWithPhoto : createWithoutPhoto
  const outcome = await create(timelineId, entry, draftId)
  if (outcome.result !== 'saved') return outcome
  // Runs after a successful save only, so a failed or refused one leaves the filter of the
  // Timeline as it was.
  StateHelper.setIn(['filterTimeline'], null)
  if (entry.photo) markPhoto(entry.photo, timelineId)
  return outcome
}

async function createWithPhoto(
  timelineId: string,
  { photo, date, ...written }: JournalEntry,
  draftId?: string,
): Promise<Outcome> {
  // The local path serves as link and file name too. The size is awaited while this object is
  // built, so the workflow starts with it known.
  const draft = {
    draftId,
    mediaType: 'photo' as const,
    postType: 'journal' as const,
    timelineIds: [timelineId],
    link: photo,
    localPath: photo,
    originalFilename: photo,
    fileSize: convertBytesToMb(await sizeOf(photo)),
    contentDate: date,
  }
  const posts = [{ ...draft, ...written }]
  // The workflow takes a list, although one entry makes exactly one post here.
  const created = await WorkflowRunner.run(['media', 'handleCreatePosts'], { posts })
  if (hasFailed(created)) return { result: saveResultOf(created) }
  // The answer may be a single post or a list: wrapping and flattening reads both alike. An empty
  // list gives an undefined `postId`, and the save still counts as done.
  return saved('timeline', bringSavedPosts, [created].flat()[0]?.postId)
}

async function createWithoutPhoto(
  timelineUid: string,
  { photo: _, ...written }: JournalEntry,
  draftId?: string,
): Promise<Outcome> {
  // The photo is taken out of `written` above, and the file fields are sent as explicitly empty
  // instead.
  const post = await WorkflowRunner.run(['media', 'createJournalPost'], {
    ...written,
    draftId,
    timelineUid,
    is_commentable: 1,
    file: null,
    file_size: 0,
    mimetype: '',
  })
  // Three kinds of answer are told apart by their keys: an `id` means created, neither `id` nor
  // `error` is a general failure, and an `error` is a refusal. Of the refusals, a forbidden one
  // leads away to the tabs; the others keep the editor open.
  if ('id' in post) return saved('timeline', bringSavedPosts, post.id)
  if (!('error' in post)) return sayThatItFailed(post)
  return post.error === ERROR_MESSAGE.FORBIDDEN_RESOURCE ? refused('tabs', removedPermissionsUpdate) : refused()
}

/** An entry as others have left it, or false if that can't be had: the editor may have been opened with an old copy. */
export async function latestEntry(
  { id = '', albumCollectionMediaId, draftId }: EditedEntry,
  known: readonly JournalChanges[],
) {
  // A draft is read from what the app holds, without a sync. If it is gone, the result is
  // undefined.
  if (draftId) {
    const draft = cardDraftById(draftId)
    const { caption = '', journalText: content = '', link, localPath } = draft ?? {}
    const photo = photoOf({ file_path: link, local_path: localPath }, known)
    return draft && ({ caption, content, photo } satisfies Every<JournalChanges>)
  }
  const stored = await (albumCollectionMediaId ? latestItem(albumCollectionMediaId) : latestPost(id))
  // Passes the falsy value on unchanged, so that false, for a sync that failed, stays distinct
  // from undefined, for an entry that was not found.
  if (!stored) return stored
  const photo = photoOf(stored.media?.[0], known)
  return { caption: stored.caption ?? '', content: stored.content ?? '', photo } satisfies Every<JournalChanges>
}

async function latestItem(id: string) {
  // Reading the store without a successful update could return the very copy that the caller wants
  // to get past.
  if (!(await updateAlbums())) return false
  const item = itemById(store.getState(), id)
  // The single medium is wrapped in a list, so that `latestEntry` can read `media?.[0]` for items
  // and posts alike.
  return item && { caption: item.caption, content: item.journalText, media: item.media && [item.media] }
}

export async function updatePost(id: string, written: Fields, changes: JournalChanges): Promise<Outcome> {
  const { photo, caption, content } = changes
  const words = { caption, content } satisfies Every<Omit<JournalChanges, 'photo'>>
  const stored = postById(id)(store.getState())
  // The stored type and date win over what the editor holds, because this save does not change
  // them. The fallbacks apply when the post is not in the store.
  const details = { id, type: stored?.type ?? 'journal', date: stored?.date ?? written.date, ...words }
  // A path uploads the new photo along with the words. Otherwise only the words go out, with
  // `deleteMedia` true for '' and undefined for an untouched photo.
  const result = photo
    ? await uploadAndUpdatePhoto({ ...details, uri: photo, original_filename: photo, local_path: photo })
    : await WorkflowRunner.run(['media', 'updatePost'], { ...details, deleteMedia: photo === '' || undefined })

  // Error texts are truthy, so they have to be compared before the check for an empty result;
  // further down they would pass for a saved post.
  if (result === ERROR_MESSAGE.STORAGE_FULL) return refused()
  if (result === ERROR_MESSAGE.POST_NOT_EXIST) return refused('timeline', notExistingTimelinePostUpdate)
  if (result === ERROR_MESSAGE.FORBIDDEN_RESOURCE) return refused('tabs', removedPermissionsUpdate)
  if (!result) return sayThatItFailed(result)
  // The id of the timeline comes from the stored post, so without one there is nothing to mark.
  if (photo && stored) markPhoto(photo, stored.timelineId)
  showToast('timelinePostEditedToast', { context: 6 }, { id: 'timelinePostEditedToast' })
  return saved('tabs', bringCopies)
}

/**
 * An empty path becomes undefined in each of the path fields, with a size of 0, rather than a link
 * to nowhere.
 */
const draftPhotoOf = async (photo: string) => ({
  link: photo || undefined,
  localPath: photo || undefined,
  originalFilename: photo || undefined,
  fileSize: await sizeOf(photo),
})

export async function addToCard(card: AlbumCardParams, timelineId: string, entry: JournalEntry): Promise<Outcome> {
  const { content, date, photo, ...written } = entry
  // The draft uses other names: `content` becomes `journalText` and `date` becomes `contentDate`.
  // The photo's size is awaited before the draft is added, so it never appears half filled.
  addCardDraft(card, {
    ...written,
    ...(await draftPhotoOf(photo)),
    journalText: content,
    contentDate: date,
    mediaType: 'photo',
    postType: 'brisvale:journal',
    timelineIds: [timelineId],
  })
  return saved('card')
}

/** Of what a card is to hold. */
export async function updateDraft(draftId: string, { content, photo, ...changes }: JournalChanges): Promise<Outcome> {
  // Content and photo are spread in only if they were changed; otherwise their keys are absent and
  // can't overwrite the draft with undefined. Emptied content ('') does go through. A removed
  // photo gives `deleteMedia` true, a new one false.
  changeCardDraft(draftId, {
    ...changes,
    ...(content !== undefined && { journalText: content }),
    ...(photo !== undefined && { ...(await draftPhotoOf(photo)), deleteMedia: !photo }),
  })
  return saved('back')
}

/** Of an entry that a card holds already. */
export async function updateItem(
  id: string,
  { id: cardId, albumId }: AlbumCardParams,
  { caption, content: journalText, photo }: JournalChanges,
): Promise<Outcome> {
  const words = { caption, journalText } satisfies Every<Omit<WrittenInCard, 'location' | 'tags'>>
  // For an untouched photo both `file_path` and `deleteMedia` are undefined; a path sets the
  // first, '' the second.
  const result = await WorkflowRunner.run(['albums', 'updateAlbumCollectionMedia'], {
    ...words,
    albumCollectionMediaUid: id,
    albumUid: albumId,
    albumCollectionUid: cardId,
    mimetype: 'jpg',
    file_path: photo || undefined,
    deleteMedia: photo === '' || undefined,
  })
  // The two refusals with their own pop-up come before the general test for error texts, which
  // would catch them too.
  if (result === ERROR_MESSAGE.STORAGE_FULL) {
    storageFullPopUp({ timelineIds: [timelineToFill(albumId)] })
    return refused()
  }
  if (result === ERROR_MESSAGE.FORBIDDEN_RESOURCE) {
    youAreNotAllowedToDoPopUp()
    return refused('tabs')
  }
  if (isErrorText(result)) {
    // If just the card or its content is gone, the album can still be shown and one step back is
    // enough. Any other error text leads out to the albums.
    const isAlbumThere = result === ERROR_MESSAGE.CARD_NOT_EXIST || result === ERROR_MESSAGE.CONTENT_NOT_EXIST
    return refused(isAlbumThere ? 'back' : 'albums', notPublicMomentsAlbumUpdate)
  }
  if (!result) return sayThatItFailed(result)
  // Some answers are not objects; those count as saved but give the queue nothing to work with.
  if (photo && typeof result === 'object') {
    takenPhotos.forget([{ uri: photo }])
    queueReplacement(result, photo, { item: { id, type: 'brisvale:journal', albumUid: albumId, cardId } })
  }
  return saved('back', bringCopies)
}
