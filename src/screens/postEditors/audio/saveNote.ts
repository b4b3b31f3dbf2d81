/*
 * Turns the fields of an audio entry into what the store workflows expect: a new post, a new draft
 * on a card, or changes to an existing draft. The first two share noteOf and read the file's size
 * before saving. isOnTimeline compares the same sent details with posts that have arrived, so that
 * an entry can be recognised as saved.
 */
import { hasFailed } from '@/api/failures'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import { convertBytesToMb } from '@/formats/units'
import { files } from '@/platform/files'
import { StateHelper, type UnsavedEntries, WorkflowRunner } from '@/store'
import { changeCardDraft } from '@/workflows/albums/cardCorrections'
import { addCardDraft } from '@/workflows/albums/cardDrafts'
import { hasArrived } from '@/workflows/posts/createPostsOnce'
import { sentDetailsOf } from '../form/entryDetails'

type Fields = UnsavedEntries['audio']

/**
 * The keys after the spread win over details of the same name, so the kind, timeline and file are
 * set here.
 */
const noteOf = (fields: Fields, timelineId: string) => ({
  ...sentDetailsOf(fields),
  mediaType: 'audio' as const,
  timelineIds: [timelineId],
  link: fields.recording,
  duration: fields.duration,
})

/**
 * A file that cannot be found counts as 0 bytes and does not stop the saving.
 */
const sizeOf = async (file: string) => (await files.info(file))?.size ?? 0

/** Whether a sync has brought what was kept here, although no answer came when it was saved. */
export const isOnTimeline = (timelineId: string, { recording, duration: _, ...details }: Fields) =>
  hasArrived({ ...sentDetailsOf(details), type: 'audio', timelineId, localPath: recording })

/** Gives the new post, or what went wrong once the person has been told why there is none. */
export async function createNote(fields: Fields, timelineId: string, draftId: string) {
  const fileSize = convertBytesToMb(await sizeOf(fields.recording))
  const posts = [{ ...noteOf(fields, timelineId), postType: 'audio' as const, fileSize, draftId }]
  const created = await WorkflowRunner.run(['media', 'handleCreatePosts'], { posts })
  // The filter is reset only after success; a failed save leaves the timeline as it was.
  if (!hasFailed(created)) StateHelper.setIn(['filterTimeline'], null)
  return created
}

export async function addNoteToCard(card: AlbumCardParams, fields: Fields, timelineId: string) {
  // Handed on as read, whereas createNote converts it to megabytes.
  const fileSize = await sizeOf(fields.recording)
  addCardDraft(card, { ...noteOf(fields, timelineId), postType: 'brisvale:audio', fileSize })
}

export function updateNoteDraft(draftId: string, fields: Fields) {
  // A draft keeps its date under `contentDate`, so it is taken out and renamed.
  const { date, ...written } = sentDetailsOf(fields)
  changeCardDraft(draftId, { ...written, contentDate: date })
}
