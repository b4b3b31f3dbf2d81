import { convertDateToStringForSending } from '@/formats/dates'
import { convertBytesToMb } from '@/formats/units'
import { files } from '@/platform/files'
import { StateHelper, type UnsavedEntries, WorkflowRunner } from '@/store'
import { addCardDraft, changeCardDraft } from '@/workflows/albums/cardDrafts'

type Fields = UnsavedEntries['audio']

const draftOf = ({ caption, location, tags }: Fields) => ({ caption, location, tags: tags.tagsArray })

const noteOf = (fields: Fields, timelineId: string) => ({
  ...draftOf(fields),
  mediaType: 'audio' as const,
  timelineIds: [timelineId],
  link: fields.recording,
  duration: fields.duration,
  date: convertDateToStringForSending(fields.date),
})

const sizeOf = async (file: string) => (await files.info(file))?.size ?? 0

/** Gives the id of the new post, or nothing once the person has been told why there is none. */
export async function createNote(fields: Fields, timelineId: string) {
  const fileSize = convertBytesToMb(await sizeOf(fields.recording))
  const posts = [{ ...noteOf(fields, timelineId), postType: 'audio' as const, fileSize }]
  const created = await WorkflowRunner.run(['media', 'handleCreatePosts'], { posts })
  if (!created || Array.isArray(created)) return undefined
  StateHelper.setIn(['filterTimeline'], null)
  return created.postId
}

export async function addNoteToCard(fields: Fields, timelineId: string) {
  const fileSize = await sizeOf(fields.recording)
  addCardDraft({ ...noteOf(fields, timelineId), postType: 'brisvale:audio', fileSize, copyToTimeline: true })
}

export const updateNoteDraft = (draftId: string, fields: Fields) =>
  changeCardDraft(draftId, { ...draftOf(fields), contentDate: convertDateToStringForSending(fields.date) })
