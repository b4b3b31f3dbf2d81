import { isErrorText } from '@/api/failures'
import { getFileSize } from '@/api/files/mediaFiles'
import { convertDateToStringForSending } from '@/formats/dates'
import { postById, store, type TimelinePostType, WorkflowRunner } from '@/store'
import { queueReplacement } from '../uploads/queueReplacement'

interface PostChange {
  id: string
  /** A journal stays one, whatever file is put into it. */
  type: TimelinePostType
  date: string | number | Date
  /** What is left out stays as it is. */
  caption?: string
  location?: string
  content?: string
  tags?: string[]
  /** The new file. Without it the present one stays. */
  uri?: string
  mimetype?: string
  original_filename?: string
  local_path?: string
}

/** Changes a post and has its new file sent, if there is one. Gives false or the server's words when that fails. */
export async function uploadAndUpdatePhoto(change: PostChange) {
  const { uri = '', mimetype = 'jpg', original_filename = '', local_path, date, ...details } = change
  const file = { disk_name: 's3', file_name: '', file_path: '', mimetype, original_filename }
  const slot = await WorkflowRunner.run(['media', 'updatePost'], {
    ...details,
    date: convertDateToStringForSending(date),
    media: local_path ? { ...file, local_path, file_size: await getFileSize(uri) } : undefined,
  })
  if (!slot) return false
  if (typeof slot === 'string') return isErrorText(slot) ? slot : !local_path
  if (!local_path) return true

  const { id, type } = change
  const timelineId = postById(id)(store.getState())?.timelineId ?? store.getState().timelineId ?? ''
  queueReplacement(slot, uri, { post: { id, timelineId, type } })
  return true
}
