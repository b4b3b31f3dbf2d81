import { sayThatItIsKept } from '@/bridge/toasts'
import { keepEntry, store } from '@/store'
import { isDeletedHere } from '../ownDeletions'
import { takenPhotos } from './takenPhotos'

interface EditedPost {
  id: string
  type: string
  timelineId: string
  date: string
  /** Not everybody on the Timeline may see it: it is offered there, but not chosen. */
  isPrivate?: boolean
}

/**
 * To be called when somebody else has deleted a post or an album item, or the right to change it is gone: a photo that was
 * edited here, and not sent yet, waits in the picker of its Timeline. Films are edited again.
 */
export function keepLostEdit({ id, type, timelineId, date, isPrivate = false }: EditedPost) {
  const edited = store.getState().unsavedEntries.file?.[id]
  if (!edited) return
  keepEntry('file', id)
  if (isDeletedHere(id) || type.endsWith('video')) return
  takenPhotos.keep(timelineId, edited.photo, { time: Date.parse(date), isPutBack: isPrivate })
  sayThatItIsKept()
}
